/*
 * Shows the reward of the daily share with either the share button or the seal of a share already
 * done. A tap only starts the share; the view changes when the feature status event arrives and
 * `draw` reads WechatGamePto again. Opening the view also settles the daily tip and has its red
 * dot checked.
 */
import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { SharedType } from "#core/settings/sdk_const";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { showRewards } from "#families/rewards";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { BasicPto } from "#player/basic_pto";
import { SDK } from "#sdk/sdk";
import { WechatGamePto } from "#sdk/wechat_game_pto";
import { wechatMise } from "./wechat_mise";

/** The daily share and what it brings. */
@component("WechatShareView")
export class WechatShareView extends FramedView {
  @BindView(List) listItem!: List;
  @BindView(Button) btnShare!: Button;
  @BindView() imgReward!: Node;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.WECHAT_GAME_FEATURE_STATUS, this.draw, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.draw();
    // The tip is still due when this is true; otherwise there is nothing to set and the dot needs
    // no check.
    if (!UserCmdPto.getTipBoolen(CommonTipsConfig.WMG_DAILY_SHARE)) return;
    UserCmdPto.setCommonTips(CommonTipsConfig.WMG_DAILY_SHARE);
    // Comes after the tip is set; the dot is expected to go out on opening, before any share.
    WechatGamePto.checkDailyShareRed();
  }

  private draw(): void {
    showRewards(this.listItem, wechatMise().daily_share_reward);
    this.imgReward.active = WechatGamePto.hasSharedToday;
    this.btnShare.node.active = !WechatGamePto.hasSharedToday;
  }

  override onClickHandler(): void {
    playClick();
    // The uid reaches the platform in the share's query as `inviteFrom`.
    SDK.share(SharedType.GameShared, `${BasicPto.playerInfo?.uid}`);
  }
}
