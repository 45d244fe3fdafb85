/** The funds that pay for growth. */
export class GiftGrowPto {
  /** Shows which fund has something to claim. */
  static redDot(): void {}
}
