import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** Miners on their way to a place. */
export const MineDispatch = record("MineDispatch", { num: int });

/** A place that anybody can work. */
export const MinePoint = record("MinePoint", { endTime: int, isEnd: int, dispatchNum: int, robNum: int });

/** What a mine area is like. */
export const MineInfo = record("MineInfo", {
  totalMinerNum: int,
  disInfos: list(MineDispatch),
  publicMines: list(MinePoint),
  /** Miners bought, places emptied and robberies so far. */
  proNum: int,
  collCount: int,
  robCount: int,
});
export type MineInfo = Rec<typeof MineInfo>;

export const mineCalls = calls("mine", {
  rpc_server_mine_info: [14000, { op: int }],
  rpc_server_mine_log: [14001, { op: int }],

  rpc_client_mine_info: [14100, { info: MineInfo }, { op: int }],
});

export const mineRewardCalls = calls("mine_reward", { rpc_server_mine_reward_info: [14500] });
