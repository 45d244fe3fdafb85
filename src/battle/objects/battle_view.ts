import { BaseView } from "#core/views/base_view";
import { component } from "#engine/scene/component";
import type { BattleType } from "../battle_const";

/** The screen of a battle: the map with all that lies over it. */
@component("BattleView")
export class BattleView extends BaseView {
  static ins?: BattleView;

  override onLoad(): void {
    super.onLoad();
    BattleView.ins = this;
  }

  override onDestroy(): void {
    if (BattleView.ins === this) BattleView.ins = undefined;
  }

  initBattle(_battleType: BattleType, _mapId: number): void {}

  changeDropInstructView(_show: boolean): void {}

  onBattleFullVectory(): void {}
}
