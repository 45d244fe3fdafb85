import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { loginCalls, reserveCalls, type ServerEntry, userCmdCalls, type UserServerEntry } from "#login/schema";
import { feature, type Player } from "#server/feature";
import missions from "#server/features/missions/missions";
import player from "#server/features/player/player";
import type { GameServer } from "#server/game_server";
import { type Host, HOSTS, NEW_HOST } from "#server/world/hosts";
import { DAY } from "#server/world/time";

const entryOf = (server: GameServer, { id, name, firstDay }: Host): ServerEntry => ({
  hostId: id,
  hostName: name,
  groupName: "赤壁鏖兵",
  state: 1,
  ts: server.now() - firstDay * DAY,
});

/** What is new to look at when a player comes for the first time. */
const marked = new Set<string>([
  CommonTipsConfig.FRIEND_APPLY,
  CommonTipsConfig.FRIEND_INVITE,
  CommonTipsConfig.WMG_DAILY_SHARE,
  CommonTipsConfig.WMG_PROGRAME_GUIDE,
  CommonTipsConfig.WMG_DESKTOP_GUIDE,
  CommonTipsConfig.GENERAL_RECM,
  CommonTipsConfig.GENERAL_CONVERT,
  CommonTipsConfig.GIFT_FRIST,
  CommonTipsConfig.MONTH_CARD,
  CommonTipsConfig.FOREVER_RED,
  CommonTipsConfig.FESTIVAL_RED,
  CommonTipsConfig.FLJJ_RED,
  CommonTipsConfig.DRAW_BUY_RED,
]);

/** The marks that the client doesn't clear by itself. */
const clearedByServer = new Set<string>([
  CommonTipsConfig.LEGION_INTRO_CHANGE,
  CommonTipsConfig.MATCH_DEF_REPORT,
  CommonTipsConfig.PVP_DEF_REPORT,
  CommonTipsConfig.MANEUVER_REPORT,
]);

function roleOf(owner: Player): Required<UserServerEntry> {
  const { uid, name, grade, hostId } = owner.of(player).info;
  return { hostId, uid, name, lv: grade, ts: owner.of(login).lastLogin, hostInfo: entryOf(owner.server, owner.host) };
}

/** Lets accounts in by their name, and into their role on the host that they choose. */
const login = feature({
  name: "login",
  calls: [loginCalls, userCmdCalls, reserveCalls],
  // The client must know the time and the day before anything that depends on them.
  order: 0,
  state: (owner) => ({
    lastLogin: owner.server.now() - DAY,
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
      session.login(openid);
      session.send.rpc_client_roll_login_server_list(
        HOSTS.map((host) => entryOf(server, host)),
        server.players.filter(({ account }) => account === openid).map(roleOf),
        [NEW_HOST.id],
      );
    },
    rpc_server_roll_login_select_hostid(session, hostId) {
      const { send, server } = session;
      const host = HOSTS.find(({ id }) => id === hostId);
      if (!host) {
        send.rpc_client_close_reason(-8, JSON.stringify(["%s还没有开服", "服务器"]), "");
        return session.close();
      }
      const owner = session.login(session.player.account, host);
      const { state } = session;
      state.lastLogin = server.now();
      send.rpc_client_user_first_protocol(JSON.stringify({ mainId: owner.of(missions).mainIndex, worldDay: owner.worldDay }));
      session.enter();
      for (const [key, value] of state.tips) send.rpc_client_common_tips(key, value);
      send.rpc_client_user_login_finish();
      send.rpc_client_enter_scene(1, 1);
    },
    // Only the first entry has the argument 1.
    rpc_server_enter_scene: (session, scene) => session.send.rpc_client_enter_scene(scene, 0),
    rpc_server_heartbeat: (session) => session.send.rpc_client_heartbeat(session.server.now()),
    rpc_server_fightd_reserve() {},
    rpc_server_common_tips_click({ state, send }, key) {
      state.tips.set(key, 0);
      if (clearedByServer.has(key)) send.rpc_client_common_tips(key, 0);
    },
  },
  onJump: ({ send, server }) => send.rpc_client_heartbeat(server.now()),
  onDay: ({ send, player: { worldDay } }) => send.rpc_client_reserve_cross_day(0, JSON.stringify({ worldDay })),
});
export default login;

/** Sets or clears a mark of `CommonTipsConfig`, which lights a red dot now and after later logins. */
export function setMark(owner: Player, key: string, on: boolean | number = true): void {
  owner.of(login).tips.set(key, Number(on));
  owner.push(userCmdCalls, "rpc_client_common_tips", key, Number(on));
}
