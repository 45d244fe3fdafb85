/*
 * Plays the campaign through its real views and checks it against the game's state. Some tests
 * feed progress straight into the client's handler, others use commands, taps and full battles and
 * wait for the outcome. Together they cover the step from stage to stage, the map's march, the
 * chapter's end, extra rewards, a newcomer's guide and the balance of early fights.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ViewManager } from "#core/views/view_manager";
import { expect, test } from "vitest";
import { Fight } from "#server/battle/fight";
import { armyOf } from "#server/battle/start_fight";
import { personFor } from "#server/features/player/cards";
import { serverTable } from "#server/tables";
import { useGame } from "#tests/game";
import { playGuide } from "#tests/guides";
import { isLit, receive } from "#tests/shopping";
import { housesAround } from "./map_path";
import { PassAwardShowView } from "./pass_award_show_view";
import { PassHouse } from "./pass_house";
import { PvePto } from "./pve_pto";
import { pveCalls } from "./schema";
import { AUTO_DROP_KEY } from "./stage_looks";

const game = useGame({ player: "veteran" });

/**
 * Acts as the server's message about progress and keeps all other fields, so it needs pveInfo to
 * be there already. Without stars the given stage is the next one to fight.
 */
const reach = (curId: number, curStar = 0): void => PvePto.rpc_client_pve_info({ ...PvePto.pveInfo!, curId, curStar });
const houses = (): PassHouse[] => game.get("pass_view").getComponentsInChildren(PassHouse);
/**
 * The titles of the houses that carry the marker: normally one, and an empty list once the
 * campaign is finished.
 */
const marked = (): string[] => houses().flatMap(({ now, titleLabel }) => (now.active ? titleLabel.text : []));

// Two stars leave stage 5 uncleared, three clear it. The last row is the campaign's end: after 820
// there is no further stage, so it is both cleared and next.
test.each([
  [5, 2, 4, 5],
  [5, 3, 5, 6],
  [0, 0, 0, 1],
  [820, 3, 820, 820],
])("on stage %i with %i stars %i is cleared and %i is next", (id, stars, cleared, next) => {
  reach(id, stars);
  expect([PvePto.pvePassId, PvePto.nowPassId]).toEqual([cleared, next]);
});

// Stage 3 is shown with one stage before it and seven after it. Nine places fit a page and the row
// starts at the second, so only stage 10 passes over to the first place of the upper page.
test("the path goes on to the upper page", () => {
  const shown = housesAround([1, 2, 3, 4, 5, 6, 7, 8, 9, 10], 3);
  expect(shown.map(({ id }) => id)).toEqual([2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(shown.filter(({ isAbove }) => isAbove)).toEqual([{ id: 10, place: [189, -924], isAbove: true }]);
});

test("the map marches to a new stage, and refilling it reuses the houses of both pages", async () => {
  await game.open(ViewConfig.PASS);
  const before = new Set(houses());
  reach(20);
  // Right after the news the marker is still on the old stage, though isPassUp is already false;
  // it moves only when the march is over.
  expect([marked(), PvePto.isPassUp]).toEqual([["2 - 9"], false]);
  await game.play(1.5);
  expect(marked()).toEqual(["2 - 10"]);
  expect(houses().find(({ now }) => now.active)!.node.worldPosition.y).toBeCloseTo(game.get("posNode").worldPosition.y);
  // A jump ahead, a jump back and a repeat: in each case the houses must be refilled, not created
  // anew.
  for (const id of [29, 19, 19]) reach(id);
  expect([houses().length, houses().every((house) => before.has(house))]).toEqual([9, true]);
});

test("a stage shows its enemies, and winning a chapter's last one leads to the next chapter's interlude", async () => {
  // Stage 29 counts as cleared after this, so the fight is for 30, the last of its chapter.
  await game.command("$stage 29");
  game.tap("btnPass");
  await game.play(2);
  game.tap("btnBattle");
  await game.play(1);
  game.tap(game.cell("enemyList", 0));
  await game.until(() => ViewManager.Instance.isOpen(ViewConfig.GENERAL_DESC.viewName));
  ViewManager.Instance.closeView(ViewConfig.GENERAL_DESC);
  await game.play(1);
  game.tap("pass_challenge_view/btnBattle");
  await game.until(() => game.text().includes("返 回"), undefined, 150);
  await game.play(1);
  game.tap("返 回");
  await game.see("第三章-虎牢关");
  await game.play(0.5);
  // A trigger of 0 shows that the interlude has reported itself to the server.
  expect([PvePto.pvePassId, PvePto.pveInfo!.trigger]).toEqual([30, 0]);
});

test("a later stage can only be looked at, and the tick is stored", async () => {
  await game.open(ViewConfig.PASS_CHALLENGE, 25);
  expect(game.find("btnBattle")).toBeNull();
  await game.play(0.5);
  game.tap("btnAck");
  expect(game.host.storage.get(AUTO_DROP_KEY)).toBe("1");
});

test("a finished campaign has neither a marker nor a battle", async () => {
  await game.command("$stage 820");
  await game.open(ViewConfig.PASS);
  expect([marked(), game.find("btnBattle")]).toEqual([[], null]);
});

test("an extra reward is claimed once and moves to the end; an unearned one sends nothing", async () => {
  const view = (await game.open(ViewConfig.PASS_AWARD_SHOW)).getComponent(PassAwardShowView)!;
  await game.play(0.5);
  expect(isLit(RedDotConfig.CHAPTER)).toBe(true);
  // The unearned row is tapped first, while the order is still the original one; only the tap on
  // row 0, stage 10, may lead to a request.
  for (const row of [1, 0]) game.tap(game.cell("list", row).find("btnGet")!);
  await receive(game);
  expect(game.net.sent(pveCalls, "rpc_server_pve_take_level_extra_reward")).toEqual([[10]]);
  expect([view.curList[0], view.curList.at(-1), isLit(RedDotConfig.CHAPTER)]).toEqual([20, 10, false]);
});

test("a newcomer is guided past the interlude into the first stage, and wins it", async () => {
  await game.beginAs("newcomer");
  await game.command("$mission 4");
  await game.toMain();
  await playGuide(game, 5);
  await game.until(() => PvePto.pvePassId === 1, undefined, 150);
});

test("a stage that looks weaker than the player can be won, also when half of his power is his city", async () => {
  await game.beginAs("newcomer");
  await game.command("$level 25");
  const attack = armyOf(game.player);
  // Collects the stages that break the promise. Those whose enemy has 0.9 of the player's force or
  // more are left out without a fight, since nothing is promised about them.
  const lost = [40, 70, 100, 130, 160, 190, 220].filter((id) => {
    const enemy = personFor(game.player, serverTable("info_pve_pass")[id]!.robot_id);
    const setup = { attack, defence: armyOf(enemy), layout: enemy.city, goal: "destroy", visitTs: 15, fightTs: 120 } as const;
    return enemy.force < 0.9 * attack.user.totalForce && new Fight(setup, id).playOut().stars < 3;
  });
  expect(lost).toEqual([]);
});
