/*
 * Lists the stages that have an extra reward and sorts them by what the player can do with them.
 * Both opening the view and each PASS_UPDATE run the same fill, so a claimed reward moves to the
 * end while the view is open.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { PassAwardItem } from "./pass_award_item";
import { PvePto } from "./pve_pto";

/** What can be claimed comes first, what has been claimed last. */
const groupOf = (id: number): number => (PvePto.isExtraTaken(id) ? 3 : id <= PvePto.pvePassId ? 1 : 2);

/** The extra rewards of all stages. */
@component("PassAwardShowView")
export class PassAwardShowView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  curList: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("额外奖励");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.list.onRender = (cell, i) => cell.getComponent(PassAwardItem)!.updateDate(this.curList[i]!);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.PASS_UPDATE, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.fill();
  }

  private fill(): void {
    // Within a group the lower stage comes first. With stage 10 claimed and 20 and 30 not yet
    // cleared, the order is 20, 30, 10.
    this.curList = PvePto.extraRewardIds.sort((a, b) => groupOf(a) - groupOf(b) || a - b);
    // Set after curList, because the cells look up their stage there by index.
    this.list.count = this.curList.length;
  }
}
