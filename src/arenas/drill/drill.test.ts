import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { List } from "#engine/lists/list";
import { ItemId } from "#items/item_const";
import { ItemPto } from "#items/item_pto";
import { rankBoardOf } from "#server/features/arenas/rank_kinds";
import { take } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { press } from "#tests/arenas";
import { useGame } from "#tests/game";
import { playGuide } from "#tests/guides";
import { isLit } from "#tests/shopping";
import { Rank_Type } from "../rank/rank_type";
import { AUTO_DROP_KEY, ManeuverPto } from "./maneuver_pto";
import { maneuverCalls } from "./schema";

const game = useGame({ player: "veteran" });
const TICKET = 103015;
const tickets = () => ItemPto.getItemCounts(TICKET);

async function closeResult(): Promise<void> {
  await game.until(() => game.find("btnExit"));
  await game.play(1);
  await press(game, "btnExit");
}

test("the guide leads to a first drill, which a much stronger player wins at once", async () => {
  await playGuide(game, 33);
  await closeResult();
  expect([tickets(), game.text("res"), game.text("nodeMine/lblProgress")]).toEqual([2, "2/3", "1086"]);
  expect(ManeuverPto.fightDeltas!.map(({ delta }) => delta)).toEqual([15, -12]);
});

test("a drill against an equal is played out, by an army that goes out by itself, and leads back to the board", async () => {
  await game.open(ViewConfig.MANEUVER_VIEW);
  await press(game, "btnChallenge");
  await press(game, game.cell("maneuver_challenge_view/list", 4).find("btnChallenge")!);
  await game.until(() => game.find("battle_view"));
  await game.until(() => game.find("btnExit"), "The drill never ended", 200);
  await game.play(2);
  const [mine, theirs] = ManeuverPto.fightDeltas!;
  expect([game.text().includes(theirs.name), mine.score - mine.delta]).toEqual([true, 1071]);
  await press(game, "btnExit");
  await game.until(() => game.find("maneuver_view") && !game.find("battle_view"));
  await game.play(1);
  expect([tickets(), game.text("nodeMine/lblProgress")]).toEqual([2, `${mine.score}`]);
});

test("whoever has just come to the drill finds somebody to beat", async () => {
  await game.beginAs("newcomer");
  await game.command("$level 60");
  await game.toMain();
  await game.open(ViewConfig.MANEUVER_VIEW);
  await press(game, "btnChallenge");
  await press(game, game.cell("maneuver_challenge_view/list", 0).find("btnChallenge")!);
  await game.until(() => game.find("btnExit"), "The drill never ended", 200);
  expect(ManeuverPto.fightDeltas!.map(({ delta }) => delta)).toEqual([15, -12]);
});

test("new opponents cost coins, a card raises the cap, and the tick is remembered", async () => {
  await game.open(ViewConfig.MANEUVER_VIEW);
  await press(game, "btnChallenge");
  const [names, coins] = [game.text("maneuver_challenge_view/list"), ItemPto.getItemCounts(ItemId.jinBi)];
  await press(game, "btnRefresh", "btnAck");
  await game.command("$card 1");
  expect(game.text("maneuver_challenge_view/list")).not.toBe(names);
  expect([coins - ItemPto.getItemCounts(ItemId.jinBi), game.text("res")]).toEqual([100, "3/6"]);
  await game.toMain();
  await game.open(ViewConfig.MANEUVER_VIEW);
  expect(game.host.storage.get(AUTO_DROP_KEY)).toBe("0");
});

test("who is beaten while he reads the board sees his new score, each time, and stays where he reads", async () => {
  await game.open(ViewConfig.MANEUVER_VIEW);
  const list = game.get("maneuver_view/list").getComponent(List)!;
  list.scrollY = 300;
  for (const score of ["1059", "1047"]) {
    await game.command("$drilled");
    await game.play(0.3);
    expect([game.text("nodeMine/lblProgress"), list.scrollY]).toEqual([score, 300]);
  }
});

