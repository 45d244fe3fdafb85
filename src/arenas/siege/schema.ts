import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

/** A box at a number of battles; its status is 0 before it, 1 when it can be claimed, 2 when it was. */
export const PvpDailyBox = record("PvpDailyBox", { id: int, status: int });
export type PvpDailyBox = Rec<typeof PvpDailyBox>;

export const PvpInfo = record("PvpInfo", {
  score: int,
  /** Today's battles and wins, and the battles of all days. */
  atkCnt: int,
  winCnt: int,
  gameCnt: int,
  /** Nobody can attack the player until then. */
  shieldEndTime: int,
  /** The row of daily rewards, and its boxes. */
  drId: int,
  drs: list(PvpDailyBox),
});
export type PvpInfo = Rec<typeof PvpInfo>;

export const PvpReport = record("PvpReport", {
  repId: str,
  uid: int,
  name: str,
  avatar: str,
  createTime: int,
  scoreChange: int,
  /** The attacker's. */
  star: int,
  /** 1 while the attack can be avenged. */
  revengeFlag: int,
});
export type PvpReport = Rec<typeof PvpReport>;

export const pvpCalls = calls("pvp", {
  rpc_server_pvp_search: [12400],
  rpc_server_pvp_revenge_check: [12401, { repId: str }, { uid: int }],
  rpc_client_pvp_revenge_check: [12402, { result: int }],
  rpc_server_pvp_revenge_start: [12403, { uid: int }],
  rpc_client_pvp_revenge_start: [12404, { result: int }],
  rpc_client_pvp_info: [12405, { info: PvpInfo }],
  rpc_server_pvp_report_info: [12406],
  rpc_client_pvp_report_info: [12407, { attacks: list(PvpReport) }, { defences: list(PvpReport) }],
  rpc_server_pvp_get_daily_reward: [12408, { ids: list(int) }],
  rpc_client_pvp_get_daily_reward: [12409, { result: int }, { boxes: list(PvpDailyBox) }],
});
