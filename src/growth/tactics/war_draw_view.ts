/*
 * Adds the guarantee counter, the skip tick and the advert button to the research screen it
 * extends. `initView` fills each part once, and three events then redraw only the part they
 * concern. The figures come from `ZhanfaPto`, the tick from `BasicPto` and the number of adverts
 * left from `RewardAdHandler`, so this class keeps no copy of them.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ClientConfig } from "#core/settings/client_config";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { watchAdvert } from "#families/price";
import { RateType } from "#generals/recruit/recruit_rate_view";
import { ResItem } from "#items/icons/res_item";
import { BasicPto } from "#player/basic_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { ResearchView } from "./research_view";
import { RESEARCH_AD } from "./schema";
import { ZhanfaPto } from "./zhanfa_pto";

/** The strategist's desk, at which pages become fragments of tactics. */
@component("WarDrawView")
export class WarDrawView extends ResearchView {
  @BindView(Label) drawLabel!: Label;
  @BindView(Button) btnInfo!: Button;
  @BindView(Button) btnAct!: Button;
  @BindView() actTick!: Node;
  @BindView(ResItem) res!: ResItem;
  @BindView(Button) btnAd!: Button;
  @BindView(Label) lblAd!: Label;
  /** Only while it is a screen of its own. */
  @BindView(Button) btnBack!: Button;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ZHANFA_CNT_UPDATE, this.showCounters, this);
    EventManager.Instance.on(EventConfig.ZHANFA_TICK_UPDATE, this.showTick, this);
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.showAdvert, this);
  }

  override initView(viewInfo?: ViewEntry): void {
    super.initView(viewInfo);
    // `viewInfo` is absent when the desk is embedded in another screen, and then there is nothing
    // for the button to close.
    this.btnBack.node.active = !!viewInfo;
    this.res.setResType(ZhanfaPto.drawCost.id);
    this.res.hidePlusBtn();
    this.showButtons();
    this.showTick();
    this.showCounters();
    this.showAdvert();
  }

  /**
   * The result screen can change the same setting. It emits the tick event afterwards, which
   * brings the change here.
   */
  private showTick(): void {
    this.actTick.active = BasicPto.isZhanfaAct;
  }

  private showCounters(): void {
    // The rule's first key is the number of researches that brings the guarantee. With a key of 30
    // and a count of 12, the label announces it after 18 more. JavaScript lists integer keys in
    // ascending order, so of several keys this is the smallest.
    const guarantee = Number(Object.keys(ZhanfaPto.zhanfaMisc.guaranteeRule)[0]);
    this.drawLabel.text = `再研究${guarantee - ZhanfaPto.cnt}次，必定出现红色战法`;
    this.showFree();
  }

  private showAdvert(): void {
    // Where adverts aren't supported the number left is taken as 0, which also hides the button.
    const left = ClientConfig.isSupportAds ? RewardAdHandler.getAdLeftPlayCnt(RESEARCH_AD) : 0;
    this.btnAd.node.active = left > 0;
    this.lblAd.text = `${left}/${RewardAdPto.getAdTabel(RESEARCH_AD)?.count ?? 0}`;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnInfo) void ViewManager.Instance.showView(ViewConfig.RECRUIT_RATE, { type: RateType.war, id: 1 });
    else if (button === this.btnAct) this.toggleSkip(this.actTick);
    else if (button === this.btnAd) watchAdvert(RESEARCH_AD);
    else this.closeView();
  }
}
