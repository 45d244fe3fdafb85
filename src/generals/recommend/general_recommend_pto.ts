import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { type recommendCalls, type RecommendedLineup, Vote } from "./schema";

type Calls = typeof recommendCalls;

/** The line-ups that players recommend to each other. */
export class GeneralRecommendPto {
  /** The player's own. */
  static recmInfos: RecommendedLineup[] = [];
  /** Absent until it has been asked for. */
  static hotInfos?: RecommendedLineup[];

  @c2s("question") static rpc_server_general_recommend_list: Send<Calls, "rpc_server_general_recommend_list">;
  @c2s() static rpc_server_general_recommend_add: Send<Calls, "rpc_server_general_recommend_add">;
  @c2s() static rpc_server_general_recommend_del: Send<Calls, "rpc_server_general_recommend_del">;
  @c2s("question") static rpc_server_general_recommend_hot: Send<Calls, "rpc_server_general_recommend_hot">;
  @c2s() static rpc_server_general_recommend_copy: Send<Calls, "rpc_server_general_recommend_copy">;
  @c2s() static rpc_server_general_recommend_judge: Send<Calls, "rpc_server_general_recommend_judge">;

  /** A vote counts at once, in place of the player's former one. */
  static judge(formationId: string, vote: Vote): void {
    const entry = this.hotInfos?.find((lineup) => lineup.formationId === formationId);
    if (entry) {
      if (entry.myJudge === Vote.FOR) entry.support--;
      if (entry.myJudge === Vote.AGAINST) entry.anti--;
      entry[vote === Vote.FOR ? "support" : "anti"]++;
      entry.myJudge = vote;
    }
    this.rpc_server_general_recommend_judge(formationId, vote);
  }

  @s2c<Calls>()
  static rpc_client_general_recommend_list(lineups: RecommendedLineup[]): void {
    this.recmInfos = lineups;
    EventManager.Instance.emit(EventConfig.GENERAL_RECM_MY_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_general_recommend_hot(lineups: RecommendedLineup[]): void {
    this.hotInfos = lineups;
    EventManager.Instance.emit(EventConfig.GENERAL_RECM_HOT_UPDATE);
  }

  /** What these have changed comes as a new list, or as a new line-up. */
  @s2c<Calls>() static rpc_client_general_recommend_add(): void {}
  @s2c<Calls>() static rpc_client_general_recommend_del(): void {}
  @s2c<Calls>() static rpc_client_general_recommend_copy(): void {}
  @s2c<Calls>() static rpc_client_general_recommend_judge(): void {}
}
