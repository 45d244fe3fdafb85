import { BaseView } from "#core/views/base_view";
import { component } from "#engine/scene/component";
import type { BattleType } from "../battle_const";
import type { OverGeneral } from "../objects/battle_object_layer";
import type { BattleResult, BattleResultExt } from "../schema";

/** The panel that closes a fight. */
@component("BattleOverView")
export class BattleOverView extends BaseView {
  static ins?: BattleOverView;

  override onLoad(): void {
    super.onLoad();
    BattleOverView.ins = this;
  }

  override onDestroy(): void {
    if (BattleOverView.ins === this) BattleOverView.ins = undefined;
  }

  initBattle(_battleType: BattleType): void {}

  showBattleResult(_result: BattleResult, _generals: OverGeneral[], _ext: BattleResultExt): void {}

  resetAll(): void {}
}
