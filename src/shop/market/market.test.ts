import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { ItemPto } from "#items/item_pto";
import { userCmdCalls } from "#login/schema";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { MarketPto } from "./market_pto";
import { marketCalls, type MarketProduct } from "./schema";
import { ShopView } from "./shop_view";

const game = useGame({ player: "veteran" });
const INGOTS = 101000;
const COINS = 101001;
const NO_REFRESH = { ts: 0, k: 0, v: 0, type: 0 };

const product = (pid: number, id: number, price: number, more: Partial<MarketProduct> = {}): MarketProduct => ({
  ...{ pid, cost: { id, amount: price }, reward: { id: 108003, amount: 10 } },
  ...{ amount: 0, totalAmount: 0, percent: 100, maxBuyOnce: 0, extra: "", ...more },
});
const push = (products: MarketProduct[], mu = NO_REFRESH, type = 1) =>
  game.net.push(marketCalls, "rpc_client_market_info", type, 7, products, mu);
const open = () => game.open(ViewConfig.WELFARE, { selectType: 7 });
const asked = () => game.net.sent(marketCalls, "rpc_server_market_info").length;

function missionEvents(): () => unknown[] {
  const emit = vi.spyOn(EventManager.Instance, "emit");
  const heard: unknown[] = [EventConfig.MARKET_BUY_MISSION, EventConfig.MARKET_REFRESH_MISSION];
  return () => emit.mock.calls.map(([name]) => name).filter((name) => heard.includes(name));
}

test("a gift is taken, goods are bought, and the shop is refreshed, first for nothing and then for ingots", async () => {
  const events = missionEvents();
  await open();
  expect(isLit("Main|Welfare|Shop|1")).toBe(true);
  game.tap("免费");
  await receive(game);
  expect(isLit("Main|Welfare|Shop|1")).toBe(false);
  expect(game.text()).toContain("已售罄");

  const ingots = ItemPto.getItemCounts(INGOTS);
  game.tap(game.cell("list", 3).find("btnGet")!);
  await game.play(0.5);
  game.tap("plusBtn");
  const price = Number(game.text("shop_buy_view/lblPrice"));
  game.tap("btnUse");
  await receive(game);
  expect([ItemPto.getItemCounts(INGOTS), game.find("shop_buy_view")]).toEqual([ingots - price, null]);

  game.tap("btnRefresh");
  await game.play(0.5);
  game.tap("btnRefresh");
  await game.play(0.5);
  game.tap("确 认");
  await game.play(0.5);
  expect(ItemPto.getItemCounts(INGOTS)).toBe(ingots - price - 50);
  expect(game.toasts).toEqual(["刷新成功", "刷新成功"]);
  expect(events()).toEqual(["market_buy_mission", "market_buy_mission", "market_refresh_mission", "market_refresh_mission"]);
});

test("the plus beside the coins leads on from the shop, where it leads to from elsewhere", async () => {
  await open();
  game.tap("resJinbi/btnAdd");
  await game.play(0.5);
  expect(game.text("item_get_gain")).toContain("征收赋税");
});

test("before its state has come the shop shows no goods", async () => {
  MarketPto.clearMarketInfo();
  const arrive = game.net.delay(marketCalls, "rpc_server_market_info");
  await open();
  expect([game.find("shop_view/btnGet"), game.find("btnRefresh"), !!game.find("nodeEmpty")]).toEqual([null, null, true]);
  arrive();
  await game.see("元宝购买");
  expect(game.find("nodeEmpty")).toBeNull();
});

test("what is refused or unanswered never counts", async () => {
  const events = missionEvents();
  game.net.refuse(marketCalls, "rpc_server_market_update");
  game.net.refuse(marketCalls, "rpc_server_market_buy");
  MarketPto.sendRefresh(1);
  MarketPto.sendBuy(1, 10001, 1, 1);
  // The page asks for the shop, which is as it was.
  await open();
  push([], NO_REFRESH, 4);
  await game.play(11);
  push([]);
  MarketPto.sendBuy(1, 10001, 1, 999);
  await game.play(0.5);
  expect([game.toasts, events()]).toEqual([[], []]);
});

test("goods stand by currency, discounts first and what is sold out last; a gift without limit is taken once", async () => {
  await open();
  push([
    product(1, INGOTS, 0),
    product(2, COINS, 5, { totalAmount: 2 }),
    product(3, COINS, 5, { percent: 80 }),
    product(4, INGOTS, 5),
    product(5, 103000, 5),
  ]);
  await game.play(0.1);
  const rows = game.get("shop_view").getComponent(ShopView)!.curList;
  expect(rows.map((row) => (typeof row === "string" ? row : row.map(({ pid }) => pid)))).toEqual(["金钱购买", [3, 1, 2], "元宝购买", [4]]);
  game.tap("免费");
  expect(game.net.sent(marketCalls, "rpc_server_market_buy")).toEqual([[1, 1, 1, 7]]);
});

test("the dialog's largest count follows stock, purse and cap; who is short sends nothing", async () => {
  const cases = [
    [product(1, INGOTS, 100, { totalAmount: 2, amount: 1 }), "1/1"],
    [product(1, INGOTS, 4000), "1/3"],
    [product(1, INGOTS, 1), "1/999"],
    [product(1, INGOTS, 1, { maxBuyOnce: 20 }), "1/20"],
    [product(1, INGOTS, 99999), "1/1"],
  ] as const;
  for (const [goods, text] of cases) {
    await game.open(ViewConfig.SHOP_BUY, [goods, 1, 1]);
    expect(game.text("shop_buy_view/lblNum")).toBe(text);
  }
  game.tap("btnUse");
  await game.see("元宝不足，是否前往充值？");
  expect(game.net.sent(marketCalls, "rpc_server_market_buy")).toEqual([]);
});

