import { expect, test } from "vitest";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { List } from "#engine/lists/list";
import { ItemPto } from "#items/item_pto";
import { give } from "#server/features/items/items";
import { enterCave, tapEach } from "#tests/cave";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { DungeonPto } from "../dungeon_pto";
import { dungeonCalls } from "../schema";

const game = useGame({ player: "veteran" });
const tap = (...names: string[]) => tapEach(game, ...names);
const leavings = () => game.net.sent(dungeonCalls, "rpc_server_dungeon_op").length;

async function grant(items: Record<number, number>): Promise<void> {
  give(game.player, "player.bornReward", items);
  await game.play(0.25);
}

test("gems add up", async () => {
  await enterCave(game);
  await grant({ 250003: 2, 250009: 1 });
  await tap("btnAttr");
  expect([game.text("listAttr"), game.text("list").replaceAll("\n", "")]).toEqual(["攻击 + 11%\n血量 + 11%", "002000001"]);
});

test("a box is picked up, and opened once its key has come", async () => {
  await enterCave(game, 1, "30001");
  await tap("btnClick");
  await game.see("你冒着危险拾取了宝箱");
  await receive(game);
  const held = DungeonPto.info!.goldBoxNum;
  await tap("dungeon_explore_view/btnClose", "dungeon_view/btnBox");
  game.tap(game.cell("list", 1 - held).find("btnClick")!);
  expect([game.toasts, isLit(RedDotConfig.DUNGEON_BOX)]).toEqual([["未获得该宝箱"], false]);
  await grant({ [250014 + held]: 1 });
  expect([game.text(game.cell("list", held).find("lblPrice")!), isLit(RedDotConfig.DUNGEON_BOX)]).toEqual(["1/1", true]);
  game.tap(game.cell("list", held).find("btnClick")!);
  await receive(game);
  expect([game.text(game.cell("list", held).find("lblHave")!), isLit(RedDotConfig.DUNGEON_BOX)]).toEqual(["已拥有：0", false]);
});

test("boxes, keys and passes wait for the next edition; gems don't", async () => {
  const items = { 250001: 2, 250010: 2, 250013: 1, 250015: 1 };
  await game.command("$phase dungeon play");
  await grant(items);
  for (const phase of ["over", "before", "team"]) await game.command(`$phase dungeon ${phase}`);
  expect(Object.keys(items).map((id) => ItemPto.getItemCounts(Number(id)))).toEqual([0, 2, 1, 1]);
  expect([DungeonPto.info!.goldBoxNum, isLit(RedDotConfig.DUNGEON_BOX)]).toEqual([1, true]);
});

test("a trader who is left stays for a while; one who has sold is gone without a farewell", async () => {
  await enterCave(game, 1, "40001");
  await tap("btnClick", "dungeon_shop_view/btnClose");
  expect([leavings(), DungeonPto.sceneInfo!.eventId, game.text("lblShopTime")]).toEqual([1, 0, expect.stringMatching(/59:5\d后消失/)]);
  await game.command("$meet 40003");
  await tap("btnClick", "dungeon_shop_view/btnClick");
  expect([leavings(), game.find("dungeon_shop_view"), ItemPto.getItemCounts(250014), ItemPto.getItemCounts(101000)]).toEqual([
    1,
    null,
    1,
    6800,
  ]);
});

test("a trader's price lies clear of the button that led to him: who explores quickly still taps there", async () => {
  await enterCave(game, 1, "40001");
  const { y, height } = game.get("btnClick").worldRect;
  await tap("btnClick");
  expect(game.get("dungeon_shop_view/btnClick").worldRect.y).toBeGreaterThan(y + height);
});

test("whoever taps on at a trader's price doesn't buy from the next one too", async () => {
  await enterCave(game);
  for (const row of [40003, 40003]) await game.command(`$meet ${row}`);
  await grant({ 101000: 50000 });
  await tap("btnShop");
  const place = middleOf(game.get("dungeon_shop_view/btnClick"));
  const bought = (): number => game.net.sent(dungeonCalls, "rpc_server_sell_buy").length;
  await game.tapOn(place, 3);
  expect(bought()).toBe(1);
  await game.play(0.5);
  await tap("dungeon_shop_view/btnClick");
  expect(bought()).toBe(2);
});

test("a tap on its way when a trader leaves doesn't buy the next one's pack", async () => {
  await enterCave(game);
  for (const minutes of [10, 0]) {
    await game.command("$meet 40003");
    await game.jump({ minutes });
  }
  await grant({ 101000: 50000 });
  await tap("btnShop", "btnRight");
  const { x, y } = middleOf(game.get("dungeon_shop_view/btnClick"));
  await game.jump({ seconds: DungeonPto.sceneInfo!.traders.at(-1)!.endTime - ServerClock.serverTime - 2 });
  await game.until(() => !game.find("dungeon_shop_view/list"));
  game.tapAt(x, y);
  expect(game.net.sent(dungeonCalls, "rpc_server_sell_buy")).toEqual([]);
});

test("a trader whose time is over says so, and takes nothing", async () => {
  await enterCave(game, 1, "40001");
  await tap("btnClick");
  await game.jump({ hours: 3 });
  await tap("dungeon_shop_view/btnClick");
  expect([game.toasts.at(-1), game.net.sent(dungeonCalls, "rpc_server_sell_buy")]).toEqual(["行商已离开", []]);
});

test("several traders are leafed through, sell for money too, and leave one by one", async () => {
  await enterCave(game);
  for (const row of [40001, 40002, 40007, 40004]) {
    await game.command(`$meet ${row}`);
    await game.jump({ minutes: 10 });
  }
  await tap("btnShop");
  const shown = () => [
    game.text("lblPrice"),
    game.get("list").getComponent(List)!.count,
    ...["btnLeft", "btnRight", "arrow"].map((name) => !!game.find(name)),
  ];
  expect(shown()).toEqual(["￥6", 4, false, true, true]);
  await grant({ 101003: 20000 });
  await tap("dungeon_shop_view/btnClick", "voucher_tip_view/btnSure", "btnRight", "btnRight");
  expect(shown()).toEqual(["4000", 3, true, false, false]);
  await game.jump({ minutes: 95 });
  await game.play(1);
  expect([game.text("lblPrice"), game.find("list")]).toEqual(["10000", null]);
  await game.jump({ minutes: 10 });
  await game.play(2);
  expect([game.find("dungeon_shop_view"), game.find("btnShop"), leavings()]).toEqual([null, null, 0]);
});
