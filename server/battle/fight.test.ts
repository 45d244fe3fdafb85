/*
 * Tests the fight from the outside: most cases build a `Fight` from a setup and a seed, play it to
 * its end and examine the frames or the score. `fightOf`, `sample` and `play` do the common work,
 * and `shownFights` keeps the showcase's frames for the tests that search them. `Audit` checks
 * whether the command stream can be replayed. Damage, soldiers' strength and towers' choices are
 * tested without a fight, on bodies made directly and, where needed, a bare `Field`.
 */
import { describe, expect, test } from "vitest";
import { BattleCmd, BattleType, HurtFromType, HurtType, MechanismType } from "#battle/battle_const";
import type { CommandOf, Commands } from "#battle/commands";
import { FightSide, WALL_ID } from "#battle/game_obj_const";
import { serverTable } from "../tables";
import { type City, city } from "../world/city";
import { boss, general, robot } from "./armies";
import { Audit } from "./audit";
import { buildingBody, generalBody, soldierBody } from "./body";
import { Field } from "./field";
import { Fight } from "./fight";
import { hurt } from "./hurts";
import { sampleFight } from "./samples";
import type { Setup } from "./setup";
import { showcase } from "./showcase";
import { actAsTower } from "./towers";

/**
 * A general of the shield class with this force has 6,000,000 / 10 * 1.5 = 900,000 hit points.
 */
const FORCE = 6_000_000;
/**
 * The numbers from 0 to `count - 1`; it also serves as a plain counter.
 */
const seeds = (count: number): number[] => Array.from({ length: count }, (_, i) => i);
/**
 * A numeric enum also maps its numbers back to names, so the names have to be filtered out.
 */
const types = Object.values(BattleType).filter((type) => typeof type === "number");

type Given = Pick<Setup, "attack" | "defence"> & Partial<Setup>;
/**
 * What is given comes last and replaces the defaults.
 */
const fightOf = (given: Given, seed = 1): Fight => new Fight({ goal: "destroy", visitTs: 3, fightTs: 120, ...given }, seed);
/**
 * The seed varies the army too: seed 8 gives id 508 and grade 20 + 136 % 100 = 56. As 17 and 100
 * share no factor, a hundred seeds in a row give a hundred different grades, from 20 to 119.
 */
const sample = (type: BattleType, seed: number, strength?: number): Fight =>
  fightOf(sampleFight(type, robot(FORCE, { id: 500 + seed, grade: 20 + ((seed * 17) % 100) }), { seed, strength }), seed);
const alone = (gid: number, force: number) => robot(force, { gids: [gid], soldiers: [] });

/** The snapshot and every frame of a fight in which all is dropped at once. */
function play(fight: Fight): Commands[] {
  // The snapshot has index 0, so index n holds the commands of the nth step.
  const frames = [fight.snapshot];
  fight.dropAll();
  while (!fight.isOver) frames.push(fight.step());
  return frames;
}

/**
 * Filled at the first call and then shared between tests, which therefore must not change the
 * frames.
 */
let shown: Commands[][] | undefined;
/** The frames of each fight in the showcase. */
const shownFights = (): Commands[][] => (shown ??= showcase().map((order) => play(fightOf(order, order.seed))));

/**
 * A frame without the kind adds nothing.
 */
const all = <K extends BattleCmd>(frames: Commands[], kind: K): CommandOf[K][] => frames.flatMap((frame) => frame[kind] ?? []);

test("the same seed and drops give the same frames, and another seed others", () => {
  const text = (seed: number): string => JSON.stringify(play(fightOf(showcase()[0]!, seed)));
  // Two separate fights are played here, so state that leaked from one into the next would show as
  // well.
  expect(text(7)).toBe(text(7));
  expect(text(7)).not.toBe(text(8));
});

