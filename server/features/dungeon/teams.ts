import { RequestOp } from "#dungeon/dungeon_const";
import { dungeonCalls } from "#dungeon/schema";
import { feature, type Player, wholeNumber } from "#server/feature";
import { take } from "#server/features/items/items";
import { type Line, postLine, recordLine, tell } from "#server/features/social/channels";
import type { GameServer } from "#server/game_server";
import { serverTable } from "#server/tables";
import { isUnlocked } from "#server/unlocks";
import { findPerson } from "#server/world/people";
import { ChatMsgType, ChatType } from "#social/chat/chat_const";
import { allTeams, loners } from "./boards";
import * as roster from "./roster";
import { foundTeam, misc, perEdition, phaseOf, resultFor, standingOf, type Team, teamWith } from "./store";

/** Seconds until the cast hears of a team with room, and until one of its leaders lets a player in. */
const [HEARSAY, THINKING] = [2, 8];
/** The chat's template. */
const INVITATION = 1201;

const isForming = (server: GameServer): boolean => phaseOf(server) === "team";
const exists = (server: GameServer, team: Team): boolean => allTeams(server).get(team.id) === team;

function ledBy({ server, uid }: Player): Team | undefined {
  const team = teamWith(server, uid);
  return team?.members[0] === uid ? team : undefined;
}

/** A request's result: it is done unless teams are fixed by now, or `act` names a reason against it. */
function change(player: Player, act: () => string | void): number {
  // An invitation in the chat also reaches those who can't enter yet.
  const { unlockCondition, unlockWorldDay } = serverTable("info_lock_lv")["DGTB"]!;
  if (!isUnlocked(player, "DGTB")) return resultFor(player, `地宫探宝在等级达到${unlockCondition}级且开服${unlockWorldDay}天后开启`);
  return resultFor(player, isForming(player.server) ? act() : "当前不在组队阶段");
}

function asLeader(player: Player, act: (team: Team) => string | void): number {
  const team = ledBy(player);
  return change(player, () => (team ? act(team) : "只有队长才能操作"));
}

const invitation = (server: GameServer, { id, members }: Team): Line => ({
  from: findPerson(server, members[0]!),
  type: ChatMsgType.DUNGEON_INVITE,
  template: INVITATION,
  values: [id],
  links: { team: { teamId: id } },
});

/** The event's talk begins with some of the cast looking for members. */
const openTalk = perEdition((server) => {
  const open = [...allTeams(server).values()].filter((team) => !roster.isFull(team));
  for (const team of open.slice(0, 3))
    recordLine(server, ChatType.DUNGEON, `${server.calendar.run("dungeon").edition}`, invitation(server, team));
});

function attract(server: GameServer, team: Team, count: number): void {
  if (!isForming(server) || !exists(server, team)) return;
  const requests = roster.requestsTo(server, team);
  const fresh = loners(server).filter(({ uid }) => !requests.has(uid));
  for (const { uid } of fresh.slice(0, count)) requests.set(uid, false);
  roster.tellLeader(server, team);
}

function ask({ server, uid }: Player, team: Team | undefined): string | void {
  if (teamWith(server, uid)) return "您已加入队伍";
  if (!team) return "该队伍已解散";
  if (roster.isFull(team)) return "该队伍已满员";
  const requests = roster.requestsTo(server, team);
  if (requests.has(uid)) return;
  requests.set(uid, false);
  if (roster.accountOf(server, team.members[0])) return roster.tellLeader(server, team);
  server.after(THINKING, () => {
    if (!isForming(server) || !exists(server, team) || !requests.has(uid)) return;
    // Somebody else may have taken the last place meanwhile.
    if (roster.isFull(team)) refuse(server, team, uid, "该队伍已满员");
    else roster.admit(server, team, uid);
  });
}

/** The player is told, and may ask again: he may be elsewhere by now, or still look at the list. */
function refuse(server: GameServer, team: Team, uid: number, reason = "您的入队申请未通过"): void {
  roster.requestsTo(server, team).delete(uid);
  const player = roster.accountOf(server, uid);
  if (!player) return;
  player.push(dungeonCalls, "rpc_client_dungeon_team_revert_request", team.id, 1);
  tell(player, reason);
}

function sendTeams(player: Player): void {
  const teams = [...allTeams(player.server).values()];
  player.push(
    dungeonCalls,
    "rpc_client_dungeon_team_list",
    teams.map((team) => roster.briefOf(player, team)),
  );
}

function enter(player: Player): void {
  if (isForming(player.server)) openTalk(player.server);
  roster.seat(player);
}

