/*
 * Runs the server's commands through a battle on a test field and checks what `BattleObjectLayer`
 * makes of them: pictures, places and order on the map, calls to the statistics and the display,
 * and searches of areas. `fieldWith` puts up the snapshot for a type of battle, `apply` plays
 * commands, and the outcome is read from the objects or from spies on the shared instances. Ids
 * carry the meaning: a hit or a death may name a status or a skill instead of an object.
 */
import { afterEach, expect, test, vi } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { fightGeneral } from "#tests/battle";
import { aBuilding, aGeneral, aHurt, aSoldier, deaths, fieldWith, objectLayer, onField, pictureOf } from "#tests/battle_field";
import { useGame } from "#tests/game";
import { BattleCmd, BattleType, HurtFromType } from "../battle_const";
import { FightSide } from "../game_obj_const";
import { BattleStatistics } from "../hud/battle_statistics";
import { BattleUiView } from "../hud/battle_ui_view";
import { BattleEffectManager } from "../shows/battle_effect_manager";
import { BattleView } from "./battle_view";

const game = useGame({ player: "veteran" });
// Otherwise the emptied `onObjShoot2Target` would stay silent for the tests that follow.
afterEach(() => vi.restoreAllMocks());

const { SideAttack, SideDefence } = FightSide;
/**
 * The generals face each other ten rows apart; 1 attacks and 2 defends.
 */
const duel = [aGeneral(1, 201001, [10, 10]), aGeneral(2, 202001, [10, 20], SideDefence)];
const hud = () => BattleUiView.ins!;
const ids = (objects: { fid: number }[]) => objects.map(({ fid }) => fid);

test("a snapshot's walls join, and its buildings lie behind the units, the upper ones first", async () => {
  const walls = [aBuilding(2, 1000, [5, 20]), aBuilding(3, 1000, [6, 20]), aBuilding(4, 1000, [5, 21])];
  await fieldWith(game, [aSoldier(1, [3, 3]), ...walls, aBuilding(5, 1001, [9, 30]), aGeneral(6, 202001, [7, 19], SideDefence)]);
  // Walls 2 and 3 share a picture, mirrored for 2, whose neighbour in the row stands on the right
  // instead of the left. Wall 4 has its neighbour below and gets another picture.
  expect([2, 3, 4].map((id) => [pictureOf(id, "spBuilding"), onField(id).getActionNode().scaleX])).toEqual([
    ["img_wall1_2", -1],
    ["img_wall1_2", 1],
    ["img_wall1_4", 1],
  ]);
  // Rows 30, 21 and 20 go from back to front and then come the units, although soldier 1 is listed
  // before the buildings.
  expect([5, 4, 2, 3, 1, 6].map((id) => onField(id).node.siblingIndex)).toEqual([0, 1, 2, 3, 4, 5]);
  expect(onField(5).node.position).toEqual({ x: 330, y: 960 });
  expect([onField(6).node.scale, onField(6).objRadius]).toEqual([0.75, 1.5]);
  expect(onField(1)).toMatchObject({ grade: 7 });
});

test("a hit and a death find their source after the status or skill has ended", async () => {
  const battle = await fieldWith(game, duel);
  const dealt = vi.spyOn(BattleStatistics.ins!, "onObjectExport");
  const notice = vi.spyOn(hud(), "showKillTips");
  // Status 8 and skill 9 are gone before the hits that name them arrive, so their source, general
  // 1, must come from what the layer remembers.
  battle.apply(
    {
      [BattleCmd.AddStatus]: [{ id: 8, to: 2, from: 1, type: "burning_hurt", secs: 1 }],
      [BattleCmd.PerformSkill]: [{ id: 9, caster: 1, type: "jn201001", skillInfo: { tids: [2], pos: [10, 20] } }],
    },
    { [BattleCmd.RemoveStatus]: [{ id: 8 }], [BattleCmd.InterruptSkill]: [{ id: 9, intr: 1 }] },
    aHurt(2, 8, { dfrom: HurtFromType.STATUS, hurt: 30 }),
    aHurt(2, 9, { dfrom: HurtFromType.SKILL, hurt: 40 }),
    { [BattleCmd.Die]: [{ id: 2, from: 8, dfrom: HurtFromType.STATUS }] },
  );
  expect(dealt.mock.calls).toEqual([
    [1, 30],
    [1, 40],
  ]);
  expect(notice.mock.calls).toEqual([[1, 2]]);
});

