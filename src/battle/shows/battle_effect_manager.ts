import type { PrefabAsset } from "#engine/assets/assets";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { random } from "#engine/time/time";
import { type BattleType, EffectLayer } from "../battle_const";
import { battlePace } from "../battle_pace";
import { battleTimers } from "../battle_timers";
import { MAP_HEIGHT, MAP_WIDTH } from "../grid";
import type { FightObject } from "../objects/fight_object";
import { AtkEffect } from "./effects/atk_effect";
import { type FlyEnd, FlyWeapon } from "./effects/fly_weapon";
import { LineEffect } from "./effects/line_effect";
import { playEffect, stopEffect, ZERO } from "./effects/playing";
import { Pools } from "./effects/pools";

/** One factor, or one for each axis. */
export type Scale = number | Vec2;
/** `null` comes along when there was nothing to play. */
export type EffectEnd = (key: string, name: string, node?: null) => void;
export type TargetEffectEnd = (key: string, name: string, target: FightObject) => void;

/** Where an effect is put; angles are degrees. */
interface Placing {
  parent: Node | undefined;
  at?: Vec2;
  angle?: number;
  scale?: Scale;
}

const SEPARATOR = "&_&";
const IDLE_NODES = 3;
const FIREWORK = "tx_jn_ty_bao";

const keyOf = (fid: number, name: string, tag: string | number): string => `${fid}${SEPARATOR}${name}${SEPARATOR}${tag}`;
const nameIn = (key: string): string => key.split(SEPARATOR)[1]!;

/** The keys of what hangs on each unit. */
class KeysByUnit extends Map<number, Set<string>> {
  add(fid: number, key: string): void {
    this.set(fid, (this.get(fid) ?? new Set<string>()).add(key));
  }
  drop(fid: number, key: string): void {
    if (this.get(fid)?.delete(key) && !this.get(fid)!.size) this.delete(fid);
  }
}

/** Owns all that a battle shows in passing: effects, slashes, shots and beams. Whoever waits for one that is missing is called at once. */
export class BattleEffectManager {
  private static instance?: BattleEffectManager;
  static get ins(): BattleEffectManager {
    return (BattleEffectManager.instance ??= new BattleEffectManager());
  }

  /** While the replay catches up, shots arrive without flying. */
  doChaseFrame = false;
  battleType?: BattleType;
  private battleStart = false;
  private bottomLayer?: Node;
  private topLayer?: Node;
  private readonly prefabs = new Map<string, PrefabAsset>();

  /** All that is on show. Keys may be shared, so the battle's end goes by this. */
  private readonly shown = new Set<Node>();
  /** Looping effects and continuous lines by key. */
  private readonly effectRef = new Map<string, Node>();
  private readonly lineEffRef = new Map<string, LineEffect>();
  private readonly targetLoopEffects = new KeysByUnit();
  private readonly casterLineEffects = new KeysByUnit();
  private readonly targetLineEffects = new KeysByUnit();
  private readonly effCallback = new Map<string, EffectEnd>();

  private readonly effectPool = new Pools<string>(IDLE_NODES);
  private readonly atkEffectPool = new Pools<string, AtkEffect>(IDLE_NODES);
  private readonly flyWeaponPool = new Pools<string, FlyWeapon>(IDLE_NODES);
  private readonly lineEffPool = new Pools<string, LineEffect>(IDLE_NODES);

  initBattle(battleType: BattleType, bottomLayer: Node, topLayer: Node): void {
    this.battleType = battleType;
    this.bottomLayer = bottomLayer;
    this.topLayer = topLayer;
  }

  /** The battle's resources own the references; these are only lent. The first prefab of a name stays. */
  addEffectPrefabs(prefabs?: readonly PrefabAsset[]): void {
    for (const prefab of prefabs ?? []) if (!this.prefabs.has(prefab.data.name)) this.prefabs.set(prefab.data.name, prefab);
  }

  removeEffectPrefabs(names: readonly string[]): void {
    for (const name of names) this.prefabs.delete(name);
  }

  removeAllEffectPrefabs(): void {
    this.prefabs.clear();
  }

  getEffectPrefab(name: string): PrefabAsset | undefined {
    return this.prefabs.get(name);
  }

  /** Once, below a node of the unit. */
  objOnceEffect(obj: FightObject, name: string, parent: Node, offset?: Vec2, angle?: number, scale?: Scale, onEnd?: EffectEnd): void {
    this.playOnce(keyOf(obj.fid, name, battlePace.curBattleFrame), { parent, at: offset, angle, scale }, onEnd);
  }

  /** Once, above all units, where this one stands now. */
  objPosOnceEffect(obj: FightObject, name: string, offset: Vec2 = ZERO, angle?: number, scale?: Scale, onEnd?: EffectEnd): void {
    const at = { x: obj.node.x + offset.x, y: obj.node.y + offset.y };
    this.playOnce(keyOf(obj.fid, name, battlePace.curBattleFrame), { parent: this.topLayer, at, angle, scale }, onEnd);
  }

