import { expect, test, vi } from "vitest";
import { useGame } from "../../tests/game";
import "../core/components";
import { TableConfig } from "../core/table_config";
import { TableManager } from "../core/table_manager";
import { TipsManager } from "../core/tips_manager";
import { ViewConfig, type ViewEntry } from "../core/view_config";
import { ViewManager } from "../core/view_manager";
import { Button } from "../engine/button";
import { Slider } from "../engine/slider";
import { NetworkManager } from "../net/network_manager";
import "./bag_view";
import "./item_box_use_view";
import "./item_common_tips";
import "./item_compose_view";
import "./item_fast_buy_view";
import "./item_get_gain";
import "./item_get_view";
import { ItemPto } from "./item_pto";
import "./item_resource_view";
import "./item_select_use_view";
import "./item_use_view";

/** Toasts wait in their pool with what they show. */
const game = useGame({ server: true, mayStay: /bg_mask_zl01/ });

const CRATE = 109101;
const CHOOSER = 109103;
const PILL = 103017;
const RECRUIT = 103010;
const INGOT = 101000;

/** Logs in with these items, opens a screen, and tells which requests go out from then on. */
async function open(held: Record<number, number>, entry: ViewEntry, params?: unknown): Promise<unknown[][]> {
  const account = `${Math.random()}`;
  const items = game.server.features.find(({ name }) => name === "item")!;
  game.server.playerOf(account).of<Map<number, number>>(items).clear();
  for (const [id, amount] of Object.entries(held)) game.server.playerOf(account).of<Map<number, number>>(items).set(Number(id), amount);
  game.enter(account);
  game.step(0.2);
  const sent: unknown[][] = [];
  const network = NetworkManager.getNet("default");
  const send = network.send.bind(network);
  vi.spyOn(network, "send").mockImplementation((...call) => {
    sent.push(call);
    send(...call);
  });
  await ViewManager.Instance.showView(entry, params);
  await game.settle();
  game.step(0.4);
  sent.length = 0;
  return sent;
}

const pressable = (name: string): boolean => game.get(name).getComponent(Button)!.interactable;

test("the bag lists the best first, and each item opens what suits it", async () => {
  const shown = vi.spyOn(ViewManager.Instance, "showView");
  await open({ 103000: 9, 103003: 5, 103001: 1, 103006: 2, [PILL]: 2, [CRATE]: 3, [CHOOSER]: 1, 230104: 1 }, ViewConfig.BAG);
  const cells = (): number[] => game.get("itemList/content").children.map((cell) => (cell.getComponent("BagItem") as unknown as { data: number }).data);
  expect(cells()).toEqual([230104, 103001, 103006, PILL, CHOOSER, 103003, CRATE]);
  expect(game.get("itemList/content").children.map((cell) => cell.find("redCommon")!.active)).toEqual([true, false, false, true, true, false, true]);
  for (const [index, view] of [[0, "ItemSelectUseView"], [3, "ItemUseView"], [4, "ItemSelectUseView"], [5, "ItemCommonTips"], [6, "ItemBoxUseView"]] as const) {
    shown.mockClear();
    game.tap(game.get("itemList/content").children[index]!);
    await game.settle();
    expect(shown.mock.calls.map(([entry]) => entry.viewName)).toEqual([view]);
    ViewManager.Instance.closeView(shown.mock.calls[0]![0]);
    game.step(0.5);
  }
  game.server.control.push(game.server.linesOf().at(-1)!.player!.account, "rpc_client_item_update", [{ id: CRATE, amount: 0 }]);
  game.step(0.3);
  expect(cells()).not.toContain(CRATE);
});

test("a number of items is set by buttons and slider alike", async () => {
  await open({ [PILL]: 5 }, ViewConfig.ITEM_USE_VIEW, PILL);
  expect([game.text("lblNum"), pressable("reduceBtn"), pressable("plusBtn")]).toEqual(["数量：1", false, true]);
  const slider = game.get("slider").getComponent(Slider)!;
  game.drag("slider/handle", { x: 0.3 * slider.node.width });
  expect(game.text("lblNum")).toBe("数量：3");
  expect(slider.progress).toBeCloseTo(0.6);
  game.tap("plusBtn");
  game.tap("plusBtn");
  expect([game.text("lblNum"), slider.progress, pressable("plusBtn")]).toEqual(["数量：5", 1, false]);
  game.drag("slider/handle", { x: -600 });
  expect(game.text("lblNum")).toBe("数量：1");
});

