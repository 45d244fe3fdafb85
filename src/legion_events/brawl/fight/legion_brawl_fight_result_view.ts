/*
 * Shows a skipped fight's result on the nested battle panel and decides, when it is destroyed,
 * what comes next. If the match has ended meanwhile, its result waits in lbme and is shown now;
 * otherwise the player's record is asked for again, to bring the energy and wins up to date.
 */
import { BattleOverLegionBrawlView } from "#battle/result/battle_over_legion_brawl_view";
import type { BattleResult } from "#battle/schema";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { component } from "#engine/scene/component";
import { LegionBrawlPto } from "../legion_brawl_pto";

/** The outcome of a skipped challenge, on the panel that closes a played one. */
@component("LegionBrawlFightResultView")
export class LegionBrawlFightResultView extends BaseView {
  @BindView(BattleOverLegionBrawlView) overView!: BattleOverLegionBrawlView;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, result: BattleResult): void {
    super.initView(viewInfo, result);
    this.overView.showBattleResult(result, [], {}, false);
  }

  override onDestroy(): void {
    // Lowered before the match's result opens, because that result is held back while the flag is
    // up.
    LegionBrawlPto.getSkipFightRet = false;
    if (LegionBrawlPto.lbme) void ViewManager.Instance.showView(ViewConfig.LEGION_BRAWL_RESULT);
    else LegionBrawlPto.rpc_server_legion_brawl_user_info(0);
  }
}
