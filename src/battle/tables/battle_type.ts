/*
 * Gives each battle type its time limits and its way of being skipped. A type's row names a row of
 * the second table, so several types can share the same limits: PvPMatch leads to match, which
 * allows 15 seconds to prepare and 90 to fight. Both tables are exported together.
 */
import { table } from "#content/table";
import { BattleType } from "../battle_const";

export interface BattleTypeRow {
  /** The row of its time limits. */
  control: string;
  /** How its fights are skipped; 2: only a win is shown, anything less is fought for real. */
  skipFightType?: number;
  /** The player's level from which skipping is offered. */
  skipLevel?: number;
}

/** Seconds to prepare, and to fight. */
export interface BattleControlRow {
  visitTs: number;
  fightTs: number;
}

/**
 * The keys are the names given to table() at the end, and have to change with them.
 */
declare module "#core/data/table_manager" {
  interface TableRows {
    battle_type: BattleTypeRow;
    battle_control: BattleControlRow;
  }
}

/**
 * Keyed by the enum, so a new battle type doesn't compile until it has a row here.
 */
export const battleTypes: Record<BattleType, BattleTypeRow> = {
  [BattleType.PvPSiege]: { control: "normal" },
  [BattleType.PvEUnify]: { control: "normal" },
  [BattleType.PvPMatch]: { control: "match", skipFightType: 2, skipLevel: 18 },
  [BattleType.Mine]: { control: "normal", skipFightType: 2 },
  [BattleType.Friend]: { control: "normal" },
  [BattleType.Trial]: { control: "normal", skipFightType: 2, skipLevel: 40 },
  [BattleType.FightSelf]: { control: "normal" },
  [BattleType.LegionBoss]: { control: "legion_boss" },
  [BattleType.LegionBattle]: { control: "normal" },
  [BattleType.DefensePavilion]: { control: "defence_war" },
  [BattleType.FightAlien]: { control: "fight_alien" },
  [BattleType.AlienInvade]: { control: "alien_invade" },
  [BattleType.Maneuver]: { control: "maneuver", skipFightType: 2, skipLevel: 20 },
  [BattleType.Trial_MJ]: { control: "trial_mingjiang" },
  [BattleType.LegionBrawl]: { control: "normal", skipFightType: 3 },
  [BattleType.DUNGEON_MONSTER]: { control: "dungeon_monster", skipFightType: 4 },
  [BattleType.DUNGEON_PLAYER]: { control: "dungeon_player" },
};

/**
 * Keyed by plain strings, so the compiler doesn't notice a control above that has no row here.
 * Rename both together.
 */
export const battleControls: Record<string, BattleControlRow> = {
  normal: { visitTs: 15, fightTs: 120 },
  maneuver: { visitTs: 15, fightTs: 120 },
  // Nothing is to be dropped there.
  defence_war: { visitTs: 3, fightTs: 120 },
  match: { visitTs: 15, fightTs: 90 },
  trial_mingjiang: { visitTs: 15, fightTs: 90 },
  dungeon_monster: { visitTs: 15, fightTs: 90 },
  dungeon_player: { visitTs: 15, fightTs: 90 },
  legion_boss: { visitTs: 15, fightTs: 60 },
  fight_alien: { visitTs: 15, fightTs: 60 },
  alien_invade: { visitTs: 15, fightTs: 60 },
};

export default [table("battle_type", battleTypes), table("battle_control", battleControls)];
