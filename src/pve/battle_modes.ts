/*
 * Registers two battle modes: campaign fights and invasion fights. The campaign's callbacks read
 * PvePto when they are called, so caption, buttons and restart follow the stage that is next at
 * that moment. The same test, whether that stage is a chapter's first, limits the buttons after a
 * win and lets the map reopen.
 */
import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";
import { GuideManager } from "#missions/guides/guide_manager";
import { AlienInvadePto } from "./invasion/alien_invade_pto";
import { PvePto } from "./campaign/pve_pto";

const starsToPass = (): number => PvePto.getPassTable(PvePto.pveInfo?.curId ?? 1)?.pass_star ?? 3;
const opensChapter = (): boolean => (PvePto.getPassTable(PvePto.nowPassId)?.lid ?? 1) === 1;
const fightStage = (): void => PvePto.rpc_server_pve_start_fight(PvePto.nowPassId);

registerBattleMode(BattleType.PvEUnify, {
  caption() {
    const stage = PvePto.getPassTable(PvePto.nowPassId);
    return stage ? `${PvePto.getChapterTable(stage.cid)?.name ?? ""} ${stage.cid}-${stage.lid}` : "";
  },
  starsToWin: starsToPass,
  buttons({ won }) {
    const { next_show_lv, jump_next_time } = PvePto.pveMiscInfo!;
    if (won && PvePto.nowPassId === next_show_lv) GuideManager.ins.firstFightNext();
    // This must come before the checks below: once a win has moved on to a chapter's first stage,
    // the only button offered is the exit, never the next fight.
    if (won && opensChapter()) return { exit: "返 回" };
    if (PvePto.nowPassId < next_show_lv || PvePto.isComplete) return {};
    return { next: won ? { text: "下一关", countdown: jump_next_time } : { text: "重 试" } };
  },
  start: fightStage,
  next: fightStage,
  // The map has something to show only when a chapter is over.
  reopen: ({ stars, goId }) =>
    !goId && stars >= starsToPass() && (PvePto.isComplete || opensChapter()) ? [{ view: ViewConfig.PASS }] : [],
});

registerBattleMode(BattleType.AlienInvade, {
  bossRewards: () => AlienInvadePto,
  starsToWin: () => 0,
  reopen: () => [{ view: ViewConfig.ALIEN_INVADE }],
});
