import { beforeAll, expect, test } from "vitest";
import "#scripts";
import { useGame } from "#tests/game";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import { ItemPto } from "#items/item_pto";
import { MissionPto } from "#missions/mission_pto";
import { BasicPto } from "#player/basic_pto";
import { arrangeRows, type EventRuns } from "./calendar_rows";
import { SysOpenPto } from "./sys_open_pto";

const game = useGame({ server: true, mayStay: /atlas|watting/ });
const tapTab = (index: number): void => game.tap(game.get("itemTap").getComponent(List)!.cellAt(index)!);
const isLit = (): boolean => RedDotManager.Instance.isRedDot(RedDotConfig.FUNCPRE_GET);

beforeAll(() => {
  // A Monday in UTC+8, on the third day of the server.
  ServerClock.serverTime = Date.UTC(2026, 0, 5, 4) / 1000;
  ServerClock.worldDay = 3;
});

const runs = (id: number, priority: number, ...days: [from: number, to: number][]): EventRuns => ({
  id,
  priority,
  entries: days.map(([startDay, endDay]) => ({ id, startDay, endDay })),
});
test.each([
  ["events of one priority keep together", [runs(1, 1, [10, 20]), runs(3, 2, [13, 15]), runs(2, 2, [10, 12])], [[1], [2, 3]]],
  [
    "events that share a day part, and fill the gaps of rows above",
    [runs(1, 1, [10, 12], [16, 18]), runs(2, 2, [12, 14]), runs(3, 2, [14, 15]), runs(4, 3, [13, 15])],
    [[1, 1, 3], [2], [4]],
  ],
  ["a smaller priority comes first, whatever the order of the list", [runs(5, 9, [1, 9]), runs(4, 1, [1, 9])], [[4], [5]]],
])("%s", (_, events, rows) => {
  expect(arrangeRows(events).map((row) => row.map(({ id }) => id))).toEqual(rows);
});

test("gifts: those to claim come first, and a claimed one goes to the end", async () => {
  expect(SysOpenPto.isShow()).toBe(false);
  game.enter();
  MissionPto.mainId = 180;
  SysOpenPto.checkRed();
  await ViewManager.Instance.showView(ViewConfig.FUNC_PREVIEW);
  await game.settle();
  tapTab(2);
  const names = () =>
    game
      .text("list")
      .split("\n")
      .filter((line) => ["守卫剑阁", "沙场演武", "游历", "领取"].includes(line));
  expect([isLit(), names()[0]]).toEqual([true, "守卫剑阁"]);
  const before = ItemPto.getItemCounts(101000);
  game.tap(game.get("list").getComponent(List)!.cellAt(0)!.find("btnClick")!);
  game.step(0.2);
  expect(ItemPto.getItemCounts(101000)).toBe(before + 500);
  expect([SysOpenPto.pls!.has(9), names().includes("守卫剑阁")]).toEqual([true, false]);
});

test("a feature that opens lights the mark once all its companions have been announced", () => {
  const all = Array.from({ length: 20 }, (_, i) => i + 1);
  BasicPto.playerInfo!.grade = 59;
  game.server.control.push(
    "liu",
    "rpc_client_sys_preview_list",
    all.filter((id) => id !== 2),
  );
  game.step();
  expect(isLit()).toBe(false);
  BasicPto.playerInfo!.grade = 60;
  EventManager.Instance.emit(EventConfig.FUNC_OPEN, "YW");
  expect(isLit()).toBe(false);
  game.step();
  expect(isLit()).toBe(true);
});

test("the calendar: bars from today on, dates and bars scroll together", async () => {
  const push = (...values: unknown[]) => {
    game.server.control.push("liu", "rpc_client_prediction_info", ...values);
    game.step();
  };
  push(10, [
    { id: 1001, startDay: 8, endDay: 20 },
    { id: 1002, startDay: 10, endDay: 12 },
    { id: 1003, startDay: 13, endDay: 15 },
    // Over, unknown, of the other kind.
    ...[
      { id: 1004, startDay: 3, endDay: 9 },
      { id: 77, startDay: 10, endDay: 12 },
      { id: 2001, startDay: 10, endDay: 10 },
    ],
  ]);
  await ViewManager.Instance.showView(ViewConfig.FUNC_PREVIEW);
  await game.settle();
  const bars = () => game.get("nodeContent").children.map((bar) => [bar.x, bar.y, bar.childByName("imgBg")!.width]);
  const width = (days: number) => days * 134 - 6;
  expect(bars()).toEqual([
    [0, -4, width(11)],
    [0, -102, width(3)],
    [402, -102, width(3)],
  ]);
  expect(game.text("listDate").split("\n").slice(0, 2)).toEqual(["周一", "1月5日"]);

  game.drag("scrollContent", { x: -310 });
  game.step(2);
  const dates = game.get("listDate").getComponent(List)!;
  expect(dates.scrollX).toBeGreaterThan(268);
  expect(dates.indexOf(dates.cells[0]!)).toBe(Math.floor(dates.scrollX / 134));
  expect(game.get("nodeGrid").x).toBe(134 * Math.floor(dates.scrollX / 134));

  tapTab(1);
  expect([bars(), dates.scrollX]).toEqual([[[0, -4, width(1)]], 0]);
  tapTab(0);
  push(
    10,
    Array.from({ length: 9 }, (_, i) => ({ id: 1001 + i, startDay: 10, endDay: 12 })),
  );
  expect(game.get("nodeGrid").children, "seven rows of six days").toHaveLength(42);
  push(10, []);
  game.step(1);
  expect([bars(), game.text("nodeEmpty")]).toEqual([[], "近期暂无安排"]);
});

test("the schedule isn't called empty before it has come", async () => {
  SysOpenPto.rpc_client_prediction_info(0, []);
  game.server.control.silent(true);
  await ViewManager.Instance.showView(ViewConfig.FUNC_PREVIEW);
  await game.settle();
  game.step(1);
  game.server.control.silent(false);
  expect([!!game.find("scrollContent"), game.find("nodeEmpty")]).toEqual([true, null]);
});
