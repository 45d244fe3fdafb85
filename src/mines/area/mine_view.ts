/*
 * Runs the scene of a mine area and keeps it in step with the server. initView enters a visited
 * area or the own one; both paths send a request, and the MINE_INFO_UPDATE event brings the result
 * to updateInfo, which hands each point to its MineItem1 with this view as the shared stage. A
 * loop twice a second watches for the public refresh, the end of a visit and the change of day,
 * and acts when one passes. After a refresh a flag makes the next own area play its effect.
 */
import { BattleType } from "#battle/battle_const";
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import type { ActionEffect } from "#core/effects/action_effect";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ClientConfig } from "#core/settings/client_config";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { watchAdvert } from "#families/price";
import { ResItem } from "#items/icons/res_item";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { PlayerType } from "#player/cards/player_type";
import { ViewPto } from "#player/cards/view_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { MineRewardPto } from "../bowl/mine_reward_pto";
import { MinePto } from "../mine_pto";
import { isUnseenRobbery } from "../mine_red_dots";
import { askToSpend } from "#families/ask_to_spend";
import { sendHome } from "../questions";
import { MINE_ADVERT, MINE_RPC_OP, type MineInfo, type MineLogEntry, type MineMatchEntry, PointKind } from "../schema";
import { nextHour } from "../work_rules";
import { AreaType } from "./area_type";
import { MineItem1 } from "./mine_item1";

const { NORMAL } = MINE_RPC_OP;
const DAY = 86400;

export interface MineVisitParams {
  /** Whose area; a dispatch knows no more of the owner than the id. */
  mineInfo: Pick<MineMatchEntry, "oneId"> & Partial<MineMatchEntry>;
  recordData?: MineLogEntry;
}

const advertsWatched = (): number => RewardAdHandler.getAdInfoById(MINE_ADVERT)?.cnt ?? 0;

/** A mine area as a scene: the player's own, or inside `MineOtherView` one that is visited. */
@component("MineView")
export class MineView extends BaseView {
  @BindView() nodePublic!: Node;
  @BindView() nodeLine!: Node;
  @BindView() nodeActorOwner!: Node;
  @BindView() nodeActorRob!: Node;
  /** The miners who rest at the fire. */
  @BindView() nodeIdle!: Node;
  @BindView() nodeMine!: Node;
  @BindView() nodeOther!: Node;
  @BindView(ResItem) res1!: ResItem;
  @BindView(Label) lblTime1!: Label;
  @BindView(Label) lblTotal!: Label;
  @BindView(Label) lblLeisure!: Label;
  @BindView(Label) lblAd!: Label;
  @BindView(SpriteExtends) headImg1!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblPlayerLv!: Label;
  @BindView(Label) lblName1!: Label;
  @BindView(Button) btnRefresh!: Button;
  @BindView(Button) btnOdds!: Button;
  @BindView(Button) btnAd!: Button;
  @BindView(Button) btnLog!: Button;
  @BindView(Button) btnPlunder!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnManage!: Button;
  @BindView(Button) btnAuto!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView() redLog!: Node;
  @BindView() redAd!: Node;
  @BindView() rewardAd!: Node;
  @BindView() autoAd!: Node;
  /**
   * Set through the props of the prefab and read by the points, which take this view as their
   * MineStage.
   */
  actorPrefab!: PrefabAsset;

  /**
   * MineOtherView changes this before it calls initView; the choice of data, controls and requests
   * hangs on it.
   */
  type = AreaType.OWN;
  private _mineInfo?: MineInfo;
  /**
   * The owner on show. Empty until the own area first arrives; on a visit it is set at once, and
   * updateInfo then drops news of other areas.
   */
  private _ownId = "";
  private _recordData?: MineLogEntry;
  private _mineRefreshTime = 0;
  private _robRefreshTime = 0;
  private _nextDayRefreshTime = 0;
  /** The next area brings new points. */
  private _refreshFlag = false;
  private _autoEft?: ActionEffect;
  /**
   * The advert count last seen, to tell a newly watched advert from other changes.
   */
  private adverts = 0;
  /** The portrait of the visited owner is shown, or asked for. */
  private hasHead = false;

  private get isOwn(): boolean {
    return this.type === AreaType.OWN;
  }

  /**
   * Child order is the link to the data: the widget at index 2 shows the entry of publicMines at
   * index 2.
   */
  private get points(): MineItem1[] {
    return this.nodePublic.children.map((node) => node.getComponent(MineItem1)!);
  }

  getOwnId(): string {
    return this._ownId;
  }

  getRecordData(): MineLogEntry | undefined {
    return this._recordData;
  }

