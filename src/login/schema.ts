import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

export const ClientProp = record("ClientProp", { language: str, isHD: int, engineVersion: str, scriptVersion: str });

/** Who logs in, and from where. */
export const LoginInfo = record("LoginInfo", {
  authType: int,
  channel: str,
  platform: int,
  hostid: int,
  openid: str,
  accessToken: str,
  /** A JSON object: name, avatar, who invited the player, and what the SDK adds. */
  extData: str,
  internalToken: str,
  udid: str,
  ip: str,
  clientProp: ClientProp,
});
export type LoginInfo = Rec<typeof LoginInfo>;

/** One game host. */
export const ServerEntry = record("ServerEntry", {
  hostId: int,
  hostName: str,
  groupName: str,
  /** 0 or less: not open yet, 1: open, 2: full. */
  state: int,
  /** Server seconds of its opening. */
  ts: int,
});
export type ServerEntry = Rec<typeof ServerEntry>;

/** The account's role on one host. */
export const UserServerEntry = record("UserServerEntry", {
  hostId: int,
  uid: int,
  name: str,
  lv: int,
  /** Its last login. */
  ts: int,
  hostInfo: ServerEntry,
});
export type UserServerEntry = Omit<Rec<typeof UserServerEntry>, "hostInfo"> & { hostInfo?: ServerEntry };

export const loginCalls = calls("login", {
  rpc_server_login: [1000, { info: LoginInfo }],
  rpc_server_roll_login_select_hostid: [1001, { hostId: int }],
  rpc_server_use_login_key: [1002, { loginKey: str }],
  rpc_server_wechat_mini_game_login: [1003, { code: str }],
  rpc_client_roll_login_server_list: [1010, { hosts: list(ServerEntry) }, { roles: list(UserServerEntry) }, { recommended: list(int) }],
  rpc_client_login_return: [1011, { result: int }],
  rpc_client_wechat_mini_game_login_response: [1012, { result: int }, { session: str }],
  rpc_client_use_login_key_return: [1013, { result: int }],
  rpc_client_login_internal_token: [1014, { token: str }],
  /** Sent before the server ends the line; the reason is a JSON array of a format and its arguments. */
  rpc_client_close_reason: [1020, { code: int }, { reason: str }, { desc: str }],
});

export const userCmdCalls = calls("user_cmd", {
  rpc_server_enter_scene: [1100, { scene: int }, { argument: str }],
  rpc_server_heartbeat: [1101],
  rpc_server_fightd_reserve: [1102, { text: str }],
  rpc_server_common_tips_click: [1103, { key: str }],
  rpc_client_user_login_finish: [1110],
  rpc_client_enter_scene: [1111, { scene: int }, { argument: int }],
  rpc_client_heartbeat: [1112, { time: int }],
  rpc_client_common_tips: [1113, { key: str }, { value: int }],
});

/** The server's calendar; the texts are JSON objects. */
export const reserveCalls = calls("reserve", {
  rpc_server_reserve: [1200, { text: str }],
  rpc_client_reserve: [1210, { text: str }],
  rpc_client_user_first_protocol: [1211, { text: str }],
  rpc_client_reserve_cross_day: [1212, { unused: int }, { text: str }],
});

/** A command that the server keeps for its testers. */
export const TestCmd = record("TestCmd", { name: str, cmd: str, ts: int });
export type TestCmd = Rec<typeof TestCmd>;

export const debugCalls = calls("test_cmd", {
  rpc_server_test_cmd_info: [1300],
  rpc_server_test_cmd_add: [1301, { name: str }, { cmd: str }],
  rpc_client_test_cmd_info: [1310, { commands: list(TestCmd) }],
  rpc_server_execute: [1320, { cmd: str }],
  rpc_client_execute_result: [1321, { result: int }, { text: str }],
});
