import { table } from "#content/table";

/** The forge's rules; one row. */
export interface MagicBoxMiscRow {
  /** Spent for each forging. */
  boxItemId: number;
  /** The highest level of the forge. */
  maxGrade: number;
  /** Shortens a running upgrade, by so many seconds. */
  speedUpItemId: number;
  speedUpTime: number;
  /** What a higher stage is paid with. */
  upstageCostItemId: number;
  /** How many may be forged at once, with the level that each number needs. */
  selectOpenCnt: Record<string, number>;
  /** For the server alone. */
  defaultOpenCnt: number;
  timeAndSpeed: { speed: number; time: number }[];
}

/** What the forge yields at one level, and what leads to the next; the last one has no next. */
export interface BoxLvRow {
  stage: number;
  costAmount?: number;
  /** Seconds. */
  deadlint?: number;
  /** Rates in ten-thousandths with their qualities, 1 to 13. */
  qualityRate: [rate: number, quality: number][];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    magic_box_misc: MagicBoxMiscRow;
    box_lv: BoxLvRow;
  }
}

const LEVELS = 50;
/** From these levels on the lowest quality is no longer forged. */
const lowest = [1, 13, 18, 23, 28, 33, 49];

type Point = [level: number, value: number];
/** Grows evenly in its order of magnitude between the given levels. */
function rising(level: number, [first, middle, last]: [Point, Point, Point]): number {
  const [[x0, y0], [x1, y1]] = level < middle[0] ? [first, middle] : [middle, last];
  const value = y0 * (y1 / y0) ** ((level - x0) / (x1 - x0));
  const step = 10 ** Math.max(0, Math.floor(Math.log10(value)) - 1);
  return level === x0 || level === x1 ? value : Math.round(value / step) * step;
}

/** Each quality is a good deal rarer than the one below it. With every level all of them come nearer, until the lowest is gone. */
function rates(level: number): [number, number][] {
  if (level === 1) return Array.from({ length: 13 }, (_, i) => [[8900, 1000, 100][i] ?? 0, i + 1]);
  const band = lowest.findLastIndex((from) => level >= from);
  const [from, to] = [lowest[band]!, lowest[band + 1] ?? LEVELS + 1];
  const reached = band + 1 + (level - from) / (to - from);
  const decay = (0.4 * level) / (level + 3);
  /** Of this quality or a better one, in whole percents. */
  const atLeast = (quality: number): number => Math.floor(100 * Math.min(1, decay ** (quality - reached)));
  return Array.from({ length: 13 }, (_, i) => [100 * (atLeast(i + 1) - atLeast(i + 2)), i + 1]);
}

function boxLevel(level: number): BoxLvRow & { id: number } {
  const next = level < LEVELS && {
    costAmount: rising(level, [
      [1, 200],
      [10, 220000],
      [49, 900000000],
    ]),
    deadlint: rising(level, [
      [1, 300],
      [10, 158400],
      [49, 10368000],
    ]),
  };
  return { id: level, stage: 1, ...next, qualityRate: rates(level) };
}

export const misc: MagicBoxMiscRow = {
  boxItemId: 103000,
  maxGrade: LEVELS,
  speedUpItemId: 108003,
  speedUpTime: 300,
  upstageCostItemId: 101001,
  selectOpenCnt: { 2: 9, 3: 12, 4: 17, 5: 19, 6: 22 },
  defaultOpenCnt: 1,
  timeAndSpeed: [2, 4, 8].map((speed) => ({ speed, time: 2000 / speed })),
};

export default [
  table<MagicBoxMiscRow>("magic_box_misc", { 1: misc }),
  table<BoxLvRow>(
    "box_lv",
    Array.from({ length: LEVELS }, (_, i) => boxLevel(i + 1)),
  ),
];
