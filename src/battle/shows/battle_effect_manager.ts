import type { PrefabAsset } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import type { BattleType } from "../battle_const";

/** Owns all that a battle shows in passing: effects, shots and beams. */
export class BattleEffectManager {
  private static instance?: BattleEffectManager;
  static get ins(): BattleEffectManager {
    return (BattleEffectManager.instance ??= new BattleEffectManager());
  }

  doChaseFrame = false;

  initBattle(_battleType: BattleType, _bottomLayer: Node, _topLayer: Node): void {}

  /** The battle's resources own the references; these are only lent. */
  addEffectPrefabs(_prefabs?: readonly PrefabAsset[]): void {}

  removeEffectPrefabs(_names: readonly string[]): void {}

  removeAllEffectPrefabs(): void {}

  battleHeartbeat(_dt: number): void {}

  onBattleStart(): void {}

  onBattleFullVectory(): void {}

  onObjDie(_fid: number): void {}

  onBattleEnd(): void {}

  onExitBattle(): void {}
}
