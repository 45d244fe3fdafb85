import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { tapGuard } from "#engine/input/tap_guard";
import { stopTweens, tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { random } from "#engine/time/time";
import { BasicPto } from "#player/basic_pto";

/** All in seconds. */
const SLIDE = 0.5;
const DOT = 0.5;
const TIP = 3;
const BAR = 6;
const LONG_WAIT = 10;

/** Three banners that close over the screen while a battle is prepared or left. */
@component("BattleLoadingView")
export class BattleLoadingView extends BaseView {
  static ins?: BattleLoadingView;

  @BindView(Label) lblLoading!: Label;
  @BindView() imgShu!: Node;
  @BindView() imgWei!: Node;
  @BindView() imgWu!: Node;
  @BindView() nodeFoot!: Node;
  @BindView() lblLong!: Node;
  @BindView(Label) lblTips!: Label;
  @BindView(ProgressBar) loadingBar!: ProgressBar;
  @BindView(Label) lblPercent!: Label;

  private readonly homes = new Map<Node, Vec2>();
  private tips: string[] = [];
  private dots = 0;
  private loadingTime = 0;
  private barTime = 0;
  /** The banners are closing, and whether they are to open again at once. */
  private doShowingAction = false;
  private waitingHide = false;
  /** Who waits for them to meet. */
  private readonly waiting: (() => void)[] = [];

  override onLoad(): void {
    BattleLoadingView.ins = this;
    for (const banner of [this.imgShu, this.imgWei, this.imgWu]) this.homes.set(banner, { x: banner.x, y: banner.y });
    this.hideLabels();
    this.hideBar();
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    const level = BasicPto.playerInfo?.grade ?? 1;
    const rows = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_BATTLE_LOAD_TIPS) ?? {});
    this.tips = rows.filter(({ minLv, maxLv }) => minLv <= level && level <= maxLv).map(({ tips }) => tips);
  }

  override onDestroy(): void {
    super.onDestroy();
    if (BattleLoadingView.ins === this) BattleLoadingView.ins = undefined;
    for (const resolve of this.waiting.splice(0)) resolve();
  }

  /** Closes the banners; ends when they have met. */
  showLoading(withBar: boolean): Promise<void> {
    this.doShowingAction = true;
    this.waitingHide = false;
    this.unschedule(this.hideLoading);
    this.slide(true, () => {
      for (const resolve of this.waiting.splice(0)) resolve();
      this.doShowingAction = false;
      if (this.waitingHide) return this.scheduleOnce(this.hideLoading, 0.2);
      this.showLabels();
      if (withBar) this.showBar();
    });
    return new Promise((resolve) => this.waiting.push(resolve));
  }

  /** Opens them, once they have met, and closes the view. */
  hideLoading(): void {
    this.waitingHide = this.doShowingAction;
    if (this.waitingHide) return;
    this.hideLabels();
    this.fillBar(BAR);
    // A bar is seen full for a moment; without one, the empty frame would stand before the opening banners.
    if (this.loadingBar.node.active) this.scheduleOnce(this.hideBar, 0.1);
    else this.hideBar();
    this.slide(false, () => {
      // Whoever still taps doesn't mean what lies behind, such as sending all troops.
      if (tapGuard.isTapping) tapGuard.changesByItself(tapGuard.lastTap);
      this.closeView();
    });
  }

  private slide(closed: boolean, arrived: () => void): void {
    for (const [banner, home] of this.homes) {
      stopTweens(banner);
      const move = tween(banner).to(SLIDE, closed ? { x: 0, y: 0 } : home, { easing: closed ? "quartOut" : "quadIn" });
      if (banner === this.imgWu) move.call(arrived);
      move.start();
    }
  }

  private showLabels(): void {
    this.nodeFoot.active = this.lblLoading.node.active = true;
    this.schedule(this.nextDot, DOT);
    // The cover of a next fight is raised twice, and its tip may be half read.
    if (!this.tips.length || this.lblTips.node.active) return;
    this.lblTips.node.active = true;
    this.nextTip();
    if (this.tips.length > 1) this.schedule(this.nextTip, TIP);
  }

  private hideLabels(): void {
    this.unschedule(this.nextDot);
    this.unschedule(this.nextTip);
    for (const node of [this.lblLoading.node, this.lblLong, this.lblTips.node]) node.active = false;
  }

  private nextDot(): void {
    this.dots = (this.dots + 1) % 4;
    this.lblLoading.text = `行军中${".".repeat(this.dots)}`;
    this.loadingTime += DOT;
    if (this.loadingTime >= LONG_WAIT) this.lblLong.active = true;
  }

  private nextTip(): void {
    this.lblTips.text = this.tips[Math.floor(random() * this.tips.length)]!;
  }

  /** It shows the time that has passed, not what has been loaded. */
  private showBar(): void {
    this.unschedule(this.hideBar);
    this.loadingBar.node.active = this.lblPercent.node.active = true;
    this.barTime = 0;
    this.fillBar(0);
    this.schedule(this.fillBar);
  }

  private fillBar(dt: number): void {
    this.barTime = Math.min(BAR, this.barTime + dt);
    this.loadingBar.progress = this.barTime / BAR;
    this.lblPercent.text = `${Math.round((100 * this.barTime) / BAR)}%`;
    if (this.barTime === BAR) this.unschedule(this.fillBar);
  }

  private hideBar(): void {
    this.nodeFoot.active = this.loadingBar.node.active = this.lblPercent.node.active = false;
  }
}
