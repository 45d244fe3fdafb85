import { expect, test, vi } from "vitest";
import { MatchPto } from "#arenas/ladder/match_pto";
import { PvpPto } from "#arenas/siege/pvp_pto";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { counted } from "#engine/assets/assets";
import { ItemId } from "#items/item_const";
import { ItemPto } from "#items/item_pto";
import { LegionPto } from "#legion/legion_pto";
import { LegionBossPto } from "#legion_events/legion_boss_pto";
import { LegionBrawlPto } from "#legion_events/brawl/legion_brawl_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { AlienInvadePto } from "#pve/invasion/alien_invade_pto";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import { PvePto } from "#pve/campaign/pve_pto";
import { scriptedBattle } from "#tests/battle";
import { useGame } from "#tests/game";
import { TrialPto } from "#treasures/trial/trial_pto";
import { BattleFightEndReason, BattleState, BattleType } from "../battle_const";
import { BattleManager } from "../battle_manager";
import { battleMode } from "../battle_modes";
import { gameCalls } from "../schema";
import { SfightUserPto } from "./sfight_user_pto";

const game = useGame({ player: "veteran" });

const RETREAT = BattleFightEndReason.END_FIGHT_REASON_VISIT_RETREAT;
const emit = (event: string, ...values: unknown[]) => EventManager.Instance.emit(event, ...values);
const sent = (name: string) => game.net.requests.filter((request) => request.name === `rpc_server_${name}`).map(({ values }) => values);
const swallow = (name: string) => game.server.control.refuse(`rpc_server_${name}`, ["rpc_client_update_pto", 0]);
const backOnMain = () => game.until(() => !GameConst.IS_IN_BATTLE && !ViewManager.Instance.isOpen(ViewConfig.BATTLE_LOADING.viewName));
const atStage = (curId: number, curStar: number) => void (PvePto.pveInfo = { ...PvePto.pveInfo!, curId, curStar });
const atWave = (curLayerId: number, dayNo = 12) =>
  DefenceWarPto.rpc_client_defence_war_info({ ...DefenceWarPto.getDefenseInfo()!, curLayerId, dayNo });
const inTrial = (tryTimes: number) => TrialPto.rpc_client_trial_info({ ...TrialPto.trialInfo!, curLevel: 4, nextLevel: 5, tryTimes });

/** The screens that are asked for from now on; only those of the battle's own flow really open. */
function watchScreens(): unknown[][] {
  const views = ViewManager.Instance;
  const show = views.showView.bind(views);
  const asked: unknown[][] = [];
  vi.spyOn(views, "showView").mockImplementation(async (entry, params) => {
    if (entry === ViewConfig.BATTLE_LOADING || entry === ViewConfig.WAITING_VIEW) return show(entry, params);
    asked.push([entry.viewName, params]);
  });
  return asked;
}

test("leaving enters the main scene once, however often it is asked for, and opens the mode's screens again", async () => {
  const battle = await scriptedBattle(game, { type: BattleType.FightSelf });
  await battle.end();
  const asked = watchScreens();
  emit(EventConfig.BATTLE_EXIT, true, false);
  game.step(0.2);
  emit(EventConfig.BATTLE_EXIT, true, false);
  await backOnMain();
  expect(sent("enter_scene")).toEqual([[1, ""]]);
  expect(asked.map(([name]) => name)).toEqual([ViewConfig.MILITARY_VIEW.viewName, ViewConfig.DEFENCE_FORMAT_EDITOR.viewName]);
  expect(ViewManager.Instance.getTopView()?.viewInfo).toBe(ViewConfig.MAIN);
});

test("a jump takes the screens' place; the brawl is asked for news after all battles but its own", async () => {
  const jump = vi.spyOn(JumpViewUtils, "gotoView").mockReturnValue(true);
  vi.spyOn(LegionBrawlPto, "isShow").mockReturnValue(true);
  const battle = await scriptedBattle(game, { type: BattleType.LegionBrawl });
  await battle.end();
  emit(EventConfig.BATTLE_EXIT, true, false, 34);
  await backOnMain();
  expect([jump.mock.calls, sent("legion_brawl_user_info")]).toEqual([[[34]], []]);
  await battle.begin({ type: BattleType.Friend });
  battle.settle({ reason: RETREAT });
  await backOnMain();
  expect([jump.mock.calls, sent("legion_brawl_user_info")]).toEqual([[[34]], [[0]]]);
});

test("who retreats to where no result shows is told what he has won until then, however long the pictures take", async () => {
  const battle = await scriptedBattle(game);
  battle.start();
  let arrive = () => {};
  void counted(() => new Promise<void>((done) => (arrive = done)));
  battle.settle({
    reason: RETREAT,
    star: 0,
    rewards: [
      { id: ItemId.jinBi, amount: 460 },
      { id: ItemId.zhangong, amount: -10 },
    ],
  });
  for (let left = 240; left; left--) {
    game.step();
    await new Promise((done) => setImmediate(done));
  }
  arrive();
  await backOnMain();
  await game.play(1);
  expect([game.text("item_get_view").includes("460"), game.text("item_get_view").includes("-10")]).toEqual([true, false]);
});

