import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** The dungeon's rules; one row. Times are seconds. */
export interface DungeonMiscRow {
  maxEnergy: number;
  energyRecoverTime: number;
  /** Gives back `recoverEnergyNum` of energy when it is used. */
  recoverEnergyItemId: number;
  recoverEnergyNum: number;
  energyItemId: number;
  silverBoxItemId: number;
  goldBoxItemId: number;
  silverKeyItemId: number;
  goldKeyItemId: number;
  /** The key of each box. */
  boxKey: Record<number, number>;
  /** What the scores of a player and of a team are counted in. */
  scoreItemId: number;
  teamScoreItemId: number;
  maxLayerTeamScore: number;
  upLayerItemId: number;
  /** Wins on a layer before its fights may be skipped. */
  skipFightWinTimes: number;
  teamSize: number;
  /** Of every team but the first. */
  createTeamCost: RewardMap;
  inviteCd: number;
  /** When the dungeon can be explored each day, in UTC+8. */
  playActiveTime: Record<"start" | "end", [hour: number, minute: number]>;
  helpCdTime: number;
  /** So much energy spent earns one help. */
  helpCostEnergy: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    dungeon_misc: DungeonMiscRow;
  }
}

export const misc: DungeonMiscRow = {
  maxEnergy: 30,
  energyRecoverTime: 900,
  recoverEnergyItemId: 250011,
  recoverEnergyNum: 5,
  energyItemId: 250018,
  silverBoxItemId: 250012,
  goldBoxItemId: 250013,
  silverKeyItemId: 250014,
  goldKeyItemId: 250015,
  boxKey: { 250012: 250014, 250013: 250015 },
  scoreItemId: 250016,
  teamScoreItemId: 250017,
  maxLayerTeamScore: 1,
  upLayerItemId: 250010,
  skipFightWinTimes: 3,
  teamSize: 4,
  createTeamCost: { 101000: 1000 },
  inviteCd: 60,
  playActiveTime: { start: [10, 0], end: [22, 0] },
  helpCdTime: 7200,
  helpCostEnergy: 10,
};

export default table<DungeonMiscRow>("dungeon_misc", { 1: misc });
