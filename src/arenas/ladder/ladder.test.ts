import { expect, test } from "vitest";
import { skipFightCalls } from "#battle/schema";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ResLoader } from "#core/resources/res_loader";
import type { PrefabAsset } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { ItemId } from "#items/item_const";
import { ItemPto } from "#items/item_pto";
import { placeOf } from "#server/features/arenas/ladder_places";
import { press } from "#tests/arenas";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { PvpMatchChallenger, PvpMatchTopPlayer } from "./compact_cards";
import { rewardsOfLadder } from "./dialogs/pvp_match_reward_item";
import { MatchPto } from "./match_pto";
import { matchCalls, type MatchFighter } from "./schema";

const game = useGame({ player: "veteran" });
const own = () => MatchPto.userInfo!;

async function enter(): Promise<void> {
  await press(game, "btnCopy");
  await press(game, game.cell("list", 4));
  await game.play(2);
}

test("a won fight swaps the places, costs stamina, and stands in the reports", async () => {
  await enter();
  expect([game.text("lblChestCurRank"), game.text("res"), !!game.find("place8/imgMe"), game.find("place8/btnChallenge")]).toEqual([
    "（当前排名：386）",
    "5",
    true,
    null,
  ]);
  const { rank, name } = MatchPto.fighterList[6]!;
  await press(game, "btnTick");
  const arrive = game.net.delay(matchCalls, "rpc_server_match_fight");
  await press(game, "place7/btnChallenge", "place7/btnChallenge");
  arrive();
  await game.until(() => game.find("btnExit"));
  await game.play(1);
  await press(game, "btnExit");
  expect([game.net.sent(matchCalls, "rpc_server_match_fight"), game.text("lblChestCurRank"), game.text("res")]).toEqual([
    [[rank, 1]],
    `（当前排名：${rank}）`,
    "4",
  ]);
  await press(game, "btnReport");
  expect(game.text(game.cell("list", 0))).toMatch(new RegExp(`${name}\n刚刚[^]*${386 - rank}`));
});

test("whoever taps on until the server has answered doesn't change the tick for skipped fights back", async () => {
  await enter();
  const answers = [1, 2].map(() => game.net.delay(skipFightCalls, "rpc_client_skip_fight_info"));
  const place = middleOf(game.get("btnTick"));
  await game.tapOn(place, 2);
  expect(game.find("btnTick/tick")).toBeNull();
  for (const arrive of answers) arrive();
  await game.tapOn(place, 1);
  expect(game.find("btnTick/tick")).not.toBeNull();
});

test("a played fight leads back to the ladder", async () => {
  await enter();
  await press(game, "place7/btnChallenge");
  await game.until(() => game.find("btnNext"), "The fight never ended", 200);
  await game.play(2);
  await press(game, "btnNext");
  await game.until(() => game.find("pvp_match_view") && !game.find("battle_view"));
  expect([MatchPto.rankNo! < 386, own().fightStatus]).toEqual([true, 0]);
});

test.each([
  { ranks: [5, 3, 4], me: 5, shown: [3, 5, 4] },
  { ranks: [7, 6], me: 7, shown: [6, 7] },
  { ranks: [5, 3, 4], me: 4, shown: [3, 4, 5] },
])("the places $ranks with the own one $me show as $shown", async ({ ranks, me, shown }) => {
  await game.open(ViewConfig.PVP_MATCH);
  const fighters = ranks.map((rank): MatchFighter => ({
    ...MatchPto.fighterList[0]!,
    rank,
    uid: rank === me ? game.player.uid : rank + 900,
  }));
  game.net.push(matchCalls, "rpc_client_match_fight_list", me, 0, fighters);
  expect([MatchPto.fighterList.map(({ rank }) => rank), game.find("place4")]).toEqual([shown, null]);
});

test("three refreshes are free, stamina gets dearer until it is sold out, and the next day starts anew", async () => {
  await enter();
  game.tap("btnRefresh");
  game.step(0.1);
  await press(game, "btnRefresh");
  expect([game.text("lblFree"), game.text("place4/lblChallenge"), game.find("place4/btnChallenge")]).toEqual(["2/3\n免费", "挑战中", null]);
  await press(game, "btnRefresh", "btnRefresh");
  expect(game.text("nodeCost")).toBe("50");
  await press(game, "btnRefresh", "btnSure");
  for (let i = 0; i < 5; i++) await press(game, "res/btnAdd", "btnSure");
  await press(game, "res/btnAdd");
  expect([12800 - ItemPto.getItemCounts(ItemId.yuanbao), game.text("res"), game.toasts.at(-1)]).toEqual([
    50 + 4000,
    "10",
    "已达到累积次数上限，无法继续购买",
  ]);
  await game.jump({ hours: 12, seconds: 5 });
  expect([game.text("lblFree"), own().tili, MatchPto.getYuanbaoCost()]).toEqual(["3/3\n免费", 10, 500]);
});

