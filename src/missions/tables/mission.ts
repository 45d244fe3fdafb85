import { table } from "#content/table";
import { lordMissions } from "./lord_missions";

/** One mission of any kind. */
export interface MissionRow {
  /** A `Mission_Type`. */
  type: number;
  /** "%d" stands for what the progress must reach. */
  description: string;
  /** Its place in lists. */
  sort: number;
  /** The class that follows the progress between the server's messages. */
  template?: string;
  extraData?: { amount?: number; count?: number } & Record<string, unknown>;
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
}

declare module "#core/data/table_manager" {
  interface TableRows {
    mission: MissionRow;
  }
}

export default table<MissionRow>("mission", lordMissions);
