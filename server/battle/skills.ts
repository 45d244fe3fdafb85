/*
 * Carries out a general's active skill: whom it reaches, when it lands and what it leaves behind.
 * The effects come from the rules in `own` and `kinds`, the timing from the skill table.
 * `performSkill` fixes the targets and tells the client at once, then puts the hits on the field's
 * schedule; `affect` adds the rest with the first hit. The scheduled hits and the end of the skill
 * share the cast's id in `caster.casting` and do nothing once it has changed.
 */
import { BattleCmd, HurtFromType, HurtType } from "#battle/battle_const";
import type { SkillInfo } from "#battle/commands";
import { SkillEffectType } from "#battle/shows/skills/skill_const";
import { MAP_COL, type Tile } from "#battle/grid";
import { serverTable } from "../tables";
import { type Body, centreOf, distanceTo, gapBetween, least } from "./body";
import { type Field, pairOf } from "./field";
import { byChance, heal, hurt, plainHit } from "./hurts";
import { breakthroughsOf, fighters, marksOf } from "./marks";
import { crowdAround } from "./paths";
import { FRAME_RATE, framesOf } from "./setup";
import { addStatus, burning, poisoned, purify, shieldFor, type StatusRule } from "./statuses";

/**
 * May name a body twice or leave out the one aimed at; `performSkill` puts that one first and
 * removes duplicates.
 */
type Who = (field: Field, caster: Body, target: Body) => Body[];

interface SkillRule {
  /** Whom it reaches. */
  who: Who;
  /** In the caster's blows, spread over its hits. */
  hurt?: number;
  dtype?: HurtType;
  heal?: number;
  energy?: number;
  /** A share of the hit points of each target, or with `taunts` of the caster. */
  shield?: number;
  /**
   * Turns the enemies reached on the caster, and moves the shield from them to him.
   */
  taunts?: boolean;
  statuses?: StatusRule[];
  /** It takes time to reach its targets, whatever its row shows. */
  flies?: boolean;
  /** It crosses so many tiles, and hurts whomever it meets on the way. */
  drifts?: number;
  /** The caster leaps at the farthest enemy first. */
  rushes?: boolean;
}

const one: Who = (_field, _caster, target) => [target];
const allies: Who = (field, caster) => field.generalsWith(caster);
const aroundCaster: Who = (field, caster) => field.enemiesAround(caster, caster, caster.radius + 2.5);
const aroundTarget: Who = (field, caster, target) => field.enemiesAround(caster, centreOf(target), 3);
const nearestFour: Who = (field, caster) =>
  field
    .enemiesOf(caster)
    .sort((a, b) => gapBetween(caster, a) - gapBetween(caster, b))
    .slice(0, 4);
const HALF_WIDTH = 1;
/**
 * The circles lie one tile apart and overlap, so an enemy can turn up several times. The length is
 * fixed, however far away the target is.
 */
const inLine =
  (length: number): Who =>
  (field, caster, target) =>
    wayTowards(caster, target, length).flatMap((point) => field.enemiesAround(caster, point, HALF_WIDTH));

/** A point for each tile of the straight way to the target and beyond it. */
function wayTowards({ col, row }: Body, target: Body, length: number): Tile[] {
  const to = centreOf(target);
  // The points start one tile from the caster. With the target 3 columns and 4 rows away they lie
  // 0.6 and 0.8 further each time.
  const angle = Math.atan2(to.row - row, to.col - col);
  return Array.from({ length }, (_, i) => ({ col: col + Math.cos(angle) * (i + 1), row: row + Math.sin(angle) * (i + 1) }));
}

/** In a second; the skill table counts in them. */
const TICKS = 60;
const WIDE = 1.6;
const SINGLE = 2.4;
const slowed: StatusRule = { type: "move_speed_percent", secs: 2, args: [-2000] };
const spurred: StatusRule = { type: "atk_speed_percent_cover", secs: 6, args: [1500] };

