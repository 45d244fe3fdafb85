/** Rewards for the number of days with a recharge. */
export class ChargeDaysPto {
  static isOpen = false;
}
