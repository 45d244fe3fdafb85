import { table } from "#content/table";
import { lordMissions } from "./lord_missions";

/** The target of a mission, and what its tracker is to count. */
export interface MissionExtraData {
  /** The target is the first of these two. */
  amount?: number;
  count?: number;
  /** The key is the first of these four: a battle type, an item, a building, a soldier, a least quality. */
  type?: number;
  itemId?: number;
  tmpId?: number;
  sid?: number;
  /** Kinds of things, and numbers, each joined by "_". */
  itemType?: string;
  types?: string;
  qua?: number;
  category?: number;
  level?: number;
}

/** One mission of any kind. A room declares its own in its `tables/`: `table<MissionRow>("mission", { ... })`. */
export interface MissionRow {
  /** A `Mission_Type`. */
  type: number;
  /** "%d" stands for what the progress must reach. */
  description: string;
  /** Its place in lists. */
  sort: number;
  /** The class that follows the progress between the server's messages. */
  template?: string;
  extraData?: MissionExtraData;
  reward: Record<number, number>;
  /** What it adds to the score of its type. */
  power?: number;
  /** The screen on which it is done. */
  jumpId?: number;
  guideIds?: number[];
  /** 1: only whether it is done is shown. */
  isChangePro?: number;
  /** 1: the main screen starts its guide by itself. */
  autoGuide?: number;
  /**
   * The unlock code of what it takes place in, by `featureOf`. Until that is open nobody is handed the mission; the main
   * line passes over it.
   */
  feature?: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    mission: MissionRow;
  }
}

export default table<MissionRow>("mission", lordMissions);
