import type { ViewEntry } from "#core/catalogues/view_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { ActSixAwardItem } from "./act_six_award_item";
import { DailyRechargePto } from "./daily_recharge_pto";

/** What each day of the daily recharge's run brings. */
@component("ActSixAwardView")
export class ActSixAwardView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) list!: List;

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.bgCommon.setTitle("奖励预览");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    const { days } = DailyRechargePto;
    this.list.onRender = (cell, index) => cell.getComponent(ActSixAwardItem)!.updateData(days[index]!);
    this.list.count = days.length;
  }
}
