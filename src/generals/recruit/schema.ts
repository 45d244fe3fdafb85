import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** Where the player stands in one pool. */
export const RecruitInfo = record("RecruitInfo", {
  recruitId: int,
  /** 0 while the free single draw is still to be had. */
  isUseFree: int,
  /** Draws towards the count reward `getCountRewardId`. */
  recruitCount: int,
  getCountRewardId: int,
  /** 1 once the count rewards come from the table that repeats. */
  isInCir: int,
  /** A template's id for each slot, 0 for an empty one. */
  wishList: list(int),
  /** Draws until a red general is certain. */
  nextRed: int,
});
export type RecruitInfo = Rec<typeof RecruitInfo>;

/** The advert that is worth one draw. */
export const RECRUIT_AD = 9;

export const recruitCalls = calls("recruit", {
  rpc_server_recruit_info: [6500],
  rpc_server_recruit: [6501, { recruitId: int }, { count: int }],
  rpc_server_recruit_wish_list: [6502, { recruitId: int }, { wishList: list(int) }],
  rpc_server_recruit_count_reward: [6503],

  rpc_client_recruit_info: [6550, { infos: list(RecruitInfo) }],
  rpc_client_recruit: [6551, { count: int }, { result: int }],
  rpc_client_recruit_wish_list: [6552, { result: int }],
  rpc_client_recruit_count_reward: [6553, { result: int }],
});
