import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { useGame } from "#tests/game";
import { enter, receive } from "#tests/shopping";
import { ActivityDailyRewardPto } from "./activity_daily_reward_pto";
import { dailyRewardCalls } from "./schema";

const game = useGame({ player: "veteran" });
const isOffered = (): boolean => ActivityDailyRewardPto.isOpen;

test("the gift is had once in each window, and the next window is asked for once", async () => {
  await enter(game, "每日福利");
  expect(game.text("activity_fl_view/lblTime")).toMatch(/^剩余领取时间：01:59:/);
  game.tap("领 取");
  await receive(game);
  expect([isOffered(), game.find("activity_fl_view")]).toEqual([false, null]);
  await game.jump({ hours: 2 });
  await game.play(3);
  expect([isOffered(), ActivityDailyRewardPto.info!.idx]).toEqual([false, 2]);
  expect(game.net.sent(dailyRewardCalls, "rpc_server_daily_reward_info")).toHaveLength(1);
  await game.jump({ hours: 4 });
  expect(isOffered()).toBe(true);
});

test("hours that are told of a little early are followed to their end too", async () => {
  await game.jump({ hours: 2 });
  await game.play(3);
  const now = game.server.now();
  game.net.push(dailyRewardCalls, "rpc_client_daily_reward_info", { idx: 2, startTime: now + 2, endTime: now + 5, isReward: 0 });
  await game.play(9);
  expect(game.net.sent(dailyRewardCalls, "rpc_server_daily_reward_info")).toHaveLength(2);
});

test("who comes too late is told so", async () => {
  await game.open(ViewConfig.FL);
  await game.jump({ hours: 2 });
  game.tap("领 取");
  expect([game.text("activity_fl_view/lblTime"), game.toasts]).toEqual(["剩余领取时间：00:00:00", ["主公，福利已过期，下次请准时哦~"]]);
  expect(game.net.sent(dailyRewardCalls, "rpc_server_daily_reward_do")).toEqual([]);
});

test("a double tap claims once, and a refusal leaves the offer open", async () => {
  await game.open(ViewConfig.FL);
  game.net.lose(dailyRewardCalls, "rpc_server_daily_reward_do");
  game.tap("领 取");
  game.tap("领 取");
  game.net.push(dailyRewardCalls, "rpc_client_daily_reward_do", 0);
  await game.play(1);
  expect(game.net.sent(dailyRewardCalls, "rpc_server_daily_reward_do")).toHaveLength(1);
  expect(game.find("activity_fl_view")).not.toBeNull();
});
