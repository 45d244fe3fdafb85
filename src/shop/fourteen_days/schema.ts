import { calls, int, list } from "#net/schema_dsl";

export const checkInCalls = calls("check_in", {
  rpc_client_check_in_info: [18700, { taken: list(int) }, { canGet: int }],
  rpc_server_day_check_in: [18701],
});
