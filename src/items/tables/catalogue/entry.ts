/** How items are written down; the item tables and the item pictures are made from it. */

/** `ItemCategory`, as far as the catalogue uses it. */
export const Category = {
  currency: 1,
  exp: 2,
  material: 3,
  sealMaterial: 4,
  treasureMaterial: 5,
  horseMaterial: 6,
  forgeMaterial: 7,
  special: 8,
  box: 9,
  general: 10,
  seal: 11,
  treasure: 12,
  horse: 13,
  weapon: 14,
  monthCard: 15,
  foreverCard: 16,
  headFrame: 17,
  patrol: 18,
  treasureFragment: 19,
  generalFragment: 20,
  horseBox: 21,
  miner: 22,
} as const;

export type Reward = Record<number, number>;

export interface Entry {
  id: number;
  name: string;
  desc: string;
  quality: number;
  category: number;
  /** Its picture: a symbol of the icon set and the colour it fades to; nothing when `icon` names another item's picture. */
  symbol?: string;
  tint?: string;
  icon?: string;
  /** It has a small picture too, for counters and costs. */
  small?: true;
  /** The bag lists it. */
  bag?: true;
  /** Rows of the jump table: ways to obtain it. */
  source?: number[];
  /** Used from the bag with a count. */
  use?: true;
  /** Most that one use may take. */
  useLimit?: number;
  /** A box: what may be in it, by weight. */
  contents?: [weight: number, reward: Reward][];
  /** A box whose owner chooses one of these. */
  choices?: Reward[];
  extraData?: Record<string, unknown>;
}

export const iconOf = (entry: Entry): string => entry.icon ?? `item_${entry.id}`;
