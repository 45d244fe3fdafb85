/*
 * Checks the results of fights through a running game: which parts each battle type shows, how
 * shields, countdown and buttons behave over time, and what the skipped fights' views show. The
 * tests play a scripted battle to its end or open a view directly, step the clock, tap, and then
 * compare visible nodes, texts and emitted events. Events that would leave the battle are
 * intercepted, so the result stays in place to be examined. The waits follow the delays in
 * `ResultBanner` and `ResultPanel`, and have to change with them.
 */
import { expect, test, vi } from "vitest";
import { ManeuverPto } from "#arenas/drill/maneuver_pto";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { List } from "#engine/lists/list";
import { Label } from "#engine/text/label";
import { ItemId } from "#items/item_const";
import { LegionBrawlPto } from "#legion_events/brawl/legion_brawl_pto";
import { scriptedBattle } from "#tests/battle";
import { useGame } from "#tests/game";
import { BattleType } from "../battle_const";
import { battleMode } from "../battle_modes";
import { BattleOverView } from "./battle_over_view";

const game = useGame({ player: "veteran" });

const AVATAR = "1";
const resultOf = (battleType: BattleType, star: number) => ({ battleType, star, percent: 0, starInfoList: [0, 0, 0] });
/**
 * Keeps the order of the arguments, not that of the scene. Hidden nodes count as missing, which
 * the expectations below rely on.
 */
const shown = (...names: string[]): string => names.filter((name) => game.find(name)).join(" ");
/**
 * Gives text and place together: a pair stands at -144 and 144, a single button at 0, as
 * `presentButtons` puts them.
 */
const buttons = (): string[] => ["btnExit", "btnNext"].flatMap((name) => (game.find(name) ? `${game.text(name)}@${game.get(name).x}` : []));
const rewardCount = (): number => game.get("listResource").getComponent(List)!.count;

/** The arguments of each emission of these events from now on, which nobody else hears. */
function intercept(...events: string[]): unknown[][] {
  // Handed back while still empty, and filled by later emissions, so tests read it after they have
  // acted.
  const heard: unknown[][] = [];
  const bus = EventManager.Instance;
  // Taken before the spy replaces `emit`, or the replacement would call itself without end. Events
  // that aren't listed still reach their listeners.
  const emit = bus.emit.bind(bus);
  vi.spyOn(bus, "emit").mockImplementation((event, ...values) =>
    events.includes(event) ? void heard.push([event, ...values]) : emit(event, ...values),
  );
  return heard;
}

// Columns: type, stars, visible parts in the order of `all`, and buttons. The stars alone don't
// decide the verdict: the boss of a legion counts as won with 0, while a drill is lost with 2.
test.each([
  [BattleType.PvPSiege, 0, "nodeSheild nodeCost btnStat", ["退 出@-144", "搜索目标@144"]],
  [BattleType.PvPMatch, 1, "winNode btnStat", ["确 定@0"]],
  [BattleType.Friend, 0, "loseNode btnStat", ["退 出@-144", "再 战@144"]],
  [BattleType.LegionBoss, 0, "winNode bossLa", ["退 出@0"]],
  [BattleType.FightAlien, 0, "winNode yizhuResult", ["退 出@0"]],
  [BattleType.Maneuver, 2, "loseNode nodePvp btnStat", ["退 出@0"]],
  [BattleType.LegionBattle, 2, "loseNode btnStat", ["退 出@0"]],
  [BattleType.Trial_MJ, 0, "loseNode loseGo", ["退 出@0"]],
])("type %i with %i stars shows %s", async (type, star, parts, expected) => {
  const battle = await scriptedBattle(game, { type });
  // Set up once the battle runs, so that only emissions at its end count: one for each visible
  // button.
  const announced = intercept(EventConfig.VIEW_NODE_VISIBLE_UPDATE);
  await battle.end({ star });
  // `winNode` appears only 0.5 seconds after the result, when the burst is over.
  game.step(0.6);
  const all = "winNode loseNode nodeSheild bossLa yizhuResult nodePvp loseGo nodeCost btnStat".split(" ");
  expect(all.filter((name) => game.find(`overLayer/${name}`)).join(" ")).toBe(parts);
  expect([buttons(), announced.length]).toEqual([expected, expected.length]);
});

