import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ClientConfig, PLATFORM_ID } from "#core/settings/client_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { host } from "#host/host";

/** The ranks of the player's friends on the WeChat mini game; the platform draws them itself. */
@component("WxRankView")
export class WxRankView extends BaseView {
  @BindView(Button) btnClose!: Button;

  override start(): void {
    if (ClientConfig.platform === PLATFORM_ID.WECHAT_MINI_GAME) this.post({ type: "main", event: "wx_friend_rank" });
  }

  override onClickHandler(button: Button): void {
    if (button === this.btnClose) this.closeView();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.post({ event: "close" });
  }

  private post(message: object): void {
    host().wechat?.getOpenDataContext().postMessage(message);
  }
}
