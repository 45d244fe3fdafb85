import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { type DailyPackRow, dailyPacks, packProducts } from "../../events/tables/event_packs";

export type WeightedReward = [weight: number, reward: RewardMap];

/** One edition of the prayer draw. */
export interface ActDrawRow {
  name: string;
  /** Each draw costs one. */
  actItemId: number;
  /** The grid's cells in their order: the limited reward, the guaranteed one, then the ordinary ones. */
  drawWeight: WeightedReward[];
  /** The odds that the player is shown. */
  drawShowWeight: WeightedReward[];
  /** The target boxes, by the draws that they need. */
  amountReward: Record<string, RewardMap>;
  limitItemCfg: [itemId: number, cap: number];
  limitSafeItemCfg: [itemId: number, cap: number, threshold: number];
  /** On the event's row of the entrance hub. */
  showReward: number[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    act_draw: ActDrawRow;
    act_draw_gift: DailyPackRow & { actId: number };
  }
}

interface Edition {
  prefix: string;
  theme: string;
  guarantee: number;
  /** The limited and the guaranteed reward, a rare and a fine one, and two of which there are many. */
  prizes: [limited: number, guaranteed: number, rare: number, fine: number, ticket: number, stuff: number];
  /** How many of the last two make a small heap. */
  heaps: [ticket: number, stuff: number];
}

const EDITIONS: Edition[] = [
  { prefix: "qfwj", theme: "名将", guarantee: 300, prizes: [200103, 200191, 200003, 200100, 103010, 103011], heaps: [1, 2] },
  { prefix: "qfzq", theme: "名驹", guarantee: 100, prizes: [230100, 230104, 200003, 200100, 106001, 106000], heaps: [20, 100] },
  { prefix: "qfzf", theme: "战法", guarantee: 300, prizes: [103205, 103211, 103203, 103204, 103010, 103006], heaps: [1, 50] },
  { prefix: "qfbw", theme: "宝物", guarantee: 300, prizes: [105905, 105953, 105914, 105904, 105007, 109005], heaps: [1, 1] },
];

const WEIGHTS = [80, 20, 100, 300, 600, 1800, 800, 2000, 2100, 2200];
const actIdOf = (index: number): number => 1001 + index;
const drawItemOf = (index: number): number => 112013 + index;

function row({ guarantee, heaps, prizes: [limited, guaranteed, rare, fine, ...plenty] }: Edition, index: number): ActDrawRow {
  const cells: RewardMap[] = [
    ...[limited, guaranteed, rare, fine].map((id) => ({ [id]: 1 })),
    ...plenty.flatMap((id, i) => [5, 1].map((times) => ({ [id]: times * heaps[i]! }))),
    { 103000: 30 },
    { 101001: 50000 },
  ];
  const drawWeight = cells.map((reward, i): WeightedReward => [WEIGHTS[i]!, reward]);
  // What is shown counts the guarantee in, at the cost of the commonest reward.
  const bonus = Math.round(10000 / guarantee);
  const shown = drawWeight.map(([weight, reward], i): WeightedReward => [weight + (i === 1 ? bonus : i === 9 ? -bonus : 0), reward]);
  return {
    name: "祈福",
    actItemId: drawItemOf(index),
    drawWeight,
    drawShowWeight: shown.sort(([a], [b]) => a - b),
    amountReward: {
      20: { [plenty[0]]: 5 * heaps[0] },
      50: { [fine]: 2 },
      100: { [rare]: 2 },
      150: { [limited]: 2 },
      200: { [guaranteed]: 1 },
    },
    limitItemCfg: [limited, 24],
    limitSafeItemCfg: [guaranteed, 6, guarantee],
    showReward: [guaranteed, limited, rare],
  };
}

const gifts = EDITIONS.flatMap(({ prefix, theme }, index) => {
  const rows = dailyPacks(prefix, {
    name: `${theme}祈福`,
    itemId: drawItemOf(index),
    forIngots: 5,
    limitOf: (price) => (price < 198 ? 1 : 2),
  });
  return Object.entries(rows).map(([id, gift]) => [id, { ...gift, actId: actIdOf(index) }]);
});

export default [
  table("act_draw", Object.fromEntries(EDITIONS.map((edition, index) => [actIdOf(index), row(edition, index)]))),
  table("act_draw_gift", Object.fromEntries(gifts)),
  ...EDITIONS.map(({ prefix, theme }, index) => table("ios_iap", packProducts(prefix, `${theme}祈福`, 41, { [drawItemOf(index)]: 0.34 }))),
];
