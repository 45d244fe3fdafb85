/*
 * Plays command frames on a small test battlefield and checks what buildings then show, sound and
 * hit. The frame builders below make commands for object 1, which is the building under test in
 * most cases. Each test applies such frames, lets time pass with `idle` where motions have to
 * finish, and then reads pictures, nodes or spied calls. Spies on the effect manager stand at the
 * point where a tower hands its shot over, so a test can follow a hit without looking at the
 * drawing.
 */
import { afterEach, expect, test, vi } from "vitest";
import { AudioManager } from "#core/audio/audio_manager";
import { aBuilding, aGeneral, aHurt, aSoldier, deaths, fieldWith, onField, pictureOf } from "#tests/battle_field";
import { useGame } from "#tests/game";
import { BattleCmd } from "../../battle_const";
import type { Commands } from "../../commands";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import type { Building } from "./building";
import type { Wall } from "./wall";

const game = useGame({ player: "veteran" });
// Several spies sit on shared objects such as the console and the audio manager; left in place,
// their calls and replaced methods would carry over into the next test.
afterEach(() => vi.restoreAllMocks());

/**
 * A function, so that `ins` is read while a test runs and not while the module loads.
 */
const effects = () => BattleEffectManager.ins;
const withTower = (tmpId: number) => fieldWith(game, [aBuilding(1, tmpId, [10, 20]), aGeneral(2, 201001, [16, 21]), aSoldier(3, [15, 21])]);
/**
 * A `tid` of 0 belongs to no object on these fields, so `aim(0)` takes the target away.
 */
const aim = (tid: number): Commands => ({ [BattleCmd.TargetChange]: [{ id: 1, tid }] });
const attack = (atkCnt?: number): Commands => ({ [BattleCmd.Attack]: [{ id: 1, tid: 2, extra: { atkCnt } }] });
const health = (hp: number): Commands => ({ [BattleCmd.HpUpdate]: [{ id: 1, hp }] });

/** The beams that are on, as "effect target". */
function watchBeams(): Set<string> {
  // Both mocks must build the same key: starting a beam passes the target object, hence
  // `target.fid`, while finishing one passes the bare id. As the real methods are replaced, a beam
  // stays in the set until the tower itself ends it.
  const beams = new Set<string>();
  vi.spyOn(effects(), "line2TargetContinue").mockImplementation((_tower, target, name) => void beams.add(`${name} ${target.fid}`));
  vi.spyOn(effects(), "line2TargetFinish").mockImplementation((_tower, name, target) => void beams.delete(`${name} ${target}`));
  return beams;
}

test("every template has its pictures in each tier, and every wall in each shape", async () => {
  // Set before the field is built, so that a picture missing from the first drawing counts too.
  const missing = vi.spyOn(console, "warn");
  await fieldWith(
    game,
    Array.from({ length: 8 }, (_, i) => aBuilding(i + 1, 1000 + i, [2 * i, 20], { grade: 30 })),
  );
  // The grades lie on both sides of each border: 30 is the last of tier 1, 31 and 60 enclose tier
  // 2, and 61 opens tier 3, which has no upper end up to 1000.
  for (const [grade, tier] of [
    [30, 1],
    [31, 2],
    [60, 2],
    [61, 3],
    [1000, 3],
  ] as const) {
    for (let id = 1; id <= 8; id++) onField<Building>(id).updateBResInDefense(grade);
    expect([pictureOf(4, "spBasic"), pictureOf(4, "spBuilding")]).toEqual([`img_turret3_base${tier}`, `img_turret3_up${tier}`]);
    // Splits a number into the four neighbour flags, the reverse of `calWallType`: type 5 becomes
    // [0, 1, 0, 1], a wall below and one to the right. Counting from 0 to 15 thus covers each
    // combination.
    for (let type = 0; type < 16; type++) onField<Wall>(1).nearAllUpdate([8, 4, 2, 1].map((bit) => Number((type & bit) > 0)));
  }
  expect(missing).not.toHaveBeenCalled();
});

