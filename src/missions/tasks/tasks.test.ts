/*
 * Plays through the task screen and the main screen's strip with a running client and server,
 * checking both the visible text and the calls sent. Server state is prepared through `advance`,
 * `addScore`, `setMainIndex` or the mission records. Tests that change the main line or the
 * records then restart the game, so that the client loads the prepared state. List rows are
 * counted from 0 and change places as tasks are finished and claimed.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { addScore } from "#server/features/missions/chests";
import missions, { advance, setMainIndex } from "#server/features/missions/missions";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";
import { MissionConst } from "../mission_const";
import { MissionPto } from "../mission_pto";
import { missionCalls } from "../schema";

const game = useGame({ player: "veteran" });
const COMPLETED = MissionConst.STATE_COMPLETED;
const row = (index: number): string => game.text(game.cell("list", index));
const chest = (index: number) => game.get("boxNode").children[index]!;
/**
 * Strips the rich text tags, so that a wording broken up by colours can be matched as one string.
 */
const strip = (): string => game.text("missionPanel").replace(/<[^>]*>/g, "");

async function open(): Promise<void> {
  JumpViewUtils.gotoView(13);
  await game.play(0.5);
}

/**
 * Raises the server's count and the client's own separately, because the emitted event moves just
 * the client. Leaving out either half would let the two drift apart.
 */
async function forge(count: number): Promise<void> {
  advance(game.player, "OpenBoxTemplate", count);
  EventManager.Instance.emit(EventConfig.BOX_OPEN_MISSION, count);
  await game.play(0.3);
}

test("tasks move while the screen is open, rise when they are done, and sink when one button has claimed them all", async () => {
  await open();
  await forge(4);
  expect(row(2)).toContain("锻造10次\n4/10");
  // 4 + 9 = 13 forgings, yet the row shows 10/10. The finished task rises from row 2 to row 1,
  // below the login task that was claimable from the start.
  await forge(9);
  expect(row(1)).toMatch(/锻造10次\n10\/10.*领 取/s);
  const ingots = ItemPto.getItemCounts(101000);
  // Holds back the server's answer, so that the second tap falls while the first claim is still
  // under way.
  const arrive = game.net.delay(missionCalls, "rpc_server_mission_complete");
  game.tap("btnGetAll");
  game.tap("btnGetAll");
  arrive();
  await game.play(0.5);
  expect(game.text("item_get_view")).toMatch(/^40\n元宝\n/);
  await game.play(7);
  game.tap("btnGetAll");
  // Three taps, one call: the second came before the answer and the third found nothing left to
  // claim. Both tasks bring 20 ingots, hence the 40.
  expect(game.net.sent(missionCalls, "rpc_server_mission_complete")).toEqual([[["dl1001", "dl1003"]]]);
  expect([ItemPto.getItemCounts(101000) - ingots, game.text("lblScore")]).toEqual([40, "30"]);
  expect([row(0), row(11)]).toEqual([expect.stringContaining("签到1次"), expect.stringMatching(/锻造10次.*已领取/s)]);
});

test("the second tap of a double one doesn't leave by the task that has moved up", async () => {
  await open();
  game.tap(game.cell("list", 0).find("btnGet")!);
  game.step(0.1);
  expect(row(0)).toMatch(/签到1次.*前 往/s);
  // Taps by coordinates, as a finger would that stays where it was: the claimed login task has
  // sunk, and the button of the next one now lies there.
  const { x, y } = middleOf(game.cell("list", 0).find("btnGo")!);
  game.tapAt(x, y);
  await game.play(1);
  expect(game.find("mission_view")).not.toBeNull();
  // After the pause the same button works, so the block on it is only a passing one.
  await game.play(6);
  game.tap(game.cell("list", 0).find("btnGo")!);
  await game.play(1);
  expect(game.find("mission_view")).toBeNull();
});

test("one tap opens all earned chests, another chest shows what it holds, and the week has its own", async () => {
  // A score of 120 reaches the chests at 30, 70 and 110 but not the one at 150, which is why the
  // last chest merely tells its condition.
  addScore(game.player, 2, 120);
  await open();
  game.tap(chest(1));
  await game.play(7);
  expect(game.net.sent(missionCalls, "rpc_server_mission_active_reward")).toEqual([[2, [30, 70, 110]]]);
  game.tap(game.cell("itemTap", 1));
  await game.play(0.3);
  expect([game.text("lblScore"), game.get("boxNode").children.length, row(0)]).toEqual(["0", 4, expect.stringContaining("登录游戏5天")]);
  game.tap(chest(3));
  await game.see("周常活跃度达到150可领取");
});

test("a task leads to its place and the finger waits there; without tasks the screen says so", async () => {
  await open();
  game.tap(game.cell("list", 2).find("btnGo")!);
  await game.play(1);
  expect([game.find("mission_view"), !!game.find("guide_finger_view")]).toEqual([null, true]);
  await game.open(ViewConfig.MISSION_VIEW);
  // Calls the client's handler directly with an empty list, since the server's own list for this
  // type has tasks in it.
  MissionPto.rpc_client_mission_extern_list(2, [], MissionPto.mainId);
  await game.see("暂时没有任务");
});

test("after the main line the strip shows the tasks of the day, the claimable first, and those of the next day", async () => {
  setMainIndex(game.player, 947);
  await game.restart();
  expect(strip()).toContain("日常\n登录1次游戏(1/1)");
  game.tap("missionBg");
  await game.play(7);
  expect(strip()).toContain("签到1次(0/1)");
  await game.jump({ days: 1 });
  await game.play(0.5);
  expect(strip()).toContain("登录1次游戏(1/1)");
});

test("a new day's tasks come to the strip where those of the week were left", async () => {
  const { records } = game.player.of(missions);
  setMainIndex(game.player, 947);
  // Leaves "wk1003" as the one open task among the daily and weekly ones, so the strip has to fall
  // back on the week until the next day begins.
  for (const { id } of records.values()) if (/^(dl|wk)/.test(id) && id !== "wk1003") records.set(id, { id, progress: 0, state: COMPLETED });
  await game.restart();
  expect(strip()).toContain("锻造500次");
  await game.jump({ days: 1 });
  await game.play(0.5);
  expect(strip()).toContain("登录1次游戏(1/1)");
});

test.each([
  ["dl1006", "rank_view"],
  ["dl1007", "welfare_view"],
  ["dl1011", "capture_view"],
])("after the main line a tap on the strip leads to the deed of %s", async (wanted, view) => {
  const { records } = game.player.of(missions);
  setMainIndex(game.player, 947);
  // With the other daily tasks completed, the strip can offer only the wanted one of the day, and
  // the tap must lead to its place.
  for (const record of records.values()) if (record.id.startsWith("dl") && record.id !== wanted) record.state = COMPLETED;
  await game.restart();
  game.tap("missionBg");
  await game.play(0.5);
  await followGuide(game);
  await game.play(0.5);
  expect(game.find(view)).not.toBeNull();
});
