import { expect, test, vi } from "vitest";
import { TableConfig } from "#core/data/table_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ResLoader } from "#core/resources/res_loader";
import { ServerClock } from "#core/time/server_clock";
import { getTodayTime } from "#core/time/time_texts";
import { Countdown } from "#families/countdown";
import { payCalls } from "#sdk/schema";
import { countOf } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { userCmdCalls } from "#login/schema";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { buyWithVouchers, changeRow, isLit, openWelfare, receive } from "#tests/shopping";
import { RirurEdavadavTokenPto } from "./rirur_edavadav_token_pto";
import { tokenPassCalls } from "./schema";

const game = useGame({ player: "veteran" });
const pass = RirurEdavadavTokenPto;
const states = () => pass.rewards!.slice(0, 4).map(({ freeDrawed, payDrawed }) => `${freeDrawed}${payDrawed}`);

async function open(tab?: string): Promise<void> {
  await openWelfare(game, 4, "act_tkt_view");
  if (tab) game.tap(tab);
  await game.play(0.5);
}

async function tellSeason(seconds: number): Promise<void> {
  game.net.push(tokenPassCalls, "rpc_client_activity_tkt_info", 1, Math.floor(ServerClock.serverTime) + seconds, 0, 0);
  await game.play(0.5);
}

