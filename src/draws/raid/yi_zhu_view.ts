/*
 * Announces the raid with its hours and a countdown, and leads into its room. The countdown is
 * drawn at opening, then once a second and on YZ_UPDATE; each time the state is read afresh from
 * FightAlienPto, so the view turns from waiting to running without being reopened. A click on the
 * way in is checked against the same state.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ServerClock } from "#core/time/server_clock";
import { deviceTime, TimeType } from "#core/time/time_texts";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { FightAlienPto } from "./fight_alien_pto";
import { raidMisc, showRaidRules } from "./raid_rules";

/** The raid's call to arms: when it runs, and the way into its room. */
@component("YiZhuView")
export class YiZhuView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(Label) lblOpenTime!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnInfo!: Button;
  @BindView() red!: Node;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.schedule(this.showTime, 1);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.YZ_UPDATE, this.showTime, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.initRedInfo(viewInfo.redDot);
    FightAlienPto.markSeen();
    const { startTime, endTime } = raidMisc();
    // Both times are tuples, spread into deviceTime's arguments.
    this.lblOpenTime.text = `活动时间 ${deviceTime(...startTime)} - ${deviceTime(...endTime)}`;
    this.showTime();
  }

  override updateARedPointNum(path: string): void {
    this.red.active = RedDotManager.Instance.isRedDot(path);
  }

  private showTime(): void {
    const { isOpen, endTime, yzInfo } = FightAlienPto;
    // Counts to the end while the raid runs, else to its start. Rounding up keeps the last
    // fraction of a second visible: 0.2 left shows as 1. Without yzInfo the start is 0, which
    // gives a negative number that the clamp below turns into 0.
    const left = Math.ceil((isOpen ? endTime : (yzInfo?.actStartTime ?? 0)) - ServerClock.serverTime);
    // Gray does not stand in for a check: onClickHandler tests isOpen itself and answers a click
    // before the opening with a tip.
    this.btnSure.gray = !isOpen;
    this.lblTime.text = (isOpen ? "结束倒计时：" : "开启倒计时：") + Tools.getTimeDesc(Math.max(0, left), TimeType.TIME_2);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnInfo) showRaidRules();
    else if (!FightAlienPto.isOpen) TipsManager.Instance.showTips("活动未开启");
    else {
      // As a dialog it would lie above the room.
      this.closeView();
      void ViewManager.Instance.showView(ViewConfig.YZ_PASS);
    }
  }
}
