import { BaseComponent } from "#core/views/base_component";
import { component } from "#engine/scene/component";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { BattleType } from "../battle_const";
import type { FightObject } from "./fight_object";

/** One of the player's generals as the result shows him. */
export interface OverGeneral {
  gid: number;
  hpPercent: number;
  quality: number;
}

/** Holds all that stands on the map, and turns the server's commands into what it does. */
@component("BattleObjectLayer")
export class BattleObjectLayer extends BaseComponent {
  static ins?: BattleObjectLayer;

  override onLoad(): void {
    BattleObjectLayer.ins = this;
  }

  override onDestroy(): void {
    if (BattleObjectLayer.ins === this) BattleObjectLayer.ins = undefined;
  }

  doChaseFrame = false;

  initBattle(_battleType: BattleType): void {
    this.initNextBattle();
  }

  initNextBattle(): void {
    EventManager.Instance.emit(EventConfig.BATTLE_PREPEAR_EDN);
  }

  battleHeartbeat(_dt: number): void {}

  onBattleStart(): void {}

  onBattleEnd(): void {}

  resetAll(): void {}

  onExitBattle(): void {}

  getObjByFid(_id: number): FightObject | undefined {
    return undefined;
  }

  getObjsInCircle(..._area: unknown[]): FightObject[] {
    return [];
  }

  getObjInFrontRect(..._area: unknown[]): FightObject[] {
    return [];
  }

  getGeneralWithOver(): OverGeneral[] {
    return [];
  }
}
