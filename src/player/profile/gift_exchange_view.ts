import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { TipsManager } from "#core/tips/tips_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { EditBox } from "#engine/input/edit_box";
import { tapGuard } from "#engine/input/tap_guard";
import { afterSignOfLife } from "#net/await_answer";
import { BasicPto } from "../basic_pto";

const MAX_LENGTH = 20;

/** Takes a gift code. The server's answer is the gift. */
@component("GiftExchangeView")
export class GiftExchangeView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Button) btnSure!: Button;
  @BindView(EditBox) editBox!: EditBox;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bgCommon.setTitle("礼包码");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.editBox.maxLength = MAX_LENGTH;
  }

  override onClickHandler(button: Button): void {
    this.editBox.blur();
    const code = this.editBox.text;
    if (/^[A-Za-z0-9]+$/.test(code)) {
      BasicPto.rpc_server_upload_cdkey(code);
      // Whoever taps again would get the gift with the word that the code has been used.
      button.rest(true);
      afterSignOfLife(() => void (button.isValid && button.rest(false)));
      tapGuard.targetChanged();
    } else TipsManager.Instance.showTips("礼包码错误");
    playClick();
  }
}
