import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import type { Int64Pair } from "#core/data/records";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "../basic_pto";
import type { ForceDelta, forceCalls, ForceInfo } from "./schema";

type Calls = typeof forceCalls;

const sum = ({ generalForceInfo, buildingForceInfo, soldierForceInfo }: ForceInfo): number =>
  [...generalForceInfo, ...buildingForceInfo, ...soldierForceInfo].reduce((total, { force }) => total + Tools.getInt64(force), 0);

/** The player's combat power as the server computes it: the whole, and that of each class of generals. */
export class GameForcePto {
  private static _forceInfo?: ForceInfo;
  private static _total = 0;
  private static readonly _genForceMap = new Map<number, Int64Pair>();
  /** What the last promotion gave, by slot. */
  static totalInfo: ForceDelta[] = [];

  @c2s("question") static rpc_server_user_force_info: Send<Calls, "rpc_server_user_force_info">;

  static get total(): number {
    return this._total;
  }

  /** The power of a class's general, 0 when it isn't known. */
  static getGenForceByFight(fightType: number): Int64Pair | 0 {
    return this._genForceMap.get(fightType) ?? 0;
  }

  /** The first record is where the changes that the player is told of begin. */
  @s2c<Calls>()
  static rpc_client_user_force_info(info: ForceInfo): void {
    const before = this._forceInfo && sum(this._forceInfo);
    if (before !== undefined) console.log(`之前战力：  ${before}`);
    this._forceInfo = info;
    this._total = sum(info);
    console.log(`现在战力：  ${this._total}`);
    if (before !== undefined && before !== this._total && !GameConst.IS_IN_BATTLE) {
      TipsManager.Instance.showForceTips(before, this._total - before);
      AudioManager.ins.playSound(AudioConfig.TREASURE_UP);
    }
    if (BasicPto.playerInfo) BasicPto.playerInfo.force = Tools.int64ToNumArr(this._total);
    this._genForceMap.clear();
    for (const { fightType, force } of info.generalForceInfo) this._genForceMap.set(fightType, force);
    EventManager.Instance.emit(EventConfig.FORCE_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_gen_force_change(changes: ForceDelta[]): void {
    this.totalInfo = changes;
    EventManager.Instance.emit(EventConfig.GEN_FORCE_UP, changes);
  }
}
