import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { Button, ButtonEvent } from "#engine/input/button";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { JumpViewUtils } from "../jumps/jump_view_utils";
import type { Way } from "./way";

/** When a button is there at all. */
const conditions: Readonly<Record<NonNullable<Way["when"]>, (lock: string) => boolean>> = {
  open: (lock) => !lock,
  live: () => !ClientConfig.isVerify,
};

/** A button that leads to a screen as its layout says; the main screen keeps it up to date. */
@component("WayIn")
export class WayIn extends Component implements Way {
  view?: Way["view"];
  jump?: Way["jump"];
  lock?: Way["lock"];
  red?: Way["red"];
  when?: Way["when"];
  /** The node of its red dot. */
  mark?: Node;

  override onLoad(): void {
    this.node.on(ButtonEvent.CLICK, this.enter, this);
  }

  /** The paths of its red dot. */
  get dots(): string[] {
    return [this.red ?? []].flat().map((key) => RedDotConfig[key]);
  }

  /** What the player still needs, or an empty text. */
  private get missing(): string {
    return this.lock ? Tools.openLock(this.lock) : "";
  }

  showLock(): void {
    const { missing, when } = this;
    this.node.active = !when || conditions[when](missing);
    this.getComponent(Button)!.gray = !!missing;
    // Cream that has only lost its colour would be brighter than before.
    this.node.opacity = missing ? 150 : 255;
    this.showRed();
  }

  showRed(): void {
    // News behind a locked button can't be looked at.
    if (this.mark) this.mark.active = !this.missing && this.dots.some((path) => RedDotManager.Instance.isRedDot(path));
  }

  private enter(): void {
    const { missing, jump, view } = this;
    playClick();
    if (jump) JumpViewUtils[jump]();
    else if (missing) TipsManager.Instance.showTips(missing);
    else if (view) void ViewManager.Instance.showView(ViewConfig[view]);
  }
}
