/** A season as the messages tell it. */
import { int64ToNumArr } from "#core/text/number_text";
import {
  type LegionBattleLegionEntry,
  type LegionBattleMemberEntry,
  type LegionBattlePlayerEntry,
  type LegionBattleReportEntry,
  type LegionBattleResultPlayerEntry,
  type LegionBattleRoundResult,
  type LegionBattleScore,
  type LegionBattleSeasonInfo,
  RoundReward,
  WinFlag,
} from "#legion_events/contest/schema";
import { SeasonState } from "#legion_events/legion_battle_data";
import { type Person, personOf } from "#server/world/people";
import {
  type ContestRun,
  defeatsOf,
  editionOf,
  type Fighter,
  fighterIn,
  forceOfSide,
  isWon,
  type Round,
  ruinOf,
  type Season,
  type Side,
  statusOf,
} from "./season";

/**
 * The time before the sign-up and the time after the last round look the same to the client. The
 * Record type demands an entry for any phase that is added.
 */
const STATES: Record<ContestRun["phase"], SeasonState> = {
  before: SeasonState.None,
  signUp: SeasonState.SignUp,
  pairing1: SeasonState.Group,
  fight1: SeasonState.Fight,
  pairing2: SeasonState.Group2,
  fight2: SeasonState.Fight2,
  over: SeasonState.None,
};

export function seasonInfo(run: ContestRun): LegionBattleSeasonInfo {
  const { signUp, pairing1, fight1, pairing2, fight2 } = run.phases;
  return {
    state: STATES[run.phase],
    turn: editionOf(run),
    stateTime: {
      signStart: signUp.startTs,
      signEnd: signUp.endTs,
      groupStart: pairing1.startTs,
      groupEnd: pairing1.endTs,
      fightingStart: fight1.startTs,
      fightingEnd: fight1.endTs,
      group2Start: pairing2.startTs,
      group2End: pairing2.endTs,
      fighting2Start: fight2.startTs,
      fighting2End: fight2.endTs,
    },
  };
}

/**
 * Fills the place of a side that doesn't exist, as before a pairing or in a round without an
 * enemy. The one object is shared by all such messages and must not be changed.
 */
const NOBODY: LegionBattleLegionEntry = {
  lid: "",
  hostId: 0,
  hostName: "",
  lname: "",
  licon: "",
  memCnt: 0,
  force: [0, 0],
  weight: 0,
  score: 0,
  winFlag: [0, 0],
};

/**
 * The weight grows with the root of the force, so four times the force doubles it: 4,000,000 gives
 * 2000 / 4 = 500, and 16,000,000 gives 1000.
 */
function legionEntry(side: Side | undefined, score: number, winFlag: WinFlag[]): LegionBattleLegionEntry {
  if (!side) return NOBODY;
  const { id, host, name, icon } = side.legion;
  const force = forceOfSide(side);
  return {
    lid: id,
    hostId: host.id,
    hostName: host.name,
    lname: name,
    licon: icon,
    memCnt: side.fighters.length,
    force: int64ToNumArr(force),
    weight: Math.round(Math.sqrt(force) / 4),
    score,
    winFlag,
  };
}

/**
 * A side's score is the ruin of the other side, hence the crossed arguments. The flags cover both
 * rounds of the season, whichever round is shown.
 */
export function sidesOf(season?: Season, round?: Round | null): LegionBattleRoundResult {
  const flags = [0, 1].map((i) => season?.rounds[i]?.outcome ?? WinFlag.UNDECIDED);
  // An undecided flag is 0 and passes through unchanged. Won and undecided for the own side become
  // lost and undecided for the enemy.
  const opposite = flags.map((flag) => flag && (flag === WinFlag.WON ? WinFlag.LOST : WinFlag.WON));
  return { my: legionEntry(round?.own, ruinOf(round?.enemy), flags), enemy: legionEntry(round?.enemy, ruinOf(round?.own), opposite) };
}

/** Accounts show as they are now: their names, looks and power change after the pairing. */
const shownAs = ({ person }: Fighter): Person => (person.player ? personOf(person.player) : person);
const faceOf = ({ uid, name, avatar, avatarFrame }: Person) => ({ uid, name, avatar, avaFrame: Number(avatarFrame) });
/**
 * Fighters are compared as objects, so the one passed in must come from this very round.
 */
