import { missions } from "#activities/events/tables/event_missions";
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { Mission_Type } from "#missions/mission_const";
import type { MissionRow } from "#missions/tables/mission";
import { numbered } from "../../table_rows";
import { type TypedGiftRow, usualGifts } from "../../typed_gift_row";

/** One entry for each cell of a ring; entry 1 is its big reward. */
type RingRewards = Record<number, { weight: number; reward: RewardMap[] }>;

declare module "#core/data/table_manager" {
  interface TableRows {
    pjzj_misc: typeof misc;
    /** By layer; `matrix` cells make a side. */
    pjzj: { matrix: number; bigRewardIndex: Record<number, { gridIndex: number; rewardIndex: number }> } & Partial<
      Record<`ring${number}Reward`, RingRewards>
    >;
    /** By layer: the big reward of each ring, the innermost first. */
    pjzj_award: { reward: RewardMap[] };
    /** Rewards for so many digs. */
    pjzj_mission: { condition: number; reward: RewardMap };
    pjzj_gift: TypedGiftRow;
  }
}

const AXE = 103022;

/** Cells count from 1, row by row; a ring runs clockwise from its upper left corner. */
function ringCells(size: number, ring: number): number[] {
  const [low, high] = [ring - 1, size - ring];
  const side = (cell: (step: number) => [row: number, column: number]): number[] =>
    Array.from({ length: high - low }, (_, step) => cell(step)).map(([row, column]) => row * size + column + 1);
  return [
    ...side((step) => [low, low + step]),
    ...side((step) => [low + step, high]),
    ...side((step) => [high, high - step]),
    ...side((step) => [high - step, low]),
  ];
}

export const misc = {
  drawItemId: AXE,
  /** Higher layers repeat this one. */
  layerLimit: 50,
  /** Items for a dig, from this layer on. */
  drawCostNum: { 1: 1 } as Record<string, number>,
  /** By the field's size and the ring. */
  matGridIndex: Object.fromEntries([2, 4, 6].map((size) => [size, numbered(size / 2, (ring) => ringCells(size, ring))])),
  /** The layers that the reward tab features. */
  topList: [7, 9, 11, 14, 18, 19, 23, 24, 28, 29, 33, 34, 38, 39, 43, 44, 48, 49, 50],
};

const sizeOf = (layer: number): number => (layer <= 2 ? 2 : layer <= 5 ? 4 : 6);
/** An axe costs 1000 ingots: what it digs up is worth more than half of that on average. */
const SMALL: RewardMap[] = [{ 101001: 20000 }, { 103000: 20 }, { 108003: 2 }, { 104000: 20 }, { 106000: 200 }];
const FEATURED: RewardMap[] = [{ 200100: 1 }, { 105905: 1 }, { 230100: 1 }, { 200103: 1 }, { 105953: 1 }];

/** `depth` counts the rings from the innermost, which is 0. */
function bigReward(layer: number, depth: number): RewardMap {
  if (depth) return depth === 1 ? { 103010: 5 } : { 101000: 1000 };
  const featured = misc.topList.indexOf(layer);
  return featured < 0 ? { [layer % 2 ? 103011 : 105007]: 5 + Math.floor(layer / 5) } : FEATURED[featured % FEATURED.length]!;
}

const layers = numbered(misc.layerLimit, (layer) => {
  const matrix = sizeOf(layer);
  const rings = Object.values(misc.matGridIndex[matrix]!);
  const rewards = rings.map((cells, i) => [
    `ring${i + 1}Reward`,
    numbered(cells.length, (entry) =>
      entry === 1
        ? { weight: 40, reward: [bigReward(layer, rings.length - 1 - i)] }
        : { weight: 100, reward: [SMALL[(entry + layer) % SMALL.length]] },
    ),
  ]);
  const bigRewardIndex = numbered(rings.length, (ring) => {
    const cells = rings[ring - 1]!;
    return { gridIndex: cells[(layer * 7 + ring * 5) % cells.length], rewardIndex: 1 };
  });
  return { matrix, bigRewardIndex, ...Object.fromEntries(rewards) };
});

/** Steps of 5 up to 100, of 45 up to 1000, of 50 up to 2000, and then of 100. */
const digsFor = (id: number): number =>
  id <= 20 ? 5 * id : id <= 40 ? 100 + 45 * (id - 20) : id <= 60 ? 1000 + 50 * (id - 40) : 2000 + 100 * (id - 60);

const tasks = missions(
  "pjzj",
  Mission_Type.PJZJ_TASK,
  [
    ["login", 1],
    ["forge", 50],
    ["forge", 150],
    ["forge", 300],
    ["recruit", 5],
    ["recruit", 15],
    ["taxes", 2],
    ["groom", 3],
    ["market", 2],
    ["siege", 3],
    ["talent", 10],
    ["tame", 1],
  ],
  { [AXE]: 4 },
);

export default [
  table("pjzj_misc", { 1: misc }),
  table("pjzj", layers),
  table(
    "pjzj_award",
    numbered(misc.layerLimit, (layer) => ({ reward: Array.from({ length: sizeOf(layer) / 2 }, (_, depth) => bigReward(layer, depth)) })),
  ),
  table(
    "pjzj_mission",
    numbered(100, (id) => ({ condition: digsFor(id), reward: { [AXE]: 1 } })),
  ),
  table(
    "pjzj_gift",
    usualGifts({ name: "披荆", free: { [AXE]: 1 }, advert: [17, { [AXE]: 1 }], ingots: [4000, { [AXE]: 4 }], products: "pjlb" }),
  ),
  table<MissionRow>("mission", tasks),
];
