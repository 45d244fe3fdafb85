import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import type { Int64Pair } from "#core/data/records";
import { ViewManager } from "#core/views/view_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { rivalFor } from "#server/features/dungeon/foes";
import { journeyOf } from "#server/features/dungeon/journey";
import { theCast } from "#server/world/cast";
import { arriveInBattle } from "#tests/arenas";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { changeRow, isLit, receive } from "#tests/shopping";
import { enterCave, leaveFight, tapEach } from "#tests/cave";
import { DungeonPto } from "../dungeon_pto";
import { isOpen } from "../dungeon_screens";
import { healthOf, percentOf } from "../health";
import { dungeonCalls } from "../schema";
import { maySkip } from "./skip_rule";

const game = useGame({ player: "veteran" });
const tap = (...names: string[]) => tapEach(game, ...names);
const scene = () => DungeonPto.sceneInfo!;
const ops = () => game.net.sent(dungeonCalls, "rpc_server_dungeon_op");

/** Attacks with skipping switched on, and leaves the short result. */
async function skipFight(): Promise<void> {
  DungeonPto.skipFight = 1;
  await tap("btnClick");
  await game.play(2);
  await tap("btnExit");
}

test("a step costs energy, which comes back with time and with soup; the night and an empty stomach stop the player", async () => {
  await enterCave(game);
  expect([game.find("lblRecovry"), game.text("lblRank"), isLit(RedDotConfig.DUNGEON_EXPLORE_DO)]).toEqual([null, "个人排名：未上榜", true]);
  await tap("btnExplore");
  expect([scene().energy, game.find("btnExplore"), isLit(RedDotConfig.DUNGEON_EXPLORE_EVENTING)]).toEqual([29, null, true]);
  journeyOf(game.player).energy = 0;
  await game.command("$cave 1");
  await tap("btnExplore");
  expect([game.toasts.at(-1), game.text("lblRecovry")]).toEqual(["体力不足", expect.stringMatching(/14:5\d后\+1/)]);
  await game.jump({ seconds: 901 });
  expect(game.text("lblCnts")).toBe("体力：1/30");
  await tap("btnCnt", "btnUse");
  expect(scene().energy).toBeGreaterThanOrEqual(6);
  await game.jump({ hours: 10 });
  await tap("btnExplore");
  expect([game.toasts.at(-1), game.net.sent(dungeonCalls, "rpc_server_dungeon_explore").length]).toEqual(["不在探索时间内", 2]);
});

test("a double tap explores, and leaves alone whom it has met", async () => {
  await enterCave(game);
  const { x, y } = middleOf(game.get("btnExplore"));
  for (let taps = 2; taps; taps--) {
    game.tapAt(x, y);
    game.step(0.1);
  }
  expect([scene().eventId > 0, ops()]).toEqual([true, []]);
});

test("a played fight returns to the cave, where the monster falls and its loot is shown", async () => {
  await enterCave(game, 1, "10001 10");
  await tap("btnClick");
  await leaveFight(game);
  await game.until(() => isOpen(ViewConfig.DUNGEON_EXPLORE));
  await game.play(0.1);
  expect([isOpen(ViewConfig.BATTLE_LOADING), game.text("dungeon_explore_view/lblHp")]).toEqual([true, "血量：100%"]);
  await game.see("您对硕鼠造成了100%的伤害，成功击败对方，获得以下奖励");
  await receive(game);
  expect([game.text("lblScore"), !!game.find("btnExplore"), DungeonPto.tempSceneInfo, ItemPto.getItemCounts(250001)]).toEqual([
    "积分：100",
    true,
    undefined,
    1,
  ]);
});

test.each(["10002 150", "20001 60"])("the card of %s tells the power that fights", async (foe) => {
  await enterCave(game, 3, foe);
  await tap("btnTips1");
  const told = game.text("player_info_view/attack");
  ViewManager.Instance.closeView(ViewConfig.PLAYER_INFO);
  await game.play(0.5);
  await tap("btnClick");
  await game.until(() => game.find("enemyInfo"));
  expect(game.text("enemyInfo").split("\n").at(-1)).toBe(told);
  await leaveFight(game);
});

test("the loot of a skipped fight is shown, though the line broke while its result was read", async () => {
  await enterCave(game, 1, "10001 10");
  DungeonPto.skipFight = 1;
  await tap("btnClick");
  await game.play(2);
  await game.reconnect();
  await tap("btnExit");
  await game.see("您对硕鼠造成了100%的伤害，成功击败对方，获得以下奖励");
  await receive(game);
  expect(!!game.find("btnExplore")).toBe(true);
});

