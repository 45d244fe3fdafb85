import { Animation, AnimationEvent } from "#engine/motion/animation";
import { restartParticles } from "#engine/motion/particles";
import { Component, component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { random } from "#engine/time/time";
import { MapUtil } from "../../map_util";

export const ZERO: Readonly<Vec2> = { x: 0, y: 0 };

/** The direction from one point to another, in degrees. */
export const degreesTo = (from: Vec2, to: Vec2): number => MapUtil.rad2Angle(MapUtil.getRadian2(from.x, from.y, to.x, to.y));

/** The point that lies so far from one point in the direction of another. */
export const pointTowards = (from: Vec2, to: Vec2, distance: number): Vec2 => ({
  ...MapUtil.getForwardPos(from, degreesTo(from, to), distance),
});

export const randomAngle = (): number => 360 * random();

/** Starts an effect from its beginning. With `onEnd` it plays once, even if it was made to loop. */
export function playEffect(effect: Node, onEnd?: () => void): void {
  try {
    restartParticles(effect);
  } catch (error) {
    console.error("resetSystem err", error);
  }
  const animation = effect.getComponent(Animation);
  const state = animation?.play();
  if (!animation || !state) return onEnd?.();
  state.wrapMode = state.clip.data.loop && !onEnd ? "loop" : "once";
  animation.events.clear();
  if (onEnd) animation.events.on(AnimationEvent.FINISHED, onEnd, undefined, true);
}

export function stopEffect(effect: Node): void {
  effect.getComponent(Animation)?.stop();
}

/** On effects that have an above and a below, such as flames and rain: they stand straight, however their caller turns them. */
@component("Upright")
export class Upright extends Component {
  override onEnable(): void {
    this.node.angle = 0;
  }
}
