/*
 * Registers how the three legion battle types behave around a fight: stars needed, scores, and
 * which screens to open again. It works by being imported, since the registrations run at module
 * load.
 */
import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { LegionPto } from "#legion/legion_pto";
import { LegionBossPto } from "./legion_boss_pto";
import { STARS_TO_WIN } from "./contest/schema";
import { LegionBrawlPto } from "./brawl/legion_brawl_pto";

registerBattleMode(BattleType.LegionBoss, {
  bossRewards: () => LegionBossPto,
  starsToWin: () => 0,
  // The list is the stack of screens to open in order; it stays empty once the boss is closed or
  // the player has left the legion.
  reopen: () => (LegionBossPto.isOpen && LegionPto.inLegion() ? [{ view: ViewConfig.LEGION }, { view: ViewConfig.LEGION_BOSS }] : []),
});

registerBattleMode(BattleType.LegionBattle, {
  starsToWin: () => STARS_TO_WIN,
  reopen: () => (LegionPto.inLegion() ? [{ view: ViewConfig.LEGION_BATTLE_MAIN, param: { selectedId: 1 } }] : []),
});

registerBattleMode(BattleType.LegionBrawl, {
  starsToWin: () => 3,
  // A row with score 3 and totalScore 10 becomes delta 3 and total 10; without a result the list
  // is empty.
  scores: () => LegionBrawlPto.fightResult?.map(({ score, totalScore, ...side }) => ({ ...side, total: totalScore, delta: score })) ?? [],
  onSkipped(result) {
    void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_FIGHT_RESULT, result);
    return true;
  },
  afterAnyBattle(type) {
    // After its own fights the jump to its screen asks.
    if (type !== BattleType.LegionBrawl && LegionBrawlPto.isShow()) LegionBrawlPto.rpc_server_legion_brawl_user_info(0);
  },
});
