import { expect, onTestFinished, test } from "vitest";
import { MatchPto } from "#arenas/ladder/match_pto";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { BuildingPto } from "#pve/city/building_pto";
import { give } from "#server/features/items/items";
import missions, { addMissions, sendMissions } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import { useGame } from "#tests/game";
import { Mission_Type } from "./mission_const";
import type { MissionObj } from "./mission_obj";
import { MissionPto } from "./mission_pto";
import { missionCalls } from "./schema";
import type { MissionExtraData } from "./tables/mission";

const game = useGame({ player: "veteran" });
const emit = (event: string, arg?: unknown): void => EventManager.Instance.emit(event, arg);
const isRed = (path: string): boolean => RedDotManager.Instance.isRedDot(path);
const progressOf = (id: string) => [MissionPto.getMissionObj(id)!.getProgress(), game.player.of(missions).records.get(id)!.progress];

/** Gives the client a mission of the legion with this tracker. */
function track(template: string, extraData: MissionExtraData, progress = 0, id = "test"): MissionObj {
  const row = { type: Mission_Type.LEGION_TASK, description: "", sort: 1, reward: {}, template, extraData };
  for (const rows of [TableManager.Instance.getWholeTable("info_mission")!, serverTable("info_mission")]) {
    Object.assign(rows, { [id]: row });
    onTestFinished(() => void Reflect.deleteProperty(rows, id));
  }
  MissionPto.rpc_client_mission_list([{ id, state: 2, progress }], MissionPto.mainId);
  return MissionPto.getMissionObj(id)!;
}

function achievements(): string[] {
  const heard: string[] = [];
  EventManager.Instance.on(EventConfig.MISSION_ACHIEVE, (id: string) => heard.push(id), heard);
  return heard;
}

test("forging, selling and what it brings count once, and the same on both sides", async () => {
  game.tap("btnBox");
  await game.play(8);
  MagicBoxPto.sellBox(MagicBoxPto.mInfo.map(({ index }) => index));
  await game.play(1);
  expect([progressOf("dl1003"), progressOf("dl1004")]).toEqual([
    [1, 1],
    [1, 1],
  ]);
  const [coins, counted] = progressOf("wk1004");
  expect([coins! > 0, coins]).toEqual([true, counted]);

  track("ItemCollectTemplate", { itemId: 103000, amount: 99 });
  sendMissions(game.player, addMissions(game.player, ["test"]));
  game.step();
  give(game.player, "mail.attach", { 103000: 7, 101000: 3 });
  await game.play(0.5);
  expect(progressOf("test")).toEqual([7, 7]);
});

const items = [
  { id: 103000, amount: 2 },
  { id: 101001, amount: 4 },
  { id: 103000, amount: 3 },
];
test("trackers that count add only what their mission is about, and never pass its target", () => {
  const cases: [tracker: string, extra: MissionExtraData, event: string, args: unknown[], added: number][] = [
    ["FightCountsTemplate", { type: 13 }, EventConfig.BATTLE_END_NORMAL_MISSION, [13, 12], 1],
    ["HorseCatchTemplate", { types: "2_2_3" }, EventConfig.HORSE_CATCH_SUCCESS_MISSION, [1, 2], 1],
    ["BoxSellTemplates", { itemType: "SB_WJ" }, EventConfig.BOX_SELL_SUCCESS_MISSION, ["S", "SB"], 1],
    ["GuyHuntCntTemplate", {}, EventConfig.GUY_HUNT_HUNT_MISSION, [0, undefined, 3], 4],
    ["HorseHookRewardTemplate", { itemId: 103000 }, EventConfig.HORSE_HOOK_REWARD_MISSION, [items], 5],
    ["HorseHookRewardTemplate", {}, EventConfig.HORSE_HOOK_REWARD_MISSION, [items], 0],
    ["MillionForgeCntTemplate", {}, EventConfig.BOX_OPEN_MISSION, [1], 1],
    ["TalentDrawTemplate", {}, EventConfig.TALENT_DRAW_SUCCESS_MISSION, [50], 8],
  ];
  for (const [i, [tracker, extra, event, args, added]] of cases.entries()) {
    const mission = track(tracker, { ...extra, amount: 10 }, 2, `count${i}`);
    for (const arg of args) emit(event, arg);
    expect([tracker, mission.getProgress()]).toEqual([tracker, 2 + added]);
  }
});

