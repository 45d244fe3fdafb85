import { component } from "#engine/scene/component";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { stopTweens, tween } from "#engine/motion/tween";
import { BaseView } from "./base_view";
import { BindView } from "./bind_view";

/** How a loading screen is opened. */
export interface LoadingParams {
  /** The bar runs by itself. */
  autoProgress?: boolean;
  /** Over this many seconds, 5 by default. */
  finishTime?: number;
}

/** Shows how far a longer load has come; whoever loads reaches it through `ins`. */
@component("LoadingView")
export class LoadingView extends BaseView {
  /** The one on the screen. */
  static ins: LoadingView | null = null;

  @BindView(ProgressBar) barLoading!: ProgressBar;

  override onLoad(): void {
    super.onLoad();
    LoadingView.ins = this;
  }

  override start(): void {
    const { autoProgress, finishTime = 5 } = (this.viewParams ?? {}) as LoadingParams;
    this.barLoading.progress = 0;
    if (autoProgress) tween(this.barLoading).to(finishTime, { progress: 1 }).start();
  }

  /** From 0 to 1, or done. */
  updateProgress(value: number, finished = false): void {
    this.barLoading.progress = finished ? 1 : value;
  }

  loadingFinish(): void {
    stopTweens(this.barLoading);
    this.barLoading.progress = 1;
  }

  override onDestroy(): void {
    super.onDestroy();
    stopTweens(this.barLoading);
    if (LoadingView.ins === this) LoadingView.ins = null;
  }
}
