/** Monsters and rivals. They are measured by the player: until he has outgrown all rivals, some of them are too much for him. */
import type { BattleType } from "#battle/battle_const";
import type { RewardMap } from "#core/data/records";
import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { RIVAL_EVENT, WHOLE } from "#dungeon/dungeon_const";
import { type Army, armyOf, forceOf, startFight } from "#server/battle/start_fight";
import type { Player } from "#server/feature";
import { countOf } from "#server/features/items/items";
import { knowRobots } from "#server/features/player/cards";
import { serverTable } from "#server/tables";
import { robot as somebody, theCast } from "#server/world/cast";
import { dice } from "#server/world/dice";
import { type Person, personOf } from "#server/world/people";
import { type Foe, journeyOf } from "./journey";
import { teamWith } from "./store";

/** So many may be met at each strength. */
const ALIKE = 8;

const gradeOn = (layer: number): number => 40 * layer;

function monster(row: number): Person {
  const { robotId, name, layer } = serverTable("info_dungeon_monster_event")[row]!;
  return { ...somebody(robotId, gradeOn(layer)), name };
}

knowRobots((uid, asking) => {
  const met = journeyOf(asking).meeting?.foe?.person;
  if (met?.uid === uid) return met;
  const [row] = Object.entries(serverTable("info_dungeon_monster_event")).find(([, { robotId }]) => robotId === uid) ?? [];
  return row ? monster(Number(row)) : undefined;
});

export const rivalRow = () => serverTable("info_dungeon_pvp_event")[RIVAL_EVENT]!;

export function castMatesOf({ server, uid }: Player): Person[] {
  const members = teamWith(server, uid)?.members ?? [];
  return theCast().filter((person) => members.includes(person.uid));
}

/** One of the cast from another team, and near this force if one is named; the same seed gives the same one. */
export function strangerTo(player: Player, seed: number, force?: number): Person {
  const mates = castMatesOf(player);
  const others = theCast().filter((person) => person.grade > 60 && !mates.includes(person));
  const near = force ? others.sort((a, b) => Math.abs(a.force - force) - Math.abs(b.force - force)).slice(0, ALIKE) : others;
  return near[dice("rival", seed)(near.length)]!;
}

/** `strength` is in the player's. The fight, the cards and the request to skip all read the one person that comes of it. */
function foe(player: Player, strength: number, who: Person): Foe {
  const own = personOf(player);
  const scale = (forceOf(armyOf(own)) * strength) / forceOf(armyOf(who));
  const team = who.team.map((one) => ({ ...one, force: int64ToNumArr(Math.round(getInt64(one.force) * scale)) }));
  return unhurt({ ...who, team, force: Math.round(own.force * strength) });
}

const unhurt = (person: Person): Foe => ({
  person,
  health: Object.fromEntries(armyOf(person).generals.map(({ gid }) => [gid, WHOLE])),
});

/** By default the strength rises with the layer and the monster's place in it. */
export function monsterFor(player: Player, row: number, strength?: number): Foe {
  const { layer } = serverTable("info_dungeon_monster_event")[row]!;
  return foe(player, strength ?? 0.1 + 0.1 * layer + 0.15 * (row % 10), monster(row));
}

/** Somebody of about this strength. Unless it is given, nobody is stronger than elsewhere: who has outgrown them all notices it. */
export function rivalFor(player: Player, seed: number, strength?: number): Foe {
  const wanted = strength ?? 0.8 + dice("strength", seed)(7) / 10;
  const who = strangerTo(player, seed, personOf(player).force * wanted);
  const match = foe(player, wanted, who);
  const one = !strength && match.person.force > who.force ? unhurt(who) : match;
  return { ...one, rival: one.person };
}

/** Generals alone, made stronger by the gems. */
function explorersOf(player: Player): Army {
  const gems = Object.entries(serverTable("info_dungeon_ball"));
  const bonus = gems.reduce((sum, [id, { buff }]) => sum + countOf(player, Number(id)) * Math.max(...Object.values(buff)), 0);
  const army = armyOf(player);
  return { ...army, soldiers: [], generals: army.generals.map((one) => ({ ...one, force: Math.round(one.force * (1 + bonus / WHOLE)) })) };
}

/** In parts of 10000. */
export function healthLeft({ health }: Foe): number {
  const parts = Object.values(health);
  return Math.ceil(parts.reduce((sum, part) => sum + part, 0) / parts.length);
}

interface Duel {
  type: BattleType;
  skip?: boolean;
  /** Hears the damage in parts of 10000, when the foe has his wounds, and how long was fought; answers with what the result panel hands out. */
  onEnd(won: boolean, damage: number, seconds: number): RewardMap | undefined;
}

export function fight(player: Player, target: Foe, { type, skip, onEnd }: Duel): void {
  const { person, health } = target;
  const army = armyOf(person);
  const before = healthLeft(target);
  startFight(player, {
    type,
    skip,
    attack: explorersOf(player),
    defence: { ...army, soldiers: [], generals: army.generals.map((one) => ({ ...one, hpLeft: health[one.gid]! / WHOLE })) },
    settle({ stars, hpLeft, seconds }) {
      for (const { gid } of army.generals) health[gid] = stars ? 0 : Math.min(health[gid]!, Math.ceil((hpLeft.defence[gid] ?? 0) * WHOLE));
      return { rewards: onEnd(stars > 0, before - healthLeft(target), seconds) };
    },
  });
}
