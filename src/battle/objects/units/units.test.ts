/*
 * Drives battles on a test field with server commands, steps the clock by hand, and then reads
 * positions, effects and pictures from the units. Most cases share one pair, a soldier and a
 * defending general, and short helpers for moves, attacks and rows. The numbers follow from tiles
 * of 30 pixels and a soldier who runs two of them a second. `apply` feeds one frame, `chase`
 * several at once as when catching up, and `idle` lets time pass.
 */
import { afterEach, expect, test, vi } from "vitest";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Renderable } from "#engine/drawing/renderable";
import { BasicPto } from "#player/basic_pto";
import { aGeneral, aHurt, aSoldier, deaths, fieldWith, objectLayer, onField, pictureOf } from "#tests/battle_field";
import { useGame } from "#tests/game";
import { roster } from "#generals/tables/roster/roster";
import { BattleCmd, BattleType, FloatType, HurtFromType, HurtType } from "../../battle_const";
import { battlePace } from "../../battle_pace";
import type { Commands, HurtCmd } from "../../commands";
import { FightSide } from "../../game_obj_const";
import type { TilePair } from "../../grid";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import { BattleFloatTipsLayer } from "../../shows/battle_float_tips_layer";

const game = useGame({ player: "veteran" });
afterEach(() => vi.restoreAllMocks());

const pair = [aSoldier(1, [5, 10]), aGeneral(2, 202001, [5, 20], FightSide.SideDefence)];
/**
 * `pos` is where the server has soldier 1; `npos`, if given, is the goal of his run.
 */
const step = (pos: TilePair, npos?: TilePair): Commands => ({
  [BattleCmd.PosUpdate]: [{ id: 1, pos }],
  [BattleCmd.PosMoveDistance]: npos ? [{ id: 1, mdst: 1, npos }] : [],
});
const attack: Commands = { [BattleCmd.Attack]: [{ id: 1, tid: 2, extra: { atkCnt: 1 } }] };
/**
 * Turns a height back into a row: the centre of row 11 lies at 345, and 345 / 30 - 0.5 = 11.
 */
const row = () => onField(1).node.y / 30 - 0.5;

test.each([1, 0.5])("at the pace %d a run takes its distance by its speed, and the same goal starts no second one", async (pace) => {
  const battle = await fieldWith(game, pair);
  battlePace.timeScale = pace;
  battle.apply(step([5, 10], [5, 12]));
  game.step(0.5 * pace);
  expect(row()).toBeCloseTo(11, 1);
  // The same goal again. A second run would not be over after the remaining half of the time.
  battle.apply(step([5, 10], [5, 12]));
  game.step(0.5 * pace + 0.02);
  expect([row(), onField(1).doMoveAction]).toEqual([12, false]);
});

test("a run that the server broke off is corrected by the next attack, which lands at its mark", async () => {
  const battle = await fieldWith(game, pair);
  const hit = vi.spyOn(onField(2), "clientHurt");
  battle.apply(step([5, 10], [5, 12]));
  battle.idle(0.8);
  battle.apply(step([5, 11]), attack);
  // 0.8 seconds at two tiles a second: he has stopped at 11.6, past the server's row 11.
  expect(row()).toBeCloseTo(11.6, 1);
  // Long enough for the correction at mark 0.2, too short for the blow at 0.4.
  game.step(0.22);
  expect([row(), hit.mock.calls.length]).toEqual([11, 0]);
  game.step(0.3);
  expect([hit.mock.calls.length, onField(1).doAttackAction]).toEqual([1, false]);
});

test("catching up ends the old run, and the next attack doesn't throw the unit back", async () => {
  const battle = await fieldWith(game, pair);
  battle.apply(step([5, 10], [5, 11]));
  // Soldier 1 gets a new goal and is then placed on row 17; soldier 3 is created and moved within
  // the same catch-up.
  battle.chase(
    step([5, 11], [5, 12]),
    step([5, 17]),
    { [BattleCmd.Create]: [aSoldier(3, [1, 1])] },
    { [BattleCmd.PosUpdate]: [{ id: 3, pos: [1, 8] }] },
  );
  // Time enough for a run left over to drag him from row 17.
  battle.idle(0.6);
  battle.apply(attack);
  battle.idle(0.6);
  expect([row(), onField(3).node.y]).toEqual([17, 255]);
});