test("what opens again depends on the mode's state", () => {
  const reopened = (type: BattleType, exit = {}): ViewEntry[] =>
    battleMode(type).reopen!({ stars: 3, goId: 0, ...exit }).map(({ view }) => view);
  const campaign = (curId: number, curStar: number, exit = {}) => (atStage(curId, curStar), reopened(BattleType.PvEUnify, exit));
  expect([campaign(10, 3), campaign(820, 3)]).toEqual([[ViewConfig.PASS], [ViewConfig.PASS]]);
  expect([campaign(12, 3), campaign(11, 0, { stars: 2 }), campaign(10, 3, { goId: 5 })]).toEqual([[], [], []]);
  const bossIsHere = vi.spyOn(LegionBossPto, "isOpen", "get").mockReturnValue(true);
  vi.spyOn(LegionPto, "inLegion").mockReturnValue(true);
  expect(reopened(BattleType.LegionBoss)).toEqual([ViewConfig.LEGION, ViewConfig.LEGION_BOSS]);
  bossIsHere.mockReturnValue(false);
  expect([reopened(BattleType.LegionBoss), reopened(BattleType.Trial_MJ, { goId: 12 })]).toEqual([[], []]);
});

test("the result's buttons depend on the mode's state", () => {
  const buttons = (type: BattleType, won: boolean, ext = {}) =>
    battleMode(type).buttons!({ won, ext, result: { battleType: type, star: 0, percent: 0, starInfoList: [] } });
  const campaign = (curId: number, won: boolean) => (atStage(curId, won ? 3 : 0), buttons(BattleType.PvEUnify, won));
  expect([campaign(5, true), campaign(6, true), campaign(7, false), campaign(10, true), campaign(820, true)]).toEqual([
    {},
    { next: { text: "下一关", countdown: 5 } },
    { next: { text: "重 试" } },
    { exit: "返 回" },
    {},
  ]);
  const waves = (next: number, ext = {}) => (atWave(next), !!buttons(BattleType.DefensePavilion, true, ext).next);
  expect([waves(10), waves(11), waves(12, { crossDay: 1 })]).toEqual([true, false, false]);
  expect(battleMode(BattleType.DefensePavilion).caption!()).toBe("第2章-第2波");
  inTrial(0);
  expect([buttons(BattleType.Trial, true).next?.text, buttons(BattleType.Trial, false)]).toEqual(["下一关", {}]);
});

test.each<[string, BattleType, () => unknown, unknown[]]>([
  ["pve_start_fight", BattleType.PvEUnify, () => atStage(12, 3), [13]],
  ["pvp_search", BattleType.PvPSiege, () => {}, []],
  ["trial_challenge", BattleType.Trial, () => inTrial(1), [0]],
  ["defence_war_fight", BattleType.DefensePavilion, () => atWave(3), [12]],
])("the next fight is asked for by %s, once, under the cover", async (request, type, prepare, values) => {
  swallow(request);
  const battle = await scriptedBattle(game, { type });
  await battle.end();
  prepare();
  const screen = ViewManager.Instance.getView(ViewConfig.BATTLE.viewName);
  emit(EventConfig.BATTLE_NEXT_FIGHT);
  emit(EventConfig.BATTLE_NEXT_FIGHT);
  await game.see("行军中");
  expect(sent(request)).toEqual([values]);
  await battle.begin();
  expect(ViewManager.Instance.getView(ViewConfig.BATTLE.viewName)).toBe(screen);
});

test.each<[string, BattleType, () => unknown]>([
  ["trial_challenge", BattleType.Trial, () => inTrial(0)],
  ["defence_war_fight", BattleType.DefensePavilion, () => atWave(3, 0)],
  ["pvp_search", BattleType.PvPSiege, () => vi.spyOn(ItemPto, "checkItemEnough").mockReturnValue(false)],
])("%s is not sent when it can't succeed, and the result stays", async (request, type, prepare) => {
  await (await scriptedBattle(game, { type })).end();
  prepare();
  emit(EventConfig.BATTLE_NEXT_FIGHT);
  await game.play(1);
  expect([sent(request), BattleManager.Instance.state]).toEqual([[], BattleState.BATTLE_SHOW_RESULT]);
});

