/*
 * Checks the display over the battle map from the outside: scripted battles run, and the tests
 * read the texts, nodes and requests that result. Time moves in two ways, by the frames that a
 * battle applies and by the seconds of `game.step` and `game.play`; the fight's clocks follow the
 * frames. Several tests end one fight and begin another, to show what is reset, such as pulses and
 * statistics, and what stays, such as the chosen speed. `duel` and `hurt` supply the generals and
 * the damage where a test needs them.
 */
import { expect, test } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { MultiProgressBar } from "#core/widgets/multi_progress_bar";
import { AlienInvadePto } from "#pve/invasion/alien_invade_pto";
import { fightGeneral, type Script, scriptedBattle } from "#tests/battle";
import { useGame } from "#tests/game";
import { BattleCmd, BattleType, HurtFromType, HurtType } from "../battle_const";
import { FightSide, FightType } from "../game_obj_const";
import { BattleObjectLayer } from "../objects/battle_object_layer";
import { BattleBoxReward } from "./battle_box_reward";
import { BattleUiView } from "./battle_ui_view";

const game = useGame({ player: "veteran" });

const [SHIELD, SWORD] = [201001, 202003];
/**
 * The prefix matters: "user_unquick" ends in "quick" too, but not in "user_quick". The log isn't
 * emptied here, so a count covers all the fights of a test.
 */
const sent = (end: string): number => game.net.requests.filter(({ name }) => name.endsWith(`user_${end}`)).length;
const shown = (...names: string[]): string[] => names.filter((name) => game.find(name));

/** The attacker's shield general is 1, the defender's sword general 2. */
const duel: Script = {
  attack: { generals: [fightGeneral(SHIELD, { name: "先锋" })] },
  defence: { generals: [fightGeneral(SWORD)] },
  snapshot: {
    [BattleCmd.Create]: [
      { id: 1, side: FightSide.SideAttack, type: FightType.General, gid: SHIELD, pos: [5, 5] },
      { id: 2, side: FightSide.SideDefence, type: FightType.General, gid: SWORD, pos: [5, 20] },
    ],
  },
};
/**
 * `val` is what the hit points lose and `shieldVal` what the shields take; damage taken is the sum
 * of both.
 */
const hurt = (id: number, from: number, val: number, shieldVal = 0) => ({
  [BattleCmd.Hurt]: [{ id, from, dfrom: HurtFromType.Attack, dtype: HurtType.Normal, val, hurt: val, shieldVal }],
});

// Each string lists what is shown before the start, then which of three parts are shown after it.
// A part present both times would be listed twice, so the single "btnSearchNext" proves that the
// start removes it.
test.each([
  [BattleType.PvPSiege, "infoView lblViewTime2 nodeResult listDrop btnSearchNext btnShowStat"],
  [BattleType.PvEUnify, "timeView lblViewTime listDrop btnShowStat"],
  [BattleType.DefensePavilion, "timeView lblViewTime"],
  [BattleType.FightAlien, "timeView lblViewTime bloodCnt listDrop"],
  [BattleType.AlienInvade, "lblViewTime nodeHurt listDrop"],
  [BattleType.Trial_MJ, "lblViewTime2 listDrop"],
])("type %i shows %s", async (type, parts) => {
  const battle = await scriptedBattle(game, { type });
  const before = shown(..."infoView timeView lblViewTime lblViewTime2 nodeResult nodeHurt bloodCnt listDrop btnSearchNext".split(" "));
  battle.start();
  expect([...before, ...shown("intro", "btnSearchNext", "btnShowStat")].join(" ")).toBe(parts);
});

