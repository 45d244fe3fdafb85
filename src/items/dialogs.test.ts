/*
 * Plays the item dialogs against a simulated server and checks what they show, what they send and
 * when they close. Each test goes through open, which logs in a fresh account with given items and
 * returns a live list of the requests sent from then on. The tests then tap nodes by name, push
 * messages as the server, or make it silent, refusing or late. Time passes only through game.step,
 * while loading is awaited with game.settle, so both are often needed before a check.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import "#scripts";
import { useGame } from "#tests/game";
import { ClientConfig } from "#core/settings/client_config";
import { TableManager } from "#core/data/table_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { Slider } from "#engine/input/slider";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { NetworkManager } from "#net/network_manager";
import { serverTable } from "#server/tables";
import { ItemPto } from "./item_pto";
import { itemCalls } from "./schema";

/** Toasts wait in their pool with what they show. */
const game = useGame({ server: true, mayStay: /bg_mask_zl01|watting_cover_view/ });

/**
 * CRATE opens into its contents, CHOOSER lets the player pick one reward per box, and PILL is used
 * directly.
 */
const CRATE = 109101;
const CHOOSER = 109103;
const PILL = 103017;
/** Sold in packs alone. */
const RECALL = 112022;
/**
 * The quick purchase buys RECRUIT for INGOT, at 3000 each.
 */
const RECRUIT = 103010;
const INGOT = 101000;
const COINS = 101001;

/** No recipe is shipped: these last for one test, on both sides. */
function addRecipes(): void {
  // Client and server hold separate tables, and both must know that three of 103013 make one
  // 103014: the dialog counts by one and the server answers by the other.
  for (const rows of [TableManager.Instance.getWholeTable("info_item_compose")!, serverTable("info_item_compose")]) {
    Object.assign(rows, { 103013: { composeItemId: 103014, num: 3 } });
    // Registered for each table right after the change, so the row goes even when the test fails
    // later.
    onTestFinished(() => void Reflect.deleteProperty(rows, 103013));
  }
}

/** Logs in with these items, opens a screen, and tells which requests go out from then on. */
async function open(held: Record<number, number>, entry: ViewEntry, params?: unknown): Promise<unknown[][]> {
  // A random account keeps the items of one test out of the next.
  const account = `${Math.random()}`;
  const items = game.server.features.find(({ name }) => name === "item")!;
  // The items are replaced before the login, so that the client receives exactly these.
  // Object.entries turns ids into strings, hence Number: the Map would not find them otherwise.
  game.server.playerOf(account).of<Map<number, number>>(items).clear();
  for (const [id, amount] of Object.entries(held)) game.server.playerOf(account).of<Map<number, number>>(items).set(Number(id), amount);
  game.enter(account);
  game.step(0.2);
  const sent: unknown[][] = [];
  const network = NetworkManager.getNet("default");
  const send = network.send.bind(network);
  // Requests are noted and still passed on, so the server answers as usual. Heartbeats come with
  // time alone and would spoil the exact comparisons.
  vi.spyOn(network, "send").mockImplementation((...call) => {
    if (call[0] !== "rpc_server_heartbeat") sent.push(call);
    send(...call);
  });
  await ViewManager.Instance.showView(entry, params);
  await arrive();
  // Emptied in place: the spy goes on pushing into this same array, so a new one would stay empty.
  sent.length = 0;
  return sent;
}

/**
 * Speaks as the server to the player of the latest connection, which is the one that open has just
 * made.
 */
const push = (call: string, ...values: unknown[]): void =>
  game.server.control.push(game.server.linesOf().at(-1)!.player!.account, call, ...values);
/**
 * Waits for what is loading first, then lets 0.4 seconds of game time pass.
 */
const arrive = async (): Promise<void> => {
  await game.settle();
  game.step(0.4);
};
const pressable = (name: string): boolean => game.get(name).getComponent(Button)!.interactable;

