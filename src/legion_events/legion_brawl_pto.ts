import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { GameConst } from "#core/settings/game_const";
import { ServerClock } from "#core/time/server_clock";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { legionBrawlCalls, LegionBrawlFightSide, LegionBrawlTurn } from "./schema";

/** The brawl of the legions. */
export class LegionBrawlPto {
  /** Nothing until the server has sent it. */
  static lbt?: LegionBrawlTurn;
  /** The sides of the last fight, the player first. */
  static fightResult?: [LegionBrawlFightSide, LegionBrawlFightSide];

  @c2s() static rpc_server_legion_brawl_act_time: Send<typeof legionBrawlCalls, "rpc_server_legion_brawl_act_time">;
  /** With 1 the answer opens the screen. */
  @c2s() static rpc_server_legion_brawl_user_info: Send<typeof legionBrawlCalls, "rpc_server_legion_brawl_user_info">;
  @c2s() static rpc_server_legion_brawl_turn_info: Send<typeof legionBrawlCalls, "rpc_server_legion_brawl_turn_info">;

  @s2c<typeof legionBrawlCalls>()
  static rpc_client_legion_brawl_turn_info(turn: LegionBrawlTurn): void {
    this.lbt = turn;
  }

  @s2c<typeof legionBrawlCalls>()
  static rpc_client_legion_brawl_battle_result(mine: LegionBrawlFightSide, enemy: LegionBrawlFightSide): void {
    this.fightResult = [mine, enemy];
  }

  /** Is the brawl being fought or settled, and open to the player? */
  static isShow(): boolean {
    if (!this.lbt || !GameConst.LEGION_ID || Tools.openLock(UnLockConfig.LEGION_BRAWL)) return false;
    return this.lbt.battleTs.startTs <= ServerClock.serverTime && ServerClock.serverTime < this.lbt.settleTs.endTs;
  }
}