// The stars [1, 0, 1] light the shields 1 and 2, because these stand for the entries 2 and 0. The
// first starts at once and the second after 0.6 seconds, hence the two looks at `shields()`.
test("a siege's shields come one after the other, its merit stands above the items, and generals show their health", async () => {
  const battle = await scriptedBattle(game);
  // The merit goes to its own label even with an amount of 0, and a single entry is expected in
  // the list.
  const rewards = [ItemId.zhangong, ItemId.yuanbao, ItemId.jinBi].map((id, i) => ({ id, amount: i === 2 ? 5 : 0 }));
  await battle.end({ star: 2, starInfoList: [1, 0, 1], rewards });
  const shields = () => [1, 2, 3].filter((i) => game.find(`nodeSheild/sheild${i}`));
  expect(shields()).toEqual([1]);
  game.step(2);
  const merit = game.get("lblZhangong").getComponent(Label)!;
  expect([shields(), merit.text, merit.color.toUpperCase(), rewardCount()]).toEqual([[1, 2], "+0", "#FC4F3D", 1]);

  const generals = [0.004, 0, 0.29, 1].map((hpPercent) => ({ gid: 201001, quality: 5, hpPercent }));
  // A second result on the same view must leave nothing of the first: no shields, no merit and no
  // items. The fifth general has the gid 0 and gets no card, hence four percentages.
  BattleOverView.ins!.showBattleResult(resultOf(1, 0), [...generals, { gid: 0, quality: 0, hpPercent: 1 }], {});
  await game.play(0.1);
  expect([game.text("nodeGeneral"), shields(), game.find("nodeResTips"), rewardCount()]).toEqual(["1%\n0%\n29%\n100%", [], null, 0]);
});

// Of five seconds, two leave 3 on the label, and three more start the fight. The tap on the exit
// right after that must add nothing, since both buttons are locked for 3 seconds.
test("a countdown starts the next fight by itself, unless a button was pressed", async () => {
  vi.spyOn(battleMode(BattleType.PvEUnify), "buttons").mockReturnValue({ next: { text: "下一关", countdown: 5 } });
  const battle = await scriptedBattle(game, { type: BattleType.PvEUnify });
  const heard = intercept(EventConfig.BATTLE_NEXT_FIGHT, EventConfig.BATTLE_EXIT);
  await battle.end();
  game.step(2);
  expect(game.text("nextTime")).toBe("3秒后自动挑战");
  game.step(3);
  game.tap("btnExit");
  // `splice(0)` also empties the array, so the last check sees only what follows.
  expect(heard.splice(0)).toEqual([[EventConfig.BATTLE_NEXT_FIGHT]]);

  BattleOverView.ins!.showBattleResult(resultOf(2, 3), [], {});
  // Opening the statistics stops the countdown for good: six seconds later nothing has started,
  // and the label is gone while the button remains.
  game.tap("btnStat");
  game.tap("返回结算");
  game.step(6);
  expect([heard, shown("nextTime", "btnNext")]).toEqual([[], "btnNext"]);
});

// The three answers of `confirmNext`: calling `go` right away, keeping it for later, and refusing
// with false. Only the refusal is silent, as an undefined result still counts as accepted.
test.each([
  ["at once", (go: () => void) => go(), 1, 1],
  ["after a question", () => {}, 1, 0],
  ["not at all", () => false, 0, 0],
])("a press for the next fight, which comes %s, sounds %i times", async (_, confirmNext, sounds, fights) => {
  vi.spyOn(battleMode(BattleType.PvPSiege), "confirmNext").mockImplementation(confirmNext);
  const battle = await scriptedBattle(game);
  await battle.end();
  game.step(2);
  const heard = intercept(EventConfig.BATTLE_NEXT_FIGHT);
  const played = vi.spyOn(AudioManager.ins, "playSound").mockImplementation(() => {});
  game.tap("btnNext");
  expect([played.mock.calls.length, heard.length]).toEqual([sounds, fights]);
});

