/*
 * Generates the pavilion's tables by formula: 400 waves in 40 chapters of ten, with values worked
 * out from chapter and place. Row ids count from 1 without gaps, so a wave's id alone gives its
 * chapter and place, and the fast reward view can take a chapter's number from its index. The
 * interfaces give these rows their types in the table manager.
 */
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { LayerType } from "../pavilion_const";

export interface WaveRow {
  /** The chapter, and the wave's place in it from 1. */
  cid: number;
  layerIdx: number;
  layerType: LayerType;
  robot_id: number;
  soldierInfo: { sid: number; grade: number; scnt: number };
  patchFix?: number;
}

export interface ChapterRow {
  name: string;
  firstPassReward: RewardMap;
  passReward: RewardMap;
  bossFirstPassReward: RewardMap;
  /**
   * The rows made here leave it out, so a reader must allow for none.
   */
  bossPassReward?: RewardMap;
  fastPassReward: RewardMap;
}

/** The row's id is the slot, from 1. */
export interface PropLockRow {
  unlock_chapter: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    defence_war_misc: { maxLayerId: number; chapterLayerNum: number };
    defence_war_layer: WaveRow;
    defence_war_chapter: ChapterRow;
    defence_war_prop_lock: PropLockRow;
    /** What presets may name, by row of the buff descriptions: 1 attacks, 2 protects. */
    defence_war_attr: { type: number };
  }
}

export const [CHAPTERS, OF_A_CHAPTER] = [40, 10];
const WAVES = CHAPTERS * OF_A_CHAPTER;
const [TALENT_STONE, POTENTIAL_JADE, AXEMAN] = [103001, 103005, 107];

const numbered = <Row>(count: number, row: (id: number) => Row): Record<number, Row> =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, row(i + 1)]));

function wave(id: number): WaveRow {
  // Wave 37 gives chapter ceil(3.7) = 4 and place 37 - 30 = 7, with 7 + 21 = 28 soldiers of grade
  // 50. Wave 40 is place 10 of the same chapter, so it is the boss and brings 50. The grade stays
  // at 100 from chapter 14 on.
  const cid = Math.ceil(id / OF_A_CHAPTER);
  const layerIdx = id - (cid - 1) * OF_A_CHAPTER;
  const isBoss = layerIdx === OF_A_CHAPTER;
  return {
    cid,
    layerIdx,
    layerType: isBoss ? LayerType.BOSS : LayerType.NOREMAL,
    robot_id: cid <= 20 ? 3017 + cid * 18 + layerIdx : 1900 + id,
    soldierInfo: { sid: AXEMAN, grade: Math.min(100, 30 + cid * 5), scnt: isBoss ? 50 : 7 + layerIdx * 3 },
    ...(id === 1 && { patchFix: 1 }),
  };
}

/**
 * Chapter 3 has 4 * 3 = 12 stones as its first reward, and 108 stones with 3 jades for a fast
 * pass. Chapter 11 is set apart, with 42.
 */
const chapter = (cid: number): ChapterRow => ({
  name: "未使用",
  firstPassReward: { [TALENT_STONE]: cid === 11 ? 42 : 4 * cid },
  passReward: { [TALENT_STONE]: 1 },
  bossFirstPassReward: { [POTENTIAL_JADE]: 5 * cid },
  fastPassReward: { [TALENT_STONE]: 36 * cid, [POTENTIAL_JADE]: cid },
});

/**
 * One entry for each slot: slot 4, at index 3, opens at chapter 3. The lock table gets as many
 * rows as there are entries.
 */
export const SLOTS_FROM = [1, 1, 1, 3, 5, 7, 9, 11];
/**
 * The types split the ids between the two preset filters; the ids get their prefix below.
 */
const ATTRIBUTES = { 1002: 1, 1005: 1, 1006: 2, 1008: 2, 1010: 1, 1017: 2, 1019: 1, 1020: 2, 1026: 1 };

export default [
  table("defence_war_misc", { 1: { maxLayerId: WAVES, chapterLayerNum: OF_A_CHAPTER } }),
  table("defence_war_layer", numbered(WAVES, wave)),
  table("defence_war_chapter", numbered(CHAPTERS, chapter)),
  table(
    "defence_war_prop_lock",
    numbered(SLOTS_FROM.length, (slot) => ({ unlock_chapter: SLOTS_FROM[slot - 1]! })),
  ),
  table("defence_war_attr", Object.fromEntries(Object.entries(ATTRIBUTES).map(([id, type]) => [`WJSX${id}`, { type }]))),
];