  playSceneOnceEffect(caster: FightObject, name: string, at: Vec2, scale?: Scale, onEnd?: EffectEnd, layer?: EffectLayer): void {
    this.playOnce(keyOf(caster.fid, name, 10000 * at.x + at.y), { parent: this.layer(layer), at, scale }, onEnd);
  }

  /** Loops until it is removed or the unit dies. */
  onObjAddLoopEff(obj: FightObject, name: string, tag: string, parent: Node, offset?: Vec2, angle?: number, scale?: Scale): void {
    const key = keyOf(obj.fid, name, tag);
    if (this.playLoop(key, { parent, at: offset, angle, scale })) this.targetLoopEffects.add(obj.fid, key);
  }

  updateTopHeadBuffPos(obj: FightObject, name: string, tag: string, at: Vec2): void {
    this.effectRef.get(keyOf(obj.fid, name, tag))?.setPosition(at.x, at.y);
  }

  onObjRemoveLoopEff(fid: number, name: string, tag: string): void {
    const key = keyOf(fid, name, tag);
    this.targetLoopEffects.drop(fid, key);
    this.stopLoop(key);
  }

  /** Loops on the map until it is removed, also beyond its caster's death. */
  playSceneLoopEffect(caster: FightObject, name: string, tag: string, at: Vec2, layer?: EffectLayer): void {
    this.playLoop(keyOf(caster.fid, name, tag), { parent: this.layer(layer), at });
  }

  removeSceneLoopEffect(fid: number, name: string, tag: string): void {
    this.stopLoop(keyOf(fid, name, tag));
  }

  /** A slash, each time of a slightly different shape. */
  onObjAttack(attacker: FightObject, target: FightObject, name: string, parent: Node, offset: Vec2 = ZERO, onEnd?: TargetEffectEnd): void {
    const key = keyOf(attacker.fid, name, target.fid);
    const slash =
      this.atkEffectPool.take(name) ??
      this.make(name, `---- 不存在刀光 prefab ${name} ----`, (prefab) => new AtkEffect(key, prefab, attacker, target, offset));
    if (!slash) return onEnd?.(key, name, target);
    slash.reset(key, attacker, target);
    slash.setScale(1.2 - 0.4 * random(), 0.8 + 0.4 * random());
    this.show(slash, parent);
    slash.play(() => {
      onEnd?.(key, name, target);
      this.putAway(slash, name, this.atkEffectPool);
    });
  }

  /** `speed` is in pixels a second; 0 or none is that of an arrow. */
  onObjShoot2Target<Target extends FlyEnd = FightObject>(
    caster: FightObject,
    target: Target,
    name: string,
    animated = false,
    startOffset?: Vec2,
    speed?: number,
    onArrival?: (name: string, target: Target) => void,
    layer?: EffectLayer,
  ): void {
    if (this.doChaseFrame) return onArrival?.(name, target);
    const shot =
      this.flyWeaponPool.take(name) ??
      this.make(name, `---- 不存在子弹 prefab ${name} ----`, (prefab) => new FlyWeapon(name, prefab, animated));
    if (!shot) return onArrival?.(name, target);
    shot.init(caster, caster, target, startOffset, speed);
    this.show(shot, this.layer(layer));
    shot.fly(() => {
      onArrival?.(name, target);
      battleTimers.after(1, () => {
        if (this.battleStart) this.putAway(shot, name, this.flyWeaponPool);
      });
    });
  }

  onObjShoot2Pos(
    caster: FightObject,
    at: Vec2,
    name: string,
    animated = false,
    startOffset?: Vec2,
    speed?: number,
    onArrival?: (name: string, at: Vec2) => void,
    layer?: EffectLayer,
  ): void {
    this.onObjShoot2Target(caster, { x: at.x, y: at.y }, name, animated, startOffset, speed, onArrival, layer);
  }

  line2TargetOnce(
    caster: FightObject,
    target: FightObject,
    name: string,
    offset?: Vec2,
    onEnd?: TargetEffectEnd,
    layer?: EffectLayer,
  ): void {
    const key = keyOf(caster.fid, name, target.fid);
    const line = this.takeLine(key, caster, target, { offset, layer, continuous: false });
    if (!line) return onEnd?.(key, name, target);
    line.play(() => {
      onEnd?.(key, name, target);
      this.putAway(line, name, this.lineEffPool);
    });
  }

  /** Joins the two until `line2TargetFinish` or the death of either. */
  line2TargetContinue(caster: FightObject, target: FightObject, name: string, offset?: Vec2, layer?: EffectLayer): void {
    const key = keyOf(caster.fid, name, target.fid);
    if (this.lineEffRef.has(key) || caster.isDie || target.isDie) return;
    const line = this.takeLine(key, caster, target, { offset, layer, continuous: true });
    if (!line) return;
    this.lineEffRef.set(key, line);
    this.casterLineEffects.add(caster.fid, key);
    this.targetLineEffects.add(target.fid, key);
    line.play();
  }

  line2TargetFinish(casterFid: number, name: string, targetFid: number): void {
    const key = keyOf(casterFid, name, targetFid);
    const line = this.lineEffRef.get(key);
    this.lineEffRef.delete(key);
    this.casterLineEffects.drop(casterFid, key);
    this.targetLineEffects.drop(targetFid, key);
    if (line) this.putAway(line, name, this.lineEffPool);
  }

