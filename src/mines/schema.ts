import { calls, int, list, record, type Rec, str } from "#net/schema_dsl";

/** Who asks: replies repeat it, so that the screens' requests and the overseer's are told apart. */
export enum MINE_RPC_OP {
  NORMAL = 0,
  AUTO_COLLECT = 1,
}

export enum MINE_DIS_FROM {
  OWN = 0,
  ROB = 1,
  COLLECTING = 2,
}

export enum MINE_DIS_RET {
  DIS_RET_SUCC = 0,
  DIS_RET_CAN_SEE = 1,
  DIS_RET_HAS_ROB = 2,
  DIS_RET_NO_MINER = 3,
  DIS_RET_END = 4,
  DIS_RET_TOO_MANY_MINER = 5,
  DIS_RET_OTHER_ROB = 6,
  DIS_RET_INVALID_MINER = 7,
  DIS_RET_WITHDRAW_NO_ROB = 8,
  DIS_RET_SYS_NO_OPEN = 9,
}

/** The `mineType` of a point. */
export enum PointKind {
  PUBLIC = 1,
  EXCLUSIVE = 2,
}

/** The advert that refreshes the own area. */
export const MINE_ADVERT = 7;

const place = { oneId: str, mineType: int, idx: int };
const portrait = { oneId: str, name: str, icon: str, avaFrame: str };

/** A point, in any area, at which the player's miners work. */
export const MineDispatch = record("MineDispatch", {
  ...place,
  mineTmp: int,
  num: int,
  endTime: int,
  totalSpeed: int,
  otherNum: int,
  otherName: str,
});
export type MineDispatch = Rec<typeof MineDispatch>;

export const MinePoint = record("MinePoint", {
  mineTmp: int,
  /** 0 while nobody works, -1 when it is used up. */
  endTime: int,
  /** Speed and progress are above 0 towards the owner, below 0 towards the robber. */
  totalSpeed: int,
  totalProcess: int,
  lastUpdateTime: int,
  dispatchNum: int,
  robNum: int,
  robOneId: str,
  robName: str,
  ownerPower: int,
  robPower: int,
  isEnd: int,
  /** 1: only the owner may collect it. */
  ownerColl: int,
  /** The robbers whom the owner has seen. */
  redList: list(str),
});
export type MinePoint = Rec<typeof MinePoint>;

export const MineInfo = record("MineInfo", {
  ownerOneId: str,
  ownerId: int,
  ownerName: str,
  ownerGrade: int,
  totalMinerNum: int,
  buyMinerNum: int,
  energy: int,
  disInfos: list(MineDispatch),
  publicMines: list(MinePoint),
  refreshMineTimes: int,
  autoEndTime: int,
  useFreeAuto: int,
  /** Miners bought, points collected and robberies so far. */
  proNum: int,
  collCount: int,
  robCount: int,
});
export type MineInfo = Rec<typeof MineInfo>;

/** `num` is how many shall work there afterwards; 0 recalls all. */
export const MineDispatchOrder = record("MineDispatchOrder", { ...place, num: int, from: int });
export type MineDispatchOrder = Rec<typeof MineDispatchOrder>;
export const MineDispatchResult = record("MineDispatchResult", { ...place, num: int, from: int, ret: int });
export type MineDispatchResult = Rec<typeof MineDispatchResult>;

export const MineMatchPoint = record("MineMatchPoint", { tmpId: int, isEnd: int, hasCollect: int, ownerColl: int });
export type MineMatchPoint = Rec<typeof MineMatchPoint>;
export const MineMatchEntry = record("MineMatchEntry", { ...portrait, grade: int, mineTmp: list(MineMatchPoint) });
export type MineMatchEntry = Rec<typeof MineMatchEntry>;
/** The areas nearby and those of enemies. */
export const MineMatchInfo = record("MineMatchInfo", {
  infos: list(MineMatchEntry),
  antiInfos: list(MineMatchEntry),
  lastRefreshTime: int,
});
export type MineMatchInfo = Rec<typeof MineMatchInfo>;

export const MineLogReward = record("MineLogReward", { itemId: int, num: int });
/** The target is the owner of the area in which it happened, and empty for the player's own. */
export const MineLogEntry = record("MineLogEntry", {
  ...portrait,
  time: int,
  strTmp: int,
  mineTmp: int,
  rewards: list(MineLogReward),
  targetOneId: str,
  targetOneName: str,
  targetOneIcon: str,
  targetAvaFrame: str,
});
export type MineLogEntry = Rec<typeof MineLogEntry>;
export const MineLogList = record("MineLogList", { infos: list(MineLogEntry), lastReadTime: int });
export type MineLogList = Rec<typeof MineLogList>;

export const mineCalls = calls("mine", {
  rpc_server_mine_info: [14000, { op: int }],
  /** 1: the player reads it. */
  rpc_server_mine_log: [14001, { flag: int }],
  /** The flag is 1 when a point's time has run out. */
  rpc_server_goto_mine_info: [14002, { oneId: str }, { flag: int }, { op: int }],
  rpc_server_mine_dispatch: [14003, { oneId: str }, { mineType: int }, { idx: int }, { num: int }, { op: int }],
  rpc_server_mine_multi_dispatch: [14004, { orders: list(MineDispatchOrder) }],
  rpc_server_buy_miner: [14005],
  rpc_server_refresh_all_mine: [14006],
  rpc_server_mine_match_info: [14007, { op: int }],
  rpc_server_mine_match_refresh: [14008, { op: int }],
  rpc_server_mine_enter: [14009, { oneId: str }],
  rpc_server_mine_leave: [14010],
  rpc_server_mine_red_view: [14011, { idx: int }],
  rpc_server_mine_auto_trial: [14012],
  rpc_server_mine_anti_rob: [14013, { idx: int }],
  rpc_server_buy_energy: [14014],
  rpc_server_unlock_pro_mine: [14015, { idx: int }],

  rpc_client_mine_info: [14100, { info: MineInfo }, { op: int }],
  rpc_client_mine_log: [14101, { log: MineLogList }],
  rpc_client_goto_mine_info: [14102, { flag: int }, { info: MineInfo }, { op: int }],
  rpc_client_mine_dispatch: [14103, { oneId: str }, { ret: int }, { op: int }],
  rpc_client_mine_multi_dispatch: [14104, { results: list(MineDispatchResult) }],
  rpc_client_buy_miner: [14105, { result: int }],
  rpc_client_refresh_all_mine: [14106, { result: int }],
  rpc_client_mine_match_info: [14107, { info: MineMatchInfo }, { op: int }],
  rpc_client_mine_match_refresh: [14108, { ok: int }, { op: int }],
  rpc_client_mine_auto_trial: [14112, { result: int }],
  rpc_client_mine_anti_rob: [14113, { result: int }],
  rpc_client_buy_energy: [14114, { result: int }],
  rpc_client_unlock_pro_mine: [14115, { result: int }],
});
