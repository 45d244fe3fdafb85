import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankEntry } from "#arenas/rank/schema";
import type { RewardMap } from "#core/data/records";
import { int64ToNumArr } from "#core/text/number_text";
import { BrawlClaim, BrawlScope, BrawlState, legionBrawlCalls } from "#legion_events/brawl/schema";
import { type Army, armyOf } from "#server/battle/start_fight";
import { feature, type Player } from "#server/feature";
import { rankBoardOf } from "#server/features/arenas/rank_kinds";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { FAR_HOSTS, HOSTS } from "#server/world/hosts";
import { type Legion, legionOf } from "#server/world/legions";
import { shared } from "#server/world/shared";
import { HOUR } from "#server/world/time";

/** How a match has come about. */
export enum Way {
  MATCHED = 1,
  CHALLENGE = 2,
  REVENGE = 3,
}

/** The run of challenges against one legion. */
export interface Match {
  legion: Legion;
  way: Way;
  /** The uids of those who still stand, the weakest first. */
  alive: number[];
  total: number;
  vigor: number;
  wins: number;
  score: number;
  /** The opening bonus; -1 until one is chosen. */
  prop: number;
}

/** What a player has done in this turn. */
export interface Standing {
  score: number;
  stamina: number;
  /** When the next point comes back; 0 while it is full. */
  recoverAt: number;
  wins: number;
  matches: number;
  /** The most that the whole legion had when it was last asked. */
  legionMatches: number;
  merit: number;
  /** Has left a legion during the turn. */
  isBarred: boolean;
  match?: Match;
  /** The last match that was good enough for the honour board. */
  feat?: { ts: number; matchLname: string; killCnt: number };
  /** The last match against each legion in which somebody was beaten, as its members hear of it. */
  raids: Map<string, { fightType: Way; killCnt: number; score: number }>;
  /** The lines of the boards that have been attacked. */
  attacked: Set<number>;
  achieved: Record<BrawlScope, number[]>;
  prizes: Partial<Record<BrawlScope, { reward: RewardMap; isClaimed: boolean }>>;
}

export const MERIT = 103018;
/** The lines of the revenge list are numbered from here, those of the honour board by their player. */
export const REVENGE = 2_000_000_000;
const RECOVERY = 2 * HOUR;
/** Each member without an account plays a match in this time. */
const CAST_PACE = 4 * HOUR;

export const misc = () => serverTable("info_legion_brawl_misc")[1]!;

export const freshStanding = (): Standing => ({
  ...{ score: 0, stamina: misc().tiliNum, recoverAt: 0, wins: 0, matches: 0, legionMatches: 0, merit: 0, isBarred: false },
  ...{ raids: new Map(), attacked: new Set(), achieved: { 1: [], 2: [] }, prizes: {} },
});

/** Where each player stands in the brawl; `turn.ts` leads through its week. */
const brawl = feature({
  name: "legion_brawl_standing",
  calls: [],
  state: ({ isVeteran }): Standing => ({ ...freshStanding(), ...(isVeteran && { score: 420, wins: 2, matches: 3, merit: 1600 }) }),
  handlers: {},
});
export default brawl;

const losses = shared(() => new Map<string, number>());
const lossKey = (server: GameServer, { id }: Legion): string => `${server.calendar.run("brawl").edition}/${id}`;

/** What a legion's defeats have cost it in this turn. */
export const lostBy = (server: GameServer, legion: Legion): number => losses(server).get(lossKey(server, legion)) ?? 0;
export const loseScore = (server: GameServer, legion: Legion, score: number): void =>
  void losses(server).set(lossKey(server, legion), lostBy(server, legion) + score);

export const canJoin = (player: Player): boolean => !!legionOf(player.server, player.uid) && !player.of(brawl).isBarred;
export const mayFight = (player: Player): boolean => canJoin(player) && player.server.calendar.run("brawl").phase === "fight";

/** The stamina, with what has come back until now. */
export function staminaOf(player: Player): number {
  const standing = player.of(brawl);
  while (standing.recoverAt && standing.recoverAt <= player.server.now())
    standing.recoverAt = ++standing.stamina < misc().tiliNum ? standing.recoverAt + RECOVERY : 0;
  return standing.stamina;
}

