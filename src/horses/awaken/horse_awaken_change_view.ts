import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { HorseBagItem } from "../bag/horse_bag_item";
import { HorseDialog } from "../horse_dialog";
import { fitRows, showRows } from "../horse_lists";
import { HorsePto } from "../horse_pto";
import { canAwaken } from "../horse_rules";
import type { HorseRecord } from "../schema";

/** Picks another horse for the awakening screen. */
@component("HorseAwakenChangeView")
export class HorseAwakenChangeView extends HorseDialog {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnSure!: Button;

  private chosen?: HorseRecord;

  override initView(viewInfo: ViewEntry, shownHid: string): void {
    super.initView(viewInfo, shownHid);
    this.bg.setTitle("坐 骑");
    const horses = HorsePto.getHorseList().filter((horse) => canAwaken(horse) && horse.hid !== shownHid);
    this.list.onRender = (cell, i) => {
      const card = cell.getComponent(HorseBagItem)!;
      card.updateData({ horse: horses[i], isNoTag: true });
      card.addChoose(horses[i] === this.chosen);
    };
    this.list.onSelect = (_, i) => {
      playClick();
      this.pick(horses[i]);
    };
    showRows(this.list, horses.length, this.nodeEmpty);
    fitRows(this.list, 3);
    this.pick(undefined);
  }

  override refill(): void {
    const { chosen } = this;
    super.refill();
    this.pick(HorsePto.getHorseList().find(({ hid }) => hid === chosen?.hid));
  }

  private pick(horse: HorseRecord | undefined): void {
    this.chosen = horse;
    this.btnSure.node.active = !!horse;
    this.list.refresh();
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.closeView();
    void ViewManager.Instance.showView(ViewConfig.HORSE_AWKEN, this.chosen!.hid);
  }
}
