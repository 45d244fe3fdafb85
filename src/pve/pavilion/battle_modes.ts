import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";
import { ServerClock } from "#core/time/server_clock";
import { getTodayTime } from "#core/time/time_texts";
import { TipsManager } from "#core/tips/tips_manager";
import { DefenceWarPto } from "./defence_war_pto";

/** Seconds before midnight in which no wave begins. */
const LAST_MINUTES = 300;

registerBattleMode(BattleType.DefensePavilion, {
  caption() {
    const wave = DefenceWarPto.InfoLayer(DefenceWarPto.curWave);
    return wave ? `第${wave.cid}章-第${wave.layerIdx}波` : "";
  },
  buttons({ won, ext }) {
    const { curLayerId = 1, dayNo } = DefenceWarPto.getDefenseInfo() ?? {};
    const endsChapter = (curLayerId - 1) % DefenceWarPto.InfoMisc()!.chapterLayerNum === 0;
    const goesOn = won && !endsChapter && dayNo && ext.crossDay !== 1;
    return goesOn ? { next: { text: "下一关", countdown: 5 } } : {};
  },
  confirmNext(go) {
    if (Math.floor(getTodayTime(24) / 1000 - ServerClock.serverTime) > LAST_MINUTES) return go();
    TipsManager.Instance.showTips("跨天前5分钟不能挑战");
    return false;
  },
  canNext: () => DefenceWarPto.dayNo !== 0,
  next: () => DefenceWarPto.rpc_server_defence_war_fight(DefenceWarPto.dayNo),
  reopen: () => [{ view: ViewConfig.DEFENSE_PAVILION_VIEW }],
});
