/** The tent that all hosts build together, and the aura that it gives between two events. */
import type { Player } from "#server/feature";
import { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import type { Run } from "#server/world/calendar";
import { legionOf } from "#server/world/legions";
import { shared } from "#server/world/shared";

const tents = shared(() => new Map<number, { lv: number; exp: number }>());
const gains = shared(() => new Map<string, number>());

/** That of the running or the last event. The cast has brought it close to its second picture. */
export function tentOf(server: GameServer, { edition, phase }: Run = server.calendar.run("alliance")): { lv: number; exp: number } {
  const built = phase === "before" ? edition - 1 : edition;
  if (!tents(server).has(built)) tents(server).set(built, { lv: 9, exp: 3200 });
  return tents(server).get(built)!;
}

export function raiseTent(server: GameServer, exp: number): void {
  const tent = tentOf(server);
  const need = (): number => serverTable("info_bhhm_lv")[tent.lv]!.levelUpNeedExp ?? Infinity;
  for (tent.exp += exp; tent.exp >= need(); tent.lv++) tent.exp -= need();
}

const todayOf = ({ server, uid }: Player): string => `${uid}/${server.today()}`;
export const auraGainsOf = (player: Player): number => gains(player.server).get(todayOf(player)) ?? 0;

/** The merit of one forging with what the aura adds to it; that counts as one of the day's gains. */
export function withAura(player: Player, merit: number): number {
  const { server, uid } = player;
  if (server.calendar.run("alliance").isOpen || !legionOf(server, uid)) return merit;
  const { maxCnt, upPercent } = serverTable("info_bhhm_lv")[tentOf(server).lv]!;
  if (auraGainsOf(player) >= maxCnt) return merit;
  gains(server).set(todayOf(player), auraGainsOf(player) + 1);
  return merit + Math.ceil((merit * upPercent) / 100);
}
