/** The login's messages come before the server's time, and others while the page rests: what they set by the clock must still hold. */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { RECRUIT_AD } from "#generals/recruit/schema";
import { LegionBargainingPto } from "#legion/bargain/legion_bargaining_pto";
import { legionBargainCalls } from "#legion/bargain/schema";
import { LegionPto } from "#legion/legion_pto";
import ads from "#server/features/sdk/ads";
import monthlySign from "#server/features/shop/monthly_sign";
import { ActivityDailyRewardPto } from "#shop/daily_reward/activity_daily_reward_pto";
import { dailyRewardCalls } from "#shop/daily_reward/schema";
import { StartupTargetPto } from "#shop/opening/startup_target_pto";
import { RirurEdavadavTokenPto } from "#shop/token_pass/rirur_edavadav_token_pto";
import { tokenPassCalls } from "#shop/token_pass/schema";
import { userCmdCalls } from "#login/schema";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";

const game = useGame({ player: "veteran" });
const jumpPast = (moment: number) => game.jump({ seconds: moment - ServerClock.serverTime + 3 });

test("the first call for help ends at its time, and the next bargain is asked for at midnight", async () => {
  const { uid, endTime } = LegionPto.helpInfoList![0]!;
  await jumpPast(endTime);
  expect(LegionPto.needHelp(uid)).toBe(false);
  await jumpPast(LegionBargainingPto.info!.endTs - 10);
  game.net.lose(legionBargainCalls, "rpc_client_legion_bargaining_info");
  await game.play(10);
  expect(game.net.sent(legionBargainCalls, "rpc_server_legion_bargaining_info")).toHaveLength(1);
});

test("the token pass's dots go out with its season", async () => {
  const arrive = game.net.delay(userCmdCalls, "rpc_server_heartbeat");
  await game.restart();
  const now = game.server.now();
  game.net.push(tokenPassCalls, "rpc_client_activity_tkt_info", now - 100, now + 60, 0, 0);
  arrive();
  expect(isLit(RedDotConfig.ACT_TKT_REWARD)).toBe(true);
  await jumpPast(RirurEdavadavTokenPto.endTime);
  expect(isLit(RedDotConfig.ACT_TKT_REWARD)).toBe(false);
});

test("who comes during the daily gift's hours asks for the next ones after them", async () => {
  await jumpPast(Math.max(ServerClock.serverTime, ActivityDailyRewardPto.info!.startTime));
  await game.restart();
  await jumpPast(ActivityDailyRewardPto.time);
  await game.play(2);
  expect(game.net.sent(dailyRewardCalls, "rpc_server_daily_reward_info")).toHaveLength(1);
});

test("an opening event that is over lights nothing", async () => {
  await jumpPast(StartupTargetPto.startUpInfo!.finishTick);
  await game.restart();
  expect(isLit(RedDotConfig.ACTIVITY_ZHZS)).toBe(false);
});

test("an advert whose cooldown has passed is offered, and a bag that was read today stays dark", async () => {
  game.player.of(ads).infos = [{ id: RECRUIT_AD, cnt: 0, ts: game.server.now() - 60 }];
  expect(isLit(RedDotConfig.BAG_GIFT)).toBe(true);
  await game.open(ViewConfig.BAG);
  await game.toMain();
  await game.restart();
  expect([isLit(RedDotConfig.RECRUIT_AD), isLit(RedDotConfig.BAG_GIFT)]).toEqual([true, false]);
});

test("who has signed in today is still reminded of the days that can be made up for", async () => {
  game.player.of(monthlySign).signedToday = true;
  await game.restart();
  expect(isLit(RedDotConfig.SIGN_MONTH)).toBe(true);
});

test("a clock that comes after the main screen neither ends the drill nor brings new mines", async () => {
  const signs = () => [isLit(RedDotConfig.MANEUVER_FIGHT), isLit(RedDotConfig.MINE_REFRESH)];
  expect(signs()).toEqual([true, false]);
  const arrive = game.net.delay(userCmdCalls, "rpc_server_heartbeat");
  await game.restart();
  arrive();
  await game.play(2);
  expect(signs()).toEqual([true, false]);
});

test("an event that begins while the player looks elsewhere is running at the return", async () => {
  await game.command("$phase prayer before");
  await game.leaveFor(13);
  expect(isLit(RedDotConfig.ACT_TALENT_GIFT)).toBe(true);
});