test("an achievement is claimed only when the server's record says so", async () => {
  await game.command("$ladder 15");
  await enter();
  expect([game.text("rtChestTips"), isLit(RedDotConfig.MATCH_CHEST)]).toEqual([expect.stringContaining(">10<"), true]);
  await press(game, "btnChest");
  const state = (row: number) => game.text(game.cell("list", row)).match(/未达成|已?领取/g);
  game.net.refuse(matchCalls, "rpc_server_match_get_achievement", "rpc_client_match_get_achievement", 0, 5);
  await press(game, game.cell("list", 4).find("btnGet")!);
  expect([state(3), state(4), state(9)]).toEqual([["未达成"], ["领取"], ["已领取"]]);
  for (let row = 4; row < 9; row++) {
    game.tap(game.cell("list", row).find("btnGet")!);
    await receive(game);
  }
  expect([state(4), isLit(RedDotConfig.MATCH_CHEST)]).toEqual([["已领取"], false]);
});

test("the rewards mark the own band, and change with the ladder across servers", async () => {
  await game.command("$ladder 5");
  await game.jump({ days: 7 });
  await game.toMain();
  await game.open(ViewConfig.PVP_MATCH);
  await press(game, "btnReward");
  expect([1, 2, 7].map((row) => game.text(game.cell("list", row)).replace(/\n\d+/, ""))).toEqual(["2-3", "4-6\n我 的", "100+"]);
  expect(rewardsOfLadder(1)[1]!.reward).toEqual([{ 105007: 50 }, { 105905: 50 }]);
});

test("who is beaten while he reads the rewards sees his new place and band", async () => {
  await game.command("$ladder 4");
  await game.open(ViewConfig.PVP_MATCH_REWARD);
  const own = () => [game.text("lblRank"), [2, 3].map((row) => game.text(game.cell("list", row)).includes("我 的"))];
  expect(own()).toEqual(["我的排名：4", [true, false]]);
  await game.command("$ladder beaten");
  expect(own()).toEqual(["我的排名：9", [false, true]]);
});

test("who is beaten just before his tap challenges nobody else by it", async () => {
  await enter();
  const sent = () => game.net.sent(matchCalls, "rpc_server_match_fight").length;
  await game.command("$ladder beaten");
  game.tap("place7/btnChallenge");
  const before = sent();
  await game.play(0.5);
  game.tap("place7/btnChallenge");
  expect([before, sent()]).toEqual([0, 1]);
});

test("another player's challenge lights the dot until the defences are seen", async () => {
  const other = game.other();
  await game.command("$ladder 900");
  game.server.control.command("caocao", "ladder 950");
  other.send(matchCalls, "rpc_server_match_fight", 900, 1);
  other.leave();
  await game.until(() => isLit(RedDotConfig.MATCH_LOG), "No report came", 200);
  expect([placeOf(game.player), placeOf(other.player)].sort()).toEqual([900, 950]);
  await game.open(ViewConfig.PVP_MATCH_REPORT);
  await press(game, game.cell("itemTap", 1));
  expect([MatchPto.reportList[0]!.uid, isLit(RedDotConfig.MATCH_LOG)]).toEqual([other.player.uid, false]);
});

test("a challenge never meets another player who has taken the chosen opponent's place meanwhile", async () => {
  await enter();
  const { rank, name } = MatchPto.fighterList[6]!;
  const other = game.other();
  game.server.command(other.player, `ladder ${rank}`);
  expect(game.text("place7")).toContain(name);
  await press(game, "place7/btnChallenge");
  expect([game.toasts, MatchPto.fighterList[6]!.uid]).toEqual([["对手的排名已变化"], other.player.uid]);
});

test("two never fight for the same place at once: the second would win nothing", async () => {
  await enter();
  const { rank } = MatchPto.fighterList[6]!;
  const other = game.other();
  other.send(matchCalls, "rpc_server_match_fight", rank, 0);
  await press(game, "place7/btnChallenge");
  await game.play(0.5);
  expect([game.toasts, game.text("place7")]).toEqual([["战斗中，无法挑战"], expect.stringContaining("挑战中")]);
  other.leave();
  await game.play(0.5);
  await press(game, "btnTick", "place7/btnChallenge");
  await game.until(() => MatchPto.rankNo === rank);
});