test("the clocks count frames, at the rate of the present fight", async () => {
  const battle = await scriptedBattle(game, { plunder: [{ id: 101001, amount: 1200 }] });
  expect(game.text("uiLayer")).toMatch(/刘玄德\n12\.8万[^]*曹孟德[^]*\n15\n[^]*02:00[^]*1200/);
  const after = (frames: number, label: string): string => {
    battle.apply(...Array.from({ length: frames }, () => ({})));
    return game.text(label);
  };
  // Ten frames make a second here. Of the 15 seconds, 141 frames leave 0.9 and 149 leave 0.1; both
  // read 1 because the clock rounds up.
  expect([after(141, "lblViewTime2"), after(8, "lblViewTime2")]).toEqual(["1", "1"]);
  battle.start();
  // Together 1260 frames, or 126 seconds: more than the 120 of the fight, so the clock has to stop
  // at zero.
  expect([after(10, "lblLeftTime"), after(1250, "lblLeftTime")]).toEqual(["01:59", "00:00"]);
  await battle.end();
  await battle.begin({ frameRate: 20 });
  // At 20 frames a second, 100 frames take 5 seconds off the 15; the former rate would have left
  // 5.
  expect(after(100, "lblViewTime2")).toBe("10");
});

test("fights run at double speed until the player says otherwise", async () => {
  const battle = await scriptedBattle(game);
  battle.start();
  game.step();
  expect([sent("quick"), BattleUiView.ins!.hasSpeedUp]).toEqual([1, true]);
  game.tap("btnSpeedDown");
  await battle.end();
  await battle.begin();
  battle.start();
  game.step();
  // The one "quick" is still that of the first fight: the player's choice of normal speed holds
  // for the next.
  expect([sent("quick"), sent("unquick"), shown("btnSpeedUp", "btnSpeedDown")]).toEqual([1, 1, ["btnSpeedUp"]]);
});

test.each([
  [BattleType.PvPSiege, false, false],
  [BattleType.PvPSiege, true, true],
  [BattleType.PvPMatch, false, true],
])("a retreat from type %i, started %s: asks %s", async (type, started, asks) => {
  const battle = await scriptedBattle(game, { type });
  if (started) battle.start();
  game.tap("head/btnClose");
  await game.play(0.5);
  expect([game.text().includes("是否退出当前战斗？"), sent("retreat")]).toEqual([asks, Number(!asks)]);
  if (asks) game.tap("退出");
  // One request either way, sent at once or after the player has confirmed.
  expect(sent("retreat")).toBe(1);
});

test("the end of the fight takes the question back", async () => {
  const battle = await scriptedBattle(game, { type: BattleType.Trial });
  game.tap("head/btnClose");
  await game.see("是否退出当前战斗？");
  await battle.end();
  expect(game.text()).not.toContain("是否退出当前战斗？");
});

test("the search for another city rests for five seconds", async () => {
  await scriptedBattle(game);
  // The taps come at 0, 4 and 5.1 seconds. The second falls within the rest and sends nothing, so
  // two requests remain.
  for (const wait of [4, 1.1, 0]) {
    game.tap("btnSearchNext");
    game.step(wait);
  }
  expect(sent("retreat")).toBe(2);
});

test("each shield pulses once, and again in the next fight", async () => {
  const battle = await scriptedBattle(game);
  const pulsing = (stars: number): boolean[] => {
    BattleUiView.ins!.onFightResultUpdate(61.8, stars, []);
    game.step(0.5);
    // Half a second in, a pulsing shield is drawn larger than 1.5; the 0.6 seconds that follow let
    // the pulse end before the next call.
    const scales = [1, 2, 3].map((i) => (game.find(`nodeResult/sheild${i}`)?.scale ?? 0) > 1.5);
    game.step(0.6);
    return scales;
  };
  expect([pulsing(2), pulsing(2), game.text("lblPercent")]).toEqual([[true, true, false], [false, false, false], "61%"]);
  await battle.end();
  await battle.begin();
  // Array entries are worked out from left to right, so the text is read before `pulsing(1)`
  // changes it.
  expect([game.text("lblPercent"), pulsing(1)]).toEqual(["0%", [true, false, false]]);
});