// Three ways to the wound: 102 shoots and shows its `hurtEffect`, 104 strikes with one of two
// effects, and 105 slashes as a `Huben`. The row for 104 needs `random()` to give 0.5 or more.
test.each([
  [102, "tx_jn_ty_jian_sj_q"],
  [104, "tx_jn_ty_sj_02"],
  [105, "tx_jn_bz_hb_sj"],
])("the shot or slash of soldier %d shows %s on its target", async (sid, effect) => {
  const battle = await fieldWith(game, [aSoldier(1, [5, 15], sid), pair[1]!]);
  const hit = vi.spyOn(onField(2), "clientHurt");
  battle.apply(attack);
  battle.idle(1);
  expect(hit.mock.calls.map(([from, name]) => [from?.fid, name])).toEqual([[1, effect]]);
});

test("a hit flashes for half a second; the dead dissolve, and neither strike nor flash", async () => {
  const battle = await fieldWith(game, pair);
  const head = onField(1).node.find("spHead")!.getComponent(SpriteExtends)!;
  for (const id of [1, 2]) onField(id).clientHurt(undefined);
  game.step(10 / 60);
  expect(head.materialValue).toBeCloseTo(1);
  const lit = onField(2)
    .getActionNode()
    .getComponentsInChildren(Renderable)
    .filter(({ materialValue }) => materialValue);
  // Shadow, name plate and name are trimmings and stay unlit.
  expect(lit.map(({ node }) => node.name)).toEqual(["spHeadBg", "baseBg", "spHead", "spHeadTop", "ground", "bar"]);
  battle.idle(0.4);
  expect(head.materialValue).toBe(0);
  battle.apply(deaths(1), attack);
  onField(1).clientHurt(undefined);
  battle.idle(1);
  // A second into the dissolving the value is about 0.6; the blow and the hit that came after the
  // death changed nothing.
  expect([head.material.name, head.materialValue, onField(1).doAttackAction]).toEqual(["dissolve", expect.closeTo(0.6, 1), false]);
  battle.idle(0.8);
  expect(onField(1).getActionNode().active).toBe(false);
});

test("what floats for a hit, also for a player who hides the numbers", async () => {
  const battle = await fieldWith(game, pair);
  const floats: string[] = [];
  vi.spyOn(BattleFloatTipsLayer.ins!, "hurtFloat").mockImplementation((type, text) => void floats.push(`${FloatType[type]} ${text}`));
  vi.spyOn(BattleFloatTipsLayer.ins!, "mechFloat").mockImplementation((word) => void floats.push(word));
  const hidden = vi.spyOn(BasicPto, "isHideHurtFloat", "get");
  // Each row holds the hurt, what floats for it, and what is left when the numbers are hidden:
  // words and special hits stay, while plain, real and shield numbers go.
  const cases: [Partial<HurtCmd>, string[], string[]][] = [
    [{ invin: 1, mecha: 4 }, ["A"], ["A"]],
    [{ mecha: 4 + 16 }, ["D"], ["D"]],
    [{ mecha: 16 }, ["F"], ["F"]],
    [{ mecha: 36 }, ["Normal 120"], []],
    [{ mecha: 2, shieldVal: 80 }, ["Crit C120", "Sheild 80"], ["Crit C120"]],
    [{ mecha: 2, val: 2, shieldVal: 80 }, [], []],
    [{ dfrom: HurtFromType.STRIKE_BACK }, ["StrikeBack E120"], ["StrikeBack E120"]],
    [{ dfrom: HurtFromType.ADDITION }, ["Addition B120"], ["Addition B120"]],
    [{ dtype: HurtType.REAL }, ["Real 120"], []],
  ];
  // Sets the switch before the frame is applied; `splice(0)` then returns the floats and empties
  // the list for the next call.
  const shown = (frame: Commands, hide: boolean) => (hidden.mockReturnValue(hide), battle.apply(frame), floats.splice(0));
  expect(cases.map(([hurt]) => [hurt, shown(aHurt(1, 2, hurt), false), shown(aHurt(1, 2, hurt), true)])).toEqual(cases);
  const heals = { [BattleCmd.Recover]: [2, 50].map((val) => ({ id: 1, val })) };
  expect([shown(heals, false), shown(heals, true)]).toEqual([["Recover 50"], []]);
});

