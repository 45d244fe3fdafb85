/** Portrait frames of generals. */
export class GeneralFramePto {
  /** Shows which generals have a new frame. */
  static updateRed(): void {}
}