  /** What loops on the unit and the lines from it and to it vanish at once. */
  onObjDie(fid: number): void {
    for (const key of this.targetLoopEffects.get(fid) ?? []) this.stopLoop(key);
    this.targetLoopEffects.delete(fid);
    for (const key of [...(this.casterLineEffects.get(fid) ?? []), ...(this.targetLineEffects.get(fid) ?? [])]) {
      const [caster, name, target] = key.split(SEPARATOR);
      this.line2TargetFinish(Number(caster), name!, Number(target));
    }
  }

  battleHeartbeat(dt: number): void {
    for (const line of this.lineEffRef.values()) line.battleHeartbeat(dt);
  }

  /** Fireworks. They outlast the battle's end, which follows on their heels. */
  onBattleFullVectory(): void {
    const fire = (): void => {
      const [prefab, layer] = [this.prefabs.get(FIREWORK), this.topLayer];
      if (!prefab || !layer?.isValid) return;
      const firework = instantiate(prefab);
      firework.setPosition(random() * (layer.width || MAP_WIDTH), 360 + random() * (layer.height || MAP_HEIGHT));
      firework.setScale(3);
      playEffect(layer.addChild(firework), () => firework.destroy());
    };
    battleTimers.every(0.2, fire, { times: 4 });
  }

  onBattleStart(): void {
    this.battleStart = true;
  }

  /** Ends every node; the prefabs stay for the next fight. */
  onBattleEnd(): void {
    this.battleStart = false;
    for (const node of this.shown) {
      node.removeFromParent();
      node.destroy();
    }
    for (const list of [this.shown, this.effectRef, this.lineEffRef, this.effCallback]) list.clear();
    for (const keys of [this.targetLoopEffects, this.casterLineEffects, this.targetLineEffects]) keys.clear();
    for (const pool of [this.effectPool, this.atkEffectPool, this.flyWeaponPool, this.lineEffPool]) pool.clear();
  }

  onExitBattle(): void {
    this.onBattleEnd();
    this.prefabs.clear();
    BattleEffectManager.instance = undefined;
  }

  private layer(layer?: EffectLayer): Node | undefined {
    return layer === EffectLayer.Bottom ? this.bottomLayer : this.topLayer;
  }

  private make<T>(name: string, complaint: string, from: (prefab: PrefabAsset) => T): T | undefined {
    const prefab = this.prefabs.get(name);
    if (!prefab) console.error(complaint);
    return prefab && from(prefab);
  }

  private show(node: Node, parent: Node | undefined): void {
    this.shown.add(node);
    parent?.addChild(node);
  }

  private putAway<T extends Node>(node: T, name: string, pool: Pools<string, T>): void {
    if (this.shown.delete(node)) pool.put(name, node);
  }

  private takeEffect(key: string, { parent, at = ZERO, angle = 0, scale = 1 }: Placing): Node | undefined {
    const name = nameIn(key);
    const node = this.effectPool.take(name) ?? this.make(name, `---- 不存在特效 ${name} ----`, instantiate);
    if (!node) return undefined;
    node.name = key;
    node.setPosition(at.x, at.y);
    node.angle = angle;
    if (typeof scale === "number") node.setScale(scale);
    else node.setScale(scale.x, scale.y);
    this.show(node, parent);
    return node;
  }

  private playOnce(key: string, placing: Placing, onEnd?: EffectEnd): void {
    const name = nameIn(key);
    const node = this.takeEffect(key, placing);
    if (!node) return onEnd?.(key, name, null);
    if (onEnd && !this.effCallback.has(key)) this.effCallback.set(key, onEnd);
    playEffect(node, () => {
      this.putAway(node, name, this.effectPool);
      const waiting = this.effCallback.get(key);
      this.effCallback.delete(key);
      waiting?.(key, name);
    });
  }

  private playLoop(key: string, placing: Placing): boolean {
    // Nothing could remove an earlier one of the same key any more.
    this.stopLoop(key);
    const node = this.takeEffect(key, placing);
    if (!node) return false;
    this.effectRef.set(key, node);
    playEffect(node);
    return true;
  }

  private stopLoop(key: string): void {
    const node = this.effectRef.get(key);
    if (!node) return;
    this.effectRef.delete(key);
    stopEffect(node);
    this.putAway(node, nameIn(key), this.effectPool);
  }

  private takeLine(
    key: string,
    caster: FightObject,
    target: FightObject,
    { offset = ZERO, layer, continuous }: { offset?: Vec2; layer?: EffectLayer; continuous: boolean },
  ): LineEffect | undefined {
    const name = nameIn(key);
    const line =
      this.lineEffPool.take(name) ??
      this.make(name, `不存在特效 ${name}`, (prefab) => new LineEffect(key, prefab, caster, target, offset, continuous));
    if (!line) return undefined;
    line.reset(key, caster, target);
    this.show(line, this.layer(layer));
    return line;
  }
}
