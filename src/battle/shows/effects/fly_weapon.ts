import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { restartParticles, stopParticles } from "#engine/motion/particles";
import { tween } from "#engine/motion/tween";
import type { Vec2 } from "#engine/scene/geometry";
import { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { battlePace } from "../../battle_pace";
import { GRID_HEIGHT } from "../../grid";
import { MapUtil } from "../../map_util";
import type { FightObject } from "../../objects/fight_object";
import { degreesTo, playEffect, stopEffect, ZERO } from "./playing";

/** Where a shot starts or ends. */
export type FlyEnd = FightObject | Vec2;
type Arrival = (shot: FlyWeapon, target: FlyEnd, progress: 1) => void;

export const isFightObject = (end: FlyEnd): end is FightObject => "fid" in end;
const placeOf = (end: FlyEnd): Vec2 => (isFightObject(end) ? end.node : end);
const keyOf = (end: FlyEnd): number => (isFightObject(end) ? end.fid : end.x * 100000 + end.y);

/** A shot. It flies to where its target stood at the launch; its picture points along the x axis. */
export class FlyWeapon extends Node {
  /** Pixels a second. */
  private static defaultSpeed = 0;

  unitKey = "";
  running = false;
  caster?: FightObject;
  private target?: FlyEnd;
  private compCb?: Arrival;
  private targetPos: Vec2 = ZERO;
  private totleFlyTime = 0;
  private readonly aniNode: Node;

  constructor(
    name: string,
    prefab: PrefabAsset,
    private readonly animated: boolean,
  ) {
    super(name);
    this.aniNode = this.addChild(instantiate(prefab));
  }

  /** Prepares a flight, of a new shot or of a used one. `speed` is in pixels a second; 0 is that of an arrow. */
  init(caster: FightObject, from: FlyEnd, target: FlyEnd, startOffset: Vec2 = ZERO, speed = 0): void {
    this.caster = caster;
    this.target = target;
    this.unitKey = [this.name, keyOf(from), keyOf(target), battlePace.curBattleFrame].join("_");
    this.active = false;
    FlyWeapon.defaultSpeed ||= (TableManager.Instance.getTable(TableConfig.INFO_BATTLE_MISC, 1)?.bullet_fly_speed ?? 18) * GRID_HEIGHT;
    const start = { x: placeOf(from).x + startOffset.x, y: placeOf(from).y + startOffset.y };
    const { x, y } = placeOf(target);
    this.targetPos = { x, y };
    this.angle = degreesTo(start, this.targetPos);
    const muzzle = MapUtil.getForwardPos(start, this.angle);
    this.setPosition(muzzle.x, muzzle.y);
    this.totleFlyTime = (MapUtil.getDist(this.x, this.y, x, y) / (speed || FlyWeapon.defaultSpeed)) * battlePace.timeScale;
    this.opacity = 255;
  }

  fly(onArrival: Arrival): void {
    this.compCb = onArrival;
    this.active = true;
    this.running = true;
    if (this.animated) playEffect(this.aniNode);
    else restartParticles(this.aniNode);
    tween<Node>(this)
      .to(this.totleFlyTime, this.targetPos)
      .call(() => this.flyToTarget())
      .delay(0.5)
      .call(() => this.removeFromParent())
      .start();
  }

  flyToTarget(): void {
    this.running = false;
    stopEffect(this.aniNode);
    if (this.target) this.compCb?.(this, this.target, 1);
    if (!this.isValid) return;
    this.opacity = 0;
    stopParticles(this.aniNode);
  }

  override destroy(): void {
    this.caster = this.target = this.compCb = undefined;
    super.destroy();
  }
}
