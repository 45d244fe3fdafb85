import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";

/** Base of the dungeon's dialogs in the standard frame, whose button closes them. */
export abstract class FramedView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }
}