test("commands for the unknown do nothing, and the dead neither move nor regain hit points", async () => {
  const battle = await fieldWith(game, duel);
  // General 1 gets a real target first, so that the change to the unknown 77 is seen to clear it
  // rather than keep the old one.
  battle.apply(
    { [BattleCmd.TargetChange]: [{ id: 1, tid: 2 }] },
    { [BattleCmd.TargetChange]: [{ id: 1, tid: 77 }], [BattleCmd.Attack]: [{ id: 1, tid: 77 }] },
    aHurt(77, 1),
    deaths(77),
  );
  expect(onField(1)).toMatchObject({ curTarget: undefined, doAttackAction: false });
  battle.apply(
    { [BattleCmd.HpUpdate]: [{ id: 1, hp: -5 }], ...deaths(1) },
    { [BattleCmd.HpUpdate]: [{ id: 1, hp: 50 }], [BattleCmd.PosMoveDistance]: [{ id: 1, mdst: 1, npos: [10, 11] }] },
  );
  // Neither the -5 nor the 50 sent after the death is kept.
  expect(onField(1)).toMatchObject({ hp: 0, doMoveAction: false });
});

// The defender's energy and hit points reach none of these methods in either battle; his death
// brings the one call of `onFightResultUpdate` in the siege. In a tower defence the layer treats
// no general as listed and skips that estimate.
test.each([
  [BattleType.PvPSiege, 1],
  [BattleType.DefensePavilion, 0],
])("in a battle of type %d the drop list hears %d time what happens to an attacker", async (type, times) => {
  const battle = await fieldWith(game, duel, { type });
  const heard = (["onGeneralEnergyUpdate", "onGeneralHpUpdate", "onGeneralDie", "onFightResultUpdate"] as const).map((name) =>
    vi.spyOn(hud(), name),
  );
  battle.apply({
    [BattleCmd.EnergyUpdate]: [1, 2].map((id) => ({ id, anger: 40 })),
    [BattleCmd.HpUpdate]: [1, 2].map((id) => ({ id, hp: 5 })),
    ...deaths(1, 2),
  });
  for (const spy of heard) expect(spy).toHaveBeenCalledTimes(times);
});

test("a raid's boss moves his bar and counts his layers", async () => {
  const battle = await fieldWith(game, duel, { type: BattleType.FightAlien });
  const [bar, layers] = [vi.spyOn(hud(), "onBossHpUpdate"), vi.spyOn(hud(), "onBossHpCntUpdate")];
  battle.apply({
    [BattleCmd.HpUpdate]: [{ id: 2, hp: 400 }],
    [BattleCmd.SpecAction]: ['{"layer":4}', "{}", "{"].map((args) => ({ id: 2, key: "bossHpLayer", args })),
  });
  expect(bar.mock.calls).toEqual([[202001, 400, 1000]]);
  // The empty object parses and counts as one layer, while the broken text is skipped without a
  // call.
  expect(layers.mock.calls).toEqual([[4], [1]]);
});

test("damage to a legion's boss counts with what his shield took, and he shows no name", async () => {
  const battle = await fieldWith(game, duel, { type: BattleType.LegionBoss });
  const hurts: number[] = [];
  EventManager.Instance.on(EventConfig.BATTLE_BOSS_HURT, (value: number) => hurts.push(value), hurts);
  battle.apply(aHurt(2, 1, { shieldVal: 30 }), aHurt(1, 2));
  // The first hit counts 120 plus the 30 of the shield; the second strikes the attacker and is
  // left out.
  expect(hurts).toEqual([150]);
  expect([1, 2].map((id) => onField(id).node.find("namePlate")!.active)).toEqual([true, false]);
});