  override onLoad(): void {
    super.onLoad();
    const [price] = rewardsToArray(Object.values(MinePto.misc.unlockMinerCost)[0]);
    this.res1.node.active = !!price;
    if (price) this.res1.setResType(price.id);
    this.headImg1.node.on(TouchEvent.END, this.showOwner, this);
    this.adverts = advertsWatched();
    RewardAdHandler.addAdInfoUpdate(this, this.onAdInfo);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.MINE_INFO_UPDATE, this.updateInfo, this);
    events.on(EventConfig.MINE_REFRESH_ALL_MINE, () => (this._refreshFlag = this.isOwn), this);
    events.on(EventConfig.MINE_AUTO_COLLECT_UPDATE, this.updateAutoBtn, this);
    events.on(EventConfig.MINE_REWARD_UPDATE, this.updateRewardBtn, this);
    // The deadlines must be set before onLoop runs: at their initial 0 they would count as long
    // past, and the loop would announce a refresh and send requests.
    this._mineRefreshTime = nextHour(ServerClock.serverTime, MinePto.misc.refreshTime);
    this._nextDayRefreshTime = Math.ceil(Tools.getTodayTime(24) / 1000);
    this.onLoop();
    this.schedule(this.onLoop, 0.5);
  }

  override initView(viewInfo?: ViewEntry, params?: MineVisitParams): void {
    // A visit is announced by the view around this one.
    if (this.isOwn) super.initView(viewInfo, params);
    this._recordData = params?.recordData;
    this.res1.hidePlusBtn();
    this.btnLog.node.active = this.btnAuto.node.active = this.isOwn && !ClientConfig.isVerify;
    this.nodeMine.active = this.isOwn;
    this.nodeOther.active = !this.isOwn;
    if (params?.mineInfo?.oneId) this.visit(params.mineInfo);
    else this.comeHome();
    this.updateRewardBtn();
  }

  private visit(owner: MineVisitParams["mineInfo"]): void {
    const { oneId } = owner;
    // A set id means that an area is open already, which is left before the next is entered.
    if (this._ownId) MinePto.rpc_server_mine_leave();
    // Set before the requests, so that updateInfo takes this owner's answer and ignores a late one
    // for the area before.
    this._ownId = oneId;
    this._mineInfo = undefined;
    for (const point of this.points) point.hide();
    MinePto.rpc_server_goto_mine_info(oneId, 0, NORMAL);
    MinePto.rpc_server_mine_enter(oneId);
    this._robRefreshTime = nextHour(ServerClock.serverTime, [MinePto.misc.robAutoRefresh]);

    const { infos = [], antiInfos = [] } = MinePto.getMatchInfo() ?? {};
    // Fields given by the caller win over the match list. A caller that knows only the id still
    // gets portrait and grade if the owner is in the list; if not, icon stays undefined and
    // updateInfo asks for it later.
    const { icon, avaFrame, grade } = { ...[...infos, ...antiInfos].find((entry) => entry.oneId === oneId), ...owner };
    this.showHead(icon, avaFrame);
    this.lblPlayerLv.text = grade ? `#${grade}` : "";
    this.lblName1.text = "……";
  }

  private showHead(icon?: string, frame?: string): void {
    // Undefined means unknown and lets updateInfo ask; an empty string counts as an answer.
    this.hasHead = icon !== undefined;
    if (icon === undefined) this.headImg1.src = "";
    else this.headImg1.loadHeadSpriteFrame(icon);
    this.imgFrame.node.active = !!frame;
    if (frame) this.imgFrame.loadAvatarFrame(frame);
  }

  /** Who comes from the own miners brings no portrait: the owner's card has it. */
  private askForHead({ ownerOneId, ownerId }: MineInfo): void {
    // Set before the answer, or each further update of the area would send the request again.
    this.hasHead = true;
    ViewPto.getPlayerScInfo(ownerId, BattleType.Mine, ({ vinfo }) => {
      // By now the view may be gone or show another owner, whose portrait must not be replaced.
      if (this.isValid && this._ownId === ownerOneId) this.showHead(vinfo.avatar, vinfo.avatarFrame);
    });
  }

  private comeHome(): void {
    MinePto.rpc_server_mine_info(NORMAL);
    // Draws at once what MinePto already holds; the answer to the request above draws it again.
    this.updateInfo(this._ownId);
    if (ItemPto.mineRwardsTag) {
      // Cleared first, so the record opens once for each time the tag is set.
      ItemPto.mineRwardsTag = false;
      void ViewManager.Instance.showView(ViewConfig.MINE_RECORD);
    }
    for (const [path, dot] of [
      [RedDotConfig.MINE_LOG, this.redLog],
      [RedDotConfig.MINE_ACTIVE_REFRESH, this.redAd],
      [RedDotConfig.MINE_REWARD, this.rewardAd],
      [RedDotConfig.MINE_AUTO_COLLECT, this.autoAd],
    ] as const)
      this.setRedCb(path, "MineView", () => (dot.active = RedDotManager.Instance.isRedDot(path)));
    this.updateAutoBtn();
  }

  private updateInfo(ownerOneId: string): void {
    // With no id yet, the first area is accepted whoever it belongs to. After that only the owner
    // on show counts, as own and visited views hear the same event.
    if (this._ownId && ownerOneId !== this._ownId) return;
    const info = this.isOwn ? MinePto.getMineInfo() : MinePto.getOhterMineInfo();
    if (!info) return;
    this._mineInfo = info;
    this._ownId = info.ownerOneId;
    if (this.isOwn) this.updateOwn(info);
    else {
      MinePto.ownerName = info.ownerName;
      this.lblPlayerLv.text = `#${info.ownerGrade}`;
      this.lblName1.text = `${info.ownerName}的矿区`;
      if (!this.hasHead) this.askForHead(info);
    }
    this.points.forEach((widget, idx) => {
      const point = info.publicMines[idx];
      if (!point) return widget.hide();
      widget.updateData({ category: PointKind.PUBLIC, type: this.type, idx, info: point, ownId: this._ownId }, this);
      // The effect marks only untouched points: finished ones and those with miners of either side
      // are left out.
      if (this._refreshFlag && !point.isEnd && !point.dispatchNum && !point.robNum) widget.playEft();
    });
    // Runs only after new points have arrived; then the flag is lowered so that ordinary updates
    // play no effect.
    if (this._refreshFlag) MinePto.refreshMineBackAutoCollect();
    this._refreshFlag = false;
  }

  private updateOwn({ publicMines }: MineInfo): void {
    const free = MinePto.getLeftMiner();
    this.lblTotal.text = `[${MinePto.getTotalMinder()}]`;
    this.lblLeisure.text = `[${free}]`;
    // With 4 free miners the first four figures show. Above the number of figures all of them
    // show, and only the label tells the true count.
    this.nodeIdle.children.forEach((miner, i) => (miner.active = i < free));
    publicMines.forEach((point, idx) => isUnseenRobbery(point) && MinePto.sendMineRedView(point, idx));
    MinePto.checkIsRobbedRed();
    this.btnRefresh.node.active = this.btnOdds.node.active = true;
    this.updateAdBtn();
  }

  private updateAdBtn(): void {
    const plays = RewardAdHandler.getAdLeftPlayCnt(MINE_ADVERT);
    this.btnAd.node.active = ClientConfig.isSupportAds && plays > 0;
    this.lblAd.text = `${plays}/${RewardAdPto.getAdTabel(MINE_ADVERT)?.count ?? 0}`;
  }

  /** The counters also change with other adverts, and with the day. */
  private onAdInfo(): void {
    // Compared before the stored count is replaced: from 2 to 3 an advert was watched, while from
    // 3 to 0 on a new day none was.
    const watched = advertsWatched() > this.adverts;
    this.adverts = advertsWatched();
    if (!this.isOwn) return;
    this.updateAdBtn();
    if (!watched) return;
    TipsManager.Instance.showTips("刷新成功");
    this._refreshFlag = true;
  }

  private updateRewardBtn(): void {
    const tiers = MineRewardPto.infos;
    // Without tiers the request goes out and the button stays as it is; MINE_REWARD_UPDATE leads
    // back here. The button then shows while at least one tier has isReward unset.
    if (this.isOwn && !tiers) MineRewardPto.rpc_server_mine_reward_info();
    else this.btnReward.node.active = this.isOwn && !ClientConfig.isVerify && !!tiers?.some(({ isReward }) => !isReward);
  }

  private updateAutoBtn(): void {
    // This may be called again while the effect runs; the one that is there is kept, so none pile
    // up.
    if (this.isOwn && MinePto.autoCollecting)
      this._autoEft ??= EffectManager.Instance.showEft("tx_ui_dj_tips_01", 0, null, EffectType.ACTION, this.btnAuto.node);
    else this.removeAutoEft();
  }

  private removeAutoEft(): void {
    this._autoEft?.destroy();
    this._autoEft = undefined;
  }

  private onLoop(): void {
    const now = ServerClock.serverTime;
    const left = this._mineRefreshTime - now;
    // At exactly 0 the text still shows zero; the request goes out on the first pass after it.
    if (left < 0) {
      if (this.isOwn) TipsManager.Instance.showTips("公共矿区刷新");
      this.askAgain();
      this._mineRefreshTime = nextHour(now, MinePto.misc.refreshTime);
    }
    this.lblTime1.text = `剩余刷新时间：${TimeUtils.CD2StrNum(Math.max(0, left))}`;

    if (this._robRefreshTime && now >= this._robRefreshTime) {
      // Cleared first, so that this fires once for each visit.
      this._robRefreshTime = 0;
      ViewManager.Instance.closeView(ViewConfig.MINE_COLLECT);
      // A player with miners at work in this area may stay and sees it anew; others are sent home.
      if (MinePto.dispatchesIn(this._ownId).length) this.askAgain();
      else sendHome();
    }
    if (now >= this._nextDayRefreshTime) {
      MinePto.rpc_server_mine_info(NORMAL);
      this._nextDayRefreshTime += DAY;
    }
  }

  private askAgain(): void {
    if (this.isOwn) MinePto.rpc_server_mine_info(NORMAL);
    else MinePto.rpc_server_goto_mine_info(this._ownId, 0, NORMAL);
  }

  /**
   * The last branch closes the view for whatever button is not named above it, so a new button
   * needs its own case.
   */
  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    if (button === this.btnRefresh) this.refreshForPrice();
    else if (button === this.btnAd) this.refreshForAdvert();
    // A mine has no level of its own, and the odds are the same at each.
    else if (button === this.btnOdds) void views.showView(ViewConfig.MINE_LV, { lv: 1, exp: 0 });
    else if (button === this.btnLog) void views.showView(ViewConfig.MINE_RECORD);
    else if (button === this.btnPlunder) void views.showView(ViewConfig.MINE_ROB);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.MINE);
    else if (button === this.btnManage) void views.showView(ViewConfig.MINE_MANAGER);
    else if (button === this.btnAuto) void views.showView(ViewConfig.MINE_AUTO_COLLECT);
    else if (button === this.btnReward) {
      const lock = Tools.openLock(UnLockConfig.JBP);
      if (lock) TipsManager.Instance.showTips(lock);
      else void views.showView(ViewConfig.MINE_REWARD);
    } else views.closeView(this.isOwn ? ViewConfig.MINE_VIEW : ViewConfig.MINE_OHTER_VIEW);
  }

  /** Points that are worked stay; when all are, the player learns what is saved. */
  private mayRefresh(saved: string): boolean {
    if (!this._mineInfo) return false;
    // One point that is finished or has no end time is enough, since points at work are kept.
    const may = this._mineInfo.publicMines.some(({ isEnd, endTime }) => isEnd === 1 || endTime === 0);
    if (!may) TipsManager.Instance.showTips(`当前没有可刷新的资源,不消耗${saved}`);
    return may;
  }

  private refreshForPrice(): void {
    // After 2 refreshes the cost is looked up for the 3rd. Without a price nothing happens, not
    // even the tip of mayRefresh.
    const [price] = rewardsToArray(Tools.getFloorValue((this._mineInfo?.refreshMineTimes ?? 0) + 1, MinePto.misc.refreshMineCost));
    if (!price || !this.mayRefresh(ItemPto.getTable(price.id)?.name ?? "")) return;
    askToSpend(price, "刷新矿区\n(刷新会保留处于操作状态的矿点)", () => {
      awaitAnswer(this.btnRefresh, "rpc_client_refresh_all_mine");
      MinePto.rpc_server_refresh_all_mine();
    });
  }

  private refreshForAdvert(): void {
    if (!this.mayRefresh("广告次数")) return;
    SureTipView.openSureTip({
      text: "观看广告后，必定刷新出现一个仅能自身采集的5级资源，请及时采集（刷新会保留处于操作状态的资源）",
      // Nothing is redrawn from here: a watched advert raises the count, and onAdInfo takes it
      // from there.
      sureFun: () => watchAdvert(MINE_ADVERT),
    });
  }

  private showOwner(): void {
    if (!this._mineInfo?.ownerId) return;
    void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: this._mineInfo.ownerId, type: PlayerType.RANK });
    playClick();
  }

  override onDisable(): void {
    super.onDisable();
    this.unschedule(this.onLoop);
    if (!this.isOwn) MinePto.rpc_server_mine_leave();
  }

  override onDestroy(): void {
    super.onDestroy();
    // Added in onLoad, so it lasts while the view is disabled and ends only here.
    RewardAdHandler.removeAdInfoUpdate(this);
    this.removeAutoEft();
  }
}