test("whoever has just come to the ladder finds somebody to beat, below others of at least the same level", async () => {
  await game.beginAs("newcomer");
  await game.jump({ days: 7 });
  await game.command("$level 80");
  await game.open(ViewConfig.PVP_MATCH);
  const { rank } = MatchPto.fighterList.at(-2)!;
  MatchPto.rpc_server_match_fight(rank, 1);
  MatchPto.rpc_server_match_rank();
  await game.play(1);
  expect([MatchPto.rankNo, MatchPto.rankList.filter(({ grade = 0 }) => grade < 80)]).toEqual([rank, []]);
});

test("who is being challenged can't challenge meanwhile, and sees at once when it is over", async () => {
  await enter();
  const other = game.other();
  other.send(matchCalls, "rpc_server_match_fight", placeOf(game.player), 0);
  await game.play(0.5);
  expect([own().fightStatus, game.text("place8")]).toEqual([2, expect.stringContaining("挑战中")]);
  MatchPto.rpc_server_match_fight(MatchPto.fighterList[6]!.rank, 1);
  await game.play(0.5);
  expect(game.toasts).toEqual(["战斗中，无法挑战"]);
  // He never comes to the fight.
  other.leave();
  await game.play(0.5);
  expect([own().fightStatus, game.text("place8")]).toEqual([0, expect.not.stringContaining("挑战中")]);
});

test("the season ends on Sunday night and the next begins on Monday", async () => {
  await game.jump({ days: 6, hours: 10, minutes: 56 });
  MatchPto.rpc_server_match_fight(1, 1);
  await game.play(0.5);
  expect(game.toasts).toContain("排名结算中，明日0点再战");
  await game.jump({ minutes: 5 });
  expect(MatchPto.seasonInfo!.isAct).toBe(0);
  await game.jump({ hours: 1 });
  expect(MatchPto.seasonInfo!.isAct).toBe(1);
});

test("after two seasons the next is fought between the hosts, and nobody loses his place by that", async () => {
  await game.command("$ladder 5");
  const hosts = () => new Set(MatchPto.fighterList.map((fighter) => fighter.hosts.name));
  await game.jump({ days: 3 });
  expect([MatchPto.rankNo, hosts().size, MatchPto.seasonInfo!.crossFlag]).toEqual([5, 1, 0]);
  await game.jump({ days: 4 });
  expect([MatchPto.rankNo, MatchPto.seasonInfo!.crossFlag]).toEqual([5, 1]);
  expect(hosts().size).toBeGreaterThan(1);
});

test("the compact cards show a place, and offer a challenge only of a free opponent", async () => {
  await enter();
  const place = async (name: string): Promise<Node> => {
    const layout = await new Promise<PrefabAsset>((done) =>
      ResLoader.load(null, `prefab/pvp_match/${name}`, "prefab", (_, loaded) => done(loaded!)),
    );
    const card = instantiate(layout);
    game.get("pvp_match_view").addChild(card);
    return card;
  };
  const [row, banner] = [await place("pvp_match_challenger"), await place("pvp_match_top_player")];
  const first = MatchPto.fighterList[0]!;
  const offered = [{}, { rank: 1001, fightStatus: 1 }, { uid: game.player.uid }].map((more) => {
    row.getComponent(PvpMatchChallenger)!.updateData({ ...first, ...more });
    return game.text(row).match(/挑 战|战斗中|1000\+/g);
  });
  banner.getComponent(PvpMatchTopPlayer)!.updateData(first);
  await game.settle();
  expect([offered, game.text(banner)]).toEqual([[["挑 战"], ["1000+", "战斗中"], null], expect.stringContaining(first.name)]);
});

test("a player without a place has reached no band, and is on no board", async () => {
  await game.beginAs("newcomer");
  expect([MatchPto.seasonInfo!.rank, own().historyRankNo, MatchPto.hasCanGetAchievementReward()]).toEqual([0, 1001, 0]);
  await game.open(ViewConfig.PVP_MATCH_RANK);
  await press(game, "战 力");
  expect([game.text("mine"), game.toasts]).toEqual([expect.stringContaining("未上榜"), ["敬请期待"]]);
  // The nameless rows before the answer ask for the default head, and tests have no network.
  expect(game.errors.splice(0).filter((error) => !error.includes("user_default.png"))).toEqual([]);
});
