/*
 * Throws one reward box: the first child hops and bounces while the node slides aside, waits,
 * flies to flyPos and destroys itself. It all starts in onEnable, so flyPos must be set before the
 * node becomes active.
 */
import { tween } from "#engine/motion/tween";
import { Component, component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import { random } from "#engine/time/time";

/** A box that springs from the boss, bounces and flies into the chest. */
@component("BattleBoxReward")
export class BattleBoxReward extends Component {
  /** In the world. */
  flyPos: Vec2 = { x: 0, y: 0 };

  override onEnable(): void {
    this.fly();
  }

  private fly(): void {
    const { node } = this;
    const higher = random() * 50;
    const aside = (150 + random() * 200) * (random() < 0.5 ? 1 : -1);
    tween(node.children[0]!)
      .by(0.3, { y: 80 + higher }, { easing: "backOut" })
      .by(0.3, { y: -80 }, { easing: "bounceOut" })
      .start();
    // The target is converted to the parent's space while the chain is built, so a later change of
    // flyPos does not redirect the flight.
    tween(node)
      .by(0.4, { x: aside })
      .delay(0.3)
      .to(0.3, node.parent!.toLocal(this.flyPos))
      .call(() => node.destroy())
      .start();
  }
}
