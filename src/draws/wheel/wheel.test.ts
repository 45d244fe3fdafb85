import { expect, onTestFinished, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { BasicPto } from "#player/basic_pto";
import { give } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { useGame } from "#tests/game";
import { buyWithVouchers, enter, isLit, receive } from "#tests/shopping";
import { targetLotteryCalls as calls } from "./schema";
import { dayDotOf, TargetLotteryPto } from "./target_lottery_pto";

const game = useGame({ player: "veteran" });
const row = (index: number): string => game.text(game.cell("taskList", index));

async function open(tab?: string): Promise<void> {
  await enter(game, "送2024抽");
  if (tab) game.tap(tab);
  await game.play(0.2);
}

test("one claim takes all reached targets of the day, which then go to the end; deeds move the bar", async () => {
  await open();
  expect(isLit(dayDotOf(1))).toBe(true);
  game.tap(game.cell("taskList", 0).find("btnGet")!);
  await receive(game);
  expect([TargetLotteryPto.countNum?.couponAmount, isLit(dayDotOf(1)), row(0)]).toEqual([66, false, expect.stringContaining("250/260")]);
  advance(game.player, "OpenBoxTemplate", 10);
  await game.see("260/260");
  expect([game.text("lblDoneNum"), isLit(dayDotOf(1)), row(99)]).toEqual(["13", true, expect.stringContaining("已领取")]);
});

test("a day that has not begun is dark and can't be chosen, until its morning", async () => {
  await game.jump({ days: 1 });
  await game.toMain();
  await open();
  game.tap("第3天");
  expect([row(0), isLit(dayDotOf(3))]).toEqual([expect.stringContaining("锻造20次"), false]);
  await game.jump({ days: 1 });
  await game.until(() => isLit(dayDotOf(3)));
  game.tap("第3天");
  expect(row(0)).toContain("一统天下通关1-10");
});

test.each([
  [
    [2, 4, 2, 7],
    -216,
    [
      { id: 101001, amount: 10000 },
      { id: 103000, amount: 5 },
      { id: 108003, amount: 1 },
    ],
  ],
  [[1], -359, [{ id: 200103, amount: 1 }]],
])("the wheel stops on the last of %j and shows each prize once", async (ids, angle, prizes) => {
  await open("夺 宝");
  const shown = vi.spyOn(ViewManager.Instance, "showView");
  game.net.refuse(calls, "rpc_server_target_lottery_draw", "rpc_client_target_lottery_draw", 1, 1, ids);
  game.tap("btnDraw");
  await game.play(0.5);
  expect([!!game.find("blocker"), !!game.find("item_get_view")]).toEqual([true, false]);
  await receive(game);
  expect([game.get("arrow").angle, !!game.find("blocker")]).toEqual([angle, false]);
  expect(shown).toHaveBeenCalledWith(ViewConfig.ITEM_GET_VIEW, prizes);
  shown.mockRestore();
});

test("draws cost coupons, ten need ten, and the ticks are kept", async () => {
  await open("夺 宝");
  game.tap("tgTen");
  game.tap("tgSkip");
  game.tap("btnDraw");
  expect([game.toasts.at(-1), game.text("btnDraw"), BasicPto.isActDrawAMove]).toEqual(["夺宝券不足", "抽十次", true]);
  give(game.player, "player.bornReward", { 101005: 5 });
  await game.see("11/10");
  game.tap("btnDraw");
  await receive(game);
  expect([game.text("lblCost"), game.net.sent(calls, "rpc_server_target_lottery_draw")]).toEqual(["1/10", [[10]]]);
});

test.each(["refused", "unanswered"])("a draw that is %s unlocks its button", async (fate) => {
  await open("夺 宝");
  if (fate === "refused") game.net.refuse(calls, "rpc_server_target_lottery_draw", "rpc_client_target_lottery_draw", 1, 0, []);
  else game.net.refuse(calls, "rpc_server_target_lottery_draw");
  game.tap("btnDraw");
  const button = game.get("btnDraw").getComponent(Button)!;
  game.step(0.1);
  if (fate === "unanswered") expect([button.interactable, button.node.scaleX < 1], "The tap was heard").toEqual([false, true]);
  await game.play(fate === "refused" ? 0.5 : 6);
  expect([button.interactable, !!game.find("item_get_view")]).toEqual([true, false]);
});

test("the bowl's rewards wait for its activation", async () => {
  await open();
  expect(game.find("bowlRed")).not.toBeNull();
  game.tap("btnBowl");
  await game.play(1);
  expect(game.find("bowlRed")).toBeNull();
  expect(isLit(RedDotConfig.DRAW_MISSION_BUY)).toBe(false);
  game.tap(game.cell("act_draw_buy_view/list", 0).find("btnGet")!);
  await game.see("激活礼券聚宝盆后可领取，是否激活？");
  await game.play(1);
  await buyWithVouchers(game, "sure_tip_view/btnSure");
  expect([isLit(RedDotConfig.DRAW_MISSION_BUY), !!game.find("act_draw_buy_view/btnBuy")]).toEqual([true, false]);
  game.tap(game.cell("act_draw_buy_view/list", 0).find("btnGet")!);
  await receive(game);
  expect([isLit(RedDotConfig.DRAW_MISSION_BUY), TargetLotteryPto.countNum?.couponAmount]).toEqual([false, 26]);
});

test("the free gift is back the next day, and the window closes with the event", async () => {
  await open("礼 包");
  game.tap(game.cell("giftList", 0).find("btnClick")!);
  await receive(game);
  expect(game.text(game.cell("giftList", 0))).toContain("已售罄");
  await game.jump({ days: 1 });
  await game.until(() => game.text(game.cell("giftList", 0)).includes("每日限购0/1"));
  await game.command("$phase wheel over");
  await game.until(() => !game.find("act_draw_view"));
});

test("who is online when the event begins has its red dots in the first seconds", async () => {
  await game.command("$phase wheel before");
  const dots = (): boolean[] => [RedDotConfig.DRAW_GIFT, RedDotConfig.DRAW_DRAW].map(isLit);
  expect(dots()).toEqual([false, false]);
  await game.jump({ hours: 12, seconds: -3 });
  game.step(6);
  expect(dots()).toEqual([true, true]);
});

test("the fourth day's targets follow the player's power", async () => {
  await game.command("$day 3");
  await game.until(() => isLit(dayDotOf(4)));
  const before = TargetLotteryPto.dayProgress(4).value;
  await game.command("$level 150");
  await game.until(() => TargetLotteryPto.dayProgress(4).value > before);
});

test("targets that come after the window has opened are drawn", async () => {
  TargetLotteryPto.tcsInfo = TargetLotteryPto.countNum = undefined;
  await open();
  expect(row(0)).toContain("0/20");
  const arrive = game.net.delay(calls, "rpc_client_target_lottery_target_val");
  TargetLotteryPto.rpc_server_target_lottery_info();
  await game.play(0.2);
  arrive();
  await game.see("20/20");
  expect(game.text("lblDoneNum")).toBe("12");
});

test("coupons that come alone change what a draw is said to cost", async () => {
  await open("夺 宝");
  game.net.push(calls, "rpc_client_target_lottery_coupon", { ...TargetLotteryPto.countNum!, couponAmount: 33 });
  await game.see("33/1");
});

test("an advert turns the wheel without a coupon", async () => {
  await game.command("$card 2");
  await game.toMain();
  await open("夺 宝");
  game.tap("btnAd");
  await receive(game);
  expect([game.text("lblAd"), game.text("lblCost")]).toEqual(["1/2", "6/1"]);
});

test("in review mode there are neither gifts nor the bowl", async () => {
  const review = vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(true);
  onTestFinished(() => review.mockRestore());
  await game.open(ViewConfig.DRAW);
  expect([game.text("itemTap").includes("夺 宝"), game.text("itemTap").includes("礼 包"), game.find("btnBowl")]).toEqual([
    true,
    false,
    null,
  ]);
});
