import { expect, test, vi } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ItemPto } from "#items/item_pto";
import { BasicPto } from "#player/basic_pto";
import { getInt64 } from "#core/text/number_text";
import { take } from "#server/features/items/items";
import { useGame } from "#tests/game";
import { BuildingPto } from "./building_pto";
import { DefensePto } from "./defense_pto";
import { FormationPto } from "./formation_pto";
import type { DefenceUnit } from "./schema";

const game = useGame({ player: "veteran" });

const TIMBER = 103003;
const red = () => RedDotManager.Instance.getRedPointCnt(RedDotConfig.MILITARY_BUILDING);

test("a rising base camp opens buildings before it is announced itself", async () => {
  await game.beginAs("newcomer");
  const heard = vi.fn();
  EventManager.Instance.on(EventConfig.BUILDING_INFO_UPDATE, heard, BuildingPto);
  await game.command("$camp 21");
  expect(heard.mock.calls.map(([tmpId]) => tmpId)).toEqual([1000, 1002, 1003, 1001]);
  expect(BuildingPto.getBuildingList(true).map(({ tmpId }) => tmpId)).toEqual([1000, 1001, 1002, 1003]);
});

test("the red dot follows unclaimed rewards and the items for an upgrade", async () => {
  for (const { tmpId, grade } of BuildingPto.getBuildingList())
    for (let reached = 10; reached <= grade; reached += 10) BuildingPto.rpc_server_building_get_achievement_reward(tmpId, reached);
  game.step();
  await game.play(0.2);
  take(game.player, { [TIMBER]: ItemPto.getItemCounts(TIMBER) });
  await game.play(1);
  expect(red()).toBe(0);
  await game.command(`$give ${TIMBER} 8`);
  await game.play(1);
  expect(red()).toBe(1);
  for (const _ of [1, 2]) BuildingPto.rpc_server_building_upgrade(1004);
  await game.play(1);
  expect([BuildingPto.getBuildingById(1004)!.grade, ItemPto.getItemCounts(TIMBER), red()]).toEqual([13, 2, 0]);
});

test("an upgrade raises the power, and a refused one doesn't", async () => {
  const power = () => getInt64(BasicPto.playerInfo!.force);
  const before = power();
  await game.command(`$give ${TIMBER} 100`);
  BuildingPto.rpc_server_building_upgrade(1004);
  await game.play(1);
  take(game.player, { [TIMBER]: ItemPto.getItemCounts(TIMBER) });
  BuildingPto.rpc_server_building_upgrade(1004);
  await game.play(1);
  expect(power() - before).toBe(500);
});

const added = (tmpId: number, pos: number[]) => (units: DefenceUnit[]) => [...units, { bid: 500, tmpId, pos, extraInfo: "" }];
test.each<[string, (units: DefenceUnit[]) => DefenceUnit[], number]>([
  ["one more wall", added(1000, [0, 16]), 1],
  ["a wall on the camp", added(1000, [10, 32]), 0],
  ["a wall outside", added(1000, [0, 3]), 0],
  ["a seventh tower", added(1002, [0, 16]), 0],
  ["an unknown building", added(77, [0, 16]), 0],
  ["no camp", (units) => units.filter(({ tmpId }) => tmpId !== 1001), 0],
  ["no gate", (units) => units.filter(({ tmpId }) => tmpId !== 9001), 0],
])("a save with %s", (_, change, confirmations) => {
  const counted = vi.fn();
  EventManager.Instance.on(EventConfig.DEFENSE_UPDATE_MISSION, counted, DefensePto);
  DefensePto.sendDefenseSave(change(DefensePto.getDefenseData()));
  game.step();
  expect(counted).toHaveBeenCalledTimes(confirmations);
});

test("a formation changes only by the server's word, and holds ten soldiers", () => {
  FormationPto.changeTroopArms(0, 3, 101);
  expect(FormationPto.getArmsNum(0)).toBe(0);
  for (const delta of [9, 1]) {
    game.step();
    FormationPto.armsNumChange(0, 101, delta);
  }
  expect([FormationPto.getArmsNum(0), game.toasts.at(-1)]).toEqual([10, "兵种数量上限！"]);
  FormationPto.armsNumChange(0, 101, -10);
  FormationPto.unLockTeam();
  game.step();
  expect(FormationPto.troopsInfos!.map(({ soldiers }) => soldiers)).toEqual([[], []]);
});
