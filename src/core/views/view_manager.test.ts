import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { middleOf } from "#tests/finger";
import { app } from "#engine/scene/app";
import { loadedBundle } from "#engine/assets/assets";
import { ButtonEvent } from "#engine/input/button";
import { input } from "#engine/input/input";
import { tapGuard } from "#engine/input/tap_guard";
import { clock } from "#engine/time/time";
import { component } from "#engine/scene/component";
import { Node } from "#engine/scene/node";
import { BaseView } from "./base_view";
import "../components";
import { EventConfig } from "../events/event_config";
import { EventManager } from "../events/event_manager";
import { GameConst } from "../settings/game_const";
import { LoadingView } from "./loading_view";
import { RedDotConfig } from "../red_dots/red_dot_config";
import { RedDotManager } from "../red_dots/red_dot_manager";
import { VIEW_LAYER, ViewConfig, type ViewEntry } from "../catalogues/view_config";
import { TipsManager } from "../tips/tips_manager";
import { ViewManager } from "./view_manager";

/** A screen that only notes what it is told. */
@component("PlainTestView")
class PlainTestView extends BaseView {
  stays = false;
  selectedId = 0;
  onExitBattle = vi.fn();
  override updateARedPointNum = vi.fn();
  override checkClose(): boolean {
    return !this.stays;
  }
  /** The parameter is what it does on being shown. */
  override initView(viewInfo: ViewEntry, act?: (view: PlainTestView) => void): void {
    super.initView(viewInfo, act);
    act?.(this);
  }
}

/** The covers and their pictures stay loaded on purpose. */
const game = useGame({ mayStay: /(watting_cover|sure_tip|reconnect_cover|loading)_view|atlas|main_scene\/ui|bg_mask/ });
let views: ViewManager;
const FRAME_PREFAB = "common/prefab/common_popup_bg1";

/** An entry with the dialogs' empty frame as its layout. */
const entry = (viewName: string, extras: Partial<ViewEntry> = {}): ViewEntry => ({
  ...ViewConfig.TIPS_VIEW,
  ...{ viewName, path: FRAME_PREFAB, tsScript: "PlainTestView", showEffect: 0, hideEffect: 0 },
  ...extras,
});
const page = (name: string, extras?: Partial<ViewEntry>) => entry(name, { layer: VIEW_LAYER.CONTENT, ...extras });
const popup = (name: string, extras?: Partial<ViewEntry>) => entry(name, { showEffect: 1, hideEffect: 1, ...extras });

const open = (names: string[]) => names.filter((name) => views.isOpen(name));
const drawn = (names: string[]) => names.filter((name) => views.getView(name)?.node.view.renderable);
const framePrefab = () => loadedBundle("common")?.loadedAssets.find((asset) => asset.path === "prefab/common_popup_bg1");

async function show(...entries: ViewEntry[]): Promise<void> {
  for (const each of entries) await views.showView(each);
  game.step(0.3);
}

beforeAll(() => {
  views = ViewManager.Instance;
  // Their own screens belong to other rooms.
  const stands: ViewEntry[] = [ViewConfig.MAIN, ViewConfig.TALENT, ViewConfig.RCMD_VIEW, ViewConfig.ITEM_GET_VIEW];
  for (const known of stands) Object.assign(known, { path: FRAME_PREFAB, tsScript: "PlainTestView" });
});
beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

test("only the newest full-screen view is drawn, in whatever order they close", async () => {
  const [a, b, c] = [page("a"), page("b"), page("c")];
  const names = ["a", "b", "c"];
  await show(a, b, c);
  expect(drawn(names)).toEqual(["c"]);
  expect(views.outViewMap.size).toBe(2);
  views.closeView(b);
  expect(drawn(names)).toEqual(["c"]);
  views.closeView(c);
  expect([drawn(names), views.outViewMap.size]).toEqual([["a"], 0]);
  await show(b);
  views.closeView(a);
  expect([drawn(names), views.outViewMap.size]).toEqual([["b"], 0]);
});

test("a full-screen view closes the dialogs, also the waiting cover, but not those that remain", async () => {
  await show(entry("plain"), entry("unlock", { remainedOpen: true }));
  views.showWaittingView();
  await show(page("page"));
  expect(open(["plain", "unlock", ViewConfig.WAITING_VIEW.viewName])).toEqual(["unlock"]);
});

