import { expect, test } from "vitest";
import { BattleType } from "#battle/battle_const";
import { targetOfRow } from "#missions/mission_rules";
import { feature } from "#server/feature";
import { horsesOf, removeHorses } from "#server/features/horses/stable";
import { countOf } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { NEW_HOST } from "#server/world/hosts";
import { DAY } from "#server/world/time";
import { useServer } from "#tests/server";
import missions, { advance, followStanding, setMainIndex } from "./missions";

const row = (type: number, template: string, extraData: object) => ({ type, template, extraData, reward: {}, power: 40 });
Object.assign(serverTable("info_mission"), {
  raids: row(2, "TestFights", { type: 4, amount: 2 }),
  duels: row(3, "TestFights", { type: 13, amount: 2 }),
  tower: row(3, "TestBuilding", { tmpId: 1005, amount: 9 }),
  ladder: row(3, "PvpMatchTotalRankTemplate", { amount: 100 }),
});

let place = 0;
const buildings: Record<number, number> = { 1001: 20, 1005: 3 };
const world = useServer(
  feature({
    name: "test",
    calls: [],
    order: -1,
    handlers: {},
    standings: { TestBuilding: (_, key) => buildings[key]!, PvpMatchTotalRankTemplate: () => place },
  }),
);

test("a mission counts only what its key names, a standing never falls back, and a place is reached from above", () => {
  const { player, ask, last } = world.enter("liu");
  const progress = (): number[] => ["raids", "duels", "tower"].map((id) => player.of(missions).records.get(id)!.progress);
  advance(player, "TestFights", 5, 4);
  buildings[1005] = 2;
  followStanding(player);
  expect(progress()).toEqual([2, 0, 3]);
  for (const [now, done] of [
    [0, []],
    [101, []],
    [99, ["ladder"]],
  ] as const) {
    place = now;
    followStanding(player);
    ask("rpc_server_mission_complete", ["ladder", "duels"]);
    expect(last("rpc_client_mission_complete")[0]).toEqual(done);
  }
});

test("claimed missions open each chest once; days and weeks start them anew, also for who was away", () => {
  const { player, line, ask, last } = world.enter("liu");
  advance(player, "TestFights", 2);
  ask("rpc_server_mission_complete", ["raids", "duels"]);
  const before = countOf(player, 101000);
  for (let i = 0; i < 2; i++) ask("rpc_server_mission_active_reward", 2, [30, 30, 31, 70]);
  expect(last("rpc_client_mission_active_info")[0][0]).toEqual({ type: 2, value: 40, grade: 100, took: [30] });
  expect(countOf(player, 101000) - before).toBe(serverTable("info_mission_misc")[2]!.target_reward[31]![30]![101000]);

  line.close();
  const after = (days: number): unknown[] => {
    world.server.forward(days * DAY);
    const [daily, weekly] = world.enter("liu").last("rpc_client_mission_active_info")[0];
    return [daily.value, daily.took, weekly.value, ...["raids", "duels"].map((id) => player.of(missions).records.get(id)!.state)];
  };
  expect(after(6)).toEqual([0, [], 40, 2, 4]);
  expect(after(1)).toEqual([0, [], 0, 2, 2]);
});

test("the week counts the day's missions once each, claimed or sent by mail", () => {
  const { player, ask, last } = world.enter("liu");
  const { records } = player.of(missions);
  const counted = (): unknown[] => [
    records.get("wk1002")!.progress,
    last("rpc_client_mission_complete_count")[0].find(({ type }: { type: number }) => type === 2).count,
  ];
  for (const id of ["dl1003", "dl1004", "dl1005"]) records.get(id)!.progress = 10;
  ask("rpc_server_mission_complete", ["dl1003"]);
  expect(counted()).toEqual([1, 1]);
  world.server.forward(DAY);
  // The login has been a task, too.
  expect(counted()).toEqual([4, 4]);
});

test("the main line takes the fights of before, and asks nobody to train a horse who has none", () => {
  const { player, ask } = world.enter("liu");
  const progress = (place: number): number => player.of(missions).records.get(`xs${1000 + place}`)!.progress;
  for (const [fought, begun] of [
    [BattleType.Mine, 0],
    [BattleType.AlienInvade, 1],
  ] as const) {
    advance(player, "FightCountsTemplate", 1, fought);
    setMainIndex(player, 261);
    expect(progress(261)).toBe(begun);
  }
  for (const [horses, next] of [
    [horsesOf(player), 171],
    [[], 172],
  ] as const) {
    if (!horses.length)
      removeHorses(
        player,
        horsesOf(player).map(({ hid }) => hid),
      );
    setMainIndex(player, 170);
    player.of(missions).records.get("xs1170")!.progress = 1000;
    ask("rpc_server_mission_complete", ["xs1170"]);
    expect(player.of(missions).mainIndex).toBe(next);
  }
});

test("a role whose first main mission is done is no longer told to be new, as after another login", () => {
  const { player, ask, last } = world.enter("liu", NEW_HOST);
  const flag = (): number => last("rpc_client_basic_info")[0].firstLoginFlag;
  expect(flag()).toBe(1);
  const { mid } = serverTable("info_main_mission_config")[1]!;
  player.of(missions).records.get(mid)!.progress = targetOfRow(serverTable("info_mission")[mid]!);
  ask("rpc_server_mission_complete", [mid]);
  expect([player.of(missions).mainIndex, flag()]).toEqual([2, 0]);
});