test("a shield is seen to pass on even when its giver has fallen", async () => {
  const battle = await fieldWith(game, [...duel, aSoldier(3, [4, 4])]);
  const shot = vi.spyOn(BattleEffectManager.ins, "onObjShoot2Target").mockImplementation(() => {});
  battle.apply(deaths(1), {
    [BattleCmd.SpecAction]: ["[2,3]", "[2]", "[2,1]", "null"].map((args) => ({ id: 1, key: "shield_trans", args })),
  });
  // Of the four, `[2]` names no receiver, `[2,1]` names the fallen 1 and `null` is no list, so one
  // shot remains.
  expect(shot.mock.calls.map(([from, to, effect]) => [from, to, effect])).toEqual([[onField(2), onField(3), "tx_jn_hd_qiu_zd"]]);
});

test("the result lists the lineup: wounded, dead, or whole if never dropped", async () => {
  const generals = [201001, 201002, 201003].map((gid) => fightGeneral(gid));
  const battle = await fieldWith(game, [aGeneral(1, 201001, [5, 5]), aGeneral(2, 201002, [9, 5])], { attack: { generals } });
  battle.apply({ [BattleCmd.HpUpdate]: [{ id: 1, hp: 250 }], ...deaths(2) });
  // 250 of 1000 hit points make 0.25; 201003 is in the lineup but was never put on the field.
  expect(
    objectLayer()
      .getGeneralWithOver()
      .map(({ hpPercent }) => hpPercent),
  ).toEqual([0.25, 0, 1]);
});

test("a new fight inherits no object, skill or status, even of one that never ended", async () => {
  const battle = await fieldWith(game, duel);
  // Neither the status nor the skill gets its ending command, so only the reset can clear them.
  battle.apply({
    [BattleCmd.AddStatus]: [{ id: 8, to: 2, from: 2, type: "dizzy", secs: 9 }],
    [BattleCmd.PerformSkill]: [{ id: 9, caster: 1, type: "jn201001", skillInfo: { tids: [2], pos: [10, 20] } }],
  });
  const layer = objectLayer();
  layer.resetAll();
  expect([layer.node.children.length, layer.fightObjs.size, layer.getSkillInstan(9)]).toEqual([0, 0, undefined]);
  // General 2, who gave status 8, is back under the same id, so a leftover entry would find him.
  battle.apply({ [BattleCmd.Create]: duel });
  expect(layer.getBuffFromObj(8)).toBeUndefined();
});

test("areas hold generals first, then towers before walls, never the dead, and the lowest ids when there are too many", async () => {
  // The ids are out of step with the places, to tell the order of creation from the order of ids.
  const soldiers = [15, 12, 14, 11, 13].map((id, i) => aSoldier(id, [8 + i, 10]));
  const city = [aBuilding(3, 1000, [10, 22]), aBuilding(4, 1002, [8, 22]), aBuilding(5, 1002, [12, 22])];
  const battle = await fieldWith(game, [...duel, ...city, ...soldiers]);
  const layer = objectLayer();
  const [south, north] = [onField(1).node.position, onField(2).node.position];
  expect(ids(layer.getSoldiersInCircle(south, 90, -1))).toEqual([15, 12, 14, 11, 13]);
  expect(ids(layer.getSoldiersInCircle(south, 90, 3))).toEqual([11, 12, 13]);
  // The radius is 10, yet the soldiers one column away are found, so more than the centres of the
  // bodies counts.
  expect(ids(layer.getSoldiersInCircle(south, 10))).toEqual([12, 14, 11]);
  // A limit of 0 means no limit, as -1 does above.
  expect([0, 3, 1].map((limit) => ids(layer.getObjsInCircle(north, 120, SideDefence, limit)))).toEqual([[2, 4, 5, 3], [2, 4, 5], [2]]);
  expect(ids(layer.getBuildingsInCircle(north, 120, 3, true))).toEqual([4, 5]);
  expect(ids(layer.getObjInFrontRect(south, north, 0, 20, 400, SideDefence))).toEqual([2, 3]);
  // The offset of a rectangle leads to the right of its aim; a sector without a direction opens to the right.
  expect(ids(layer.getObjInFrontRect(south, north, 75, 20, 400, SideDefence))).toEqual([5]);
  expect(ids(layer.getObjsInSector(south, south, 50, 60, 100, SideAttack))).toEqual([11, 13]);
  expect(south).toEqual({ x: 315, y: 315 });
  battle.apply(deaths(2, 4));
  expect(ids(layer.getObjsInCircle(north, 120, SideDefence))).toEqual([5, 3]);
});