test("a box flies from the boss for each reward that the damage earns", async () => {
  const battle = await scriptedBattle(game, { ...duel, type: BattleType.AlienInvade });
  const damage = 3_000_000;
  const boxes = () => game.get("nodeHurt").getComponentsInChildren(BattleBoxReward).length;
  // What the shields take counts as well: 2,999,995 + 5 makes the 3,000,000 from which the rewards
  // are worked out.
  battle.apply(hurt(2, 1, damage - 5, 5));
  expect(boxes()).toBe(AlienInvadePto.getCurReward(damage) - AlienInvadePto.getCurReward(0));
  // Without this the test would also pass if the damage earned no box at all.
  expect(boxes()).toBeGreaterThan(1);
  game.step(1.2);
  expect(boxes()).toBe(0);
  // Without a node for the boss, even a hundred times the damage makes no box, and an error is
  // logged instead.
  EventManager.Instance.emit(EventConfig.BATTLE_BOSS_HURT, 100 * damage, undefined);
  expect([boxes(), game.errors.splice(0)]).toEqual([0, ["!!!Boss节点已被销毁"]]);
});

test("a kill's banner goes after two seconds, or with the fight", async () => {
  const battle = await scriptedBattle(game, duel);
  const banners = () => game.get("nodeKills").children.length;
  // One more than the two banners that the pool holds at first, so it has to make another.
  for (let i = 0; i < 3; i++) BattleUiView.ins!.showKillTips(1, 2);
  await game.play(1.5);
  expect(banners()).toBe(3);
  // Brings the time to 2.1 seconds, just past the two that a banner stays.
  await game.play(0.6);
  expect(banners()).toBe(0);
  await battle.end();
  BattleUiView.ins!.showKillTips(1, 2);
  // Called while a banner is still up: preparing the next fight has to take it back without
  // waiting for its timer.
  BattleUiView.ins!.initNextBattle(10, 15, 120);
  expect([banners(), BattleObjectLayer.ins!.isValid]).toEqual([0, true]);
});

test("the statistics show what generals dealt, took and regained, during the fight and after it", async () => {
  const battle = await scriptedBattle(game, duel);
  const figure = (name: string) => {
    const bar = game.get(`bar${name}`).getComponent(MultiProgressBar)!;
    return [game.text(`lbl${name}`), bar.progress, bar.topBar!.node.width / 150];
  };
  const figures = () => ["AtkExport1", "DefExport2", "DefHurt2", "AtkHurt1", "AtkCure1"].map(figure);
  // Damage dealt counts hit points only, hence 100 and 0. The defender took 100 + 100 = 200, which
  // sets the scale, with half of it in front. The attacker took 50 on shields: 50 / 200 = 0.25
  // behind and nothing in front. His cure is 100 regained and 300 of shield, so 100 / 400 = 0.25
  // is in front.
  const expected = [
    ["100", 0, 1],
    ["0", 0, 0],
    ["200", 1, 0.5],
    ["50", 0.25, 0],
    ["400", 1, 0.25],
  ];
  battle.start();
  game.tap("btnShowStat");
  // A class without a general shows the word for the class instead of a name.
  expect([game.text("lblAtkSheild"), game.text("lblAtkFan"), game.find("btnSpeedDown")]).toEqual(["先锋", "扇", null]);
  // What one bleeds for his own side doesn't count.
  battle.apply(hurt(2, 1, 100, 100), hurt(1, 2, 0, 50), hurt(1, 1, 70), {
    [BattleCmd.Recover]: [{ id: 1, val: 100 }],
    [BattleCmd.AddStatus]: [{ id: 9, to: 1, from: 1, type: "shield", args: [300], secs: 5 }],
  });
  game.step(0.6);
  expect(figures()).toEqual(expected);

  await battle.end();
  expect(game.find("statisticsView")).toBeNull();
  game.tap("btnStat");
  expect([figures(), shown("genAtk1", "genAtk2", "genDef2", "overLayer")]).toEqual([expected, ["genAtk1", "genDef2"]]);
  // This tap closes the panel but has to leave the layer of the result open.
  game.tapAt(20, 20);
  expect(shown("overLayer", "overStatView")).toEqual(["overLayer"]);

  await battle.begin();
  battle.start();
  game.tap("btnShowStat");
  expect(figures()).toEqual(expected.map(() => ["0", 0, 0]));
  game.tap("statisticsView/btnClose");
  expect(shown("statisticsView", "btnShowStat", "btnSpeedDown")).toEqual(["btnShowStat", "btnSpeedDown"]);
});
