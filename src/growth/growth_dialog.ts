/*
 * Gives growth dialogs a shared frame and passes a button, with the server answer it waits for, on
 * to the closeOnYes helper.
 */
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { Button } from "#engine/input/button";
import { closeOnYes } from "#families/close_on_yes";

/** A dialog in the standard frame, whose close button closes it. */
export class GrowthDialog extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;

  /**
   * A subclass that overrides this must call it, or the frame's close button gets no callback.
   */
  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  protected closeOnYes(button: Button, answer: `rpc_client_${string}`): void {
    closeOnYes(this, button, answer);
  }
}
