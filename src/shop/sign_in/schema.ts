import { calls, int, list, record, type Rec } from "#net/schema_dsl";

/** Days are the cells of the month, from 1; they are signed in order, whatever the date. */
export const MonthlySignInfo = record("MonthlySignInfo", {
  /** Goes back with every request. */
  ver: int,
  /** Which set of rewards the month has. */
  turn: int,
  signNum: int,
  signedDays: list(int),
  canSignDays: list(int),
  /** Signed without a month card: the second half is still to be had. */
  unYueKaDays: list(int),
  /** How many missed days can be made up for. */
  patchNum: int,
  /** The milestones that have been claimed. */
  accumulateSigns: list(int),
});
export type MonthlySignInfo = Rec<typeof MonthlySignInfo>;

export const monthlySignCalls = calls("monthly_sign", {
  rpc_server_monthly_sign_info: [18300],
  rpc_server_monthly_sign_sign: [18301, { ver: int }, { day: int }],
  rpc_server_monthly_sign_patch: [18302, { ver: int }, { day: int }],
  rpc_server_monthly_sign_accumulate: [18303, { ver: int }],
  rpc_client_monthly_sign_info: [18304, { info: MonthlySignInfo }],
  rpc_client_monthly_sign_sign: [18305, { result: int }, { ver: int }, { day: int }],
  rpc_client_monthly_sign_patch: [18306, { result: int }, { ver: int }, { day: int }],
  rpc_client_monthly_sign_accumulate: [18307, { result: int }, { ver: int }],
});
