/** How a pack of the daily discount stands today. */
export enum DiscountStatus {
  BUYABLE = 0,
  CLAIMABLE = 1,
  DONE = 2,
}
