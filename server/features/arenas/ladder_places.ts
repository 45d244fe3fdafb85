import type { Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import { knowRobots } from "#server/features/player/cards";
import { robot, theCast, weaker } from "#server/world/cast";
import { dice } from "#server/world/dice";
import { FAR_HOSTS, type Host, HOSTS } from "#server/world/hosts";
import { findPerson, type Person } from "#server/world/people";
import { shared } from "#server/world/shared";
import { weekdayOf } from "#server/world/time";

export const PLACES = 1000;
/** Where a player without a place stands. */
export const BEYOND = PLACES + 1;
/** The cast climbs from the same level as everybody. */
const LEAST_LEVEL = 80;

/** Behind a host's cast, robots hold the places; a robot's number tells its host and its first place. */
const FIRST_ROBOT = 2_100_000;
const robotAt = (host: Host, index: number): number => FIRST_ROBOT + HOSTS.indexOf(host) * PLACES + index;

/** The last are so weak that whoever has just come finds somebody to beat. */
function ladderRobot(uid: number): Person | undefined {
  const host = HOSTS[Math.floor((uid - FIRST_ROBOT) / PLACES)];
  return host && weaker(robot(uid, LEAST_LEVEL, host), 1 - (0.8 * (uid % PLACES)) / PLACES);
}
knowRobots(ladderRobot);

const ladders = shared(() => new Map<Host, number[]>());

const OWN_DAYS = 14;
const crossed = shared(() => new Set<Host>());

/** Are opponents and rewards those across hosts? They are after two seasons on the own host, and once what has ended is paid. */
export function isCross({ server, worldDay }: Player): boolean {
  const paid = Number(server.isSettling);
  return worldDay - paid - weekdayOf(server.today() - paid) >= OWN_DAYS;
}

/** Who holds each place of the player's ladder, from the first. */
function holders(player: Player): number[] {
  const { server, host } = player;
  if (!ladders(server).has(host)) {
    const cast = theCast()
      .filter((person) => person.host === host && person.grade >= LEAST_LEVEL)
      .sort((a, b) => b.force - a.force);
    ladders(server).set(
      host,
      Array.from({ length: PLACES }, (_, i) => cast[i]?.uid ?? robotAt(host, i)),
    );
  }
  const all = ladders(server).get(host)!;
  if (isCross(player) && !crossed(server).has(host)) {
    crossed(server).add(host);
    letIn(server, all);
  }
  return all;
}

/** The other hosts' people come among the cast and the robots, each above whom is weaker. No account loses a place without a fight. */
function letIn(server: GameServer, all: number[]): void {
  const isAccount = (uid: number): boolean => server.players.some((player) => player.uid === uid);
  const strangers = theCast().filter((person) => FAR_HOSTS.includes(person.host));
  const others = [...all.filter((uid) => !isAccount(uid)).map((uid) => (findPerson(server, uid) ?? ladderRobot(uid))!), ...strangers];
  others.sort((one, other) => other.force - one.force);
  for (const [i, uid] of all.entries()) if (!isAccount(uid)) all[i] = others.shift()!.uid;
}

export const placeOf = (player: Player, uid = player.uid): number => holders(player).indexOf(uid) + 1 || BEYOND;

export function holderOf(player: Player, place: number): Person | undefined {
  const uid = holders(player)[place - 1];
  return uid ? (findPerson(player.server, uid) ?? ladderRobot(uid)) : undefined;
}

/** The player changes places with whoever holds this one. */
export function swapInto(player: Player, place: number): void {
  const all = holders(player);
  const from = placeOf(player);
  if (from < BEYOND) all[from - 1] = all[place - 1]!;
  all[place - 1] = player.uid;
}

/** So near the top there is nobody else to show: a refresh would change nothing. */
export const seesAll = (own: number): boolean => own <= 8;

/**
 * The first three, four who are within reach, the player and the next; near the top, the first nine. Every refresh brings
 * four others, or as many as there are.
 */
export function placesAround(own: number, refreshes: number): number[] {
  if (seesAll(own)) return [1, 2, 3, 4, 5, 6, 7, 8, 9];
  const stride = Math.floor(own / 8);
  const draw = dice("ladder", own);
  const above = [3, 2, 1, 0]
    .map((step) => (stride > 1 ? step * stride + ((draw(stride) + refreshes) % stride) : (4 * refreshes + step) % (own - 4)))
    .map((back) => own - 1 - back)
    .sort((a, b) => a - b);
  return [1, 2, 3, ...above, own, own < PLACES ? own + 1 : above[0]! - 1];
}
