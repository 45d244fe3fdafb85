import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { ItemPto } from "#items/item_pto";
import { MissionPto } from "#missions/mission_pto";
import { useGame } from "#tests/game";
import { isLit, outwaitRewards } from "#tests/shopping";
import { runningActCalls } from "../schema";
import { weeklyActCalls } from "../weekly/schema";
import { WeeklyActPto } from "../weekly_act_pto";
import { flashingOrder } from "./flashing";

const game = useGame({ player: "veteran" });
const CARD = 112002;
const visits = () => game.net.sent(weeklyActCalls, "rpc_server_guy_hunting_hunt");
const playDots = () => [RedDotConfig.GUY_HUNT_DO_1, RedDotConfig.GUY_HUNT_DO_10].map(isLit);

async function openWith(cards: number): Promise<void> {
  await game.command(`$give ${CARD} ${cards}`);
  await game.toMain();
  await game.open(ViewConfig.GUY_HUNT_MENU);
  await game.see("第1轮");
}

async function rewards(): Promise<void> {
  await game.until(() => game.find("item_get_view"));
  await outwaitRewards(game);
}

test("a round is played to its end: regions, line bonuses, progress rewards, and the next round", async () => {
  await openWith(32);
  const [steel, orders] = [103000, 103010].map((id) => ItemPto.getItemCounts(id)) as [number, number];
  game.tap("btnMulti");
  await game.play(0.3);
  game.tap("btnOne");
  expect([visits(), game.text("lblScore")]).toEqual([[[1]], "0/25"]);
  await rewards();
  expect([game.text("lblScore"), isLit(RedDotConfig.GUY_HUNT_TARGET)]).toEqual(["10/25", true]);
  game.tap(game.get("boxNode").children[0]!);
  await rewards();
  expect([WeeklyActPto.drawedReward, isLit(RedDotConfig.GUY_HUNT_TARGET)]).toEqual([[5, 10], false]);

  game.tap("btnMulti");
  await rewards();
  game.tap("btnMulti");
  await game.see("当前剩余5个区域可以寻访，消耗名帖*5");
  await game.play(0.5);
  game.tap("btnSure");
  await rewards();
  expect([CARD, 103000, 103010].map((id) => ItemPto.getItemCounts(id))).toEqual([7, steel + 25 * 20, orders + 20 * 2 + 5]);
  expect([game.find("btnOne"), game.find("nodeEdge/imgIcon"), playDots()]).toEqual([null, null, [false, false]]);
  expect(MissionPto.getMissionObj("msxf2004")!.getProgress()).toBe(25);

  const boxes = ItemPto.getItemCounts(200103);
  game.tap("btnNext");
  await rewards();
  expect([game.text("lblRound"), game.text("lblScore"), playDots()]).toEqual(["第2轮", "0/25", [true, false]]);
  expect(ItemPto.getItemCounts(200103), "what was left unclaimed").toBe(boxes + 1);
});

test("the rewards are shown once, also when the player leaves during the flashing or before the answer", async () => {
  await openWith(2);
  game.tap("btnOne");
  await game.play(0.3);
  game.tap("礼 包");
  await game.play(0.3);
  expect(game.text("item_get_view")).toContain("百炼钢");
  await rewards();
  await game.play(2);
  expect(game.find("item_get_view")).toBeNull();

  game.tap("寻 访");
  await game.see("1/25");
  const arrive = game.net.delay(weeklyActCalls, "rpc_server_guy_hunting_hunt");
  game.tap("btnOne");
  game.tap("btnOne");
  game.tap("btnClose1");
  arrive();
  await rewards();
  expect(visits()).toHaveLength(2);
});

test("bonuses alone are revealed and shown, and count as no visit", async () => {
  await openWith(1);
  game.net.push(weeklyActCalls, "rpc_client_guy_hunting_hunt", [2, 44, 999], [{ id: 103010, amount: 4 }]);
  await rewards();
  expect([game.find("edge_1_2/imgIcon"), game.text("lblScore"), WeeklyActPto.getRewardNum()]).toEqual([null, "0/25", 0]);
});

test("nothing is sent without the items, nor once the time is up", async () => {
  await openWith(9);
  expect(playDots()).toEqual([true, false]);
  game.tap("btnMulti");
  await game.toMain();
  game.net.push(runningActCalls, "rpc_client_running_act_list", [{ actId: 1, state: 0, endTime: ServerClock.serverTime - 1 }]);
  await game.open(ViewConfig.GUY_HUNT_MENU);
  await game.see("寻访时间结束");
  game.tap("btnOne");
  expect([visits(), game.toasts.at(-1)]).toEqual([[], "活动已结束"]);
});

test("the light passes over hidden regions and lands on the first new one", () => {
  const regions = [1, 2, 3, 4, 5, 6, 7, 8, 9];
  const order = flashingOrder(regions, [1, 2, 8, 5], [8, 5]);
  expect([order.length, order.at(-1), order.some((id) => id < 3)]).toEqual([6, 5, false]);
  expect(flashingOrder(regions, regions, [4])).toEqual([4, 4]);
});