test("a retreat to search on leads to the next siege, or out when that can't be paid", async () => {
  swallow("pvp_search");
  const battle = await scriptedBattle(game);
  SfightUserPto.pvpSideSearchNextFlag = true;
  battle.settle({ reason: RETREAT });
  await battle.begin();
  expect([sent("pvp_search"), SfightUserPto.pvpSideSearchNextFlag]).toEqual([[[]], false]);
  vi.spyOn(PvpPto, "checkPvpSiegeCon").mockReturnValue(false);
  SfightUserPto.pvpSideSearchNextFlag = true;
  battle.settle({ reason: RETREAT });
  await backOnMain();
});

test("an end for an unknown reason leaves at once, also before the screen stands", async () => {
  const battle = await scriptedBattle(game, { type: BattleType.Friend });
  battle.settle({ reason: 7 as BattleFightEndReason });
  await backOnMain();
  battle.announce();
  battle.settle({ reason: BattleFightEndReason.END_FIGHT_REASON_INIT_FAILED });
  await backOnMain();
  expect(sent("enter_scene")).toHaveLength(2);
});

test("a challenge on the ladder needs both sides at rest and stamina, which can be bought", async () => {
  for (const request of ["match_fight", "match_buy_tili"]) swallow(request);
  const challenge = async (own: object, fightStatus = 0) => {
    MatchPto.userInfo = { ...MatchPto.userInfo!, fightStatus: 0, tili: 0, buyTili: 0, ...own };
    BattleManager.Instance.gotoPvPMatch({ rank: 17, fightStatus }, 1);
    await game.play(0.5);
  };
  await challenge({ historyRankNo: 0, fightStatus: 1 });
  await challenge({}, 1);
  await challenge({ buyTili: 5 });
  expect(game.toasts).toEqual([
    "您处于战斗状态无法挑战其它玩家",
    "该玩家处于战斗状态无法挑战",
    expect.stringMatching(/.不足，今日无法继续购买/),
  ]);
  await challenge({ buyTili: 2 });
  expect(game.text()).toMatch(/1000.*购买1个.*\n.*今日剩余可购买.*3/);
  const enough = vi.spyOn(ItemPto, "checkItemEnough").mockReturnValue(false);
  game.tap("btnSure");
  await game.play(0.5);
  enough.mockReturnValue(true);
  game.tap("btnSure");
  expect([sent("match_buy_tili"), sent("match_fight")]).toEqual([[[]], []]);
  await challenge({ tili: 1 });
  expect(sent("match_fight")).toEqual([[17, 1]]);
});

test("no wave begins in the last five minutes of the day", () => {
  const go = vi.fn();
  const midnight = new Date(ServerClock.serverTime * 1000).setHours(24, 0, 0, 0) / 1000;
  for (const left of [301, 300]) {
    ServerClock.serverTime = midnight - left;
    battleMode(BattleType.DefensePavilion).confirmNext!(go);
  }
  expect([go.mock.calls.length, game.toasts]).toEqual([1, ["跨天前5分钟不能挑战"]]);
});

test.each([
  [LegionBossPto, 999_999, [0, 1, 999_999, 1_000_000]],
  [LegionBossPto, 100_000_000, [20, 21, 0, 10_000_000]],
  [LegionBossPto, 110_000_000, [21, 22, 0, 10_000_000]],
  [LegionBossPto, 1_400_000_007, [96, 97, 7, 50_000_000]],
  [LegionBossPto, 2_000_000_000, [108, 109, 0, 100_000_000]],
  [AlienInvadePto, 35_000, [2, 3, 5000, 20_000]],
  [AlienInvadePto, 250_000_000, [21, 22, 50_000_000, 100_000_000]],
])("a boss's rewards, case %#", (boss, damage, expected) => {
  expect([boss.getCurReward(damage), boss.getNextReward(damage), boss.getCurVal(damage), boss.getCurMax(damage)]).toEqual(expected);
});

test.each<[BattleType, number, ViewEntry | undefined, boolean]>([
  [BattleType.Mine, 1, ViewConfig.SKIP_FIGHT_OVER, true],
  [BattleType.PvPMatch, 2, undefined, false],
  [BattleType.DUNGEON_MONSTER, 0, ViewConfig.SKIP_FIGHT_OVER, false],
  [BattleType.Maneuver, 3, ViewConfig.SKIP_FIGHT_RESULT, true],
  [BattleType.LegionBrawl, 3, ViewConfig.LEGION_BRAWL_FIGHT_RESULT, false],
])("a skipped fight of type %i with %i stars", (battleType, star, view, counts) => {
  const asked = watchScreens();
  const emitted = vi.spyOn(EventManager.Instance, "emit");
  const result = { battleType, star, percent: 50, starInfoList: [1, 0, 0] };
  game.net.push(gameCalls, "rpc_client_sfight_user_skip_fight_result", result, "");
  expect(asked).toEqual(view ? [[view.viewName, battleType === BattleType.Maneuver ? { result } : result]] : []);
  expect(emitted.mock.calls.some(([event]) => event === EventConfig.BATTLE_END_NORMAL_MISSION)).toBe(counts);
});
