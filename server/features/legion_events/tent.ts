/** The tent that all hosts build together, and the aura that it gives between two events. */
import type { Player } from "#server/feature";
import { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import type { Run } from "#server/world/calendar";
import { EVENTS } from "#server/world/events";
import { legionOf } from "#server/world/legions";
import { shared } from "#server/world/shared";
import { DAY } from "#server/world/time";

interface Tent {
  lv: number;
  exp: number;
  /** The day of the event whose builds of the cast are in it. */
  day: number;
}

const DAYS = EVENTS.alliance.phases.open / DAY;
/** What the cast's builds bring on each day after the first: on the last one a player's own twenty reach the highest level. */
const BUILT_A_DAY = 16_200;

const tents = shared(() => new Map<number, Tent>());
const gains = shared(() => new Map<string, number>());

/** That of the running or the last event. On the first day the cast brings it close to its second picture. */
export function tentOf(server: GameServer, { edition, phase, dayNo }: Run = server.calendar.run("alliance")): Tent {
  const [built, lastDay] = phase === "before" ? [edition - 1, DAYS] : [edition, dayNo];
  if (!tents(server).has(built)) tents(server).set(built, { lv: 9, exp: 3200, day: 1 });
  const tent = tents(server).get(built)!;
  for (; tent.day < lastDay; tent.day++) raise(tent, BUILT_A_DAY);
  return tent;
}

function raise(tent: Tent, exp: number): void {
  const need = (): number => serverTable("info_bhhm_lv")[tent.lv]!.levelUpNeedExp ?? Infinity;
  for (tent.exp += exp; tent.exp >= need(); tent.lv++) tent.exp -= need();
}

export const raiseTent = (server: GameServer, exp: number): void => raise(tentOf(server), exp);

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