test("in the editor a held wall stands alone and shrinks, and marks show whether it fits", async () => {
  await withTower(1000);
  const wall = onField<Wall>(1);
  const look = () => [
    pictureOf(1, "spBuilding"),
    wall.node.find("nodeVisible")!.scale,
    ...["spEditorFit", "spEditorUnFit"].map((name) => wall.node.find(name)!.active),
  ];
  wall.nearAllUpdate([1, 1, 1, 1]);
  wall.editorSelected(true, false);
  // While the wall is held, the neighbours passed here are ignored and not stored, so the four
  // ones from before survive.
  wall.updateResWithSelect(true, [0, 0, 1, 1]);
  expect(look()).toEqual(["img_wall1_0", 0.8, false, true]);
  wall.editorFit = true;
  // Clears only the flag above. The remembered [1, 1, 1, 1] becomes [0, 1, 1, 1], which is shape
  // 7; had the call before stored its own neighbours, the shape would be 3.
  wall.nearSingleUpdate(0, 0);
  expect(look()).toEqual(["img_wall1_7", 0.8, true, false]);
  wall.editorSelected(false, true);
  wall.updateResWithSelect(false, [0, 0, 1, 1]);
  expect(look()).toEqual(["img_wall1_3", 1, false, false]);
});

test("an outer building shows the picture that it is told, or nothing", async () => {
  // The second leaves out `visible` and the third is broken JSON: both must end in no picture, not
  // in an exception.
  const extras = ['{"visible":1,"res":"img_outer_door","offset":[6,4]}', '{"res":"img_outer_door"}', "{", ""];
  await fieldWith(
    game,
    extras.map((extra, i) => aBuilding(i + 1, 9001, [4 * i, 14], { extra })),
  );
  expect([1, 2, 3, 4].map((id) => pictureOf(id, "spBuilding"))).toEqual(["building/img_outer_door", "", "", ""]);
  expect([1, 3].map((id) => onField(id).node.find("barHp")!.position)).toEqual([
    { x: 6, y: 35 },
    { x: 0, y: 20 },
  ]);
});

test("the camp shows its bar while hurt, burns from half on, sheds coins and leaves a ruin", async () => {
  const battle = await withTower(1001);
  const { node } = onField(1);
  const state = (frame: Commands) => (
    battle.apply(frame),
    battle.idle(0.2),
    [node.find("barHp")!.active, onField(1).getActionNode().children.length]
  );
  // The fire starts at exactly 500 of 1000, and the second 501 shows that healing puts it out. The
  // last value is 1 so that bar and fire are both on when the camp dies, and its death has
  // something to clear.
  expect([501, 500, 20, 501, 1000, 1].map((hp) => state(health(hp)))).toEqual([
    [true, 0],
    [true, 1],
    [true, 1],
    [true, 0],
    [false, 0],
    [true, 1],
  ]);
  // The health updates above shed no coins; it takes a hurt command.
  expect(node.find("tx_sprinkle_coin")!.active).toBe(false);
  battle.apply(aHurt(1, 2));
  expect(node.find("tx_sprinkle_coin")!.active).toBe(true);
  battle.idle(2);
  expect(node.find("tx_sprinkle_coin")!.active).toBe(false);
  expect([state(deaths(1)), pictureOf(1, "spBuilding")]).toEqual([[false, 0], "img_hulk_5"]);
});

test("a building that is razed before its first frame stays a ruin", async () => {
  const battle = await withTower(1003);
  // Creation and death come in one go, so the first drawing meets a building that is already dead
  // and must not cover the ruin with the intact picture.
  battle.chase({ [BattleCmd.Create]: [aBuilding(9, 1003, [2, 20])] }, deaths(9));
  battle.idle(0.2);
  expect(pictureOf(9, "spBuilding")).toMatch(/^img_hulk_[34]$/);
});

