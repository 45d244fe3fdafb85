/*
 * Builds the tweens that make units drop in, strike, recoil and cast. Blows, shots and recoils are
 * tables of poses which `through` strings into one tween; skills are sent by their kind to a
 * method each. Motions that aim take the direction from the unit to the other side and shift,
 * stretch and tilt the body around its rest at 0, 0. Where a `report` is given, it hears the marks
 * on the way and 1 at the end. A motion that heeds the pace reads it when it is built, so a later
 * change doesn't reach it.
 */
import { tween, type Tween } from "#engine/motion/tween";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { battlePace } from "../battle_pace";
import { MapUtil } from "../map_util";

/** How a caster strikes: the skill table's `hitAction`. */
export enum SkillPerformAction {
  /**
   * Has no case of its own in `performSkillHitAction`: 0, `undefined` and unknown numbers all end
   * in the default there, the double breath.
   */
  SmoothBreath = 0,
  ShootAction = 1,
  ZoomOutRecover = 2,
  DrawSector = 3,
  HardPoundGround = 4,
  RushToTargetBack = 5,
  RushToTarget = 6,
}

/** How a caster gathers strength: the skill table's `performAction`. */
export enum SkillChargeAction {
  MoveBackScale = 1,
  ShakeCharge = 2,
  RotationCharge = 3,
}

/** Hears how far a motion has come, at its marks; 1 is its end. */
export type Report = (progress: number) => void;

/**
 * Read by position in `through`, while `lean` takes the type of its easing from index 6, so a new
 * field belongs at the end. Place and angle are absolute values for the body, not steps from the
 * previous pose.
 */
type Pose = [
  seconds: number,
  x: number,
  y: number,
  scaleX: number,
  scaleY: number,
  angle: number,
  easing: "quartIn" | "quartOut",
  mark?: number,
];

const BORN_SECONDS = 0.2;
/**
 * Has no angle, so a motion that ends on it keeps its tilt unless it adds `angle: 0`.
 */
const REST = { x: 0, y: 0, scaleX: 1, scaleY: 1 };
const sized = (scaleX: number, scaleY = scaleX) => ({ scaleX, scaleY });

/** From one point to another; `side` is 1 upwards or level, and -1 downwards. */
function direction(from: Vec2, to: Vec2): { radians: number; cos: number; sin: number; side: number } {
  const radians = MapUtil.getRadian2(from.x, from.y, to.x, to.y);
  return { radians, cos: Math.cos(radians), sin: Math.sin(radians), side: radians >= 0 ? 1 : -1 };
}

/** Makes every motion of the units: entrances, blows, recoils and skills. `unit` has the place on the map, `body` is moved. */
export class BattleAniFactor {
  private static instance?: BattleAniFactor;
  static get ins(): BattleAniFactor {
    return (BattleAniFactor.instance ??= new BattleAniFactor());
  }

  /** What durations are multiplied by: the pace of the replay. */
  get actionScale(): number {
    return battlePace.timeScale;
  }
  set actionScale(scale: number) {
    battlePace.timeScale = scale;
  }

  /** Not started. */
  soldierBornAction(unit: Node, end: Vec2, start = end): Tween<Node> {
    return this.fall(unit, start, 2).to(BORN_SECONDS, { x: end.x, y: end.y, ...sized(1) });
  }

  /** Not started. */
  generalBornAction(unit: Node, end: Vec2, start = end): Tween<Node> {
    // Read before the tween runs, since its first step sets the scale to 3; the general must have
    // his final scale when this is called.
    const own = sized(unit.scaleX, unit.scaleY);
    return this.fall(unit, start, 3).to(BORN_SECONDS, { x: end.x, y: end.y, ...own });
  }

  /** The blow lands at the mark 0.4. */
  nearAttack(unit: Node, body: Node, target: Node, report: Report): Tween<Node> {
    const { cos, sin, side } = direction(unit, target);
    // A target straight above gives a sine of 1: the body draws back 60 down, thrusts to 30 up,
    // stays there while it is squashed, and returns. The times add up to 0.464 seconds at a pace
    // of 1, with the blow after 0.256.
    const poses: Pose[] = [
      [0.192, -24 * cos, -60 * sin, 1.16, 1, 9 * side, "quartIn", 0.2],
      [0.064, 20 * cos, 30 * sin, 0.8, 1.08, 12 * side, "quartIn", 0.4],
      [0.064, 0, 34 * sin, 1.24, 0.86, -6 * side, "quartOut", 0.6],
      [0.064, -2 * cos, 32 * sin, 1.08, 1.08, -6 * side, "quartOut", 0.8],
      [0.08, 0, 0, 1, 1, 0, "quartOut", 1],
    ];
    return this.through(body, poses, report).start();
  }