test.each([
  { way: "is shown", path: FRAME_PREFAB, shown: ["slow"] },
  { way: "can't be loaded", path: "common/prefab/common_game_tap", shown: [] },
])("the waiting cover lies over a view on its way and goes when it $way", async ({ path, shown }) => {
  await views.preCreateView();
  game.errors.length = 0;
  const slow = entry("slow", { path, showLoading: true, layer: VIEW_LAYER.LOADING });
  if (!shown.length) vi.spyOn(loadedBundle("common")!, "loadList").mockRejectedValueOnce(new Error("The line is down"));
  const opening = views.showView(slow);
  expect(views.isOpen(ViewConfig.WAITING_VIEW.viewName)).toBe(true);
  await opening.catch(() => {});
  await game.settle();
  expect(open(["slow", ViewConfig.WAITING_VIEW.viewName])).toEqual(shown);
  const errors = game.errors.splice(0);
  expect(errors.some((line) => line.startsWith("---- load view prefab error: "))).toBe(!shown.length);
  expect(game.text().includes("加载失败")).toBe(!shown.length);
  await show(slow);
  expect(open(["slow", ViewConfig.WAITING_VIEW.viewName])).toEqual(["slow"]);
});

test.each([
  { what: "full screen", late: page("late"), isPressing: false, covered: true },
  { what: "dialog that was tapped for", late: entry("late"), isPressing: true, covered: true },
  { what: "dialog that comes by itself", late: entry("late"), isPressing: false, covered: false },
])("a $what that takes long has the cover: $covered; no impatient finger closes it as it comes", async ({ late, isPressing, covered }) => {
  await views.preCreateView();
  const common = loadedBundle("common")!;
  const load = common.loadList.bind(common);
  let arrive = (): void => {};
  const line = new Promise<void>((resolve) => (arrive = resolve));
  vi.spyOn(common, "loadList").mockImplementationOnce((...asked) => line.then(() => load(...asked)));
  input.isPressing = isPressing;
  const opening = views.showView(late);
  input.isPressing = false;
  const isCovered = () => views.isOpen(ViewConfig.WAITING_VIEW.viewName);
  const seen = [0.4, 0.2].map((seconds) => (game.step(seconds), isCovered()));
  arrive();
  await opening;
  expect([...seen, isCovered()]).toEqual([false, covered, false]);
  expect(tapGuard.isStray(tapGuard.lastTap.at, clock.elapsed(), "whatever has come")).toBe(true);
});

test("a screen without a prefab is an error", async () => {
  await expect(views.showView(entry("bare", { path: "prefab/bare_view", showLoading: true }))).rejects.toThrow("prefab/bare_view");
  expect([game.errors.splice(0).length, open(["bare", ViewConfig.WAITING_VIEW.viewName])]).toEqual([2, []]);
});

test("a cover that arrives after what it was meant for doesn't stay", async () => {
  views.showWaittingView();
  views.closeWaittingView();
  await game.settle();
  expect(views.isOpen(ViewConfig.WAITING_VIEW.viewName)).toBe(false);
});

test("the darkness stays below the newest dialog while the waiting cover, still clear, lies over both", async () => {
  const [dialog, question] = [entry("dialog"), entry("question")];
  await views.preCreateView();
  await show(dialog, question);
  views.showWaittingView();
  views.closeView(question);
  const below = () => views.dialogNode.children.slice(0, -1).map(({ name }) => name);
  expect(below()).toEqual(["touchMask", views.getView("dialog")!.node.name]);
  views.closeView(dialog);
  expect([below(), game.find("touchMask")]).toEqual([["touchMask"], null]);
  views.closeWaittingView();
});

test("whoever knows a dialog presses its button while it is still rising", async () => {
  const dialog = popup("dialog");
  await show(dialog);
  const { x, y } = middleOf(game.get("btnClose"));
  views.closeView(dialog);
  game.step(0.3);
  await views.showView(dialog);
  game.step(0.03);
  const pressed = vi.fn();
  game.get("btnClose").on(ButtonEvent.CLICK, pressed);
  game.tapAt(x, y);
  expect(pressed).toHaveBeenCalledOnce();
});

test("a dialog that is not needed any more when it comes doesn't flash up", async () => {
  const dialog = popup("dialog");
  await views.showView(dialog, (view: PlainTestView) => view.closeView());
  game.step(0.05);
  expect(views.getView("dialog")!.node.opacity).toBe(0);
  game.step(0.3);
  expect(views.isOpen("dialog")).toBe(false);
});