test.each([
  [1002, [expect.stringMatching(/^tx_jn_ty_jian_sj_0[124]$/), "tx_jn_ty_jian_sj_q"]],
  [1003, ["tx_jn_ty_paota_sj"]],
  [1004, ["tx_jn_ta_bing_sj"]],
  [1005, ["tx_jn_ta_huo_sj"]],
  [1006, ["tx_jn_ta_lei_sj"]],
])("the attack of tower %d reaches its target, and no soldier beside it", async (tmpId, wounds) => {
  const battle = await withTower(tmpId);
  // The soldier stands on the tile next to the general, close enough to notice a hit that spreads
  // to units it should spare.
  const [general, soldier] = [vi.spyOn(onField(2), "clientHurt"), vi.spyOn(onField(3), "clientHurt")];
  battle.apply(aim(2), attack(1));
  battle.idle(1.5);
  expect(general.mock.calls.map(([, effect]) => effect)).toEqual(wounds);
  expect(soldier).not.toHaveBeenCalled();
});

test("a cannon follows its target, fires at where it stood, and turns back", async () => {
  const battle = await withTower(1003);
  const [barrel, shell] = [onField(1).getActionNode(), vi.spyOn(effects(), "onObjShoot2Pos")];
  battle.apply(aim(2), attack(1));
  // A precision of -1 allows a difference of up to 5 degrees, as the general stands to the right
  // but not exactly level with the barrel.
  expect(barrel.angle).toBeCloseTo(90, -1);
  // Moves the general straight below the tower, which is angle 0, after the attack has fixed its
  // goal. The barrel must follow him while the shell still goes to his old place at 495, 645.
  onField(2).node.setPosition(330, 100);
  battle.idle(0.7);
  expect([barrel.angle, shell.mock.lastCall?.[1]]).toEqual([0, { x: 495, y: 645 }]);
  // Aiming at the soldier first turns the barrel away from 0; otherwise the check after the turn
  // back would pass without any turning.
  battle.apply(aim(3), aim(0));
  battle.idle(0.6);
  expect([barrel.angle, barrel.y]).toEqual([0, expect.closeTo(14)]);
});

test("an ice tower moves its beam without humming anew, and falls silent without a target or dead", async () => {
  const battle = await withTower(1004);
  const beams = watchBeams();
  const [hum, silence] = [vi.spyOn(AudioManager.ins, "playLoopSound"), vi.spyOn(AudioManager.ins, "stopLoopSound")];
  // The call counts are running totals, so an unchanged number means that the step neither started
  // nor stopped the hum.
  const after = (...frames: Commands[]) => (battle.apply(...frames), [[...beams], hum.mock.calls.length, silence.mock.calls.length]);
  expect(after(aim(2), aim(3))).toEqual([["tx_jn_ta_bing_xian 3"], 1, 0]);
  expect(after(aim(0))).toEqual([[], 1, 1]);
  expect(after(deaths(1), aim(2))).toEqual([[], 1, 2]);
});

test("a fire tower's beam grows with the sixth and the eleventh attack, and begins anew on another target", async () => {
  const battle = await withTower(1005);
  const beams = watchBeams();
  const after = (frame: Commands) => (battle.apply(frame), [...beams].join().replaceAll("tx_jn_ta_huo_xian_", ""));
  // The frames build on each other. Count 5 still has the first beam, 6 brings the second, 10
  // keeps it, 11 brings the third and 40 stays there. An attack without a count leaves the beam as
  // it is.
  const frames = [aim(2), attack(5), attack(), attack(6), attack(10), attack(11), attack(40), aim(3), aim(0)];
  expect(frames.map(after)).toEqual(["01 2", "01 2", "01 2", "02 2", "02 2", "03 2", "03 2", "01 3", ""]);
});

test("attacks during the taoist tower's glow earn one more glow", async () => {
  const battle = await withTower(1007);
  const glow = vi.spyOn(effects(), "objOnceEffect");
  // The first attack starts a glow and the other three set the same flag, so a single replay
  // follows: two calls, not four.
  battle.apply(attack(1), attack(2), attack(3), attack(4));
  battle.idle(4);
  expect(glow).toHaveBeenCalledTimes(2);
});
