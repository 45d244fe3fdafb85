import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { ItemPto } from "#items/item_pto";
import { take } from "#server/features/items/items";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { LegionBargainingPto } from "./legion_bargaining_pto";
import { legionBargainCalls, type LegionBargainEntry } from "./schema";

const game = useGame({ player: "veteran" });
const ingots = (): number => ItemPto.getItemCounts(101000);
const price = (): number => Number(game.text("lblNow"));
const shown = (): string[] => ["btnClick", "btnBuy", "getImg"].filter((name) => game.find(`legion_bargaining_view/${name}`));
const purchases = () => game.net.sent(legionBargainCalls, "rpc_server_legion_bargaining_buy");

async function press(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.5);
  }
}

test("every bargain lowers the price for all; the dot stays until the goods are bought", async () => {
  await game.open(ViewConfig.LEGION_BARGAINING);
  const prices = [price()];
  expect(shown()).toEqual(["btnClick"]);
  const { ver, pid } = LegionBargainingPto.data!;
  game.other().send(legionBargainCalls, "rpc_server_legion_bargaining_bargaining", ver, pid);
  prices.push(price());
  await press("btnClick");
  expect([prices[1]! < prices[0]!, price() < prices[1]!, shown(), isLit(RedDotConfig.LEGION_BARGAIN)]).toEqual([
    true,
    true,
    ["btnBuy"],
    true,
  ]);
  const before = ingots();
  await press("btnBuy");
  expect(game.text()).toContain(`确认以${price()}元宝购买此礼包么？`);
  game.tap("btnSure");
  await receive(game);
  expect([before - ingots(), shown(), isLit(RedDotConfig.LEGION_BARGAIN)]).toEqual([price(), ["getImg"], false]);
});

test("what the members have bargained adds up to the price, also when one of them has left since", async () => {
  const other = game.other();
  await game.open(ViewConfig.LEGION_BARGAINING);
  const { ver, pid } = LegionBargainingPto.data!;
  other.send(legionBargainCalls, "rpc_server_legion_bargaining_bargaining", ver, pid);
  game.server.command(other.player, "legion leave");
  await game.toMain();
  await game.open(ViewConfig.LEGION_BARGAINING);
  const off = LegionBargainingPto.bitems!.reduce((sum, entry) => sum + Math.max(0, entry.price), 0);
  expect(Number(game.text("lblOriginal")) - off).toBe(price());
});

test("a poor player can't buy, until the price falls below zero and the merchant pays", async () => {
  take(game.player, { 101000: ingots() });
  await game.open(ViewConfig.LEGION_BARGAINING);
  await press("btnClick", "btnBuy");
  expect(game.text()).not.toContain("购买此礼包么");
  await game.toMain();
  await game.open(ViewConfig.LEGION_BARGAINING);
  await game.command("$bargain");
  await press("btnBuy", "btnSure");
  expect([price() < 0, ingots()]).toEqual([true, -price()]);
});

test("who has bought in another legion is told so", async () => {
  await game.open(ViewConfig.LEGION_BARGAINING);
  LegionBargainingPto.rpc_client_legion_bargaining_data({ ...LegionBargainingPto.data!, bargainingTs: 5, buyLegionId: "77" });
  await press("btnBuy");
  expect([game.toasts, purchases()]).toEqual([["您今日已购买过此类礼包！"], []]);
});

test("members stand in the order of their bargains, the others by power; a stranger's bargain adds no row", async () => {
  await game.open(ViewConfig.LEGION_BARGAINING);
  const entry = (name: string, off: number, ts: number, force: [number, number] = [0, 1]): LegionBargainEntry => ({
    ...{ uid: name.codePointAt(0)!, name, price: off, ts, force },
  });
  const members = [entry("弱", -1, -1, [0, 900]), entry("晚", 0, 20), entry("强", -1, -1, [1, 0]), entry("早", -1, -1)];
  LegionBargainingPto.rpc_client_legion_bargaining_item_list(members);
  LegionBargainingPto.rpc_client_legion_bargaining_item_add(entry("早", 35, 10));
  LegionBargainingPto.rpc_client_legion_bargaining_item_add(entry("客", 99, 5));
  await game.play(0.2);
  expect([0, 1, 2, 3].map((i) => game.text(game.cell("list", i)))).toEqual([
    "1.早\n议价\n-35",
    "2.晚\n议价\n0",
    "3.强\n未砍价",
    "4.弱\n未砍价",
  ]);
  expect(game.text().replaceAll(/<[^>]+>/g, "")).toContain("当前2/4人累计议价-35");
});

test("the screen closes with the day, and the next offer is asked for once", async () => {
  await game.open(ViewConfig.LEGION_BARGAINING);
  await press("btnClick");
  const { info, data } = LegionBargainingPto;
  LegionBargainingPto.rpc_client_legion_bargaining_info(info!);
  await game.jump({ seconds: info!.endTs - ServerClock.serverTime - 2 });
  expect(shown()).toEqual(["btnBuy"]);
  game.net.lose(legionBargainCalls, "rpc_client_legion_bargaining_info");
  await game.play(6);
  expect([game.find("legion_bargaining_view"), game.net.sent(legionBargainCalls, "rpc_server_legion_bargaining_info").length]).toEqual([
    null,
    1,
  ]);
  expect(LegionBargainingPto.data).toMatchObject({ ver: data!.ver + 1, bargainingTs: 0 });
  LegionBargainingPto.rpc_server_legion_bargaining_bargaining(data!.ver, data!.pid);
  await game.play(0.2);
  expect([game.toasts.at(-1), LegionBargainingPto.data!.bargainingTs]).toEqual(["商品已更换", 0]);
});
