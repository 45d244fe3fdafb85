import { BaseView } from "#core/views/base_view";
import { component } from "#engine/scene/component";
import type { BattleType } from "../battle_const";
import { FightType } from "../game_obj_const";
import type { Tile, TilePair } from "../grid";
import type { FightGeneralInfo, FightSoldierInfo } from "../schema";

/** A unit to drop, with its place in the formation. */
export type DropItem = (FightGeneralInfo | FightSoldierInfo) & { dropPos: TilePair };

export interface SoldierDrop {
  centerTile: Tile;
  soldier: FightSoldierInfo;
}

/** All that lies over the map during a fight: clocks, bars, buttons and the list of units to drop. */
@component("BattleUiView")
export class BattleUiView extends BaseView {
  static ins?: BattleUiView;

  override onLoad(): void {
    super.onLoad();
    BattleUiView.ins = this;
  }

  override onDestroy(): void {
    if (BattleUiView.ins === this) BattleUiView.ins = undefined;
  }

  get hasSpeedUp(): boolean {
    return false;
  }

  initBattle(_battleType: BattleType, _frameRate: number, _viewSec: number, _fightSec: number): void {}

  initNextBattle(_frameRate: number, _viewSec: number, _fightSec: number): void {}

  onBattlePrepearEnd(): void {}

  onDropSoldier(): void {}

  onBattleStart(): void {}

  onFightResultUpdate(_percent: number, _stars: number, _starFlags: readonly number[]): void {}

  onBattleEnd(): void {}

  onExitBattle(): void {}

  showKillTips(_killerFid: number, _victimFid: number): void {}

  onBattleFullVectory(): void {}

  onBossHpUpdate(_gid: number, _hp: number, _hpMax: number): void {}

  onBossHpCntUpdate(_layers: number): void {}

  getCurDropType(): FightType {
    return FightType.General;
  }

  getCurDropItem(_autoAdvance: boolean): DropItem | null | undefined {
    return null;
  }

  getSoldiers(): SoldierDrop[] {
    return [];
  }

  onDropItemFinish(_isDropAll: boolean): void {}

  onGeneralPerformSkill(_gid: number): void {}

  onGeneralHpUpdate(_gid: number, _hp: number, _hpMax: number): void {}

  onGeneralEnergyUpdate(_gid: number, _energy: number, _energyMax: number): void {}

  onGeneralDie(_gid: number): void {}
}
