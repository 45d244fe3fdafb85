import { BaseView } from "#core/views/base_view";
import { component } from "#engine/scene/component";
import type { BattleType } from "../battle_const";
import type { OverGeneral } from "../objects/battle_object_layer";
import type { BattleResult, BattleResultExt } from "../schema";

/** The panel that closes a fight of the legions' brawl. */
@component("BattleOverLegionBrawlView")
export class BattleOverLegionBrawlView extends BaseView {
  static ins?: BattleOverLegionBrawlView;

  override onLoad(): void {
    super.onLoad();
    BattleOverLegionBrawlView.ins = this;
  }

  override onDestroy(): void {
    if (BattleOverLegionBrawlView.ins === this) BattleOverLegionBrawlView.ins = undefined;
  }

  initBattle(_battleType: BattleType): void {}

  showBattleResult(_result: BattleResult, _generals: OverGeneral[], _ext: BattleResultExt): void {}

  resetAll(): void {}
}
