/*
 * Turns a barrel towards the current target on each heartbeat and, apart from that, plays each
 * shot as a chain. `attack` fixes the goal and runs the recoil, `doHit` launches the shell from
 * within that motion, and `flyEnd` shows the burst and the wounds on arrival. Aiming changes only
 * the barrel's angle and recoil only its position, so both can run together.
 */
import { GameConst } from "#core/settings/game_const";
import { tween, type Tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { FightSide } from "../../game_obj_const";
import { GRID_WIDTH } from "../../grid";
import { MapUtil } from "../../map_util";
import { BattleEffectManager } from "../../shows/battle_effect_manager";
import { BattleObjectLayer } from "../battle_object_layer";
import type { FightObject } from "../fight_object";
import { Building } from "./building";
import { Defence } from "./defence";

/** Where the barrel rests on its base. */
const PIVOT = { x: 0, y: 14 } as const;
const RECOIL = 4;

/** A cannon: its barrel follows the target, and its shell bursts where the target stood. */
@component("Turret")
export class Turret extends Defence {
  private muzzle?: Node;
  private skillArgs?: readonly number[];
  private turning?: Tween<Node>;

  get performEffNode(): Node | undefined {
    return this.muzzle;
  }

  override start(): void {
    super.start();
    // Outside a battle `muzzle` and `skillArgs` stay undefined, which `replayEffect` and `flyEnd`
    // both accept.
    if (!GameConst.IS_IN_BATTLE) return;
    this.muzzle = this.keepEffect(this._performEffect, this.spBuilding.node);
    this.muzzle?.setPosition(0, -20);
    this.skillArgs = this._info?.kwargs?.skill_args;
  }

  override attack(target: FightObject): void {
    const goal = target.node.position;
    const radians = MapUtil.getRadian2(this.node.x, this.node.y, goal.x, goal.y);
    // A point on the line of fire through the pivot. For a target straight to the right, -4 gives
    // (-4, 14) and 4 gives (4, 14).
    const along = (distance: number): Vec2 => ({ ...MapUtil.getForwardPos2(PIVOT, radians, distance) });
    tween(this.spBuilding.node)
      .speed(1 / Building.timeScale)
      .to(0.3, along(-RECOIL))
      .to(0.1, along(RECOIL))
      .call(() => this.doHit(goal))
      .to(0.2, PIVOT)
      .start();
  }

  override targetChange(target: FightObject | undefined): void {
    super.targetChange(target);
    if (this.isDie) return;
    // A turn back that is still running would go on changing the angle that `lockAt` sets.
    this.turning?.stop();
    if (target) this.lockAt(target);
    else this.turnBack();
  }

  override battleHeartbeat(dt: number): void {
    super.battleHeartbeat(dt);
    if (this.curTarget && !this.isDie) this.lockAt(this.curTarget);
  }

  protected override initBuildingRes(): void {
    super.initBuildingRes();
    this.spBuilding.node.setPosition(PIVOT.x, PIVOT.y);
  }

  private doHit(goal: Vec2): void {
    this.playAtkSound();
    this.replayEffect(this.muzzle);
    BattleEffectManager.ins.onObjShoot2Pos(this, goal, "tx_jn_ty_paota_zd", true, PIVOT, 0, () => this.flyEnd(goal));
  }

  private flyEnd(at: Vec2): void {
    BattleEffectManager.ins.playSceneOnceEffect(this, "tx_jn_ta_huo_sj", at, { x: 2, y: 2 });
    // The first skill argument counts in tiles; without it the burst reaches one tile.
    const radius = GRID_WIDTH * (this.skillArgs?.[0] ?? 1);
    // Searches around the goal and not around the target: a general who has left the circle is
    // spared, and others inside it are hit.
    for (const general of BattleObjectLayer.ins?.getGeneralsInCircle(at, radius, FightSide.SideAttack) ?? []) {
      general.clientHurt(this, "tx_jn_ty_paota_sj", true, false);
    }
  }

  /** Unturned, the barrel points down the screen. */
  private lockAt({ node }: FightObject): void {
    // A target straight below lies at -90 degrees and gives 0; one level with the pivot on the
    // right gives 90.
    this.spBuilding.node.angle = MapUtil.rad2Angle(MapUtil.getRadian2(this.node.x, this.node.y + PIVOT.y, node.x, node.y)) + 90;
  }

  private turnBack(): void {
    // Swings 5 degrees past the rest position to either side before it settles, 0.5 seconds in
    // all.
    this.turning = tween(this.spBuilding.node)
      .to(0.2, { angle: 0 })
      .to(0.1, { angle: -5 })
      .to(0.1, { angle: 5 })
      .to(0.1, { angle: 0 })
      .start();
  }
}
