import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import type { ModeInfo } from "./copy_item";
import { ModeListView } from "./mode_list_view";

/** Mines and travel. */
@component("MainPlayListView")
export class MainPlayListView extends ModeListView {
  private readonly _tapInfos: readonly ModeInfo[] = [
    { btnName: "btn_copy_kqqd", toView: ViewConfig.MINE_VIEW, lock: UnLockConfig.KQ, red: [RedDotConfig.MINE] },
    { btnName: "btn_copy_youli", toView: ViewConfig.ADVENTURE_VIEW, lock: UnLockConfig.YL, red: [RedDotConfig.MAIN_PLAY_ADVENTURE] },
  ];

  protected override get modes(): readonly ModeInfo[] {
    return this._tapInfos;
  }

  override onLoad(): void {
    super.onLoad();
    // The entry only follows the mines.
    this.setRedCb(RedDotConfig.MAIN_PLAY_ADVENTURE, "MainPlayListView", () => this.updateItem(UnLockConfig.YL));
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    EventManager.Instance.on(EventConfig.MINE_INFO_UPDATE, () => this.updateItem(UnLockConfig.KQ), this);
  }

  private onFuncOpen(code: string): void {
    if (this.modes.some(({ lock }) => lock === code)) this.updateList();
  }
}
