import { component } from "#engine/scene/component";
import { ProgressBar } from "#engine/drawing/progress_bar";
import type { Sprite } from "#engine/drawing/sprite";

/** A progress bar with a second bar on top, for two values at a time. */
@component("MultiProgressBar")
export class MultiProgressBar extends ProgressBar {
  topBar: Sprite | null = null;
  private topBarLength = 0;

  /** The full length of the bar, and of the one on top if that differs. */
  setBarLength(length: number, topLength = 0): void {
    this.node.width = length;
    this.totalLength = length;
    this.topBarLength = topLength || length;
    this.progress = 0;
  }

  updateProgress(progress: number, topRatio: number): void {
    this.progress = progress;
    if (this.topBar) this.topBar.node.width = this.topBarLength * topRatio;
  }
}
