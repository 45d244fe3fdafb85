/*
 * Holds the last settlement the server sent and derives the two reward dots from it. Requests for
 * ranks, settlement and claims go out from here; views read the stored result through `settleInfo`
 * once the event has told them of a change.
 */
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { DUNGEON_STATE } from "../dungeon_const";
import { DungeonPhasePto } from "../dungeon_phase_pto";
import type { dungeonCalls, DungeonSettleInfo } from "../schema";

type Calls = typeof dungeonCalls;

/** The ranks, and what they earn at the end. The boards themselves come to `RankPto`. */
export class DungeonSettlePto {
  private static _settleInfo?: DungeonSettleInfo;

  @c2s("question") static rpc_server_dungeon_player_rank: Send<Calls, "rpc_server_dungeon_player_rank">;
  @c2s("question") static rpc_server_dungeon_team_rank: Send<Calls, "rpc_server_dungeon_team_rank">;
  @c2s("question") static rpc_server_dungeon_settle_show: Send<Calls, "rpc_server_dungeon_settle_show">;
  @c2s() static rpc_server_dungeon_settle_reward: Send<Calls, "rpc_server_dungeon_settle_reward">;

  static get settleInfo() {
    return this._settleInfo;
  }

  @s2c<Calls>()
  static rpc_client_dungeon_settle_show(info: DungeonSettleInfo): void {
    // Stored first, because the dots are worked out from it and listeners to the event read it
    // back.
    this._settleInfo = info;
    this.checkRewardRed();
    EventManager.Instance.emit(EventConfig.DUNGEON_SETTLE_INFO_UPDATE);
  }

  /** The settlement follows by itself. */
  @s2c<Calls>()
  static rpc_client_dungeon_settle_reward(_kind: number, _result: number): void {}

  /**
   * A dot needs the reward phase, a place and an unclaimed reward: place 3 with flag 0 lights it,
   * place 0 doesn't. Outside that phase both are put out, whatever the settlement says.
   */
  static checkRewardRed(): void {
    const settled = DungeonPhasePto.isIn(DUNGEON_STATE.REWARD) ? this._settleInfo : undefined;
    setDot(RedDotConfig.DUNGEON_REWARD_PERSON, !!settled && settled.userRank > 0 && !settled.isUserReward);
    setDot(RedDotConfig.DUNGEON_REWARD_TEAM, !!settled && settled.teamRank > 0 && !settled.isTeamReward);
  }
}
