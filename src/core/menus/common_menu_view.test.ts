import { beforeEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { app } from "#engine/scene/app";
import { type PrefabAsset, loadBundle } from "#engine/assets/assets";
import { component } from "#engine/scene/component";
import { tapGuard } from "#engine/input/tap_guard";
import { clock } from "#engine/time/time";
import { instantiate } from "#engine/scene/prefab";
import { AudioManager } from "../audio/audio_manager";
import { BaseView } from "../views/base_view";
import { CommonMenuView } from "./common_menu_view";
import "../components";
import type { MenuTapData } from "./menu_tap_data";
import { RedDotConfig } from "../red_dots/red_dot_config";
import { RedDotManager } from "../red_dots/red_dot_manager";
import { ResLoader } from "../resources/res_loader";
import { ViewConfig } from "../catalogues/view_config";

const game = useGame({ mayStay: /atlas|bg_mask_zl01/ });

@component("PageTestView")
class PageTestView extends BaseView {
  shown = vi.fn();
  override initView(...args: Parameters<BaseView["initView"]>): void {
    super.initView(...args);
    this.shown(args[1]);
  }
}

/** Every tab has a screen of its own. */
const paths = ["common_popup_bg1", "window_common_bg", "loading_view", "common_game_tap"];
const tabs = (): MenuTapData[] =>
  [1, 2, 4, 3].map((type, i) => ({
    ...{ type, iconTitle: `第${type}页`, redConfig: i === 1 ? RedDotConfig.FRIEND : undefined },
    view: { ...ViewConfig.TIPS_VIEW, viewName: `page${type}`, path: `common/prefab/${paths[i]}`, tsScript: "PageTestView" },
  }));

let menu: CommonMenuView;
let sound: ReturnType<typeof vi.spyOn>;
const tabOf = (type: number) => menu.itemTap.cells[[1, 2, 4, 3].indexOf(type)]!;
const colors = () =>
  menu.itemTap.cells.map((cell) => cell.find("titleName")!.components[0]).map((label) => (label as unknown as { color: string }).color);
const page = () => menu.nodeContent.children.map((node) => node.getComponent(PageTestView)!.viewInfo!.viewName);

beforeEach(async () => {
  sound = vi.spyOn(AudioManager.ins, "playSound").mockImplementation(() => {});
  const prefab = await (await loadBundle("common")).load<PrefabAsset>("prefab/common_menu_view", "prefab");
  const node = app.root.addChild(instantiate(prefab));
  node.setPosition(375, 670);
  menu = node.getComponent(CommonMenuView)!;
});

test.each([
  { selectType: 4, chosen: 4 },
  { selectType: 9, chosen: 1 },
  { selectType: undefined, chosen: 1 },
])("asked for tab $selectType the menu begins silently with $chosen", async ({ selectType, chosen }) => {
  const params = { selectType };
  menu.initView(tabs(), params);
  expect([menu.selectType(), sound.mock.calls.length]).toEqual([chosen, 0]);
  await game.settle();
  expect(page()).toEqual([`page${chosen}`]);
  expect(menu.nodeContent.children[0]!.getComponent(PageTestView)!.shown).toHaveBeenCalledWith(params);
  const cells = menu.itemTap.cells;
  expect(cells.map((cell) => [cell.width, cell.find("line")!.active])).toEqual(
    [true, true, true, false].map((line) => [menu.itemTap.node.width / 4, line]),
  );
});

test("each tab keeps its screen, also one that arrives when the player has gone on", async () => {
  const load = vi.spyOn(ResLoader, "load");
  menu.initView(tabs());
  await game.settle();
  game.tap(tabOf(2));
  game.tap(tabOf(1));
  // The first one stands at once, while the second is still on its way.
  expect(page()).toEqual(["page1"]);
  await game.settle();
  expect(page()).toEqual(["page1"]);
  game.tap(tabOf(2));
  expect([page(), colors().indexOf("#bd4408")]).toEqual([["page2"], 1]);
  game.tap(tabOf(4));
  game.tap(tabOf(2));
  game.tap(tabOf(4));
  await game.settle();
  expect(page()).toEqual(["page4"]);
  menu.initView(tabs());
  expect([page(), colors().filter((color) => color === "#bd4408")]).toEqual([["page1"], ["#bd4408"]]);
  expect(load.mock.calls.filter(([, path, type]) => type === "prefab" && String(path).includes("window"))).toHaveLength(1);
});

test("a refused tab changes nothing, and one that can't be loaded may be tried again", async () => {
  const list = tabs();
  const asked = vi.fn(function (this: unknown) {
    return this !== game;
  });
  list[1]!.checkFun = { callback: asked, thisArg: game };
  menu.initView(list);
  await game.settle();
  game.tap(tabOf(2));
  expect([menu.selectType(), page(), colors().indexOf("#bd4408")]).toEqual([1, ["page1"], 0]);

  const { view } = list[2]!;
  list[2]!.view = { ...view, path: "common/prefab/no_such_view" };
  game.tap(tabOf(4));
  await game.settle();
  expect(page()).toEqual([]);
  expect(game.errors.splice(0).join()).toContain("---- load view prefab error: ");
  game.tap(tabOf(1));
  game.tap(tabOf(4));
  game.tap(tabOf(1));
  await game.settle();
  expect(game.errors.splice(0).join()).toContain("---- load view prefab error: ");
  list[2]!.view = view;
  game.tap(tabOf(4));
  await game.settle();
  expect(page()).toEqual(["page4"]);
});

test.each<[string, () => Promise<void>]>([
  ["by itself", () => game.play(6)],
  ["at a tap on its tab", async () => game.tap(tabOf(4))],
])("a screen that the network has lost comes %s", async (_, wait) => {
  const lose = (...args: unknown[]): void => (args.at(-1) as (error: Error) => void)(new Error("lost"));
  menu.initView(tabs());
  await game.settle();
  const load = vi.spyOn(ResLoader, "load").mockImplementation(lose);
  game.tap(tabOf(4));
  await game.settle();
  expect([page(), game.errors.splice(0).join()]).toEqual([[], expect.stringContaining("lost")]);
  load.mockRestore();
  await wait();
  await game.settle();
  expect(page()).toEqual(["page4"]);
});

test("on a slow line nothing of the former tab can be pressed, and a finger that taps on presses nothing of the new one", async () => {
  menu.initView(tabs());
  await game.settle();
  const load = ResLoader.load.bind(ResLoader) as (...args: unknown[]) => void;
  const late: (() => void)[] = [];
  const slow = vi.spyOn(ResLoader, "load").mockImplementation((...args: unknown[]) => void late.push(() => load(...args)));
  game.tap(tabOf(4));
  game.step(0.2);
  expect(page()).toEqual(["page1"]);
  game.step(0.2);
  expect(page()).toEqual([]);
  slow.mockRestore();
  for (const arrive of late) arrive();
  await game.settle();
  expect([page(), tapGuard.isStray(tapGuard.lastTap.at, clock.elapsed(), "whatever has come")]).toEqual([["page4"], true]);
});

test("a screen without its class shows nothing, however often it is chosen", async () => {
  const list = tabs();
  list[1]!.view = { ...list[1]!.view, tsScript: "NoSuchView" };
  menu.initView(list);
  for (const index of [1, 0, 1]) {
    menu.jumpToIndex(index);
    await game.settle();
  }
  expect([menu.nodeContent.children.length, game.errors.splice(0).length]).toEqual([0, 2]);
});

test("a screen that arrives while the menu is hidden waits for it; one that arrives after its end is let go", async () => {
  menu.initView(tabs());
  menu.node.active = false;
  await game.settle();
  expect(page()).toEqual([]);
  menu.node.active = true;
  expect(page()).toEqual(["page1"]);
  menu.jumpToIndex(1);
  menu.node.destroy();
});

test("filled again, the menu hands on the new parameters and forgets the former tabs' red dots", async () => {
  menu.initView(tabs(), { actId: 1 });
  await game.settle();
  menu.initView([tabs()[0]!, tabs()[2]!], { actId: 2 });
  expect(menu.nodeContent.children[0]!.getComponent(PageTestView)!.shown).toHaveBeenLastCalledWith({ actId: 2 });
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.FRIEND, 1);
  expect(game.find("red")).toBeNull();
  RedDotManager.Instance.setRedPointCnt(RedDotConfig.FRIEND, 0);
});