test("a value that meets the target from the start is announced twice, and may still fall back before that", () => {
  const heard = achievements();
  const building = { tmpId: 1005, grade: 1, canUpGrade: 1, upCompleteTime: -1, achRec: [], extra: "" };
  BuildingPto.buidingMap.set(building.tmpId, building);
  const mission = track("BuildingUpgradeTemplate", { tmpId: 1005, amount: 1 });
  expect([heard.length, isRed(RedDotConfig.LEGION_MISSION_RECEIVE)]).toEqual([1, true]);
  const after = (canUpGrade: number) => {
    building.canUpGrade = canUpGrade;
    emit(EventConfig.BUILDING_INFO_UPDATE);
    return [mission.isCanReceive, heard.length];
  };
  expect([after(0), after(1), after(0)]).toEqual([
    [false, 1],
    [true, 2],
    [true, 2],
  ]);
});

test("a place on the ladder is reached from above, and not while the player has none", () => {
  const heard = achievements();
  MatchPto.userInfo = undefined;
  const mission = track("PvpMatchTotalRankTemplate", { amount: 100 });
  const at = (historyRankNo: number) => {
    MatchPto.userInfo = { historyRankNo, fightStatus: 0, tili: 0, buyTili: 0, refrechCnt: 0, buyRefreshCnt: 0, achGetRecord: [] };
    emit(EventConfig.UPATE_MATCH_USER_INFO);
    return [mission.getProgress(), mission.isCanReceive];
  };
  expect([mission.isCanReceive, at(0), at(150), heard.length, at(80)]).toEqual([false, [0, false], [150, false], 0, [100, true]]);
});

test("an unknown tracker is logged once and its mission moves with the records; an unknown mission is left out", () => {
  track("NoSuchTemplate", { amount: 2 });
  expect(track("NoSuchTemplate", { amount: 2 }, 2).isCanReceive).toBe(true);
  MissionPto.rpc_client_mission_list([{ id: "nil", state: 2, progress: 0 }], MissionPto.mainId);
  expect(game.errors.splice(0)).toEqual([expect.stringContaining("NoSuchTemplate"), "任务配置表没有配 id：nil"]);
});

test("what only the client sees is reported, and one claim takes all of the type; the next day starts anew", async () => {
  for (let i = 0; i < 2; i++) emit(EventConfig.OPEN_RANK_MISSION);
  game.step();
  expect(game.net.sent(missionCalls, "rpc_server_mission_set_data")).toEqual([["dl1006", '{"cnt":1}']]);
  expect(isRed(RedDotConfig.TASK_DAILY_MISSION)).toBe(true);
  MissionPto.sendMissionComplete([MissionPto.getMissionObj("dl1006")!]);
  await game.play(0.5);
  expect(game.net.sent(missionCalls, "rpc_server_mission_complete")).toEqual([[["dl1001", "dl1006"]]]);
  expect([isRed(RedDotConfig.TASK_DAILY), progressOf("wk1002"), MissionPto.getInfos(2)!.value]).toEqual([false, [2, 2], 20]);

  const former = MissionPto.getMissionObj("dl1003")!;
  await game.jump({ days: 1 });
  emit(EventConfig.BOX_OPEN_MISSION, 1);
  expect([former.getProgress(), progressOf("dl1003")[0], progressOf("wk1001")]).toEqual([0, 1, [2, 2]]);
  expect([isRed(RedDotConfig.TASK_DAILY), MissionPto.getInfos(2)!.value]).toEqual([true, 0]);
});

test("a refused claim is told and changes nothing", () => {
  MissionPto.sendMissionComplete([MissionPto.getMainTask()!]);
  game.step();
  expect([game.toasts, MissionPto.getMainTask()!.isInProgress()]).toEqual([["xs1180 领取失败"], true]);
});