  /** The shot leaves at the mark 0.4. */
  remoteAttack(unit: Node, body: Node, target: Node, report: Report): Tween<Node> {
    const { sin, side } = direction(unit, target);
    const poses: Pose[] = [
      [0.16, 0, -20 * sin, 0.96, 1.08, -6 * side, "quartIn", 0.2],
      [0.064, 0, 9 * sin, 1.06, 0.96, 6 * side, "quartOut", 0.4],
      [0.128, 0, -6 * sin, 1, 1.04, 0, "quartIn", 0.6],
      [0.08, 0, 0, 1, 1, 0, "quartOut", 1],
    ];
    return this.through(body, poses, report).start();
  }

  /** Not started. */
  onSoldierHurt(unit: Node, body: Node, attacker: Node): Tween<Node> {
    // Aims at the attacker; the minus sign in the first pose then throws the body away from him.
    const { sin, side } = direction(unit, attacker);
    return this.through(body, [
      [0.08, 0, -25 * sin, 1.08, 0.96, -6 * side, "quartIn"],
      [0.16, 0, 6 * sin, 0.98, 1.04, 3 * side, "quartOut"],
      [0.16, 0, 0, 1, 1, 0, "quartOut"],
    ]);
  }

  performSkillChargeAction(kind: number | undefined, body: Node, unit: Node, target: Vec2, seconds: number, report?: Report): void {
    // An unknown kind, `undefined` included, reports 1 before this method returns, so the caller
    // must be ready for the end by then.
    if (kind === SkillChargeAction.MoveBackScale) this.moveBackScale(unit, body, target, seconds, report);
    else if (kind === SkillChargeAction.ShakeCharge) this.shakeCharge(body, seconds, report);
    else if (kind === SkillChargeAction.RotationCharge) this.repeatRotation(body, seconds, report);
    else report?.(1);
  }

  /** `target` is a node or a place on the map. */
  performSkillHitAction(kind: number | undefined, unit: Node, body: Node, target: Vec2, report?: Report): void {
    switch (kind) {
      case SkillPerformAction.ShootAction:
        return void this.skillShoot2(unit, target, body, report);
      case SkillPerformAction.ZoomOutRecover:
        return this.zoomOutRecover(body, report);
      case SkillPerformAction.DrawSector:
        return this.drawSector(unit, body, target, report);
      case SkillPerformAction.HardPoundGround:
        return this.hardPoundGround(body, report);
      case SkillPerformAction.RushToTargetBack:
        // The body moves in its unit's space, not in the map's.
        return this.rushToTarget(body, { x: (target.x - unit.x) / unit.scaleX, y: (target.y - unit.y) / unit.scaleY }, true, report);
      case SkillPerformAction.RushToTarget:
        return this.rushToTarget(unit, target, false, report);
      default:
        return this.smoothDoubleBreath(body, report);
    }
  }

  /**
   * `seconds` holds for a pace of 1: with 1 second and a pace of 0.5, the mark 0.8 comes after 0.5
   * seconds and the end after 0.55.
   */
  moveBackScale(unit: Node, body: Node, target: Vec2, seconds: number, report?: Report): Tween<Node> {
    const { cos, sin } = direction(unit, target);
    return this.paced(body)
      .then(this.lean(body, seconds, { x: -28 * cos, y: -28 * sin }, "quartIn"))
      .call(() => report?.(0.8))
      .to(0.1, REST)
      .call(() => report?.(1))
      .start();
  }

  /**
   * Ignores the pace. Whole cycles of 0.3 seconds fill the time, at least one: 1 second gives 2,
   * because 0.9 / (0.1 + 0.2) falls just below 3 in floating point, so the mark 0.8 comes at 0.6
   * and the end at 0.7.
   */
  shakeCharge(body: Node, seconds: number, report?: Report): Tween<Node> {
    return tween(body)
      .to(0.1, { x: -5, y: 0 })
      .to(0.2, { x: 5, y: 0 })
      .repeat(Math.max(1, Math.floor((seconds - 0.1) / (0.1 + 0.2))))
      .call(() => report?.(0.8))
      .to(0.1, { x: 0, y: 0 })
      .call(() => report?.(1))
      .start();
  }

  repeatRotation(body: Node, seconds: number, report?: Report): void {
    // The parts follow the pace, but `seconds` is taken as real time, so a faster pace fits in
    // more cycles: with 1 second, a pace of 1 gives floor(0.69 / 0.24) = 2 and a pace of 0.5 gives
    // floor(0.845 / 0.12) = 7.
    const scale = this.actionScale;
    const [stretch, left, right, settle] = [0.3 * scale, 0.08 * scale, 0.16 * scale, 0.01 * scale];
    const cycles = Math.max(1, Math.floor((seconds - stretch - settle) / (left + right)));
    tween(body)
      .to(stretch, sized(0.92, 1.16))
      .then(tween(body).to(left, { angle: 6 }).to(right, { angle: -6 }).repeat(cycles))
      .to(settle, REST)
      .call(() => report?.(1))
      .start();
  }

