import { table } from "#content/table";
import { ItemOptType } from "../item_const";
import { catalogue } from "./catalogue/catalogue";
import { type Entry, iconOf, type Reward } from "./catalogue/entry";

export interface ItemRow {
  name: string;
  desc: string;
  /** A picture in the folder "ui/items". */
  icon: string;
  /** A frame of "common/atlas/item", for counters and costs. */
  smallIcon?: string;
  /** 1 to 13. */
  quality: number;
  /** An `ItemCategory`. */
  category: number;
  /** An `ItemOptType`; absent for items that can't be used from the bag. */
  optType?: number;
  /** Most that one use may take; absent for no limit. */
  usenum?: number;
  /** 1 when the bag lists the item. */
  showInBag?: number;
  /** 1 when the item's tip shows the amount held. */
  showCounts?: number;
  /** Items that yield this one when used. */
  fromIds?: number[];
  /** Rows of the jump table: the ways to obtain the item. */
  source?: number[];
  /** What an item stands for: a general, a divine weapon or a horse. */
  extraData?: Record<string, unknown>;
}

/** What may be in a box. */
export interface ItemBoxRow {
  rateReward: [weight: number, reward: Reward][];
}

/** What the owner of a box may choose from. */
export interface ItemChooseRow {
  choose_item_list: Reward[];
}

/** How fragments become an item; the row's id is the fragment. */
export interface ItemComposeRow {
  composeItemId: number;
  num: number;
}

/** What the quick-buy dialog sells, by item id. */
export interface MarketFastBuyRow {
  /** The price of one. */
  costItem: Reward;
  maxBuyOnce?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    items: ItemRow;
    item_box: ItemBoxRow;
    item_choose: ItemChooseRow;
    item_compose: ItemComposeRow;
    market_fast_buy: MarketFastBuyRow;
  }
}

/** Who lacks an item is led to a box that surely holds it. */
const sources = new Map<number, number[]>();
for (const { id, contents, choices } of catalogue) {
  const sure = choices ?? (contents?.length === 1 ? [contents[0]![1]] : []);
  for (const item of new Set(sure.flatMap((reward) => Object.keys(reward).map(Number))))
    sources.set(item, [...(sources.get(item) ?? []), id]);
}

function row(entry: Entry): ItemRow {
  const icon = iconOf(entry);
  return {
    name: entry.name,
    desc: entry.desc,
    icon,
    smallIcon: entry.small && icon,
    quality: entry.quality,
    category: entry.category,
    optType: entry.choices ? ItemOptType.SELECT_USE : entry.use ? ItemOptType.OPEN : undefined,
    usenum: entry.useLimit,
    showInBag: entry.bag && 1,
    showCounts: (entry.bag || entry.small) && !entry.score ? 1 : undefined,
    fromIds: sources.get(entry.id),
    source: entry.source,
    extraData: entry.extraData,
  };
}

const pick = <T>(read: (entry: Entry) => T | undefined): Record<number, T> =>
  Object.fromEntries(catalogue.flatMap((entry) => (read(entry) === undefined ? [] : [[entry.id, read(entry)!]])));

const twice = catalogue.find(({ id }, i) => catalogue[i + 1]?.id === id);
if (twice) throw new Error(`Two items have the id ${twice.id}: give one another`);

export default [
  table<ItemRow>("items", pick(row)),
  table<ItemBoxRow>(
    "item_box",
    pick(({ contents }) => contents && { rateReward: contents }),
  ),
  table<ItemChooseRow>(
    "item_choose",
    pick(({ choices }) => choices && { choose_item_list: choices }),
  ),
  // No recipe is known yet.
  table<ItemComposeRow>("item_compose", {}),
  table<MarketFastBuyRow>("market_fast_buy", { 103010: { costItem: { 101000: 3000 }, maxBuyOnce: 100 } }),
];
