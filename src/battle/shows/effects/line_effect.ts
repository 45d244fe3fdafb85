import type { PrefabAsset } from "#engine/assets/assets";
import type { Vec2 } from "#engine/scene/geometry";
import { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { MapUtil } from "../../map_util";
import type { FightObject } from "../../objects/fight_object";
import { degreesTo, playEffect } from "./playing";

/** A beam reaches a little past the centre of its target. */
const REACH = 1.1;

export type LineEnd = (line: LineEffect, name: string, target: FightObject) => void;

/** A beam from a caster to a target: a single flash, or one that follows both until it is finished. */
export class LineEffect extends Node {
  readonly effectId: string;
  private readonly _aniNode: Node;
  /** The beam's length at scale 1. */
  private readonly _baseLength: number;
  private readonly _offset: Vec2;
  private _caster?: FightObject;
  private _target?: FightObject;
  private _onceCallback?: LineEnd;

  constructor(
    key: string,
    prefab: PrefabAsset,
    caster: FightObject,
    target: FightObject,
    offset: Vec2,
    private readonly _isContinue: boolean,
  ) {
    super();
    this.effectId = prefab.data.name;
    this._offset = { x: offset.x, y: offset.y };
    this._aniNode = this.addChild(instantiate(prefab));
    this._baseLength = this._aniNode.width || 1;
    this.reset(key, caster, target);
  }

  reset(key: string, caster: FightObject, target: FightObject): void {
    this.name = key;
    this._caster = caster;
    this._target = target;
    // Aimed even at the dead: a used line would else flash where it was before.
    this.stretch(caster.node, target.node);
  }

  play(onEnd?: LineEnd): void {
    this._onceCallback = onEnd;
    playEffect(this._aniNode, this._isContinue ? undefined : () => this.onEffectPlayFinish());
  }

  battleHeartbeat(_dt: number): void {
    if (this._isContinue) this.calScaleAndAngle();
  }

  calScaleAndAngle(): void {
    if (this._caster && this._target && !this._target.isDie) this.stretch(this._caster.node, this._target.node);
  }

  onEffectPlayFinish(): void {
    if (this._target) this._onceCallback?.(this, this.effectId, this._target);
  }

  override destroy(): void {
    this._caster = this._target = undefined;
    super.destroy();
  }

  private stretch(from: Vec2, to: Vec2): void {
    this.setPosition(from.x + this._offset.x, from.y + this._offset.y);
    this._aniNode.angle = degreesTo(this, to);
    this._aniNode.setScale((MapUtil.getDist(this.x, this.y, to.x, to.y) / this._baseLength) * REACH, 1);
  }
}