/** Forming teams. The cast has teams that let anybody in, and loners who ask to join those of accounts. */
export default feature({
  name: "dungeon_teams",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_team_list: ({ player }) => sendTeams(player),
    rpc_server_dungeon_team_search({ player, server, send }, teamId) {
      const team = allTeams(server).get(teamId);
      send.rpc_client_dungeon_team_search(team ? [roster.briefOf(player, team)] : []);
    },
    rpc_server_dungeon_team_show: ({ player }) => roster.sendTeam(player),
    rpc_server_dungeon_team_create({ player, server, send }) {
      const ok = change(player, (): string | void => {
        if (teamWith(server, player.uid)) return "您已加入队伍";
        if (standingOf(player).hasCreateTeam && !take(player, misc().createTeamCost)) return "元宝不足";
        standingOf(player).hasCreateTeam = true;
        roster.withdrawAll(server, player.uid);
        const team = foundTeam(server, [player.uid]);
        roster.seat(player);
        server.after(HEARSAY, () => attract(server, team, 3));
      });
      send.rpc_client_dungeon_team_create(ok, ledBy(player)?.id ?? 0);
    },
    rpc_server_dungeon_team_request({ player, server, send }, teamId, source) {
      const result = change(player, () => ask(player, allTeams(server).get(teamId)));
      send.rpc_client_dungeon_team_request(teamId, source, result);
      // The team may have changed, or gone, since the player's list came.
      if (!result) sendTeams(player);
    },
    rpc_server_dungeon_team_revert_request({ player, server, send }, teamId) {
      const team = allTeams(server).get(teamId);
      if (team && roster.requestsTo(server, team).delete(player.uid)) roster.tellLeader(server, team);
      send.rpc_client_dungeon_team_revert_request(teamId, 1);
    },
    rpc_server_dungeon_team_request_list({ player, server }, isLooking) {
      roster.sendRequests(player);
      const team = ledBy(player);
      if (!team || !isLooking) return;
      const requests = roster.requestsTo(server, team);
      for (const uid of requests.keys()) requests.set(uid, true);
    },
    rpc_server_dungeon_team_request_list_op({ player, server, send }, uid, op) {
      const result = asLeader(player, (team): string | void => {
        if (!roster.requestsTo(server, team).has(uid)) return "该申请已失效";
        if (op !== RequestOp.ACCEPT) return refuse(server, team, uid);
        return roster.isFull(team) ? "队伍已满员" : roster.admit(server, team, uid);
      });
      send.rpc_client_dungeon_team_request_list_op(uid, op, result);
    },
    rpc_server_dungeon_team_kick({ player, server, send }, uid) {
      const result = asLeader(player, (team): string | void => {
        if (team.members.indexOf(uid) < 1) return "该玩家不是您的队员";
        roster.dismiss(server, team, uid);
        roster.accountOf(server, uid)?.push(dungeonCalls, "rpc_client_dungeon_team_be_kick");
      });
      send.rpc_client_dungeon_team_kick(uid, result);
    },
    rpc_server_dungeon_team_break({ player, server, send }) {
      const result = asLeader(player, (team) => {
        allTeams(server).delete(team.id);
        for (const uid of roster.requestsTo(server, team).keys()) refuse(server, team, uid);
        roster.sendRequests(player);
        for (const uid of team.members) roster.resettle(server, uid);
        for (const member of server.players.filter(({ uid }) => team.members.indexOf(uid) > 0)) {
          tell(member, "队伍已解散");
          member.push(dungeonCalls, "rpc_client_dungeon_team_break", 1);
        }
      });
      send.rpc_client_dungeon_team_break(result);
    },
    rpc_server_dungeon_team_leave({ player, server, send }) {
      const team = teamWith(server, player.uid);
      const leave = (): string | void =>
        !team ? "未加入队伍" : ledBy(player) ? "队长只能解散队伍" : roster.dismiss(server, team, player.uid);
      send.rpc_client_dungeon_team_leave(change(player, leave));
    },
    rpc_server_dungeon_team_invite({ player, server, send }) {
      const result = asLeader(player, (team): string | void => {
        if (roster.isFull(team)) return "队伍已满员";
        // The client's clock may be a second ahead.
        if (roster.inviting(player).from > server.now() + 1) return "邀请过于频繁";
        roster.inviting(player).from = server.now() + misc().inviteCd;
        postLine(player, ChatType.DUNGEON, invitation(server, team));
        roster.sendTeam(player);
        server.after(HEARSAY, () => attract(server, team, 2));
      });
      send.rpc_client_dungeon_team_invite(result);
    },
  },
  onEnter: ({ player }) => enter(player),
  events: ["dungeon"],
  onPhase: ({ player }) => enter(player),
  commands: {
    applicants: {
      list: { 地宫队伍收到五个申请: "5" },
      run(player, word): string | void {
        const [team, count] = [ledBy(player), wholeNumber(word, 1, 30)];
        if (!team || !count) return "it takes a team's leader, and a count from 1 to 30";
        attract(player.server, team, count);
      },
    },
  },
});
