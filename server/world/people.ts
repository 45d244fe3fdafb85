import { getInt64, int64ToNumArr } from "#core/text/number_text";
import type { GeneralLookRecord } from "#generals/schema";
import type { MagicalRecord } from "#growth/schema";
import type { ViewedPlayer } from "#player/cards/schema";
import type { Player } from "../feature";
import { reckonPower, teamOf } from "../features/generals/lineup";
import { weaponsOf } from "../features/growth/forge";
import lord from "../features/player/lord";
import playerFeature from "../features/player/player";
import { cityOf } from "../features/pve/city/defense";
import type { GameServer } from "../game_server";
import { robot, theCast } from "./cast";
import type { City } from "./city";
import { type Host, NEW_HOST } from "./hosts";
import { type Legion, legionOf, uidsOf } from "./legions";

/** A player as others see it now, whether an account or one of the cast. Keep the `uid`, and ask anew. */
export interface Person {
  readonly uid: number;
  readonly name: string;
  readonly grade: number;
  readonly lordLv: number;
  readonly force: number;
  readonly avatar: string;
  readonly avatarFrame: string;
  readonly host: Host;
  /** By class minus 1; an empty slot has no `gid`. */
  readonly team: GeneralLookRecord[];
  /** By class minus 1. */
  readonly weapons: MagicalRecord[][];
  readonly city: City;
  /** Seconds since leaving the game; 0 while in it. */
  readonly awayFor: number;
  /** Only with an account: `person.player?.push(...)`. For the cast, the room answers in their place. */
  readonly player?: Player;
}

export function personOf(player: Player): Person {
  reckonPower(player);
  const { uid, name, grade, force, avatar, avatarFrame } = player.of(playerFeature).info;
  return {
    uid,
    name,
    grade,
    lordLv: player.of(lord).lv,
    force: getInt64(force),
    avatar,
    avatarFrame,
    host: player.host,
    team: teamOf(player),
    weapons: [1, 2, 3, 4].map((fightType) => weaponsOf(player, fightType)),
    city: cityOf(player),
    awayFor: player.awayFor,
    player,
  };
}

/** The levels of the cast hold for a new host's first days; they have doubled after so many more. */
const [FIRST_DAYS, DOUBLED_AFTER] = [10, 25];
const HIGHEST_FACTOR = 2.5;
const risen = new Map<string, Person>();

/** One of the cast as they are today: on the new host they rise with the days, so that a player there keeps company. */
function today(server: GameServer, person: Person): Person {
  if (person.host !== NEW_HOST) return person;
  const day = Math.max(...server.players.map(({ host, worldDay }) => (host === NEW_HOST ? worldDay : 0)));
  const factor = Math.min(HIGHEST_FACTOR, 1 + (day - FIRST_DAYS) / DOUBLED_AFTER);
  const grade = Math.round(person.grade * factor);
  if (grade <= person.grade) return person;
  const key = `${person.uid} ${grade}`;
  const { avatar, avatarFrame, awayFor } = person;
  if (!risen.has(key)) risen.set(key, { ...robot(person.uid, grade, person.host), avatar, avatarFrame, awayFor });
  return risen.get(key)!;
}

export function findPerson(server: GameServer, uid: number): Person | undefined {
  const player = server.players.find((other) => other.uid === uid);
  const one = player ? undefined : theCast().find((person) => person.uid === uid);
  return player ? personOf(player) : one && today(server, one);
}

/** Everyone, or everyone of one host; accounts first. */
export function people(server: GameServer, host?: Host): Person[] {
  const livesThere = (one: Player | Person): boolean => !host || one.host === host;
  const cast = theCast().filter(livesThere);
  return [...server.players.filter(livesThere).map(personOf), ...cast.map((one) => today(server, one))];
}

/** The others of the player's host, the nearest in power first. */
export function rivalsOf(player: Player): Person[] {
  const own = personOf(player).force;
  return people(player.server, player.host)
    .filter(({ uid }) => uid !== player.uid)
    .sort((a, b) => Math.abs(a.force - own) - Math.abs(b.force - own));
}

/** The leader first, then the deputy. */
export const membersOf = (server: GameServer, legion: Legion): Person[] => uidsOf(legion).map((uid) => findPerson(server, uid)!);

/** The public card. Most records that name a player are a part of it. */
export function cardOf(server: GameServer, { uid, name, grade, lordLv, force, avatar, avatarFrame, host }: Person): ViewedPlayer {
  const legion = legionOf(server, uid);
  return {
    uid,
    name,
    grade,
    lordLv,
    avatar,
    avatarFrame,
    force: int64ToNumArr(force),
    serverName: host.name,
    legionId: legion?.id ?? "",
    legionName: legion?.name ?? "",
    legionLv: legion?.lv ?? 0,
    legionMemCnt: legion?.members.size ?? 0,
    legionIcon: legion?.icon ?? "",
  };
}
