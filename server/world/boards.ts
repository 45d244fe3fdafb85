import { int64ToNumArr } from "#core/text/number_text";
import type { Player } from "../feature";
import type { GameServer } from "../game_server";
import type { Span } from "./calendar";
import { dice } from "./dice";
import { type Legion, legionOf, legions } from "./legions";
import { membersOf, people, type Person, personOf } from "./people";
import { shared } from "./shared";
import { HOUR } from "./time";

/** What a board ranks by, and what its entries say of it. */
export interface Ranking<Fields> {
  /** An account's value. The highest leads; 0 is not on the board. */
  value(player: Player): number;
  /** The cast's values: spread from the lowest to the highest, roughly by their power, or reckoned for each. */
  cast: readonly [lowest: number, highest: number] | ((person: Person, server: GameServer) => number);
  /** While an event lasts, the cast rises from nothing to these values, by which the places are paid. */
  during?(server: GameServer): Span;
  /** The fields that carry the value in this kind's entries: `(score) => ({ score })`. */
  fields(value: number): Fields;
  /** What others have taken from a legion; its sum is lower by that. */
  lost?(server: GameServer, legion: Legion): number;
  /** Ranks the people of all hosts. */
  crossHost?: boolean;
  /** How many places are sent; 50 by default. */
  size?: number;
}

/** The leading entries, and the own one: its `rankOrder` is -1 when it is not on the board. */
export interface Board<Entry> {
  board: Entry[];
  mine: Entry;
}

/** Set by the console, to show boards without the player or without anyone. */
export const boardView = shared(() => ({ mode: "full" as "full" | "unplaced" | "empty" }));

/** A board of players as this player sees it. `kind` is any name or number: each kind orders the cast a little differently. */
export function board<Fields>(player: Player, kind: number | string, ranking: Ranking<Fields>) {
  return ranked(player, valuesOf(player, kind, ranking), player.uid, ranking.size, (uid, value, person = personOf(player)) => ({
    uid,
    name: person.name,
    avatar: person.avatar,
    avaFrame: Number(person.avatarFrame),
    lordLv: person.lordLv,
    grade: person.grade,
    force: int64ToNumArr(person.force),
    serverName: person.host.name,
    host: { name: person.host.name },
    ...ranking.fields(value),
  }));
}

/** A board of legions, each with the sum of its members' values. Without a legion the own entry has no id and no leader. */
export function legionBoard<Fields>(player: Player, kind: number | string, ranking: Ranking<Fields>) {
  const { server, host, uid } = player;
  const values = new Map(valuesOf(player, kind, ranking).map(({ id, value }) => [id, value]));
  const rows = legions(server, ranking.crossHost ? undefined : host).map((legion): Row<string, Legion> => {
    const sum = [...legion.members.keys()].reduce((all, member) => all + (values.get(member) ?? 0), 0);
    return { id: legion.id, of: legion, value: Math.max(0, sum - (ranking.lost?.(server, legion) ?? 0)) };
  });
  return ranked(player, rows, legionOf(server, uid)?.id ?? "", ranking.size, (id, value, legion) => {
    const members = legion ? membersOf(server, legion) : [];
    const serverName = (legion?.host ?? host).name;
    return {
      id,
      legionId: id,
      name: legion?.name ?? "",
      icon: legion?.icon ?? "",
      lv: legion?.lv ?? 0,
      memberCnt: members.length,
      leaderName: members[0]?.name ?? "",
      leaderUid: members[0]?.uid ?? 0,
      force: int64ToNumArr(members.reduce((sum, { force }) => sum + force, 0)),
      serverName,
      host: { name: serverName },
      ...ranking.fields(value),
    };
  });
}

interface Row<Id, Of> {
  id: Id;
  of: Of;
  value: number;
}

/** How much of a time has passed, from 0 to 1; it grows by the hour. */
function passedOf(now: number, { startTs, endTs }: Span): number {
  const hours = (seconds: number): number => Math.floor(seconds / HOUR);
  return Math.min(1, Math.max(0, hours(now - startTs) / hours(endTs - startTs)));
}

function valuesOf(player: Player, kind: number | string, { value, cast, during, crossHost }: Ranking<unknown>): Row<number, Person>[] {
  const all = people(player.server, crossHost ? undefined : player.host);
  const form = ({ uid, force }: Person): number => force * (85 + dice(kind, uid)(31));
  const forms = all.filter((person) => !person.player).map(form);
  const [worst, best] = [Math.min(...forms), Math.max(...forms)];
  const share = during && !player.server.isSettling ? passedOf(player.server.now(), during(player.server)) : 1;
  const castValue =
    typeof cast === "function"
      ? cast
      : (person: Person) => Math.round(share * (cast[0] + ((cast[1] - cast[0]) * (form(person) - worst)) / (best - worst)));
  return all.map((person) => ({
    id: person.uid,
    of: person,
    value: person.player ? value(person.player) : castValue(person, player.server),
  }));
}

function ranked<Id, Of, Entry>(
  { server }: Player,
  rows: Row<Id, Of>[],
  ownId: Id,
  size = 50,
  entry: (id: Id, value: number, of?: Of) => Entry,
): Board<Entry & { rankOrder: number }> {
  const { mode } = boardView(server);
  const placed = rows.filter(({ id, value }) => value > 0 && (mode === "full" || (mode === "unplaced" && id !== ownId)));
  placed.sort((a, b) => b.value - a.value);
  const own = rows.find(({ id }) => id === ownId);
  return {
    board: placed.slice(0, size).map(({ id, value, of }, i) => ({ ...entry(id, value, of), rankOrder: i + 1 })),
    mine: { ...entry(ownId, own?.value ?? 0, own?.of), rankOrder: placed.findIndex((row) => row === own) + 1 || -1 },
  };
}
