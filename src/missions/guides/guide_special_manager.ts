/** Guides for single occasions. */
export class GuideSpecialManager {
  private static instance?: GuideSpecialManager;
  static get ins(): GuideSpecialManager {
    return (GuideSpecialManager.instance ??= new GuideSpecialManager());
  }

  /** Guides may begin from here on; called once by the main screen. */
  init(): void {}
}
