import { int, int64Pair, list, record, str, type Rec } from "#net/schema_dsl";

/** An extra attribute of a divine weapon: a row of the table of buff descriptions, and its numbers. */
export const MagicalBonusSkill = record("MagicalBonusSkill", { id: str, args: list(int) });
export type MagicalBonusSkill = Rec<typeof MagicalBonusSkill>;

/** One divine weapon, the player's own or another one's. */
export const MagicalRecord = record("MagicalRecord", {
  sbid: str,
  /** A row of the table of divine weapons. */
  sbTmpId: int,
  /** 1 to 13; from 11 on it has stars. */
  qua: int,
  grade: int,
  force: int64Pair,
  /** Its attributes as a JSON object: attack, hp, atkSpeed. */
  extra: str,
  isSkills: list(MagicalBonusSkill),
});
export type MagicalRecord = Rec<typeof MagicalRecord>;