/** By the kind of a general's skill. */
const kinds: Record<string, SkillRule> = {
  taunt: { who: aroundCaster, taunts: true, shield: 0.12 },
  guard: { who: allies, shield: 0.1 },
  smash: { who: one, hurt: WIDE, statuses: [{ type: "dizzy", secs: 2 }] },
  quake: { who: aroundCaster, hurt: WIDE, statuses: [slowed] },
  sweep: { who: aroundCaster, hurt: WIDE },
  thrust: { who: one, hurt: SINGLE },
  charge: { who: inLine(7), hurt: WIDE },
  combo: { who: one, hurt: SINGLE },
  arrow: { who: one, hurt: SINGLE },
  volley: { who: one, hurt: SINGLE },
  rain: { who: aroundTarget, hurt: WIDE },
  heal: { who: allies, heal: WIDE },
  inspire: { who: allies, energy: 30, statuses: [spurred] },
  rage: { who: allies, energy: 40, statuses: [spurred] },
  blaze: { who: aroundTarget, hurt: 1.1, statuses: [burning] },
  confuse: {
    who: aroundTarget,
    hurt: WIDE,
    statuses: [
      { type: "disarm", secs: 1 },
      { type: "atk_speed_percent_cover", secs: 3, args: [-1500] },
    ],
  },
  thunder: { who: nearestFour, hurt: WIDE, dtype: HurtType.REAL },
};

/** The skills that are of no common kind, by general. */
const own: Record<number, SkillRule> = {
  202009: { who: aroundCaster, hurt: WIDE, rushes: true },
  202012: { who: one, hurt: WIDE, drifts: 12 },
  203001: { who: aroundTarget, hurt: WIDE, flies: true },
  203005: { who: inLine(12), hurt: WIDE },
  203009: { who: one, hurt: WIDE, statuses: [{ type: "jn203009_frozen", secs: 2, sting: 0.3 }] },
  203010: { who: inLine(12), hurt: WIDE, flies: true },
  203012: { who: aroundTarget, hurt: 1.2, statuses: [poisoned] },
};

/**
 * A general's own rule goes before the one for his kind. Without either the result is undefined,
 * which `performSkill` does not allow for.
 */
const skillRuleOf = (gid: number): SkillRule | undefined => own[gid] ?? kinds[fighters.get(gid)?.active[1] ?? ""];

const { SELF_LOOP, TARGET_LOOP, SCENE_LOOP, LX_LOOP, ZD_SINGLE_ONCE_SHOOT, ZD_SCENE_INTERVAL_SHOOT } = SkillEffectType;
const looping = new Set<number | undefined>([SELF_LOOP, TARGET_LOOP, SCENE_LOOP, LX_LOOP]);

/** The frames that a shot needs. */
export const flightOf = (from: Body, to: Body): number => Math.round(distanceTo(centreOf(from).col, centreOf(from).row, to) / 1.8);

/** Spends a general's energy on his skill, timed as the client shows it. */
export function performSkill(field: Field, caster: Body, aimedAt: Body): void {
  const type = serverTable("info_generals")[caster.template]!.skill;
  const { singSecs = 0, effectType = 0, effectParams } = serverTable("info_skill")[type]!;
  const rule = skillRuleOf(caster.template)!;
  // The leap comes first because it moves the caster: the targets, the position sent and the
  // flight all depend on where he lands.
  const target = rule.rushes ? rush(field, caster, aimedAt) : aimedAt;
  // The client turns towards the first.
  const targets = rule.who === allies ? allies(field, caster, target) : [...new Set([target, ...rule.who(field, caster, target)])];

  // Marks this cast; what is scheduled below compares it before acting.
  const id = (caster.casting = field.newId());
  const skillInfo: SkillInfo = { tids: targets.map((body) => body.id), pos: pairOf(rule.rushes ? caster : centreOf(targets[0]!)) };
  for (const n of breakthroughsOf(caster)) skillInfo[`tp${n}`] = 1;
  field.emit(BattleCmd.PerformSkill, { caster: caster.id, id, type, skillInfo });
  field.setEnergy(caster, 0);

  // Relies on the order of the enum: whatever lies between these two values counts as a shot.
  const flies = rule.flies || (effectType >= ZD_SINGLE_ONCE_SHOOT && effectType <= ZD_SCENE_INTERVAL_SHOOT);
  // With half a second of singing and a shot over 9 tiles: 4 + 5 + 5, so the first hit lands in 14
  // frames.
  const first = 4 + framesOf(singSecs) + (flies ? flightOf(caster, target) : 0);
  const hits = effectParams?.times ?? (looping.has(effectType) ? 3 : 1);
  // An interval of 12 ticks gives 2 frames. One of 2 ticks would round to 0 and drop all hits into
  // the same frame, hence the minimum of 1.
  const gap = effectParams ? Math.max(1, framesOf(effectParams.interval / TICKS)) : 5;
  const strike = (victim: Body): void => {
    // Worked out when the hit lands. The rule's damage is for the whole skill, so with three hits
    // `WIDE` gives about 0.53 blows each.
    const hit = plainHit(field, caster, rule.hurt! / hits, HurtFromType.SKILL, id);
    hurt(field, victim, byChance(field, { ...hit, dtype: rule.dtype }, victim));
  };
  for (let i = 0; i < hits; i++) {
    field.after(first + i * gap, () => {
      if (caster.casting !== id) return;
      // A drifting skill strikes nobody directly; the wave hurts those it meets, starting from
      // where the caster stands now.
      if (rule.drifts) drift(field, caster, wayTowards(caster, target, rule.drifts), strike);
      else if (rule.hurt) targets.forEach(strike);
      // Once for the whole skill, and after the direct blows, so that whoever falls to the first
      // one gets no status.
      if (i === 0) affect(field, caster, rule, targets);
    });
  }
  // Two frames beyond the last hit, so the cast's id is still valid when that lands. Three hits
  // from frame 4 with a gap of 5 give 16; a single quick one is stretched to 9.
  const length = Math.max(FRAME_RATE - 1, first + (hits - 1) * gap + 2);
  field.after(length, () => caster.casting === id && field.endSkill(caster, false));
  caster.readyAt = field.frame + length + 1;
}

