import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import type { Button } from "#engine/input/button";
import { awaitAnswer } from "#net/await_answer";
import { NetName, NetworkManager } from "#net/network_manager";

/** A dialog in the standard frame, whose close button closes it. */
export class GrowthDialog extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  /** Before a request: its button rests, and the dialog stays as it is unless the answer says yes. */
  protected closeOnYes(button: Button, answer: `rpc_client_${string}`): void {
    awaitAnswer(button, answer);
    const close = (result: unknown): void => void (result && this.isValid && this.closeView());
    NetworkManager.getDispatch(NetName.DEFAULT).handled.on(answer, close, this, true);
  }
}
