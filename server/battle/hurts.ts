import { BattleCmd, HurtFromType, HurtType, MechanismType } from "#battle/battle_const";
import type { HurtExtra } from "#battle/commands";
import { FightSide } from "#battle/game_obj_const";
import type { Body, Status } from "./body";
import type { Field } from "./field";
import { FRAME_RATE } from "./setup";
import { absorb, removeStatuses } from "./statuses";

/** Something that is about to hurt. */
export interface Hit {
  /** An object, a skill or a status, as `dfrom` says. */
  from: number;
  dfrom: HurtFromType;
  /** Whose attributes count. */
  by?: Body;
  amount: number;
  /** Bits of `MechanismType`. */
  mecha: number;
  /** True damage passes shields. */
  dtype?: HurtType;
  invin?: boolean;
  cExt?: HurtExtra;
}

const ENERGY_FOR_HIT = 5;

/** A hit of so many of a body's blows, give or take a tenth. */
export const plainHit = (field: Field, by: Body, blows: number, dfrom = HurtFromType.Attack, from = by.id): Hit => ({
  from,
  dfrom,
  by,
  amount: by.blow * blows * (0.9 + field.roll(201) / 1000),
  mecha: 0,
});

/** One in twenty misses a unit, three are critical. */
export function byChance(field: Field, hit: Hit, victim: Body): Hit {
  const luck = field.roll(20);
  if (luck < 3) return { ...hit, amount: hit.amount * 1.5, mecha: hit.mecha | MechanismType.CRIT };
  return luck === 3 && victim.isUnit ? { ...hit, mecha: hit.mecha | MechanismType.MISS } : hit;
}

/** The least that resistances leave of a hit. */
const LEAST = 0.5;

/**
 * What a general's attributes against the other's class and kingdom make of a hit: the striker's add to it, the victim's take
 * from it, unless it is true damage.
 */
function matchUp(by: Body, victim: Body, dtype: HurtType): number {
  if (by.side === victim.side) return 1;
  const sum = (own: Body, other: Body, suffix: string): number =>
    other.kinds.reduce((total, kind) => total + (own.attributes[kind + suffix] ?? 0), 0) / 10000;
  return Math.max(LEAST, 1 + sum(by, victim, "DAP") - (dtype === HurtType.REAL ? 0 : sum(victim, by, "DRP")));
}

export function hurt(field: Field, victim: Body, { amount, by, dtype = HurtType.Normal, ...hit }: Hit): void {
  if (victim.dead) return;
  const { id } = victim;
  const whole = hit.invin || hit.mecha & MechanismType.MISS ? 0 : Math.max(1, Math.round(amount * (by ? matchUp(by, victim, dtype) : 1)));
  const shieldVal = dtype === HurtType.REAL ? 0 : absorb(field, victim, whole);
  const val = whole - shieldVal;
  if (victim.kind === "general" && victim.side === FightSide.SideDefence) field.damage += whole;

  victim.hp -= val;
  if (victim.hp <= 0 && victim.layers > 1) {
    const broken = Math.min(victim.layers - 1, Math.floor(-victim.hp / victim.maxHp) + 1);
    victim.layers -= broken;
    victim.hp += broken * victim.maxHp;
    if (victim.layers < Infinity) field.show(victim, "bossHpLayer", { layer: victim.layers });
  }
  // The statistics count no more than there was to take.
  const counted = val + Math.min(0, victim.hp);
  victim.hp = Math.max(0, victim.hp);
  field.emit(BattleCmd.Hurt, { id, ...hit, dtype, val, hurt: counted, shieldVal });
  field.emit(BattleCmd.HpUpdate, { id, hp: victim.hp });

  if (victim.side === FightSide.SideDefence && (victim.isUnit || (!victim.hp && victim.kind !== "wall"))) field.isCalm = false;
  if (!victim.hp) die(field, victim, hit);
  else if (whole && hit.dfrom !== HurtFromType.STATUS) field.setEnergy(victim, victim.energy + ENERGY_FOR_HIT);
}

function die(field: Field, body: Body, { from, dfrom }: Pick<Hit, "from" | "dfrom">): void {
  field.endSkill(body, true);
  removeStatuses(field, body, () => true);
  body.dead = true;
  field.emit(BattleCmd.Die, { id: body.id, from, dfrom });
}

export function heal(field: Field, body: Body, amount: number): void {
  const val = Math.min(body.maxHp - body.hp, Math.round(amount));
  if (body.dead || !val) return;
  body.hp += val;
  field.emit(BattleCmd.Recover, { id: body.id, val });
  field.emit(BattleCmd.HpUpdate, { id: body.id, hp: body.hp });
}

/** A status hurts somebody. The client learns of it only after this frame's hurts, so a new one can't yet. */
export function hurtByStatus(field: Field, victim: Body, status: Status | undefined, amount: number): void {
  if (status && status.since < field.frame)
    hurt(field, victim, { from: status.id, dfrom: HurtFromType.STATUS, by: status.from, amount, mecha: 0 });
}

/** Lets a body's statuses hurt it each second, and ends those whose time is over. */
export function sufferStatuses(field: Field, body: Body): void {
  for (const status of body.statuses) {
    if (status.sting && (field.frame - status.since) % FRAME_RATE === 0) hurtByStatus(field, body, status, status.sting);
  }
  removeStatuses(field, body, ({ until }) => until <= field.frame);
}
