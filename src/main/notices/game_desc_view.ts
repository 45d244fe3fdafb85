import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { Button } from "#engine/input/button";
import { host } from "#host/host";
import { DESCRIPTION_READ } from "#player/basic_pto";

/** The notice of the closed test; its red mark is gone for good once it has been read on this device. */
@component("GameDescView")
export class GameDescView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnClose!: Button;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    if (!RedDotManager.Instance.isRedDot(RedDotConfig.GAME_DESC)) return;
    setDot(RedDotConfig.GAME_DESC, false);
    host().storage.set(DESCRIPTION_READ, "1");
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }
}
