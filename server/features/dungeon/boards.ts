/** The cast's teams and scores, and the two boards on which they meet the accounts. */
import { Rank_Type } from "#arenas/rank/rank_type";
import type { RankBoard } from "#arenas/rank/schema";
import type { Player } from "#server/feature";
import { rankWith } from "#server/features/arenas/rank_kinds";
import type { GameServer } from "#server/game_server";
import { board } from "#server/world/boards";
import { theCast } from "#server/world/cast";
import { dice } from "#server/world/dice";
import { NEW_HOST } from "#server/world/hosts";
import { findPerson, type Person } from "#server/world/people";
import { HOUR } from "#server/world/time";
import { foundTeam, perEdition, scoreOf, type Team, teamScoreOf, teamsOf, teamWith } from "./store";

const SIZES = [3, 4, 2, 4, 1, 3, 4, 2, 4, 3, 4, 4, 2, 4, 1, 4];

/** Those of the cast who take part and have no team, in an order of the edition's own. */
export function loners(server: GameServer): Person[] {
  const { edition } = server.calendar.run("dungeon");
  const lot = ({ uid }: Person): number => dice("dungeon", edition, uid)(1e6);
  return theCast()
    .filter(({ uid, host }) => host !== NEW_HOST && !teamWith(server, uid))
    .sort((a, b) => lot(a) - lot(b));
}

/** All teams, with those that the cast forms when somebody first looks. */
export const allTeams = perEdition((server) => {
  const uids = loners(server).map(({ uid }) => uid);
  for (const size of SIZES) foundTeam(server, uids.splice(0, size));
  return teamsOf(server);
});

/** The cast's scores grow by the hour while the dungeon is explored, the strong ones' faster. */
function castScore(server: GameServer, { uid, grade, host }: Person): number {
  const { startTs, endTs } = server.calendar.run("dungeon").phases.play;
  if (server.now() < startTs || host === NEW_HOST) return 0;
  const share = Math.min(1, ((Math.floor((server.now() - startTs) / HOUR) + 1) * HOUR) / (endTs - startTs));
  return Math.round(share * (grade - 55) * (30 + dice("score", uid)(25))) * 10;
}

/** What somebody has earned for the team. */
export const earnedBy = (server: GameServer, person: Person): number =>
  person.player ? teamScoreOf(person.player) : Math.ceil(castScore(server, person) / 500);

export const playerBoard = (player: Player): RankBoard =>
  board(player, Rank_Type.DUNGEON_PLAYER, {
    value: scoreOf,
    cast: (person) => castScore(player.server, person),
    fields: (score) => ({ score }),
    crossHost: true,
  });

export function teamBoard({ server, uid }: Player): RankBoard {
  const entryOf = ({ id, members }: Team) => {
    const people = members.map((member) => findPerson(server, member)!);
    const { name, avatar, avatarFrame, host } = people[0]!;
    const score = people.reduce((sum, person) => sum + earnedBy(server, person), 0);
    return { name, avatar, avaFrame: Number(avatarFrame), teamId: id, score, serverName: host.name, members };
  };
  const teams = [...allTeams(server).values()]
    .map(entryOf)
    .sort((a, b) => b.score - a.score)
    .map((team, i) => ({ ...team, rankOrder: team.score ? i + 1 : -1 }));
  const none = { rankOrder: -1, name: "", avatar: "", avaFrame: 0, teamId: 0, score: 0, serverName: "", members: [] };
  return { board: teams.filter(({ score }) => score), mine: teams.find(({ members }) => members.includes(uid)) ?? none };
}

rankWith(Rank_Type.DUNGEON_PLAYER, playerBoard);
rankWith(Rank_Type.DUNGEON_TEAM, teamBoard);
