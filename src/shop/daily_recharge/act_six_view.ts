import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { countDown } from "#families/countdown";
import { showRewards } from "#families/rewards";
import { ItemBase } from "#items/icons/item_base";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { DailyRechargePto } from "./daily_recharge_pto";
import type { DailyRechargeInfo } from "./schema";

/** By the status of today's reward. */
const CAPTIONS = ["前往充值", "领 取", "已领取"];

/** The daily recharge, a page of the welfare hub. */
@component("ActSixView")
export class ActSixView extends BaseView {
  @BindView() nodeRun!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(RichText) timeLabel!: RichText;
  @BindView() nodeTime!: Node;
  /** The free reward. */
  @BindView(ItemBase) awardItem!: ItemBase;
  @BindView(Button) btnClick!: Button;
  @BindView() getImg!: Node;
  @BindView(Label) dayNow!: Label;
  @BindView(Label) count!: Label;
  @BindView(List) list!: List;
  @BindView(ProgressBar) pro!: ProgressBar;
  /** A child for each day. */
  @BindView() itemNode!: Node;
  @BindView(Button) btnAward!: Button;
  @BindView(Button) btnRecharge!: Button;
  @BindView(Label) lblRecharge!: Label;

  /** The end of the run after which the server has been asked. */
  private askedAfter = 0;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DAILY_RECHARGE, this.refresh, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.refresh();
  }

  private refresh(): void {
    const { info } = DailyRechargePto;
    this.nodeRun.active = !!info;
    this.nodeEmpty.active = !info;
    if (!info) return;
    this.showTime(info.endTime);
    this.showFree(info.dayFree === 1);
    this.showDays(info);
    const claimed = info.rewardStatus === RewardStatus.CLAIMED;
    this.btnRecharge.getComponent(SpriteExtends)!.loadSpriteFrame(`btn_recharge_yellow0${claimed ? 2 : 1}`, UrlConfig.SIX_ATALS);
    this.btnRecharge.interactable = !claimed;
    this.lblRecharge.text = CAPTIONS[info.rewardStatus] ?? "";
  }

  /** At its end the next run is asked for, once. */
  private showTime(end: number): void {
    this.nodeTime.active = end > ServerClock.serverTime;
    countDown(this.timeLabel, end, {
      text: (left) => `<color=#ffffff>活动倒计时：<color=#7bea4a>${getTimeDesc(left, TimeType.TIME_5)}</color></color>`,
      onEnd: () => this.showTime(end),
    });
    if (this.nodeTime.active || end === this.askedAfter) return;
    this.askedAfter = end;
    DailyRechargePto.rpc_server_daily_recharge_info();
  }

  private showFree(taken: boolean): void {
    const [free] = rewardsToArray(TableManager.Instance.getTable(TableConfig.INFO_DAILY_RECHARGE_MISC, 1)?.dayFreeReward);
    if (free) this.awardItem.updateData(free.id, free.amount);
    this.awardItem.updateEft(!taken);
    this.btnClick.node.active = !taken;
    this.getImg.active = taken;
  }

  private showDays({ dayCount, rewardStatus }: DailyRechargeInfo): void {
    const { days, row } = DailyRechargePto;
    // A finished run stays on its last day.
    const today = Math.min(rewardStatus === RewardStatus.CLAIMED ? dayCount : dayCount + 1, days.length);
    this.dayNow.text = `第${today}天`;
    this.count.text = row?.valueMap[today] ?? "";
    showRewards(this.list, DailyRechargePto.rewardsOf(today));
    this.pro.progress = dayCount / days.length;
    for (const [i, slot] of this.itemNode.children.entries()) {
      const day = days[i];
      slot.active = day !== undefined;
      if (day === undefined) continue;
      const [headline] = DailyRechargePto.rewardsOf(day);
      slot.childByName("lblDay")!.getComponent(Label)!.text = `第${day}天`;
      slot.childByName("today")!.active = day === today;
      slot.childByName("getNode")!.active = day <= dayCount;
      if (headline) slot.childByName("item")!.getComponent(ItemBase)!.updateData(headline.id, headline.amount);
    }
  }

  override onClickHandler(button: Button): void {
    playClick();
    const status = DailyRechargePto.info?.rewardStatus;
    if (button === this.btnAward) void ViewManager.Instance.showView(ViewConfig.ACT_SIX_AWARD);
    else if (button === this.btnClick) {
      awaitAnswer(button, "rpc_client_daily_recharge_day_free");
      DailyRechargePto.rpc_server_daily_recharge_day_free();
    } else if (status === RewardStatus.UNMET) JumpViewUtils.gotoRecharge();
    else if (status === RewardStatus.CLAIMABLE) {
      awaitAnswer(button, "rpc_client_daily_recharge_reward");
      DailyRechargePto.rpc_server_daily_recharge_reward();
    }
  }
}
