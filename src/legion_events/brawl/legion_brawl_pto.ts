import type { ActTimeWindow } from "#activities/schema";
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankBoard } from "#arenas/rank/schema";
import type { RankEntry } from "#arenas/rank/schema";
import { ShopType, ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { watchUntil } from "#core/time/watch_until";
import { withClock } from "#core/time/with_clock";
import { ViewManager } from "#core/views/view_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { MarketPto } from "#shop/market/market_pto";
import { isFree, isSoldOut } from "#shop/market/schema";
import { AchievementStatus, achievementsOf, giftsOf, GiftStatus } from "./brawl_rules";
import {
  BrawlClaim,
  BrawlScope,
  BrawlState,
  type LegionBrawlAttrEntry,
  type LegionBrawlBoardEntry,
  legionBrawlCalls,
  type LegionBrawlEnemy,
  type LegionBrawlEnemyLegion,
  type LegionBrawlFightSide,
  type LegionBrawlGiftState,
  type LegionBrawlMatchEnd,
  type LegionBrawlTurn,
  type LegionBrawlUser,
  type LegionBrawlUserRank,
} from "./schema";
import type { BrawlMiscRow } from "./tables/legion_brawl";

type Calls = typeof legionBrawlCalls;

const WEEK = 604800;
/** Seconds after a phase's end, by when the server has moved on; and after the start of the next week's turn. */
const PHASE_MARGIN = 4;
const WEEK_MARGIN = 5;
/** Seconds until a turn is asked for again whose start says nothing about the next one. */
const RETRY = 3600;

const emit = (event: string, value?: unknown): void => EventManager.Instance.emit(event, ...(value === undefined ? [] : [value]));
const show = (view: ViewEntry): void => void ViewManager.Instance.showView(view);

/** The weekly brawl of the legions: its turn with the timers that follow it, the player's match, and the red dots. */
export class LegionBrawlPto {
  /** 1 while challenges are to be decided without a battle. */
  static skipFight = 0;
  /** The server has skipped a fight, and its result is still to be seen. */
  static getSkipFightRet = false;

  // Each record is absent until the server has sent it.
  private static _openTime?: ActTimeWindow;
  private static _lbt?: LegionBrawlTurn;
  private static _lbu?: LegionBrawlUser;
  private static _lur?: LegionBrawlUserRank;
  private static _lbl?: LegionBrawlEnemyLegion;
  private static _lbb?: LegionBrawlEnemy[];
  private static _lbme: LegionBrawlMatchEnd | null = null;
  private static _fightResult?: [mine: LegionBrawlFightSide, enemy: LegionBrawlFightSide];
  /** The ids of the claimed achievements. */
  private static readonly _achievementMap = new Map<BrawlScope, number[]>();
  private static readonly _giftsMap = new Map<number, LegionBrawlGiftState>();
  private static readonly _rankDic = new Map<Rank_Type, RankBoard>();
  private static _delayFlag = false;
  private static _hasTurn = false;

  @c2s("question") static rpc_server_legion_brawl_act_time: Send<Calls, "rpc_server_legion_brawl_act_time">;
  @c2s("question") static rpc_server_legion_brawl_turn_info: Send<Calls, "rpc_server_legion_brawl_turn_info">;
  /** With 1 the answer opens the screen, so only a tap may ask that way. */
  @c2s((openFlag: number) => (openFlag === 1 ? "command" : "question"))
  static rpc_server_legion_brawl_user_info: Send<Calls, "rpc_server_legion_brawl_user_info">;
  @c2s("question") static rpc_server_legion_brawl_enemy_info: Send<Calls, "rpc_server_legion_brawl_enemy_info">;
  @c2s() static rpc_server_legion_brawl_match_enemy: Send<Calls, "rpc_server_legion_brawl_match_enemy">;
  @c2s() static rpc_server_legion_brawl_select_prop: Send<Calls, "rpc_server_legion_brawl_select_prop">;
  @c2s() static rpc_server_legion_brawl_fight: Send<Calls, "rpc_server_legion_brawl_fight">;
  @c2s() static rpc_server_legion_brawl_one_key_fight: Send<Calls, "rpc_server_legion_brawl_one_key_fight">;
  @c2s("question") static rpc_server_legion_brawl_person_rank: Send<Calls, "rpc_server_legion_brawl_person_rank">;
  @c2s("question") static rpc_server_legion_brawl_legion_rank: Send<Calls, "rpc_server_legion_brawl_legion_rank">;
  @c2s() static rpc_server_legion_brawl_get_reward: Send<Calls, "rpc_server_legion_brawl_get_reward">;
  @c2s("question") static rpc_server_legion_brawl_property: Send<Calls, "rpc_server_legion_brawl_property">;
  @c2s("question") static rpc_server_legion_brawl_area_board: Send<Calls, "rpc_server_legion_brawl_area_board">;
  @c2s() static rpc_server_legion_brawl_area_board_atk: Send<Calls, "rpc_server_legion_brawl_area_board_atk">;
  @c2s("question") static rpc_server_legion_brawl_legion_board: Send<Calls, "rpc_server_legion_brawl_legion_board">;
  @c2s() static rpc_server_legion_brawl_legion_board_revenge: Send<Calls, "rpc_server_legion_brawl_legion_board_revenge">;
  @c2s("question") static rpc_server_legion_brawl_achievement_info: Send<Calls, "rpc_server_legion_brawl_achievement_info">;
  @c2s() static rpc_server_legion_brawl_get_achievement_reward: Send<Calls, "rpc_server_legion_brawl_get_achievement_reward">;
  @c2s("question") static rpc_server_legion_brawl_gift_info: Send<Calls, "rpc_server_legion_brawl_gift_info">;
  @c2s() static rpc_server_legion_brawl_gift_buy: Send<Calls, "rpc_server_legion_brawl_gift_buy">;

  static get openTime() {
    return this._openTime;
  }
  static get lbt() {
    return this._lbt;
  }
  static get lbu() {
    return this._lbu;
  }
  static get lur() {
    return this._lur;
  }
  static get lbl() {
    return this._lbl;
  }
  static get lbb() {
    return this._lbb;
  }
  static get fightResult() {
    return this._fightResult;
  }
  static get achievementMap() {
    return this._achievementMap;
  }
  static get gifts() {
    return this._giftsMap;
  }

  /** The end of a match, until the player has seen it. */
  static get lbme(): LegionBrawlMatchEnd | null {
    return this._lbme;
  }
  static set lbme(end: LegionBrawlMatchEnd | null) {
    this._lbme = end;
  }

  static get misc(): BrawlMiscRow {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_BRAWL_MISC, 1)!;
  }

  /** A match has begun, and its opening bonus isn't chosen yet. */
  static get isBonusDue(): boolean {
    return !!this._lbu?.enemyLid && this._lbu.selectPropIdx === -1;
  }

  static get canJoin(): boolean {
    return this._lur?.canJoin === 1;
  }

  static getRankData(kind: Rank_Type): RankBoard | undefined {
    return this._rankDic.get(kind);
  }

  /** Is the brawl being fought or settled, and open to the player? */
  static isShow(): boolean {
    if (!this._lbt || !GameConst.LEGION_ID || Tools.openLock(UnLockConfig.LEGION_BRAWL)) return false;
    return this._lbt.battleTs.startTs <= ServerClock.serverTime && ServerClock.serverTime < this._lbt.settleTs.endTs;
  }

  // --- the turn -----------------------------------------------------------------------------------------------------

  static readonly reqTurn = (): void => LegionBrawlPto.rpc_server_legion_brawl_turn_info();

  static readonly reqUser = (): void => {
    LegionBrawlPto.rpc_server_legion_brawl_user_info(0);
    LegionBrawlPto.rpc_server_legion_brawl_achievement_info();
    LegionBrawlPto.rpc_server_legion_brawl_gift_info();
  };

  /** The fighting has begun. */
  static readonly onStartHandler = (): void => {
    LegionBrawlPto.skipFight = 0;
    LegionBrawlPto.reqTurn();
    LegionBrawlPto.reqUser();
    MarketPto.rpc_server_market_info(ShopType.LEGION_BRAWL);
  };

  /** The settlement is over. */
  static readonly onEndHandler = (): void => {
    for (const view of [
      ViewConfig.LEGION_BRAWL,
      ViewConfig.LEGION_BRAWL_BATTLE,
      ViewConfig.LEGION_BRAWL_BUFF,
      ViewConfig.LEGION_BRAWL_SHOP,
    ])
      ViewManager.Instance.closeIfOpen(view);
    LegionBrawlPto.skipFight = 0;
    LegionBrawlPto.reqTurn();
    LegionBrawlPto.checkFightRed();
    LegionBrawlPto.checkMatchRed();
    LegionBrawlPto.checkRewardRed();
    LegionBrawlPto.checkShopRed();
    LegionBrawlPto.checkAchieveRed();
    LegionBrawlPto.checkGiftRed();
  };

  @s2c<Calls>()
  static rpc_client_legion_brawl_act_time(window: ActTimeWindow): void {
    this._openTime = window;
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_turn_info(turn: LegionBrawlTurn): void {
    this._lbt = turn;
    // At the login it comes before the server's time does.
    withClock(this.onTurn, this);
  }

  private static onTurn(): void {
    const turn = this._lbt!;
    const isFirst = !this._hasTurn;
    this._hasTurn = true;
    if (isFirst) EventManager.Instance.on(EventConfig.MARKET_INFO_UPDATE, this.onShopUpdate, this);
    if (turn.state === BrawlState.FIGHT || turn.state === BrawlState.SETTLE) {
      this.checkShopRed();
      if (isFirst || !this._lbu) this.reqUser();
    }
    this.checkMatchRed();
    emit(EventConfig.LEGION_BRAWL_SHOW_UPDATE);
    this.followTurn(turn);
  }

  private static followTurn({ state, battleTs, settleTs }: LegionBrawlTurn): void {
    const timers = GlobalSchedule.Instance;
    const now = ServerClock.serverTime;
    timers.unscheduleByRealTime(this.reqTurn);
    if (state === BrawlState.NONE) {
      const wait = battleTs.startTs + WEEK - now + WEEK_MARGIN;
      return timers.scheduleOnceByRealTime(this.reqTurn, wait > 0 ? wait : RETRY);
    }
    timers.unscheduleByRealTime(this.onStartHandler);
    timers.unscheduleByRealTime(this.onEndHandler);
    const next = [
      { at: battleTs.startTs, then: this.onStartHandler },
      { at: settleTs.startTs, then: this.reqTurn },
      { at: settleTs.endTs, then: this.onEndHandler },
    ].find(({ at }) => now < at);
    if (next) timers.scheduleOnceByRealTime(next.then, next.at - now + PHASE_MARGIN);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_user_info(_openFlag: number, user: LegionBrawlUser): void {
    this._lbu = user;
    emit(EventConfig.LEGION_BRAWL_USER_INFO_UPDATE);
    this.checkFightRed();
    this.delayCheckRed();
    watchUntil(user.tlRecoverTs > ServerClock.serverTime ? user.tlRecoverTs : undefined, this.reqUser);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_user_rank(openFlag: number, rank: LegionBrawlUserRank): void {
    this._lur = rank;
    emit(EventConfig.LEGION_BRAWL_USER_RANK_UPDATE);
    const isIdle = this._lbt?.state === BrawlState.SETTLE || this._lbu?.enemyLid === "";
    if (openFlag === 1) show(isIdle ? ViewConfig.LEGION_BRAWL : ViewConfig.LEGION_BRAWL_BATTLE);
    this.delayCheckRed();
  }

  // --- a match ------------------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_legion_brawl_match_enemy(result: number): void {
    if (result) show(ViewConfig.LEGION_BRAWL_MATCH);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_enemy_info(legion: LegionBrawlEnemyLegion): void {
    this._lbl = legion;
    emit(EventConfig.LEGION_BRAWL_ENEMY_INFO_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_battle_list(enemies: LegionBrawlEnemy[]): void {
    this._lbb = enemies;
    emit(EventConfig.LEGION_BRAWL_ENEMY_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_select_prop(_index: number, result: number): void {
    if (result) ViewManager.Instance.closeIfOpen(ViewConfig.LEGION_BRAWL_BUFF);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_property(generals: LegionBrawlAttrEntry[]): void {
    emit(EventConfig.LEGION_BRAWL_ATTR_UPDATE, generals);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_fight(_uid: number, skip: number): void {
    if (skip === 1) this.getSkipFightRet = true;
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_battle_result(mine: LegionBrawlFightSide, enemy: LegionBrawlFightSide): void {
    this._fightResult = [mine, enemy];
  }

  /** After a played fight the main screen shows it, after a skipped one that fight's dialog does as it closes. */
  @s2c<Calls>()
  static rpc_client_legion_brawl_battle_end(end: LegionBrawlMatchEnd): void {
    this._lbme = end;
    if (ViewManager.Instance.getView(ViewConfig.LEGION_BRAWL_BATTLE.viewName) && !this.getSkipFightRet)
      show(ViewConfig.LEGION_BRAWL_RESULT);
  }

  // --- boards and rewards -------------------------------------------------------------------------------------------

  @s2c<Calls>()
  static rpc_client_legion_brawl_person_rank(board: RankEntry[], mine: RankEntry): void {
    this._rankDic.set(Rank_Type.LEGION_BRAWL_PERSON, { board, mine });
    this.learnPlace({ rankNo: mine.rankOrder });
    emit(EventConfig.LEGION_BRAWL_RANK_UPDATE, Rank_Type.LEGION_BRAWL_PERSON);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_legion_rank(board: RankEntry[], mine: RankEntry): void {
    this._rankDic.set(Rank_Type.LEGION_BRAWL_LEGION, { board, mine });
    this.learnPlace({ legionRankNo: mine.rankOrder, legionScore: Number(mine.score) });
    emit(EventConfig.LEGION_BRAWL_RANK_UPDATE, Rank_Type.LEGION_BRAWL_LEGION);
  }

  /** Others may have overtaken the player since: the screens below the board say the same as that. */
  private static learnPlace(place: Partial<LegionBrawlUserRank>): void {
    if (!this._lur) return;
    this._lur = { ...this._lur, ...place };
    emit(EventConfig.LEGION_BRAWL_USER_RANK_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_area_board(lines: LegionBrawlBoardEntry[]): void {
    emit(EventConfig.LEGION_BRAWL_AREA_BOARD_UPDATE, lines);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_legion_board(lines: LegionBrawlBoardEntry[]): void {
    emit(EventConfig.LEGION_BRAWL_LEGION_BOARD_UPDATE, lines);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_achievement_info(personIds: number[], legionIds: number[]): void {
    this._achievementMap.set(BrawlScope.PERSON, personIds).set(BrawlScope.LEGION, legionIds);
    this.checkAchieveRed();
    emit(EventConfig.LEGION_BRAWL_ACHIEVE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_brawl_gift_info(gifts: LegionBrawlGiftState[]): void {
    this._giftsMap.clear();
    for (const gift of gifts) this._giftsMap.set(gift.giftId, gift);
    this.checkGiftRed();
    emit(EventConfig.LEGION_BRAWL_GIFT_UPDATE);
  }

  // These change nothing: a success shows in the state that is sent with them.
  @s2c<Calls>()
  static rpc_client_legion_brawl_battle_score(): void {}
  @s2c<Calls>()
  static rpc_client_legion_brawl_get_reward(): void {}
  @s2c<Calls>()
  static rpc_client_legion_brawl_area_board_atk(): void {}
  @s2c<Calls>()
  static rpc_client_legion_brawl_legion_board_revenge(): void {}
  @s2c<Calls>()
  static rpc_client_legion_brawl_get_achievement_reward(): void {}
  @s2c<Calls>()
  static rpc_client_legion_brawl_gift_buy(): void {}

  // --- red dots -----------------------------------------------------------------------------------------------------

  /** The player's record and rank come one after the other, and are judged together. */
  static delayCheckRed(): void {
    if (this._delayFlag) return;
    this._delayFlag = true;
    GlobalSchedule.Instance.scheduleOnceByRealTime(this.checkCanjoinRed, 0.1);
  }

  static readonly checkCanjoinRed = (): void => {
    LegionBrawlPto._delayFlag = false;
    LegionBrawlPto.checkRewardRed();
    LegionBrawlPto.checkMatchRed();
    LegionBrawlPto.checkAchieveRed();
  };

  private static get isFighting(): boolean {
    return this.isShow() && this._lbt?.state === BrawlState.FIGHT;
  }

  static checkMatchRed(): void {
    setDot(RedDotConfig.LEGION_BRAWL_MATCH, this.isFighting && this.canJoin && (this._lbu?.tili ?? 0) > 0);
  }

  static checkFightRed(): void {
    setDot(RedDotConfig.LEGION_BRAWL_FIGHT, this.isFighting && !!this._lbu?.enemyLid);
  }

  static checkRewardRed(): void {
    const user = this.isShow() && this.canJoin ? this._lbu : undefined;
    setDot(RedDotConfig.LEGION_BRAWL_REWARD_PERSON, user?.ownerReward === BrawlClaim.CLAIMABLE);
    setDot(RedDotConfig.LEGION_BRAWL_REWARD_LEGION, user?.legionReward === BrawlClaim.CLAIMABLE);
  }

  static checkAchieveRed(): void {
    const isClaimable = (scope: BrawlScope): boolean => {
      const claimed = this._achievementMap.get(scope);
      if (!claimed || !this._lur?.canJoin || !this.isShow()) return false;
      return achievementsOf(scope, claimed, this._lbu).some(({ status }) => status === AchievementStatus.CLAIMABLE);
    };
    setDot(RedDotConfig.LEGION_BRAWL_ACHIEVE_PERSON, isClaimable(BrawlScope.PERSON));
    setDot(RedDotConfig.LEGION_BRAWL_ACHIEVE_LEGION, isClaimable(BrawlScope.LEGION));
  }

  static checkGiftRed(): void {
    setDot(
      RedDotConfig.LEGION_BRAWL_GIFT,
      this.isShow() && giftsOf(this._giftsMap).some((gift) => gift.isFree && gift.status === GiftStatus.ON_SALE),
    );
  }

  /** Asks for the shop as long as it hasn't come. */
  static checkShopRed(): void {
    const shop = MarketPto.getMarketInfo(ShopType.LEGION_BRAWL);
    if (!shop) return MarketPto.rpc_server_market_info(ShopType.LEGION_BRAWL);
    setDot(RedDotConfig.LEGION_BRAWL_SHOP, this.isShow() && shop.mps.some((product) => isFree(product) && !isSoldOut(product)));
  }

  static onShopUpdate(type: number): void {
    if (type === ShopType.LEGION_BRAWL) this.checkShopRed();
  }
}