test("a view that drops away closes once, and can be opened again at once", async () => {
  const dialog = popup("dialog");
  await show(dialog);
  const first = views.getView("dialog")!;
  const closed = vi.fn();
  EventManager.Instance.on(EventConfig.ON_VIEW_CLOSE, closed, game);
  const before = framePrefab()!.refCount;
  first.closeView();
  first.closeView();
  game.step(0.05);
  first.closeView();
  expect(views.isOpen("dialog")).toBe(true);
  await show(dialog);
  expect(closed).toHaveBeenCalledOnce();
  expect([first.isValid, views.isOpen("dialog")]).toEqual([false, true]);
  expect(views.getView("dialog")!.node).toMatchObject({ x: 0, y: 0, opacity: 255, scale: 1 });
  expect(framePrefab()!.refCount).toBe(before);
  EventManager.Instance.removeAll(game);
});

test("closed again while it drops away, a kept view leaves in time and comes back ready for touches", async () => {
  const dialog = popup("dialog", { delayDestroy: true });
  await show(dialog);
  views.closeView(dialog);
  game.step(0.1);
  views.closeView(dialog);
  game.step(0.1);
  expect(views.isOpen("dialog")).toBe(false);
  await show(dialog);
  game.tap("btnClose");
});

test.each([1, 2, 3, 4, 5, 6, 7, 8])("nothing gets stuck, whatever is opened, closed and touched in whatever order (%i)", async (seed) => {
  let state = seed;
  const pick = (count: number): number => {
    state = (state * 48271) % 2147483647;
    return state % count;
  };
  const all = [
    ...[
      popup("popup"),
      popup("late", { delayDestroy: true }),
      popup("firm", { remainedOpen: true }),
      popup("other", { path: "common/prefab/common_game_tap" }),
    ],
    ...[
      entry("plain"),
      entry("tip", { delayDestroy: true }),
      page("page"),
      page("slow", { showLoading: true }),
      page("next", { delayDestroy: true }),
    ],
  ];
  const moves: (() => void | Promise<void>)[] = [
    () => {
      const one = all[pick(all.length)]!;
      void views.showView(one, pick(5) ? undefined : (view: BaseView) => view.closeView());
      if (!pick(4)) views.closeView(one);
    },
    () => views.closeView(all[pick(all.length)]!),
    () => game.tapAt(375, 30),
    () => game.step(pick(20) / 60),
    () => game.settle(),
  ];
  for (let i = 0; i < 200; i++) {
    const pause = moves[Math.max(0, pick(moves.length + 2) - 2)]!();
    // Most moves come in the same breath as the last one.
    if (pause instanceof Promise) await pause;
  }
  await game.settle();
  game.step(0.5);

  const shown = all.flatMap(({ viewName }) => (views.isOpen(viewName) ? [views.getView(viewName)!.node] : []));
  for (const { x, y, scale, opacity } of shown) expect([x, y, scale, opacity]).toEqual([0, 0, 1, 255]);
  const dialogs = views.dialogNode.children.length - 1;
  expect([!!game.find("touchMask"), views.isOpen(ViewConfig.WAITING_VIEW.viewName)]).toEqual([dialogs > 0, false]);
  // Nothing that is shown ends by itself, and each dialog can be touched away.
  game.step(8);
  expect(shown.every((node) => node.activeInHierarchy)).toBe(true);
  for (let i = 0; i < dialogs; i++) {
    game.tapAt(375, 30);
    game.step(0.3);
  }
  expect(views.dialogNode.children).toHaveLength(1);
});

test("two requests for one view make one node and keep one reference of its prefab", async () => {
  const dialog = entry("dialog");
  const [a, b] = await Promise.all([views.showView(dialog), views.showView(dialog)]);
  expect(a).toBe(b);
  expect(framePrefab()!.refCount).toBe(1);
});

test.each([{}, { showEffect: 1, hideEffect: 1 }, { delayDestroy: true }])(
  "a view that closes as soon as it is shown doesn't spoil a second request that was on its way (%j)",
  async (extras) => {
    const dialog = entry("dialog", extras);
    await Promise.all([views.showView(dialog, (view: BaseView) => view.closeView()), views.showView(dialog)]);
    game.step(8);
    expect(views.getTopView()?.viewInfo).toBe(dialog);
    game.tapAt(375, 60);
    game.step(0.3);
    expect([open(["dialog"]), game.find("touchMask")]).toEqual([[], null]);
  },
);

