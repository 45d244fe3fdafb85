import { type BossStep, stepsAround } from "#battle/boss_steps";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { getInt64 } from "#core/text/number_text";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import type { alienInvadeCalls, AlienInvadeInfo } from "./schema";

type Calls = typeof alienInvadeCalls;

/** The invasion boss. */
export class AlienInvadePto {
  /** Nothing until the server has sent it. */
  static alienInvade?: AlienInvadeInfo;

  @c2s() static rpc_server_alien_invade_info: Send<Calls, "rpc_server_alien_invade_info">;

  @s2c<Calls>()
  static rpc_client_alien_invade_info(info: AlienInvadeInfo): void {
    this.alienInvade = info;
    EventManager.Instance.emit(EventConfig.ALIEN_INVADE_INFO_UPDATE);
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
    return damage - this.stepAt(damage).from;
  }

  static getCurMax(damage: number): number {
    return this.stepAt(damage).size;
  }

  private static hurtArr?: BossStep[];

  private static stepAt(damage: number): { rewards: number; nextRewards: number; from: number; size: number } {
    const tables = TableManager.Instance;
    this.hurtArr ??= Object.entries(tables.getWholeTable(TableConfig.INFO_ALIEN_INVADE_HURT_REWARD) ?? {}).map(([id, row]) => [
      Number(id),
      getInt64(row.needDamage),
    ]);
    const {
      reached: [rewards, from],
      next,
    } = stepsAround(this.hurtArr, damage);
    if (next) return { rewards, nextRewards: next[0], from, size: next[1] - from };
    const { stepOverStep: size, stepOverReward: gain } = tables.getTable(TableConfig.INFO_ALIEN_INVADE_MISC, 1)!;
    const beyond = Math.floor((damage - from) / size);
    return { rewards: rewards + beyond * gain, nextRewards: rewards + (beyond + 1) * gain, from: from + beyond * size, size };
  }
}
