import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";

/** A dialog in the standard frame, whose close button closes it. */
export class HorseDialog extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;

  override onLoad(): void {
    super.onLoad();
    this.bg.setCloseCallBack(this.closeView, this);
  }
}