test("red dots reach the view that is shown, never one that has ended", async () => {
  const dots = RedDotManager.Instance;
  const dialog = entry("dialog", { redDot: [RedDotConfig.FRIEND] });
  const told: PlainTestView[] = [];
  let short!: PlainTestView;
  await views.showView(dialog, (view: PlainTestView) => (short = view).closeView());
  dots.setRedPointCnt(RedDotConfig.FRIEND, 1);
  expect(short.updateARedPointNum).not.toHaveBeenCalled();

  // The first one's end comes with the end of the frame, when the second one follows the dot under the same key.
  const follow = (view: PlainTestView) => view.setRedCb(RedDotConfig.FRIEND, "own", () => told.push(view));
  await show(entry("holds the prefab"));
  await views.showView(dialog, follow);
  views.closeView(dialog);
  await views.showView(dialog, follow);
  game.step();
  told.length = 0;
  dots.setRedPointCnt(RedDotConfig.FRIEND, 0);
  expect(told.map((view) => view === views.getView("dialog"))).toEqual([true]);
  expect(told[0]!.updateARedPointNum).toHaveBeenCalledWith(RedDotConfig.FRIEND);
});

test.each([
  ["rises behind the waiting cover", popup("new", { showLoading: true }), 0],
  ["has just risen", popup("new"), 0.2],
  ["is there at once", entry("new"), 0.2],
])("a double tap doesn't close the dialog that it has opened, when that %s", async (_when, dialog, pause) => {
  await views.preCreateView();
  await views.showView(dialog);
  game.step(pause);
  game.tapAt(20, 1320);
  game.step(0.5);
  expect(open(["new"])).toEqual(["new"]);
});

test("a double tap beside two dialogs closes the upper one", async () => {
  await show(popup("below"), popup("upper"));
  game.tapAt(375, 60);
  game.step(0.25);
  game.tapAt(375, 60);
  game.step(0.5);
  expect(open(["below", "upper"])).toEqual(["below"]);
});

test("closing one of two views of the same prefab leaves the other one its pictures", async () => {
  await show(entry("a"), entry("b"));
  views.closeView(views.getView("a")!.viewInfo);
  game.step();
  expect(framePrefab()!.isValid).toBe(true);
  views.closeView(views.getView("b")!.viewInfo);
  expect(framePrefab()).toBeUndefined();
});

test("a touch beside the newest dialog closes it, unless it is on its way in, says no or doesn't want that", async () => {
  const beside = () => game.tapAt(375, 60);
  const [below, upper] = [popup("below"), popup("upper")];
  await show(below);
  await views.showView(upper);
  beside();
  game.step(0.5);
  expect(open(["below", "upper"])).toEqual(["below", "upper"]);

  const view = views.getView("upper") as PlainTestView;
  view.stays = true;
  beside();
  view.stays = false;
  game.step(0.3);
  // On the lower dialog, which is larger.
  views.getView("upper")!.node.setSize(300, 300);
  game.tapAt(375, 1000);
  game.step(0.5);
  expect(open(["below", "upper"])).toEqual(["below"]);

  await show(popup("firm", { disTouchOutClose: true }));
  beside();
  game.step(0.5);
  views.closeView(views.getView("firm")!.viewInfo);
  game.step(0.5);
  expect(open(["below", "firm"])).toEqual(["below"]);
  beside();
  game.step(0.5);
  expect([open(["below"]), game.find("touchMask")]).toEqual([[], null]);
});

test.each([
  { keeps: { delayDestroy: true }, wait: 3, same: true },
  { keeps: { delayDestroy: true }, wait: 7, same: false },
  { keeps: { keepViewNode: true }, wait: 7, same: true },
  { keeps: {}, wait: 0, same: false },
])("after $wait s a view with $keeps is the same one: $same", async ({ keeps, wait, same }) => {
  const tip = entry("tip", keeps);
  await show(tip);
  const first = views.getView("tip")!;
  views.closeView(tip);
  expect(views.isOpen("tip")).toBe(false);
  game.step(wait);
  await show(tip);
  expect(views.getView("tip") === first).toBe(same);
  // Nothing may end it later.
  game.step(8);
  expect(views.isOpen("tip")).toBe(true);
  Object.assign(tip, { keepViewNode: false, delayDestroy: false });
});

test("what covers a view: dialogs and blocking guides, not tips and guides that only point", async () => {
  await show(ViewConfig.MAIN);
  const top = () => views.checkViewIsTop(ViewConfig.MAIN);
  const finger = new Node("guide_finger_view");
  views.guideNode.addChild(finger);
  expect(top()).toBe(false);
  vi.spyOn(finger, "getComponent").mockReturnValue({ guideType: 1 } as never);
  views.tipsNode.addChild(new Node("tip"));
  expect(top()).toBe(true);
  await show(entry("dialog"));
  expect([top(), views.getTopView()!.viewInfo!.viewName]).toEqual([false, "dialog"]);
  views.closeView(views.getView("dialog")!.viewInfo);
  await show(page("page"));
  expect([top(), views.checkIsInGeneralView()]).toEqual([false, false]);
  finger.destroy();
  views.tipsNode.destroyAllChildren();
});

