import { Animation, AnimationEvent, type AnimationState } from "#engine/motion/animation";
import type { PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { EffectBase, type EffectOptions } from "./effect_base";

/** Shown so often that their prefabs stay loaded. */
const staysLoaded = (name: string): boolean => name.startsWith("tx_ui_dz_") || name === "tx_ui_lg_huang";
/** One reference is enough for that. */
const kept = new WeakSet<PrefabAsset>();

/** A prefab "effect/<name>" whose root plays its default animation clip: the kind that nearly every screen uses. */
export class ActionEffect extends EffectBase {
  /** The prefab had no clip to play; such an effect is worth starting anew. */
  isNostate = false;
  private state: AnimationState | null = null;
  /** A speed that was set before the prefab was there. */
  private wishedSpeed: number | null = null;

  /** -1 before the prefab has arrived. */
  get speed(): number {
    return this.state?.speed ?? -1;
  }
  set speed(speed: number) {
    if (this.state) this.state.speed = speed;
    else this.wishedSpeed = speed;
  }

  play(name: string, options: EffectOptions = {}): void {
    if (name === this.name) return;
    this.destroy();
    this.name = name;
    this.options = options;
    this.wishedSpeed = null;
    this.fetch(`effect/${name}`, "prefab", (prefab) => this.show(prefab));
  }

  override destroy(): void {
    super.destroy();
    this.gNode?.destroy();
    this.gNode = null;
    this.state = null;
  }

  private show(prefab: PrefabAsset): void {
    const { parent } = this.options;
    if (!parent?.isValid) return prefab.decRef();
    const node = instantiate(prefab);
    this.gNode = node;
    // However the node ends, by the handle or with its view, the prefab is given back once.
    if (staysLoaded(this.name) && !kept.has(prefab)) kept.add(prefab);
    else this.onNodeEnd(node, () => prefab.decRef());
    parent.addChild(node);
    const animation = node.getComponent(Animation);
    if (!animation) return console.error(`${this.name}:have no Animathion component`);
    const state = animation.getState();
    if (!state) {
      this.isNostate = true;
      return this.complete();
    }
    this.state = state;
    state.repeatCount = this.playCounts || Number.POSITIVE_INFINITY;
    if (this.wishedSpeed !== null) state.speed = this.wishedSpeed;
    this.followSpeed(state.speed);
    animation.events.on(AnimationEvent.FINISHED, () => this.complete());
    animation.play();
  }
}
