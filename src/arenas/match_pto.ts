import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { placeholderEntries } from "./rank/placeholders";
import type { RankEntry } from "./rank/schema";
import type { matchCalls, MatchSeasonInfo } from "./schema";

type Calls = typeof matchCalls;

/** The ranked ladder. */
export class MatchPto {
  /** Nothing until the server has sent it. */
  static seasonInfo?: MatchSeasonInfo;
  /** There is a new report of a defence. */
  static logRedFlag = false;
  /** The leaders of the ladder, in rank order. */
  static rankList = placeholderEntries({ rankChange: 0, lordLv: 0 });

  @c2s() static rpc_server_match_info: Send<Calls, "rpc_server_match_info">;
  @c2s() static rpc_server_match_rank: Send<Calls, "rpc_server_match_rank">;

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
}