describe("the commands keep to what the replay relies on", () => {
  function audit(fight: Fight): void {
    const heard = new Audit();
    // The trip through JSON gives the audit what a message can carry: fields that are undefined
    // vanish, and NaN becomes null.
    for (const frame of play(fight)) heard.read(JSON.parse(JSON.stringify(frame)) as Commands);
    // No skill may outlast the fight; statuses may.
    expect(heard.skills.size).toBe(0);
    // The replay must end with the same objects as the server, the fallen included. The order has
    // to match too: the map keeps the order of creation, and `bodies` that of adding.
    expect([...heard.objects].map(([id, { hp, dead, pos }]) => [id, hp, dead, pos])).toEqual(
      fight.bodies.map(({ id, hp, dead, col, row }) => [id, hp, dead, [col, row]]),
    );
  }

  test.each(types)("in fights of type %i", (type) => {
    // Type 2 with seed 3 plays seed 203 at strength 0.9; the strengths run from 0.6 to 1.3.
    for (const seed of seeds(8)) audit(sample(type, type * 100 + seed, 0.6 + seed / 10));
  });

  test("with every general", () => {
    // These are seeds 0 to 2, not the order's own one.
    for (const order of showcase()) for (const seed of seeds(3)) audit(fightOf(order, seed));
  });
});

// Each list in `lacks` names what no fight has shown, and they are compared together at the end,
// so one failure tells of all gaps.
test("everything that the client can show occurs in the showcase", () => {
  const frames = shownFights().flat();
  // `includes` converts nothing, so a number is not found among texts.
  const missing = (wanted: (string | number)[], seen: unknown[]) => wanted.filter((one) => !seen.includes(one));
  const hurts = all(frames, BattleCmd.Hurt);
  const { ZJ, CRIT, JY, FJ, MISS, JY_EXCAPE } = MechanismType;
  const { Attack, STATUS, SKILL, STRIKE_BACK, ADDITION, KILL } = HurtFromType;
  // Ids begin anew in each fight.
  const [hurting, firing]: [string[], unknown[]] = [[], []];
  // One map serves all fights: a new fight's Create and AddStatus overwrite the old names. Hence
  // names are entered before the hurts and attacks of the same frame are looked up.
  const named = new Map<number, string | number | undefined>();
  for (const frame of frames) {
    for (const { id, gid, tmpId } of frame[BattleCmd.Create] ?? []) named.set(id, gid ?? tmpId);
    // A `tp_buff3` goes by its bearer, as in `wj201001` on general 201001, because the type alone
    // wouldn't tell whose it is.
    for (const { id, to, type } of frame[BattleCmd.AddStatus] ?? []) named.set(id, type === "tp_buff3" ? `wj${named.get(to)}` : type);
    for (const { from, dfrom } of frame[BattleCmd.Hurt] ?? []) if (dfrom === STATUS) hurting.push(String(named.get(from)));
    // Soldiers have no entry of interest here; only the towers' numbers are searched for later.
    for (const { id } of frame[BattleCmd.Attack] ?? []) firing.push(named.get(id));
  }
  const lacks = {
    skills: missing(
      Object.keys(serverTable("info_skill")),
      all(frames, BattleCmd.PerformSkill).map(({ type }) => type),
    ),
    endings: missing(
      [0, 1],
      all(frames, BattleCmd.InterruptSkill).map(({ intr }) => intr),
    ),
    statuses: missing(
      Object.keys(serverTable("info_buffs")),
      all(frames, BattleCmd.AddStatus).map(({ type }) => type),
    ),
    hurtingStatuses: missing(
      ["burning_hurt", "poison", "jn203009_frozen", "tp201002_3", "tp201012_2", "wj201001", "wj202006", "wj202007"],
      hurting,
    ),
    actions: missing(
      ["purify", "shield_trans", "tp201012_2", "qixingdeng", "tp204011_3", "tp204012_3", "jn900005"],
      all(frames, BattleCmd.SpecAction).map(({ key }) => key),
    ),
    swings: missing(
      ["jn202011_tp3", "jn202012_tp2", "jn203005_tp3", "jn203010_tp2"],
      all(frames, BattleCmd.Attack).flatMap(({ extra }) => Object.keys(extra!)),
    ),
    marks: missing(
      ["tp900001_2", "tp900001_3", "tp900003_3", "tp900005_2"],
      hurts.flatMap(({ cExt = {} }) => Object.keys(cExt)),
    ),
    sources: missing(
      [Attack, STATUS, SKILL, STRIKE_BACK, ADDITION, KILL],
      hurts.map(({ dfrom }) => dfrom),
    ),
    mechanisms: missing(
      [ZJ, CRIT, JY, FJ, MISS, JY_EXCAPE],
      hurts.map(({ mecha }) => mecha),
    ),
    floats: missing(
      ["real", "invincible", "shield"],
      hurts.flatMap((hurt) => [hurt.dtype === HurtType.REAL && "real", hurt.invin && "invincible", hurt.shieldVal && "shield"]),
    ),
    towers: missing([1002, 1003, 1004, 1005, 1006, 1007], firing),
  };
  // Only lists with entries are left, so a failure prints exactly what is lacking.
  expect(Object.entries(lacks).filter(([, list]) => list.length)).toEqual([]);
});

