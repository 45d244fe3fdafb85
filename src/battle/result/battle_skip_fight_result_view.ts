/*
 * Shows the full result of an unwatched fight in a view of its own. The outer view passes its
 * parameters to the inner panel, which shares its presentation with the panel of a watched fight.
 * The way back runs through events: the panel emits exit or next, and the outer view closes on
 * either.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { GamePto } from "../flow/game_pto";
import type { OverGeneral } from "../objects/battle_object_layer";
import type { BattleResult, BattleResultExt } from "../schema";
import { ResultPanel } from "./result_panel";

export interface SkipResultParams {
  result: BattleResult;
  extJson?: BattleResultExt;
  /** Those of the last fight by default. */
  rewards?: readonly RewardEntry[];
}

/** The result panel for a fight that nobody watched. */
@component("BattleSkipFightContenView")
export class BattleSkipFightContenView extends ResultPanel {
  showBattleResult(result: BattleResult, generals: OverGeneral[], ext: BattleResultExt = {}, rewards?: readonly RewardEntry[]): void {
    // There is no `initBattle` here, so the type comes from the result and is set before `present`
    // runs.
    this.battleType = result.battleType;
    this.btnStat.node.active = false;
    // An empty list counts as no list: both `[]` and undefined fall back to the rewards of the
    // last fight.
    this.present(result, generals, ext, rewards?.length ? rewards : GamePto.getResultItems());
  }

  protected leave(goId?: number): void {
    EventManager.Instance.emit(EventConfig.BATTLE_SKIP_RESULT_EXIT);
    // The exit is announced before the jump, so that this view is told to close before another
    // screen is asked for.
    if (goId) JumpViewUtils.gotoView(goId);
  }

  protected goOn(): void {
    EventManager.Instance.emit(EventConfig.BATTLE_SKIP_RESULT_NEXT);
  }
}

/** The whole result of a skipped drill or a swept invasion. */
@component("BattleSkipFightResultView")
export class BattleSkipFightResultView extends BaseView {
  @BindView(BattleSkipFightContenView) overView!: BattleSkipFightContenView;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BATTLE_SKIP_RESULT_EXIT, this.closeView, this);
    EventManager.Instance.on(EventConfig.BATTLE_SKIP_RESULT_NEXT, this.closeView, this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, params: SkipResultParams): void {
    super.initView(viewInfo, params);
    // No generals are handed over, so the list is empty; a missing `extJson` becomes `{}` through
    // the default.
    this.overView.showBattleResult(params.result, [], params.extJson, params.rewards);
  }
}
