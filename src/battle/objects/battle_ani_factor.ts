import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";

export enum SkillPerformAction {
  SmoothBreath = 0,
  ShootAction = 1,
  ZoomOutRecover = 2,
  DrawSector = 3,
  HardPoundGround = 4,
  RushToTargetBack = 5,
  RushToTarget = 6,
}

type Report = (progress: number) => void;

/** The motions of units. */
export class BattleAniFactor {
  static readonly ins = new BattleAniFactor();

  performSkillChargeAction(_kind: number, _body: Node, _caster: Node, _target: Node, _seconds: number, report?: Report): void {
    report?.(1);
  }

  performSkillHitAction(_kind: number, _caster: Node, _body: Node, _target: Vec2, report?: Report): void {
    for (const progress of [0.2, 0.6, 1]) report?.(progress);
  }
}