test("the bag lists the best first, and each item opens what suits it; without recipes nothing is said of composing", async () => {
  const shown = vi.spyOn(ViewManager.Instance, "showView");
  await open({ 103000: 9, 103003: 5, 103001: 1, 103006: 2, [PILL]: 2, [CRATE]: 3, [CHOOSER]: 1, 230104: 1 }, ViewConfig.BAG);
  // Reads the ids from the drawn cells, so the rendering is tested along with the order.
  const cells = (): number[] =>
    game.get("itemList/content").children.map((cell) => (cell.getComponent("BagItem") as unknown as { data: number }).data);
  // 103000 is held as well but isn't among the items the bag shows. Ids rise within a quality;
  // where they fall, as from CHOOSER (109103) to 103003, a lower quality begins.
  expect(cells()).toEqual([230104, 103001, 103006, PILL, CHOOSER, 103003, CRATE]);
  // The tab bar is merely inactive; game.find treats a hidden node as absent.
  expect(game.find("itemTap")).toBeNull();
  // A node's own find also returns hidden children, so here the active flag of the dot has to be
  // read.
  expect(game.get("itemList/content").children.map((cell) => cell.find("redCommon")!.active)).toEqual([
    true,
    false,
    false,
    true,
    true,
    false,
    true,
  ]);
  for (const [index, view] of [
    [0, "ItemSelectUseView"],
    [3, "ItemUseView"],
    [4, "ItemSelectUseView"],
    [5, "ItemCommonTips"],
    [6, "ItemBoxUseView"],
  ] as const) {
    // Cleared for each item, so that the first recorded call belongs to this tap.
    shown.mockClear();
    game.tap(game.get("itemList/content").children[index]!);
    await game.settle();
    expect(shown.mock.calls.map(([entry]) => entry.viewName)).toEqual([view]);
    // The dialog has to go before the next tap, since it lies over the bag.
    ViewManager.Instance.closeView(shown.mock.calls[0]![0]);
    game.step(0.5);
  }
  // An amount of 0 takes the item out of the bag. Changes may be gathered for a moment before they
  // are announced, so some time passes before the check.
  push("rpc_client_item_update", [{ id: CRATE, amount: 0 }]);
  game.step(0.3);
  expect(cells()).not.toContain(CRATE);
});

test("an open bag shows what the list after a reconnect has changed", async () => {
  await open({ [PILL]: 2 }, ViewConfig.BAG);
  // This message carries the whole list, not single changes: what it leaves out is gone, as the
  // empty one below shows.
  push("rpc_client_item_list", [{ id: PILL, amount: 9 }]);
  game.step(0.3);
  expect(game.text("itemList")).toBe("9");
  push("rpc_client_item_list", []);
  game.step(0.5);
  expect([game.find("itemList"), game.text("nodeEmpty")]).toEqual([null, "背包里空空如也"]);
});

test("a number of items is set by buttons and slider alike", async () => {
  await open({ [PILL]: 5 }, ViewConfig.ITEM_USE_VIEW, PILL);
  expect([game.text("lblNum"), pressable("reduceBtn"), pressable("plusBtn")]).toEqual(["数量：1", false, true]);
  const slider = game.get("slider").getComponent(Slider)!;
  // With 5 items each takes a fifth of the slider. From 1 (0.2) the handle moves by 0.3 to 0.5,
  // which means 2.5 items; that becomes 3, and the slider settles at 0.6.
  game.drag("slider/handle", { x: 0.3 * slider.node.width });
  expect(game.text("lblNum")).toBe("数量：3");
  expect(slider.progress).toBeCloseTo(0.6);
  game.tap("plusBtn");
  game.tap("plusBtn");
  expect([game.text("lblNum"), slider.progress, pressable("plusBtn")]).toEqual(["数量：5", 1, false]);
  // Dragging far past the left end stops at 1, not at 0.
  game.drag("slider/handle", { x: -600 });
  expect(game.text("lblNum")).toBe("数量：1");
});

test.each([
  { entry: "ITEM_USE_VIEW", params: PILL, button: "btnUse" },
  { entry: "ITEM_BOX_USE", params: CRATE, button: "btnUse" },
  { entry: "ITEM_SELECT_USE_VIEW", params: { id: CHOOSER, selId: 103000, selNum: 1 }, button: "btnUse" },
  { entry: "ITEM_FAST_BUY", params: { itemId: RECRUIT }, button: "btnSure" },
] as const)("$entry sends one request until it is answered, or the server shows that it won't be", async ({ entry, params, button }) => {
  const sent = await open({ [PILL]: 5, [CRATE]: 5, [CHOOSER]: 5, [INGOT]: 9000 }, ViewConfig[entry], params);
  // No answer comes from here on, so the tap after two seconds must not send a second request.
  game.server.control.silent(true);
  game.tap(button);
  game.step(2);
  game.tap(button);
  // The number is kept now, because the array goes on growing.
  const early = sent.length;
  game.server.control.silent(false);
  // After four seconds with a server that speaks again but hasn't answered the request, the dialog
  // accepts a tap once more: 1 request before, 2 in all.
  game.step(4);
  game.tap(button);
  expect([early, sent.length]).toEqual([1, 2]);
});