test("the estimate counts buildings, generals and the camp, reaches exactly 100, and then the screen shakes and rests", async () => {
  const towers = Array.from({ length: 9 }, (_, i) => aBuilding(10 + i, 1002, [2 * i, 25]));
  // The wall and the building of type 9001 must not count towards the estimate, which is still 0
  // after their fall.
  const edge = [aBuilding(4, 1000, [1, 20]), aBuilding(5, 9001, [9, 14])];
  const battle = await fieldWith(game, [...duel, aBuilding(3, 1001, [9, 30]), ...edge, ...towers]);
  const [score, banner] = [vi.spyOn(hud(), "onFightResultUpdate"), vi.spyOn(hud(), "onBattleFullVectory")];
  const after = (...dead: number[]) => (battle.apply(deaths(...dead)), score.mock.lastCall);
  expect(after(1, 4, 5)).toEqual([0, 0, [0, 0, 0]]);
  expect(after(3)).toEqual([23, 1, [1, 0, 0]]);
  // Building 3 brought 23 points, the only defending general brings 50, and the nine towers share
  // the remaining 27.
  expect(after(2)).toEqual([73, 2, [1, 0, 1]]);
  expect(after(...towers.map(({ id }) => id))).toEqual([100, 3, [1, 1, 1]]);
  // After 0.2 seconds the view is still out of place, and the banner has yet to come.
  battle.idle(0.2);
  expect(BattleView.ins!.node.position).not.toEqual({ x: 0, y: 0 });
  expect(banner).not.toHaveBeenCalled();
  battle.idle(1);
  expect(BattleView.ins!.node.position).toEqual({ x: 0, y: 0 });
  expect(banner).toHaveBeenCalledOnce();
});

test("a ranked fight shows no estimate, and is a full victory with the last defender", async () => {
  const battle = await fieldWith(game, duel, { type: BattleType.PvPMatch });
  // Only general 2 defends, so his death ends the whole defence.
  const [score, shake] = [vi.spyOn(hud(), "onFightResultUpdate"), vi.spyOn(BattleView.ins!, "onBattleFullVectory")];
  battle.apply(deaths(2));
  expect([score.mock.calls.length, shake.mock.calls.length]).toEqual([0, 1]);
  expect(BattleView.ins!.spBg.src).toBe("battle/map/bg_combat_scene5");
});

test.each([
  [BattleType.PvPSiege, [true, false, false]],
  [BattleType.LegionBrawl, [false, true, false]],
])("the statistics after a battle of type %d give way to its own result panel", async (type, shown) => {
  const battle = await fieldWith(game, duel, { type });
  await battle.end();
  const { overLayer, legionBrawlOverView, overStatView } = BattleView.ins!;
  const panels = () => [overLayer, legionBrawlOverView, overStatView].map(({ active }) => active);
  EventManager.Instance.emit(EventConfig.BATTLE_SHOW_OVER_STATISTICS);
  // The statistics stand alone; hiding them must bring back the panel that belongs to the type of
  // battle.
  expect(panels()).toEqual([false, false, true]);
  EventManager.Instance.emit(EventConfig.BATTLE_HIDE_OVER_STATISTICS);
  expect(panels()).toEqual(shown);
});
