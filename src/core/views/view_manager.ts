import { askAgain } from "#engine/assets/ask_again";
import { input } from "#engine/input/input";
import { tapGuard } from "#engine/input/tap_guard";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { clock } from "#engine/time/time";
import { BaseView } from "./base_view";
import { CoveredViews } from "./covered_views";
import { DialogMask } from "./dialog_mask";
import { EffectManager } from "../effects/effect_manager";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { GlobalSchedule } from "../time/global_schedule";
import { showTopHeading } from "./heading";
import { TipsManager } from "../tips/tips_manager";
import { TopView } from "./top_view";
import { VIEW_LAYER, ViewConfig, type ViewEntry, ViewHideAction, ViewShowAction } from "../catalogues/view_config";
import { ViewLayers } from "./view_layers";
import { refill } from "./refill";
import { drop, rise } from "./view_motion";
import { ViewNodes } from "./view_nodes";

/** A view with delayed destruction ends when it has waited more seconds than this. */
const DESTROY_DELAY = 5;
/** Seconds after which any screen that the player waits for has the waiting cover. */
const SILENCE = 0.5;
/** Seconds after which nothing rests any longer because a view is still loading. */
const LONGEST_WAIT = 10;

/** What the manager tells the main screen when a battle has ended. */
type MainScreen = BaseView & { onExitBattle(): void };
/** What it asks the talent screen. */
type TalentScreen = BaseView & { readonly selectedId: number };

/**
 * Opens and closes every view of the game, by its catalogue entry: `ViewManager.Instance.showView(ViewConfig.BAG)`. It
 * keeps one node per view, on its layer, and lets go of what is closed.
 */
export class ViewManager {
  private static instance?: ViewManager;
  static get Instance(): ViewManager {
    return (ViewManager.instance ??= new ViewManager());
  }

  private readonly nodes = new ViewNodes();
  /** All nodes that exist, shown or not, by view name. */
  private readonly viewCache: ReadonlyMap<string, Node> = this.nodes.viewCache;
  /** Closed views that wait for their end, with the seconds they have waited. */
  private readonly scheduleView = new Map<string, { entry: ViewEntry; seconds: number }>();
  /** How to end the views at once that are dropping away. */
  private readonly dropping = new Map<ViewEntry, () => void>();
  private layers!: ViewLayers;
  private covered!: CoveredViews;
  private mask!: DialogMask;
  private tops!: TopView;
  /** The waiting cover was asked for and not yet sent away. */
  private waiting = false;
  /** Ends the wait for each view that is still loading; and who waits for all of them. */
  private readonly awaited = new Set<() => void>();
  private readonly afterwards: (() => void)[] = [];
  /** The dialog with which the game ends. */
  private last?: { entry: ViewEntry; params: unknown };

  private constructor() {
    EventManager.Instance.on(EventConfig.CLOSE_VIEW, this.closeView, this);
  }

  /** Called once, when the scene with its node "Canvas" is there. */
  init(): void {
    const canvas = app.root.find("Canvas");
    if (!canvas) throw new Error('The view manager found no node "Canvas": run the scene first');
    this.layers = ViewLayers.current = new ViewLayers(canvas);
    this.covered = new CoveredViews(this.layers.content);
    this.mask = new DialogMask(this.layers.dialog, this.closeTouched);
    this.tops = new TopView(this.layers);
    GlobalSchedule.Instance.schedule(this.scheduleClear, 1);
  }

  /** The layers stand: from here on views and tips can be shown. */
  get isReady(): boolean {
    return this.layers !== undefined;
  }

  // --- opening ------------------------------------------------------------------------------------------------------

  /**
   * Shows a view; its `initView` gets the parameters. Answers with its node, or with nothing when the view is refused,
   * and fails when its prefab can't be loaded or its `initView` throws; nobody has to wait for that.
   */
  showView(entry: ViewEntry, params?: unknown): Promise<Node | undefined> {
    const shown = this.open(entry, params);
    shown.catch(() => {});
    return shown;
  }

  /** Shows the dialog that only a restart leads out of. Nothing closes, refills or covers it, not even another such dialog. */
  showLastDialog(entry: ViewEntry, params: object): void {
    if (this.last) return;
    this.last = { entry, params };
    // A guide would lie above it.
    EventManager.Instance.emit(EventConfig.GUIDE_CANCEL);
    const { content, dialog } = this.layers;
    for (const node of [...this.viewCache.values()]) {
      if (node.parent && node.parent !== content && node.parent !== dialog) this.closeView(node.getComponent(BaseView)?.viewInfo);
    }
    // Without it nothing leads on, and what has ended the game may keep it away, too.
    const show = (): void => void this.showView(entry, params).catch(() => askAgain(show));
    show();
  }

