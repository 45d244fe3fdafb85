/*
 * A fight of each type without its mode: for the console, for tests, and as a pattern for the modes.
 */
import { BattleType } from "#battle/battle_const";
import { ItemId } from "#items/item_const";
import { chiefs } from "#generals/tables/roster/others";
import type { RewardMap } from "#core/data/records";
import { city } from "../world/city";
import { dice } from "../world/dice";
import { boss, robot } from "./armies";
import { type Army, forceOf } from "./setup";
import type { FightOrder, Outcome, Settlement } from "./start_fight";

export interface SampleOptions {
  /** Picks the enemy, the city and the luck. */
  seed: number;
  /** The enemy's force in the player's. */
  strength?: number;
  /** The enemy's generals. */
  gids?: readonly number[];
}

/**
 * What a full success brings; `settleSample` pays a part of it or all, by type.
 */
const plunder: RewardMap = { [ItemId.jinBi]: 12000, 103003: 80 };
const [WAVE, GUARDS, BOSS_LAYERS] = [30, 4, 5];

export function sampleFight(type: BattleType, own: Army, { seed, strength = 0.85, gids }: SampleOptions): FightOrder {
  // Generals worth 1000 and 2000 at the usual strength give 2550, and the types below take their
  // own share of that.
  const force = forceOf(own) * strength;
  const { grade } = own.user;
  const enemy = { id: seed, grade, gids };
  // The first general named becomes the boss; without one the seed picks, so equal seeds give
  // equal fights.
  const chief = gids?.[0] ?? chiefs[dice("chief", seed)(chiefs.length)]!.id;
  const order = { type, seed, attack: own, settle: (outcome: Outcome) => settleSample(type, outcome) };
  switch (type) {
    case BattleType.PvPSiege:
      return { ...order, defence: robot(force, enemy), layout: city(grade, seed), plunder };
    case BattleType.Friend:
    case BattleType.LegionBattle:
      return { ...order, defence: robot(force, enemy), layout: city(grade, seed) };
    // The player's own army stands on both sides, so `strength` and `gids` have no effect here.
    case BattleType.FightSelf:
      return { ...order, defence: own, layout: city(grade) };
    case BattleType.PvEUnify:
    case BattleType.Mine:
    case BattleType.Trial:
    case BattleType.Maneuver:
      return { ...order, defence: robot(force * 0.9, { ...enemy, guards: GUARDS }), layout: city(grade, seed) };
    case BattleType.LegionBoss:
    case BattleType.AlienInvade:
      return { ...order, defence: boss(chief, force * 0.6, grade), goal: { bossLayers: Infinity } };
    case BattleType.FightAlien:
      return { ...order, defence: boss(chief, force * 0.45, grade), goal: { bossLayers: BOSS_LAYERS } };
    case BattleType.DefensePavilion: {
      // The wave of 30 is split evenly: ten of each of the three kinds.
      const soldiers = [101, 102, 106].map((sid) => ({ sid, grade, cnt: WAVE / 3 }));
      // The sides are swapped: `attack` from the common order is replaced by the robot, and the
      // player's army defends.
      return { ...order, attack: robot(force * 0.6, { ...enemy, soldiers }), defence: own, layout: city(grade), goal: "hold" };
    }
    default:
      // Generals alone, on both sides.
      return { ...order, attack: { ...own, soldiers: [] }, defence: robot(force, enemy) };
  }
}

function settleSample(type: BattleType, { stars, percent, damage, seconds }: Outcome): Settlement {
  // A fight that was only looked at has 0 seconds and costs or brings nothing.
  if (!seconds || type === BattleType.Friend || type === BattleType.FightSelf) return {};
  // Rounded down: at 33 percent, 12000 gives 3960 and 80 gives 26.
  const loot = Object.fromEntries(Object.entries(plunder).map(([id, amount]) => [id, Math.floor((amount * percent) / 100)]));
  switch (type) {
    case BattleType.PvPSiege:
      // Two stars give 20 and none takes 10, but the loot follows the percentage and is paid even
      // without a star.
      return { rewards: { [ItemId.zhangong]: stars ? stars * 10 : -10, ...loot } };
    case BattleType.LegionBoss:
    case BattleType.AlienInvade:
    case BattleType.FightAlien:
      // Paid in full whatever the stars. The score is rounded up, so 1500 damage counts 2.
      return { rewards: plunder, ext: { totalDamage: damage, totalAddScore: Math.ceil(damage / 1000) } };
    default:
      // All or nothing: a single star brings the whole plunder.
      return { rewards: stars ? { [ItemId.yuanbao]: stars * 10, ...plunder } : {} };
  }
}
