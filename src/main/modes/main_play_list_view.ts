import { EventConfig } from "#core/events/event_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { MinePto } from "#mines/mine_pto";
import type { ModeInfo } from "./copy_item";
import { ModeListView } from "./mode_list_view";

/** Mines and travel. */
@component("MainPlayListView")
export class MainPlayListView extends ModeListView {
  private readonly _tapInfos: readonly ModeInfo[] = [
    {
      btnName: "btn_copy_kqqd",
      toView: ViewConfig.MINE_VIEW,
      lock: UnLockConfig.KQ,
      red: [RedDotConfig.MINE],
      state: () => MinePto.getMineInfo() && ["空闲矿工：", MinePto.getLeftMiner()],
      event: EventConfig.MINE_INFO_UPDATE,
    },
    { btnName: "btn_copy_youli", toView: ViewConfig.ADVENTURE_VIEW, lock: UnLockConfig.YL, red: [RedDotConfig.MAIN_PLAY_ADVENTURE] },
  ];

  protected override get modes(): readonly ModeInfo[] {
    return this._tapInfos;
  }
}
