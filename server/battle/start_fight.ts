/*
 * All that a mode needs of the battle server. It checks its request, takes its cost, and calls `startFight`.
 */
import { BattleFightEndReason, BattleType, LEFT_BY_RETREAT, starsToWinSkipped } from "#battle/battle_const";
import { type BattleResult, type BattleResultExt, type FightSideInfo, gameCalls } from "#battle/schema";
import type { RewardMap } from "#core/data/records";
import { random } from "#engine/time/time";
import type { Player } from "../feature";
import { give } from "../features/items/items";
import { advance } from "../features/missions/missions";
import { serverTable } from "../tables";
import type { City } from "../world/city";
import { Fight } from "./fight";
import { Room, roomOf } from "./room";
import { type Army, type Goal, type Score, type Setup, standingGenerals } from "./setup";

export { city } from "../world/city";
export { armyOf, boss, general, robot, usualDamage } from "./armies";
export { type Army, forceOf, GUARD } from "./setup";

export interface Outcome extends Score {
  /** `END_FIGHT_REASON_NORMAL` when it was fought to its end. After a retreat the stars are those earned until then. */
  reason: BattleFightEndReason;
  skipped: boolean;
}

export interface Settlement {
  /** The result shows them, and the player gets them; an amount of 0 or less is only shown. */
  rewards?: RewardMap;
  ext?: BattleResultExt;
}

export interface FightOrder {
  /** Gives the two time limits. */
  type: BattleType;
  attack: Army;
  defence: Army;
  layout?: City;
  /** "destroy" by default. */
  goal?: Goal;
  /** What the player sees lying in the city. */
  plunder?: RewardMap;
  /** Decides it at once. */
  skip?: boolean;
  /** By default one of chance. */
  seed?: number;
  /** Runs exactly once, however the fight ends, and before the result is sent: push here what the result panel reads. */
  settle(outcome: Outcome): Settlement | void;
}

/** The stars below which the client shows no skipped result, so that the fight is played after all. */
const shownFrom: Partial<Record<BattleType, number>> = { [BattleType.PvPMatch]: 3, [BattleType.Mine]: 1, [BattleType.Trial]: 3 };

/** One of the sources for which the client shows no popup: the result panel lists the rewards. */
const FIGHT_SOURCE = "pve.fightEnd";

/** Ask before taking a cost: a request that comes twice would otherwise give up the first fight for the second. */
export const isFighting = (player: Player): boolean => !!roomOf(player)?.isInUse;

export function startFight(player: Player, order: FightOrder): void {
  const { type, attack, defence, layout, goal = "destroy", seed = Math.floor(random() * 2 ** 31) } = order;
  roomOf(player)?.abandon();
  const { visitTs, fightTs } = serverTable("info_battle_control")[serverTable("info_battle_type")[type]!.control]!;
  const setup: Setup = { attack, defence, layout, goal, visitTs, fightTs };

  let fight: Fight;
  let atOnce: Score | undefined;
  try {
    fight = new Fight(setup, seed);
    if (order.skip) atOnce = new Fight(setup, seed).playOut();
  } catch (error) {
    finish(player, order, { ...untouched(order), reason: BattleFightEndReason.END_FIGHT_REASON_INIT_FAILED, skipped: false });
    throw error;
  }
  if (atOnce && atOnce.stars >= (shownFrom[type] ?? 0))
    return finish(player, order, { ...atOnce, reason: BattleFightEndReason.END_FIGHT_REASON_NORMAL, skipped: true });

  const room = new Room(player, fight, setup, (reason, quietly) =>
    finish(player, order, { ...fight.score(), reason, skipped: false }, quietly, room.isCut),
  );
  player.push(gameCalls, "rpc_client_sfight_loading", 0);
  player.push(gameCalls, "rpc_client_send_fight_info", type, room.id, room.password, sideInfo(attack), sideInfo(defence), {
    url: player.server.battleUrl,
  });
  player.push(gameCalls, "rpc_client_fight_plunder", listOf(order.plunder ?? {}));
}

/** Has the mode settle, hands out its rewards, and sends the result, which comes even if the mode fails. */
function finish(player: Player, order: FightOrder, outcome: Outcome, quietly = false, isCut = false): void {
  let settlement: Settlement | void;
  player.server.guard("settling a fight", () => (settlement = order.settle(outcome)));
  const { rewards = {}, ext = {} } = settlement! ?? {};
  const gains = Object.entries(rewards).filter(([, amount]) => amount > 0);
  if (gains.length) give(player, FIGHT_SOURCE, Object.fromEntries(gains));
  if (outcome.stars >= starsToWinSkipped(order.type)) for (const one of player.server.features) one.onVictory?.(player, order.type);
  if (quietly) return;
  if (countsForMissions(order.type, outcome, isCut)) advance(player, "FightCountsTemplate", 1, order.type);

  const result: BattleResult = { battleType: order.type, star: outcome.stars, percent: outcome.percent, starInfoList: outcome.flags };
  player.push(gameCalls, "rpc_client_sfight_fight_reward", listOf(rewards), "");
  if (outcome.skipped) player.push(gameCalls, "rpc_client_sfight_user_skip_fight_result", result, JSON.stringify(ext));
  else player.push(gameCalls, "rpc_client_sfight_user_fight_result", result, outcome.reason, JSON.stringify(ext));
}

/** As the client counts: a played fight whose result it shows, and a skipped win. */
function countsForMissions(type: BattleType, { reason, stars, skipped }: Outcome, isCut: boolean): boolean {
  if (skipped) return type !== BattleType.LegionBrawl && stars >= starsToWinSkipped(type);
  if (reason === BattleFightEndReason.END_FIGHT_REASON_VISIT_RETREAT) return !isCut && !LEFT_BY_RETREAT.includes(type);
  return reason === BattleFightEndReason.END_FIGHT_REASON_NORMAL;
}

/** The score of a fight that never was. */
function untouched({ attack, defence, goal }: FightOrder): Score {
  const left = ({ generals }: Army) => Object.fromEntries(generals.map(({ gid, hpLeft = 1 }) => [gid, hpLeft]));
  const hpLeft = { attack: left(attack), defence: left(defence) };
  return {
    stars: 0,
    flags: [0, 0, 0],
    percent: 0,
    damage: 0,
    hpLeft,
    bossLayers: typeof goal === "object" ? goal.bossLayers : 1,
    seconds: 0,
  };
}

const sideInfo = (army: Army): FightSideInfo => ({ userInfo: army.user, generals: standingGenerals(army), soldiers: army.soldiers });

/** With the amounts of 0 too. */
const listOf = (rewards: RewardMap) => Object.entries(rewards).map(([id, amount]) => ({ id: Number(id), amount }));
