/** The one place where attributes and power of generals are worked out; features add to it with `strengthens`. */
import { getInt64 } from "#core/text/number_text";
import type { GeneralLookRecord, GeneralPropertyRecord, GeneralRecord } from "#generals/schema";
import { starBonus } from "#generals/stars/star_rules";
import type { Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { generalOf } from "./owned";
import player from "#server/features/player/player";

/** By the `serverName` of the attribute table. */
export type Attributes = Record<string, number> & Record<"attack" | "hp" | "atkSpeed" | "atkRange" | "moveSpeed" | "anger", number>;

/**
 * Attributes to add, by the same names; `attackP`, `hpP`, `atkSpeedP` ... raise a basic one by hundredths of a percent.
 * With `force` it is worth so much power; without, its worth follows from its numbers.
 */
export type Boost = Readonly<Record<string, number>>;

/** An owned general, in the line-up or not. */
export interface Strengthened extends GeneralRecord {
  readonly fightType: number;
  readonly home: number;
}

export interface Strength {
  attributes: Attributes;
  force: number;
}

const WHOLE = 10000;
/** By class minus 1: the shares of attack and of health, and attacks in a hundred seconds. */
const CLASSES = [
  [0.8, 1.4, 80],
  [1.1, 1.05, 100],
  [1.2, 0.8, 100],
  [1, 0.75, 70],
] as const;
/** The power of one point. */
const WORTH: Boost = { attack: 21, hp: 1.4 };

/** What a general is worth by level, quality and stars alone. */
export const bareForce = (gTmpId: number, star: number, grade: number): number =>
  grade * (serverTable("info_generals")[gTmpId]?.quality ?? 4) * (900 + star * 60);

/** The buffs that raise every attribute of a type. */
const WHOLE_GROUPS: Readonly<Record<string, number>> = { 全战斗属性: 2, 全战斗抗性: 3 };

/** Reads buffs as tables have them, by rows of the buff description table that are named like an attribute: `{ WJSX1002: 500 }`. */
export function boostOf(buffs: Readonly<Record<string, number | readonly number[]>>): Boost {
  const boost: Record<string, number> = {};
  for (const [id, value] of Object.entries(buffs)) {
    const buff = serverTable("info_buff_desc")[id];
    for (const { name, type, serverName } of Object.values(serverTable("info_att_buff"))) {
      if (!buff || (name !== buff.name && type !== WHOLE_GROUPS[buff.name])) continue;
      const key = serverName + (type === 1 && buff.descTag[0] ? "P" : "");
      boost[key] = (boost[key] ?? 0) + (typeof value === "number" ? value : (value[0] ?? 0));
    }
  }
  return boost;
}

function worthOf({ force, ...added }: Boost, bare: number): number {
  const worth = (name: string): number => WORTH[name] ?? bare / WHOLE / (name === "attackP" || name === "hpP" ? 2 : 4);
  return force ?? Object.entries(added).reduce((sum, [name, value]) => sum + value * worth(name), 0);
}

/** A general at a star and a level, with these boosts. */
export function strengthAt(gTmpId: number, star: number, grade: number, boosts: readonly Boost[] = []): Strength {
  const { quality = 4, fightType = 1, attackRange = 2, moveSpeed = 3 } = serverTable("info_generals")[gTmpId] ?? {};
  const [attack, hp, atkSpeed] = CLASSES[fightType - 1]!;
  const { attackP = 0, hpP = 0 } = boostOf(starBonus(serverTable("info_general_star")[star], fightType));
  const might = quality * (20 + 16 * grade);
  const attributes: Attributes = {
    attack: might * attack * (1 + attackP / WHOLE),
    hp: might * 15 * hp * (1 + hpP / WHOLE),
    ...{ atkSpeed, atkRange: attackRange, moveSpeed, anger: 20, critRate: 500 },
  };
  const basics = Object.keys(attributes);
  for (const [name, value] of boosts.flatMap((boost) => Object.entries(boost))) attributes[name] = (attributes[name] ?? 0) + value;
  for (const name of basics) {
    attributes[name] = Math.round(attributes[name]! * (1 + (attributes[`${name}P`] ?? 0) / WHOLE));
    delete attributes[`${name}P`];
  }
  delete attributes["force"];
  const bare = bareForce(gTmpId, star, grade);
  return { attributes, force: Math.round(boosts.reduce((sum, boost) => sum + worthOf(boost, bare), bare)) };
}

/** An owned general with all that the player's features add. */
export function strengthOf(owner: Player, general: GeneralRecord): Strength {
  const { fightType, home } = serverTable("info_generals")[general.gTmpId]!;
  const boosts = owner.server.features.flatMap((one) => one.strengthens?.(owner, { ...general, fightType, home }) ?? []);
  return strengthAt(general.gTmpId, general.star, owner.of(player).info.grade, boosts);
}

/** The attributes of anybody's general: an account's as they are, a robot's in proportion to its power. */
export function attributesOf({ gid, gTmpId, star, grade, force }: GeneralLookRecord, owner?: Player): Attributes {
  const owned = owner && generalOf(owner, gid);
  if (owned) return strengthOf(owner, owned).attributes;
  const more = (getInt64(force) / (bareForce(gTmpId, star, grade) || 1) - 1) * WHOLE;
  return strengthAt(gTmpId, star, grade, [{ attackP: more, hpP: more }]).attributes;
}

export const propertyOf = (attributes: Attributes): GeneralPropertyRecord => ({ extra: JSON.stringify(attributes) });
