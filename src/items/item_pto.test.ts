import { expect, test, vi } from "vitest";
import "#scripts";
import { useGame } from "#tests/game";
import { ClientConfig } from "#core/settings/client_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { ItemId, ItemPto } from "./item_pto";

/** The confirm dialog is kept for its next question. */
const game = useGame({ server: true, mayStay: /sure_tip_view/ });
const STONE = 103000;
const BOX = 109101;
const CHOOSER = 109103;
const items = (amounts: Record<number, number>) => Object.entries(amounts).map(([id, amount]) => ({ id: Number(id), amount }));
const push = (name: string, ...values: unknown[]): void => {
  game.server.control.push("liu", name, ...values);
  game.step();
};
const update = (amounts: Record<number, number>): void => push("rpc_client_item_update", items(amounts));

/** What the item events have said since the last look. */
function listen(): () => string[] {
  const heard: string[] = [];
  const { ITEM_COUNTS_UPDATE, ITEM_UPDATE, ITEM_INCREASE, ITEM_REDUCE } = EventConfig;
  for (const name of [ITEM_COUNTS_UPDATE, ITEM_UPDATE, ITEM_INCREASE, ITEM_REDUCE])
    EventManager.Instance.on(name, (ids: unknown) => heard.push(`${name} ${ids}`), heard);
  return () => heard.splice(0);
}

function spyViews() {
  const shown: unknown[] = [];
  vi.spyOn(ViewManager.Instance, "showView").mockImplementation(async (entry, params) => void shown.push([entry.viewName, params]));
  vi.spyOn(TipsManager.Instance, "showTips").mockImplementation((text) => void shown.push(text));
  vi.spyOn(TipsManager.Instance, "showItemTips").mockImplementation((list) => void shown.push(["toasts", list]));
  return () => shown.splice(0);
}

test("changes within a moment are announced together, and so is what a new list holds less of", () => {
  game.enter();
  push("rpc_client_item_list", items({ [STONE]: 5, 101001: 9, 101002: 7 }));
  game.step(0.2);
  const heard = listen();
  update({ [STONE]: 5 });
  update({ 101001: 10 });
  update({ [STONE]: 0 });
  expect([ItemPto.getItem(STONE), ItemPto.getItemCounts(STONE), ItemPto.getItemCounts(101001)]).toEqual([undefined, 0, 10]);
  expect(heard()).toEqual([STONE, 101001, STONE].map((id) => `item_counts_update ${id}`));
  game.step(0.1);
  expect(heard()).toEqual([`item_update ${STONE},101001,${STONE}`, `item_reduce ${STONE},${STONE}`, "item_increase 101001"]);

  push("rpc_client_item_list", items({ [STONE]: 1, 101002: 6 }));
  game.step(0.2);
  expect(heard()).toEqual([
    ...[101002, STONE, 101001].map((id) => `item_counts_update ${id}`),
    `item_increase 101002,${STONE}`,
    `item_update 101002,${STONE},101001`,
    "item_reduce 101002,101001",
  ]);
});

test("a new gift lights the bag, unless it was read today and nothing has come since", async () => {
  const red = (): boolean => RedDotManager.Instance.isRedDot(RedDotConfig.BAG_GIFT);
  ServerClock.serverTime = 0;
  game.enter();
  expect(red()).toBe(true);
  ServerClock.serverTime = 1e9;
  push("rpc_client_item_list", items({ [STONE]: 5 }));
  expect(red()).toBe(false);
  update({ [BOX]: 1 });
  expect(red()).toBe(true);
  await ViewManager.Instance.showView(ViewConfig.BAG);
  expect(red()).toBe(false);
  push("rpc_client_item_list", items({ [BOX]: 1 }));
  expect(red()).toBe(false);
  ServerClock.serverTime += 86400;
  push("rpc_client_item_list", items({ [BOX]: 1 }));
  expect(red()).toBe(true);
  ItemPto.giftRed = 0;
  update({ [BOX]: 0 });
  expect([red(), ItemPto.getBagShowList().has(BOX)]).toEqual([false, false]);
});

const stones = items({ [STONE]: 2 });
test.each([
  { source: "pve.fightEnd", shown: [] },
  { source: "item.sysOpen", shown: [] },
  { source: "mission.mainComplete", shown: [["toasts", stones]] },
  { source: "horse.break", shown: ["放生获得 百炼钢*2 "] },
  { source: "dungeon.eBoxOp", shown: [["ItemGetView", { desc: "你冒着危险拾取了宝箱", items: stones }]] },
  { source: "something.new", shown: [["ItemGetView", stones]] },
  // The mine isn't open: its screen will tell.
  { source: "mine.getSettle", shown: [] },
  {
    source: "lr.open",
    extra: [{ key: "who", val: '"a"' }],
    shown: [
      ["LegionRedPacketResultView", { items: stones, extra: [{ key: "who", val: '"a"' }] }],
      ["toasts", stones],
    ],
  },
])("a reward from $source shows itself in its own way", ({ source, extra = [], shown }) => {
  game.enter();
  game.step();
  ItemPto.mineRwardsTag = false;
  const views = spyViews();
  push("rpc_client_item_tips", source, stones, extra);
  expect(views()).toEqual(shown);
  expect(ItemPto.mineRwardsTag).toBe(source === "mine.getSettle");
});

