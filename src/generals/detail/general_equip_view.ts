/*
 * Fills a list with one cell for each seal name. The view sets the list up once in onLoad, and
 * each cell receives its text through GeneralEquipItem.
 */
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

const SEALS = ["青龙印", "白虎印", "朱雀印", "玄武印"];

/** Names the four places for a general's seals. */
@component("GeneralEquipView")
export class GeneralEquipView extends BaseView {
  @BindView(List) equipNode!: List;
  @BindView(Button) btnReset!: Button;
  @BindView(Button) btnUp!: Button;

  override onLoad(): void {
    super.onLoad();
    // Set before count, so the callback is in place when the list learns that it has cells to
    // draw. The index runs over SEALS, so the lookup finds a name.
    this.equipNode.onRender = (cell, i) => cell.getComponent(GeneralEquipItem)!.updateData(SEALS[i]!);
    this.equipNode.count = SEALS.length;
  }
}

@component("GeneralEquipItem")
export class GeneralEquipItem extends ListItem {
  @BindView(SpriteExtends) equipImg!: SpriteExtends;
  @BindView(Label) equipName!: Label;
  @BindView(Label) attNum!: Label;

  updateData(name: string): void {
    this.equipName.text = name;
  }
}