test.each([
  { entry: "ITEM_COMPOSE_VIEW", id: 103014, request: ["rpc_server_item_compose", 103013, 3, ""] },
  { entry: "ITEM_USE_VIEW", id: 250011, request: ["rpc_server_dungeon_use_energy_item", 1] },
] as const)("$request.0 closes its dialog at once, and a second tap does nothing", async ({ entry, id, request }) => {
  // The recipe must exist before the dialog opens for its product.
  addRecipes();
  const sent = await open({ 103013: 9, 250011: 3 }, ViewConfig[entry], id);
  game.server.control.silent(true);
  // The place is noted while the button is there. A second tap by name would fail on the closing
  // dialog, whereas a tap at the same point does what an impatient finger does.
  const { x, y } = game.get("btnUse").worldPosition;
  game.tapAt(x, y);
  game.tapAt(x, y);
  game.step(0.4);
  game.server.control.silent(false);
  // The server was silent all along, so the dialog closed without waiting for an answer.
  expect([sent, game.find("btnUse")]).toEqual([[request], null]);
});

test.each([
  { entry: "ITEM_USE_VIEW", params: 250011, says: ["醒神汤不足"] },
  { entry: "ITEM_BOX_USE", params: CRATE, says: [] },
  { entry: "ITEM_SELECT_USE_VIEW", params: { id: CHOOSER }, says: [] },
] as const)("$entry counts and sends nothing for an item that is gone", async ({ entry, params, says }) => {
  const toast = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  // Nothing is held at all, so each dialog opens for an item with a count of 0.
  const sent = await open({}, ViewConfig[entry], params);
  // Not each of these dialogs has a slider. Where there is one, its handle is hidden and both
  // buttons are off.
  if (game.find("slider")) expect([pressable("plusBtn"), pressable("reduceBtn"), game.find("handle")]).toEqual([false, false, null]);
  game.tap("btnUse");
  expect([sent, toast.mock.calls.flat()]).toEqual([[], says]);
});

test("a refusal leaves the dialog open for another try", async () => {
  const toast = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  const sent = await open({ [PILL]: 5 }, ViewConfig.ITEM_USE_VIEW, PILL);
  // Requests to use an item now get this answer, whose leading 0 stands for failure; the same call
  // without an answer lifts that again.
  game.server.control.refuse("rpc_server_item_use", ["rpc_client_item_use", 0, PILL, 1, ""]);
  game.tap("btnUse");
  game.step();
  // The button must be free again after the refusal, or the second try below could not be sent.
  expect([sent.length, !!game.find("item_use_view"), pressable("btnUse")]).toEqual([1, true, true]);
  game.server.control.refuse("rpc_server_item_use");
  game.step(0.7);
  game.tap("btnUse");
  game.step(1);
  expect([game.find("item_use_view"), ItemPto.getItemCounts(PILL)]).toEqual([null, 4]);
  // One toast in all: the dialog adds none of its own for the refusal.
  expect(toast.mock.calls.map(([text]) => text)).toEqual(["使用成功"]);
  // The rewards open in a window that has to load first.
  await game.settle();
  expect(game.text("item_get_view")).toContain("体力");
});

test.each([
  { entry: "ITEM_USE_VIEW", used: PILL, next: 107001 },
  { entry: "ITEM_BOX_USE", used: CRATE, next: 109102 },
  { entry: "ITEM_SELECT_USE_VIEW", used: { id: CHOOSER, selId: 104000, selNum: 10 }, next: { id: CHOOSER } },
] as const)("a late answer leaves $entry open for the next item", async ({ entry, used, next }) => {
  const toast = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  const idOf = (params: typeof used | typeof next): number => (typeof params === "number" ? params : params.id);
  // The order of the keys matters for the chooser, where both ids are the same: the later entry
  // wins, so 2 boxes are held and 1 remains after the use.
  const sent = await open({ [idOf(next)]: 3, [idOf(used)]: 2 }, ViewConfig[entry], used);
  // Holds the answer back until late is called; choosing has a request of its own.
  const late = game.net.delay(itemCalls, entry === "ITEM_SELECT_USE_VIEW" ? "rpc_server_item_choose" : "rpc_server_item_use");
  game.tap("btnUse");
  ViewManager.Instance.closeView(ViewConfig[entry]);
  game.step(1);
  // The same dialog is open again, for the next item, when the answer to the first arrives. It
  // must neither close nor report a success that isn't its own.
  await game.open(ViewConfig[entry], next);
  late();
  game.step(1);
  // The answer to yet another one, or the same that comes twice.
  if (entry === "ITEM_SELECT_USE_VIEW") ItemPto.rpc_client_item_choose(1);
  else ItemPto.rpc_client_item_use(1);
  game.step(1);
  // The answer still counts for the items: one of the two has been spent.
  expect([sent.length, ItemPto.getItemCounts(idOf(used)), !!game.find("btnUse"), toast.mock.calls]).toEqual([1, 1, true, []]);
});

