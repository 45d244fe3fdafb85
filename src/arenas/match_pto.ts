import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { placeholderEntries } from "./rank/placeholders";
import type { RankEntry } from "./rank/schema";
import type { matchCalls, MatchSeasonInfo, MatchUserInfo } from "./schema";

type Calls = typeof matchCalls;

/** What a fight needs to know of an opponent. */
export interface Challenger {
  rank: number;
  fightStatus: number;
}

/** The ranked ladder. */
export class MatchPto {
  /** Nothing until the server has sent it. */
  static seasonInfo?: MatchSeasonInfo;
  static userInfo?: MatchUserInfo;
  /** Whom the player challenged last. */
  static challenger?: Challenger;
  /** There is a new report of a defence. */
  static logRedFlag = false;
  /** The leaders of the ladder, in rank order. */
  static rankList = placeholderEntries({ rankChange: 0, lordLv: 0 });

  @c2s() static rpc_server_match_info: Send<Calls, "rpc_server_match_info">;
  @c2s() static rpc_server_match_rank: Send<Calls, "rpc_server_match_rank">;
  @c2s() static rpc_server_match_fight_list: Send<Calls, "rpc_server_match_fight_list">;
  @c2s() static rpc_server_match_fight: Send<Calls, "rpc_server_match_fight">;
  @c2s() static rpc_server_match_buy_tili: Send<Calls, "rpc_server_match_buy_tili">;

  @s2c<Calls>()
  static rpc_client_match_user_info(user: MatchUserInfo): void {
    this.userInfo = user;
    EventManager.Instance.emit(EventConfig.UPATE_MATCH_USER_INFO);
  }

  @s2c<Calls>()
  static rpc_client_match_rank(rows: RankEntry[]): void {
    this.rankList = rows.toSorted((a, b) => a.rankOrder - b.rankOrder);
    EventManager.Instance.emit(EventConfig.UPATE_MATCH_RANK_LIST);
  }

  @s2c<Calls>()
  static rpc_client_match_season_info(season: MatchSeasonInfo): void {
    this.seasonInfo = season;
    EventManager.Instance.emit(EventConfig.UPATE_MATCH_SEASON_INFO);
  }

  /** How a place on the ladder is written. */
  static getShowRank(rank: number): string {
    return rank > 1000 ? "1000+" : `${rank}`;
  }

  /** How often stamina can still be bought today. */
  static get buyTiliLeft(): number {
    return TableManager.Instance.getTable(TableConfig.INFO_MATCH_MISC, 1)!.buyTiliCnt - (this.userInfo?.buyTili ?? 0);
  }

  /** The price of the next point of stamina; -1 when no more can be bought today, -2 while the server hasn't said. */
  static getYuanbaoCost(): number {
    if (!this.userInfo) return -2;
    if (this.buyTiliLeft <= 0) return -1;
    const purchase = this.userInfo.buyTili + 1;
    const prices = Object.entries(TableManager.Instance.getTable(TableConfig.INFO_MATCH_MISC, 1)!.tiliBuyCostYuanbao);
    return prices.findLast(([from]) => Number(from) <= purchase)?.[1] ?? 0;
  }

  static sendBuyTili(): void {
    this.rpc_server_match_buy_tili();
  }
}
