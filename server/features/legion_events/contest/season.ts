/** A legion's way through one season. Its opponents are legions of the cast, who have no season of their own. */
import { MemberStatus, STARS_TO_WIN, WinFlag } from "#legion_events/contest/schema";
import { leaderOf, playersOf } from "#server/features/legion/roster";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import type { Run, Span } from "#server/world/calendar";
import { dice } from "#server/world/dice";
import { type Legion, legions } from "#server/world/legions";
import { findPerson, membersOf, type Person } from "#server/world/people";
import { shared } from "#server/world/shared";

export type ContestRun = Run<"contest">;

/** A member as he was when the round was paired. */
export interface Fighter {
  readonly person: Person;
  /** The most that one attack has destroyed of his city, in percent. */
  razed: number;
  /** Somebody is attacking him. */
  besieged: boolean;
}

export interface Side {
  readonly legion: Legion;
  readonly fighters: Fighter[];
}

export interface Attack {
  readonly by: Fighter;
  readonly on: Fighter;
  /** The attacker's power by then. */
  readonly force: number;
  readonly time: number;
  readonly stars: number;
  readonly percent: number;
}

export interface Round {
  readonly own: Side;
  /** None is a bye. */
  readonly enemy?: Side;
  readonly attacks: Attack[];
  /** How many attacks of the cast have had their time. */
  played: number;
  outcome: WinFlag;
  /** The uids that have taken the reward. */
  readonly claimed: Set<number>;
}

export interface Season {
  readonly legion: Legion;
  signed: boolean;
  /** The rounds that have begun; null for one whose condition the legion didn't meet. */
  readonly rounds: (Round | null)[];
}

const PHASES = ["signUp", "pairing1", "fight1", "pairing2", "fight2", "over"];
/** So many of the cast attack in a round's first moment. */
const EAGER = 12;
/** So many times the own force, no city of the enemy falls. */
const TOO_STRONG = 2;

export const misc = () => serverTable("info_legion_battle_misc")[1]!;
const sum = (values: number[]): number => values.reduce((a, b) => a + b, 0);

export const sideOf = (server: GameServer, legion: Legion, without?: number): Side => ({
  legion,
  fighters: membersOf(server, legion).flatMap((person) => (person.uid === without ? [] : { person, razed: 0, besieged: false })),
});
export const forceOfSide = ({ fighters }: Side): number => sum(fighters.map(({ person }) => person.force));
export const fighterIn = (side: Side | undefined, uid: number): Fighter | undefined =>
  side?.fighters.find(({ person }) => person.uid === uid);

export function qualifies(side: Side): boolean {
  const { sign_member_amount, sign_force } = misc().signCondition;
  return side.fighters.length >= sign_member_amount && forceOfSide(side) >= sign_force;
}

/** How much of a side's cities lies in ruins: the score of the other side. */
export const ruinOf = (side?: Side): number => (side ? Math.round(sum(side.fighters.map(({ razed }) => razed)) / side.fighters.length) : 0);

export const isWon = ({ stars }: Attack): boolean => stars >= STARS_TO_WIN;
export const defeatsOf = (attacks: Attack[], fighter: Fighter): number => attacks.filter((one) => one.on === fighter && isWon(one)).length;

export function statusOf(attacks: Attack[], fighter: Fighter): MemberStatus {
  if (defeatsOf(attacks, fighter) >= misc().defFailCnt) return MemberStatus.DEFEATED;
  return fighter.besieged ? MemberStatus.CLOSED : MemberStatus.OPEN;
}

export const mayAttack = ({ attacks }: Round, by: Fighter, on: Fighter): boolean =>
  statusOf(attacks, on) === MemberStatus.OPEN && !attacks.some((one) => one.by === by && one.on === on);

export function count(round: Round, attack: Attack): void {
  round.attacks.push(attack);
  attack.on.razed = Math.max(attack.on.razed, attack.percent);
}

export const newRound = (own: Side, enemy?: Side): Round => ({
  own,
  enemy,
  attacks: [],
  played: 0,
  outcome: WinFlag.UNDECIDED,
  claimed: new Set(),
});

/**
 * With the legion of the cast that is nearest in force. It is not the same twice, unless all others are far too strong:
 * a young host has only two large ones. One that is `taken` fights another legion in this round, so it comes after the others.
 */
function pair(server: GameServer, { legion, rounds }: Season, taken: readonly (Legion | undefined)[], newcomer?: number): Round | null {
  const own = sideOf(server, legion, newcomer);
  if (!qualifies(own)) return null;
  const force = forceOfSide(own);
  const distance = (side: Side): number => Math.abs(forceOfSide(side) - force);
  const rivals = legions(server)
    .filter((other) => other !== legion && !playersOf(server, other).length)
    .map((other) => sideOf(server, other))
    .filter(qualifies)
    .sort((a, b) => distance(a) - distance(b));
  const isFresh = (side: Side): boolean => side.legion !== rounds[0]?.enemy?.legion && forceOfSide(side) < TOO_STRONG * force;
  return newRound(own, rivals.find((side) => isFresh(side) && !taken.includes(side.legion)) ?? rivals.find(isFresh) ?? rivals[0]);
}