test("one claim takes every level that is reached; buying the pass opens their paid rewards", async () => {
  await open();
  expect([states(), game.text("act_tkt_menu_view/itemTap")]).toEqual([["10", "10", "10", "00"], "奖 励\n奖 励\n任 务"]);
  game.tap(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  expect([states(), isLit(RedDotConfig.ACT_TKT_REWARD)]).toEqual([["20", "20", "20", "00"], false]);
  await buyWithVouchers(game, "￥98");
  expect([states(), isLit(RedDotConfig.ACT_TKT_REWARD), game.find("btnSure")]).toEqual([["21", "21", "21", "00"], true, null]);
  const ingots = countOf(game.player, 101000);
  game.tap(game.cell("list", 0).find("btnGet")!);
  await receive(game);
  expect(countOf(game.player, 101000) - ingots).toBe(12000);
});

test("the pass can't be ordered again until the server has answered, or has passed the order over", async () => {
  await game.command("$give 101003 20000");
  await receive(game);
  await open();
  game.net.lose(payCalls, "rpc_server_pay_by_voucher");
  // Of what was sent before the order, the answer says nothing.
  const earlier = game.net.delay(userCmdCalls, "rpc_server_heartbeat");
  EventManager.Instance.emit(EventConfig.ANSWER_OVERDUE);
  const live = game.net.delay(userCmdCalls, "rpc_server_heartbeat");
  const asks = async (): Promise<boolean> => {
    // While the order is under way, a cover lies above it.
    const { x, y } = middleOf(game.get("act_tkt_view/btnSure"));
    game.tapAt(x, y);
    await game.play(0.5);
    return !!game.find("voucher_tip_view");
  };
  await asks();
  game.tap("voucher_tip_view/btnSure");
  await game.play(1);
  expect(await asks()).toBe(false);
  await game.play(5);
  earlier();
  expect(await asks()).toBe(false);
  live();
  await game.play(0.5);
  expect(await asks()).toBe(true);
});

test("the bar between two levels lies half in each row", async () => {
  await open();
  for (const [score, lower, upper] of [
    [25, 39, 0],
    [30, 78, 0],
    [35, 78, 39],
    [40, 78, 78],
  ] as const) {
    game.net.push(tokenPassCalls, "rpc_client_activity_tkt_point", score);
    await game.play(0.1);
    expect([game.cell("list", 1).find("pro1")!.height, game.cell("list", 2).find("pro0")!.height]).toEqual([lower, upper]);
  }
});

test("one tap claims all missions that are done, and they pay the score; the next day brings them anew", async () => {
  advance(game.player, "SignTemplate");
  EventManager.Instance.emit(EventConfig.SIGN_SUCCESS_MISSION);
  await open("任 务");
  game.tap(game.cell("list", 0).find("btnGet")!);
  await game.see("2/12");
  expect([pass.socre, states()[3], isLit(RedDotConfig.ACT_TKT_MISSION)]).toEqual([70, "10", false]);
  await game.command("$day 1");
  await game.see("0/12");
  expect([pass.socre, isLit(RedDotConfig.ACT_TKT_MISSION)]).toEqual([70, true]);
});

test("a mission that is done on another tab of the hub leaves the hub open", async () => {
  await open("任 务");
  game.tap(game.cell("list", 2).find("btnGo")!);
  await game.play(1);
  expect(game.find("welfare_view/shop_view")).not.toBeNull();
});

test("the reset's countdown shows 00:00 at midnight and begins again", async () => {
  await open("任 务");
  const midnight = getTodayTime(24) / 1000;
  for (const [at, text] of [
    [midnight, ">00:00<"],
    [midnight + 1, ">23:59:59<"],
  ] as const) {
    ServerClock.serverTime = at;
    game.get("act_tkt_mission_view/lblTime").getComponent(Countdown)!.update();
    expect(game.text("act_tkt_mission_view/lblTime")).toContain(text);
  }
});

test("gifts sell out for the day and add up to a blessing", async () => {
  changeRow(TableConfig.INFO_LOCK_LV, "SGLLB", { unlockCondition: 1 });
  await open("礼 包");
  game.tap("btnFree");
  await receive(game);
  await buyWithVouchers(game, "￥18");
  await buyWithVouchers(game, "￥68");
  expect([game.find("btnClick"), isLit(RedDotConfig.ACT_TKT_GIFT)]).toEqual([null, false]);
  expect(game.text("lblTips")).toContain("还需购买<color=#548d58>1次");
  await game.command("$day 1");
  await buyWithVouchers(game, "￥18");
  await buyWithVouchers(game, "￥68");
  expect([game.text("lblProgress"), isLit(RedDotConfig.ACT_TKT_GIFT_PAY), isLit(RedDotConfig.ACT_TKT_GIFT_DAILY)]).toEqual([
    "3/3",
    true,
    true,
  ]);
  game.tap("btnPaid");
  await receive(game);
  expect([game.text("lblProgress"), isLit(RedDotConfig.ACT_TKT_GIFT_PAY)]).toEqual(["4/6", false]);
});

test("a free gift is asked for without an order", async () => {
  changeRow(TableConfig.INFO_LOCK_LV, "SGLLB", { unlockCondition: 1 });
  changeRow(TableConfig.INFO_ACT_TKT_GIFT, "tkt_gift_1", { freeReward: { 103000: 5 } });
  await open("礼 包");
  game.tap("免费");
  expect(game.net.sent(tokenPassCalls, "rpc_server_activity_tkt_buy_free_gift")).toEqual([["tkt_gift_1"]]);
});

test.each([
  ["by its own timer", () => tellSeason(3).then(() => game.play(5))],
  ["by an end that has passed already", () => tellSeason(-5)],
  ["by the server's word", () => game.command("$phase tokenPass over").then(() => game.play(0.5))],
])("the season ends %s: its dots go out and its page leaves the hub", async (_, end) => {
  await open();
  await end();
  expect([pass.checkIsOpen(), isLit(RedDotConfig.ACT_TKT), game.find("act_tkt_menu_view")]).toEqual([false, false, null]);
});

test("a tab that failed to load comes with the next try", async () => {
  await open();
  await game.play(2);
  const fail = (...args: unknown[]): void => (args[3] as (error: Error) => void)(new Error("offline"));
  const load = vi.spyOn(ResLoader, "load").mockImplementation(fail as never);
  game.tap("任 务");
  load.mockRestore();
  await game.play(0.5);
  expect(game.errors.splice(0)).toEqual(["---- load view prefab error: offline ----"]);
  game.tap("任 务");
  await game.see("已完成:");
});

test("a newcomer gets the pass's dots with its unlock", async () => {
  await game.beginAs("newcomer");
  expect([pass.checkIsOpen(), isLit(RedDotConfig.ACT_TKT)]).toEqual([false, false]);
  await game.command("$level 15");
  await game.until(() => isLit(RedDotConfig.ACT_TKT_MISSION));
});
