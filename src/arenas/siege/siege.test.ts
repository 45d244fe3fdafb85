/*
 * Plays sieges through the client's own screens against the game's server code, which some tests
 * also call directly. Commands starting with `$` set up the day's battles, lost defences or the
 * camp's level; then buttons are pressed, and the results are read from the screen, from the calls
 * sent and from `PvpPto`. Figures such as the score of 1860 belong to the "veteran" player. Steps
 * within a test build on each other, so their order matters.
 */
import { expect, test } from "vitest";
import { BattleManager } from "#battle/battle_manager";
import { gameCalls } from "#battle/schema";
import { ViewConfig } from "#core/catalogues/view_config";
import { ItemId } from "#items/item_const";
import { ItemPto } from "#items/item_pto";
import { BasicPto } from "#player/basic_pto";
import siege from "#server/features/arenas/siege";
import { findPerson, personOf, rivalsOf } from "#server/world/people";
import { arriveInBattle, press } from "#tests/arenas";
import { useGame } from "#tests/game";
import { receive } from "#tests/shopping";
import { PvpPto } from "./pvp_pto";
import { pvpCalls } from "./schema";

const game = useGame({ player: "veteran" });
/**
 * Holds only once the server has sent the info; before that there is nothing to read.
 */
const info = () => PvpPto.getPvpInfo()!;
/** The boxes have holders of the same name, further down. */
const domes = () => game.get("capture_view/viewNode").childByName("nodeEft")!.children.length;
const enter = () => game.open(ViewConfig.CAPTURE);

test("a search costs its fee each time, and the siege brings plunder, merit and a box", async () => {
  await enter();
  const coins = ItemPto.getItemCounts(ItemId.jinBi);
  // The fee is floor(level / 3 + 2), so 35 means a level from 99 to 101.
  expect([game.text("lblScore"), game.text("lblVictory"), game.text("nodeCost")]).toEqual(["1860", "今日战斗次数：2", "35"]);
  await press(game, "btnSearch");
  await arriveInBattle(game);
  await press(game, "btnSearchNext");
  await game.until(() => game.net.sent(pvpCalls, "rpc_server_pvp_search").length === 2);
  await arriveInBattle(game);
  // Two searches cost 2 * 35 = 70, yet the day's battles stay at 2: looking at a city is not a
  // battle until it is fought.
  expect([coins - ItemPto.getItemCounts(ItemId.jinBi), info().atkCnt]).toEqual([70, 2]);
  await press(game, "btnDropAll");
  await game.until(() => game.find("btnExit"), "The siege never ended", 200);
  await game.play(2);
  await press(game, "btnExit");
  await game.until(() => game.find("capture_view") && !game.find("battle_view"));
  // This was the day's third battle, which makes the box for 3 claimable. The coins are compared
  // with those held before both fees, so the plunder has to outweigh the 70 spent.
  expect([info().score > 1860, ItemPto.getItemCounts(ItemId.jinBi) > coins, info().drs[0], info().gameCnt]).toEqual([
    true,
    true,
    { id: 3, status: 1 },
    141,
  ]);
});

test("one tap claims every box that is ready, others tell what they hold, and the next day empties the bar", async () => {
  await game.command("$sieges 8");
  await enter();
  const boxes = game.get("boxNode").children;
  // A box stands in proportion to its battles on a bar that ends at 25: the one for 12 sits at 12
  // / 25 = 0.48 of the width.
  expect(boxes.map(({ x }) => Math.round((x / game.get("boxNode").width) * 25))).toEqual([3, 7, 12, 18, 25]);
  game.tap(boxes[1]!);
  await receive(game);
  // Eight battles make the boxes for 3 and 7 ready. A tap on the second sends one call with both
  // ids, and each box brings 60 of the item, hence 120.
  expect([game.net.sent(pvpCalls, "rpc_server_pvp_get_daily_reward"), ItemPto.getItemCounts(103000)]).toEqual([[[[3, 7]]], 1204 + 120]);
  expect(boxes.map((box) => box.find("getImg")!.active)).toEqual([true, true, false, false, false]);
  await press(game, boxes[2]!);
  expect(game.text()).toContain("陨铁");
  await game.jump({ days: 1 });
  expect([info().atkCnt, info().drs[0]!.status]).toEqual([0, 0]);
});

test("protection counts down, and a search asks about it before it asks about the day's wins", async () => {
  await game.command("$besieged 2");
  await game.command("$sieges 60");
  await enter();
  // The pattern leaves ten seconds of play between the siege and this check, down to 1:59:50.
  expect([game.text("lblTime"), domes()]).toEqual([expect.stringMatching(/^免战时间：0(2:00:00|1:59:5\d)$/), 1]);
  await press(game, "btnSearch");
  expect(game.text()).toContain("当前处于保护状态");
  await press(game, "btnSure");
  // The question comes at exactly 60 wins, as `confirmDailyLimit` goes straight on only below the
  // limit. Cancelling it must leave no search sent.
  expect(game.text()).toContain("今日胜利次数已达到60次");
  await press(game, "btnCancel");
  await game.jump({ hours: 2 });
  await game.play(1);
  expect([game.find("lblTime"), domes(), game.net.sent(pvpCalls, "rpc_server_pvp_search")]).toEqual([null, 0, []]);
});

