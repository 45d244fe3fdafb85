/*
 * What sets one general apart from the next. A mark belongs to one of his three breakthroughs and is there to be seen:
 * it changes little about who wins.
 */
import { HurtFromType, HurtType, MechanismType } from "#battle/battle_const";
import type { AttackExtra } from "#battle/commands";
import { chiefs } from "#generals/tables/roster/others";
import { roster } from "#generals/tables/roster/roster";
import { serverTable } from "../tables";
import { type Body, centreOf, weakest } from "./body";
import { type Field, pairOf } from "./field";
import { heal, type Hit, hurt, hurtByStatus, plainHit } from "./hurts";
import { addStatus, burning, poisoned, shieldFor, type StatusRule } from "./statuses";

export interface Moment {
  field: Field;
  self: Body;
}

/** A blow between the mark's bearer and another. */
export interface Blow extends Moment {
  other: Body;
  hit: Hit;
}

export interface Mark {
  /** He comes onto the field. */
  born?(moment: Moment): void;
  /** What his third blow's command carries. */
  swing?(blow: Blow): AttackExtra;
  /** His third blow is about to land. */
  strike?(blow: Blow): void;
  /** It has landed. */
  landed?(blow: Blow): void;
  /** The third of the blows that generals deal him is about to land. */
  struck?(blow: Blow): void;
  /** His skill has reached its targets. */
  skill?(moment: Moment, targets: Body[]): void;
}

const { ZJ, FJ, JY, JY_EXCAPE, MISS, CRIT } = MechanismType;

const bears = (rule: StatusRule): Mark => ({ born: ({ field, self }) => void addStatus(field, self, self, rule) });
const gains = (rule: StatusRule): Mark => ({ skill: ({ field, self }) => void addStatus(field, self, self, rule) });
const inflicts = (rule: StatusRule, energy = 0): Mark => ({
  skill({ field, self }, targets) {
    for (const target of targets.filter(({ side }) => side !== self.side)) {
      addStatus(field, target, self, rule);
      field.setEnergy(target, target.energy - energy);
    }
  },
});

/** His third blow is followed by a hurt from a status that he bears. */
const echoes = (type: string): Mark => ({
  landed: ({ field, self, other }) => field.after(2, () => hurtByStatus(field, other, self.statusOf(type), self.blow * 0.3)),
});

/** A further hurt that follows a blow. */
function follow({ field, self, other }: Blow, frames: number, blows: number, dfrom = HurtFromType.ADDITION): void {
  const mecha = dfrom === HurtFromType.ADDITION ? ZJ : FJ;
  field.after(frames, () => self.dead || hurt(field, other, { ...plainHit(field, self, blows, dfrom), mecha }));
}

const comrades = ({ field, self }: Moment): Body[] => field.generalsWith(self).filter((general) => general !== self);
const idsOf = (bodies: Body[]): number[] => bodies.map(({ id }) => id);

const drains: Mark = { landed: ({ field, self }) => heal(field, self, self.blow * 0.4) };
const strikesBack: Mark = { struck: (blow) => follow(blow, 2, 0.25, HurtFromType.STRIKE_BACK) };

/** By the kind of a breakthrough. */
const common: Record<string, Mark> = {
  atk: bears({ type: "atk_percent", args: [1500] }),
  lead: bears({ type: "atk_percent_ne", args: [500] }),
  swift: { ...bears({ type: "atk_speed_percent", args: [600] }), ...gains({ type: "atk_speed_percent_cover", secs: 4, args: [600] }) },
  desperate: gains({ type: "atk_speed_percent_ne", secs: 4, args: [1500] }),
  ward: { born: ({ field, self }) => void addStatus(field, self, self, shieldFor(self, 0.1)) },
  tough: { struck: ({ hit }) => void (hit.amount *= 0.7) },
  // Every other time that it could.
  dodge: { struck: ({ self, hit }) => void (self.count("wards") % 2 && (hit.mecha |= MISS)) },
  siege: { strike: ({ hit }) => void (hit.mecha |= JY_EXCAPE) },
  crit: { strike: ({ hit }) => void (hit.mecha & CRIT || Object.assign(hit, { amount: hit.amount * 1.5, mecha: hit.mecha | CRIT })) },
  ruthless: { strike: ({ hit }) => void (hit.dtype = HurtType.REAL) },
  counter: { ...strikesBack, ...gains({ type: "rebound", secs: 4 }) },
  chase: { landed: (blow) => follow(blow, 2, 0.4) },
  stun: {
    strike: ({ other, hit }) => void (other.kind !== "wall" && (hit.mecha |= JY)),
    landed: ({ field, self, other }) => void addStatus(field, other, self, { type: "dizzy", secs: 0.8 }),
  },
  drain: { ...drains, ...gains({ type: "xue_dun_rate", secs: 4 }) },
  regain: drains,
  spirit: { landed: ({ field, self }) => field.setEnergy(self, self.energy + 10) },
  cow: inflicts({ type: "silence", secs: 2 }, 10),
  scorch: inflicts(burning),
  venom: inflicts(poisoned),
};

const LAMPS = 7;

function lightLamp({ field, self }: Moment): void {
  const lamp = self.count("lamps");
  if (lamp <= LAMPS) field.show(self, "qixingdeng", [lamp]);
}