test("boxes open several at once, and their contents arrive", async () => {
  const sent = await open({ [CRATE]: 3 }, ViewConfig.ITEM_BOX_USE, CRATE);
  // Two kinds of contents are listed, whatever the number of crates.
  expect(game.get("listItem/content").children).toHaveLength(2);
  game.tap("plusBtn");
  game.tap("btnUse");
  game.step(1);
  expect(sent).toEqual([["rpc_server_item_use", CRATE, 2, ""]]);
  // Two of three crates are spent, and each gives 30 of 103000.
  expect([ItemPto.getItemCounts(CRATE), ItemPto.getItemCounts(103000), game.find("item_box_use_view")]).toEqual([1, 60, null]);
});

test("who has hoarded coins for a year never sees them turn into a debt", async () => {
  // 2147483647 is the highest signed 32-bit number; one more would wrap round to a negative
  // amount.
  const most = 2 ** 31 - 1;
  await open({ [CRATE]: 1, [COINS]: most - 5 }, ViewConfig.ITEM_BOX_USE, CRATE);
  game.tap("btnUse");
  game.step(1);
  // The coins stop at the maximum although only 5 more fit, and the crate is spent all the same.
  expect([ItemPto.getItemCounts(CRATE), ItemPto.getItemCounts(COINS)]).toEqual([0, most]);
});

test("who chooses gets as many as there are boxes, beginning with what was missing", async () => {
  // 25 are missing at 10 each, but there are only 2 boxes.
  const sent = await open({ [CHOOSER]: 2 }, ViewConfig.ITEM_SELECT_USE_VIEW, { id: CHOOSER, selId: 104000, selNum: 25 });
  game.step(1);
  expect(game.text("item_select_use_view")).toContain("2/2");
  // Cells are found by their listId, so the test doesn't depend on the order of the nodes.
  const cell = (index: number) =>
    game
      .get("listItem/content")
      .children.find((node) => (node.getComponent("ItemSelectUseRender") as unknown as { listId: number }).listId === index)!;
  // Both boxes are already given to the first choice, so this tap must change nothing.
  game.tap(cell(2).find("btnAdd")!);
  expect(game.text(cell(2).find("lblNum")!)).toBe("0");
  // One pair for each choice, the add button before the subtract button.
  const grey = () => [1, 2].map((i) => ["btnAdd", "btnSub"].map((name) => cell(i).find(name)!.getComponent(Button)!.gray));
  // With no box left both add buttons are grey, and only the choice that has picks can give some
  // back.
  expect(grey()).toEqual([
    [true, false],
    [true, true],
  ]);
  game.tap(cell(1).find("btnSub")!);
  game.tap(cell(1).find("btnSub")!);
  // Now both boxes are free: adding is possible everywhere, subtracting nowhere.
  expect(grey()).toEqual([
    [false, true],
    [false, true],
  ]);
  const toast = vi.spyOn(TipsManager.Instance, "showTips");
  game.tap("btnUse");
  // Without a pick the dialog asks for one and sends nothing.
  expect([sent, toast.mock.calls]).toEqual([[], [["请先选择道具"]]]);
  // Picked in reverse on purpose: the request below still lists the picks by idx.
  game.tap(cell(2).find("btnAdd")!);
  game.tap(cell(1).find("btnAdd")!);
  game.tap("btnUse");
  // The answer is here, and the dialog on its way out.
  expect(() => game.tap("btnUse")).toThrow("can't be touched");
  game.step(1);
  expect(sent).toEqual([
    [
      "rpc_server_item_choose",
      CHOOSER,
      [
        { idx: 1, num: 1 },
        { idx: 2, num: 1 },
      ],
      "",
    ],
  ]);
  // One box each brings 10 and 20, and the shared map of picks is gone after the answer.
  expect([ItemPto.getItemCounts(104000), ItemPto.getItemCounts(106001), ItemPto.selectMap]).toEqual([10, 20, null]);
});