test("a city before which somebody stands is found by nobody else", () => {
  const { server, player } = game;
  const foundBy = (account: string): string => {
    const seeker = game.other(account);
    const found = rivalsOf(seeker.player).slice(0, 24);
    // Sets the seeker's count of searches to the player's place among the first 24 rivals, weakest
    // first, so that the next search lands on this very city. `slice` makes a copy, so sorting
    // leaves the server's own list alone.
    seeker.player.of(siege).searches = found.sort((a, b) => a.force - b.force).findIndex(({ uid }) => uid === player.uid);
    seeker.send(pvpCalls, "rpc_server_pvp_search");
    return seeker.received(gameCalls, "rpc_client_send_fight_info")[0]![4].userInfo.name;
  };
  const { name } = findPerson(server, player.uid)!;
  // The order counts: the first seeker finds the city and stays before it, so the second, steered
  // to the same place, must be given another.
  expect([foundBy("caocao"), foundBy("sunquan")]).toEqual([name, expect.not.stringContaining(name)]);
});

test.each([
  [1, 3],
  [5, 3],
  [20, 16],
])("at level %i the first %i cities that a beginner finds are within reach", async (level, count) => {
  const beginner = game.other("caocao", "newcomer");
  game.server.command(beginner.player, `level ${level}`);
  for (let searches = 0; searches < count; searches++) {
    beginner.send(pvpCalls, "rpc_server_pvp_search");
    game.server.forward(4);
  }
  const found = beginner.received(gameCalls, "rpc_client_send_fight_info").map((values) => values[4].userInfo.totalForce);
  // Without this check a search that went unanswered could pass unnoticed: `Math.max` of nothing
  // is -Infinity, which is below any limit.
  expect(found).toHaveLength(count);
  expect(Math.max(...found)).toBeLessThan(1.2 * personOf(beginner.player).force);
});

test("revenge is offered for a lost defence, and leads to that attacker's city", async () => {
  await game.command("$besieged 3");
  await enter();
  await press(game, "btnRecord");
  await press(game, game.cell("itemTap", 1));
  const offered = [0, 1].map((row) => game.cell("listRecord", row).find("btnRevenge")!.active);
  expect([offered, PvpPto.logRedFlag]).toEqual([[true, false], false]);
  await press(game, game.cell("listRecord", 0).find("btnRevenge")!);
  await arriveInBattle(game);
  // Revenge has no next target to search for, and setting out on it ends the protection the lost
  // defences brought.
  expect([game.text(), game.find("btnSearchNext"), info().shieldEndTime]).toEqual([
    expect.stringContaining(PvpPto.getRecordList(1)[0]!.name),
    null,
    0,
  ]);
  await press(game, "head/btnClose");
  await game.until(() => game.find("capture_view") && !game.find("battle_view"));
});

test("a check for one attacker never starts the fight against another", async () => {
  const answer = (result: number) => game.net.push(pvpCalls, "rpc_client_pvp_revenge_check", result);
  const ask = (uid: number): void => {
    game.net.refuse(pvpCalls, "rpc_server_pvp_revenge_check");
    BattleManager.Instance.gotoPvPSiegeRevenge("r", uid);
  };
  const started = () => game.net.sent(pvpCalls, "rpc_server_pvp_revenge_start");
  // The open checks are now 7 and 8. The first answer is taken for 7, but 8 is still open, so
  // nothing starts; the second is a refusal.
  ask(7);
  ask(8);
  answer(1);
  answer(0);
  expect(started()).toEqual([]);
  ask(7);
  await game.play(0.1);
  // A new login empties the list of open checks. Otherwise the answer meant for 8 would be taken
  // for 7.
  await game.reconnect();
  ask(8);
  await game.play(0.1);
  answer(2);
  expect(started()).toEqual([[8]]);
  // A check that is never answered doesn't cost every later revenge its first tap.
  ask(7);
  // A minute is past the 30 seconds of `GIVEN_UP`, so asking for 9 drops 7 from the list and the
  // answer counts for 9.
  await game.jump({ minutes: 1 });
  ask(9);
  await game.play(0.1);
  answer(1);
  expect(started()).toEqual([[8], [9]]);
});

test("a new recommended layout is announced once, and a daily task leads to the city and on to its editor", async () => {
  const before = BasicPto.defenseFlag;
  await game.command("$camp 70");
  expect(BasicPto.defenseFlag).toBe(before);
  await game.command("$camp 71");
  // Layouts come at levels 1, 11, 21 and so on to 71. Level 70 is not among them and changes
  // nothing; 71 is the eighth, at index 7, so bit 7 (128) is set.
  expect([PvpPto.defenseRed, BasicPto.defenseFlag]).toEqual([true, before | (1 << 7)]);
  await game.open(ViewConfig.MISSION_VIEW);
  let row = 0;
  while (!game.text(game.cell("list", row)).includes("攻城掠地")) row++;
  await press(game, game.cell("list", row).find("btnGo")!);
  await game.see("我方城池");
  await game.play(1);
  await press(game, "btnExchange");
  await game.see("城防设置");
  // The same level again: bit 7 is already set, so `updateDefense` returns before it raises the
  // flag.
  await game.command("$camp 71");
  expect(PvpPto.defenseRed).toBe(false);
});

// Rows count from 0. A post ends one below the start of the next, so 999 is the last score of row
// 1 (500 to 999) and 5000 the first of the last row.
test.each([
  [999, 1],
  [5000, 8],
])("the score %d holds the post of row %d", async (score, row) => {
  await game.open(ViewConfig.CAPTURE_OFFICIAL, score);
  expect([row - 1, row].map((at) => game.cell("officalList", at).find("bgSelf")!.active)).toEqual([false, true]);
});