  /** That dialog has been asked for. */
  get hasEnded(): boolean {
    return !!this.last;
  }

  private wouldHideLast(entry: ViewEntry, params: unknown): boolean {
    return !!this.last && params !== this.last.params && this.getLayer(entry.layer) !== this.layers.content;
  }

  private async open(entry: ViewEntry, params: unknown): Promise<Node | undefined> {
    const isTappedFor = input.isPressing;
    const comesByItself = !!entry.opensByItself && !isTappedFor;
    const askedAt = clock.elapsed();
    let covered = false;
    const cover = (): void => {
      if (covered) return;
      covered = true;
      this.showWaittingView();
    };
    if (entry.showLoading) cover();
    // Whoever taps on a slow line must see that he was heard.
    else if (this.isWaitedFor(entry)) GlobalSchedule.Instance.scheduleOnce(cover, SILENCE);
    const arrive = (): void => this.endWait(arrive);
    let loaded = false;
    try {
      // Whoever closes it in the same breath must find it shown, so nothing waits without need. After a wait it is asked
      // anew: another request may have shown the view meanwhile, and it may be leaving already.
      while (!this.isAtHand(entry)) {
        if (!this.awaited.has(arrive)) GlobalSchedule.Instance.scheduleOnce(arrive, LONGEST_WAIT);
        this.awaited.add(arrive);
        // Whoever taps on until he sees what he has won would pay again.
        if (entry === ViewConfig.ITEM_GET_VIEW) cover();
        await this.nodes.getViewPrefab(entry);
      }
      loaded = true;
      if (this.wouldHideLast(entry, params)) return undefined;
      const fromCache = this.viewCache.has(entry.viewName);
      const node = this.nodes.createView(entry);
      if (entry === ViewConfig.RCMD_VIEW && this.tops.any?.viewInfo !== ViewConfig.MAIN) return undefined;
      this.doShowView(node, entry, params, fromCache);
      // Who has waited for it may still be tapping, which would close it again; elsewhere he means what he sees.
      if (comesByItself || clock.elapsed() - askedAt > SILENCE * 1000) tapGuard.changesByItself(isTappedFor ? tapGuard.lastTap : undefined);
      console.log(`打开视图${entry.viewName}`);
      return node;
    } catch (error) {
      console.error(`View ${entry.viewName} can't be shown:`, error);
      // The last dialog says why, once it is there.
      if (loaded || !this.last || this.last.params === params)
        TipsManager.Instance.showTips(loaded ? "界面出错，请稍后再试" : "加载失败，请检查网络后重试");
      // Half filled, it may have no way out. Below the main screen there is nothing.
      const broken = loaded && entry !== ViewConfig.MAIN && this.viewCache.get(entry.viewName);
      if (broken && !entry.closing) this.doCloseView(broken, entry);
      throw error;
    } finally {
      GlobalSchedule.Instance.unschedule(cover);
      if (covered) this.closeWaittingView();
      arrive();
    }
  }

  /** A full screen, or a dialog that a tap has just asked for. */
  private isWaitedFor(entry: ViewEntry): boolean {
    const layer = this.getLayer(entry.layer);
    if (layer === this.layers.content) return entry !== ViewConfig.MAIN;
    return layer === this.layers.dialog && entry !== ViewConfig.WAITING_VIEW && input.isPressing;
  }

  private endWait(arrive: () => void): void {
    GlobalSchedule.Instance.unschedule(arrive);
    if (this.awaited.delete(arrive) && !this.isAwaiting) for (const callback of this.afterwards.splice(0)) callback();
  }

  /** A view that has been asked for is still loading: what lies there now is about to be covered. */
  get isAwaiting(): boolean {
    return this.awaited.size > 0;
  }

  /** Calls back when no view is awaited any more; at once if none is. */
  whenShown(callback: () => void): void {
    if (this.isAwaiting) this.afterwards.push(callback);
    else callback();
  }

  /** Calls off the view's departure and tells whether it can be shown without a load. */
  private isAtHand(entry: ViewEntry): boolean {
    // The same dialog again, from the answer to the one that is just leaving.
    this.dropping.get(entry)?.();
    this.nodes.finishFormer(entry);
    this.scheduleView.delete(entry.viewName);
    return this.nodes.has(entry);
  }

