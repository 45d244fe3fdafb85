import { BaseView } from "#core/views/base_view";
import { component } from "#engine/scene/component";
import type { BattleType } from "../battle_const";

/** The generals' figures while the fight runs. */
@component("BattleStatisticsView")
export class BattleStatisticsView extends BaseView {
  static ins?: BattleStatisticsView;

  override onLoad(): void {
    super.onLoad();
    BattleStatisticsView.ins = this;
  }

  override onDestroy(): void {
    if (BattleStatisticsView.ins === this) BattleStatisticsView.ins = undefined;
  }

  initBattle(_battleType: BattleType): void {}

  updateGeneralInfo(): void {}

  onBattleStart(_battleType: BattleType): void {}

  onBattleEnd(): void {}
}
