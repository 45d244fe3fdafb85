/*
 * Shows the interlude between chapters: the title is set but hidden, the scroll unrolls, and the
 * title fades in on it. A click closes the view.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { Skeleton } from "#engine/motion/skeleton";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { PvePto } from "./pve_pto";
import { chapterTitle } from "./stage_looks";

/** A scroll unrolls and names the chapter that begins. */
@component("ChapterTipView")
export class ChapterTipView extends BaseView {
  @BindView(Label) lblTitle!: Label;
  @BindView(Skeleton) scroll!: Skeleton;
  @BindView(Button) btnClose!: Button;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.lblTitle.text = chapterTitle("-");
    // Opening the view is what tells the server that the interlude has been seen; closing it sends
    // nothing.
    PvePto.rpc_server_pve_trigger_event();
    this.scroll.play("interlude", false);
    const { node } = this.lblTitle;
    // A fade left from an earlier opening would go on changing the opacity set below. The title is
    // fully visible after 0.7 seconds.
    stopTweens(node);
    node.opacity = 0;
    tween(node).delay(0.4).to(0.3, { opacity: 255 }).start();
  }

  override onClickHandler(): void {
    this.closeView();
  }
}
