import { parseObject } from "#core/data/json";
import { BasicPto } from "#player/basic_pto";
import { BattleFightEndReason, type BattleType } from "../battle_const";
import type { BattleResult, BattleResultExt, FightdServerInfo } from "../schema";
import { FightdLoginPto } from "./fightd_login_pto";
import type { Replay } from "./replay";

/** All that belongs to one fight, from the game server's announcement on. The next fight has its own, and so inherits nothing. */
export class Fight {
  battleEndReason?: BattleFightEndReason;
  battleResult?: BattleResult;
  battleExtJson: BattleResultExt = {};

  constructor(
    readonly battleType: BattleType,
    readonly room: { curRoomId: number; curRoomPasswd: string; curFightdServer?: FightdServerInfo },
    readonly replay: Replay,
  ) {}

  get endedNormally(): boolean {
    return this.battleEndReason === BattleFightEndReason.END_FIGHT_REASON_NORMAL && !!this.battleResult;
  }

  logIn(): void {
    const { curRoomId: roomId, curRoomPasswd: pwd } = this.room;
    FightdLoginPto.rpc_server_fightd_login({ uid: BasicPto.playerInfo?.uid ?? 0, roomId, pwd });
  }

  keepResult(result: BattleResult, reason: BattleFightEndReason, ext: string): void {
    this.battleResult = result;
    this.battleEndReason = reason;
    // Only figures beside the result stand there: the result is shown without them if need be.
    this.battleExtJson = parseObject<BattleResultExt>(ext) ?? {};
    this.replay.serverEnded = true;
  }
}
