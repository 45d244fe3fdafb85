import { calls, int } from "#net/schema_dsl";

export const treasureCalls = calls("treasure", {
  rpc_server_treasure_recruit_info: [11000],
  rpc_server_treasure_recruit: [11001, { count: int }],
});
