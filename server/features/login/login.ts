import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { loginCalls, reserveCalls, type ServerEntry, userCmdCalls, type UserServerEntry } from "#login/schema";
import { feature, type Player } from "#server/feature";
import type { GameServer } from "#server/game_server";
import player from "#server/features/player/player";

const DAY = 86400;

/** The hosts have been open for a few days when the server starts, so that most features are there. */
const DAYS_OPEN = 4;
const MAIN_MISSION = 180;

const firstDays = new WeakMap<GameServer, number>();
/** Days since the hosts opened, from 1. */
export function worldDay(server: GameServer): number {
  const today = server.today();
  if (!firstDays.has(server)) firstDays.set(server, today - DAYS_OPEN + 1);
  return today - firstDays.get(server)! + 1;
}

/** Groups with their hosts: name, state, days since the opening. The newest comes last. */
const groups: Record<string, [name: string, state: number, days: number][]> = {
  桃园结义: [
    ["桃园", 1, 90],
    ["涿郡", 1, 76],
    ["虎牢", 2, 61],
    ["徐州", 1, 47],
  ],
  三顾茅庐: [
    ["新野", 1, 33],
    ["隆中", 2, 26],
    ["当阳", 2, 19],
  ],
  赤壁鏖兵: [
    ["江夏", 2, 12],
    ["柴桑", 1, 5],
    ["赤壁", 1, 1],
    ["华容", 0, -1],
  ],
};

const hosts = (server: GameServer): ServerEntry[] =>
  Object.entries(groups)
    .flatMap(([groupName, list]) => list.map(([name, state, days]) => ({ groupName, name, state, days })))
    .map(({ groupName, name, state, days }, i) => ({
      hostId: i + 1,
      hostName: `${i + 1}服 ${name}`,
      groupName,
      state,
      ts: server.now() - days * DAY,
    }));

/** What is new to look at when a player comes for the first time. */
const marked = new Set<string>([CommonTipsConfig.FRIEND_APPLY, CommonTipsConfig.GENERAL_RECM, CommonTipsConfig.GIFT_FRIST]);

function rolesOf(owner: Player, all: ServerEntry[]): UserServerEntry[] {
  const { uid, name, grade } = owner.of(player).info;
  return [...owner.of(login).played].flatMap(([hostId, ts]) => {
    const hostInfo = all.find((host) => host.hostId === hostId);
    return hostInfo ? [{ hostId, uid, name, lv: grade, ts, hostInfo }] : [];
  });
}

/** Lets accounts in by their name, and into the host that they choose. An account has one role, whatever its host. */
const login = feature({
  name: "login",
  calls: [loginCalls, userCmdCalls, reserveCalls],
  state: () => ({
    /** Hosts with the time of the last login there. */
    played: new Map<number, number>(),
    tips: new Map<string, number>(Object.values(CommonTipsConfig).map((key) => [key, marked.has(key) ? 1 : 0])),
  }),
  handlers: {
    rpc_server_login(session, { openid }) {
      const { server } = session;
      const refuse = (code: number, reason: string): void => {
        session.send.rpc_client_close_reason(code, JSON.stringify([reason]), "");
        session.close();
      };
      if (server.isMaintenance) return refuse(-8, "服务器正在维护，请稍后再来");
      if (!openid) return refuse(-1, "没有账号");
      for (const other of server.linesOf(openid)) {
        if (other.network === "default") other.send("rpc_client_close_reason", [-12, JSON.stringify(["账号已在其他地方登录"]), ""]);
        other.close();
      }
      const all = hosts(server);
      const owner = session.login(openid);
      const open = all.filter((host) => host.state > 0);
      session.send.rpc_client_roll_login_server_list(
        all,
        rolesOf(owner, all) as Required<UserServerEntry>[],
        open.slice(-2).map((host) => host.hostId),
      );
    },
    rpc_server_roll_login_select_hostid(session, hostId) {
      const { send, server, state } = session;
      const host = hosts(server).find((other) => other.hostId === hostId);
      if (!host || host.state <= 0) {
        send.rpc_client_close_reason(-8, JSON.stringify(["%s还没有开服", host?.hostName ?? "服务器"]), "");
        return session.close();
      }
      state.played.set(hostId, server.now());
      Object.assign(session.player.of(player).info, { hostId, hostName: host.hostName });
      send.rpc_client_user_first_protocol(JSON.stringify({ mainId: MAIN_MISSION, worldDay: worldDay(server) }));
      session.enter();
      for (const [key, value] of state.tips) send.rpc_client_common_tips(key, value);
      send.rpc_client_user_login_finish();
      send.rpc_client_enter_scene(1, 1);
    },
    // Only the first entry has the argument 1.
    rpc_server_enter_scene: (session, scene) => session.send.rpc_client_enter_scene(scene, 0),
    rpc_server_heartbeat: (session) => session.send.rpc_client_heartbeat(session.server.now()),
    rpc_server_fightd_reserve() {},
    rpc_server_common_tips_click: ({ state }, key) => void state.tips.set(key, 0),
  },
  onDay: ({ send, server }) => send.rpc_client_reserve_cross_day(0, JSON.stringify({ worldDay: worldDay(server) })),
});
export default login;