test("a choice that opens while the last one is closing keeps its picks", async () => {
  const sent = await open({ [CHOOSER]: 2 }, ViewConfig.ITEM_SELECT_USE_VIEW, { id: CHOOSER });
  // No game time passes between closing and opening again, so the first closing is still under
  // way. If its end cleared the picks, the request below would be empty or missing.
  ViewManager.Instance.closeView(ViewConfig.ITEM_SELECT_USE_VIEW);
  await ViewManager.Instance.showView(ViewConfig.ITEM_SELECT_USE_VIEW, { id: CHOOSER });
  await arrive();
  game.tap(game.get("listItem/content").children[0]!.find("btnAdd")!);
  game.tap("btnUse");
  expect(sent).toEqual([["rpc_server_item_choose", CHOOSER, [{ idx: 0, num: 1 }], ""]]);
});

test("the bag's second tab marks what can be composed, and composing spends whole sets of fragments", async () => {
  addRecipes();
  const sent = await open({ 103013: 7 }, ViewConfig.BAG);
  // The tab exists because the recipe was added before the bag was opened.
  game.tap(game.get("itemTap/content").children[1]!);
  const marked = game.get("itemList/content").children.filter((cell) => cell.find("redCommon")!.active);
  expect(marked).toHaveLength(1);
  game.tap(marked[0]!);
  await arrive();
  expect(game.text("lblHave")).toBe("拥有：7/3");
  game.tap("plusBtn");
  // 7 fragments hold two whole sets of 3, so 2 is the most.
  expect([game.text("lblNum"), pressable("plusBtn")]).toEqual(["数量：2", false]);
  game.tap("btnUse");
  game.step(1);
  // The request counts fragments, 2 x 3 = 6, not products; one fragment is left over.
  expect(sent[0]).toEqual(["rpc_server_item_compose", 103013, 6, ""]);
  expect([game.find("item_compose_view"), ItemPto.getItemCounts(103013), ItemPto.getItemCounts(103014)]).toEqual([null, 1, 2]);
});

test("too few fragments lead to more, and the dialog counts them when they come", async () => {
  addRecipes();
  const sent = await open({ 103013: 2 }, ViewConfig.ITEM_COMPOSE_VIEW, 103014);
  // Less than one set still shows 1, with the slider at its end and nothing to add.
  expect([game.text("lblNum"), pressable("plusBtn"), game.get("slider").getComponent(Slider)!.progress]).toEqual(["数量：1", false, 1]);
  game.tap("btnUse");
  await arrive();
  // The tap sends nothing and opens the sources of the fragment instead.
  expect([sent, game.text("item_get_gain")]).toEqual([[], expect.stringContaining("获得兵符·中")]);
  // Sent while the dialog is open beneath: 6 fragments are two sets, so the plus button comes
  // alive.
  push("rpc_client_item_update", [{ id: 103013, amount: 6 }]);
  game.step();
  expect([game.text("lblHave"), pressable("plusBtn")]).toEqual(["拥有：6/3", true]);
});

test("a quick purchase may begin above its maximum, shows what is too dear, and goes on with what lacked the item", async () => {
  // The ingots pay for exactly 149 at 3000 each, one less than asked for.
  const sent = await open({ [INGOT]: 3000 * 149 }, ViewConfig.ITEM_FAST_BUY, {
    itemId: RECRUIT,
    counts: 150,
    fastBuyKey: "treasure_recruit_5",
  });
  const color = () => (game.get("lblPrice").getComponent("Label") as unknown as { color: string }).color.toLowerCase();
  game.tap("btnAdd");
  // Adding has no effect above the maximum, but the number isn't lowered either; the price merely
  // changes its colour.
  expect([game.text("lblNum"), color()]).toEqual(["150", "#e54121"]);
  game.tap("btnReduce");
  expect([game.text("lblNum"), color()]).toEqual(["149", "#fff263"]);
  game.tap("btnSure");
  game.step(1);
  // The second request comes from fastBuyKey: after the purchase the client goes on with the
  // recruiting that lacked the item.
  expect(sent).toEqual([
    ["rpc_server_market_fast_buy", RECRUIT, 149, "treasure_recruit_5"],
    ["rpc_server_treasure_recruit", 5],
  ]);
  expect([ItemPto.getItemCounts(RECRUIT), ItemPto.getItemCounts(INGOT), game.find("item_fast_buy_view")]).toEqual([149, 0, null]);
});

