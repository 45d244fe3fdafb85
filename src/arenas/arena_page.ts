import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";

/** Base of the screens that are a `ScenePage`: of their frame only title and close button show. */
export class ArenaPage extends BaseView {
  protected useFrame(frame: CommonPopupBg1): void {
    frame.setCloseCallBack(this.closeView, this);
    frame.changeBGStatus(false);
    frame.changeBGCoverImg(false);
    frame.changeTopLineCover(false);
    frame.changeBottomLineCover(false);
  }
}
