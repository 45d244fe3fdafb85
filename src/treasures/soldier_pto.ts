import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";

/** The player's soldiers. */
export class SoldierPto {
  /** The kinds that the player has, by id. */
  static readonly soldiers = new Map<number, { grade: number }>();
  static getSoldierData(id: number) {
    return this.soldiers.get(id);
  }

  /** Called once the military feature is open: from then on the soldiers' red dot shows. */
  static doInitEvents(): void {
    this.condUnlockDot = this._condUnlockDot;
  }

  private static _condUnlockDot = false;

  /** A new kind of soldier can be unlocked. */
  static set condUnlockDot(on: boolean) {
    this._condUnlockDot = on;
    if (this._condUnlockDot && !Tools.openLock(UnLockConfig.JS)) RedDotManager.Instance.setRedPointCnt(RedDotConfig.MILITARY_SOLDIER, 1);
  }
}
