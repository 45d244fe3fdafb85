import { expect, test } from "vitest";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { productOf } from "#families/price";
import { journeyOf } from "#server/features/dungeon/journey";
import { enterCave, leaveFight, tapEach } from "#tests/cave";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { DungeonPto } from "../dungeon_pto";
import { healthOf, percentOf } from "../health";
import { dungeonCalls, type DungeonLogArgs } from "../schema";
import { lineOf, LogKind, type LogLine } from "./log_lines";

const game = useGame({ player: "veteran" });
const tap = (...names: string[]) => tapEach(game, ...names);

test("every template is put into words, with its head and rewards", () => {
  const { TEAM, PERSON } = LogKind;
  const players = new Map(
    ["Ann", "Bob", "<b>"].map((name, i) => [i + 1, { uid: i + 1, name, host: `S${i + 1}`, avatar: "1", avaFrame: "0" }]),
  );
  const r = { 101000: 5 };
  const silver = { 101000: 4000, 103000: 300, 103001: 100 };
  const cases: [LogKind, number, DungeonLogArgs, LogLine | undefined][] = [
    [
      PERSON,
      1,
      { u: 2, hp: 10000, ts: 3, dl: 2 },
      { text: "【S2】Bob对你造成了100%伤害，击败了你，损失夜明珠*3，士气值降低到0，掉落到皇族墓穴", uid: 2 },
    ],
    [PERSON, 1, { u: 2, hp: 10000, ts: 0, d: {} }, { text: "【S2】Bob对你造成了100%伤害，击败了你，", uid: 2 }],
    [
      PERSON,
      1,
      { u: 2, hp: 50, d: { 250014: 1, 250015: 2 } },
      { text: "【S2】Bob对你造成了0.5%伤害，击败了你，你被抢夺了白银钥匙*1黄金钥匙*2，", uid: 2 },
    ],
    [PERSON, 2, { u: 9, hp: 2550 }, { text: "神秘人对你造成了25.5%伤害，你击败了来犯的敌人", uid: 9 }],
    [PERSON, 3, { t: "monster", e: 10001, hp: 10000, r }, { text: "成功击败硕鼠，造成100%伤害", rewards: r }],
    [PERSON, 4, { u: 1, hp: 100, r }, { text: "挑战【S1】Ann失败，造成1%伤害" }],
    [PERSON, 5, { mu: 1, tu: 2, hp: 1234, r }, { text: "协助【S1】Ann攻击【S2】Bob，造成12.34%伤害", rewards: r }],
    [PERSON, 6, { hu: 1, tu: 2, hp: 1234, r }, { text: "【S1】Ann协助攻击【S2】Bob，造成12.34%伤害", uid: 1, rewards: r }],
    [PERSON, 7, { r }, { text: "拾取到一个珍稀的宝箱", rewards: r }],
    [PERSON, 8, { r: 250012 }, { text: "使用白银钥匙开启白银宝箱", rewards: silver }],
    [PERSON, 9, { e: 40001 }, { text: "突然撞上一道黑影，定睛一看竟是地宫行商", rewards: { 250016: 50 } }],
    [PERSON, 10, { e: 40004 }, { text: "购买地宫行商礼包", rewards: productOf("dgxs_1")!.reward }],
    [PERSON, 11, { r }, { text: "突然行至一处封闭密室，想方设法进入其内", rewards: r }],
    [PERSON, 12, {}, undefined],
    [TEAM, 1, { u: 1, tu: 2, r }, { text: "Ann成功击败【S2】Bob", uid: 1, rewards: r }],
    [TEAM, 2, { u: 1, r: 250012 }, { text: "Ann使用白银钥匙开启白银宝箱", uid: 1, rewards: silver }],
    [TEAM, 3, { u: 3, e: 40001 }, { text: expect.not.stringContaining("<b>"), uid: 3, rewards: { 250010: 4 } }],
    [TEAM, 4, { u: 1, r }, { text: "Ann突然行至一处封闭密室，想方设法进入期内", uid: 1, rewards: r }],
  ];
  for (const [kind, logTmp, args, line] of cases) expect(lineOf({ logTmp, args: JSON.stringify(args) }, kind, players)).toEqual(line);
  const healths = ['{"1":5000,"2":10000}', '{"1":3333,"2":3333,"3":3334}', '{"1":700}', "{}", "oops"];
  expect(healths.map((health) => percentOf(healthOf(health)))).toEqual(["75%", "33.34%", "7%", "0%", "0%"]);
});

test("each log is asked for once, shows its newest entry first, and reading the own one puts its dot out", async () => {
  await enterCave(game, 3);
  await game.command("$ambush win");
  await game.command("$ambush lose");
  expect(isLit(RedDotConfig.DUNGEON_EXPLORE_LOG_PERSON)).toBe(true);
  await tap("btnLog", "地宫日志", "个人日志");
  expect([game.text(game.cell("listPerson", 0)), isLit(RedDotConfig.DUNGEON_EXPLORE_LOG_PERSON)]).toEqual([
    expect.stringContaining("击败了你"),
    false,
  ]);
  await tap("地宫日志");
  expect([game.text(game.cell("listPerson", 0)), game.net.sent(dungeonCalls, "rpc_server_dungeon_log").length]).toEqual([
    expect.stringContaining("成功击败荒冢狼王"),
    1,
  ]);
});

test("the player fights for a teammate, is rewarded back in the cave, and then has to wait", async () => {
  await enterCave(game);
  const help = async (): Promise<void> => {
    game.tap(game.cell("listHelp", 0).find("btnHelp")!);
    await game.play(0.5);
  };
  await tap("btnLog");
  expect(game.text(game.cell("listHelp", 2))).toMatch(/战斗中$/);
  await help();
  await leaveFight(game);
  await game.until(() => /协助【.+】.+击败【.+】.+，获得奖励：/.test(game.text()));
  await receive(game);
  await tap("btnLog");
  await help();
  expect([game.toasts.at(-1), game.text("lblHelp"), DungeonPto.helpReward]).toEqual(["协助冷却中", "协助次数：1", undefined]);
  Object.assign(journeyOf(game.player), { helpTimes: 0, helpFrom: 0 });
  await game.command("$cave 1");
  await help();
  expect([game.toasts.at(-1), game.net.sent(dungeonCalls, "rpc_server_dungeon_help").length]).toEqual(["协助次数不足", 1]);
});
