/*
 * Plays the promotion of a lord against a server that runs inside the test, and reads the outcome
 * from the texts and nodes on the screen. `stand` puts server and client at the same rank, `open`
 * then shows the dialog, and the tests tap and let game time pass with `game.step`. Where the two
 * sides must disagree, a test silences the server or alters one side alone after the dialog has
 * opened.
 */
import { expect, test, vi } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { int64ToNumArr } from "#core/text/number_text";
import "#scripts";
import lord from "#server/features/player/lord";
import missions from "#server/features/missions/missions";
import player, { change } from "#server/features/player/player";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import { advanceOf } from "#engine/text/text_font";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { MissionPto } from "#missions/mission_pto";
import { BasicPto } from "../basic_pto";
import { LordPto } from "./lord_pto";
import { rankText } from "./rank_texts";

// The waiting cover, the toasts and the finger stay loaded.
const game = useGame({ server: true, mayStay: /watting_cover_view|guide_finger_view|bg_mask_zl01|tx_ui_lg_huang/ });
const account = () => game.server.playerOf("liu");
const [PROGRESS, CLAIMED] = [2, 4];

/** Puts the player at a rank, with its tasks and the war merit done or not. */
function stand(lv: number, { merit = true, tasks = true } = {}): void {
  // The grade always becomes the rank's `maxLv`, so the level is never what is lacking; only merit
  // and tasks can be switched off.
  const { maxLv, missions: ids } = LordPto.getRank(lv)!;
  const records = ids.map((id) => ({ id, state: tasks ? CLAIMED : PROGRESS, progress: tasks ? 1e9 : 0 }));
  for (const record of records) account().of(missions).records.set(record.id, record);
  account().of(lord).lv = lv;
  change(account(), { grade: maxLv, exp: merit ? BasicPto.getPlayerLvTabel(maxLv)!.exp : 0 });
  // The lines above change only the server's own records. These pushes tell the client the same,
  // and the step lets it take them in before the caller looks.
  game.server.control.push("liu", "rpc_client_mission_list", records, 180);
  game.server.control.push("liu", "rpc_client_lord_info", { lv });
  game.step();
}
const isRed = (): boolean => RedDotManager.Instance.isRedDot(RedDotConfig.ZHUGONG_UP);

async function open(): Promise<void> {
  await ViewManager.Instance.showView(ViewConfig.PLAYER_UP);
  await game.settle();
  game.step(0.3);
}

test("the red dot shows when level, merit and tasks are there and a rank is left", () => {
  game.enter();
  // The entries are evaluated in order, so each `isRed()` reads what the `stand` before it has set
  // up. The full state returns in between, so that only one condition is lacking at a time.
  const seen = [
    stand(7),
    isRed(),
    stand(7, { merit: false }),
    isRed(),
    stand(7),
    stand(7, { tasks: false }),
    isRed(),
    stand(7),
    isRed(),
    stand(33),
    isRed(),
  ];
  // `stand` returns nothing, and the filter drops its entries. Five readings remain: all done, no
  // merit, no tasks, all done again, and the last rank.
  expect(seen.filter((value) => value !== undefined)).toEqual([true, false, false, true, false]);
  // Nothing comes before the first rank.
  expect([rankText(3, 1), rankText(7, 2)]).toEqual(["3级 伍长(下) 三阶", "7级 伍长(中) 二阶"]);
});

test("a promotion shows its result when the new rank has come, however late", async () => {
  stand(7);
  await open();
  const text = game.text();
  for (const part of ["都尉(下)\n都尉(中)", "等级：44\n等级：55", "血量\n24.5%", "28%", "10亿/132万"]) expect(text).toContain(part);
  game.server.control.silent(true);
  game.tap("btnUp");
  // With an answer the result is up after these 6 s, as the next test shows. Without one the
  // promotion must neither show a result yet nor have been given up.
  game.step(6);
  expect(game.find("upResult")).toBeNull();
  game.server.control.silent(false);
  // The push in here brings the new rank that the dialog has been waiting for.
  stand(8, { merit: false, tasks: false });
  game.step(2);
  await game.settle();
  expect(game.text("upView")).toMatch(/^都尉\(下\)\n都尉\(中\)\n血量\n攻击\n24.5%\n24.5%\n28%\n28%/);
  game.tapAt(375, 40);
  expect(game.find("actionNode")).toBeNull();
  expect(game.text()).toContain("等级：67");
});

