import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ClientConfig, PLATFORM_ID } from "#core/settings/client_config";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { host } from "#host/host";

/** The ranks of the player's friends on the WeChat mini game; the platform draws them itself. */
@component("WxRankView")
export class WxRankView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView() nodeEmpty!: Node;

  override start(): void {
    const drawn = ClientConfig.platform === PLATFORM_ID.WECHAT_MINI_GAME;
    this.nodeEmpty.active = !drawn;
    if (drawn) this.post({ type: "main", event: "wx_friend_rank" });
  }

  override onClickHandler(button: Button): void {
    playClick();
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