/**
 * Each of the cast attacks once and every third twice, the sides in turn, spread over the phase. The `course` is another one
 * each time: the same two legions may meet again.
 */
function playCast(round: Round, { startTs, endTs }: Span, course: string, until: number, now: number): void {
  const { own, enemy } = round;
  if (!enemy) return;
  const turnsOf = (side: Side, targets: Side) => {
    const cast = side.fighters.filter(({ person }) => !person.player);
    return [...cast, ...cast.filter((_, i) => i % 3 === 0)].map((by, place) => ({ by, place, targets }));
  };
  const turns = [...turnsOf(own, enemy), ...turnsOf(enemy, own)].sort((a, b) => a.place - b.place);
  for (const { by, targets } of turns.slice(round.played)) {
    const time = Math.floor(startTs + (Math.max(0, round.played + 1 - EAGER) * (endTs - startTs)) / (turns.length + 1));
    if (time > until) return;
    const draw = dice("contest", by.person.uid, round.played++, targets.legion.id, course);
    const distance = ({ person }: Fighter): number => Math.abs(person.force - by.person.force * 0.85);
    const near = targets.fighters.filter((on) => mayAttack(round, by, on)).sort((a, b) => distance(a) - distance(b));
    const on = near[draw(Math.min(3, near.length))];
    if (!on) continue;
    const { force } = by.person;
    const percent = Math.max(5, Math.min(100, Math.round(135 + draw(60) - (80 * on.person.force) / force)));
    const stars = [50, 75, 100].filter((least) => percent >= least).length;
    count(round, { by, on, force, time: Math.min(time, now), percent, stars });
  }
}

/** Makes up for all that happens until this phase; nothing happens twice. */
function reach(server: GameServer, season: Season, run: ContestRun, phase: number, newcomer?: number): void {
  const { legion, rounds } = season;
  // A leader of the cast signs up at the last moment.
  if (phase > 0 && !rounds.length && !findPerson(server, leaderOf(legion)!)?.player) season.signed ||= qualifies(sideOf(server, legion));
  for (const [i, span] of [run.phases.fight1, run.phases.fight2].entries()) {
    const fight = 2 + 2 * i;
    if (phase >= fight - 1 && rounds.length === i) {
      const taken = seasonsOf(server, run.edition).map((other) => other.rounds[i]?.enemy?.legion);
      rounds.push(season.signed ? pair(server, season, taken, newcomer) : null);
    }
    const round = rounds[i];
    if (!round || round.outcome || phase < fight) continue;
    playCast(round, span, `${run.edition}/${i}`, phase > fight ? Infinity : server.now(), server.now());
    if (phase > fight) round.outcome = !round.enemy || ruinOf(round.enemy) >= ruinOf(round.own) ? WinFlag.WON : WinFlag.LOST;
  }
}

const seasons = shared(() => new Map<string, Season>());
const seasonsOf = (server: GameServer, edition: number): Season[] =>
  [...seasons(server)].flatMap(([key, season]) => (key.endsWith(`/${edition}`) ? season : []));

/** The seasons before this run, with all that was still to happen in them: nobody may have looked at a legion since. */
export function endedSeasons(server: GameServer, run: ContestRun): Season[] {
  const ended = seasonsOf(server, run.edition - 1);
  for (const season of ended) reach(server, season, run, PHASES.indexOf("over"));
  return ended;
}

/** The last season stays on show until the next sign-up begins. */
export const editionOf = ({ edition, phase }: ContestRun): number => (phase === "before" ? edition - 1 : edition);

const pastSeason = (server: GameServer, legion: Legion, edition: number): Season | undefined =>
  seasons(server).get(`${legion.id}/${edition}`);

/** Rounds that nobody has looked at yet were paired without the `newcomer`, who joins just now. */
export function seasonOf(server: GameServer, legion: Legion, run: ContestRun = server.calendar.run("contest"), newcomer?: number): Season {
  const past = pastSeason(server, legion, editionOf(run));
  const season = past ?? { legion, signed: false, rounds: [] };
  const hasEnded = run.phase === "before";
  // Whoever joins after the end has no part in a season that nobody has looked at.
  if (hasEnded && !past) return season;
  seasons(server).set(`${legion.id}/${editionOf(run)}`, season);
  reach(server, season, run, PHASES.indexOf(hasEnded ? "over" : run.phase), newcomer);
  return season;
}

/** For somebody who should have been there when the round was paired. */
export function join(server: GameServer, legion: Legion, person: Person): void {
  const round = pastSeason(server, legion, editionOf(server.calendar.run("contest")))?.rounds.at(-1);
  if (round && !round.outcome && !fighterIn(round.own, person.uid)) round.own.fighters.push({ person, razed: 0, besieged: false });
}
