import { BattleType } from "#battle/battle_const";
import { serverTable } from "../tables";
import { city } from "../world/city";
import { robot } from "./armies";
import type { FightOrder } from "./start_fight";

const FORCE = 4_000_000;

/**
 * Even sieges in which between them every general fights on each side, with all his breakthroughs, and every kind of soldier:
 * whatever the client can show occurs in one of them.
 */
export function showcase(): (FightOrder & { seed: number })[] {
  const generals = Object.entries(serverTable("info_generals"));
  const byClass = [1, 2, 3, 4].map((fightType) => generals.filter(([, row]) => row.fightType === fightType).map(([gid]) => Number(gid)));
  const team = (n: number): number[] => byClass.map((gids) => gids[n % gids.length]!);
  const sids = [101, 102, 103, 104, 106, 107];
  return Array.from({ length: Math.max(...byClass.map(({ length }) => length)) }, (_, i) => ({
    type: BattleType.PvPSiege,
    seed: i,
    attack: robot(FORCE, { id: i, gids: team(i), soldiers: [{ sid: sids[i % sids.length]!, grade: 50, cnt: 10 }] }),
    defence: robot(FORCE * 0.9, { id: -i, gids: team(i + 1), guards: 2 }),
    layout: city(10 + 5 * i, i),
    settle() {},
  }));
}
