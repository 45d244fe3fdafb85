import { Rank_Type } from "#arenas/rank/rank_type";
import { BattleType } from "#battle/battle_const";
import { SkipfightPto } from "#battle/flow/skipfight_pto";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { dic2Arr, rewardsToArray } from "#core/data/map_tools";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import type { ActionEffect } from "#core/effects/action_effect";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { RewardStatus } from "#core/tips/capture_reward_pre_view";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { clone } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { BoxItem, BoxItemType } from "#growth/slots/box_item";
import { ItemBase } from "#items/icons/item_base";
import { ResItem } from "#items/icons/res_item";
import { SmallItemRender } from "#items/icons/small_item_render";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { ViewPto } from "#player/cards/view_pto";
import type { TrialInfo } from "./schema";
import { TrialItem } from "./trial_item";
import { TrialPto } from "./trial_pto";
import { chapterStatus, endsChapter, levelOf, trialMisc } from "./trial_rules";
import { offerTry } from "./try_purchase";

/** Where the first record stands when there is a second. */
const FIRST_X = -156;

/** The next level of the strategy trial with its enemy and its records, the chapter's box, the tries and the daily reward. */
@component("TrialView")
export class TrialView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView() bgImg!: Node;
  @BindView() nodeData!: Node;
  @BindView() nodeEmpty!: Node;
  @BindView(Label) lblChapter!: Label;
  @BindView(List) listItem!: List;
  @BindView(List) list!: List;
  @BindView(Label) lblRecommend!: Label;
  @BindView(ProgressBar) barReward!: ProgressBar;
  @BindView() nodeLine!: Node;
  @BindView() lineImg!: Node;
  @BindView(TrialItem) firstItem!: TrialItem;
  @BindView(TrialItem) lowItem!: TrialItem;
  @BindView(Button) btnBuffer!: Button;
  @BindView(Button) btnBox!: Button;
  @BindView() nodeEft!: Node;
  @BindView() lblChapterGet!: Node;
  @BindView(Button) btnChallenge!: Button;
  @BindView(ResItem) resItem!: ResItem;
  @BindView(Label) lblRecoverTime!: Label;
  @BindView() rewardNode!: Node;
  @BindView() lblNoDaily!: Node;
  @BindView(List) daliyRewardList!: List;
  @BindView(Button) btnGetDaliyReward!: Button;
  @BindView() dayRed!: Node;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView() pioneerRed!: Node;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnTick!: Button;
  @BindView() tick!: Node;
  @BindView() lblTick!: Node;

  private robotId = 0;
  private boxEffect?: ActionEffect;
  private readonly askForState = (): void => TrialPto.rpc_server_trial_info();

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.bgCommon.setTitle("兵法试炼");
    this.bgCommon.setContent(this.bgImg);
    this.bgCommon.changeBGStatus(false);
    this.resItem.setMax(trialMisc().maxTryTimes);
    this.resItem.setIcon(trialMisc().itemId);
    this.resItem.bindCallBack(this.onClickAdd, this);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.TRIAL_INFO_UPDATE, this.showState, this);
    events.on(EventConfig.TRIAL_VIEWINFO_UPDATE, this.showRecords, this);
    events.on(EventConfig.TRIAL_REWARD_UPDATE, this.showPioneerRed, this);
    events.on(EventConfig.SKIP_FIGHT_UPDATE, this.showTick, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    TrialPto.rpc_server_trial_challenge_view();
    this.showState();
    this.showRecords();
    this.showPioneerRed();
    this.showTick();
    const untilMidnight = Math.floor(Tools.getTodayTime(24) / 1000) - ServerClock.serverTime;
    GlobalSchedule.Instance.scheduleOnceByRealTime(this.askForState, untilMidnight + 2);
  }

  override onDestroy(): void {
    super.onDestroy();
    GlobalSchedule.Instance.unscheduleByRealTime(this.askForState);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const info = TrialPto.trialInfo;
    if (!info) return;
    const views = ViewManager.Instance;
    const skip = SkipfightPto.getSkipFight(BattleType.Trial);
    if (button === this.btnTick) SkipfightPto.flip(BattleType.Trial);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.TRIAL);
    else if (button === this.btnRank) JumpViewUtils.gotoRank(Rank_Type.TRIAL);
    else if (button === this.btnReward) void views.showView(ViewConfig.TRIAL_REWARD);
    else if (button === this.btnBox) this.openBox(info);
    else if (button === this.btnBuffer)
      void views.showView(ViewConfig.BUFF_TIP, { desc: trialMisc().afterFastBuffStr, clickNode: button.node, x: -50, y: 35, maxWith: 300 });
    else if (button === this.btnGetDaliyReward) {
      awaitAnswer(button, "rpc_client_trial_day_reward");
      TrialPto.rpc_server_trial_day_reward();
    } else if (TrialPto.checkChallengeCon()) {
      awaitAnswer(button, "rpc_client_trial_challenge");
      TrialPto.rpc_server_trial_challenge(skip);
      coverUntilPassed();
    }
  }

  private onClickAdd(): void {
    if (TrialPto.trialInfo) offerTry(TrialPto.trialInfo.dayBuyTimes, this.resItem.btnAdd);
  }

  private openBox(info: TrialInfo): void {
    const status = chapterStatus(info);
    const getFunc = (): void => TrialPto.rpc_server_trial_chap_reward();
    if (status === RewardStatus.CLAIMABLE) {
      awaitAnswer(this.btnBox, "rpc_client_trial_chap_reward");
      return getFunc();
    }
    const reward = levelOf(info.nextLevel)?.chapter.rewards;
    void ViewManager.Instance.showView(ViewConfig.CAPTURE_REWARD_PRE, { status, reward, title: "通过本章试炼可领取", getFunc });
  }

  private showState(): void {
    const info = TrialPto.trialInfo;
    if (!info) return;
    const wasShown = this.nodeData.active;
    this.nodeEmpty.active = info.curLevel === info.nextLevel && !!info.isChapReward;
    this.nodeData.active = !this.nodeEmpty.active;
    if (this.nodeData.active) this.showLevel(info);
    if (!wasShown) this.showRecords();
    this.resItem.setCounts(info.tryTimes);
    if (endsChapter(info.curLevel)) TrialPto.rpc_server_trial_fast_reward_view();
    this.showCountdown(info);
    this.showDailyReward(info);
  }

  private showLevel(info: TrialInfo): void {
    const [current, next] = [levelOf(info.curLevel), levelOf(info.nextLevel)];
    if (!next) return;
    const { name, cshow, levels } = next.chapter;
    const rewards = dic2Arr(next.rewards);
    this.listItem.onRender = (cell, i) => cell.getComponent(SmallItemRender)!.updateData(Number(rewards[i]!.key), rewards[i]!.value);
    this.listItem.count = rewards.length;
    this.lblChapter.text = `${name} ${cshow}-${next.lid}`;
    this.barReward.progress = (current?.cid === next.cid ? current.lid : 0) / levels;
    this.showMarks(levels);
    this.showBox(chapterStatus(info) === RewardStatus.CLAIMABLE);
    if (next.robot_id !== this.robotId) this.askForEnemy(next.robot_id);
  }

  private showMarks(levels: number): void {
    const { nodeLine } = this;
    const length = this.barReward.totalLength;
    nodeLine.active = levels > 1;
    while (nodeLine.children.length < levels - 1) nodeLine.addChild(clone(this.lineImg));
    for (const [i, mark] of nodeLine.children.entries()) {
      mark.active = i < levels - 1;
      mark.setPosition(((i + 1) * length) / levels - length / 2, 0);
    }
  }

  private showBox(isClaimable: boolean): void {
    if (isClaimable) this.boxEffect ??= EffectManager.Instance.showEft("tx_ui_lg_box", 0, null, EffectType.ACTION, this.nodeEft);
    else {
      this.boxEffect?.destroy();
      this.boxEffect = undefined;
    }
    this.lblChapterGet.active = isClaimable;
    this.btnChallenge.node.active = !isClaimable;
    EventManager.Instance.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnChallenge.node);
  }

  private askForEnemy(robotId: number): void {
    // After a skipped fight the screen is still open, with the records of the level before.
    if (this.robotId) TrialPto.rpc_server_trial_challenge_view();
    this.robotId = robotId;
    ViewPto.getPlayerScInfo(robotId, BattleType.Trial, ({ gis, vinfo }) => {
      if (!this.isValid || robotId !== this.robotId) return;
      this.list.onRender = (cell, i) => cell.getComponent(BoxItem)!.updateData(gis[i], BoxItemType.GEN);
      centre(this.list, gis.length);
      this.list.count = gis.length;
      this.lblRecommend.text = `推荐战力 ${Tools.getNumberSimplify(vinfo.force)}`;
    });
  }

  /** Once the time is up it asks every second, until a state says otherwise. */
  private showCountdown(info: TrialInfo): void {
    const { maxTryTimes, tryRecoverTime } = trialMisc();
    const text = (left: number): string => `${TimeUtils.second2MS(left)}后+1`;
    const onEnd = (): void => {
      this.showCountdown(info);
      this.askForState();
    };
    const runs = (this.lblRecoverTime.node.active = info.tryTimes < maxTryTimes);
    countDown(this.lblRecoverTime, runs ? info.preRecoverTime + tryRecoverTime : 0, { text, over: text(0), onEnd });
  }

  private showDailyReward({ isDayReward, dayRewardLevel }: TrialInfo): void {
    const isOffered = !isDayReward && dayRewardLevel > 0;
    this.rewardNode.active = this.dayRed.active = isOffered;
    this.lblNoDaily.active = !isOffered;
    if (!isOffered) return;
    const row = TableManager.Instance.getTable(TableConfig.INFO_PVE_TRIAL_DAILY_REWARD, levelOf(dayRewardLevel)?.cid ?? 0);
    const rewards = rewardsToArray(row?.dayReward);
    this.daliyRewardList.onRender = (cell, i) => {
      const item = cell.getComponent(ItemBase)!;
      item.updateData(rewards[i]!.id, rewards[i]!.amount);
      item.updateEft(true);
    };
    this.daliyRewardList.count = rewards.length;
  }

  private showRecords(): void {
    if (!TrialPto.viewInfo) return;
    const { fastUser, lowUser, isHasFast } = TrialPto.viewInfo;
    const hasSecond = lowUser.uid > 0;
    this.firstItem.node.active = true;
    this.firstItem.node.x = hasSecond ? FIRST_X : 0;
    this.lowItem.node.active = hasSecond;
    this.btnBuffer.node.active = isHasFast === 1;
    if (!this.nodeData.active) return;
    this.firstItem.updateInfo(fastUser, 1);
    if (hasSecond) this.lowItem.updateInfo(lowUser, 2);
  }

  private showPioneerRed(): void {
    this.pioneerRed.active = !!TrialPto.rewardList?.some(({ canReward }) => canReward === RewardStatus.CLAIMABLE);
  }

  private showTick(): void {
    const skipLevel = TableManager.Instance.getTable(TableConfig.INFO_BATTLE_TYPE, BattleType.Trial)?.skipLevel ?? 0;
    this.btnTick.node.active = this.lblTick.active = (BasicPto.playerInfo?.grade ?? 0) >= skipLevel;
    this.tick.active = SkipfightPto.getSkipFight(BattleType.Trial) === 1;
  }
}
