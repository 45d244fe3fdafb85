import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** One of the six reforge slots. */
export interface ReforgeSlotRow {
  /** The refine step that opens it, by class. */
  unlock: Record<string, number>;
  /** The kind of weapon that carries it. */
  kind: number;
}

/** A family of reforge attributes. */
export interface ReforgePrefixRow {
  name: string;
  /** The bonus for exactly so many rolls of the family, in hundredths of a percent. */
  prefixProp: Record<string, number>;
}

/** An attribute that can be rolled; its id is a row of the buff descriptions too. Values are hundredths of a percent. */
export interface ReforgePropRow {
  propPrefixId: number;
  /** How likely each range of values is, and the quality whose colour shows it. */
  propValue: [weight: number, band: { color: number; value: [low: number, high: number] }][];
  random: [lowest: number, highest: number];
}

/** The rules of reforging; one row. */
export interface MagicalMiscRow {
  /** The price of one roll. */
  xilianCost: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    magical_xilian_slot: ReforgeSlotRow;
    magical_xilian_prefix: ReforgePrefixRow;
    magical_xilian_prop_pool: ReforgePropRow;
    magical_misc: MagicalMiscRow;
  }
}

/** Each prefix with its attributes, and for each of them how wide a band of values is. */
const prefixes: [name: string, widths: Record<string, number>][] = [
  ["青龙", { WJSX1002: 100, WJSX1005: 60, WJSX1007: 80, WJSX1019: 120 }],
  ["白虎", { WJSX1004: 60, WJSX1010: 60, WJSX1014: 60, WJSX1016: 40 }],
  ["朱雀", { WJSX1003: 80, WJSX1008: 50, WJSX1020: 20, WJSX1026: 50 }],
  ["玄武", { WJSX1001: 100, WJSX1006: 80, WJSX1011: 80, WJSX1017: 80 }],
];
/** From green to red. */
const bands = [
  { weight: 4000, color: 2 },
  { weight: 3000, color: 3 },
  { weight: 1800, color: 4 },
  { weight: 900, color: 5 },
  { weight: 300, color: 8 },
];

const attribute = (propPrefixId: number, width: number): ReforgePropRow => ({
  propPrefixId,
  propValue: bands.map(({ weight, color }, i) => [weight, { color, value: [(i + 1) * width + Math.sign(i), (i + 2) * width] }]),
  random: [width, (bands.length + 1) * width],
});

export default [
  table<ReforgeSlotRow>(
    "magical_xilian_slot",
    [1, 2, 3, 4, 5, 6].map((id) => ({ id, unlock: { 1: 5, 2: 5, 3: 5, 4: 4 + id }, kind: Math.ceil(id / 2) })),
  ),
  table<ReforgePrefixRow>(
    "magical_xilian_prefix",
    prefixes.map(([name], i) => ({ id: i + 1, name, prefixProp: { 2: 500, 4: 1000, 6: 2000 } })),
  ),
  table<ReforgePropRow>(
    "magical_xilian_prop_pool",
    prefixes.flatMap(([, widths], i) => Object.entries(widths).map(([id, width]) => ({ id, ...attribute(i + 1, width) }))),
  ),
  table<MagicalMiscRow>("magical_misc", { 1: { xilianCost: { 101000: 100 } } }),
];