test("a defeat lights the log and can be answered once, for a ticket", async () => {
  await game.command("$drilled");
  await game.open(ViewConfig.MANEUVER_VIEW);
  expect(game.find("redReport")).not.toBeNull();
  await press(game, "btnReport");
  expect([game.text(game.cell("list", 0)), isLit(RedDotConfig.MANEUVER_LOG)]).toEqual([
    expect.stringMatching(/积分-12\n失败\n切 磋\n1$/),
    false,
  ]);
  const { uid, repId } = ManeuverPto.reportList![0]!;
  await press(game, game.cell("list", 0).find("btnChallenge")!);
  await closeResult();
  expect(game.net.sent(maneuverCalls, "rpc_server_maneuver_start_fight")).toEqual([[uid, 1, repId]]);
  expect([0, 1].map((row) => game.text(game.cell("list", row)))).toEqual([
    expect.stringMatching(/积分15\n胜利$/),
    expect.stringMatching(/失败$/),
  ]);
});

test("the log's dot goes with the reports when a new week begins", async () => {
  await game.command("$drilled");
  expect(isLit(RedDotConfig.MANEUVER_LOG)).toBe(true);
  await game.jump({ days: 7 });
  expect(isLit(RedDotConfig.MANEUVER_LOG)).toBe(false);
});

test("without a ticket nothing is sent, and the forge brings new ones", async () => {
  take(game.player, { [TICKET]: 3 });
  await game.open(ViewConfig.MANEUVER_CHALLENGE);
  await press(game, game.cell("list", 0).find("btnChallenge")!);
  expect([game.net.sent(maneuverCalls, "rpc_server_maneuver_start_fight"), isLit(RedDotConfig.MANEUVER_FIGHT)]).toEqual([[], false]);
  expect(game.text()).toMatch(/获取神兵[^]*黑市购买/);
  // Every tenth weapon brings one, however many are forged at once.
  for (let weapons = 0; weapons < 30; weapons += 6) advance(game.player, "OpenBoxTemplate", 6);
  await game.play(0.5);
  expect([tickets(), isLit(RedDotConfig.MANEUVER_FIGHT)]).toEqual([3, true]);
});

test("the week's last five minutes have no fights, and Monday begins a new board for all", async () => {
  const best = () => rankBoardOf(game.player, Rank_Type.MANEUVER).board[0]!.score!;
  await game.jump({ days: 6, hours: 11, minutes: 54 });
  expect(isLit(RedDotConfig.MANEUVER_FIGHT)).toBe(true);
  await game.jump({ minutes: 2 });
  await game.toMain();
  await game.open(ViewConfig.MANEUVER_CHALLENGE);
  await press(game, game.cell("list", 0).find("btnChallenge")!);
  expect([isLit(RedDotConfig.MANEUVER_FIGHT), tickets(), game.toasts.at(-1)]).toEqual([false, 3, "本周演武结算中，请稍后再来"]);
  expect(best()).toBeGreaterThan(1900);
  await game.toMain();
  await game.open(ViewConfig.MANEUVER_VIEW);
  const shownScore = () => Number(/\b1\d{3}\b/.exec(game.text(game.cell("list", 0)))?.[0]);
  expect(shownScore()).toBeGreaterThan(1500);
  await game.jump({ minutes: 5 });
  await game.play(2);
  expect(best()).toBeLessThan(1200);
  expect(shownScore()).toBeLessThan(1200);
  expect([isLit(RedDotConfig.MANEUVER_FIGHT), game.text("nodeMine/lblRank")]).toEqual([true, "未上榜"]);
});

test("the rewards list the bands of week and day, and count down to each", async () => {
  await game.open(ViewConfig.MANEUVER_REWARD);
  const bands = (count: number) => Array.from({ length: count }, (_, row) => game.text(game.cell("list", row).find("lblRank")!)).join();
  expect([bands(9), game.text("lblTime")]).toEqual(["1,2,3,4,5,6-10,11-50,51-500,500+", expect.stringMatching(/^倒计时：6天11:59/)]);
  await press(game, "每日奖励");
  expect([bands(10), game.text("bg/lblTitle")]).toEqual(["1,2,3,4,5,6-10,11-20,21-50,51-500,500+", "每日奖励"]);
  await game.jump({ hours: 12 });
  expect(game.text("lblTime")).toMatch(/^倒计时：23:59/);
});
