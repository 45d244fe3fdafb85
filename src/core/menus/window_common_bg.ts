import type { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { playClick } from "../audio/click_sound";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import { SpriteExtends } from "../resources/sprite_extends";
import { UrlConfig } from "../catalogues/url_config";

/** The frame of reward and result windows, nested in their layouts: its title is a picture. */
@component("WindowCommonBg")
export class WindowCommonBg extends BaseView {
  @BindView(SpriteExtends) titleImg!: SpriteExtends;

  private callBack?: (() => void) | null;
  private thisArg?: unknown;

  /** A title of the settlement atlas: "img_js_txt01" and so on. */
  setTitleImg(frame: string): void {
    this.titleImg.loadSpriteFrame(frame, UrlConfig.RESURE_ATLAS);
  }

  setCloseCallBack(callback: () => void, thisArg: unknown): void {
    this.callBack = callback;
    this.thisArg = thisArg;
  }

  /** The frame has no button of its own; a layout may route one here. */
  override onClickHandler(_button: Button): void {
    if (!this.callBack) return;
    this.callBack.call(this.thisArg);
    playClick();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.callBack = null;
    this.thisArg = null;
  }
}