test("the word for a stun floats over those whom a blow stuns", () => {
  const words = shownFights()
    .flat()
    .flatMap((frame) => {
      const hit = (frame[BattleCmd.AddStatus] ?? []).flatMap(({ to, type }) => (type === "dizzy" ? to : []));
      // Someone whom the blow kills gets no stun, but the word may float over him all the same.
      const fallen = (frame[BattleCmd.Die] ?? []).map(({ id }) => id);
      // `mecha` is a set of bits, so the word can come together with others.
      const told = (frame[BattleCmd.Hurt] ?? []).filter(({ mecha = 0 }) => mecha & MechanismType.JY);
      return told.map(({ id }) => hit.includes(id) || fallen.includes(id));
    });
  // Comparing sets also fails if no such blow occurred, since an empty set is not the set of true.
  expect(new Set(words)).toEqual(new Set([true]));
});

test("who bears the sign of a silence performs no skill, and who is disarmed strikes no blow", () => {
  const broken = shownFights().flatMap((frames) => {
    // Begun anew for each fight, as ids are.
    const borne = new Map<number, string>();
    return frames.flatMap((frame) => {
      for (const { id } of frame[BattleCmd.RemoveStatus] ?? []) borne.delete(id);
      // Taken after the removals and before the additions: a status no longer binds in the frame
      // in which it goes, nor yet in the one in which it comes.
      const bearers = [...borne.values()];
      const deeds = [
        ...(frame[BattleCmd.PerformSkill] ?? []).map(({ caster }) => `silence ${caster}`),
        ...(frame[BattleCmd.Attack] ?? []).map(({ id }) => `disarm ${id}`),
      ];
      // Type and bearer make one text, such as `silence 12`, which a deed of the same wording
      // would break.
      for (const { id, to, type } of frame[BattleCmd.AddStatus] ?? []) borne.set(id, `${type} ${to}`);
      return deeds.filter((deed) => bearers.includes(deed));
    });
  });
  expect(broken).toEqual([]);
});

// The delay is counted in frames from the cast to each hurt that names this cast as its source.
test("a wave hurts those whom it passes as it is seen to pass them", () => {
  const delays = shownFights().flatMap((frames) => {
    const casts = new Map<number, number>();
    return frames.flatMap((frame, at) => {
      for (const { id, type } of frame[BattleCmd.PerformSkill] ?? []) if (type === "jn202012") casts.set(id, at);
      return (frame[BattleCmd.Hurt] ?? []).flatMap(({ from, dfrom }) =>
        dfrom === HurtFromType.SKILL && casts.has(from) ? at - casts.get(from)! : [],
      );
    });
  });
  // Without any hurts the maximum would be -Infinity and pass the next check.
  expect(delays.length).toBeGreaterThan(0);
  expect(Math.max(...delays)).toBeLessThanOrEqual(12);
});

