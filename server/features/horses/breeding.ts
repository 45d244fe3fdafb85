/** How a horse's numbers follow from its kind, level, stars and stage, and how its effects are rolled. */
import { getFloorValue } from "#core/data/map_tools";
import { int64ToNumArr } from "#core/text/number_text";
import { random } from "#engine/time/time";
import type { HorsePassiveSkill, HorseRecord } from "#horses/schema";
import { serverTable } from "#server/tables";

/** Throws a die with so many sides, from 0. */
export type Die = (sides: number) => number;
const chance: Die = (sides) => Math.floor(random() * sides);

export const MAX_EFFECT_LV = 10;

export const horseMisc = () => serverTable("info_horse_misc")[1]!;
export const kindOf = ({ tmpId }: { tmpId: number }) => serverTable("info_horse")[tmpId]!;
export const effectsOf = (horse: HorseRecord): HorsePassiveSkill[] => horse.passiveSkills.filter(({ id }) => id);

export const effectAt = ({ uid, id, qua }: Omit<HorsePassiveSkill, "lv" | "args">, lv: number): HorsePassiveSkill => ({
  ...{ uid, id, qua, lv },
  args: [100 * serverTable("info_horse_buff")[id]!.quaPropMapArr[lv]![qua]!],
});

/** An effect of at most this quality that is not among the others yet. */
export function rollEffect(uid: string, best: number, others: readonly HorsePassiveSkill[], die = chance): HorsePassiveSkill {
  const qualities = [2, 3, 4, 5, 8].filter((quality) => quality <= best);
  const qua = qualities[die(qualities.length)]!;
  const ids = Object.keys(serverTable("info_horse_buff")).filter((id) => !others.some((other) => other.id === id && other.qua === qua));
  return effectAt({ uid, id: ids[die(ids.length)]!, qua }, 1);
}

/** Works out all that follows from the level, the stars, the stage and the effects. */
export function reckon(horse: HorseRecord): HorseRecord {
  const kind = kindOf(horse);
  const stage = serverTable("info_horse_awaken_level")[horse.awakenLv]!;
  const lv = getFloorValue(horse.lv, horseMisc().lvSkillLvMap)!;
  horse.qua = kind.quality + stage.quaAdd;
  const { baseAtt, baseAttUp } = serverTable("info_horse_quality")[horse.qua]!;
  const base = baseAtt + baseAttUp * horse.stars;
  horse.atk = base + (baseAtt / 25) * (horse.lv - 1);
  horse.hp = base + (baseAtt / 20) * (horse.lv - 1);
  const skills = serverTable("info_horse_skill");
  horse.activeSkills = kind.skillList.map((id) => ({
    id,
    lv,
    args: skills[id]!.lvPropMapArr[stage.skillAddKey]![lv]!.map((value) => value * 100),
  }));
  const effects = effectsOf(horse);
  horse.passiveSkills = Array.from(
    { length: horseMisc().initMaxHorseSkills + stage.buffSlotAdd },
    (_, i) => effects[i] ?? { uid: "", id: "", qua: 0, lv: 0, args: [] },
  );
  const ofEffects = effects.reduce((sum, { args }) => sum + args[0]! / 10, 0);
  horse.force = int64ToNumArr(
    (horse.atk + horse.hp) * 20 + skills[kind.skillList[0]!]!.skillForce * lv + ofEffects + horse.awakenLv * 4000,
  );
  return horse;
}

/** A horse that nobody owns yet: an offer, a preview. It has one effect, and another for each star as far as there is room. */
export function makeHorse(tmpId: number, { lv = 1, stars = 0, awakenLv = 0, die = chance } = {}): HorseRecord {
  const horse = reckon({
    ...{ hid: "", tmpId, qua: 0, lv, stars, atk: 0, hp: 0, force: [0, 0], awakenLv, hookTs: 0 },
    ...{ activeSkills: [], passiveSkills: [], lockSkills: [], washedSkills: [] },
  });
  const effects: HorsePassiveSkill[] = [];
  while (effects.length < Math.min(stars + 1, horse.passiveSkills.length))
    effects.push(effectAt(rollEffect(`${effects.length + 1}`, horse.qua, effects, die), 1 + die(Math.min(stars + 1, MAX_EFFECT_LV))));
  return reckon({ ...horse, passiveSkills: effects });
}

/** The feed that its levels have cost. */
export function feedSpent(horse: HorseRecord): number {
  let sum = 0;
  for (let lv = 1; lv < horse.lv; lv++) sum += levelCost(horse, lv)!;
  return sum;
}

export const levelCost = (horse: HorseRecord, lv = horse.lv): number | undefined =>
  serverTable("info_horse_level")[lv]?.[`cost_${kindOf(horse).quality}`];

/** The feed for giving it up. */
export const feedRefund = (horse: HorseRecord): number => serverTable("info_horse_quality")[horse.qua]!.breakAmount + feedSpent(horse);
