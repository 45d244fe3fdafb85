import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

declare module "#core/data/table_manager" {
  interface TableRows {
    million_forge_misc: {
      /** One item: what it takes to switch double scores on, and what each doubled forging spends. */
      doubleCost: RewardMap;
      /** Forging stops counting so many hours before the event's end. */
      exStopHour: number;
      /** These are the server's. */
      doubleTimes: number;
      maxDoubleTimes: number;
      msnType: number;
      rankMailId: number;
      totalRound: number;
    };
  }
}

export default table("million_forge_misc", {
  1: { doubleCost: { 112008: 1 }, exStopHour: 0, doubleTimes: 100, maxDoubleTimes: 100000, msnType: 12, rankMailId: 21, totalRound: 5 },
});