test("extra texts are read as JSON; one that is none is logged and left out", () => {
  game.enter();
  game.step();
  const views = spyViews();
  vi.spyOn(ViewManager.Instance, "getView").mockReturnValue({} as never);
  const values = { helpHost: '"一服"', helpName: '"叫\\"我\\"赵云"', targetHost: "broken", targetName: '"吕布"', hp: "1234" };
  push(
    "rpc_client_item_tips",
    "dungeon.ePlayerHelpComp",
    stones,
    Object.entries(values).map(([key, val]) => ({ key, val })),
  );
  expect(game.errors.splice(0)).toHaveLength(1);
  expect(views()).toEqual([["ItemGetView", { desc: '【一服】叫"我"赵云协助我击败【】吕布，造成12.34%伤害，我获得奖励：', items: stones }]]);
});

test.each([
  {
    what: "a held box to choose from",
    held: { [CHOOSER]: 2 },
    id: STONE,
    shown: ["ItemSelectUseView", { id: CHOOSER, selId: STONE, selNum: 5 }],
  },
  { what: "a held box", held: { 109014: 1 }, id: 105007, shown: ["ItemBoxUseView", 109014] },
  {
    what: "the quick purchase",
    held: {},
    id: 103010,
    shown: ["ItemFastBuyView", { itemId: 103010, fastBuyKey: "treasure_recruit_5", counts: 5 }],
  },
  { what: "its sources", held: {}, id: 105007, shown: ["ItemGetGain", 105007] },
  { what: "a toast", held: {}, id: 250010, shown: "通行玉牌不足" },
  { what: "a toast where nothing is sold", held: {}, id: ItemId.yuanbao, shown: "元宝不足" },
  { what: "a toast before the shop opens", held: {}, id: ItemId.yuanbao, shown: "元宝不足", closed: "SD" },
] as { what: string; held: Record<number, number>; id: number; shown: unknown; closed?: string }[])(
  "who lacks an item is led to $what",
  ({ held, id, shown, closed }) => {
    game.enter();
    push("rpc_client_item_list", items(held));
    game.step(0.2);
    const views = spyViews();
    vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(!!closed);
    vi.spyOn(Tools, "openLock").mockImplementation((code) => (code === closed ? "等级达到8级开启" : ""));
    expect([ItemPto.checkItemEnough(id, 0), ItemPto.checkItemEnough(id, 5, false), views()]).toEqual([true, false, []]);
    expect(ItemPto.checkItemEnough(id, 5, true, undefined, undefined, undefined, "treasure_recruit_5")).toBe(false);
    expect(views()).toEqual([shown]);
  },
);

test("who lacks ingots is asked first, and the caller hears of a yes", async () => {
  vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(true);
  const agreed = vi.fn();
  game.enter();
  ItemPto.checkItemEnough(ItemId.yuanbao, 1e6, true, agreed, game);
  await game.settle();
  game.step(0.4);
  expect(game.text()).toContain("元宝不足，是否前往充值？");
  expect(agreed).not.toHaveBeenCalled();
  const open = vi.spyOn(ViewManager.Instance, "showView").mockResolvedValue(undefined as never);
  game.tap("btnSure");
  expect([open.mock.calls[0]?.[0] === ViewConfig.ACTIVITY, agreed.mock.contexts[0] === game]).toEqual([true, true]);
});

test.each([
  ["rpc_client_item_list", 3],
  ["rpc_client_item_update", 4],
] as const)("%s is stored whole before the first listener hears of it, and may fail", (message, amount) => {
  const ids = [STONE, BOX, CHOOSER];
  const held = (): number[] => ids.map((id) => ItemPto.getItemCounts(id));
  let seen: number[] = [];
  EventManager.Instance.once(EventConfig.ITEM_COUNTS_UPDATE, () => {
    seen = held();
    throw new Error("a listener's fault");
  });
  expect(() => ItemPto[message](ids.map((id) => ({ id, amount })))).toThrow("a listener's fault");
  expect([seen, held(), ItemPto.getBagShowList().has(CHOOSER)]).toEqual([ids.map(() => amount), seen, true]);
});