// `strength` scales the defence: at 1 / 1.5 the attacker has half as much again, at 2 only half.
// Comparing sets demands the same stars from each of the 20 seeds, whereas three may miss the span
// of seconds.
test("a city takes about 25 to 55 seconds; half as much force again always wins, half as much always loses", () => {
  const scores = (strength?: number) => seeds(20).map((seed) => sample(BattleType.PvPSiege, seed, strength).playOut());
  expect(scores().filter(({ seconds }) => seconds >= 25 && seconds <= 55).length).toBeGreaterThanOrEqual(17);
  expect(new Set(scores(1 / 1.5).map(({ stars }) => stars))).toEqual(new Set([3]));
  expect(new Set(scores(2).map(({ stars }) => stars))).toEqual(new Set([0]));
});

test("the fight starts with the first drop or by itself, takes only drops that the attacker has, and ends with its time", () => {
  const given = {
    attack: robot(FORCE, { gids: [202001], soldiers: [{ sid: 101, grade: 1, cnt: 1 }] }),
    defence: robot(FORCE),
    fightTs: 20,
  };
  const idle = fightOf(given);
  // The keys of 30 steps are joined into one text, so the start must come exactly once and nothing
  // else beside it.
  expect(
    seeds(30)
      .map(() => Object.keys(idle.step()).join(""))
      .join(""),
  ).toBe(`${BattleCmd.BattleStart}`);

  const fight = fightOf(given);
  const soldier = { kind: "soldier", template: 101, col: 3, row: 11 } as const;
  // Each entry spoils one thing about a drop that is otherwise good: the place, the template or
  // the kind.
  const refused = [{ row: 12 }, { col: 22 }, { col: -1 }, { col: 0.5 }, { template: 102 }, { kind: "general" as const }];
  expect(refused.map((odd) => fight.drop({ ...soldier, ...odd }))).not.toContain(true);
  // The army has a single soldier of this sort, so the second drop finds none left.
  expect([fight.drop(soldier), fight.drop(soldier)]).toEqual([true, false]);
  expect(fight.step()).toMatchObject({ [BattleCmd.BattleStart]: [{}], [BattleCmd.Create]: [{ sid: 101, pos: [3, 11] }] });
  // The soldier falls, but the general could still come.
  while (!fight.isOver) fight.step();
  expect(fight.frame).toBe(201);
  // A general who was not dropped counts with his full hit points.
  expect(fight.score()).toMatchObject({ stars: 0, hpLeft: { attack: { 202001: 1 } } });
});

test.each([
  ["round a short wall", 9, 13, false],
  ["through a long one", 0, 21, true],
])("a unit goes %s", (_, from, to, breaks) => {
  // Five pieces leave room to pass on both sides, while 22 close the row. They lie on row 16,
  // between the start on row 8 and the building on row 24. Their `bid` begins at 2 because that
  // building has 1.
  const walls = seeds(to - from + 1).map((i) => ({ bid: i + 2, tmpId: WALL_ID, pos: [from + i, 16], extraInfo: "" }));
  const layout: City = { buildings: [], units: [{ bid: 1, tmpId: 1001, pos: [9, 24], extraInfo: "" }, ...walls] };
  const fight = fightOf({ attack: alone(202001, FORCE), defence: { ...robot(FORCE), generals: [] }, layout });
  fight.drop({ kind: "general", template: 202001, col: 11, row: 8 });
  fight.step();
  // The step has put the general on the field, and the newest body is the last.
  const walker = fight.bodies.at(-1)!;
  while (!fight.isOver) {
    fight.step();
    // Checked after each step, as a look at the end would miss a walk through a standing wall.
    expect(fight.bodies.some(({ kind, dead, col, row }) => kind === "wall" && !dead && col === walker.col && row === walker.row)).toBe(
      false,
    );
  }
  expect(fight.bodies.filter(({ kind, dead }) => kind === "wall" && dead)).toHaveLength(breaks ? 1 : 0);
  // Walls left standing take nothing from the percent.
  expect(fight.score()).toMatchObject({ stars: 3, percent: 100 });
});

