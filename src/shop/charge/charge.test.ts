import { expect, test } from "vitest";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { useGame } from "#tests/game";
import { isLit, openWelfare, receive } from "#tests/shopping";
import { ChargeAmountPto } from "./charge_amount_pto";
import { ChargeDaysPto } from "./charge_days_pto";
import { listedMilestones } from "./milestones";
import { chargeCalls } from "./schema";

const game = useGame({ player: "veteran" });
const open = () => openWelfare(game, 5, "charge_award_view");
const upTo = (last: number, first = 1): number[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);

test("the top reward and what has been reached are claimed; the next week begins anew", async () => {
  await open();
  game.tap("btnAward");
  await receive(game);
  expect(game.text(game.cell("list", 0))).toMatch(/^累计充值达到30元.*68\/30\n领 取$/s);
  game.tap("领 取");
  await receive(game);
  expect(game.text(game.cell("list", 0))).toMatch(/^累计充值达到98元.*68\/98\n前 往$/s);
  expect([isLit(RedDotConfig.CHARGE_ADD), isLit(RedDotConfig.CHARGE_DAY)]).toEqual([false, true]);
  game.tap("累 天");
  game.tap("领 取");
  await receive(game);
  expect([ChargeAmountPto.ids, ChargeDaysPto.ids]).toEqual([[1, 2], [2]]);
  await game.command("$day 3");
  expect([ChargeAmountPto.cnt, ChargeAmountPto.ids, isLit(RedDotConfig.CHARGE_ADD)]).toEqual([0, [], true]);
});

test("the amounts are listed group by group, claimed rows last", () => {
  const listed = (claimed: number[]) => listedMilestones(ChargeAmountPto.milestones, claimed).map(({ id }) => id);
  expect([[3], upTo(8), upTo(21)].map(listed)).toEqual([[2, 4, 5, 6, 7, 8, 3], upTo(15, 9), upTo(21, 16)]);
});

test("a ladder that ends loses its tab, and with the last the page leaves the hub", async () => {
  await open();
  const now = Math.floor(ServerClock.serverTime);
  game.net.push(chargeCalls, "rpc_client_accumulated_charge_amount_act_info", 1, now + 2, 0, []);
  game.net.push(chargeCalls, "rpc_client_accumulated_charge_days_act_info", 1, now + 8, 0, []);
  await game.play(4);
  expect(game.text("charge_award_view/itemTap")).not.toContain("累 充");
  expect(game.text("list")).toContain("累计充值达到1天");
  await game.play(6);
  expect([game.find("charge_award_view"), !!game.find("sign_daily_view")]).toEqual([null, true]);
});
