import type { Button } from "#engine/input/button";
import { stopTweens, tween } from "#engine/motion/tween";

const APART = 144;

/** Puts the shown ones of a result's two buttons side by side or in the middle, and fades them in. */
export function presentButtons(exit: Button, next: Button, seconds: number, onShown?: (button: Button) => void): void {
  const apart = exit.node.active && next.node.active ? APART : 0;
  exit.node.x = 0 - apart;
  next.node.x = apart;
  for (const button of [exit, next]) {
    stopTweens(button.node);
    button.node.opacity = 0;
    tween(button.node)
      .to(seconds, { opacity: 255 })
      .call(() => onShown?.(button))
      .start();
  }
}
