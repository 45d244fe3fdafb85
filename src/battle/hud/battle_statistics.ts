/*
 * Keeps running totals for a fight, keyed by the general's id. The on... methods take single
 * amounts, add them to the maps and raise the matching maximum, which is the largest total of one
 * general and can serve as the full length of a bar. The maps live as long as the component and
 * are emptied by resetAll, so one fight's figures stay until that is called. The current instance
 * is reached through ins.
 */
import { BaseComponent } from "#core/views/base_component";
import { component } from "#engine/scene/component";
import type { BattleType } from "../battle_const";

/** Sums by the id of a general on the map. */
export type Sums = Map<number, number>;

/** Returns the new sum. */
function add(sums: Sums, fid: number, value: number): number {
  const sum = (sums.get(fid) ?? 0) + value;
  sums.set(fid, sum);
  return sum;
}

/** Adds up what each general dealt, took and regained. */
@component("BattleStatistics")
export class BattleStatistics extends BaseComponent {
  static ins?: BattleStatistics;

  battleType?: BattleType;
  readonly objExport: Sums = new Map();
  /** Damage taken: by hit points, by shields, and both together. */
  readonly objHurt: Sums = new Map();
  readonly objSheildSubHurt: Sums = new Map();
  readonly objHurtBarCount: Sums = new Map();
  /** What was regained: hit points, shields, and both together. */
  readonly objGainCure: Sums = new Map();
  readonly objGainSheild: Sums = new Map();
  readonly objCureBarCount: Sums = new Map();
  exportBarMax = 0;
  hurtBarMax = 0;
  cureBarMax = 0;

  override onLoad(): void {
    BattleStatistics.ins = this;
  }

  override onDestroy(): void {
    this.resetAll();
    // A newer instance may have taken the place already, and its reference must survive the end of
    // this one.
    if (BattleStatistics.ins === this) BattleStatistics.ins = undefined;
  }

  initBattle(battleType: BattleType): void {
    this.battleType = battleType;
  }

  resetAll(): void {
    const taken = [this.objHurt, this.objSheildSubHurt, this.objHurtBarCount];
    for (const sums of [this.objExport, ...taken, this.objGainCure, this.objGainSheild, this.objCureBarCount]) sums.clear();
    // The maxima have to fall together with the maps, since elsewhere they are only ever raised.
    this.exportBarMax = this.hurtBarMax = this.cureBarMax = 0;
  }

  onObjectExport(fid: number, value: number): void {
    // Sums only grow here, so comparing the new sum is enough: after 30 and 50 by one general and
    // 60 by another, the sums are 80 and 60 and the maximum is 80.
    if (value > 0) this.exportBarMax = Math.max(this.exportBarMax, add(this.objExport, fid, value));
  }

  onObjectHurt(fid: number, hurt: number, shieldVal = 0): void {
    if (hurt > 0) add(this.objHurt, fid, hurt);
    if (shieldVal > 0) add(this.objSheildSubHurt, fid, shieldVal);
    // A hit of 30 on hit points and 20 on the shield adds 50 to the joint sum, while the two maps
    // above keep the parts.
    if (hurt > 0 || shieldVal > 0) this.hurtBarMax = Math.max(this.hurtBarMax, add(this.objHurtBarCount, fid, hurt + shieldVal));
  }

  onObjGainCure(fid: number, value: number): void {
    this.regain(this.objGainCure, fid, value);
  }

  onObjGainSheild(fid: number, value: number): void {
    this.regain(this.objGainSheild, fid, value);
  }

  private regain(sums: Sums, fid: number, value: number): void {
    add(sums, fid, value);
    this.cureBarMax = Math.max(this.cureBarMax, add(this.objCureBarCount, fid, value));
  }
}
