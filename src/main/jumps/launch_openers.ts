import { ActTalentPto } from "#activities/prayer/act_talent_pto";
import { ActivityTargetPto } from "#activities/target/activity_target_pto";
import { MillionForgePto } from "#activities/forge/million_forge_pto";
import { MatchPto } from "#arenas/ladder/match_pto";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { FightAlienPto } from "#draws/raid/fight_alien_pto";
import { TargetLotteryPto } from "#draws/wheel/target_lottery_pto";
import { DungeonPto } from "#dungeon/dungeon_pto";

const isOpen = (code: string): boolean => !Tools.openLock(code);

function showIf(open: boolean, entry: ViewEntry): void {
  if (open) void ViewManager.Instance.showView(entry);
}

/** The openers of links into the game. A player who only followed a link hears nothing of features that are closed. */
export const launchOpeners = {
  launchOpenDBDB: () => showIf(isOpen(UnLockConfig.DBDB) && TargetLotteryPto.isOpen, ViewConfig.DRAW),
  launchOpenBLCB: () => showIf(MillionForgePto.checkMillionForgeIsOpen(), ViewConfig.MILLION_FORGE_MENU),
  launchOpenQF: () => showIf(ActTalentPto.checkIsOpen(), ViewConfig.ACT_TALENT_MENU),
  launchOpenDB: () => showIf(ActivityTargetPto.isOpen, ViewConfig.ACT_COMPLIANCE),
  launchOpenSWJG: () => showIf(isOpen(UnLockConfig.SWJG), ViewConfig.DEFENSE_PAVILION_VIEW),
  launchOpenTFYZ: () => showIf(FightAlienPto.isOpen, ViewConfig.YZ_PASS),
  launchOpenYW: () => showIf(isOpen(UnLockConfig.YW), ViewConfig.MANEUVER_VIEW),
  launchOpenMJSL: () => showIf(isOpen(UnLockConfig.MJSL), ViewConfig.TRIAL_MINGJIANG),
  launchOpenMZRQ: () => showIf(isOpen(UnLockConfig.MZRQ), ViewConfig.ALIEN_INVADE),
  launchOpenQXZB: () => showIf(isOpen(UnLockConfig.QXZB) && !!MatchPto.seasonInfo?.isAct, ViewConfig.PVP_MATCH),
  launchOpenWK: () => showIf(isOpen(UnLockConfig.KQ), ViewConfig.MINE_VIEW),
  launchOpenDGTB: () => showIf(DungeonPto.isShow(), ViewConfig.DUNGEON_VIEW),
};
