import { CommonPopupBg1 } from "./common_popup_bg1";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";

/** A screen in the standard frame, which the frame's button closes. */
export class FramedView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }
}
