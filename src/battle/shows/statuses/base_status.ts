import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { StatusType } from "../../battle_const";
import type { AddStatusCmd } from "../../commands";
import type { FightObject } from "../../objects/fight_object";
import { BattleEffectManager } from "../battle_effect_manager";
import { ZERO } from "../effects/playing";
import type { BuffRow } from "../tables/buffs";

/** Pixels from one sign above a head to the next. */
const SLOT = 30;

/** Shows one status as a looping effect on its owner, who makes it and tells it when it comes and goes. */
export class BaseStatus {
  protected readonly _config: BuffRow | undefined;
  protected _obj: FightObject | undefined;
  protected _objActionNode: Node | undefined;
  protected _buffEff: string | undefined;
  /** Its place in the row above the head, from 1. */
  private _topHeadBuffIndex = 0;

  constructor(
    private readonly _id: number,
    private readonly _type: string,
    private readonly _stype: StatusType,
    private readonly _info: AddStatusCmd,
    owner: FightObject,
  ) {
    this._config = TableManager.Instance.getTable(TableConfig.INFO_BUFFS, _type);
    this._obj = owner;
    this._objActionNode = owner.getActionNode();
    this._buffEff = _stype === StatusType.Negative ? this._config?.effect_negative : this._config?.effect;
  }

  /** Statuses that share it show one effect between them. */
  get uniqueId(): string {
    return `${this._type}_${this._stype}`;
  }
  get id(): number {
    return this._id;
  }
  get type(): string {
    return this._type;
  }
  get buffArgs(): number[] | undefined {
    return this._info.args;
  }
  get isTopHeadBuff(): boolean {
    return this._config?.topHead === 1;
  }

  onAdd(): void {
    this.loop(this.getEffectOffset());
  }

  onRemove(): void {
    if (this._obj && this._buffEff) BattleEffectManager.ins.onObjRemoveLoopEff(this._obj.fid, this._buffEff, this.uniqueId);
  }

  getEffectOffset(): Vec2 {
    if (!this._obj || !this.isTopHeadBuff) return ZERO;
    return { x: (this._topHeadBuffIndex - 1 - (this._obj.topHeadBuffCont - 1) / 2) * SLOT, y: this._obj.size.height / 2 + 10 };
  }

  updateTopHeadBuffIndex(slot: number): void {
    this._topHeadBuffIndex = slot;
    if (this._obj && this._buffEff)
      BattleEffectManager.ins.updateTopHeadBuffPos(this._obj, this._buffEff, this.uniqueId, this.getEffectOffset());
  }

  /** The status has hurt somebody. */
  performHurt(_victim: FightObject): void {}

  reset(): void {
    this._obj = this._objActionNode = undefined;
  }

  protected loop(offset: Vec2, scale = 1): void {
    if (!this._obj || !this._objActionNode || !this._buffEff) return;
    BattleEffectManager.ins.onObjAddLoopEff(this._obj, this._buffEff, this.uniqueId, this._objActionNode, offset, 0, scale);
  }
}
