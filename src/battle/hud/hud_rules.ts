import { BattleType } from "../battle_const";

/** What the display over the map offers in one type of battle. */
export interface HudRules {
  /** The two players' cards; types with a "panel" count the preparation down on it instead. */
  intro?: "versus" | "panel";
  /** The preparation is counted in the second label. */
  secondLabel?: boolean;
  destruction?: boolean;
  boss?: "damage" | "hp";
  /** The generals' figures, during the fight and after it. */
  statistics?: boolean;
  /** Nothing is lost by leaving before the first drop, so nothing is asked. */
  freeRetreat?: boolean;
  /** The stored setting that drops the whole army by itself. */
  autoDropKey?: string;
}

const duel: HudRules = { intro: "versus", secondLabel: true, statistics: true };
const city: HudRules = { ...duel, destruction: true };
const trial: HudRules = { intro: "panel", destruction: true, statistics: true };

const RULES: Record<BattleType, HudRules> = {
  [BattleType.PvPSiege]: { ...city, freeRetreat: true },
  [BattleType.PvEUnify]: { intro: "panel", statistics: true, freeRetreat: true, autoDropKey: "unity_auto_drop_soldier" },
  [BattleType.PvPMatch]: duel,
  [BattleType.Mine]: city,
  [BattleType.Friend]: { ...city, freeRetreat: true },
  [BattleType.Trial]: trial,
  [BattleType.FightSelf]: { ...city, freeRetreat: true },
  [BattleType.LegionBoss]: { intro: "panel", boss: "damage" },
  [BattleType.LegionBattle]: city,
  [BattleType.DefensePavilion]: { intro: "panel" },
  [BattleType.FightAlien]: { intro: "panel", boss: "hp", freeRetreat: true },
  [BattleType.AlienInvade]: { boss: "damage" },
  [BattleType.Maneuver]: { ...trial, autoDropKey: "unity_auto_drop_soldier_maneuver" },
  [BattleType.Trial_MJ]: { secondLabel: true },
  [BattleType.LegionBrawl]: duel,
  [BattleType.DUNGEON_MONSTER]: duel,
  [BattleType.DUNGEON_PLAYER]: duel,
};

export const hudRules = (type: BattleType | undefined): HudRules => (type && RULES[type]) || {};
