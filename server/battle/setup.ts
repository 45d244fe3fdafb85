import type { FightGeneralInfo, FightSoldierInfo, FightUserInfo } from "#battle/schema";
import type { City } from "../world/city";

export interface ArmyGeneral extends FightGeneralInfo {
  /** Gives hit points and blows. */
  force: number;
  /** Those against classes and kingdoms count, in hundredths of a percent; by default he has none. */
  attributes?: Readonly<Record<string, number>>;
  /** The share of hit points left from earlier fights; all by default. With 0 the general stays away. */
  hpLeft?: number;
}

/** One side of a fight. */
export interface Army {
  user: FightUserInfo;
  generals: ArmyGeneral[];
  /** The attacker drops them. Of a defender's, only guards (`GUARD`) take part. */
  soldiers: FightSoldierInfo[];
}

/** The kind of soldiers that defends. */
export const GUARD = 105;

/**
 * "destroy": the player attacks. "hold": the player defends the camp against a wave. `bossLayers`: each defending general
 * has so many bars of hit points; with `Infinity` he never falls.
 */
export type Goal = "destroy" | "hold" | { bossLayers: number };

export interface Setup {
  attack: Army;
  defence: Army;
  /** Without one the defending generals meet the attack in the open. */
  layout?: City;
  goal: Goal;
  /** Seconds to look before the fight starts by itself, and seconds to fight. */
  visitTs: number;
  fightTs: number;
}

/** How a fight stands, for the player. */
export interface Score {
  stars: number;
  /** 1 for each star that is earned: the camp, everything, half. */
  flags: number[];
  /** How much of the defence fell, 0 to 100. */
  percent: number;
  /** What the defending generals took, shields included. */
  damage: number;
  /** The share of hit points that each general has left, by `gid`. */
  hpLeft: { attack: Record<number, number>; defence: Record<number, number> };
  /** The bars that a boss has left, the begun one included. */
  bossLayers: number;
  /** Seconds of fighting; 0 when the player only looked. */
  seconds: number;
}

export const FRAME_RATE = 10;

export const framesOf = (seconds: number): number => Math.round(seconds * FRAME_RATE);

export const standingGenerals = ({ generals }: Army): ArmyGeneral[] => generals.filter(({ hpLeft = 1 }) => hpLeft > 0);

/** What an army's generals are worth together. */
export const forceOf = ({ generals }: Army): number => generals.reduce((sum, { force }) => sum + force, 0);
