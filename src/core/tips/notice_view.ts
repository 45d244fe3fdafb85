import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { input } from "#engine/input/input";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { type Touch, TouchEvent } from "#engine/input/touch";
import { host } from "#host/host";
import { playClick } from "../audio/click_sound";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import { CommonPopupBg1 } from "../menus/common_popup_bg1";
import { showWithAtlas } from "../resources/rich_atlas";
import type { ViewEntry } from "../catalogues/view_config";
import { TipsManager } from "./tips_manager";
import "../widgets/follow_height";
import "../widgets/scroll_text";

export interface NoticeParams {
  /** "公 告" by default. */
  title?: string;
  /** Rich text. */
  text: string;
  /** The atlas of the pictures in the text. */
  imageAtlasStr?: string;
  /** A web address that the announcement leads to. */
  params?: string;
  closeFun?: () => void;
}

const HEIGHT = 700;
const HEIGHT_WITH_BUTTON = 630;

/** An announcement over everything; the main screen shows them one after the other. */
@component("NoticeView")
export class NoticeView extends BaseView {
  @BindView() bg!: Node;
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(RichText) desc!: RichText;
  @BindView(Button) btnGo!: Button;
  @BindView() list!: Node;

  private params?: NoticeParams;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.bg.on(TouchEvent.END, this.onTouchBeside, this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, params: NoticeParams): void {
    super.initView(viewInfo, params);
    this.params = params;
    this.bgCommon.setTitle(params.title || "公 告");
    if (params.imageAtlasStr) showWithAtlas(this.desc, params.text, params.imageAtlasStr);
    else this.desc.text = `<color=#484848>${params.text}</color>`;
    this.btnGo.node.active = !!params.params;
    this.list.height = params.params ? HEIGHT_WITH_BUTTON : HEIGHT;
  }

  override onClickHandler(button: Button): void {
    const address = button === this.btnGo && this.params?.params;
    if (address && !host().openAddress(address)) TipsManager.Instance.showTips("链接无法打开");
    playClick();
  }

  /** A finger that slides onto the dialog doesn't mean to close it. */
  private onTouchBeside(touch: Touch): void {
    if (!input.receiverAbove(this.bg, touch.location)) this.closeView();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.params?.closeFun?.();
  }
}