export function spendStamina(player: Player): boolean {
  if (staminaOf(player) < 1) return false;
  player.of(brawl).stamina--;
  player.of(brawl).recoverAt ||= player.server.now() + RECOVERY;
  return true;
}

/** What the opening bonus and the spent energy make of the attributes. */
export function mightOf({ match }: Standing): number {
  if (!match) return 1;
  const [bonus = 0] = misc().props[match.prop] ?? [];
  return (1 + bonus / 10000) * (1 - Math.floor((misc().initVigor - match.vigor) / misc().vigorSubPer) / 100);
}

/** The player's generals as they fight in this match. */
export function brawlArmyOf(player: Player): Army {
  const [{ user, generals }, might] = [armyOf(player), mightOf(player.of(brawl))];
  return {
    user: { ...user, totalForce: Math.round(user.totalForce * might) },
    generals: generals.map((one) => ({ ...one, force: Math.max(1, Math.round(one.force * might)) })),
    soldiers: [],
  };
}

function castMatches(server: GameServer): number {
  const { startTs, endTs } = server.calendar.run("brawl").phases.fight;
  return Math.max(0, Math.floor((Math.min(server.now(), endTs) - startTs) / CAST_PACE));
}

/** Never fewer than before: members who leave take no matches along. */
export function legionMatchesOf(player: Player): number {
  const { server, uid } = player;
  const members = [...(legionOf(server, uid)?.members.keys() ?? [])];
  const matchesOf = (member: number): number => server.players.find((one) => one.uid === member)?.of(brawl).matches ?? castMatches(server);
  const standing = player.of(brawl);
  const present = members.reduce((sum, member) => sum + matchesOf(member), 0);
  return (standing.legionMatches = Math.max(standing.legionMatches, present));
}

export const placeOf = (player: Player, scope: BrawlScope): RankEntry =>
  rankBoardOf(player, scope === BrawlScope.PERSON ? Rank_Type.LEGION_BRAWL_PERSON : Rank_Type.LEGION_BRAWL_LEGION).mine;

const STATES = { before: BrawlState.COMING, fight: BrawlState.FIGHT, settle: BrawlState.SETTLE };

export function sendTurn(player: Player): void {
  const { phase, phases, dayNo } = player.server.calendar.run("brawl");
  player.push(legionBrawlCalls, "rpc_client_legion_brawl_turn_info", {
    state: STATES[phase],
    battleTs: { ...phases.fight, dayNo },
    settleTs: { ...phases.settle, dayNo },
    hosts: [...FAR_HOSTS, ...HOSTS],
  });
}

/** The record goes before the rank, whose arrival opens the screens that read both. */
export function sendUser(player: Player, openFlag = 0): void {
  const tili = staminaOf(player);
  const { score, recoverAt, wins, matches, merit, match, prizes } = player.of(brawl);
  const claimOf = (scope: BrawlScope): BrawlClaim => {
    if (!prizes[scope]) return BrawlClaim.NOTHING;
    return prizes[scope].isClaimed ? BrawlClaim.CLAIMED : BrawlClaim.CLAIMABLE;
  };
  player.push(legionBrawlCalls, "rpc_client_legion_brawl_user_info", openFlag, {
    score,
    tili,
    tlRecoverTs: recoverAt,
    enemyLid: match?.legion.id ?? "",
    force: int64ToNumArr(brawlArmyOf(player).user.totalForce),
    vigor: match?.vigor ?? misc().initVigor,
    winCnt: match?.wins ?? 0,
    turnWinCnt: wins,
    selectPropIdx: match?.prop ?? -1,
    matchCnt: matches,
    legionMatchCnt: legionMatchesOf(player),
    ownerReward: claimOf(BrawlScope.PERSON),
    legionReward: claimOf(BrawlScope.LEGION),
    itemNum: merit,
  });
  const legion = placeOf(player, BrawlScope.LEGION);
  player.push(legionBrawlCalls, "rpc_client_legion_brawl_user_rank", openFlag, {
    canJoin: Number(canJoin(player)),
    rankNo: placeOf(player, BrawlScope.PERSON).rankOrder,
    legionScore: Number(legion.score),
    legionRankNo: legion.rankOrder,
  });
}
