import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";

/** When a timed event runs, in server seconds; `dayNo` is its current day. */
export const ActTimeWindow = record("ActTimeWindow", { startTs: int, endTs: int, dayNo: int });
export type ActTimeWindow = Rec<typeof ActTimeWindow>;

/** A weekly activity: `state` is 1 while it is open and 0 once it has ended, `endTime` is in server seconds. */
export const RunningActInfo = record("RunningActInfo", { actId: int, state: int, endTime: int });
export type RunningActInfo = Rec<typeof RunningActInfo>;

/** An offer of an exchange, and how often it can still be had. */
export const ExchangeEntry = record("ExchangeEntry", { exchangeId: int, leftCnt: int });
export type ExchangeEntry = Rec<typeof ExchangeEntry>;

/** A gift pack of a weekly activity, and how often it can still be had in this period. */
export const WeeklyGiftEntry = record("WeeklyGiftEntry", { giftId: str, leftCnt: int });
export type WeeklyGiftEntry = Rec<typeof WeeklyGiftEntry>;

export const runningActCalls = calls("running_act", { rpc_client_running_act_list: [19000, { list: list(RunningActInfo) }] });
