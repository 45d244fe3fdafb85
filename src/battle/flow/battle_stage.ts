import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ViewManager } from "#core/views/view_manager";
import { BattleType } from "../battle_const";
import { battlePace } from "../battle_pace";
import { battleTimers } from "../battle_timers";
import { BattleStatistics } from "../hud/battle_statistics";
import { BattleStatisticsView } from "../hud/battle_statistics_view";
import { BattleUiView } from "../hud/battle_ui_view";
import { BattleObjectLayer } from "../objects/battle_object_layer";
import { BattleView } from "../objects/battle_view";
import { BattleOverLegionBrawlView } from "../result/battle_over_legion_brawl_view";
import { BattleOverView } from "../result/battle_over_view";
import type { BattleResult, BattleResultExt } from "../schema";
import { BattleEffectManager } from "../shows/battle_effect_manager";
import { BattleFloatTipsLayer } from "../shows/battle_float_tips_layer";

const MAPS: Partial<Record<BattleType, number>> = {
  [BattleType.LegionBoss]: 4,
  [BattleType.FightAlien]: 4,
  [BattleType.PvPMatch]: 5,
  [BattleType.DefensePavilion]: 6,
  [BattleType.DUNGEON_MONSTER]: 7,
  [BattleType.DUNGEON_PLAYER]: 7,
};

export const getBattleMapId = (type: BattleType): number => MAPS[type] ?? 1;

/**
 * The battle's screen, as the controller sees it: the one place that says which part hears what, and in which order.
 * A part joins by becoming its class's `ins` when it loads.
 */
export class BattleStage {
  /** The screen is set up. */
  battleInited = false;

  constructor(readonly battleType: BattleType) {}

  /** Somebody else may close all screens. */
  get isOpen(): boolean {
    return !!BattleView.ins?.isValid;
  }

  get hasSpeedUp(): boolean {
    return !!BattleUiView.ins?.hasSpeedUp;
  }

  /** Sets the opened screen up; the objects report that they stand before this returns. */
  initBattle(frameRate: number): void {
    const type = this.battleType;
    const { viewSec, fightSec } = this.limits;
    BattleView.ins?.initBattle(type, getBattleMapId(type));
    BattleUiView.ins?.initBattle(type, frameRate, viewSec, fightSec);
    for (const part of [BattleObjectLayer, BattleOverView, BattleOverLegionBrawlView]) part.ins?.initBattle(type);
    BattleFloatTipsLayer.ins?.init(type);
    for (const part of [BattleStatistics, BattleStatisticsView]) part.ins?.initBattle(type);
    this.battleInited = true;
  }

  /** Clears the screen for a further fight. */
  resetAll(): void {
    battleTimers.clear();
    for (const part of [BattleOverView, BattleOverLegionBrawlView, BattleObjectLayer, BattleStatistics]) part.ins?.resetAll();
    BattleStatisticsView.ins?.updateGeneralInfo();
    if (BattleView.ins) BattleView.ins.overStatView.active = false;
  }

  initNextBattle(frameRate: number): void {
    const { viewSec, fightSec } = this.limits;
    BattleUiView.ins?.initNextBattle(frameRate, viewSec, fightSec);
    BattleObjectLayer.ins?.initNextBattle();
  }

  onPrepared(): void {
    BattleUiView.ins?.onBattlePrepearEnd();
    this.showDropArea(true);
  }

  /** Nothing covers it any more. */
  onShown(): void {
    BattleUiView.ins?.onShown();
    AudioManager.ins.playMusic(AudioConfig.BATTLE_BGM, true);
  }

  onDropSoldier(): void {
    BattleUiView.ins?.onDropSoldier();
    this.showDropArea(false);
  }

  onBattleStart(): void {
    for (const part of [BattleUiView, BattleEffectManager, BattleObjectLayer]) part.ins?.onBattleStart();
    BattleStatisticsView.ins?.onBattleStart(this.battleType);
  }

  battleHeartbeat(dt: number): void {
    BattleObjectLayer.ins?.battleHeartbeat(dt);
    BattleEffectManager.ins.battleHeartbeat(dt);
  }

  onChase(running: boolean): void {
    if (BattleObjectLayer.ins) BattleObjectLayer.ins.doChaseFrame = running;
    BattleEffectManager.ins.doChaseFrame = running;
    if (BattleFloatTipsLayer.ins) BattleFloatTipsLayer.ins.enableTips = !running;
  }

  /** The server hears nothing more, though its frames may still be playing. */
  onServerEnd(): void {
    for (const part of [BattleUiView, BattleObjectLayer]) part.ins?.onServerEnd();
  }

  onBattleEnd(): void {
    for (const part of [BattleUiView, BattleEffectManager, BattleObjectLayer, BattleStatisticsView]) part.ins?.onBattleEnd();
    this.silence();
  }

  showScore({ percent, star, starInfoList }: BattleResult): void {
    BattleUiView.ins?.onFightResultUpdate(percent, star, starInfoList);
  }

  showBattleResult(result: BattleResult, ext: BattleResultExt): void {
    const panel = this.battleType === BattleType.LegionBrawl ? BattleOverLegionBrawlView : BattleOverView;
    panel.ins?.showBattleResult(result, BattleObjectLayer.ins?.getGeneralWithOver() ?? [], ext);
  }

  close(): void {
    for (const part of [BattleUiView, BattleObjectLayer]) if (part.ins?.isValid) part.ins.onExitBattle();
    BattleEffectManager.ins.onExitBattle();
    this.silence();
    if (this.isOpen) ViewManager.Instance.closeView(ViewConfig.BATTLE);
    battleTimers.clear();
    battlePace.timeScale = 1;
  }

  private get limits(): { viewSec: number; fightSec: number } {
    const tables = TableManager.Instance;
    const control = tables.getTable(TableConfig.INFO_BATTLE_TYPE, this.battleType)?.control ?? "normal";
    const { visitTs = 0, fightTs = 0 } = tables.getTable(TableConfig.INFO_BATTLE_CONTROL, control) ?? {};
    return { viewSec: visitTs, fightSec: fightTs };
  }

  private showDropArea(shown: boolean): void {
    if (this.battleType !== BattleType.DefensePavilion) BattleView.ins?.changeDropInstructView(shown);
  }

  private silence(): void {
    AudioManager.ins.stopMusic(AudioConfig.BATTLE_BGM);
    AudioManager.ins.stopAllSound();
  }
}
