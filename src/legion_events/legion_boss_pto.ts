import { getInt64 } from "#core/text/number_text";
import { ServerClock } from "#core/time/server_clock";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { c2s } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { legionBossCalls } from "./schema";

/** The boss that a legion fights together. */
export class LegionBossPto {
  @c2s() static rpc_server_legion_boss_info: Send<typeof legionBossCalls, "rpc_server_legion_boss_info">;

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
    const steps = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BOSS_STEP) ?? {});
    const reached = steps.findLast(([, row]) => getInt64(row.needDamage) <= damage);
    let boxes = Number(reached?.[0] ?? 0);
    const bands = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BOSS_OVERFLOW) ?? {}).map(([start, row]) => ({
      start: Number(start),
      ...row,
    }));
    for (const [i, { start, stepOverStep, stepOverReward }] of bands.entries()) {
      if (damage < start) break;
      const end = Math.min(damage, bands[i + 1]?.start ?? damage);
      // Where the first band begins there is a box, too.
      boxes += (Math.floor((end - start) / stepOverStep) + (i ? 0 : 1)) * stepOverReward;
    }
    return boxes;
  }
}