test("a lost fight leaves the monster wounded; attacking again needs energy, and it can be bypassed", async () => {
  await enterCave(game, 1, "10002 150");
  journeyOf(game.player).energy = 0;
  expect([game.find("btnSkip"), game.find("nodeEnergy")]).toEqual([null, null]);
  await skipFight();
  expect([game.text("lblHp"), game.find("item_get_view"), isLit(RedDotConfig.DUNGEON_EXPLORE_EVENTING)]).toEqual([
    expect.stringMatching(/^血量：\d\d?(\.\d+)?%$/),
    null,
    false,
  ]);
  await tap("btnClick", "btnSkip");
  expect([ops(), game.toasts, scene().eventId]).toEqual([[['{"skipFight":1}']], ["体力不足", "已避开此次战斗"], 0]);
});

test("whoever leaves a fight before the first blow has spent nothing on it, and may attack without energy", async () => {
  await enterCave(game, 1, "10002 150");
  const journey = journeyOf(game.player);
  journey.energy = 0;
  for (let twice = 2; twice; twice--) {
    await tap("btnClick");
    await arriveInBattle(game);
    await tap("head/btnClose", "退出");
    await leaveFight(game);
    await game.until(() => game.find("btnClick") && !game.find("block"));
  }
  await skipFight();
  expect([game.toasts, !!game.find("btnSkip")]).toEqual([[], true]);
  journey.energy = 30;
  await game.reconnect();
  await skipFight();
  expect(scene().energy).toBe(29);
});

test("skipping needs three wins and a chance; two dead chiefs bring the question for the next layer once a day", async () => {
  await enterCave(game, 1, "10003 5000");
  await tap("btnTick");
  expect(game.toasts).toEqual(["还需要战斗胜利3场才能跳过战斗"]);
  journeyOf(game.player).layerWins = 3;
  await game.command("$meet 10003 5000");
  await tap("btnTick", "btnClick");
  await game.see("战力差距过大无法跳过战斗，请主动发起攻击");
  await tap("btnSure");
  expect([ops(), game.find("tick")]).toEqual([[], null]);

  changeRow("info_dungeon_layer", 2, { suggestPower: 1 });
  journeyOf(game.player).kills = 1;
  await game.command("$meet 10003 10");
  await skipFight();
  await receive(game);
  await game.see("已满足进入【皇族墓穴】条件，是否前往");
  expect(DungeonPto.getNextLayerTipsTime(1)).toBeGreaterThan(0);
  await tap("btnSure");
  expect([game.toasts.at(-1), game.text("lblMap")]).toEqual(["进入到皇族墓穴", "皇族墓穴"]);
});

test("who agrees to go up while an event waits is told why he stays", async () => {
  changeRow("info_dungeon_layer", 2, { suggestPower: 1 });
  await enterCave(game);
  journeyOf(game.player).kills = 2;
  await game.command("$meet 30001");
  await game.see("是否前往");
  await tap("btnSure");
  expect([game.toasts, game.text("lblMap")]).toEqual([["请先处理当前事件"], "荒野墓穴"]);
});

test.each([
  [100, 120, true],
  [100, 121, false],
  [50_000_000, 310_000_000, true],
  [50_000_000, 310_500_000, false],
])("with a power of %d against %d, skipping is %s", (own, monster, may) => expect(maySkip(own, monster)).toBe(may));

test("after a fight that never returned, the next opening draws again", async () => {
  await enterCave(game, 1, "10001");
  game.net.refuse(dungeonCalls, "rpc_server_dungeon_op", "rpc_client_dungeon_op", 1);
  await tap("btnClick");
  await game.command("$meet 50001");
  expect(game.text("lblInfo")).toBe("硕鼠");
  await game.toMain();
  await game.open(ViewConfig.DUNGEON_EXPLORE);
  await game.command("$meet 30001");
  expect(game.text("lblName")).toMatch(/宝箱$/);
});

