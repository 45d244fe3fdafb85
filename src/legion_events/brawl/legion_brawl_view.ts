import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { periodText, serversText } from "#dungeon/entry/period_text";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { askToSpend } from "#families/ask_to_spend";
import { countDown } from "#families/countdown";
import { placeText } from "#families/rank_board";
import { ResItem } from "#items/icons/res_item";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { costOf } from "./brawl_rules";
import { LegionBrawlPto } from "./legion_brawl_pto";
import { BrawlState } from "./schema";

const KEY = "LegionBrawlView";

/** The brawl's field: where the player stands, the way into a match, and the ways to boards and rewards. */
@component("LegionBrawlView")
export class LegionBrawlView extends BaseView {
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblRank!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(Label) lblTime1!: Label;
  @BindView(Label) lblServe!: Label;
  @BindView() bgCnt!: Node;
  @BindView(Label) lblCnts!: Label;
  @BindView(Label) lblLimit!: Label;
  @BindView(Label) lblRecovry!: Label;
  @BindView(ResItem) res_1!: ResItem;
  @BindView(ResItem) res_2!: ResItem;
  @BindView(Button) btnMatch!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnExchange!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnAchieve!: Button;
  @BindView(Button) btnGift!: Button;
  @BindView(Button) btnReport!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnServer!: Button;
  @BindView() redMatch!: Node;
  @BindView() redReward!: Node;
  @BindView() redExchange!: Node;
  @BindView() redAchieve!: Node;
  @BindView() redGift!: Node;

  private phase?: BrawlState.FIGHT | BrawlState.SETTLE;
  /** The line was broken, and the player's standing hasn't come since. */
  private isMended = false;

  override onLoad(): void {
    super.onLoad();
    const dots = [
      [RedDotConfig.LEGION_BRAWL_MATCH, this.redMatch],
      [RedDotConfig.LEGION_BRAWL_REWARD, this.redReward],
      [RedDotConfig.LEGION_BRAWL_SHOP, this.redExchange],
      [RedDotConfig.LEGION_BRAWL_ACHIEVE, this.redAchieve],
      [RedDotConfig.LEGION_BRAWL_GIFT, this.redGift],
    ] as const;
    for (const [path, dot] of dots) this.setRedCb(path, KEY, () => (dot.active = RedDotManager.Instance.isRedDot(path)));
    this.res_1.setResType(costOf(LegionBrawlPto.misc.matchCost).id);
    this.res_2.setResType(costOf(LegionBrawlPto.misc.matchCost2).id);
    for (const counter of [this.res_1, this.res_2])
      counter.bindCallBack(() => void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_GIFT));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_USER_INFO_UPDATE, this.onUserInfo, this);
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_USER_RANK_UPDATE, this.showStanding, this);
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_SHOW_UPDATE, this.showTurn, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.showTurn();
    if (LegionBrawlPto.lbme) void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_RESULT);
  }

  override refill(): void {
    super.refill();
    this.isMended = true;
  }

  /** A match that was found while the line broke has no dialog that would lead into the enemy's camp. */
  private onUserInfo(): void {
    if (this.isMended && LegionBrawlPto.lbu?.enemyLid) this.goToCamp();
    this.isMended = false;
    this.showStanding();
  }

  private goToCamp(): void {
    void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_BATTLE);
  }

  private showTurn(): void {
    const { lbt } = LegionBrawlPto;
    if (!lbt) return this.showStanding();
    const { battleTs, settleTs, hosts } = lbt;
    const now = ServerClock.serverTime;
    const running = [battleTs, settleTs].find(({ startTs, endTs }) => startTs <= now && now < endTs);
    // What is told in the fighting's last second, which is still being counted, says nothing of what follows.
    if (!running && this.phase && now === battleTs.endTs) return;
    if (!running) return this.closeView();
    this.phase = running === battleTs ? BrawlState.FIGHT : BrawlState.SETTLE;
    const words = running === battleTs ? "开启中" : "结算中";
    // The settlement may begin only in the second after the fighting's last one, which reads 00:00.
    countDown(this.lblTime, running.endTs + 1, {
      text: (left) => `${words}：${TimeUtils.CD2StrNum(left - 1)}`,
      onEnd: () => this.showTurn(),
    });
    this.lblTime1.text = periodText(battleTs.startTs, settleTs.endTs);
    this.lblServe.text = serversText(hosts.map(({ name }) => name));
    this.showStanding();
  }

  private showStanding(): void {
    const { lbu, lur, canJoin, misc } = LegionBrawlPto;
    const fighting = this.phase === BrawlState.FIGHT;
    this.lblScore.text = lbu?.score ?? 0;
    this.lblRank.text = placeText(lur?.rankNo ?? 0);
    this.bgCnt.active = fighting;
    this.lblCnts.text = `${lbu?.tili ?? 0}/${misc.tiliNum}`;
    this.lblCnts.node.active = canJoin;
    this.lblLimit.node.active = !canJoin;
    const { node } = this.lblRecovry;
    node.active = fighting && !!lbu && lbu.tlRecoverTs > ServerClock.serverTime;
    countDown(this.lblRecovry, lbu?.tlRecoverTs, {
      text: (left) => `${TimeUtils.CD2StrNum(left)}后+1`,
      onEnd: () => (node.active = false),
    });
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    const dialog = new Map([
      [this.btnRank, ViewConfig.LEGION_BRAWL_RANK],
      [this.btnReward, ViewConfig.LEGION_BRAWL_REWARD],
      [this.btnExchange, ViewConfig.LEGION_BRAWL_SHOP],
      [this.btnAchieve, ViewConfig.LEGION_BRAWL_ACHIEVE],
      [this.btnGift, ViewConfig.LEGION_BRAWL_GIFT],
      [this.btnReport, ViewConfig.LEGION_BRAWL_REPORT],
    ]).get(button);
    if (dialog) void views.showView(dialog);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.LEGION_BRAWL);
    else if (button === this.btnServer) this.showServers();
    else if (button === this.btnMatch) this.match();
    else this.closeView();
  }

  private showServers(): void {
    const { lbt } = LegionBrawlPto;
    if (!lbt) return;
    const serverNames = lbt.hosts.map(({ name }) => name);
    void ViewManager.Instance.showView(ViewConfig.SERVER_PREVIEW, {
      serverNames,
      startTime: lbt.battleTs.startTs,
      endTime: lbt.settleTs.endTs,
    });
  }

  private match(): void {
    const { lbu, canJoin, misc } = LegionBrawlPto;
    if (!canJoin) return TipsManager.Instance.showTips("不满足匹配条件");
    if (this.phase === BrawlState.SETTLE) return TipsManager.Instance.showTips("结算阶段无法匹配");
    if (!lbu) return;
    if (lbu.enemyLid) return this.goToCamp();
    const send = (): void => {
      if (this.isValid) awaitAnswer(this.btnMatch, "rpc_client_legion_brawl_match_enemy");
      LegionBrawlPto.rpc_server_legion_brawl_match_enemy();
    };
    if (lbu.tili < 1) return askToSpend(costOf(misc.matchCost), "发起1次匹配?", send);
    send();
    coverUntilPassed();
  }
}