test("a defeat's shortcut leaves for its jump, or says why it is locked", async () => {
  const battle = await scriptedBattle(game, { type: BattleType.PvEUnify });
  await battle.end({ star: 0 });
  BattleOverView.ins!.showBattleResult(resultOf(2, 0), [], {});
  const exits = intercept(EventConfig.BATTLE_EXIT);
  // Mocked after the result is drawn, because drawing the shortcuts asks for their locks too and
  // could use up the single answer. The second tap meets the real check.
  vi.spyOn(Tools, "openLock").mockReturnValueOnce("等级达到99级开启");
  game.tap("坐骑培养");
  expect([game.toasts, exits]).toEqual([["等级达到99级开启"], []]);
  game.tap("坐骑培养");
  expect([exits, game.find("overLayer")]).toEqual([[[EventConfig.BATTLE_EXIT, true, false, 21]], null]);
});

test("the brawl's panel shows the points, and a tap beside it leaves for the brawl", async () => {
  const battle = await scriptedBattle(game, { type: BattleType.LegionBrawl });
  const side = (name: string) => ({ name, avatar: AVATAR, avaFrame: "", score: -15, totalScore: 0 });
  // Delivered before the battle ends, so the points are there when the panel opens.
  LegionBrawlPto.rpc_client_legion_brawl_battle_result(side("甲"), side("乙"));
  await battle.end({ star: 2 });
  expect(game.text("legionBrawlOverView")).toContain("甲\n乙\n积分<color=#54a359>-15</color>\n累计积分<color=#54a359>+0</color>");
  expect(shown("loseNode", "winNode")).toBe("loseNode");
  const exits = intercept(EventConfig.BATTLE_EXIT);
  // 375 is the middle of the view's width, so it is the height of 100 that puts the tap beside the
  // panel.
  game.tapAt(375, 100);
  expect([exits, game.find("legionBrawlOverView")]).toEqual([[[EventConfig.BATTLE_EXIT, true, false, 34]], null]);
});

// Opens the view four times with different results, so leftovers of an earlier one would show up
// in `parts`.
test("the short result of a skipped fight is drawn anew for each, and its buttons wait for a second", async () => {
  const heard = intercept(EventConfig.DUNGEON_SKIP_BATTLE);
  for (const [type, star, parts, expected] of [
    [BattleType.Trial, 0, "loseNode lblLose listFunc", ["确 定@-144", "挑 战@144"]],
    [BattleType.Mine, 1, "winNode lblMineTips", ["确 定@0"]],
    [BattleType.Trial, 3, "winNode rewards", ["确 定@0"]],
    [BattleType.DUNGEON_MONSTER, 0, "loseNode", ["确 定@0"]],
  ] as const) {
    const view = await game.open(ViewConfig.SKIP_FIGHT_OVER, resultOf(type, star));
    // Comes too early and must do nothing: the view is still there a second later, when the same
    // tap closes it.
    game.tap("btnExit");
    await game.play(1);
    expect([shown("winNode", "loseNode", "rewards", "lblMineTips", "lblLose", "listFunc"), buttons()]).toEqual([parts, expected]);
    game.tap("btnExit");
    await game.until(() => !view.activeInHierarchy);
  }
  // Of the four results closed, a single one announces a skipped dungeon battle.
  expect(heard).toHaveLength(1);
});

test("the whole result of a skipped drill or a sweep closes by its button", async () => {
  const side = (name: string, delta: number) => ({ name, avatar: AVATAR, avaFrame: "", score: 1200, delta });
  ManeuverPto.fightDeltas = [side("甲", 12), side("乙", 0)];
  const view = await game.open(ViewConfig.SKIP_FIGHT_RESULT, { result: resultOf(BattleType.Maneuver, 2) });
  // A gain is green with a plus sign, while an unchanged score of 0 takes the red of a loss and no
  // sign.
  expect(game.text("nodePvp")).toBe("甲\n1200<color=#00ff00>(+12)</color>\n乙\n1200<color=#ff0000>(0)</color>");
  game.tap("btnExit");
  await game.until(() => !view.activeInHierarchy);

  // In this result an item with an amount of 0 still takes a place in the list.
  const rewards = [{ id: ItemId.jinBi, amount: 0 }];
  await game.open(ViewConfig.SKIP_FIGHT_RESULT, { result: resultOf(BattleType.AlienInvade, 3), extJson: { totalDamage: 250000 }, rewards });
  expect([game.text("bossLa"), rewardCount(), shown("nodePvp", "btnStat", "btnNext")]).toEqual(["累计伤害：\n25万", 1, ""]);
});