test("tabs follow their red dots, and the close button does what it is told", async () => {
  const dots = RedDotManager.Instance;
  menu.initView(tabs());
  await game.settle();
  const red = () => menu.itemTap.cells.map((cell) => cell.find("red")!.active);
  dots.setRedPointCnt(RedDotConfig.FRIEND, 1);
  expect(red()).toEqual([false, true, false, false]);
  menu.updateRedKey(1, RedDotConfig.LEGION);
  dots.setRedPointCnt(RedDotConfig.FRIEND, 0);
  dots.setRedPointCnt(RedDotConfig.LEGION, 1);
  expect(red()).toEqual([false, true, false, false]);
  dots.setRedPointCnt(RedDotConfig.LEGION, 0);

  game.tap("btnClose1");
  expect(sound).not.toHaveBeenCalled();
  const close = vi.fn();
  menu.setCloseCallBack(close, game);
  game.tap("btnClose1");
  expect([close.mock.contexts[0], sound.mock.calls.length]).toEqual([game, 1]);
});

test("the frame shows a text or a picture as its title", () => {
  const { bgCommon: frame } = menu;
  const shown = () => [frame.nodeTitle, frame.lblTitle.node, frame.imgTitle.node, frame.imgBg.node].map((node) => node.active);
  frame.setImgTitle("img_js_txt01", "atlas/settlement");
  expect(shown()).toEqual([true, false, true, true]);
  frame.setTitle("军 团");
  expect(shown()).toEqual([true, true, false, true]);
  frame.setCustomBgImage("main_scene/ui/bg_dark");
  frame.hideTitle();
  expect(shown()).toEqual([false, true, false, false]);
});
