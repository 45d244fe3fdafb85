import { BattleCmd } from "#battle/battle_const";
import type { AttackExtra } from "#battle/commands";
import { FightSide } from "#battle/game_obj_const";
import { isDefenceTile, type Tile } from "#battle/grid";
import { type Body, gapBetween, MOVE_SPEED, NEAR, nearest, reaches } from "./body";
import { type Field, pairOf } from "./field";
import { byChance, hurt, plainHit } from "./hurts";
import { marksOf } from "./marks";
import { findWay } from "./paths";
import { FRAME_RATE } from "./setup";
import { flightOf, performSkill } from "./skills";
import { isDisarmed, isSilenced, isStopped } from "./statuses";

/** A defender at his post sees an enemy who comes so near. */
const WATCH = 8;
/** Frames until a unit with nothing to do looks again. */
const IDLE = 4;
/** Steps that a unit spends on finding room once it could strike. */
const PATIENCE = 4;
const ENERGY_FOR_BLOW = 15;

/** A general or a soldier whose time has come ends its step, and then walks on, strikes or performs its skill. */
export function actAsUnit(field: Field, unit: Body): void {
  const hasWalked = !!unit.next;
  if (unit.next) {
    Object.assign(unit, unit.next, { next: undefined });
    field.emit(BattleCmd.PosUpdate, { id: unit.id, pos: pairOf(unit) });
  }
  if (isStopped(unit)) return;

  const enemy = chooseEnemy(field, unit);
  if (!enemy) return idle(field, unit);
  const inRange = reaches(unit, enemy);
  if (!inRange) unit.shuffles = 0;
  else if ((!hasWalked && enemy === unit.target) || unit.shuffles++ >= PATIENCE) return attack(field, unit, enemy);

  const way = findWay(field, unit, enemy);
  if (!way) return idle(field, unit);
  const obstacle = way.map(({ col, row }) => field.buildingAt(col, row)).find(Boolean);
  if (!way[0] || (inRange && obstacle)) return attack(field, unit, enemy);
  if (obstacle && reaches(unit, obstacle)) return attack(field, unit, obstacle);
  field.aim(unit, enemy);
  // The client times a run from the tile that it was told last, so a first step tells that one too.
  if (!hasWalked) field.emit(BattleCmd.PosUpdate, { id: unit.id, pos: pairOf(unit) });
  walk(field, unit, way[0]);
}

function chooseEnemy(field: Field, unit: Body): Body | undefined {
  const { taunt, target } = unit;
  if (taunt && !taunt.by.dead && field.frame < taunt.until) return taunt.by;
  if (target && !target.dead && target.kind !== "wall" && reaches(unit, target)) return target;
  const enemy = nearest(unit, field.enemiesOf(unit));
  if (unit.side === FightSide.SideAttack) return enemy;
  if (enemy && (reaches(unit, enemy) || (isDefenceTile(enemy.row, enemy.col) && gapBetween(unit, enemy) <= WATCH))) field.isCalm = false;
  return field.isCalm ? undefined : enemy;
}

function idle(field: Field, unit: Body): void {
  field.aim(unit, undefined);
  unit.readyAt = field.frame + IDLE;
}

function walk(field: Field, unit: Body, next: Tile): void {
  const length = next.col !== unit.col && next.row !== unit.row ? Math.SQRT2 : 1;
  unit.next = next;
  unit.walked += length;
  unit.readyAt = field.frame + Math.floor((FRAME_RATE * length) / MOVE_SPEED);
  field.emit(BattleCmd.PosMoveDistance, { id: unit.id, mdst: Math.round(unit.walked), npos: pairOf(next) });
}

function attack(field: Field, self: Body, other: Body): void {
  self.shuffles = 0;
  field.aim(self, other);
  if (self.energy >= 100 && other.kind !== "wall" && !isSilenced(self)) return performSkill(field, self, other);
  if (isDisarmed(self)) return void (self.readyAt = field.frame + 1);

  // Words float only for what generals do: with a dozen soldiers' blows they would fill the screen.
  const isGeneral = self.kind === "general";
  const plain = plainHit(field, self, 1);
  const hit = isGeneral ? byChance(field, plain, other) : plain;
  const blow = { field, self, other, hit };
  const marks = self.count("blows") % 3 ? [] : marksOf(self);
  const extra: AttackExtra = Object.assign({ atkCnt: ++self.blowsAtTarget }, ...marks.map((mark) => mark.swing?.(blow)));
  field.emit(BattleCmd.Attack, { id: self.id, tid: other.id, extra });
  field.setEnergy(self, self.energy + ENERGY_FOR_BLOW);
  self.readyAt = field.frame + FRAME_RATE;

  const isShot = self.range > NEAR;
  field.after(isShot ? 2 + flightOf(self, other) : 3, () => {
    // An arrow outlives its archer.
    if (other.dead || (self.dead && !isShot)) return;
    for (const mark of marks) mark.strike?.(blow);
    if (isGeneral && other.count("hits") % 3 === 0)
      for (const mark of marksOf(other)) mark.struck?.({ field, self: other, other: self, hit });
    hurt(field, other, hit);
    if (!self.dead) for (const mark of marks) mark.landed?.(blow);
  });
}
