import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** A cell of the visit hunt's board. */
export interface GuyHuntRow {
  /** Both from 1. */
  coord: [x: number, y: number];
  /** One item. */
  round_1: RewardMap;
}

export interface ActivityMiscRow {
  /** The board's width and height in cells. */
  guy_hunting_rect_spec: [number, number];
  /** The progress rewards, by the visits of a round that each needs. */
  guy_hunting_reward: [Record<number, RewardMap>];
  /** The item whose icon marks the progress. */
  guy_hunting_cost_id: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    guy_hunt: GuyHuntRow;
    activity_misc: ActivityMiscRow;
  }
}

const SIDE = 7;
/** Of the interior, a side and a corner. */
const REWARDS: RewardMap[] = [{ 103000: 20 }, { 103010: 2 }, { 200100: 1 }];

const cells = Array.from({ length: SIDE * SIDE }, (_, i) => {
  const coord: [number, number] = [Math.floor(i / SIDE) + 1, (i % SIDE) + 1];
  return { id: i + 1, coord, round_1: REWARDS[coord.filter((at) => at === 1 || at === SIDE).length]! };
});

export default [
  table<GuyHuntRow>("guy_hunt", cells),
  table<ActivityMiscRow>("activity_misc", {
    1: {
      guy_hunting_rect_spec: [SIDE, SIDE],
      guy_hunting_reward: [{ 5: { 101000: 5000 }, 10: { 103010: 5 }, 15: { 103011: 5 }, 25: { 200103: 1 } }],
      guy_hunting_cost_id: 112003,
    },
  }),
];
