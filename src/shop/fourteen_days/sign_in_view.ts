import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { CheckinPto } from "#shop/fourteen_days/checkin_pto";
import { PAGE_DAYS, SignInItem } from "./sign_in_item";

/** The sign-in of a new player's first two weeks, one week at a time. */
@component("SignInView")
export class SignInView extends BaseView {
  @BindView() signIn!: Node;
  @BindView(Button) btnClose!: Button;
  @BindView(SpriteExtends) img!: SpriteExtends;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.SIGN_UPDATE, this.refresh, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.refresh();
  }

  private refresh(): void {
    const second = CheckinPto.canGet >= PAGE_DAYS && CheckinPto.hadGot >= PAGE_DAYS;
    this.img.src = `${UrlConfig.ACTIVITY_PATH}/${second ? "img_14Login_02" : "img_14Login_01"}`;
    for (const [i, cell] of this.signIn.children.entries()) cell.getComponent(SignInItem)!.updateData(i, (second ? PAGE_DAYS : 0) + i + 1);
    if (!CheckinPto.isOpen) this.closeView();
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }
}
