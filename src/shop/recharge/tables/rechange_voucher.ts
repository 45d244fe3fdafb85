import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";

/** A pack of vouchers. */
export interface RechangeVoucherRow {
  desc: string;
  product_id: string;
  first_pay_extra_reward: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    rechange_voucher: RechangeVoucherRow;
  }
}

export default table<RechangeVoucherRow>(
  "rechange_voucher",
  Object.fromEntries(
    [600, 1200, 3000, 6800, 12800, 32800, 64800, 99800, 199800].map((amount, i) => [
      i + 1,
      { desc: `${amount}点券`, product_id: `voucher_${i + 1}`, first_pay_extra_reward: { 101000: amount } },
    ]),
  ),
);
