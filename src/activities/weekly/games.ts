import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ACT_Id, PlayType } from "../act_id";
import type { WeeklyActMiscRow } from "./tables/weekly_act";

/** The weekly activities that are played with an item of their own. */
export type WeeklyGame = ACT_Id.GUY_HUNT | ACT_Id.TREA_HUNT | ACT_Id.WAR_SIMULATE;
export const WEEKLY_GAMES: readonly WeeklyGame[] = [ACT_Id.GUY_HUNT, ACT_Id.TREA_HUNT, ACT_Id.WAR_SIMULATE];

/** Each game's unlock code and red dots; those of `play` by `PlayType`. */
export const GAMES = {
  [ACT_Id.GUY_HUNT]: {
    unlock: UnLockConfig.MSXF,
    board: RedDotConfig.GUY_HUNT_HUNT,
    play: [RedDotConfig.GUY_HUNT_DO_1, RedDotConfig.GUY_HUNT_DO_10],
    mission: RedDotConfig.GUY_HUNT_ACTIVE_MISSION,
    challenge: RedDotConfig.GUY_HUNT_CHALLENGE,
    gift: RedDotConfig.GUY_HUNT_GIFT,
  },
  [ACT_Id.TREA_HUNT]: {
    unlock: UnLockConfig.LYTB,
    board: RedDotConfig.TREA_HUNT_HUNT,
    play: [RedDotConfig.TREA_HUNT_DO_1, RedDotConfig.TREA_HUNT_DO_10],
    mission: RedDotConfig.TREA_HUNT_ACTIVE_MISSION,
    challenge: RedDotConfig.TREA_HUNT_CHALLENGE,
    gift: RedDotConfig.TREA_HUNT_GIFT,
  },
  [ACT_Id.WAR_SIMULATE]: {
    unlock: UnLockConfig.SPYW,
    board: RedDotConfig.WAR_SIM_HUNT,
    play: [RedDotConfig.WAR_SIM_DO_1, RedDotConfig.WAR_SIM_DO_10],
    mission: RedDotConfig.WAR_SIM_ACTIVE_MISSION,
    challenge: RedDotConfig.WAR_SIM_CHALLENGE,
    gift: RedDotConfig.WAR_SIM_GIFT,
  },
} as const;

export const PLAY_TYPES = [PlayType.ONE, PlayType.MULTI] as const;

export const rulesOf = (game: WeeklyGame): WeeklyActMiscRow => TableManager.Instance.getTable(TableConfig.INFO_WEEKLY_ACT_MISC, game)!;

export const playsOf = (game: WeeklyGame, type: PlayType): number => (type === PlayType.MULTI ? rulesOf(game).multiTimes : 1);

export function costOf(game: WeeklyGame, type = PlayType.ONE): RewardEntry {
  const { id, amount } = rewardsToArray(rulesOf(game).pickCost)[0]!;
  return { id, amount: amount * playsOf(game, type) };
}

/** The word for what is done in an activity: "探宝". */
export const VERBS: Readonly<Record<number, string>> = {
  [ACT_Id.GUY_HUNT]: "寻访",
  [ACT_Id.TREA_HUNT]: "探宝",
  [ACT_Id.WAR_SIMULATE]: "演武",
  [ACT_Id.MILLION_FORGE]: "炼兵",
};
