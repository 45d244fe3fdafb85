/* The client's running estimate of how much of the defence has fallen; the server's result replaces it. */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { BattleType } from "../battle_const";
import { battleTimers } from "../battle_timers";
import { BattleUiView } from "../hud/battle_ui_view";
import { BattleEffectManager } from "../shows/battle_effect_manager";
import { BattleView } from "./battle_view";
import type { ObjectRegistry } from "./object_registry";

/** Whole numbers, so that all of them add up to exactly 100. */
const WEIGHTS = { buildings: 30, generals: 50, camp: 20 };
const HALF = 50;

/** The part of a weight that the dead have earned. */
const earned = (weight: number, dead: number, total: number): number => dead && (weight * dead) / total;

/** Tells the HUD what has fallen now that a defender has died, and celebrates when that is everything. */
export function calFightResWithObjDie(field: ObjectRegistry, battleType: BattleType | undefined): void {
  const generals = earned(WEIGHTS.generals, field.dieDefenceGeneralCount, field.totalDefenceGeneralCount);
  if (battleType === BattleType.PvPMatch) {
    if (generals >= WEIGHTS.generals) showFullVictory();
    return;
  }
  const { hasDestroyBaseCamp } = field;
  const withoutCamp = earned(WEIGHTS.buildings, field.destoryBuildingCount, field.totalBuildingCount) + generals;
  const percent = withoutCamp + (hasDestroyBaseCamp ? WEIGHTS.camp : 0);
  const flags = [hasDestroyBaseCamp, percent >= 100, withoutCamp >= HALF].map(Number);
  BattleUiView.ins?.onFightResultUpdate(percent, flags.filter(Boolean).length, flags);
  if (percent >= 100) showFullVictory();
}

function showFullVictory(): void {
  BattleView.ins?.onBattleFullVectory();
  BattleEffectManager.ins.onBattleFullVectory();
  battleTimers.after(1, () => BattleUiView.ins?.onBattleFullVectory());
  battleTimers.every(0.2, () => AudioManager.ins.playSound(AudioConfig.BATTLE_FULL_VICTORY), { times: 4, delay: 1 });
}
