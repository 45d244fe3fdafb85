/** The daily discount. */
export class XsGiftPto {
  /** Shows whether the free reward is left. */
  static updateRed(): void {}
}
