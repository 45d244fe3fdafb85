import type { PrefabAsset } from "#engine/assets/assets";
import type { Vec2 } from "#engine/scene/geometry";
import { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import type { FightObject } from "../../objects/fight_object";
import { degreesTo, playEffect } from "./playing";

/** The slash of a blow from near: it sits on the attacker and points at the target. */
export class AtkEffect extends Node {
  readonly effectId: string;
  private readonly aniNode: Node;
  private target!: FightObject;

  constructor(key: string, prefab: PrefabAsset, caster: FightObject, target: FightObject, offset: Vec2) {
    super();
    this.effectId = prefab.data.name;
    this.aniNode = this.addChild(instantiate(prefab));
    this.setPosition(offset.x, offset.y);
    this.reset(key, caster, target);
  }

  reset(key: string, caster: FightObject, target: FightObject): void {
    this.name = key;
    this.target = target;
    this.angle = degreesTo(caster.node, target.node) - 90;
  }

  play(onEnd: (effect: AtkEffect, name: string, target: FightObject) => void): void {
    playEffect(this.aniNode, () => onEnd(this, this.effectId, this.target));
  }
}
