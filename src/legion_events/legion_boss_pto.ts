import { type BossStep, stepsAround } from "#battle/boss_steps";
import { getInt64 } from "#core/text/number_text";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { legionBossCalls } from "./schema";

/** The boss that a legion fights together. */
export class LegionBossPto {
  /** Nothing until the server has sent it; from `newFightTime` on the boss can be fought. */
  static bossInfo?: { newFightTime: number };

  @c2s() static rpc_server_legion_boss_info: Send<typeof legionBossCalls, "rpc_server_legion_boss_info">;

  /** The player has left the legion. */
  static cleanLegionBoss(): void {
    this.bossInfo = undefined;
    for (const path of [RedDotConfig.LEGION_BOSS_FIGHT, RedDotConfig.LEGION_BOSS_ACHIEVE, RedDotConfig.LEGION_BOSS_REWARD])
      RedDotManager.Instance.setRedPointCnt(path, 0);
  }

  /** The boss's rules. */
  static get legionBossMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_LEGION_BOSS_MISC, 1);
  }

  /** Is it here today? */
  static get isOpen(): boolean {
    const weekday = new Date(ServerClock.serverTime * 1000).getDay() || 7;
    return !!this.legionBossMisc?.openDays.includes(weekday);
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

  private static stepAt(damage: number): { boxes: number; nextBoxes: number; from: number; size: number } {
    const tables = TableManager.Instance;
    const steps = Object.entries(tables.getWholeTable(TableConfig.INFO_LEGION_BOSS_STEP) ?? {}).map(([id, row]): BossStep => [
      Number(id),
      getInt64(row.needDamage),
    ]);
    const bands = Object.entries(tables.getWholeTable(TableConfig.INFO_LEGION_BOSS_OVERFLOW) ?? {}).map(([start, row]) => ({
      start: Number(start),
      ...row,
    }));
    // Where the first band begins there is a box, too.
    steps.push([steps.at(-1)![0] + bands[0]!.stepOverReward, bands[0]!.start]);
    const { reached, next } = stepsAround(steps, damage);
    let [boxes] = reached;
    if (next) return { boxes, nextBoxes: next[0], from: reached[1], size: next[1] - reached[1] };
    for (let i = 0; ; i++) {
      const [{ start, stepOverStep: size, stepOverReward }, following] = [bands[i]!, bands[i + 1]];
      const whole = Math.floor((Math.min(damage, following?.start ?? damage) - start) / size);
      boxes += whole * stepOverReward;
      if (following && damage >= following.start) continue;
      const from = start + whole * size;
      const gain = following && from + size > following.start ? following.stepOverReward : stepOverReward;
      return { boxes, nextBoxes: boxes + gain, from, size };
    }
  }
}
