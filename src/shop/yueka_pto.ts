/** The month card, the lifetime card and the festival card of the player. */
export class YuekaPto {
  static isOpenMonth = false;
  static isOpenForever = false;

  /** A card spares its holder the adverts. */
  static get isJumpAdv(): boolean {
    return this.isOpenMonth || this.isOpenForever;
  }

  /** Shows which card has something to claim today. */
  static redDot(): void {}
}
