import { playClick } from "#core/audio/click_sound";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { MinePto } from "../mine_pto";
import type { MineAutoSelect } from "./auto_select";

export function changeChoice(id: number, change: MineAutoSelect[number]): void {
  const selection = MinePto.getAutoSelectData();
  MinePto.setAutoSelectData({ ...selection, [id]: { ...selection[id], ...change } });
}

/** A resource: whether the overseer collects it, and from which level on. */
@component("MineAutoCollectItem")
export class MineAutoCollectItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView(Button) btnTick!: Button;
  @BindView() tick!: Node;
  @BindView(Button) btnLv!: Button;
  @BindView(Label) lblLv!: Label;

  private id = 0;

  updateData(id: number): void {
    const row = ItemPto.getTable(id);
    if (!row) return;
    this.id = id;
    this.item.updateData(id);
    this.lblName.text = row.name;
    this.tick.active = !!MinePto.getAutoSelectData()[id]?.isSel;
    this.lblLv.text = `${MinePto.getResSelLv(id)}级`;
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnLv) EventManager.Instance.emit(EventConfig.MINE_AUTO_SEL_LV, this.listId, button.node, this.lblLv.text);
    else {
      changeChoice(this.id, { isSel: !this.tick.active });
      this.updateData(this.id);
    }
    playClick();
  }
}

/** A level in the drop-down. */
@component("MineAutoLvItem")
export class MineAutoLvItem extends ListItem {
  @BindView(Label) lblLv!: Label;
  @BindView() mark!: Node;

  updateData(level: number, id: number): void {
    this.lblLv.text = `${level}级`;
    this.mark.active = level === MinePto.getResSelLv(id);
  }
}
