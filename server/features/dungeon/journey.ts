/** An account's way through the dungeon, as the features of exploring share it. */
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RewardMap } from "#core/data/records";
import { int64ToNumArr } from "#core/text/number_text";
import { dungeonCalls, type DungeonEventData, type DungeonTrader, type HealthMap } from "#dungeon/schema";
import type { WeightedRewards } from "#dungeon/tables/dungeon_events";
import type { Player } from "#server/feature";
import { rankBoardOf } from "#server/features/arenas/rank_kinds";
import { drawByWeight } from "#server/features/items/items";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { type Person, personOf } from "#server/world/people";
import { shared } from "#server/world/shared";
import { HOUR, MINUTE, startOfDay } from "#server/world/time";
import { misc, perPlayer, phaseOf, scoreOf, standingOf } from "./store";

/** A monster or a rival, who keeps his wounds. */
export interface Foe {
  /** As strong as he is for the player who meets him. */
  readonly person: Person;
  /** The same, unless he is a monster. */
  readonly rival?: Person;
  health: HealthMap;
  /** A blow has fallen: from then on attacks cost energy, and the player may go on without a victory. */
  isAttacked?: boolean;
  /** The teammates have been asked for help. */
  isMarked?: boolean;
  helper?: Person;
}

export interface Meeting {
  readonly id: number;
  readonly row: number;
  readonly foe?: Foe;
  /** Which of its row's rewards a box is. */
  readonly box?: string;
}

export const FULL_MORALE = 10000;

export const journeyOf = perPlayer((player) => ({
  energy: misc().maxEnergy,
  recoveredAt: player.server.now(),
  /** Energy spent since it last earned a help. */
  spent: 0,
  meeting: undefined as Meeting | undefined,
  kills: 0,
  layerWins: 0,
  streak: 0,
  morale: FULL_MORALE,
  traders: [] as DungeonTrader[],
  helpTimes: 2,
  helpFrom: 0,
}));

const counter = shared(() => ({ last: 0 }));
export const newMeetingId = (server: GameServer): number => ++counter(server).last;

export const layerRowOf = (player: Player) => serverTable("info_dungeon_layer")[standingOf(player).layer]!;
export const isOnTop = (player: Player): boolean => !layerRowOf(player).upLayerEvent;
export const drawReward = (rewards: WeightedRewards): RewardMap =>
  drawByWeight(Object.values(rewards).map(({ weight, reward }) => [weight, reward]));

const todayAt = (server: GameServer, [hour, minute]: [number, number]): number =>
  startOfDay(server.today()) + hour * HOUR + minute * MINUTE;

export function isExploringTime(server: GameServer): boolean {
  const { start, end } = misc().playActiveTime;
  return phaseOf(server) === "play" && server.now() >= todayAt(server, start) && server.now() <= todayAt(server, end);
}

/** From the last evening on nobody explores any more in this edition. */
export function isJourneyOver(server: GameServer): boolean {
  const { phase, phases } = server.calendar.run("dungeon");
  const isLastDay = startOfDay(server.today() + 1) >= phases.play.endTs;
  return (
    phase === "reward" || phase === "over" || (phase === "play" && isLastDay && server.now() > todayAt(server, misc().playActiveTime.end))
  );
}

/** Brings the energy up to date, and then adds to it. */
export function gainEnergy(player: Player, more = 0): void {
  const journey = journeyOf(player);
  const { maxEnergy, energyRecoverTime } = misc();
  const now = player.server.now();
  const points = Math.max(0, Math.min(maxEnergy - journey.energy, Math.floor((now - journey.recoveredAt) / energyRecoverTime)));
  journey.recoveredAt = journey.energy + points >= maxEnergy ? now : journey.recoveredAt + points * energyRecoverTime;
  journey.energy += points + more;
}

/** Enough for a step or a further attack? */
export function hasEnergy(player: Player): boolean {
  gainEnergy(player);
  return journeyOf(player).energy >= layerRowOf(player).costEnergy;
}

/** Pays for a step or a further attack, if there is enough. */
export function spendEnergy(player: Player): boolean {
  const journey = journeyOf(player);
  const { costEnergy } = layerRowOf(player);
  if (!hasEnergy(player)) return false;
  journey.energy -= costEnergy;
  journey.spent += costEnergy;
  journey.helpTimes += Math.floor(journey.spent / misc().helpCostEnergy);
  journey.spent %= misc().helpCostEnergy;
  return true;
}

export function moveTo(player: Player, layer: number): void {
  standingOf(player).layer = layer;
  Object.assign(journeyOf(player), { meeting: undefined, kills: 0, layerWins: 0, morale: FULL_MORALE });
}

function dataOf({ foe, box }: Meeting): DungeonEventData {
  if (!foe) return { reward: box };
  const { rival, helper } = foe;
  const fight = { hasAttack: foe.isAttacked ? 1 : 0, hpPercent: foe.health };
  if (!rival) return { ...fight, robotForce: int64ToNumArr(foe.person.force) };
  return {
    ...fight,
    hasMark: foe.isMarked ? 1 : 0,
    fightUid: helper?.uid ?? 0,
    fightServerName: helper?.host.name ?? "",
    fightUserName: helper?.name ?? "",
    targetUid: rival.uid,
    targetUserServer: rival.host.name,
    targetUserName: rival.name,
    targetUserAvatar: rival.avatar,
  };
}

export function sendScene(player: Player): void {
  gainEnergy(player);
  const { energy, recoveredAt, meeting, kills, layerWins, streak, morale, traders } = journeyOf(player);
  const { layer, hasUnreadLog } = standingOf(player);
  const score = scoreOf(player);
  player.push(dungeonCalls, "rpc_client_dungeon_user_scene", {
    layer,
    energy,
    energyLastRecoverTime: recoveredAt,
    eventId: meeting?.id ?? 0,
    eventIdx: meeting?.row ?? 0,
    eventData: meeting ? JSON.stringify(dataOf(meeting)) : "",
    targetEventProcess: kills,
    layerWinCount: layerWins,
    winCount: streak,
    hp: int64ToNumArr(morale),
    maxHp: int64ToNumArr(FULL_MORALE),
    force: int64ToNumArr(personOf(player).force),
    score,
    rank: score ? (rankBoardOf(player, Rank_Type.DUNGEON_PLAYER).mine.rankOrder ?? 0) : 0,
    logRed: Number(hasUnreadLog),
    traders,
  });
}
