/** Who belongs to which team and who has asked to, and how the members are told of changes. */
import { int64ToNumArr } from "#core/text/number_text";
import { dungeonCalls, type DungeonTeamBrief } from "#dungeon/schema";
import type { Player } from "#server/feature";
import { joinChannel, leaveChannel, roomOf } from "#server/features/social/channels";
import type { GameServer } from "#server/game_server";
import { findPerson, type Person } from "#server/world/people";
import { ChatType } from "#social/chat/chat_const";
import { allTeams, earnedBy, teamBoard } from "./boards";
import { layerOf, misc, perEdition, perPlayer, sendInfo, type Team, teamWith } from "./store";

const requests = perEdition(() => new Map<Team, Map<number, boolean>>());

/** Those who have asked to join, each with whether the leader has seen it. */
export function requestsTo(server: GameServer, team: Team): Map<number, boolean> {
  if (!requests(server).has(team)) requests(server).set(team, new Map());
  return requests(server).get(team)!;
}

/** When a leader may invite again. */
export const inviting = perPlayer(() => ({ from: 0 }));

export const accountOf = (server: GameServer, uid?: number): Player | undefined => server.players.find((player) => player.uid === uid);
export const isFull = (team: Team): boolean => team.members.length >= misc().teamSize;

const portrait = ({ uid, name, avatar, avatarFrame, force }: Person) => ({
  uid,
  name,
  avatar,
  avaFrame: avatarFrame,
  force: int64ToNumArr(force),
});

export function briefOf({ server, uid }: Player, team: Team): DungeonTeamBrief {
  const members = team.members.map((member) => findPerson(server, member)!);
  const { name, host } = members[0]!;
  return {
    teamId: team.id,
    leaderName: name,
    leaderServerName: host.name,
    hostId: host.id,
    totalForce: members.reduce((sum, { force }) => sum + force, 0),
    memberIds: team.members,
    isRequest: Number(requestsTo(server, team).has(uid)),
  };
}

export function sendTeam(player: Player): void {
  const { server } = player;
  const team = teamWith(server, player.uid);
  if (!team) return;
  player.push(dungeonCalls, "rpc_client_dungeon_team_show", {
    teamId: team.id,
    leaderUid: team.members[0]!,
    rank: Math.max(0, teamBoard(player).mine.rankOrder),
    inviteCdEndTime: inviting(player).from,
    members: team.members
      .map((uid) => findPerson(server, uid)!)
      .map((one) => ({ ...portrait(one), serverName: one.host.name, teamScore: earnedBy(server, one), layer: layerOf(one) })),
  });
}

/** Empty for all but a leader. */
export function sendRequests(player: Player): void {
  const { server, uid } = player;
  const team = teamWith(server, uid);
  const entries = [...(team?.members[0] === uid ? requestsTo(server, team) : [])].map(([asker, isSeen]) => {
    const person = findPerson(server, asker)!;
    return { ...portrait(person), lv: person.grade, isView: Number(isSeen) };
  });
  player.push(dungeonCalls, "rpc_client_dungeon_team_request_list", entries);
}

export function tellLeader(server: GameServer, team: Team): void {
  const leader = accountOf(server, team.members[0]);
  if (leader) sendRequests(leader);
}

export function tellMembers(server: GameServer, team: Team): void {
  for (const player of server.players) if (team.members.includes(player.uid)) sendTeam(player);
}

/** Puts the player into the event's talk while it runs, and into the team's. */
export function seat(player: Player): void {
  const { isOpen, edition } = player.server.calendar.run("dungeon");
  const team = teamWith(player.server, player.uid);
  for (const [channel, room] of [
    [ChatType.DUNGEON, isOpen ? `${edition}` : undefined],
    [ChatType.DUNGEON_TEAM, isOpen && team ? `${edition}/${team.id}` : undefined],
  ] as const) {
    if (room === roomOf(player, channel)) continue;
    if (room) joinChannel(player, channel, room);
    else leaveChannel(player, channel);
  }
}

/** Whoever has a team no longer asks the others. */
export function withdrawAll(server: GameServer, uid: number): void {
  for (const team of allTeams(server).values()) if (requestsTo(server, team).delete(uid)) tellLeader(server, team);
}

/** After somebody's team has changed. */
export function resettle(server: GameServer, uid: number): void {
  const player = accountOf(server, uid);
  if (!player) return;
  seat(player);
  sendInfo(player);
}

export function admit(server: GameServer, team: Team, uid: number): void {
  team.members.push(uid);
  requestsTo(server, team).delete(uid);
  withdrawAll(server, uid);
  resettle(server, uid);
  tellMembers(server, team);
}

export function dismiss(server: GameServer, team: Team, uid: number): void {
  team.members = team.members.filter((member) => member !== uid);
  resettle(server, uid);
  tellMembers(server, team);
}
