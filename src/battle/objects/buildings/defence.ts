import { AudioManager } from "#core/audio/audio_manager";
import type { Tile } from "../../grid";
import { Building } from "./building";

/** Where beams and bolts leave a tower. */
export const TOWER_TOP = { x: 0, y: 30 } as const;

/** What the six towers share: the effects and the sound of their template. */
export class Defence extends Building {
  protected _performEffect = "";
  protected _projectile = "";
  protected _hurtEffect = "";
  protected _atkSound = "";

  override initBuilding(fid: number, bid: number, tid: number, grade: number, tile: Tile, extra?: string): void {
    super.initBuilding(fid, bid, tid, grade, tile, extra);
    this._performEffect = this._resInfo?.performEffect ?? "";
    this._projectile = this._resInfo?.projectile ?? "";
    this._hurtEffect = this._resInfo?.hurtEffect ?? "";
    this._atkSound = this._resInfo?.atkSound ?? "";
  }

  protected playAtkSound(): void {
    if (this._atkSound) AudioManager.ins.playSound(this._atkSound);
  }
}
