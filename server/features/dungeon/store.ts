/** What all of the dungeon's features share. It begins anew with every edition. */
import { DUNGEON_STATE } from "#dungeon/dungeon_const";
import { dungeonCalls, type DungeonInfo, type DungeonLogArgs } from "#dungeon/schema";
import type { Player } from "#server/feature";
import { countOf } from "#server/features/items/items";
import { tell } from "#server/features/social/channels";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { dice } from "#server/world/dice";
import type { PhaseOf } from "#server/world/events";
import { FAR_HOSTS, OLD_HOST } from "#server/world/hosts";
import type { Person } from "#server/world/people";
import { shared } from "#server/world/shared";

export interface LogLine {
  logTmp: number;
  args: DungeonLogArgs;
}

export interface Team {
  readonly id: number;
  /** Uids of accounts and of the cast, the leader first. */
  members: number[];
  readonly log: LogLine[];
}

/** An account's part in the present edition. Its scores, gems, boxes and keys are items. */
export interface Standing {
  hasCreateTeam: boolean;
  layer: number;
  readonly log: LogLine[];
  hasUnreadLog: boolean;
}

/** Like `shared`, for what lasts one edition of the dungeon. */
export function perEdition<T>(make: (server: GameServer) => T): (server: GameServer) => T {
  const kept = shared(() => new Map<number, T>());
  return (server) => {
    const { edition } = server.calendar.run("dungeon");
    if (!kept(server).has(edition)) kept(server).set(edition, make(server));
    return kept(server).get(edition)!;
  };
}

/** The same for each account. */
export function perPlayer<T>(make: (player: Player) => T): (player: Player) => T {
  const all = perEdition(() => new Map<Player, T>());
  return (player) => {
    const known = all(player.server);
    if (!known.has(player)) known.set(player, make(player));
    return known.get(player)!;
  };
}

export const misc = () => serverTable("info_dungeon_misc")["1"]!;
export const phaseOf = (server: GameServer): PhaseOf<"dungeon"> => server.calendar.run("dungeon").phase;
export const standingOf = perPlayer((): Standing => ({ hasCreateTeam: false, layer: 1, log: [], hasUnreadLog: false }));

/** All teams, by their id. */
export const teamsOf = perEdition(() => new Map<number, Team>());
export const teamWith = (server: GameServer, uid: number): Team | undefined =>
  [...teamsOf(server).values()].find(({ members }) => members.includes(uid));

/** A dissolved team's number isn't given again: invitations to it are still in the chat. */
const teamIds = perEdition(() => ({ last: 1000 }));

export function foundTeam(server: GameServer, members: number[]): Team {
  const team: Team = { id: ++teamIds(server).last, members, log: [] };
  teamsOf(server).set(team.id, team);
  return team;
}

export const scoreOf = (player: Player): number => countOf(player, misc().scoreItemId);
/** What an account has earned for its team. */
export const teamScoreOf = (player: Player): number => countOf(player, misc().teamScoreItemId);
export const layerOf = ({ player, uid }: Person): number => (player ? standingOf(player).layer : 1 + dice("layer", uid)(3));

const STATES: Record<PhaseOf<"dungeon">, DUNGEON_STATE> = {
  before: DUNGEON_STATE.INIT,
  team: DUNGEON_STATE.TEAM,
  play: DUNGEON_STATE.PLAY,
  reward: DUNGEON_STATE.REWARD,
  over: DUNGEON_STATE.END,
};

/** A request's result: 1 without a reason against it. The client shows nothing for a 0, so the player is told the reason. */
export function resultFor(player: Player, reason: string | void): number {
  if (reason) tell(player, reason);
  return Number(!reason);
}

/** Call it when a player's team or boxes have changed. */
export function sendInfo(player: Player): void {
  const { server, host, uid } = player;
  const { phase, phases, startTs, endTs } = server.calendar.run("dungeon");
  const info: DungeonInfo = {
    state: STATES[phase],
    stateEndTime: phases[phase].endTs,
    actStartTime: startTs,
    actEndTime: endTs,
    teamId: teamWith(server, uid)?.id ?? 0,
    hasCreateTeam: Number(standingOf(player).hasCreateTeam),
    silverBoxNum: countOf(player, misc().silverBoxItemId),
    goldBoxNum: countOf(player, misc().goldBoxItemId),
    serverNames: [...new Set([host, OLD_HOST, ...FAR_HOSTS])].map(({ name }) => name),
  };
  player.push(dungeonCalls, "rpc_client_dungeon_info", info);
}
