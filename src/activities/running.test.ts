import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { changeRow, isLit } from "#tests/shopping";
import { ActivityPto } from "./activity_pto";
import { openEvents } from "./entrance/entrance_rows";
import { runningActCalls } from "./schema";
import { weeklyActCalls } from "./weekly/schema";

const game = useGame({ player: "veteran" });
const names = () => openEvents().map(({ table }) => table.name);

function push(...list: [actId: number, state: number, seconds: number][]): void {
  const infos = list.map(([actId, state, seconds]) => ({ actId, state, endTime: ServerClock.serverTime + seconds }));
  game.net.push(runningActCalls, "rpc_client_running_act_list", infos);
}

/** What the list announces while something happens. */
async function heard(during: () => unknown): Promise<string[]> {
  const log: string[] = [];
  for (const event of [EventConfig.ACT_END, EventConfig.ACT_OPEN, EventConfig.ACT_EXSTOP_TIME]) {
    EventManager.Instance.on(event, (told: unknown) => log.push(event === EventConfig.ACT_OPEN ? event : `${event} ${told}`), log);
  }
  await during();
  EventManager.Instance.removeAll(log);
  return log;
}

test("a new list ends what it lacks or marks as ended; the clock ends the rest, from the back", async () => {
  expect(await heard(() => push([1, 1, 5], [2, 0, 5], [77, 1, -9], [4, 1, 60]))).toEqual(["act_end 2,3", "act_open"]);
  expect([1, 2, 3, 77].map((id) => ActivityPto.checkIsOpen(id))).toEqual([true, false, false, true]);
  expect(await heard(() => game.play(8))).toEqual(["act_end 77", "act_end 2,1"]);
  expect([ActivityPto.checkIsOpen(1), ActivityPto.noFinishedList.length]).toEqual([false, 1]);
  expect(await heard(() => push())).toEqual(["act_end 1,2,77,4"]);
});

test("with stop hours in the table, the weekly activities are told of their stop once", async () => {
  changeRow(TableConfig.INFO_WEEKLY_ACT_MISC, 1, { exStopHour: 2 });
  push([2, 1, 7203], [3, 1, 7200], [77, 1, 7203]);
  expect(await heard(() => game.play(3))).toEqual([]);
  expect(await heard(() => game.play(6))).toEqual(["act_exstop_time 2"]);
});

test("an open game follows an end that the server puts off", async () => {
  push([2, 1, 3]);
  await game.open(ViewConfig.TREA_HUNT_MENU);
  await game.see("后结束");
  push([2, 1, 7300]);
  await game.play(5);
  expect(game.text("lblTime")).toMatch(/^02:01:\d\d后结束$/);
});

test("the entrance lists what is open in its order, leads there, and follows the calendar", async () => {
  await game.open(ViewConfig.ACTIVITY_ENTRANCE);
  expect(names()).toEqual(["名士寻访", "厉兵秣马", "沙盘演武", "洛阳探宝", "祈福", "达标", "百炼成兵", "封金挂印"]);
  expect(openEvents().every(({ img, rewards, time }) => img && rewards.length && time > ServerClock.serverTime)).toBe(true);
  expect([game.text(game.cell("list", 0)), game.cell("list", 0).find("red")!.active]).toEqual([expect.stringMatching(/2天 11:59/), true]);
  game.tap(game.cell("list", 0).find("btnGo")!);
  await game.see("第1轮");
  await game.command("$phase guyHunt over");
  expect([game.find("guy_hunt_menu_view"), game.text(game.cell("list", 0))]).toEqual([null, expect.stringContaining("厉兵秣马")]);

  await game.command("$phase sealScore over");
  expect(names()).not.toContain("封金挂印");

  await game.beginAs("newcomer");
  await game.open(ViewConfig.ACTIVITY_ENTRANCE);
  expect([game.text("nodeEmpty"), isLit(RedDotConfig.GUY_HUNT)]).toEqual([expect.stringContaining("暂无"), false]);
  await game.command("$open");
  expect([RedDotConfig.GUY_HUNT_GIFT, RedDotConfig.WAR_SIM_ACTIVE_MISSION].map(isLit)).toEqual([true, true]);
});

test("a game that has left the entrance has no red dots, whether the server or the clock ended it", async () => {
  for (const item of [112002, 112004, 112006]) await game.command(`$give ${item} 12`);
  await game.play(1);
  game.net.push(weeklyActCalls, "rpc_client_guy_hunting_info", [], [], 1, 12);
  const dots = [RedDotConfig.GUY_HUNT, RedDotConfig.TREA_HUNT, RedDotConfig.WAR_SIM];
  expect([RedDotConfig.GUY_HUNT_TARGET, RedDotConfig.TREA_HUNT_DO_10, RedDotConfig.WAR_SIM_ACTIVE_MISSION].map(isLit)).toEqual([
    true,
    true,
    true,
  ]);
  push([1, 1, 2], [3, 1, 600]);
  expect(dots.map(isLit)).toEqual([true, false, true]);
  await game.play(5);
  expect(dots.map(isLit)).toEqual([false, false, true]);
});

test("new play items are noticed also after a game was unlocked while none ran", async () => {
  for (const name of ["guyHunt", "treaHunt", "warSimulate"]) await game.command(`$phase ${name} over`);
  EventManager.Instance.emit(EventConfig.FUNC_OPEN, UnLockConfig.LYTB);
  await game.command("$phase guyHunt open");
  expect(isLit(RedDotConfig.GUY_HUNT_DO_1)).toBe(false);
  await game.command("$give 112002 5");
  await game.play(0.5);
  expect(isLit(RedDotConfig.GUY_HUNT_DO_1)).toBe(true);
});

test("an edition's end takes back the play items and its missions; the next one begins anew", async () => {
  await game.command("$give 112004 3");
  await game.toMain();
  await game.command("$phase treaHunt over");
  expect([ItemPto.getItemCounts(112004), names().includes("洛阳探宝"), isLit(RedDotConfig.TREA_HUNT)]).toEqual([0, false, false]);
  await game.command("$phase treaHunt open");
  expect([RedDotConfig.TREA_HUNT_GIFT, RedDotConfig.TREA_HUNT_ACTIVE_MISSION].map(isLit)).toEqual([true, true]);
});
