import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import type { ModeInfo } from "./copy_item";
import { ModeListView } from "./mode_list_view";

/** What makes the army grow. */
@component("MainListView")
export class MainListView extends ModeListView {
  private readonly _tapInfos: readonly ModeInfo[] = [
    { btnName: "btn_copy_jy", toView: ViewConfig.SEAL_VIEW, lock: UnLockConfig.JY, red: [RedDotConfig.PRINT] },
    { btnName: "btn_copy_js", toView: ViewConfig.MILITARY_VIEW, lock: UnLockConfig.JS, red: [RedDotConfig.MILITARY] },
    { btnName: "btn_copy_tf", toView: ViewConfig.TALENT, lock: UnLockConfig.TALENT, red: [RedDotConfig.TALENT] },
    { btnName: "btn_copy_bw", toView: ViewConfig.TREASURE_MENU, lock: UnLockConfig.BW, red: [RedDotConfig.TREASURE] },
  ];

  protected override get modes(): readonly ModeInfo[] {
    return this._tapInfos;
  }
}
