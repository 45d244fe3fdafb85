/*
 * Plays the guide chains through the real screens against a test server: first a new account's
 * whole way through the tutorial and the later openings, then tutorials interrupted by a restart,
 * a lost message or a broken line. Most tests step forward with `followStep` to a chosen point,
 * disturb the game there, and check that the guides go on. Progress is read from the requests
 * sent, from the client's guide records and from the server's own records.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableManager } from "#core/data/table_manager";
import { ViewManager } from "#core/views/view_manager";
import { CardPto } from "#generals/codex/card_pto";
import { AtlasType } from "#generals/general_const";
import { GeneralPto } from "#generals/general_pto";
import { recruitCalls } from "#generals/recruit/schema";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { GameForcePto } from "#player/power/game_force_pto";
import bonds from "#server/features/generals/bonds";
import guides from "#server/features/missions/guides";
import missions, { targetOf } from "#server/features/missions/missions";
import { useGame } from "#tests/game";
import { followGuide, followStep } from "#tests/guides";
import { BadLine } from "#tests/playing/bad_line";
import { outwaitRewards } from "#tests/shopping";
import { MissionPto } from "../mission_pto";
import { GuideManager } from "./guide_manager";
import { GuidePto } from "./guide_pto";
import { GuideSysOpenManager } from "./guide_sys_open_manager";
import { guideCalls } from "./schema";

const game = useGame({ player: "newcomer" });
const topView = () => ViewManager.Instance.getTopView()!.viewInfo!;

/** The steps that a chain reports when it starts by itself. */
const stepsOf = (...guides: number[]): number[][] =>
  guides.flatMap((id) =>
    Object.values(TableManager.Instance.getWholeTable("info_sys_guide")!)
      .filter(({ guide, reLoginFlag }) => guide === id && !reLoginFlag)
      .map(({ step }) => [id, step]),
  );

/** Claims the mission before a place of the main line, as if it were done. */
async function reach(place: number): Promise<void> {
  // For place 4 this sets the line to 3; claiming that mission then moves the player on to 4, so
  // the opening comes about by a real claim.
  await game.command(`$mission ${place - 1}`);
  const { id } = MissionPto.getMainTask()!;
  // The server's record has to stand at its target before the claim is sent, or the claim would be
  // for a task not yet done.
  game.player.of(missions).records.get(id)!.progress = targetOf(id);
  MissionPto.rpc_server_mission_complete([id]);
}

/** Closes one screen after the other, by its own button or by a touch. */
async function leave(): Promise<void> {
  await game.play(1);
  // A battle has its own way out and returns here, past the loop and the final check.
  if (game.find("battle_view")) return game.toMain();
  // At most ten rounds, so a screen that refuses to close fails the check below instead of hanging
  // the test.
  for (let left = 10; left && topView() !== ViewConfig.MAIN; left--) {
    const { node } = ViewManager.Instance.getTopView()!;
    // The first of these names found in the top view wins, so their order matters where a view has
    // several.
    const way = ["btnClose1", "btnClose", "btnBack", "btnExit"].find((name) => game.find(`${node.name}/${name}`));
    if (way) game.tap(`${node.name}/${way}`);
    else game.tapAt(375, 30);
    await game.play(1);
  }
  expect(topView()).toBe(ViewConfig.MAIN);
}

/** What opens on the way up, in its order; what a player has done by then; and the guides that follow the notice. */
const OPENINGS: [way: number | string, notice: string, guides: number[], ...before: string[]][] = [
  [4, "征战天下", [5]],
  [8, "", [6, 7]],
  [12, "", [8]],
  [30, "培养将印", [18], "$level 6"],
  [46, "征收赋税", [11], "$level 10"],
  ["$level 12", "阵容搭配", [38]],
  [60, "派遣矿工", [12, 13]],
  ["$level 14", "加入军团", [17]],
  [73, "新的兵种", [14, 15], "$stage 17"],
  [100, "领悟天赋", [26, 27], "$level 20"],
  [130, "守卫剑阁", [29]],
  ["$level 31", "游历四方", [36]],
  [160, "驯服名驹", [19, 20, 21, 22], "$day 3"],
  [174, "研究战法", [28], "$day 5"],
  ["$level 45", "挑战名将", [34]],
  ["$level 50", "蛮族入侵", [35]],
  ["$level 60", "沙场演武", [33]],
  ["$level 80", "收集宝物", [23, 24, 16], "$day 7"],
];

// The openings run in one session and build on each other: levels, stages and days only grow, and
// an entry's `before` commands must have run before its `way` triggers the opening.
test("a newcomer is led by narrator and finger from the first login through every feature that opens", async () => {
  await game.beginAs("newcomer", { greeting: true });
  await game.see("欢迎主公的到来");
  await followGuide(game);
  const reported = () => game.net.sent(guideCalls, "rpc_server_guide_finish");
  // Compares the full list in order, so a step that is skipped, repeated or reported too early
  // fails here.
  expect(reported()).toEqual(stepsOf(1, 2, 30, 37, 3, 4));
  expect(GeneralPto.teamGenerals[1]!.gTmpId).toBe(202003);
  expect(Object.values(game.player.of(bonds))).toEqual([1]);
  expect([CardPto.getActiveLevel(AtlasType.GENERAL), topView()]).toEqual([1, ViewConfig.MAIN]);

  for (const [way, notice, guides, ...before] of OPENINGS) {
    for (const line of before) await game.command(line);
    await game.toMain();
    // Emptied in place, so that `reported` counts only the steps of the opening that comes next.
    game.net.requests.length = 0;
    if (typeof way === "number") await reach(way);
    else await game.command(way);
    // Either sign ends the wait: the notice's view, or a guide that is already running.
    await game.until(() => game.find("func_open_tips_view") || GuideManager.ins.guiding);
    expect(game.text()).toContain(notice);
    await game.play(1.2);
    if (notice) game.tap("tempMask");
    await game.until(() => GuideManager.ins.guiding);
    await followGuide(game);
    // `way` stands on both sides only so that a failure shows which opening it was.
    expect([way, reported()]).toEqual([way, stepsOf(...guides)]);
    // Nothing of the narrator or finger may be left over the screen once a chain has ended.
    expect(ViewManager.Instance.guideNode.children).toEqual([]);
    await leave();
  }
  // With every chain finished, a new login with its greeting must not start one again.
  await game.restart({ greeting: true });
  expect(GuideManager.ins.guiding).toBe(false);
});