test("using sends one request until it is answered, or for a few seconds without an answer", async () => {
  const toast = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  const sent = await open({ [PILL]: 5 }, ViewConfig.ITEM_USE_VIEW, PILL);
  game.server.control.silent(true);
  game.tap("btnUse");
  game.tap("btnUse");
  expect(sent).toEqual([["rpc_server_item_use", PILL, 1, ""]]);
  game.step(6);
  game.server.control.silent(false);
  game.server.control.refuse("rpc_server_item_use", ["rpc_client_item_use", 0, PILL, 1, ""]);
  game.tap("btnUse");
  game.step();
  expect([sent.length, !!game.find("item_use_view"), pressable("btnUse")]).toEqual([2, true, true]);
  game.server.control.refuse("rpc_server_item_use");
  game.tap("btnUse");
  game.step(1);
  expect([game.find("item_use_view"), ItemPto.getItemCounts(PILL)]).toEqual([null, 4]);
  expect(toast.mock.calls).toEqual([["使用成功"]]);
  await game.settle();
  expect(game.text("item_get_view")).toContain("体力");
});

test("boxes open several at once, and their contents arrive", async () => {
  const sent = await open({ [CRATE]: 3 }, ViewConfig.ITEM_BOX_USE, CRATE);
  expect(game.get("listItem/content").children).toHaveLength(2);
  game.tap("plusBtn");
  game.tap("btnUse");
  game.step(1);
  expect(sent).toEqual([["rpc_server_item_use", CRATE, 2, ""]]);
  expect([ItemPto.getItemCounts(CRATE), ItemPto.getItemCounts(103000), game.find("item_box_use_view")]).toEqual([1, 60, null]);
});

test("who chooses gets as many as there are boxes, beginning with what was missing", async () => {
  // 25 are missing at 10 each, but there are only 2 boxes.
  const sent = await open({ [CHOOSER]: 2 }, ViewConfig.ITEM_SELECT_USE_VIEW, { id: CHOOSER, selId: 104000, selNum: 25 });
  game.step(1);
  expect(game.text("item_select_use_view")).toContain("2/2");
  const cell = (index: number) => game.get("listItem/content").children.find((node) => (node.getComponent("ItemSelectUseRender") as unknown as { listId: number }).listId === index)!;
  game.tap(cell(2).find("btnAdd")!);
  expect(game.text(cell(2).find("lblNum")!)).toBe("0");
  game.tap(cell(1).find("btnSub")!);
  game.tap(cell(1).find("btnSub")!);
  game.tap("btnUse");
  expect(sent).toEqual([]);
  game.tap(cell(2).find("btnAdd")!);
  game.tap(cell(1).find("btnAdd")!);
  game.tap("btnUse");
  // The answer is here, and the dialog on its way out.
  expect(() => game.tap("btnUse")).toThrow("can't be touched");
  game.step(1);
  expect(sent).toEqual([["rpc_server_item_choose", CHOOSER, [{ idx: 1, num: 1 }, { idx: 2, num: 1 }], ""]]);
  expect([ItemPto.getItemCounts(104000), ItemPto.getItemCounts(106001), ItemPto.selectMap]).toEqual([10, 20, null]);
});

test("composing spends whole sets of fragments", async () => {
  const table = TableManager.Instance.getWholeTable(TableConfig.INFO_ITEM_COMPOSE) as Record<string, object>;
  table[103013] = { composeItemId: 103014, num: 3 };
  ItemPto["_composeMap"] = undefined;
  try {
    const sent = await open({ 103013: 7 }, ViewConfig.ITEM_COMPOSE_VIEW, 103014);
    expect(game.text("lblHave")).toBe("拥有：7/3");
    game.tap("plusBtn");
    expect([game.text("lblNum"), pressable("plusBtn")]).toEqual(["数量：2", false]);
    game.tap("btnUse");
    game.step(1);
    expect(sent).toEqual([["rpc_server_item_compose", 103013, 6, ""]]);
    expect(game.find("item_compose_view")).toBeNull();
  } finally {
    delete table[103013];
    ItemPto["_composeMap"] = undefined;
  }
});

