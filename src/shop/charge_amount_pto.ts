/** Rewards for the sum of all recharges. */
export class ChargeAmountPto {
  static isOpen = false;
}