test("what opens by itself waits for a free main screen", async () => {
  await show(ViewConfig.MAIN);
  expect(views.canShowVsView).toBe(true);
  await show(ViewConfig.ITEM_GET_VIEW);
  expect(views.canShowVsView).toBe(true);
  expect(await views.showView(ViewConfig.RCMD_VIEW)).toBeUndefined();
  GameConst.SYS_GUIDE_BAN_OPENVS = "BoxMaVsView";
  expect(views.canShowVsView).toBe(false);
  expect(game.host.storage.get("guide_")).toBe("指引阶段自动开箱打开界面_BoxMaVsView");
  GameConst.SYS_GUIDE_BAN_OPENVS = "";
  views.closeView(ViewConfig.RCMD_VIEW);
  await show(entry("dialog"));
  expect(views.canShowVsView).toBe(false);
});

test.each<Partial<ViewEntry>>([{}, { keepViewPrefab: true }, { keepViewPrefab: true, hideEffect: 1 }])(
  "closed and opened in one frame, the old view is destroyed before the new one is filled: %j",
  async (extras) => {
    const steps: string[] = [];
    const again = entry("again", extras);
    await views.showView(again, (view: PlainTestView) => (view.onDestroy = () => void steps.push("old destroyed")));
    views.closeView(again);
    await views.showView(again, () => steps.push("new filled"));
    game.step(1);
    expect([steps, views.isOpen("again")]).toEqual([["old destroyed", "new filled"], true]);
    Object.assign(again, { keepViewPrefab: false });
  },
);

test("a view that fails to fill itself goes away, and the network is not blamed", async () => {
  const toast = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  const fail = (): never => {
    throw new Error("no such row");
  };
  await expect(views.showView(popup("broken"), fail)).rejects.toThrow("no such row");
  expect(game.errors.splice(0)).toEqual([expect.stringContaining("no such row")]);
  expect([toast.mock.calls, views.isOpen("broken"), game.find("touchMask")]).toEqual([[["界面出错，请稍后再试"]], false, null]);
});

test("a battle hides the main screen and clears the rest; afterwards the main screen refreshes", async () => {
  await show(ViewConfig.MAIN, page("page"), entry("dialog"), entry("load", { layer: VIEW_LAYER.LOADING }));
  const names = [ViewConfig.MAIN.viewName, "page", "dialog", "load"];
  views.enterBattle();
  expect(open(names)).toEqual(["load"]);
  await show(page("battle"));
  views.closeView(views.getView("battle")!.viewInfo);
  views.exitBattle();
  expect(open(names)).toEqual([ViewConfig.MAIN.viewName, "load"]);
  const main = views.getView(ViewConfig.MAIN.viewName) as PlainTestView;
  expect([main.onExitBattle.mock.calls.length, main.node.view.renderable]).toEqual([1, true]);
});

test("everything closes but the main screen, loading covers and the spared ones", async () => {
  await show(ViewConfig.MAIN, page("page"), entry("load", { layer: VIEW_LAYER.LOADING }), entry("spared"), entry("dialog"));
  views.getView("spared")!.node.name = "spared_view";
  views.closeAllViewExceptMain(["spared_view"]);
  expect(open([ViewConfig.MAIN.viewName, "page", "load", "spared", "dialog"])).toEqual([ViewConfig.MAIN.viewName, "load", "spared"]);
  expect(game.find("touchMask")).toBeNull();
});

test("the layers lie in their order and follow the screen", () => {
  const layers = views.dialogNode.parent!.children;
  expect(layers.map((layer) => layer.name)).toEqual(["content", "dialog", "guide", "loading", "topNode", "tips", "force"]);
  app.setVisibleSize(750, 1500);
  views.dialogNode.parent!.setSize(750, 1500);
  expect(new Set(layers.map((layer) => layer.height))).toEqual(new Set([1500]));
  app.setVisibleSize(750, 1340);
  views.dialogNode.parent!.setSize(750, 1340);
});

test("the loading screen's bar runs by itself or as it is told", async () => {
  await views.showView(ViewConfig.LOADING, { autoProgress: true, finishTime: 2 });
  game.step(1);
  const { barLoading } = LoadingView.ins!;
  expect(barLoading.progress).toBeCloseTo(0.5, 1);
  LoadingView.ins!.loadingFinish();
  game.step();
  expect(barLoading.progress).toBe(1);
  LoadingView.ins!.updateProgress(0.3);
  expect(barLoading.progress).toBe(0.3);
  views.closeView(ViewConfig.LOADING);
  game.step();
  expect(LoadingView.ins).toBeNull();
});
