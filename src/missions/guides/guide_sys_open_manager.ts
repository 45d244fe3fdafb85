import { ViewManager } from "#core/views/view_manager";

/** Leads the player to a feature that has just opened. */
export class GuideSysOpenManager {
  private static instance?: GuideSysOpenManager;
  static get ins(): GuideSysOpenManager {
    return (GuideSysOpenManager.instance ??= new GuideSysOpenManager());
  }

  /** Guides may begin from here on; called once by the main screen. */
  init(): void {}

  /** Begins a guide on the main screen. */
  sysOpen(_guideId: number, closeViews = true): void {
    if (closeViews) ViewManager.Instance.closeAllViewExceptMain();
  }
}