test("the first rank rises once, however often the button is tapped, and a touch on a general ends the result", async () => {
  stand(1);
  // The spy has no implementation of its own, so it counts the calls and still passes them on to
  // the server.
  const sent = vi.spyOn(LordPto, "rpc_server_lord_upgrade");
  await open();
  // The taps go to a point on the screen, so they meet whatever lies there once the first one has
  // started the animation.
  const { x, y } = middleOf(game.get("btnUp"));
  for (let taps = 0; taps < 3; taps++) game.tapAt(x, y);
  game.step(3.5);
  expect([sent.mock.calls.length, game.find("upResult")]).toEqual([1, null]);
  // 3.5 s were too early for the result; 6 s in all are enough.
  game.step(2.5);
  await game.settle();
  expect(game.text("upView")).toMatch(/^伍长\(下\)\n伍长\(中\)\n血量\n攻击\n3.5%\n3.5%\n7%\n7%/);
  // The level's font draws its "#" as "Lv.".
  const level = game.get("genItem/lv").getComponent(Label)!;
  expect([level.text, level.textWidth]).toEqual([
    "#6",
    expect.closeTo([..."Lv.6"].reduce((sum, letter) => sum + advanceOf(letter, "text", level.size), 0)),
  ]);
  const general = middleOf(game.get("genItem"));
  game.tapAt(general.x, general.y);
  expect([game.find("actionNode"), game.text("nowName"), game.get("btnUp").getComponent(Button)!.interactable]).toEqual([
    null,
    "伍长(中)",
    false,
  ]);
});

test.each([
  ["refused", 0.3, () => void (account().of(player).info.exp = 0)],
  ["never answered", 10.2, () => game.server.control.silent(true)],
])("a promotion that is %s says so and ends the animation", async (_, seconds, spoil) => {
  stand(7);
  await open();
  // The dialog opened with everything fulfilled, so the button still sends the request. In the
  // refused case only the server's merit is gone, and no push tells the client.
  spoil();
  game.tap("btnUp");
  game.step(seconds);
  // The server speaks again before the checks, so a failing one doesn't leave it silent for the
  // tests that follow.
  game.server.control.silent(false);
  expect(game.find("actionNode")).toBeNull();
  expect(game.text()).toContain("晋升失败");
  expect(game.text()).not.toContain("晋升成功");
});

test("a task follows the player's power while the dialog is open", async () => {
  const gainPower = (total: number): void => {
    // Only the client's copy changes, as the pair of numbers that an int64 is kept in; the event
    // makes the open dialog read it again.
    BasicPto.playerInfo!.force = int64ToNumArr(total);
    EventManager.Instance.emit(EventConfig.FORCE_UPDATE);
    game.step();
  };
  stand(16, { tasks: false });
  await open();
  gainPower(5835000);
  expect(game.text("taskList")).toContain("583.5万/627万\n进行中");
  gainPower(7000000);
  // 7000000 would be 700万, but the list stops at the goal of 627万 and offers the reward.
  expect(game.text("taskList")).toContain("627万/627万\n可领取");
});

test.each([
  ["strength", 0, [14]],
  ["the campaign", 1, [25, 28, 29]],
  ["the forge", 2, [14]],
])("a task that is under way leads to where it is done: %s", async (_, index, guideIds) => {
  stand(33, { tasks: false });
  await open();
  const guide = vi.spyOn(GuideManager.ins, "startTaskGuide");
  // The index is the task's place in the list, and the ids are the guide that its button should
  // start.
  game.tap(game.get("taskList").getComponent(List)!.cellAt(index)!.find("btnGet")!);
  game.step(0.5);
  expect([game.find("taskList"), guide.mock.calls[0]?.[0]]).toEqual([null, guideIds]);
});

test.each([
  [false, "点击锻造获得战功"],
  [true, "当前正在自动锻造中，锻造可获得战功"],
])("without the merit the button leads to the forge (already forging: %s)", async (isForging, tip) => {
  stand(7, { merit: false });
  await open();
  MagicBoxPto.isRepeat = isForging;
  const guide = vi.spyOn(GuideManager.ins, "startTaskGuide");
  const tips = vi.spyOn(TipsManager.Instance, "showTips").mockImplementation(() => {});
  game.tap("btnUp");
  game.step(0.5);
  // The flag is static and would outlast the test, so it is reset before the first check can fail.
  MagicBoxPto.isRepeat = false;
  expect(ViewManager.Instance.isOpen(ViewConfig.PLAYER_UP.viewName)).toBe(false);
  expect(tips.mock.calls).toEqual([[tip]]);
  expect(guide).toHaveBeenCalledExactlyOnceWith([14], tip);
  expect(LordPto.guideIds).toEqual([]);
});

test("a task pays its reward, and the last rank has no button", async () => {
  stand(33, { tasks: false });
  const [id] = LordPto.getRank(33)!.missions as [string];
  // Only the progress rises while the state stays at PROGRESS, and yet the list must offer the
  // reward.
  account().of(missions).records.get(id)!.progress = 1e9;
  game.server.control.push("liu", "rpc_client_mission_list", [account().of(missions).records.get(id)], 180);
  await open();
  expect(game.text()).toContain("MAX");
  expect(game.find("btnUp")).toBeNull();
  // `[^]*` also runs across line breaks, so the pattern checks the order of the three tasks: the
  // first can be claimed, the others are under way.
  expect(game.text("taskList")).toMatch(/可领取[^]*进行中[^]*进行中/);
  game.tap(game.get("taskList").find("content")!.children[0]!.find("btnGet")!);
  game.step(0.1);
  expect(MissionPto.getMissionObj(id)!.isCompleted()).toBe(true);
  expect(game.text("taskList")).toMatch(/已领取[^]*进行中[^]*进行中/);
});