const attacksBy = ({ attacks }: Round, fighter: Fighter) => attacks.filter(({ by }) => by === fighter);
/** A member's score is that of his best attack. */
const scoreOf = (round: Round, fighter: Fighter): number => Math.max(0, ...attacksBy(round, fighter).map(({ percent }) => percent));
/**
 * `toSorted` leaves the side's own order alone and is stable: with scores of 40, 90 and 90 the
 * second fighter comes first, then the third, then the first.
 */
const ranked = (round: Round): Fighter[] => round.own.fighters.toSorted((a, b) => scoreOf(round, b) - scoreOf(round, a));

/**
 * Gives an empty list for a missing side, which lets the overview join sides without checking
 * them.
 */
export const playerEntries = (side?: Side): LegionBattlePlayerEntry[] =>
  side?.fighters.map(shownAs).map((person) => ({ ...faceOf(person), lid: side.legion.id, force: int64ToNumArr(person.force) })) ?? [];

/**
 * The entry depends on who looks at it, since `myAtkCnt` counts the viewer's attacks on this
 * fighter; it can't be built once and sent to everyone. A fighter with attacks of 30, 80 and 55
 * percent has an `atkCnt` of 3 and a score of 80.
 */
export function memberEntry(round: Round, fighter: Fighter, viewer: number): LegionBattleMemberEntry {
  const made = attacksBy(round, fighter);
  return {
    uid: fighter.person.uid,
    status: statusOf(round.attacks, fighter),
    myAtkCnt: round.attacks.filter(({ by, on }) => on === fighter && by.person.uid === viewer).length,
    atkCnt: made.length,
    atkWinCnt: made.filter(isWon).length,
    defFailCnt: defeatsOf(round.attacks, fighter),
    score: scoreOf(round, fighter),
  };
}

export function mvpOf(round?: Round): LegionBattleScore {
  if (!round) return { uid: 0, score: 0, fightGetForce: [0, 0] };
  // Needs at least one fighter on the own side. While nobody has attacked, all scores are 0 and
  // the first fighter of the side is named.
  const best = ranked(round)[0]!;
  // Adds up the force of the beaten opponents as the round holds it, not as their accounts are
  // now. Wins over 200,000 and 300,000 and a defeat by 500,000 make 500,000.
  const beaten = attacksBy(round, best).reduce((sum, attack) => sum + (isWon(attack) ? attack.on.person.force : 0), 0);
  return { uid: best.person.uid, score: scoreOf(round, best), fightGetForce: int64ToNumArr(beaten) };
}

/** The attacks of one side, the newest first. */
export const reportsOf = (round: Round | null | undefined, side: "own" | "enemy"): LegionBattleReportEntry[] =>
  (round?.attacks ?? [])
    .filter(({ by }) => round![side]?.fighters.includes(by))
    .map(({ by, on, force, time, stars }) => ({
      atker: by.person.uid,
      defer: on.person.uid,
      fightTime: time,
      star: stars,
      atkForce: int64ToNumArr(force),
      defForce: int64ToNumArr(on.person.force),
    }))
    .reverse();

/**
 * Lists the own side alone, the best score first, with names and levels as they are now; an
 * unmatched round gives an empty list.
 */
export const resultPlayers = (round?: Round | null): LegionBattleResultPlayerEntry[] =>
  round ? ranked(round).map((one) => ({ ...faceOf(shownAs(one)), lordLv: shownAs(one).lordLv, score: scoreOf(round, one) })) : [];

/**
 * `claim` rests on this answer, so whatever is shown as claimable can also be paid. The uid must
 * be among the round's own fighters, so joining the legion after the pairing earns nothing, while
 * leaving it later takes nothing away.
 */
export function rewardStatusOf(round: Round | null | undefined, uid: number): RoundReward {
  if (!round?.outcome || !fighterIn(round.own, uid)) return RoundReward.NONE;
  return round.claimed.has(uid) ? RoundReward.CLAIMED : RoundReward.CLAIMABLE;
}