/** Tiles a second, as fast as the wave is seen to run. */
const DRIFT_SPEED = 15;

/**
 * Each point of the way gets its own moment: the first tile after 1 frame, the twelfth after 8.
 * `met` is shared by all of them, so one wave strikes an enemy once. They don't look at `casting`,
 * so a wave runs on after the cast has ended.
 */
function drift(field: Field, caster: Body, way: Tile[], strike: (victim: Body) => void): void {
  const met = new Set<Body>();
  for (const [i, point] of way.entries()) {
    field.after(framesOf((i + 1) / DRIFT_SPEED), () => {
      for (const enemy of field.enemiesAround(caster, point, HALF_WIDTH)) {
        if (!met.has(enemy)) strike(enemy);
        met.add(enemy);
      }
    });
  }
}

/** All that a skill does beside hurting. */
function affect(field: Field, caster: Body, rule: SkillRule, targets: Body[]): void {
  const living = targets.filter(({ dead }) => !dead);
  for (const target of living) {
    if (rule.heal) {
      heal(field, target, caster.blow * rule.heal);
      purify(field, target);
    }
    // The caster is among his own allies, but his energy has just been spent and must not be
    // refilled by his own skill.
    if (rule.energy && target !== caster) field.setEnergy(target, target.energy + rule.energy);
    if (rule.taunts) target.taunt = { by: caster, until: field.frame + framesOf(4) };
    for (const status of rule.statuses ?? []) addStatus(field, target, caster, status);
  }
  // A taunting caster gets his shield even when none of his targets is left alive.
  if (rule.shield) for (const body of rule.taunts ? [caster] : living) addStatus(field, body, caster, shieldFor(body, rule.shield, 6));
  for (const mark of marksOf(caster)) mark.skill?.({ field, self: caster }, living);
}

const RUSH = 9;

/** Puts the caster beside the farthest enemy unit that he can leap at, and tells who that is. */
function rush(field: Field, caster: Body, aimedAt: Body): Body {
  const units = field.enemiesAround(caster, caster, RUSH).filter(({ isUnit }) => isUnit);
  // The negative gap makes the least the farthest. With no unit within reach the original aim
  // stays.
  const target = least(units, (unit) => -gapBetween(caster, unit)) ?? aimedAt;
  const crowd = crowdAround(field, caster);
  const places: (Tile & { cost: number })[] = [];
  for (const [at, others] of crowd.entries()) {
    const [col, row] = [at % MAP_COL, Math.floor(at / MAP_COL)];
    // Leaves out tiles under a building and those from which the target would be out of range.
    if (field.buildingAt(col, row) || distanceTo(col, row, target) - caster.radius > caster.range) continue;
    // Another body on the tile weighs as much as ten tiles of distance: an empty place 8 tiles
    // away costs 8, a shared one 2 tiles away 12.
    places.push({ col, row, cost: others * 10 + distanceTo(col, row, caster) });
  }
  // If no place fits, the caster stays where he is and still turns to the target.
  const { col, row } = least(places, ({ cost }) => cost) ?? caster;
  Object.assign(caster, { col, row });
  field.emit(BattleCmd.PosUpdate, { id: caster.id, pos: [col, row] });
  field.aim(caster, target);
  return target;
}
