import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { TrialPto } from "./trial_pto";
import { TrialRewardItem } from "./trial_reward_item";
import { levelOf } from "./trial_rules";

/** What the first players to finish each chapter get. */
@component("TrialRewardView")
export class TrialRewardView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView(Label) lblRank!: Label;

  override onLoad(): void {
    super.onLoad();
    this.list.onRender = (cell, index) => cell.getComponent(TrialRewardItem)!.updateData(TrialPto.rewardList![index]!);
    this.bg.setTitle("奖励预览");
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.TRIAL_REWARD_UPDATE, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    TrialPto.rpc_server_trial_fast_reward_view();
    const level = levelOf(TrialPto.trialInfo?.curLevel ?? 0);
    this.lblRank.text = `我的进度：${level ? `${level.chapter.name}${level.chapter.cshow}-${level.lid}` : "未通关"}`;
    this.fill();
  }

  private fill(): void {
    const entries = TrialPto.rewardList;
    if (!entries) return;
    const firsts = [RewardStatus.CLAIMABLE, RewardStatus.UNMET].map((status) => entries.findIndex(({ canReward }) => canReward === status));
    this.list.count = entries.length;
    this.list.scrollTo(firsts.find((index) => index >= 0) ?? 0);
  }
}
