import { BaseComponent } from "#core/views/base_component";
import { component } from "#engine/scene/component";
import type { BattleType } from "../battle_const";

/** Adds up what each general dealt, took and regained. */
@component("BattleStatistics")
export class BattleStatistics extends BaseComponent {
  static ins?: BattleStatistics;

  override onLoad(): void {
    BattleStatistics.ins = this;
  }

  override onDestroy(): void {
    if (BattleStatistics.ins === this) BattleStatistics.ins = undefined;
  }

  initBattle(_battleType: BattleType): void {}

  resetAll(): void {}

  onObjectExport(_fid: number, _value: number): void {}

  onObjectHurt(_fid: number, _hurt: number, _shieldVal: number): void {}

  onObjGainCure(_fid: number, _value: number): void {}

  onObjGainSheild(_fid: number, _value: number): void {}
}