test("a quick purchase may begin above its maximum, shows what is too dear, and goes on with what lacked the item", async () => {
  const sent = await open({ [INGOT]: 3000 * 149 }, ViewConfig.ITEM_FAST_BUY, { itemId: RECRUIT, counts: 150, fastBuyKey: "treasure_recruit_5" });
  const color = () => (game.get("lblPrice").getComponent("Label") as unknown as { color: string }).color.toLowerCase();
  game.tap("btnAdd");
  expect([game.text("lblNum"), color()]).toEqual(["150", "#e54121"]);
  game.tap("btnReduce");
  expect([game.text("lblNum"), color()]).toEqual(["149", "#fff263"]);
  game.tap("btnSure");
  game.step(1);
  expect(sent).toEqual([["rpc_server_market_fast_buy", RECRUIT, 149, "treasure_recruit_5"], ["rpc_server_treasure_recruit", 5]]);
  expect([ItemPto.getItemCounts(RECRUIT), ItemPto.getItemCounts(INGOT), game.find("item_fast_buy_view")]).toEqual([149, 0, null]);
});

test("rewards show for three seconds, with a description until a touch", async () => {
  const items = [{ id: INGOT, amount: 5 }];
  await open({}, ViewConfig.ITEM_GET_VIEW, items);
  // Loading has taken its time; shown again, it counts anew.
  await ViewManager.Instance.showView(ViewConfig.ITEM_GET_VIEW, items);
  game.step(0.3);
  expect(game.text("lblTime")).toBe("3s后退出");
  expect([game.get("maskView").parent!.height, game.get("itemList").width]).toEqual([380, game.get("cell").width + 1]);
  game.tap("item_get_view/item");
  await vi.waitFor(() => expect(game.text("item_common_tips")).toContain("元宝"));
  game.step(3);
  expect([game.find("item_get_view"), game.find("item_common_tips")]).toEqual([null, null]);

  await ViewManager.Instance.showView(ViewConfig.ITEM_GET_VIEW, { items: Array(5).fill(items[0]), desc: "你冒着危险拾取了宝箱" });
  await game.settle();
  game.step(5);
  expect([game.get("maskView").parent!.height, game.text("item_get_view").includes("退出")]).toEqual([560, false]);
  game.tapAt(375, 40);
  game.step(0.5);
  expect(game.find("item_get_view")).toBeNull();
});

test("a card explains an item beside its icon and stays on the screen", async () => {
  const tips = ViewConfig.ITEM_COMMON_TIPS;
  await open({ 103001: 46 }, tips, { id: 103001, pos: { x: 740, y: 600 }, itemH: 100 });
  const card = game.get("item_common_tips/nodeContent");
  const { x, width, y, height } = card.worldRect;
  expect([x + width, y]).toEqual([750, 650]);
  expect(game.text("item_common_tips")).toContain("拥有:46");
  await ViewManager.Instance.showView(tips, { id: 103001, pos: { x: 300, y: 1300 }, itemH: 100 });
  expect(card.worldRect).toMatchObject({ y: 1250 - height });
  game.tapAt(30, 30);
  game.step();
  expect(game.find("item_common_tips")).toBeNull();
});

test("sources lead to their screens; what isn't open says so and keeps the window", async () => {
  const toast = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  await open({}, ViewConfig.GAIN_VIEW, 105007);
  expect(game.get("list/content").children).toHaveLength(4);
  game.tap(game.get("list/content").children[0]!.find("btnGo")!);
  expect([toast.mock.calls.length, !!game.find("item_get_gain")]).toEqual([1, true]);
  await ViewManager.Instance.showView(ViewConfig.ITEM_RESOURCE_VIEW, 101001);
  await game.settle();
  game.step(0.4);
  game.tap("item_resource_view/btnGo");
  expect(toast.mock.calls.length).toBe(2);
});
