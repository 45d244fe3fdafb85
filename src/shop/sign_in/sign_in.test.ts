/*
 * Plays the monthly sign-in through the welfare hub as a player would, then compares what the page
 * shows with MonthlySignPto's record and the red dot. After a tap that sends a request, receive
 * must be awaited before anything is checked or tapped again.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { List } from "#engine/lists/list";
import { ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { MonthlySignPto } from "./monthly_sign_pto";
import { monthlySignCalls } from "./schema";

const game = useGame({ player: "veteran" });
const open = () => game.open(ViewConfig.WELFARE, { selectType: 1 });
/**
 * Cells count from 0, so day 3 is cell 2.
 */
const tapDay = (day: number) => game.tap(game.cell("itemList", day - 1).find("btnClick")!);

test("today is signed, a missed day is made up for while counts last, and a milestone is claimed", async () => {
  await open();
  expect(game.text()).toContain("活动时间: 2026.1.1-2026.1.31");
  // Two more sign-ins bring the count to 4, past the first milestone's condition of 3, which is
  // why a reward can be claimed next.
  for (const day of [3, 4]) {
    tapDay(day);
    await receive(game);
  }
  expect([MonthlySignPto.ms!.signNum, game.text("signLabel"), isLit(RedDotConfig.SIGN_MONTH)]).toEqual([4, "补签次数:0", true]);
  game.tap("getAward");
  await receive(game);
  expect([game.find("getAward"), isLit(RedDotConfig.SIGN_MONTH)]).toEqual([null, false]);
  // No make-ups are left by now, so the tap on a further day brings up the hint about paying.
  tapDay(5);
  await game.see("每充值6元可获得1次签到次数");
});

test("a day signed without the month card leads to the card, and pays its second half then", async () => {
  await open();
  tapDay(3);
  await receive(game);
  tapDay(2);
  await game.play(0.5);
  await buyWithVouchers(game, "￥30");
  game.tap("month_card_view/btnClose");
  await game.play(0.5);
  // Counted after the purchase, so that the difference holds only what day 2 pays.
  const ingots = ItemPto.getItemCounts(101000);
  tapDay(2);
  await receive(game);
  // Day 2 is row i = 1: 1 % 4 is 1, which gives it the rate of 2, and its reward is 100 of 101000,
  // so the second half is another 100.
  expect([ItemPto.getItemCounts(101000) - ingots, MonthlySignPto.ms!.unYueKaDays, MonthlySignPto.ms!.patchNum]).toEqual([100, [], 6]);
});

test("only days in the game bring make-ups", async () => {
  // The default is evaluated on each call, so calling without an argument logs in anew.
  const patches = (player = game.other()) => {
    player.send(monthlySignCalls, "rpc_server_monthly_sign_info");
    player.leave();
    return player.received(monthlySignCalls, "rpc_client_monthly_sign_info").at(-1)![0].patchNum;
  };
  expect(patches()).toBe(1);
  await game.jump({ days: 9 });
  // Nine days passed without a login, yet the count rises by 1 only, and the second login of the
  // day adds nothing.
  expect([patches(), patches()]).toEqual([2, 2]);
});

test("a new month begins anew with its own days; without a record there are none", async () => {
  const cells = () => game.get("sign_daily_view/itemList").getComponent(List)!.count;
  await game.command("$day 30");
  await open();
  expect([cells(), MonthlySignPto.ms!.canSignDays]).toEqual([28, [1]]);
  await game.toMain();
  MonthlySignPto.ms = null;
  await open();
  expect([cells(), game.find("marker0")]).toEqual([0, null]);
});