  skillShoot2(unit: Node, target: Vec2, body: Node, report?: Report): Tween<Node> {
    const { cos, sin } = direction(unit, target);
    return this.paced(body)
      .then(this.lean(body, 0.08, { x: 16 * cos, y: 16 * sin }, "quartOut"))
      .call(() => report?.(0.6))
      .then(this.lean(body, 0.16, { x: -9 * cos, y: -9 * sin }, "quartIn"))
      .call(() => report?.(0.8))
      .to(0.08, { ...REST, angle: 0 }, { easing: "quartOut" })
      .call(() => report?.(1))
      .start();
  }

  zoomOutRecover(body: Node, report?: Report): void {
    this.finish(this.paced(body).to(0.3, sized(0.5)).to(0.01, sized(1.4)).to(0.1, sized(1)), report);
  }

  /** Sweeps a third of a circle through the target's direction. */
  drawSector(unit: Node, body: Node, target: Vec2, report?: Report): void {
    // Starts 60 degrees to the left of the aim and turns clockwise by 120: with the target
    // straight above, from 150 to 30 degrees, or from about (-52, 30) to (52, 30).
    const from = direction(unit, target).radians + Math.PI / 3;
    const onArc = (share: number) => this.getCirclePos(REST, 60, from - ((2 * Math.PI) / 3) * share, { x: 0, y: 0 });
    const sweep = (_: Node, share: number): void => {
      const { x, y } = onArc(share);
      body.setPosition(x, y);
    };
    // The middle step animates no property; it only lends its time to `sweep`, which sets the
    // place itself, because a plain step would cut straight across the arc.
    const motion = this.paced(body)
      .to(0.1, onArc(0))
      .call(() => report?.(0.2))
      .to(0.02, {}, { onUpdate: sweep })
      .to(0.1, { x: 0, y: 0 });
    this.finish(motion, report);
  }

  hardPoundGround(body: Node, report?: Report): void {
    const leap = this.paced(body).to(0.3, { x: 0, y: 120, ...sized(1.4, 1.2), angle: 12 });
    this.finish(leap.to(0.01, { ...REST, angle: 0 }), report);
  }

  /** `to` lies in the space of the node's parent. */
  rushToTarget(node: Node, to: Vec2, back: boolean, report?: Report): void {
    const motion = this.paced(node).to(0.2, { x: to.x, y: to.y });
    // The way back leads to 0, 0, which is home for a body but the map's origin for a unit.
    if (back) motion.call(() => report?.(0.5)).to(0.3, { x: 0, y: 0 });
    this.finish(motion, report);
  }

  smoothDoubleBreath(body: Node, report?: Report): void {
    this.finish(this.paced(body).to(0.2, sized(1.1)).to(0.2, sized(1)).to(0.2, sized(1)), report);
  }

  getCirclePos(centre: Vec2, radius: number, radians: number, out: Vec2): Vec2 {
    out.x = centre.x + Math.cos(radians) * radius;
    out.y = centre.y + Math.sin(radians) * radius;
    return out;
  }

  private paced(node: Node): Tween<Node> {
    // `actionScale` multiplies durations while `speed` divides them, hence the inverse; the scale
    // must not be 0.
    return tween(node).speed(1 / this.actionScale);
  }

  private fall(unit: Node, start: Vec2, scale: number): Tween<Node> {
    return tween(unit).to(0, { x: start.x, y: start.y, ...sized(scale) });
  }

  /** The place is eased, the stretch is not. */
  private lean(body: Node, seconds: number, to: Vec2, easing: Pose[6]): Tween<Node> {
    return tween(body).parallel(tween(body).to(seconds, to, { easing }), tween(body).to(seconds, sized(0.92, 1.08)));
  }

  private through(body: Node, poses: Pose[], report?: Report): Tween<Node> {
    // The calls below extend this same tween, so their results need not be kept.
    const motion = this.paced(body);
    for (const [seconds, x, y, scaleX, scaleY, angle, easing, mark] of poses) {
      motion.to(seconds, { x, y, scaleX, scaleY, angle }, { easing });
      if (mark) motion.call(() => report?.(mark));
    }
    return motion;
  }

  private finish(motion: Tween<Node>, report?: Report): void {
    motion.call(() => report?.(1)).start();
  }
}
