import { calls, int, list, type Rec, record, str } from "#net/schema_dsl";

/** `productId` is empty until today's draw; `rate` is in tenths; `cnt` counts today's purchases. */
export const VoucherDoubleProduct = record("VoucherDoubleProduct", { productId: str, rate: int, cnt: int });
export type VoucherDoubleProduct = Rec<typeof VoucherDoubleProduct>;

/** `ver` goes back with a purchase; `remCnt` purchases are left today. */
export const VoucherDoubleInfo = record("VoucherDoubleInfo", { ver: int, remCnt: int, pids: list(VoucherDoubleProduct) });
export type VoucherDoubleInfo = Rec<typeof VoucherDoubleInfo>;

export const voucherDoubleCalls = calls("voucher_double", {
  rpc_server_voucher_double_info: [18500],
  rpc_server_voucher_double_draw: [18681],
  rpc_client_voucher_double_info: [18682, { info: VoucherDoubleInfo }],
  rpc_client_voucher_double_draw: [18683, { result: int }],
});
