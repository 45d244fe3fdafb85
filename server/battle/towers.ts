/*
 * Runs one turn of a tower: `actAsTower` picks a target, sets when the tower acts next, announces
 * the attack and hands over to the `fire` of its template's rule. Some rules take effect at once,
 * others queue their effect with `field.after`, so it lands some frames later. The tower's
 * `blowsAtTarget` links the two halves: it is raised before `fire`, and the ice and fire rules
 * read it.
 */
import { BattleCmd } from "#battle/battle_const";
import { serverTable } from "../tables";
import { type Body, centreOf, type Kind, nearest, reaches, weakest } from "./body";
import type { Field } from "./field";
import { heal, hurt, plainHit } from "./hurts";
import { FRAME_RATE } from "./setup";
import { flightOf } from "./skills";
import { addStatus, isDisarmed, isStopped } from "./statuses";

interface TowerRule {
  /** Between two attacks; 1 by default. */
  seconds?: number;
  /** Whom it turns to; by default the nearest enemy of the kind that it prefers, as long as that one is in range. */
  choose?(field: Field, tower: Body): Body | undefined;
  /**
   * The count already includes this attack: with `PER` at 5, fire deals 1 blow on attacks 1 to 5,
   * 2 on 6 to 10, and 3 from the 11th on.
   */
  fire(field: Field, tower: Body, target: Body): void;
}

const BLAST = 3;
/** Attacks at one target after which ice freezes and fire grows. */
const PER = 5;

const strike = (field: Field, tower: Body, target: Body, blows: number): void => hurt(field, target, plainHit(field, tower, blows));

/** By template: bow, cannon, ice, fire, thunder, taoist. */
const towers: Record<number, TowerRule> = {
  1002: { fire: (field, tower, target) => field.after(2 + flightOf(tower, target), () => strike(field, tower, target, 1)) },
  1003: {
    fire(field, tower, target) {
      // The ball lands where the target stood.
      const place = centreOf(target);
      // Who is hit is settled on landing: a target that has left the place is spared, and an enemy
      // that has come there since is struck.
      field.after(4 + flightOf(tower, target), () => {
        for (const enemy of field.enemiesAround(tower, place, BLAST)) strike(field, tower, enemy, 1);
      });
    },
  },
  1004: {
    fire(field, tower, target) {
      strike(field, tower, target, 1);
      // Follows the blow, because `addStatus` gives nothing to the dead.
      if (tower.blowsAtTarget % PER === 0) addStatus(field, target, tower, { type: "frozen", secs: 1.5 });
    },
  },
  1005: { fire: (field, tower, target) => strike(field, tower, target, Math.min(3, Math.ceil(tower.blowsAtTarget / PER))) },
  1006: { seconds: 2, fire: (field, tower, target) => strike(field, tower, target, 2) },
  1007: {
    choose: (field, tower) =>
      weakest(
        field.bodies.filter(
          (own) => own.side === tower.side && !own.dead && own.kind !== "wall" && own.hp < own.maxHp && reaches(tower, own),
        ),
      ),
    fire: (field, tower, target) => field.after(2, () => heal(field, target, tower.blow * 2)),
  },
};

/** By `attackHabbit` of the table. */
const PREFERRED: (Kind | undefined)[] = [undefined, "general", "soldier"];

function chooseEnemy(field: Field, tower: Body): Body | undefined {
  const { target, template } = tower;
  // A habit of 0 or none gives undefined, which matches no kind, so everything in range stays a
  // choice.
  const preferred = PREFERRED[serverTable("info_building")[template]!.attackHabbit ?? 0];
  const inRange = field.enemiesOf(tower).filter((enemy) => reaches(tower, enemy));
  const liked = inRange.filter(({ kind }) => kind === preferred);
  const choices = liked.length ? liked : inRange;
  // Keeps its target while that is still among the choices; a tower preferring generals thus drops
  // a soldier once a general is in range.
  return target && choices.includes(target) ? target : nearest(tower, choices);
}

export function actAsTower(field: Field, tower: Body): void {
  const { seconds = 1, choose = chooseEnemy, fire } = towers[tower.template] ?? towers[1002]!;
  const target = isStopped(tower) || isDisarmed(tower) ? undefined : choose(field, tower);
  field.aim(tower, target);
  // Without a target, also when stopped or disarmed, it looks again after 3 frames instead of
  // waiting out a full interval.
  tower.readyAt = field.frame + (target ? seconds * FRAME_RATE : 3);
  if (!target) return;
  field.emit(BattleCmd.Attack, { id: tower.id, tid: target.id, extra: { atkCnt: ++tower.blowsAtTarget } });
  fire(field, tower, target);
}
