/*
 * Checks the guides around the line-up: the tutorial's change of a general, task guides given as
 * lists of rows, the special guide for exchanging stars, and the main line's task. For the special
 * guide, the tests call the client's `rpc_client_general_set` directly, as if the server had
 * confirmed a change, and watch the statuses that the client reports back.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { GeneralPto } from "#generals/general_pto";
import guides from "#server/features/missions/guides";
import { useGame } from "#tests/game";
import { followGuide, followStep, playGuide } from "#tests/guides";
import { MissionPto } from "../mission_pto";
import { GuideManager } from "./guide_manager";
import { GuidePto } from "./guide_pto";
import { guideCalls } from "./schema";

const game = useGame({ player: "veteran" });
const statuses = () => game.net.sent(guideCalls, "rpc_server_guide_extra_status");
const openTeam = () => game.open(ViewConfig.GENERAL, { selectType: 0, fightType: 2 });

test("the guide to the line-up has the player change a general", async () => {
  // Compares `gid` in the second slot, index 1, before and after the guide.
  const before = GeneralPto.teamGenerals[1]!.gid;
  await playGuide(game, 30);
  expect(GeneralPto.teamGenerals[1]!.gid).not.toBe(before);
});

test("the steps to the camps' bonus, the bag and the way out find their buttons", async () => {
  for (const rows of [
    [87, 11, 12, 13],
    [87, 110],
  ]) {
    GuideManager.ins.startTaskGuide(rows);
    await followGuide(game);
    await game.play(0.5);
    // Only the two-row list should end with both views open; the four-row list leads out again, so
    // both must be gone.
    expect([!!game.find("general_view"), !!game.find("general_bag_view")]).toEqual([rows.length === 2, rows.length === 2]);
  }
});

/** A player who has never seen the special guide puts a general of the best quality into the second slot anew. */
async function fieldTheBest(): Promise<void> {
  // Clears the server's side first; the restart then makes the client load a state in which the
  // guide was never armed.
  game.player.of(guides).statuses.clear();
  await game.restart();
  GeneralPto.rpc_client_general_set(2, 1);
  game.step();
}

// The reported status goes from 1, armed, to 2, started. The second change of a general must not
// report 1 again, and a second visit to the team page must not start the guide anew.
test("the special guide is armed once, outlasts a restart, and starts once when the team page shows both buttons", async () => {
  await fieldTheBest();
  GeneralPto.rpc_client_general_set(2, 1);
  game.step();
  expect([statuses(), GuideManager.ins.guiding]).toEqual([[[1, 1]], false]);
  await game.restart();
  // Gives the client a record of guide 39 at step 0, against which the final step 4 is checked.
  GuidePto.insertGuideStep(39, 0);
  await openTeam();
  await game.see("可互换双方星级");
  await followStep(game);
  await followGuide(game);
  expect([statuses(), GuidePto.getGuide(39)!.step]).toEqual([[[1, 2]], 4]);
  await game.toMain();
  await openTeam();
  expect(GuideManager.ins.guiding).toBe(false);
});

// The team page is already open but covered, so closing the dialog has to trigger the guide
// without the page being opened again.
test("armed below a dialog, it waits until that has closed", async () => {
  game.player.of(guides).statuses.clear();
  await game.restart();
  await openTeam();
  await game.open(ViewConfig.TEAM_BUFF);
  GeneralPto.rpc_client_general_set(2, 1);
  expect(GuideManager.ins.guiding).toBe(false);
  game.tap("team_buff_view/btnClose");
  await game.see("可互换双方星级");
});

test("the main line's task for the line-up follows a change on both sides, and is paid", async () => {
  await game.beginAs("newcomer");
  await game.command("$general 202003 0");
  await game.command("$mission 7");
  await game.toMain();
  game.tap("missionBg");
  await game.play(0.3);
  await followGuide(game);
  expect(game.find("general_change_view")).not.toBeNull();
  // Sends the change as a request instead of tapping through the list; the server must count it
  // for the task and the client must see the task as done.
  GeneralPto.rpc_server_general_set(2, GeneralPto.getGeneralInfoByTmpId(202003)!.gid);
  await game.play(3);
  await game.toMain();
  game.tap("missionBg");
  await game.play(0.5);
  // The second tap on the task bar claims the reward, which moves the line from 7 to 8.
  expect(MissionPto.mainId).toBe(8);
});
