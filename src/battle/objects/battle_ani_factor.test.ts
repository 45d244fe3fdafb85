/*
 * Plays the motions of `BattleAniFactor` on three bare nodes and checks when each mark is reported
 * and where the nodes stand then. `play` steps the engine's tweens by a millisecond at a time
 * until none is left, so times are whole milliseconds counted from the call. The wrappers `near`,
 * `charge` and `hit` bring the methods' differing parameters into one shape for it. The pace is
 * shared by the motions and is therefore put back to 1 after each test.
 */
import { afterEach, expect, test } from "vitest";
import { tweens } from "#engine/motion/tween";
import { Node } from "#engine/scene/node";
import { BattleAniFactor, type Report, SkillChargeAction, SkillPerformAction } from "./battle_ani_factor";

const motions = BattleAniFactor.ins;
afterEach(() => (motions.actionScale = 1));

type Motion = (unit: Node, body: Node, target: Node, report: Report) => unknown;

/** The milliseconds at which each mark is reported, and the two nodes at each. */
function play(motion: Motion) {
  const [unit, body, target] = [new Node(), new Node(), new Node()];
  // The target lies straight below, so the cosine is 0 and the sine -1; the halved scale makes 100
  // pixels on the map 200 in the unit's own space.
  unit.setPosition(100, 300);
  unit.scale = 0.5;
  target.setPosition(100, 200);
  const marks: Record<number, number> = {};
  const poses: Record<number, number[]> = {};
  let time = 0;
  motion(unit, body, target, (mark) => {
    marks[mark] = time;
    // Rounding removes the noise of tiny cosines; adding 0 turns -0 into 0, which `toEqual` tells
    // apart.
    poses[mark] = [body.x, body.y, body.scaleX, body.scaleY, body.angle].map((value) => Math.round(value * 100) / 100 + 0);
  });
  for (time = 1; tweens.count; time++) tweens.update(0.001);
  return { marks, poses, unit };
}

const near: Motion = (...args) => motions.nearAttack(...args);
const charge =
  (kind: number, seconds: number): Motion =>
  (unit, body, target, report) =>
    motions.performSkillChargeAction(kind, body, unit, target, seconds, report);
const hit =
  (kind: number): Motion =>
  (...args) =>
    motions.performSkillHitAction(kind, ...args);

// The last number is the end at a pace of 0.5: half the normal time, except for the shakes, which
// ignore the pace, and the unknown charge, which ends within the call.
test.each<[string, Motion, Record<number, number>, number]>([
  ["a lunge", near, { 0.2: 192, 0.4: 256, 0.6: 320, 0.8: 384, 1: 464 }, 232],
  ["a shot", (...args) => motions.remoteAttack(...args), { 0.2: 160, 0.4: 224, 0.6: 352, 1: 432 }, 216],
  ["leaning back", charge(SkillChargeAction.MoveBackScale, 1), { 0.8: 1000, 1: 1100 }, 550],
  ["shaking", charge(SkillChargeAction.ShakeCharge, 1), { 0.8: 600, 1: 700 }, 700],
  ["a short shake", charge(SkillChargeAction.ShakeCharge, 0.2), { 0.8: 300, 1: 400 }, 400],
  ["an unknown charge", charge(9, 1), { 1: 0 }, 0],
  ["a skill's shot", hit(SkillPerformAction.ShootAction), { 0.6: 80, 0.8: 240, 1: 320 }, 160],
  ["shrinking", hit(SkillPerformAction.ZoomOutRecover), { 1: 410 }, 205],
  ["a sweep", hit(SkillPerformAction.DrawSector), { 0.2: 100, 1: 220 }, 110],
  ["a leap", hit(SkillPerformAction.HardPoundGround), { 1: 310 }, 155],
  ["a dash and back", hit(SkillPerformAction.RushToTargetBack), { 0.5: 200, 1: 500 }, 250],
  ["an unknown hit", hit(9), { 1: 600 }, 300],
])("%s reports its marks in time, also at double speed, and ends at rest", (_name, motion, marks, quick) => {
  const played = play(motion);
  expect(played.marks).toEqual(marks);
  expect(played.poses[1]).toEqual([0, 0, 1, 1, 0]);
  motions.actionScale = 0.5;
  expect(play(motion).marks[1]).toBe(quick);
});

test("a lunge downwards draws back upwards and tilts the other way", () => {
  expect(play(near).poses[0.2]).toEqual([0, 60, 1.16, 1, -9]);
});

// The 0.3 seconds asked for leave no room for a cycle, but one is played: 0.3 + 0.24 + 0.01 makes
// 550 milliseconds.
test("rocking lasts one cycle at least, and leaves the body tilted", () => {
  expect(play(charge(SkillChargeAction.RotationCharge, 0.3))).toMatchObject({ marks: { 1: 550 }, poses: { 1: [0, 0, 1, 1, -6] } });
});

test("a dash reaches the target, whatever the unit's place and size", () => {
  expect(play(hit(SkillPerformAction.RushToTargetBack)).poses[0.5]!.slice(0, 2)).toEqual([0, -200]);
  expect(play(hit(SkillPerformAction.RushToTarget)).unit.position).toEqual({ x: 100, y: 200 });
});