test("a teammate takes over a rival, whom the player then can't touch, and wins for him", async () => {
  await enterCave(game, 3, "20001 150");
  expect([game.text("nodeDesc"), game.find("btnShare")]).toEqual(["你已经0连胜，被击败将掉落\n1", null]);
  await tap("btnClick");
  await leaveFight(game);
  await game.until(() => game.find("btnShare") && !game.find("block"));
  expect(game.text("lblHp")).toBe(`血量：${percentOf(healthOf(DungeonPto.playerHp!.status))}`);
  await tap("btnShare");
  await game.jump({ seconds: 25 });
  expect([game.toasts, game.find("btnClick"), game.find("btnSkip"), game.text("lblHelping")]).toEqual([
    ["已向队友发出求助信息"],
    null,
    null,
    expect.stringMatching(/^【.+】.+协助中$/),
  ]);
  await game.jump({ seconds: 30 });
  await game.see("协助我击败");
  await receive(game);
  await game.command("$ambush lose");
  expect(game.text("lblEnergy")).toBe("50%");
  await game.command("$ambush lose");
  expect([game.toasts.at(-1), game.find("nodeDesc")]).toEqual(["掉落到皇族墓穴", null]);
});

test("whoever is stronger than all others isn't beaten on his way, and meets no equal", async () => {
  await game.command("$level 300");
  await game.command("$cave 3");
  const { morale } = journeyOf(game.player);
  for (let attacks = 12; attacks; attacks--) await game.command("$ambush");
  expect(journeyOf(game.player).morale).toBe(morale);
  const known = new Map(theCast().map(({ uid, force }) => [uid, force]));
  const rivals = Array.from({ length: 12 }, (_, seed) => rivalFor(game.player, seed).person);
  expect(rivals.map(({ force }) => force)).toEqual(rivals.map(({ uid }) => known.get(uid)));
});

test("after a move up whose answer was lost, the dialog doesn't offer the area in which the player is", async () => {
  await enterCave(game);
  await game.command("$give 250010 4");
  await receive(game);
  await tap("btnMap", "title_2");
  game.net.lose(dungeonCalls, "rpc_server_dungeon_up_layer");
  await tap("btnGo", "btnSure");
  await game.reconnect();
  await game.play(1);
  expect([game.find("dungeon_next_area_view"), game.find("dungeon_map_view"), game.text("lblMap"), ItemPto.getItemCounts(250010)]).toEqual([
    null,
    null,
    "皇族墓穴",
    2,
  ]);
});

test("soup is kept once the exploring is over, and strengthens the next journey before it", async () => {
  const soup = () => ItemPto.getItemCounts(250011);
  const before = soup();
  for (const [phase, left] of [
    ["reward", 0],
    ["over", 0],
    ["team", 1],
    ["play", 2],
  ] as const) {
    await game.command(`$phase dungeon ${phase}`);
    DungeonPto.rpc_server_dungeon_use_energy_item(1);
    await game.play(0.25);
    expect([phase, before - soup()]).toEqual([phase, left]);
  }
  expect(game.toasts).toEqual(["活动未开启", "活动未开启", "恢复5点地宫体力", "恢复5点地宫体力"]);
});

test("the map leads one area up, for passes, once no event waits", async () => {
  await enterCave(game, 1, "50001");
  await tap("btnMap", "area3", "title_2", "btnGo");
  expect([game.toasts, game.text(game.cell("list", 1))]).toEqual([["请先探索荒野墓穴", "请先处理当前事件"], "击败荒冢狼王（0/2）\n去探索"]);
  const mate = { avatar: "1", avaFrame: "0", force: [0, 1] as Int64Pair, serverName: "", teamScore: 0 };
  for (const layer of [1, 3]) {
    const members = [
      { ...mate, uid: game.player.uid, name: "我", layer: 1 },
      { ...mate, uid: 77, name: "甲", layer },
      { ...mate, uid: 78, name: "乙", layer: 1 },
    ];
    DungeonPto.rpc_client_dungeon_team_show({ teamId: 1, leaderUid: 77, rank: 0, inviteCdEndTime: 0, members });
  }
  expect(game.get("nodeTeam").children.map((row) => game.text(row))).toEqual(["乙", "", "甲"]);
  await game.command("$cave 1");
  await game.command("$give 250010 2");
  await receive(game);
  expect(!!game.find("title_2/red")).toBe(true);
  await tap("btnGo", "btnSure");
  await game.play(1);
  expect([game.find("dungeon_map_view"), game.text("lblMap"), ItemPto.getItemCounts(250010)]).toEqual([null, "皇族墓穴", 0]);
  await tap("btnMap", "area1", "area2");
  expect([game.toasts.at(-1), game.find("dungeon_map_view")]).toEqual(["无法进入更低级地宫", null]);
});