  private doShowView(node: Node, entry: ViewEntry, params: unknown, fromCache: boolean): void {
    const { content, dialog } = this.layers;
    // An earlier showing may have left it inactive, or still be on its way.
    node.active = true;
    node.setPosition(0, 0);
    // The last dialog may be open already, below another one.
    if (!node.parent || entry === this.last?.entry) this.getLayer(entry.layer).addChild(node);
    if (node.parent === content) {
      for (const below of dialog.children.toReversed()) {
        const info = below.getComponent(BaseView)?.viewInfo;
        if (info && !info.remainedOpen) this.closeView(info);
      }
      this.covered.update();
    }
    // Its own first hooks may have closed it.
    if (!node.parent) return;
    if (node.parent === dialog) {
      // The cover keeps touches away by itself, and darkens the screen only when it takes long.
      if (entry !== ViewConfig.WAITING_VIEW) this.mask.show();
      if (entry.showEffect === ViewShowAction.BottomToTop) rise(node);
    }
    this.onChanged();
    const view = node.getComponent(entry.tsScript) ?? node.addComponent(entry.tsScript);
    if (!(view instanceof BaseView)) return;
    view.initView(entry, params);
    if (!fromCache && view.isValid) view.createRedEvent(entry);
  }

  /** Makes the nodes of the covers and the confirm dialog, so that these open at once when they are needed. */
  async preCreateView(): Promise<void> {
    const early = [ViewConfig.WAITING_VIEW, ViewConfig.SURE_TIP, ViewConfig.RECONNECT_VIEW];
    const create = async (entry: ViewEntry): Promise<void> => {
      if (!this.nodes.has(entry)) await this.nodes.getViewPrefab(entry);
      if (this.nodes.has(entry)) this.nodes.createView(entry);
    };
    await Promise.allSettled(early.map(create));
  }

  /** Has all shown views take over what the protocol classes hold now. */
  refill(): void {
    for (const node of [...this.layers.content.children, ...this.layers.dialog.children]) {
      try {
        refill(node);
      } catch (error) {
        console.error(`View ${node.name} can't be filled anew:`, error);
      }
    }
  }

  // --- closing ------------------------------------------------------------------------------------------------------

  /** Closes a view, unless the view itself objects. */
  closeView(entry?: ViewEntry): void {
    const node = entry && this.viewCache.get(entry.viewName);
    if (!node) return console.warn(`--- ${entry?.viewName} is not view ----`);
    if (entry.closing || entry === this.last?.entry || node.getComponent(BaseView)?.checkClose() === false) return;
    console.log(`--- 关闭页面${entry.viewName} ----`);
    if (entry.hideEffect !== ViewHideAction.TopToBottom) return this.doCloseView(node, entry);
    entry.closing = true;
    const end = drop(node, () => {
      entry.closing = false;
      this.dropping.delete(entry);
      this.doCloseView(node, entry);
    });
    this.dropping.set(entry, end);
  }

  /** The same for one that may not be open; tells whether it was. */
  closeIfOpen(entry: ViewEntry): boolean {
    const wasOpen = this.isOpen(entry.viewName);
    if (wasOpen) this.closeView(entry);
    return wasOpen;
  }

  private doCloseView(node: Node, entry: ViewEntry): void {
    if (!entry.delayDestroy) this.destroyView(entry, node);
    else if (this.scheduleView.get(entry.viewName)?.seconds) console.warn(`--- ${entry.viewName} wait close... ----`);
    else {
      node.active = false;
      this.detach(node);
      this.scheduleView.set(entry.viewName, { entry, seconds: 0 });
    }
    this.mask.update();
    this.onChanged();
  }

  /** A full-screen view in a frame gives up its title to the dialogs above it, as they do among themselves. */
  private onChanged(): void {
    tapGuard.screenChanged();
    const { content, dialog } = this.layers;
    showTopHeading([...content.children.slice(-1), ...dialog.children]);
  }

  private destroyView(entry: ViewEntry, node: Node): void {
    node.getComponent(BaseView)?.cleanRedEvent(entry);
    this.detach(node);
    console.log(`destroyView:----${entry.viewName}`);
    if (entry.keepViewNode) return;
    this.nodes.destroy(entry, node);
    EffectManager.Instance.onViewDestroy(node);
  }

  private detach(node: Node): void {
    node.removeFromParent();
    this.covered.update();
  }