test("rewards show for three seconds, with a description until a touch", async () => {
  const items = [{ id: INGOT, amount: 5 }];
  await open({}, ViewConfig.ITEM_GET_VIEW, items);
  // Loading has taken its time; shown again, it counts anew.
  await ViewManager.Instance.showView(ViewConfig.ITEM_GET_VIEW, items);
  game.step(0.3);
  // 0.3 seconds have passed, and the 2.7 that remain are rounded up.
  expect(game.text("lblTime")).toBe("3s后退出");
  expect([game.get("maskView").parent!.height, game.get("itemList").width]).toEqual([380, game.get("cell").width + 1]);
  game.tap("item_get_view/item");
  // The card loads in real time, which game.step doesn't move, so the test polls for it.
  await vi.waitFor(() => expect(game.text("item_common_tips")).toContain("元宝"));
  game.step(3);
  // The card goes together with the rewards that it explains.
  expect([game.find("item_get_view"), game.find("item_common_tips")]).toEqual([null, null]);

  // With a description the parameter is an object instead of the bare list.
  await ViewManager.Instance.showView(ViewConfig.ITEM_GET_VIEW, { items: Array(5).fill(items[0]), desc: "你冒着危险拾取了宝箱" });
  await game.settle();
  // Longer than the three seconds after which rewards without a description close.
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
  // The right edge is held at 750, the width of the screen. The bottom lies at 650, half an icon
  // above its centre: 600 + 100 / 2.
  expect([x + width, y]).toEqual([750, 650]);
  expect(game.text("item_common_tips")).toContain("拥有:46");
  await ViewManager.Instance.showView(tips, { id: 103001, pos: { x: 300, y: 1300 }, itemH: 100 });
  // Near the top there is no room above, so the card hangs below the icon, with its top at 1300 -
  // 50 = 1250.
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
  // The refused jump gives its toast, and GainItem leaves the window open.
  expect([toast.mock.calls.length, !!game.find("item_get_gain")]).toEqual([1, true]);
  // The forge lies on the main screen.
  game.tap(game.get("list/content").children[2]!.find("btnGo")!);
  game.step(0.5);
  expect(game.find("item_get_gain")).toBeNull();
});

test.each([
  { payment: true, text: "购买超值礼包" },
  { payment: false, text: "暂无获取途径" },
])("with payment $payment the only paid source reads $text", async ({ payment, text }) => {
  // The property is a getter, so it has to be spied on as one.
  vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(payment);
  await open({}, ViewConfig.GAIN_VIEW, RECALL);
  expect(game.text("item_get_gain/panel").split("\n")[0]).toBe(text);
});

test("the list of places finds its rows by their jumps, and closes with the bag when one opens", async () => {
  const toast = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  // The first jump fails and later ones succeed, so the same row can be tried with both results.
  const jump = vi.spyOn(JumpViewUtils, "gotoView").mockReturnValueOnce(false).mockReturnValue(true);
  await open({}, ViewConfig.BAG);
  // A copy, so the real table stays as it is. 999 leads to no known place and gets the general
  // name.
  const row = { ...ItemPto.getTable(PILL)!, source: [13, 4, 999] };
  vi.spyOn(ItemPto, "getTable").mockReturnValue(row);
  await ViewManager.Instance.showView(ViewConfig.ITEM_RESOURCE_VIEW, PILL);
  await arrive();
  const cells = [...game.get("list/content").children];
  expect(cells.map((cell) => game.text(cell.find("nameLabel")!))).toEqual(["任务", "挂机", "其他途径"]);
  for (const cell of cells) game.tap(cell.find("btnGo")!);
  // Three taps make a single jump, to 13; the toast comes twice.
  expect([jump.mock.calls, toast.mock.calls.flat()]).toEqual([[[13]], ["暂未开启", "暂未开启"]]);
  // This time the jump succeeds, and both the window and the bag behind it close.
  game.tap(cells[0]!.find("btnGo")!);
  game.step(0.5);
  expect([game.find("bag_view"), game.find("item_resource_view")]).toEqual([null, null]);
});
