import { ActTimeWindow } from "#activities/schema";
import { calls, int, record, type Rec } from "#net/schema_dsl";

export const targetLotteryCalls = calls("target_lottery", {
  rpc_server_target_lottery_time: [20000],
  rpc_server_target_lottery_info: [20001],

  rpc_client_target_lottery_time: [20050, { window: ActTimeWindow }],
});

export const thornsCalls = calls("thorns", {
  rpc_server_thorns_time: [20200],

  rpc_client_thorns_time: [20250, { window: ActTimeWindow }],
});

/** The player's raid against the tribes. */
export const YzInfo = record("YzInfo", { actStartTime: int, actEndTime: int });
export type YzInfo = Rec<typeof YzInfo>;

export const fightAlienCalls = calls("fight_alien", {
  rpc_client_fight_alien_info: [20450, { info: YzInfo }],
});
