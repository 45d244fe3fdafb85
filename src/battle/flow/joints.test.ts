import { expect, test } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { ViewManager } from "#core/views/view_manager";
import { GuideFingerView } from "#missions/guides/guide_finger_view";
import { GuideManager } from "#missions/guides/guide_manager";
import { Mission_Type } from "#missions/mission_const";
import { MissionPto } from "#missions/mission_pto";
import { BasicPto } from "#player/basic_pto";
import { setType } from "#player/player_settings";
import { PvePto } from "#pve/campaign/pve_pto";
import missions from "#server/features/missions/missions";
import { fightGeneral, scriptedBattle } from "#tests/battle";
import { useGame } from "#tests/game";
import { BattleState, BattleType } from "../battle_const";
import { BattleManager } from "../battle_manager";
import { BattleUiView } from "../hud/battle_ui_view";

const game = useGame({ player: "veteran" });

const emit = (event: string, ...values: unknown[]) => EventManager.Instance.emit(event, ...values);
const stands = () => game.until(() => BattleManager.Instance.state === BattleState.BATTLE_VIEW_INIT).then(() => game.play(1.5));
const showsFinger = () => !!ViewManager.Instance.guideNode.getComponentInChildren(GuideFingerView)?.node.opacity;

test.each<[string, "fought" | "given up" | "skipped", number]>([
  ["1 lose", "fought", 1],
  ["1", "given up", 0],
  ["12", "given up", 1],
  ["3 skip win", "skipped", 1],
  ["13 skip lose", "skipped", 0],
])("client and server agree on what $fight %s, %s, counts for missions", async (words, how, count) => {
  const counted = () =>
    [
      [Mission_Type.DAILY_TASK, Mission_Type.WEEK_TASK].flatMap((type) => MissionPto.getMissionList(type).map(({ data }) => data)),
      [...game.player.of(missions).records.values()],
    ].map((records) => records.reduce((sum, { id, progress }) => sum + (/^(dl|wk)/.test(id) ? progress : 0), 0));
  const before = counted();
  await game.command(`$fight ${words}`);
  if (how !== "skipped") {
    await stands();
    emit(how === "fought" ? EventConfig.BATTLE_DROP_ALL_SOLDIER : EventConfig.BATTLE_HANDLE_PULL_OUT);
    await game.until(() => game.text().includes("战斗结算") || !GameConst.IS_IN_BATTLE, "It never ended", 150);
  }
  expect(counted()).toEqual(before.map((sum) => sum + count));
});

test("who comes back after the whole fight sees its result, and sends nothing on the closed line", async () => {
  await game.command("$fight 3");
  await stands();
  emit(EventConfig.GAME_HIDE_IN_BACK);
  await game.play(110);
  emit(EventConfig.GAME_RE_SHOW);
  await game.see("战斗结算");
  expect([game.errors, GuideManager.ins.guiding]).toEqual([[], false]);
});

test("nothing is dropped while the last frames of a lost line play", async () => {
  const generals = [201001, 202001].map((gid) => fightGeneral(gid));
  const battle = await scriptedBattle(game, { attack: { generals } });
  const drop = () => game.tapAt(375, 350);
  drop();
  battle.start();
  battle.send(...Array.from({ length: 15 }, () => ({})));
  battle.line!.close();
  await game.play(0.2);
  game.errors.splice(0);
  drop();
  game.tap("btnSpeedDown");
  expect([game.errors, BattleUiView.ins!.hasDropsLeft]).toEqual([[], true]);
  expect(game.net.requests.filter(({ name }) => name.endsWith("assign_general"))).toHaveLength(1);
  await game.see("战斗出错");
});

test("the first result points at its exit, but not through the statistics", async () => {
  BasicPto.setUp(setType.FIGHT_GUIDE, "false");
  await (await scriptedBattle(game)).end();
  await game.until(showsFinger);
  game.tap("btnStat");
  await game.play(0.2);
  expect(showsFinger()).toBe(false);
  game.tap("返回结算");
  await game.until(showsFinger);
  game.tap("btnExit");
  expect([GuideManager.ins.guiding, BasicPto.fightGuide]).toEqual([false, true]);
});

test("the first stage that leads on points at its next button, until the countdown presses it", async () => {
  const battle = await scriptedBattle(game, { type: BattleType.PvEUnify });
  PvePto.pveInfo = { ...PvePto.pveInfo!, curId: PvePto.pveMiscInfo!.next_show_lv - 1, curStar: 3 };
  await battle.end();
  await game.until(showsFinger);
  await game.see("行军中");
  expect(showsFinger()).toBe(false);
});
