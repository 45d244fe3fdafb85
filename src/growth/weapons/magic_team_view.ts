import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { AttItem } from "#core/widgets/att_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { BoxItem, BoxScale } from "../slots/box_item";
import { carriedId } from "./carried";
import { classRows } from "./attribute_rows";

/** The armoury's first page: what a class carries, and all that it gains by it. */
@component("MagicTeamView")
export class MagicTeamView extends BaseView {
  @BindView(Button) btnAck!: Button;
  @BindView(Button) btnDef!: Button;
  @BindView(Button) btnDec!: Button;
  @BindView(List) attList!: List;

  private fightType = 1;

  override initView(viewInfo: undefined, fightType: number): void {
    super.initView(viewInfo, fightType);
    this.fightType = fightType;
    for (const [i, { node }] of [this.btnAck, this.btnDef, this.btnDec].entries())
      node
        .find("boxItem")!
        .getComponent(BoxItem)!
        .updateData(carriedId(fightType, i + 1), i + 1, false, BoxScale.M);
    const rows = classRows(fightType);
    this.attList.onRender = (cell, i) => cell.getComponent(AttItem)!.updateData(rows[i]!);
    this.attList.count = rows.length;
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.MAGIC_DESC, { fightType: this.fightType });
  }
}
