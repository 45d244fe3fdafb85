/*
 * Closes a watched fight by filling the shared result panel and turning its two ways out into
 * events. `initBattle` must run before `showBattleResult`, because the stored type decides whether
 * there are statistics.
 */
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { component } from "#engine/scene/component";
import type { BattleType } from "../battle_const";
import { GamePto } from "../flow/game_pto";
import { hudRules } from "../hud/hud_rules";
import type { OverGeneral } from "../objects/battle_object_layer";
import type { BattleResult, BattleResultExt } from "../schema";
import { BattleOverStatView } from "./battle_over_stat_view";
import { ResultPanel } from "./result_panel";

/** The panel that closes a fight. */
@component("BattleOverView")
export class BattleOverView extends ResultPanel {
  static ins?: BattleOverView;

  override onLoad(): void {
    super.onLoad();
    BattleOverView.ins = this;
  }

  override onDestroy(): void {
    if (BattleOverView.ins === this) BattleOverView.ins = undefined;
  }

  initBattle(battleType: BattleType): void {
    this.battleType = battleType;
    this.resetAll();
  }

  showBattleResult(result: BattleResult, generals: readonly OverGeneral[], ext: BattleResultExt): void {
    // `present` also tells whether the fight was won, which the statistics need for their title
    // plate.
    const won = this.present(result, generals, ext, GamePto.getResultItems());
    this.btnStat.node.active = !!hudRules(this.battleType).statistics;
    if (this.btnStat.node.active) BattleOverStatView.ins?.showOverResult(won);
  }

  protected leave(goId?: number): void {
    // The jump is added only if there is one: 34 gives `true, false, 34`, while undefined or 0
    // gives just `true, false`, with no empty third argument.
    EventManager.Instance.emit(EventConfig.BATTLE_EXIT, true, false, ...(goId ? [goId] : []));
  }

  protected goOn(): void {
    EventManager.Instance.emit(EventConfig.BATTLE_NEXT_FIGHT);
  }
}
