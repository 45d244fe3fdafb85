/*
 * Offers a few hours of taxes at once, paid with an item or by watching an advert. Opening the
 * popup shows the income and then the offer; the offer is drawn again when the adverts or the tax
 * data change. showOffer also stores the price that a tap on the pay button uses, so it has to run
 * before a tap can be handled. Both ways of paying end by closing the popup.
 */
import { paperText } from "#core/tips/paper_text";
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { showWithAtlas } from "#core/resources/rich_atlas";
import { ClientConfig } from "#core/settings/client_config";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { Purchases } from "#families/ask_to_spend";
import { showRewards } from "#families/rewards";
import { ItemPto } from "#items/item_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { PvePto } from "../campaign/pve_pto";
import { incomeOf, QUICK_CLAIM_AD, quickClaimCost } from "./tax_rules";

/** Where the pay button stands beside the advert's. */
const BESIDE = 152;

/** Sells the taxes of some hours at once, for ingots or for an advert. */
@component("PassOnhookGetView")
export class PassOnhookGetView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(List) list!: List;
  @BindView(RichText) desc!: RichText;
  @BindView(RichText) numLabel!: RichText;
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnAd!: Button;
  @BindView(Label) adLabel!: Label;

  private readonly _adId = QUICK_CLAIM_AD;
  /**
   * Set by showOffer and read by the click handler, so the price charged against the player's
   * stock is the one on display.
   */
  private needItem!: RewardEntry;

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("");
    this.bg.hideTitleBg();
    this.bg.setCloseCallBack(this.closeView, this);
  }

  /**
   * Either event can change the offer: adverts left, or quick claims used and with them the price.
   */
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.showOffer, this);
    EventManager.Instance.on(EventConfig.PASS_HOOK_UPDATE, this.showOffer, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const { stage, chapter } = PvePto.current;
    // The time is given in hours and the income is worked out in minutes, hence the factor: 2
    // hours become 120.
    const income = incomeOf(PvePto.pveMiscInfo!.quick_gain_time * 60, stage, chapter);
    showRewards(this.list, income);
    // Comes after showRewards, since the list has to hold its items before they can be centred.
    centre(this.list);
    this.showOffer();
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnAd) {
      // With isJumpAdv set, the check for a playable advert is skipped; both paths report to the
      // same callback.
      if (YuekaPto.isJumpAdv) RewardAdHandler.vipPlayAd(this._adId, this.onAdvert);
      else if (RewardAdHandler.checkAdCanPlay(this._adId)) RewardAdHandler.playAd(this._adId, this.onAdvert);
    } else if (ItemPto.checkItemEnough(this.needItem.id, this.needItem.amount)) {
      // Reads the count of quick claims afresh at each call. The value taken before the request is
      // compared with later ones, so a changed count is the sign that the purchase went through.
      // Before any tax data it is undefined, and the first number to arrive counts as a change.
      const claims = (): number | undefined => PvePto.pveHookInfo?.quickHookTime;
      const before = claims();
      Purchases.buyOnce(
        "rpc_client_pve_hook_info",
        () => PvePto.rpcServerPveQuickHook(),
        () => claims() !== before,
      );
      this.closeView();
    }
  }

  /**
   * An arrow function in a field, because it is handed over as a bare callback and still needs
   * this view. An advert that was broken off, or never played, changes nothing and leaves the
   * popup open.
   */
  private readonly onAdvert = (played: boolean, finished: boolean): void => {
    if (!played || !finished) return;
    EventManager.Instance.emit(EventConfig.PASS_QUICK_REWARD_MISSION);
    // The popup may be gone by the time the advert ends; the event above is emitted even then.
    if (this.isValid) this.closeView();
  };

  private showOffer(): void {
    const misc = PvePto.pveMiscInfo!;
    const used = PvePto.pveHookInfo?.quickHookTime ?? 0;
    // Only the first entry of the cost is used, so a cost has to name at least one item.
    this.needItem = rewardsToArray(quickClaimCost(misc, used))[0]!;
    const [icon, atlas] = UrlConfig.getItemSmallIconById(this.needItem.id);
    const question = `是否花费<img src='${icon}'/>${this.needItem.amount}立即获得${misc.quick_gain_time}小时征收赋税奖励?`;
    // The text contains an item icon, so the atlas that holds it is passed along with the text.
    showWithAtlas(this.desc, `<color=#5e5550>${question}</color>`, atlas);
    // The limit less today's claims: with 6 allowed and 2 used it shows 4. Without tax data none
    // count as used.
    this.numLabel.text = paperText(`<color=#5e5550>今日剩余可征收<color=#90ff5f>${misc.max_buy_quick_hook - used}</color>次</color>`);

    this.btnAd.node.active = ClientConfig.isSupportAds;
    // Without adverts the pay button moves to the middle, as its neighbour is hidden.
    this.btnSure.node.x = ClientConfig.isSupportAds ? BESIDE : 0;
    const plays = RewardAdHandler.getAdLeftPlayCnt(this._adId);
    this.adLabel.text = `免费次数：${plays}/${RewardAdPto.getAdTabel(this._adId)?.count ?? 0}`;
    // With no plays left the advert button stays visible, but it is grey and takes no taps.
    this.btnAd.interactable = plays > 0;
    this.btnAd.gray = plays <= 0;
  }
}
