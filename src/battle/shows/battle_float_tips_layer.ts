import { BaseComponent } from "#core/views/base_component";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { BattleType, FloatType, MechFontKeys } from "../battle_const";

/** The numbers and words that rise above units. */
@component("BattleFloatTipsLayer")
export class BattleFloatTipsLayer extends BaseComponent {
  static ins?: BattleFloatTipsLayer;

  override onLoad(): void {
    BattleFloatTipsLayer.ins = this;
  }

  override onDestroy(): void {
    if (BattleFloatTipsLayer.ins === this) BattleFloatTipsLayer.ins = undefined;
  }

  enableTips = true;

  get minFloatValue(): number {
    return 0;
  }

  init(_battleType: BattleType): void {}

  hurtFloat(_type: FloatType, _text: string, _position: Vec2, _small?: boolean): void {}

  mechFloat(_letter: MechFontKeys, _position: Vec2, _small?: boolean): void {}
}