/** Finishes off the weakest unit near him, if little is left of it. */
function execute({ field, self }: Moment): void {
  const victim = weakest(field.enemiesAround(self, self, self.radius + 3).filter(({ isUnit, layers }) => isUnit && layers === 1));
  if (!victim || victim.hp > Math.max(victim.maxHp * 0.2, self.blow * 2)) return;
  hurt(field, victim, { from: self.id, dfrom: HurtFromType.KILL, dtype: HurtType.REAL, amount: victim.hp, mecha: 0 });
}

/** By general and breakthrough; they stand for the common ones. */
const own: Record<number, Record<number, Mark>> = {
  201001: { 3: echoes("tp_buff3") },
  201002: { 3: { ...bears({ type: "tp201002_3" }), ...echoes("tp201002_3") } },
  201012: {
    2: {
      // He ties two comrades to himself, and from then on bleeds for them.
      landed(moment) {
        const { field, self } = moment;
        const tied = comrades(moment).filter((comrade) => comrade.statusOf("tp201012_2"));
        if (tied.length) return hurtByStatus(field, self, weakest(tied)!.statusOf("tp201012_2"), Math.min(self.hp / 2, self.blow * 0.2));
        const two = comrades(moment).slice(0, 2);
        for (const comrade of two) addStatus(field, comrade, self, { type: "tp201012_2" });
        if (two.length) field.show(self, "tp201012_2", idsOf(two));
      },
    },
  },
  202006: { 3: echoes("tp_buff3") },
  202007: { 3: echoes("tp_buff3") },
  202011: {
    3: {
      swing(blow) {
        for (const frames of [1, 2, 3]) follow(blow, frames, 0.15);
        return { jn202011_tp3: 1, times: 3 };
      },
    },
  },
  202012: {
    2: { swing: () => ({ jn202012_tp2: 1 }) },
    3: { landed: execute, skill: execute },
  },
  203005: { 3: { swing: ({ other }) => ({ jn203005_tp3: 1, pos: pairOf(centreOf(other)) }) } },
  203009: { 3: inflicts({ type: "atk_speed_percent_cover", secs: 4, args: [-1500] }) },
  203010: {
    1: { skill: (moment, targets) => moment.field.after(20, () => inflicts(burning).skill!(moment, targets)) },
    2: { swing: () => ({ jn203010_tp2: 1 }) },
  },
  204007: {
    1: {
      landed(moment) {
        const { field, self } = moment;
        const comrade = weakest(comrades(moment));
        if (!comrade) return;
        field.show(self, "shield_trans", [self.id, comrade.id]);
        field.after(3, () => addStatus(field, comrade, self, shieldFor(comrade, 0.04, 5)));
      },
    },
  },
  204008: { 1: { skill: lightLamp } },
  204011: {
    3: {
      landed({ field, self }) {
        const patient = weakest(field.generalsWith(self))!;
        if (patient.hp > patient.maxHp / 2) return;
        field.show(self, "tp204011_3", [patient.id]);
        heal(field, patient, self.blow);
      },
    },
  },
  204012: {
    3: {
      skill(moment) {
        const { field, self } = moment;
        field.show(self, "tp204012_3", idsOf(comrades(moment)));
        for (const comrade of comrades(moment)) field.setEnergy(comrade, comrade.energy + 10);
      },
    },
  },
  900001: {
    2: { strike: ({ hit }) => void (hit.cExt = { ...hit.cExt, tp900001_2: 1 }) },
    3: {
      struck(blow) {
        blow.hit.cExt = { ...blow.hit.cExt, tp900001_3: 1 };
        follow(blow, 2, 0.05, HurtFromType.STRIKE_BACK);
      },
    },
  },
  900003: { 3: { struck: ({ hit }) => void (hit.cExt = { ...hit.cExt, tp900003_3: 1 }) } },
  900005: {
    2: {
      strike: ({ hit }) => void (hit.cExt = { ...hit.cExt, tp900005_2: 1 }),
      skill({ field, self }, targets) {
        for (const { id } of targets) field.show(self, "jn900005", [self.col, self.row, id]);
      },
    },
  },
  900007: { 2: { struck: ({ self, hit }) => void (hit.invin = self.hp < self.maxHp / 2) } },
};

export const fighters = new Map([...roster, ...chiefs].map((general) => [general.id, general]));

/** The first star brings the first breakthrough, the third the third. */
export const breakthroughsOf = ({ kind, star }: Body): (1 | 2 | 3)[] =>
  kind === "general" ? ([1, 2, 3] as const).filter((n) => star >= n) : [];

export const marksOf = (body: Body): Mark[] =>
  breakthroughsOf(body).flatMap((n) => own[body.template]?.[n] ?? common[fighters.get(body.template)!.passives[n - 1]![1]] ?? []);

/** Gives a general who comes onto the field the statuses that tell of his breakthroughs. */
export function beBorn(field: Field, self: Body): void {
  for (const n of breakthroughsOf(self)) {
    addStatus(field, self, self, { type: `tp_buff${n}`, args: serverTable("info_generals")[self.template]![`buffArgs${n}`][1] });
  }
  for (const mark of marksOf(self)) mark.born?.({ field, self });
}
