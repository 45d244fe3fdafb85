/** The raid's timetable and its one room, which all players share. */
import { getFloorValue } from "#core/data/map_tools";
import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { fightAlienCalls } from "#draws/raid/schema";
import type { Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { shared } from "#server/world/shared";
import { DAY, dayOf, HOUR, MINUTE, startOfDay, weekdayOf } from "#server/world/time";

export const raidRules = () => serverTable("info_yz_misc")[1]!;

/** Both ends belong to it. */
interface RaidWindow {
  start: number;
  end: number;
}

/** What the cast has dealt and cheered before the first player comes. */
const HEAD_START = { damage: 420_000_000, cheers: 24 };

const raids = shared(() => ({
  /** Set by the console, outside the timetable. */
  called: undefined as RaidWindow | undefined,
  /** By the start of their window. */
  rooms: new Map<number, { damage: number; cheers: number; players: Set<Player> }>(),
}));

/** The window that runs, or else the next: every evening from Monday to Friday. */
export function raidWindow(server: GameServer): RaidWindow {
  const { called } = raids(server);
  if (called && server.now() <= called.end) return called;
  const { startTime, endTime } = raidRules();
  for (let midnight = startOfDay(server.today()); ; midnight += DAY) {
    const [start, end] = [startTime, endTime].map(([hour, minute]) => midnight + hour * HOUR + minute * MINUTE) as [number, number];
    if (weekdayOf(dayOf(midnight)) <= 5 && server.now() <= end) return { start, end };
  }
}

export function callRaid(server: GameServer, seconds: number): void {
  raids(server).called = { start: server.now() - 1, end: server.now() + seconds };
}

export function raidRoom(server: GameServer, start = raidWindow(server).start) {
  const { rooms } = raids(server);
  if (!rooms.has(start)) rooms.set(start, { ...HEAD_START, players: new Set() });
  return rooms.get(start)!;
}

/** The boss's level after so much damage, with its row and what has been dealt within it. */
export function bossAfter(damage: number) {
  const rows = serverTable("info_yz_boss_blood");
  for (let level = 1; ; level++) {
    const row = getFloorValue(level, rows)!;
    const need = getInt64(row.needDamage);
    if (damage < need) return { level, damage, row };
    damage -= need;
  }
}

/** A raid that is called at a weekend meets Friday's boss. */
export const bossIdxOf = (server: GameServer): number => Math.min(5, weekdayOf(dayOf(raidWindow(server).start)));

export function sendRaidRoom(server: GameServer): void {
  const { damage, cheers, players } = raidRoom(server);
  const boss = bossAfter(damage);
  const info = {
    monsterIdx: bossIdxOf(server),
    monsterLv: boss.level,
    monsterCheer: cheers,
    monsterDamageCount: int64ToNumArr(boss.damage),
  };
  for (const player of players) player.push(fightAlienCalls, "rpc_client_fight_alien_room_info", info);
}