test("statuses of one type and kind show as one, until the last is gone", async () => {
  const battle = await fieldWith(game, pair);
  const [added, removed] = [vi.spyOn(BattleEffectManager.ins, "onObjAddLoopEff"), vi.spyOn(BattleEffectManager.ins, "onObjRemoveLoopEff")];
  const shown = () => [added.mock.calls.length - removed.mock.calls.length, onField(1).topHeadBuffCont];
  // Two ids of the same type: the effect is added once and the count stays 1.
  battle.apply({ [BattleCmd.AddStatus]: [8, 9].map((id) => ({ id, to: 1, from: 2, type: "silence", secs: 3 })) });
  expect(shown()).toEqual([1, 1]);
  // Removing 8 twice counts once, so 9 still holds the effect.
  battle.apply({ [BattleCmd.RemoveStatus]: [{ id: 8 }, { id: 8 }] });
  expect(shown()).toEqual([1, 1]);
  battle.apply({ [BattleCmd.RemoveStatus]: [{ id: 9 }] });
  expect(shown()).toEqual([0, 0]);
});

test.each([
  [BattleType.PvPSiege, ["bar_blood_grunt01", "bar_blood_hero01"]],
  [BattleType.DefensePavilion, ["bar_blood_grunt02", "bar_blood_hero02"]],
])("in a battle of type %d the player's side has the green bars", async (type, bars) => {
  await fieldWith(game, pair, { type });
  // The pair is the same in both battles; only which side is the player's differs, and both bars
  // change with it.
  expect([1, 2].map((id) => pictureOf(id, "bar"))).toEqual(bars);
});

test.each([
  [4, "bg_combat_hero01"],
  [8, "bg_combat_hero03"],
])("a dropped general of quality %d makes his entrance, lands at his own size and has the frame %s", async (quality, frame) => {
  const battle = await fieldWith(game, []);
  const entrance = vi.spyOn(BattleEffectManager.ins, "playSceneOnceEffect");
  const gid = roster.find((one) => one.quality === quality)!.id;
  const tile = { col: 4, row: 2 };
  const general = objectLayer().maker.general(
    0,
    FightSide.SideAttack,
    { gid, name: "", grade: 9, star: 1, headSkinId: 0, bodyRadius: 15 },
    tile,
  );
  // It may be drawn now, whoever has sent it.
  expect(general.node.find("spHead")!.getComponent(SpriteExtends)!.src).not.toBe("");
  general.battleHandleDrop(tile, { col: 4, row: 5 });
  // Early in the fall he is drawn at more than twice the usual scale; 0.2 seconds later he has
  // landed at 0.75.
  game.step(0.05);
  expect(general.node.scale).toBeGreaterThan(2);
  battle.idle(0.2);
  expect([general.node.position, general.node.scale, general.grade]).toEqual([{ x: 135, y: 75 }, 0.75, 9]);
  expect(entrance.mock.lastCall?.[1]).toBe(`tx_jn_dengchang_0${quality}`);
  // Quality 4 lies below `FRAME_QUALITY` and gets the default frame; 8 takes its frame from the
  // table.
  expect(general.node.find("spHeadBg")!.getComponent(SpriteExtends)!.src).toBe(frame);
});
