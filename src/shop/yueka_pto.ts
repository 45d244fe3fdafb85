/** The month card, the lifetime card and the festival card of the player. */
export class YuekaPto {
  static isOpenMonth = false;
  static isOpenForever = false;

  /** Shows which card has something to claim today. */
  static redDot(): void {}
}
