import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { List } from "#engine/lists/list";
import { ItemId, ItemPto } from "#items/item_pto";
import { PayPto } from "#sdk/pay_pto";
import { take } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { ActivityTargetPto } from "./activity_target_pto";
import { targetCalls } from "./schema";

const game = useGame({ player: "veteran" });
const row = (index: number): string => game.text(game.cell("taskList", index));

async function claim(index: number): Promise<void> {
  game.tap(game.cell("taskList", index).find("btnGet")!);
  await receive(game);
}

async function tellWindow(from: number, to: number): Promise<void> {
  const now = Math.floor(ServerClock.serverTime);
  game.net.push(targetCalls, "rpc_client_activity_target_info", 1001, now + from, now + to);
  await game.play(0.1);
}

test("a target can be claimed from its very condition on, and the last claim begins the next round", async () => {
  expect([isLit(RedDotConfig.COMLIANCE_TASK), isLit(RedDotConfig.COMLIANCE_GIFT)]).toEqual([true, true]);
  await game.open(ViewConfig.ACT_COMPLIANCE);
  expect([row(0), row(2)]).toEqual([expect.stringContaining("5/5"), expect.stringMatching(/18\/20[^]*前 往/)]);
  await claim(0);
  await claim(1);
  expect([row(0).includes("已领取"), row(0).includes("5/5"), isLit(RedDotConfig.COMLIANCE_TASK)]).toEqual([true, false, false]);
  advance(game.player, "RecruitCntTemplate", 2);
  await game.see("20/20");
  expect(game.cell("itemTap", 0).find("red")!.active).toBe(true);
  await game.command("$target 183");
  for (let index = 2; index < 6; index++) await claim(index);
  await game.toMain();
  await game.open(ViewConfig.ACT_COMPLIANCE);
  expect(game.get("taskList").getComponent(List)!.cellAt(6)).not.toBeNull();
  for (let index = 6; index < 9; index++) await claim(index);
  expect([game.text("lblRound"), row(0)]).toEqual(["奖励轮次：2/5", expect.stringContaining("3/5")]);
});

test("a claim that is refused changes nothing, and its button rests until then", async () => {
  await game.open(ViewConfig.ACT_COMPLIANCE);
  game.net.refuse(targetCalls, "rpc_server_activity_target_draw", "rpc_client_activity_target_draw", 1, 0);
  const answer = game.net.delay(targetCalls, "rpc_client_activity_target_draw");
  for (const _ of [1, 2]) game.tap(game.cell("taskList", 0).find("btnGet")!);
  answer();
  await game.play(0.5);
  expect([game.net.sent(targetCalls, "rpc_server_activity_target_draw"), row(0)]).toEqual([[[1]], expect.stringContaining("领 取")]);
});

test("the free gift sells out and its dot goes; a paid one counts toward its limit", async () => {
  await game.open(ViewConfig.ACT_COMPLIANCE);
  game.tap("礼 包");
  await game.see("免费福利");
  game.tap("免费");
  await receive(game);
  await buyWithVouchers(game, "￥6");
  expect([isLit(RedDotConfig.COMLIANCE_GIFT), game.text("giftList")]).toEqual([false, expect.stringMatching(/已售罄[^]*限购1\/3/)]);
});

test("nobody pays for the packs of a kind whose turn is over", async () => {
  const vouchers = ItemPto.getItemCounts(ItemId.VOUCHER);
  PayPto.useVoucher("dbzs_1");
  await game.see("创建订单失败");
  expect(ItemPto.getItemCounts(ItemId.VOUCHER)).toBe(vouchers);
});

test("the kinds take turns, and each counts only its own deed", async () => {
  await game.command("$day 3");
  await game.open(ViewConfig.ACT_COMPLIANCE);
  advance(game.player, "RecruitCntTemplate", 5);
  take(game.player, { 106001: 4 });
  await game.see("4/200");
  expect([ActivityTargetPto.actId, row(0)]).toEqual([1002, expect.stringContaining("消耗套马索200个")]);
});

test("the kind that counts ingots has neither banner nor rewards in the entrance, and its row can still be read", async () => {
  await game.command("$phase ingotTarget open");
  for (const event of ["guyHunt", "horse", "warSimulate", "treaHunt", "prayer"]) await game.command(`$phase ${event} over`);
  await game.open(ViewConfig.ACTIVITY_ENTRANCE);
  const entrance = game.cell("list", 0);
  expect([entrance.find("imgPlain")!.active, game.text(entrance)]).toEqual([true, expect.not.stringContaining("挑战奖励")]);
  game.tap(entrance.find("btnGo")!);
  take(game.player, { 101000: 300 });
  await game.see("300/20000");
});

test("a kind whose feature is closed stays away until it opens", async () => {
  await game.beginAs("newcomer");
  for (const line of ["$level 10", "$phase lassoTarget open"]) await game.command(line);
  expect([ActivityTargetPto.isOpen, isLit(RedDotConfig.COMLIANCE)]).toEqual([false, false]);
  for (const line of ["$day 3", "$phase lassoTarget open", "$mission 170"]) await game.command(line);
  await game.play(0.5);
  expect([ActivityTargetPto.actId, ActivityTargetPto.isOpen, isLit(RedDotConfig.COMLIANCE)]).toEqual([1002, true, true]);
});

test("what the entrance shows of a kind can be won by its targets", () => {
  const targets = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_COMPLIANCE_TASK)!);
  for (const [id, { showReward = [] }] of Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_COMPLIANCE_ACT)!)) {
    const won = targets.filter(({ actId }) => actId === Number(id)).flatMap(({ reward }) => Object.keys(reward).map(Number));
    expect(won, id).toEqual(expect.arrayContaining(showReward));
  }
});

test("an event that is announced ahead opens by itself, and at its end the window closes and the dots go out", async () => {
  await tellWindow(2, 10);
  expect([ActivityTargetPto.isOpen, isLit(RedDotConfig.COMLIANCE)]).toEqual([false, false]);
  await game.play(4.5);
  expect([ActivityTargetPto.isOpen, isLit(RedDotConfig.COMLIANCE)]).toEqual([true, true]);
  await game.open(ViewConfig.ACT_COMPLIANCE);
  await game.see("3秒后结束");
  await game.play(6);
  expect([game.find("act_compliance_view"), isLit(RedDotConfig.COMLIANCE)]).toEqual([null, false]);
});