  private readonly scheduleClear = (): void => {
    for (const [name, waiting] of this.scheduleView) {
      if (++waiting.seconds <= DESTROY_DELAY) continue;
      this.scheduleView.delete(name);
      const node = this.viewCache.get(name);
      if (node) this.destroyView(waiting.entry, node);
    }
  };

  /** A touch beside the newest dialog closes it. */
  private readonly closeTouched = (): void => {
    const entry = this.layers.dialog.children.at(-1)?.getComponent(BaseView)?.viewInfo;
    if (entry && !entry.disTouchOutClose) this.closeView(entry);
  };

  /** Closes everything but the main screen, the loading covers and the views whose node names are given. */
  closeAllViewExceptMain(spared: readonly string[] = []): void {
    this.closeAll((view) => !spared.includes(view.node.name) && view.viewInfo !== ViewConfig.MAIN);
  }

  private closeAll(closes: (view: BaseView) => boolean): void {
    for (const node of [...this.viewCache.values()]) {
      const view = node.parent && node.getComponent(BaseView);
      if (view && view.viewInfo?.layer !== VIEW_LAYER.LOADING && closes(view)) this.closeView(view.viewInfo);
    }
    this.mask.hide();
  }

  // --- battles and login --------------------------------------------------------------------------------------------

  /** Clears the screen for a battle; the main screen only hides. */
  enterBattle(): void {
    this.closeAll((view) => {
      if (view.viewInfo !== ViewConfig.MAIN) return true;
      view.node.active = false;
      return false;
    });
  }

  /** Shows the main screen again, and has it refresh itself. */
  exitBattle(skipRefresh = false, _openIndex?: number): void {
    const main = this.getView(ViewConfig.MAIN.viewName) as MainScreen | null;
    if (!main) return;
    main.node.active = true;
    if (!skipRefresh) main.onExitBattle();
  }

  /** Puts the login screen above everything while the main screen opens below it. */
  moveLoginView(): void {
    const login = this.layers.canvas.childByName("login_view");
    if (login) this.forceNode.addChild(login);
  }

  // --- the waiting cover --------------------------------------------------------------------------------------------

  showWaittingView(): void {
    this.waiting = true;
    // What it covers may be ready before the cover itself.
    const check = (): void => {
      if (!this.waiting) this.closeWaittingView();
    };
    this.showView(ViewConfig.WAITING_VIEW).then(check, () => {});
  }

  closeWaittingView(): void {
    this.waiting = false;
    this.closeIfOpen(ViewConfig.WAITING_VIEW);
  }

  // --- questions ----------------------------------------------------------------------------------------------------

  isOpen(viewName: string): boolean {
    const node = this.viewCache.get(viewName);
    return !!node?.active && !!node.parent;
  }

  /** The view of this name, also a closed one that is kept. */
  getView(viewName: string): BaseView | null {
    return this.viewCache.get(viewName)?.getComponent(BaseView) ?? null;
  }

  getViewByNodeName(name: string): Node | null {
    return [...this.viewCache.values()].find((node) => node.name === name) ?? null;
  }

  /** The newest dialog, or without one the top full-screen view. */
  getTopView(): BaseView | null {
    return this.tops.any;
  }

  getContentTopView(): BaseView | null {
    return this.tops.content;
  }

  /** True when the view is shown and nothing but tips covers it. */
  checkViewIsTop(entry: ViewEntry): boolean {
    return this.tops.is(entry);
  }

  checkIsInGeneralView(): boolean {
    return this.tops.content?.viewInfo === ViewConfig.MAIN;
  }

  /** Is the talent screen on top, at its first tab? */
  checkIsInTalent(): boolean {
    const top = this.tops.any;
    return top?.viewInfo === ViewConfig.TALENT && (top as TalentScreen).selectedId === 0;
  }

  /** May the comparison of a new item open without being asked for? */
  get canShowVsView(): boolean {
    return this.tops.allowsComparison;
  }

  // --- layers -------------------------------------------------------------------------------------------------------

  getLayer(layer?: VIEW_LAYER): Node {
    return this.layers.of(layer);
  }
  get dialogNode(): Node {
    return this.layers.dialog;
  }
  get guideNode(): Node {
    return this.layers.guide;
  }
  get tipsNode(): Node {
    return this.layers.tips;
  }
  get forceNode(): Node {
    return this.layers.force;
  }
  /** The ids of the nodes of covered full-screen views. */
  get outViewMap(): ReadonlyMap<string, true> {
    return this.covered.map;
  }
}
