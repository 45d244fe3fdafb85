import { expect, test, vi } from "vitest";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { Button } from "#engine/input/button";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { shownBelow, useGame } from "#tests/game";
import { buyWithVouchers, isLit, openWelfare, receive } from "#tests/shopping";
import { DailyRechargePto } from "./daily_recharge_pto";
import { dailyRechargeCalls, type DailyRechargeInfo } from "./schema";

const game = useGame({ player: "veteran" });
const open = () => openWelfare(game, 2, "act_six_view");
const shown = () => [
  game.text("dayNow"),
  game.text("btnRecharge"),
  shownBelow(game.get("itemNode")).filter(({ name }) => name === "getNode").length,
];

async function tell(changes: Partial<DailyRechargeInfo>): Promise<void> {
  game.net.push(dailyRechargeCalls, "rpc_client_daily_recharge_info", { ...DailyRechargePto.info!, ...changes });
  await game.play(0.1);
}

test("a recharge earns the day's reward, and the next day asks for another", async () => {
  const go = vi.spyOn(JumpViewUtils, "gotoRecharge").mockReturnValue(true);
  await open();
  game.tap("前往充值");
  expect(go).toHaveBeenCalledOnce();
  await openWelfare(game, 3, "act_gift_view");
  await buyWithVouchers(game, "￥6");
  await open();
  game.tap("领 取");
  await receive(game);
  expect([...shown(), isLit(RedDotConfig.ACT_SIX)]).toEqual(["第2天", "已领取", 2, true]);
  game.tap("btnClick");
  await receive(game);
  expect(isLit(RedDotConfig.ACT_SIX)).toBe(false);
  await game.command("$day 1");
  expect([...shown(), isLit(RedDotConfig.ACT_SIX)]).toEqual(["第3天", "前往充值", 2, true]);
  expect(game.net.sent(dailyRechargeCalls, "rpc_server_daily_recharge_info")).toHaveLength(1);
});

test("a finished run stays on its last day, and one that is over has no countdown", async () => {
  await open();
  expect(game.text("timeLabel")).toContain("活动倒计时：<color=#7bea4a>3天");
  game.net.lose(dailyRechargeCalls, "rpc_server_daily_recharge_info");
  await tell({ dayCount: 5, endTime: 1 });
  expect([...shown(), game.text("count"), game.find("timeLabel")]).toEqual(["第5天", "前往充值", 5, "190000", null]);
});

test("the end of a run asks for the next one, once", async () => {
  await open();
  const arrive = game.net.delay(dailyRechargeCalls, "rpc_server_daily_recharge_info");
  const endTime = Math.ceil(ServerClock.serverTime) + 2;
  await tell({ endTime });
  await game.play(4);
  await tell({ endTime });
  await game.play(2);
  expect([game.net.sent(dailyRechargeCalls, "rpc_server_daily_recharge_info").length, game.find("timeLabel")]).toEqual([1, null]);
  arrive();
  await game.see("活动倒计时");
});

test("a reward that has been claimed can't be pressed when the button's rest ends", async () => {
  await open();
  await tell({ rewardStatus: 1 });
  game.net.lose(dailyRechargeCalls, "rpc_server_daily_recharge_reward");
  game.tap("btnRecharge");
  await tell({ dayFree: 1 });
  const button = game.get("btnRecharge").getComponent(Button)!;
  expect(button.interactable).toBe(false);
  await tell({ rewardStatus: 2 });
  await game.play(6);
  expect([game.text("btnRecharge"), button.interactable]).toEqual(["已领取", false]);
});
