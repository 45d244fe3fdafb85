import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { BattleLoadingView } from "./battle_loading_view";

/** Raises and lowers the battle's loading view, which may itself be loading still when it is no longer wanted. */
export class LoadingCover {
  private wanted = false;

  /** Ends when the screen is covered, or when it can't be. */
  async show(withBar: boolean): Promise<void> {
    this.wanted = true;
    const views = ViewManager.Instance;
    // The first one has to be loaded, and who still taps for the fight meanwhile would ask for another.
    views.showWaittingView();
    await views.showView(ViewConfig.BATTLE_LOADING).catch(() => {});
    views.closeWaittingView();
    const view = BattleLoadingView.ins;
    if (!view?.isValid) return;
    if (this.wanted) await view.showLoading(withBar);
    else view.hideLoading();
  }

  hide(): void {
    this.wanted = false;
    if (BattleLoadingView.ins?.isValid) BattleLoadingView.ins.hideLoading();
  }
}