// The attributes count in ten-thousandths: 1500 + 500 against a shield of Wei turn 1000 into 1200,
// and the same on the victim's side into 800. 12500 would take away more than everything, but half
// still lands. With true damage the victim's 1500 is ignored, which leaves 1150.
test.each<[string, Record<string, number>, Record<string, number>, number, HurtType?]>([
  ["his attributes against kingdom and class add up", { weiDAP: 1500, dunDAP: 500 }, {}, 1200],
  ["those against others do nothing", { shuDAP: 1500, jianDAP: 500 }, { weiDRP: 1500, dunDRP: 500 }, 1000],
  ["the victim's take away", {}, { shuDRP: 1500, jianDRP: 500 }, 800],
  ["equal ones cancel out", { weiDAP: 12500 }, { shuDRP: 12500 }, 1000],
  ["half of it always lands", {}, { shuDRP: 12500 }, 500],
  ["true damage passes what the victim has", { weiDAP: 1500 }, { shuDRP: 1500 }, 1150, HurtType.REAL],
])("a swordsman of Shu strikes a shield of Wei: %s", (_, attack, defence, taken, dtype) => {
  const field = new Field(1);
  const place = { col: 5, row: 5 };
  const by = field.add(generalBody(FightSide.SideAttack, general(202012, FORCE, { attributes: attack }), place));
  const victim = field.add(generalBody(FightSide.SideDefence, general(201003, FORCE, { attributes: defence }), place));
  hurt(field, victim, { from: by.id, dfrom: HurtFromType.Attack, by, amount: 1000, mecha: 0, dtype });
  // The victim has far more than 1000 hit points, so the loss isn't cut short at 0.
  expect(victim.maxHp - victim.hp).toBe(taken);
});

test("soldiers of a better kind hold out longer and strike harder", () => {
  // The order is by quality, not by number. The factors 1, 1.05 and 1.3 give 90,000, 94,500 and
  // 117,000 hit points.
  const [plain, good, best] = [101, 107, 106].map((sid) => soldierBody(FightSide.SideAttack, sid, { col: 5, row: 5 }, FORCE));
  for (const what of ["maxHp", "blow"] as const) expect([plain![what] < good![what], good![what] < best![what]]).toEqual([true, true]);
});

// The one before stands on row 14 and the other on row 11, so the first is nearer. In the second
// and fourth case the tower must pass over the nearer one for the kind that it prefers.
test.each([
  ["bow", 1002, "soldier", "soldier"],
  ["fire", 1005, "soldier", "general"],
  ["fire", 1005, "general", "general"],
  ["cannon", 1003, "general", "soldier"],
])("a %s tower (%i) with a %s before it and the other behind shoots at the %s, as its panel says", (_, tmpId, first, chosen) => {
  const field = new Field(1);
  const tower = field.add(buildingBody(FightSide.SideDefence, tmpId, { col: 5, row: 18 }, FORCE));
  const at = (kind: string) => ({ col: 5, row: kind === first ? 14 : 11 });
  // The general is added first in each case, so the order of adding can't explain the differing
  // choices.
  field.add(generalBody(FightSide.SideAttack, general(202012, FORCE), at("general")));
  field.add(soldierBody(FightSide.SideAttack, 101, at("soldier"), FORCE));
  actAsTower(field, tower);
  expect(tower.target?.kind).toBe(chosen);
});

