/*
 * Keeps the client's copy of the day's invasion boss and exchanges its messages with the server.
 * Each info message replaces that copy, sets the red dot anew and then emits an event by which
 * screens redraw. The tries left and the end are worked out from the copy on every read, so they
 * need no update of their own. The damage methods stand apart from it: they turn a fight's damage
 * into rewards and progress by the thresholds in the tables.
 */
import { BattleType } from "#battle/battle_const";
import { ViewConfig } from "#core/catalogues/view_config";
import type { Int64Pair, RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { withClock } from "#core/time/with_clock";
import { ViewManager } from "#core/views/view_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { BossStep } from "#battle/boss_steps";
import { stepAt, thresholdsOf } from "./damage_steps";
import type { alienInvadeCalls, AlienInvadeInfo } from "./schema";

type Calls = typeof alienInvadeCalls;

/** The invasion boss. */
export class AlienInvadePto {
  /** Nothing until the server has sent it. */
  static alienInvade?: AlienInvadeInfo;
  /**
   * Built on the first call of `stepAt` and kept from then on, so a later change of the table has
   * no effect here.
   */
  private static hurtArr?: BossStep[];

  @c2s("question") static rpc_server_alien_invade_info: Send<Calls, "rpc_server_alien_invade_info">;
  @c2s() static rpc_server_alien_invade_fight: Send<Calls, "rpc_server_alien_invade_fight">;
  @c2s() static rpc_server_alien_invade_mop_up: Send<Calls, "rpc_server_alien_invade_mop_up">;

  static get misc() {
    return TableManager.Instance.getTable(TableConfig.INFO_ALIEN_INVADE_MISC, 1)!;
  }

  /**
   * Before the server's info it gives the full number. With 5 tries a day and 2 used it is 3.
   */
  static get triesLeft(): number {
    return this.misc.fightTimes - (this.alienInvade?.fightTimes ?? 0);
  }

  /** Today's boss can no longer be fought. */
  static get isOver(): boolean {
    // Without info the end counts as 0, so the boss counts as over and the dot stays dark. The
    // very second of `endTime` is over too.
    return ServerClock.serverTime >= (this.alienInvade?.endTime ?? 0);
  }

  @s2c<Calls>()
  static rpc_client_alien_invade_info(info: AlienInvadeInfo): void {
    // Stored first, because `followDay` and the event's listeners read it from the class and get
    // no argument.
    this.alienInvade = info;
    withClock(this.followDay, this);
    EventManager.Instance.emit(EventConfig.ALIEN_INVADE_INFO_UPDATE);
  }

  /** The battle announces itself. */
  @s2c<Calls>()
  static rpc_client_alien_invade_fight(_result: number): void {}

  @s2c<Calls>()
  static rpc_client_alien_invade_mop_up(totalDamage: Int64Pair, rewards: RewardEntry[], outcome: number): void {
    // A refused sweep brings neither the event nor the result.
    if (outcome !== 1) return;
    EventManager.Instance.emit(EventConfig.BATTLE_END_NORMAL_MISSION, BattleType.AlienInvade);
    // The stars and the percentage are fixed, whatever the damage was; the real damage travels in
    // `extJson`.
    const result = { star: 3, percent: 100, battleType: BattleType.AlienInvade, starInfoList: [1, 1, 1] };
    void ViewManager.Instance.showView(ViewConfig.SKIP_FIGHT_RESULT, { result, rewards, extJson: { totalDamage } });
  }

  /** The rewards that a fight with this damage brings. */
  static getCurReward(damage: number): number {
    return this.stepAt(damage).rewards;
  }

  /** The same after the next step. */
  static getNextReward(damage: number): number {
    return this.stepAt(damage).nextRewards;
  }

  /** The damage gathered within the present step, and that step's size. */
  static getCurVal(damage: number): number {
    // A damage of 60,000 lies between the thresholds 50,000 and 80,000, so this is 10,000 and
    // `getCurMax` gives 30,000.
    return damage - this.stepAt(damage).from;
  }

  static getCurMax(damage: number): number {
    return this.stepAt(damage).size;
  }

  private static stepAt(damage: number) {
    this.hurtArr ??= thresholdsOf(TableManager.Instance.getWholeTable(TableConfig.INFO_ALIEN_INVADE_HURT_REWARD) ?? {});
    // Past the last threshold the steps go on at a fixed size. 350,000,000 is two full steps of
    // 100,000,000 beyond the twentieth threshold: 22 rewards now, 23 next, and the present step
    // begins at 300,000,000.
    return stepAt(damage, this.hurtArr, this.misc);
  }

  /** The red dot goes out when today's fights end. */
  private static followDay(): void {
    this.updateRed();
    // No message comes at the end, so a timer sets the dot again after the seconds that are left.
    // `alienInvade` is certain to exist here, since `isOver` is true without it.
    if (!this.isOver) GlobalSchedule.Instance.scheduleOnceByRealTime(this.watchEnd, this.alienInvade!.endTime - ServerClock.serverTime);
  }

  /**
   * Names the class instead of `this`, so it works however the schedule calls it.
   */
  private static readonly watchEnd = (): void => AlienInvadePto.updateRed();

  private static updateRed(): void {
    const canFight = !Tools.openLock(UnLockConfig.MZRQ) && !this.isOver && this.triesLeft > 0;
    setDot(RedDotConfig.ALIEN_INVADE_FIGHT, canFight);
  }
}
