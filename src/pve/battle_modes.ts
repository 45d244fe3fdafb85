import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";
import { ServerClock } from "#core/time/server_clock";
import { getTodayTime } from "#core/time/time_texts";
import { TipsManager } from "#core/tips/tips_manager";
import { GuideManager } from "#missions/guides/guide_manager";
import { AlienInvadePto } from "./alien_invade_pto";
import { DefenceWarPto } from "./defence_war_pto";
import { PvePto } from "./pve_pto";

const starsToPass = (): number => PvePto.getPassTable(PvePto.pveInfo?.curId ?? 1)?.pass_star ?? 3;
const opensChapter = (): boolean => (PvePto.getPassTable(PvePto.nowPassId)?.lid ?? 1) === 1;
const isCampaignOver = (): boolean => PvePto.pvePassId >= PvePto.pveMiscInfo!.max_lv;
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
    if (won && opensChapter()) return { exit: "返 回" };
    if (PvePto.nowPassId < next_show_lv || isCampaignOver()) return {};
    return { next: won ? { text: "下一关", countdown: jump_next_time } : { text: "重 试" } };
  },
  start: fightStage,
  next: fightStage,
  // The map has something to show only when a chapter is over.
  reopen: ({ stars, goId }) => (!goId && stars >= starsToPass() && (isCampaignOver() || opensChapter()) ? [{ view: ViewConfig.PASS }] : []),
});

registerBattleMode(BattleType.FightSelf, {
  reopen: () => [{ view: ViewConfig.MILITARY_VIEW }, { view: ViewConfig.DEFENCE_FORMAT_EDITOR }],
});

/** Seconds before midnight in which no wave begins. */
const LAST_MINUTES = 300;

registerBattleMode(BattleType.DefensePavilion, {
  caption() {
    const wave = DefenceWarPto.InfoLayer(Math.min(DefenceWarPto.getDefenseInfo()?.curLayerId ?? 1, DefenceWarPto.InfoMisc()!.maxLayerId));
    return wave ? `第${wave.cid}章-第${wave.layerIdx}波` : "";
  },
  buttons({ won, ext }) {
    const { curLayerId = 1, dayNo } = DefenceWarPto.getDefenseInfo() ?? {};
    const endsChapter = (curLayerId - 1) % DefenceWarPto.InfoMisc()!.chapterLayerNum === 0;
    const goesOn = won && !endsChapter && dayNo && ext.crossDay !== 1;
    return goesOn ? { next: { text: "下一关", countdown: 5 } } : {};
  },
  confirmNext(go) {
    if (Math.floor(getTodayTime(24) / 1000 - ServerClock.serverTime) > LAST_MINUTES) go();
    else TipsManager.Instance.showTips("跨天前5分钟不能挑战");
  },
  canNext: () => DefenceWarPto.dayNo !== 0,
  next: () => DefenceWarPto.rpc_server_defence_war_fight(DefenceWarPto.dayNo),
  reopen: () => [{ view: ViewConfig.DEFENSE_PAVILION_VIEW }],
});

registerBattleMode(BattleType.AlienInvade, {
  bossRewards: () => AlienInvadePto,
  starsToWin: () => 0,
  reopen: () => [{ view: ViewConfig.ALIEN_INVADE }],
});