// The flags stand for the camp, for everything and for the generals. The camp's 24 and the
// generals' 50 make 74, and the middle flag needs 100, for which walls don't count.
test.each([
  ["the camp", ["camp"], 24, [1, 0, 0]],
  ["the generals", ["general"], 50, [0, 0, 1]],
  ["towers and walls", ["tower", "wall"], 25, [0, 0, 0]],
  ["all but the towers", ["camp", "general"], 74, [1, 0, 1]],
  ["all but walls and guards", ["camp", "general", "tower"], 100, [1, 1, 1]],
])("the fall of %s is worth its percent and stars", (_, kinds, percent, flags) => {
  const fight = fightOf({ attack: robot(FORCE), defence: robot(FORCE, { guards: 2 }), layout: city(50) });
  // Nothing has been dropped, so these are the defender's bodies, and the score is read without
  // playing.
  for (const body of fight.bodies) body.dead = kinds.includes(body.kind);
  expect(fight.score()).toMatchObject({ percent, flags, stars: flags.filter(Boolean).length });
});

test("a boss's layers are refilled one by one; one without end never falls, and all that he takes is counted", () => {
  const given = { attack: robot(FORCE), defence: boss(900003, FORCE / 10), fightTs: 60 };
  const raid = fightOf({ ...given, goal: { bossLayers: 3 } });
  const layers = all(play(raid), BattleCmd.SpecAction).filter(({ key }) => key === "bossHpLayer");
  // The layer shown is the one now being emptied, so the fall of the last sends no 0.
  expect(layers.map(({ args }) => args)).toEqual(['{"layer":3}', '{"layer":2}', '{"layer":1}']);
  expect(raid.score()).toMatchObject({ stars: 3, bossLayers: 0 });

  const endless = fightOf({ ...given, goal: { bossLayers: Infinity } });
  const { id, maxHp } = endless.bodies[0]!;
  // What a shield absorbed counts as taken, and so has to be added to `val`.
  const taken = all(play(endless), BattleCmd.Hurt).reduce((sum, hurt) => sum + (hurt.id === id ? hurt.val + hurt.shieldVal! : 0), 0);
  // More than five full bars show that the boss was refilled again and again.
  expect(taken).toBeGreaterThan(maxHp * 5);
  expect(endless.score()).toMatchObject({ stars: 0, damage: taken });
});

test("a wave is dropped by the server, one a frame; the defence earns three stars or none", () => {
  const held = sample(BattleType.DefensePavilion, 1, 0.5);
  const waves = play(held)
    .slice(1)
    .map((frame) => frame[BattleCmd.Create]?.length ?? 0);
  // The snapshot was cut off, so index 0 is the first step. Nothing arrives in the first 29 steps,
  // one comes with the 30th, and no step brings two.
  expect([waves.indexOf(1) + 1, Math.max(...waves)]).toEqual([30, 1]);
  expect(held.score().stars).toBe(3);
  expect(sample(BattleType.DefensePavilion, 1, 3).playOut().stars).toBe(0);
});

test("generals bring their wounds into a fight, and the fallen stay away", () => {
  const defence = robot(FORCE, { gids: [201002, 202002] });
  Object.assign(defence.generals[0]!, { hpLeft: 0 });
  Object.assign(defence.generals[1]!, { hpLeft: 0.25 });
  const fight = fightOf({ attack: robot(FORCE), defence });
  // Arrays must match in length here, so the single Create also proves that the fallen general is
  // absent.
  expect(fight.snapshot).toMatchObject({
    [BattleCmd.Create]: [{ gid: 202002 }],
    [BattleCmd.HpUpdate]: [{ hp: Math.ceil(fight.bodies[0]!.maxHp / 4) }],
  });
  // The fallen one is still listed, with 0. The other's share can lie a little above a quarter,
  // because his hit points were rounded up.
  expect(fight.score().hpLeft.defence).toEqual({ 201002: 0, 202002: expect.closeTo(0.25) });
});