test("the dialog waits for the sale: it sends once, keeps its count at a refusal, and goes with goods that have gone", async () => {
  const buy = async (): Promise<string | null> => {
    game.tap("btnUse");
    await game.play(1);
    return game.find("shop_buy_view") && game.text("shop_buy_view/lblNum").split("/")[0]!;
  };
  await open();
  game.tap(game.cell("list", 3).find("btnGet")!);
  await game.play(0.5);
  game.tap("plusBtn");
  game.net.refuse(marketCalls, "rpc_server_market_buy", "rpc_client_market_tips", 1);
  expect([await buy(), await buy(), game.toasts]).toEqual(["2", "2", ["购买失败，请重新选购"]]);
  expect(game.net.sent(marketCalls, "rpc_server_market_buy")).toHaveLength(1);

  await game.play(5);
  expect(await buy()).toBeNull();
  await receive(game);

  game.tap(game.cell("list", 1).find("item_1")!.find("btnGet")!);
  await game.play(0.5);
  // Past the restocking at 16:00; at 20:00 the raid would open its window over the dialog.
  await game.jump({ hours: 5 });
  await game.play(6);
  const coins = ItemPto.getItemCounts(COINS);
  expect([await buy(), game.toasts.length, ItemPto.getItemCounts(COINS)]).toEqual([null, 2, coins]);
});

test("the late answer to a purchase leaves the dialog of other goods alone", async () => {
  await open();
  const { mps, ver } = MarketPto.getMarketInfo(1)!;
  await game.open(ViewConfig.SHOP_BUY, [mps[1], 1, ver]);
  const arrive = game.net.delay(marketCalls, "rpc_server_market_buy");
  game.tap("btnUse");
  await game.open(ViewConfig.SHOP_BUY, [mps[2], 1, ver]);
  arrive();
  await receive(game);
  expect(game.find("shop_buy_view")).not.toBeNull();
});

test("on a line that has stalled a second tap buys nothing, however late the answer comes", async () => {
  await open();
  game.tap(game.cell("list", 3).find("btnGet")!);
  await game.play(0.5);
  const arrive = game.net.delay(marketCalls, "rpc_server_market_buy");
  const live = game.net.delay(userCmdCalls, "rpc_server_heartbeat");
  game.tap("btnUse");
  for (const seconds of [6, 3]) {
    await game.play(seconds);
    game.tap("btnUse");
  }
  arrive();
  live();
  await receive(game);
  expect(game.net.sent(marketCalls, "rpc_server_market_buy")).toHaveLength(1);
});

test("a state that was asked for before a purchase is no answer to it: a second tap buys nothing", async () => {
  await open();
  const { ver, mps, mu } = structuredClone(MarketPto.getMarketInfo(1)!);
  game.tap(game.cell("list", 3).find("btnGet")!);
  await game.play(0.5);
  const arrive = game.net.delay(marketCalls, "rpc_server_market_buy");
  game.tap("btnUse");
  game.net.push(marketCalls, "rpc_client_market_info", 1, ver, mps, mu);
  await game.play(1);
  game.tap("btnUse");
  arrive();
  await receive(game);
  expect(game.net.sent(marketCalls, "rpc_server_market_buy")).toHaveLength(1);
});

test("every restock is asked for; without new goods five times, with pauses", async () => {
  await open();
  for (const ver of [2, 3]) {
    await game.jump({ seconds: MarketPto.getMarketInfo(1)!.mu.ts - ServerClock.serverTime + 1 });
    await game.play(5);
    expect(MarketPto.getMarketInfo(1)!.ver).toBe(ver);
  }
  const before = asked();
  for (let i = 0; i < 5; i++) game.net.refuse(marketCalls, "rpc_server_market_info");
  push([], { ...NO_REFRESH, ts: ServerClock.serverTime - 1 });
  await game.play(2);
  expect(asked()).toBe(before + 1);
  await game.play(30);
  expect(asked()).toBe(before + 5);
});

test("tokens whose purchase got no answer aren't offered again; before that, the chosen number survives a broken line", async () => {
  await game.command("$give 101000 50000");
  await game.open(ViewConfig.ITEM_FAST_BUY, { itemId: 103010, counts: 2 });
  game.tap("btnAdd");
  await game.reconnect();
  expect(game.text("item_fast_buy_view")).toContain("购买求贤令x3");
  game.net.lose(marketCalls, "rpc_server_market_fast_buy");
  const tokens = ItemPto.getItemCounts(103010);
  game.tap("item_fast_buy_view/btnSure");
  await game.reconnect();
  await game.until(() => !game.find("item_fast_buy_view"));
  expect(ItemPto.getItemCounts(103010) - tokens).toBe(3);
});

test.each([
  ["early on, though it has few others", 10, 45, 8],
  ["later", 30, 150, 10],
])("the black market offers nothing for features that are still closed: %s", async (_, level, mission, kinds) => {
  await game.beginAs("newcomer");
  await game.command(`$level ${level}`);
  await game.command(`$mission ${mission}`);
  await game.jump({ hours: 8 });
  await open();
  const offered = MarketPto.getMarketInfo(1)!.mps.map(({ reward }) => reward.id);
  expect(offered).toHaveLength(kinds);
  // Nothing for horses, tactics, treasures, the drill and the ladder.
  expect(offered.filter((id) => [106000, 106001, 103006, 105007, 103015, 108001].includes(id))).toEqual([]);
});
