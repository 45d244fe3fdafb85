import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { watchUntil } from "#core/time/watch_until";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { provideMarks } from "#login/game/user_cmd_pto";
import { MISSION_PROGRESS_TYPE } from "#missions/mission_const";
import { provideMissions } from "#missions/room_missions";
import { follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { placeholderEntries } from "../rank/placeholders";
import type { RankEntry } from "../rank/schema";
import type { matchCalls, MatchFighter, MatchReport, MatchSeasonInfo, MatchUserInfo } from "./schema";
import type { AchievementRow, MatchMiscRow } from "./tables/match";

type Calls = typeof matchCalls;

/** What a fight needs to know of an opponent. */
export type Challenger = Pick<MatchFighter, "rank" | "fightStatus">;

const priceAt = (count: number, steps: Record<number, number>): number => Tools.getFloorValue(count, steps) ?? 0;

/** The ranked ladder. */
export class MatchPto {
  /** Nothing until the server has sent it. */
  static seasonInfo?: MatchSeasonInfo;
  static userInfo?: MatchUserInfo;
  /** The places that the player sees, in the order of showing. */
  static fighterList: MatchFighter[] = [];
  /** The own place and its last change, as they came with that list. */
  static rankNo?: number;
  static rankChange = 0;
  /** The leaders of the ladder, in rank order. */
  static rankList = placeholderEntries({ rankChange: 0, lordLv: 0 });
  /** Newest first. */
  static reportList: MatchReport[] = [];
  /** Whom the player challenged last. */
  static challenger?: Challenger;
  private static _logRedFlag = false;

  @c2s("question") static rpc_server_match_info: Send<Calls, "rpc_server_match_info">;
  @c2s("question") static rpc_server_match_rank: Send<Calls, "rpc_server_match_rank">;
  @c2s("question") static rpc_server_match_fight_list: Send<Calls, "rpc_server_match_fight_list">;
  @c2s() static rpc_server_match_fight: Send<Calls, "rpc_server_match_fight">;
  @c2s() static rpc_server_match_buy_tili: Send<Calls, "rpc_server_match_buy_tili">;
  @c2s() static rpc_server_match_refresh: Send<Calls, "rpc_server_match_refresh">;
  @c2s("question") static rpc_server_match_reprot: Send<Calls, "rpc_server_match_reprot">;
  @c2s() static rpc_server_match_get_achievement: Send<Calls, "rpc_server_match_get_achievement">;

  @s2c<Calls>()
  static rpc_client_match_season_info(season: MatchSeasonInfo): void {
    this.seasonInfo = season;
    EventManager.Instance.emit(EventConfig.UPATE_MATCH_SEASON_INFO);
    this.checkLogRed();
    watchUntil(season.endTime > ServerClock.serverTime ? season.endTime : undefined, this.reqMatchInfo);
  }

  @s2c<Calls>()
  static rpc_client_match_user_info(user: MatchUserInfo): void {
    this.userInfo = user;
    EventManager.Instance.emit(EventConfig.UPATE_MATCH_USER_INFO);
    this.checkChestRed();
  }

  @s2c<Calls>()
  static rpc_client_match_fight_list(rankNo: number, rankChange: number, fighters: MatchFighter[]): void {
    const list = fighters.toSorted((a, b) => a.rank - b.rank);
    // The player never stands at the very foot.
    if (list.length > 2 && isOwnFighter(list.at(-1)!)) list.push(...list.splice(-2, 1));
    this.fighterList = list;
    this.rankNo = rankNo;
    this.rankChange = rankChange;
    EventManager.Instance.emit(EventConfig.UPATE_MATCH_FIGHT_LIST);
  }

  @s2c<Calls>()
  static rpc_client_match_rank(rows: RankEntry[]): void {
    this.rankList = rows.toSorted((a, b) => a.rankOrder - b.rankOrder);
    EventManager.Instance.emit(EventConfig.UPATE_MATCH_RANK_LIST);
  }

  @s2c<Calls>()
  static rpc_client_match_report(reports: MatchReport[]): void {
    this.reportList = reports.toSorted((a, b) => b.createTime - a.createTime);
    EventManager.Instance.emit(EventConfig.UPATE_MATCH_REPORT);
  }

  @s2c<Calls>()
  static rpc_client_match_buy_tili(result: number): void {
    if (result === 1) TipsManager.Instance.showTips("购买成功");
  }

  // What these three have changed comes in records of its own.
  @s2c<Calls>() static rpc_client_match_refresh(): void {}
  @s2c<Calls>() static rpc_client_match_fight(): void {}
  @s2c<Calls>() static rpc_client_match_get_achievement(): void {}

  /** Also a timer's callback, so without `this`. */
  static reqMatchInfo(): void {
    MatchPto.rpc_server_match_info();
  }

  static get misc(): MatchMiscRow {
    return TableManager.Instance.getTable(TableConfig.INFO_MATCH_MISC, 1)!;
  }

  /** How a place on the ladder is written. */
  static getShowRank(rank?: number): string {
    return rank && rank > 1000 ? "1000+" : `${rank ?? ""}`;
  }

  /** How often stamina can still be bought today. */
  static get buyTiliLeft(): number {
    return this.misc.buyTiliCnt - (this.userInfo?.buyTili ?? 0);
  }

  /** The price of the next point of stamina; -1 when no more can be bought today, -2 while the server hasn't said. */
  static getYuanbaoCost(): number {
    if (!this.userInfo) return -2;
    return this.buyTiliLeft > 0 ? priceAt(this.userInfo.buyTili + 1, this.misc.tiliBuyCostYuanbao) : -1;
  }

  /** The price of new opponents; -1 while the server hasn't said. */
  static getRefreshCost(): number {
    if (!this.userInfo) return -1;
    return this.userInfo.refrechCnt > 0 ? 0 : priceAt(this.userInfo.buyRefreshCnt + 1, this.misc.refreshCntBuyCostYuanbao);
  }

  static sendBuyTili(): void {
    this.rpc_server_match_buy_tili();
  }

  /** With their ids, ascending. */
  static get achievements(): [id: number, row: AchievementRow][] {
    const rows = TableManager.Instance.getWholeTable(TableConfig.INOF_PVP_MATCH_ACHIEVEMENT) ?? {};
    return Object.entries(rows).map(([id, row]) => [Number(id), row]);
  }

  static isReached({ condition }: AchievementRow): boolean {
    return !!this.userInfo && this.userInfo.historyRankNo <= condition[1];
  }

  static isClaimed(id: number): boolean {
    return !!this.userInfo?.achGetRecord.includes(id);
  }

  static isClaimable(id: number, row: AchievementRow): boolean {
    return this.isReached(row) && !this.isClaimed(id);
  }

  static hasCanGetAchievementReward(): number {
    return Number(this.achievements.some(([id, row]) => this.isClaimable(id, row)));
  }

  /** The next band to reach; null for a player who has been first. */
  static getNearestAchievementRewardInfo(): AchievementRow | null {
    const ahead = this.achievements.map(([, row]) => row).filter((row) => !this.isReached(row));
    return ahead.sort((a, b) => b.condition[1] - a.condition[1])[0] ?? null;
  }

  /** There is a new report of a defence. */
  static get logRedFlag(): boolean {
    return this._logRedFlag;
  }
  static set logRedFlag(on: boolean) {
    if (on === this._logRedFlag) return;
    this._logRedFlag = on;
    this.checkLogRed();
  }

  static checkLogRed(): void {
    this.setDot(RedDotConfig.MATCH_LOG, Number(this._logRedFlag && this.seasonInfo?.isAct === 1));
  }

  static checkChestRed(): void {
    this.setDot(RedDotConfig.MATCH_CHEST, this.hasCanGetAchievementReward());
  }

  private static setDot(path: string, count: number): void {
    if (this.seasonInfo && !Tools.openLock(UnLockConfig.QXZB)) RedDotManager.Instance.setRedPointCnt(path, count);
  }
}

export const isOwnFighter = ({ uid }: MatchFighter): boolean => uid === BasicPto.playerInfo?.uid;

provideMissions({
  trackers: {
    PvpMatchTotalRankTemplate: follows(
      EventConfig.UPATE_MATCH_USER_INFO,
      () => {
        // Who has no place yet has reached none.
        const best = MatchPto.userInfo?.historyRankNo ?? 0;
        return best > 0 ? best : undefined;
      },
      { direction: MISSION_PROGRESS_TYPE.LESS_THEN },
    ),
  },
});

provideMarks({
  [CommonTipsConfig.MATCH_DEF_REPORT]: {
    show(on) {
      MatchPto.logRedFlag = on;
      if (on && ViewManager.Instance.isOpen(ViewConfig.PVP_MATCH_REPORT.viewName)) MatchPto.rpc_server_match_reprot();
    },
  },
});
