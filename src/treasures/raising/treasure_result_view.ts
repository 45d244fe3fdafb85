import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { WindowCommonBg } from "#core/menus/window_common_bg";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { Raise, type TreasureRaised } from "../collection/stage_rules";
import { shownRow } from "../collection/treasure_look";
import { TreasureMainPto } from "../treasure_main_pto";
import { changesOf, showChanges, TreasureResultAttr } from "./attr_cells";

/** Tells that a treasure has been composed or raised, and what that has brought. */
@component("TreasureResultView")
export class TreasureResultView extends BaseView {
  @BindView(WindowCommonBg) bgCommon!: WindowCommonBg;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblName!: Label;
  @BindView() nodeStep!: Node;
  @BindView(Label) lblStep!: Label;
  @BindView() nodeRows!: Node;
  @BindView(List) listSpAttr!: List;
  @BindView() imgArrow!: Node;
  @BindView() lblTips!: Node;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.lblTips.on(ButtonEvent.CLICK, this.bgCommon.onClickHandler, this.bgCommon);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, params: TreasureRaised): void {
    super.initView(viewInfo, params);
    const { tid, type } = params;
    this.bgCommon.setTitleImg(type === Raise.COMPOSE ? "img_js_txt06" : "img_js_txt08");
    const row = shownRow(tid);
    if (!row) return;
    const star = TreasureMainPto.getTreasure(tid)?.star ?? 0;
    this.item.updateData(tid, 0, false);
    this.lblName.text = ItemPto.getTable(tid)!.name;
    this.lblName.color = Tools.getQualityColor(row.quality);
    this.nodeStep.active = star > 0;
    this.lblStep.text = `${star}\n阶`;
    const at = (stage: number) => TreasureMainPto.getTreasureSpAttr(tid, stage);
    const rows = type === Raise.STAGE ? changesOf(at(star - 1), at(star)) : [];
    this.nodeRows.active = this.imgArrow.active = rows.length > 0;
    showChanges(this.listSpAttr, rows, (cell, change) => cell.getComponent(TreasureResultAttr)!.updateData(change));
    this.nodeRows.height = this.listSpAttr.node.height;
  }
}
