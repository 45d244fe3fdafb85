/** How items are written down; the item tables and the item pictures are made from it. */

export type Reward = Record<number, number>;

export interface Entry {
  id: number;
  name: string;
  desc: string;
  quality: number;
  /** An `ItemCategory`. */
  category: number;
  /** The picture, when it isn't "item_<id>": items/art/objects/ draws what no other room does. */
  icon?: string;
  /** It has a small picture too, for counters and costs. */
  small?: true;
  /** Its own screen keeps the amount: the item's tip tells none. */
  score?: true;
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
