/** The daily and weekly value packs. */
export class GiftChaozhiPto {
  /** Shows whether a free pack is left. */
  static redDot(): void {}
}