test("a tutorial that was left at the line-up is taken up there at the next login", async () => {
  // Written into the server's records, so the client learns of them only through the restart
  // below.
  for (const done of [1, 2, 30]) game.player.of(guides).steps.set(done, 11);
  game.player.of(guides).steps.set(37, 2);
  await game.restart({ greeting: true });
  for (let left = 3; left; left--) await followStep(game);
  expect(game.find("team_buff_view")).not.toBeNull();
});

/** The first guides, in their order. */
const TUTORIAL = [1, 2, 30, 37, 3, 4];

test.each([
  ["after the first weapon was forged", 3, 2],
  ["after the second one was forged", 4, 2],
  ["after the better one was taken", 4, 3],
])("a tutorial that was left %s is led to its end at the next login, and keeps the better weapon", async (_, guide, step) => {
  await game.beginAs("newcomer", { greeting: true });
  // A guide with no record yet counts as step 0, so the loop also plays the guides that come
  // before it.
  while ((GuidePto.getGuide(guide)?.step ?? 0) < step) await followStep(game);
  await game.play(1);
  await game.restart({ greeting: true });
  // Measured after the restart but before the rest of the tutorial, so the check below shows that
  // finishing it doesn't cost any power.
  const power = GameForcePto.total;
  await followGuide(game);
  expect(TUTORIAL.map((id) => GuideSysOpenManager.ins.checkGuideIsFinished(id))).not.toContain(false);
  // A null box id means that no forged piece is still waiting for a decision.
  expect([GameForcePto.total >= power, MagicBoxPto.getBoxId()]).toEqual([true, null]);
});

test("generals whose arrival was missed are not asked for again", async () => {
  await game.beginAs("newcomer", { greeting: true });
  // The loop ends only at exactly step 1; if the recorded step ever jumped past it, the test would
  // not stop here.
  while (GuidePto.getGuide(2)?.step !== 1) await followStep(game);
  // Arranged before the step that sends the request, as it can only affect what is sent
  // afterwards.
  game.net.lose(recruitCalls, "rpc_server_recruit");
  await followStep(game);
  await game.restart({ greeting: true });
  await game.see("新的武将已经到了");
});

test("a tutorial that ends with the line goes on when the line and the main screen are back", async () => {
  await game.beginAs("newcomer", { greeting: true });
  while (GuidePto.getGuide(2)?.step !== 1) await followStep(game);
  // `carriedOut: true` has the server do the work although the answer is lost, so the generals
  // exist when the line returns.
  new BadLine(game.server).cut({ at: "request", carriedOut: true }, 2);
  await followStep(game);
  await game.until(() => game.find("item_get_view"));
  await outwaitRewards(game);
  // The guide must hold still on the recruit screen; it goes on only after the way back to the
  // main screen.
  expect(GuideManager.ins.guiding).toBe(false);
  game.tap("recruit_view/btnBack");
  await game.see("新的武将已经到了");
  // Removes only the errors that the cut line is expected to cause; others stay in the list. The
  // filter runs before `splice` empties the array.
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose/.test(error)));
});

// The last column tells whether the server acted before the line broke. If it did, the guide meets
// work already done; if not, the same work is still open.
test.each([
  ["a general's place in the line-up, and only its answer was lost", 30, 8, true],
  ["the claim for the codex", 37, 10, false],
  ["the codex's upgrade, and only its answer was lost", 37, 11, true],
])("a tutorial whose line broke with %s goes on", async (_, guide, step, carriedOut) => {
  await game.beginAs("newcomer", { greeting: true });
  while (GuidePto.getGuide(guide)?.step !== step) await followStep(game);
  new BadLine(game.server).cut({ at: "request", carriedOut }, 2);
  await followStep(game);
  // The toast marks the new connection; following a finger earlier would act on a dead line.
  await game.until(() => game.toasts.includes("已重连至游戏"));
  // A finger that points at what is done already, or can't be done, is followed in vain for a while.
  while (!GuideSysOpenManager.ins.checkGuideIsFinished(4)) await (GuideManager.ins.guiding ? followStep(game) : game.play(1));
  expect(GuideManager.ins.guiding).toBe(false);
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
});

// Here the request never reaches the server, and the test expects the player to end on the mine's
// screen rather than be thrown back to the main one.
test("a later guide whose request was lost with the line leaves the player on its screen, and goes on there", async () => {
  await game.beginAs("veteran");
  GuideSysOpenManager.ins.sysOpen(12);
  // Four steps are played on a sound line, so that the cut strikes the chain in its middle. A step
  // added to or removed from the start of guide 12 changes where it strikes.
  for (let left = 4; left; left--) await followStep(game);
  new BadLine(game.server).cut({ at: "request", carriedOut: false }, 2);
  await followGuide(game);
  expect(topView()).toBe(ViewConfig.MINE_VIEW);
  game.errors.splice(0, Infinity, ...game.errors.filter((error) => !/socket onClose|websocket is not opening/.test(error)));
});
