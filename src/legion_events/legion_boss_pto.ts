import type { BossStep } from "#battle/boss_steps";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { Int64Pair } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { GameConst } from "#core/settings/game_const";
import { getInt64 } from "#core/text/number_text";
import { ServerClock } from "#core/time/server_clock";
import { serverDate } from "#core/time/time_texts";
import { withClock } from "#core/time/with_clock";
import { provideMarks, UserCmdPto } from "#login/game/user_cmd_pto";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { provideMissions } from "#missions/room_missions";
import { s2c, c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { BasicPto } from "#player/basic_pto";
import { bandsOf, type BoxStep, boxStepAt, type OverflowBand, stepsOf } from "./boss/damage_boxes";
import type { legionBossCalls, LegionBossCheerLogEntry, LegionBossInfo, LegionBossLogEntry, LegionBossRankEntry } from "./boss/schema";

export { LEGION_BOSS_LOG_TYPE } from "./boss/schema";

type Calls = typeof legionBossCalls;

/** The boss that a legion fights together. */
export class LegionBossPto {
  /** Null until the server has sent it, and without a legion. */
  static bossInfo: LegionBossInfo | null = null;
  static rankList: LegionBossRankEntry[] = [];
  static logs?: LegionBossLogEntry[];
  static cheerLogs?: LegionBossCheerLogEntry[];
  /** The damage tables in rising order, made once: the battle reads them at every blow. */
  private static hurtArr?: BossStep[];
  private static overflowArr?: OverflowBand[];

  @c2s("question") static rpc_server_legion_boss_info: Send<Calls, "rpc_server_legion_boss_info">;
  @c2s() static rpc_server_legion_boss_fight: Send<Calls, "rpc_server_legion_boss_fight">;
  @c2s() static rpc_server_legion_boss_cheer: Send<Calls, "rpc_server_legion_boss_cheer">;
  @c2s() static rpc_server_legion_boss_reward: Send<Calls, "rpc_server_legion_boss_reward">;
  @c2s("question") static rpc_server_legion_boss_rank: Send<Calls, "rpc_server_legion_boss_rank">;
  @c2s("question") static rpc_server_legion_boss_log: Send<Calls, "rpc_server_legion_boss_log">;
  @c2s("question") static rpc_server_legion_boss_cheer_log: Send<Calls, "rpc_server_legion_boss_cheer_log">;

  @s2c<Calls>()
  static rpc_client_legion_boss_info(info: LegionBossInfo): void {
    this.bossInfo = info;
    EventManager.Instance.emit(EventConfig.LEGION_BOSS_UPDATE);
    withClock(this.updateDots, this);
  }

  private static updateDots(): void {
    if (!this.bossInfo) return;
    setDot(RedDotConfig.LEGION_BOSS_FIGHT, this.canFight && this.bossInfo.lastChallengeTimes > 0);
    // The two other dots hang on the record and the weekday too, which the login may not have known yet.
    if (!GameConst.LEGION_ID) return;
    MissionPto.updateTaskRed();
    UserCmdPto.checkLegionBossRed();
  }

  @s2c<Calls>()
  static rpc_client_legion_boss_rank(list: LegionBossRankEntry[]): void {
    this.rankList = list;
    EventManager.Instance.emit(EventConfig.LEGION_BOSS_RANK);
  }

  @s2c<Calls>()
  static rpc_client_legion_boss_log(list: LegionBossLogEntry[]): void {
    this.logs = list;
    EventManager.Instance.emit(EventConfig.LEGION_BOSS_LOGS_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_legion_boss_cheer_log(list: LegionBossCheerLogEntry[]): void {
    this.cheerLogs = list;
    EventManager.Instance.emit(EventConfig.LEGION_BOSS_CHEERLOGS_UPDATE);
  }

  /** What these two have changed comes with the next record. */
  @s2c<Calls>() static rpc_client_legion_boss_fight(): void {}
  @s2c<Calls>() static rpc_client_legion_boss_reward(): void {}

  /** The screen stays open below, and would go on offering a cheer that has been paid. */
  @s2c<Calls>()
  static rpc_client_legion_boss_cheer(): void {
    this.rpc_server_legion_boss_info();
  }

  /** The player has left the legion. */
  static cleanLegionBoss(): void {
    this.bossInfo = null;
    for (const path of [RedDotConfig.LEGION_BOSS_FIGHT, RedDotConfig.LEGION_BOSS_ACHIEVE, RedDotConfig.LEGION_BOSS_REWARD])
      setDot(path, false);
  }

  /** The boss's rules. */
  static get legionBossMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_BOSS_MISC, 1)!;
  }

  static getLegionBoss(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_BOSS, id);
  }

  static getLegionBossStep(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_BOSS_STEP, id);
  }

  static getTotal(pair: Int64Pair): number {
    return getInt64(pair);
  }

  /** When the cheers' bonus ends, and its layers. */
  static get buffTime(): number | undefined {
    return this.bossInfo?.cheerEndTime;
  }

  static get buffNum(): number | undefined {
    return this.bossInfo?.cheerTimes;
  }

  /** The player's own place in the rank. */
  static get selfInfo(): LegionBossRankEntry | null {
    return this.rankList.find(({ uid }) => uid === BasicPto.playerInfo?.uid) ?? null;
  }

  /** Is it here today? */
  static get isOpen(): boolean {
    const weekday = serverDate().getUTCDay() || 7;
    return !!this.legionBossMisc?.openDays.includes(weekday);
  }

  /** It is here, and the player isn't too new in the legion. */
  static get canFight(): boolean {
    return this.isOpen && !!this.bossInfo && ServerClock.serverTime >= this.bossInfo.newFightTime;
  }

  /** How many boxes a fight with this damage brings. */
  static getCurReward(damage: number): number {
    return this.stepAt(damage).boxes;
  }

  /** The same after the next step. */
  static getNextReward(damage: number): number {
    return this.stepAt(damage).nextBoxes;
  }

  /** The damage gathered within the present step, and that step's size. */
  static getCurVal(damage: number): number {
    return damage - this.stepAt(damage).from;
  }

  static getCurMax(damage: number): number {
    return this.stepAt(damage).size;
  }

  private static stepAt(damage: number): BoxStep {
    this.overflowArr ??= bandsOf(TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BOSS_OVERFLOW)!);
    this.hurtArr ??= stepsOf(TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BOSS_STEP)!);
    return boxStepAt(damage, this.hurtArr, this.overflowArr);
  }
}

provideMarks({
  [CommonTipsConfig.LEGION_BOSS]: {
    code: UnLockConfig.LEGION,
    show() {
      // The boss is only asked for by its own screen; a mark that never came is none.
      const isForMember = LegionBossPto.isOpen && (LegionBossPto.bossInfo?.newFightTime ?? 0) <= ServerClock.serverTime;
      setDot(RedDotConfig.LEGION_BOSS_REWARD, isForMember && UserCmdPto.isMarked(CommonTipsConfig.LEGION_BOSS));
    },
  },
});

provideMissions({ running: { [Mission_Type.LEGION_BOSS]: () => !!GameConst.LEGION_ID && LegionBossPto.canFight } });
