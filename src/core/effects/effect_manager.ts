import type { Node } from "#engine/scene/node";
import { ActionEffect } from "./action_effect";
import { EffectBase } from "./effect_base";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { ParticleEffect } from "./particle_effect";
import { SpineEffect } from "./spine_effect";

export enum EffectType {
  /** A prefab below "effect/" with an animation. */
  ACTION = 0,
  /** A figure; the name is its path. */
  SPINE = 1,
  /** Starts nothing. */
  FRAMEANI = 2,
  PARTICLE = 3,
}

interface EffectKinds {
  [EffectType.ACTION]: ActionEffect;
  [EffectType.SPINE]: SpineEffect;
  [EffectType.FRAMEANI]: null;
  [EffectType.PARTICLE]: ParticleEffect;
}

/** Starts the small animated effects of every screen: bursts, glows, halos. They end by themselves or with their view. */
export class EffectManager {
  private static instance?: EffectManager;
  static get Instance(): EffectManager {
    return (EffectManager.instance ??= new EffectManager());
  }

  /** The effects that change their speed with the factor, by id. */
  private readonly effectMap = new Map<number, EffectBase>();
  /** The endless effect below each parent. */
  private readonly effectCache = new WeakMap<Node, EffectBase>();

  private constructor() {
    EventManager.Instance.on(EventConfig.ADD_GLOBAL_SPEED, this.addGlobalSpeedEffect, this);
    EventManager.Instance.on(EventConfig.REMOVE_GLOBAL_SPEED, this.removeGlobalSpeedEffect, this);
  }

  /**
   * Plays an effect below the parent and returns its handle. A count of 0 plays until the handle or the view is
   * destroyed; one parent has one such effect, so another one ends it. The three unused arguments change nothing.
   */
  showEft<T extends EffectType>(
    name: string,
    playCount: number,
    onComplete: (() => void) | null | undefined,
    type: T,
    parent?: Node | null,
    _flag = true,
    _first = 0,
    _second = 0,
    destroyWhenDone = true,
  ): EffectKinds[T] {
    const effect = make(type);
    if (effect) {
      if (playCount === 0 && parent) {
        this.effectCache.get(parent)?.destroy();
        this.effectCache.set(parent, effect);
      }
      effect.play(name, {
        playCount,
        onComplete,
        followSpeed: true,
        parent,
        destroyWhenDone: destroyWhenDone || type !== EffectType.ACTION,
      });
    }
    return effect as EffectKinds[T];
  }

  /** Lets every effect that follows the factor play this many times as fast as it was made. */
  setAllSpeed(factor: number): void {
    EffectBase.globalSpeed = factor;
    for (const effect of this.effectMap.values()) effect.setMulteSpeed();
  }

  addGlobalSpeedEffect(id: number, effect: EffectBase): void {
    this.effectMap.set(id, effect);
  }
  removeGlobalSpeedEffect(id: number): void {
    this.effectMap.delete(id);
  }

  /** Ends the endless effects below a view that is being destroyed. */
  onViewDestroy(node: Node): void {
    node.walk((below) => this.checkAndDelete(below));
  }

  checkAndDelete(node: Node): void {
    this.effectCache.get(node)?.destroy();
    this.effectCache.delete(node);
  }
}

function make(type: EffectType): EffectBase | null {
  if (type === EffectType.ACTION) return new ActionEffect();
  if (type === EffectType.SPINE) return new SpineEffect();
  return type === EffectType.PARTICLE ? new ParticleEffect() : null;
}
