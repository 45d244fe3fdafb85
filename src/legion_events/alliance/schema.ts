/*
 * Describes the messages of the alliance event between client and server. Each record is declared
 * once as a value for the wire and gives a type of the same name through `Rec`, so a changed field
 * reaches both. The call table then uses these records in its messages.
 */
import { ActTimeWindow } from "#activities/schema";
import { calls, int, list, type Rec, record, str } from "#net/schema_dsl";

export const AllyHostInfo = record("AllyHostInfo", { hostName: str });
export type AllyHostInfo = Rec<typeof AllyHostInfo>;

/** The tent, and how many of the aura's gains the player has had today. */
export const LegionAllyInfo = record("LegionAllyInfo", { lv: int, exp: int, usedCnt: int });
export type LegionAllyInfo = Rec<typeof LegionAllyInfo>;

/** Against its name, `leftCnt` counts the exchanges that have been made. */
export const AllyExchangeState = record("AllyExchangeState", { exchangeId: int, leftCnt: int });
export type AllyExchangeState = Rec<typeof AllyExchangeState>;

/** `ids` are the rows that have been claimed. */
export const AllyPersonArchInfo = record("AllyPersonArchInfo", { ids: list(int), buildCnt: int });
export type AllyPersonArchInfo = Rec<typeof AllyPersonArchInfo>;

/**
 * Has no count, unlike the personal record: the rows of `bhhm_legion_cj` go by the level of the
 * tent, which comes as `lv` in LegionAllyInfo.
 */
export const AllyAllyArchInfo = record("AllyAllyArchInfo", { ids: list(int) });
export type AllyAllyArchInfo = Rec<typeof AllyAllyArchInfo>;

export const AllyGiftState = record("AllyGiftState", { giftId: int, cnt: int });
export type AllyGiftState = Rec<typeof AllyGiftState>;

/**
 * Names with `rpc_server_` go to the server, those with `rpc_client_` come from it. Answers to a
 * build, claim, exchange or purchase carry a `result` and repeat the argument, so the client can
 * tell which row or count was meant. The numbers differ from call to call, and a new call needs an
 * unused one.
 */
export const legionAllyCalls = calls("legion_ally", {
  rpc_server_legion_ally_info: [16600],
  rpc_server_legion_ally_build: [16601, { count: int }],
  rpc_server_legion_ally_person_arch: [16602, { id: int }],
  rpc_server_legion_ally_ally_arch: [16603, { id: int }],
  rpc_client_legion_ally_area_combine: [16650, { flag: int }],
  rpc_client_legion_ally_time_info: [16651, { window: ActTimeWindow }],
  rpc_client_legion_ally_host_info: [16652, { hosts: list(AllyHostInfo) }],
  rpc_client_legion_ally_ally_info: [16653, { info: LegionAllyInfo }],
  rpc_client_legion_ally_exchange_info: [16654, { unlockLv: int }, { made: list(AllyExchangeState) }],
  rpc_client_legion_ally_person_arch_info: [16655, { info: AllyPersonArchInfo }],
  rpc_client_legion_ally_ally_arch_info: [16656, { info: AllyAllyArchInfo }],
  rpc_client_legion_ally_gift_info: [16657, { gifts: list(AllyGiftState) }],
  rpc_server_legion_ally_exchange: [16660, { exchangeId: int }],
  rpc_client_legion_ally_exchange: [16661, { result: int }, { exchangeId: int }],
  rpc_client_legion_ally_build: [16662, { result: int }, { count: int }],
  rpc_client_legion_ally_person_arch: [16663, { result: int }, { id: int }],
  rpc_client_legion_ally_ally_arch: [16664, { result: int }, { id: int }],
  rpc_server_legion_ally_buy_gift: [16670, { giftId: int }],
  rpc_client_legion_ally_buy_gift: [16671, { result: int }, { giftId: int }],
});
