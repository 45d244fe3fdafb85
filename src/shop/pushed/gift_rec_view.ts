import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ServerClock } from "#core/time/server_clock";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { countDown } from "#families/countdown";
import { FREE, pay, type Price, priceText } from "#families/price";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { GiftRcmdPto } from "./gift_rcmd_pto";
import { GiftRecItem, showPriceText } from "./gift_rec_item";
import type { PushedGift } from "./schema";

/** The pushed gifts: a page for each, and on it a tab for each of its offers. */
@component("GiftRecView")
export class GiftRecView extends BaseView {
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(Button) btnSure!: Button;
  @BindView(RichText) time!: RichText;
  @BindView(List) itemList!: List;
  @BindView(List) tapList!: List;
  @BindView(Label) numLabel!: Label;
  @BindView(RichText) moneyLabel!: RichText;
  @BindView(Button) btnClose!: Button;
  @BindView(List) list!: List;
  @BindView(Button) btnLeft!: Button;
  @BindView(Button) btnRight!: Button;
  @BindView() arrow!: Node;

  private pages: PushedGift[] = [];
  private offers: number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.list.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.showPage(index);
    };
    this.tapList.onRender = (cell, index) => cell.getComponent(GiftRecItem)!.updateData(...priceLook(this.offers[index]!));
    this.tapList.onSelect = (_cell, index, _previous, byTouch) => {
      if (byTouch) playClick();
      this.showOffer(this.offers[index]!);
    };
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GIFT_REC_UPDATE, this.refresh, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    GiftRcmdPto.clearRed();
    this.unschedule(this.dropExpired);
    this.schedule(this.dropExpired, 1);
    this.refresh();
  }

  /** The next gift's price takes the place of one whose time has ended. */
  private readonly dropExpired = (): void => {
    if (!this.pages.some(({ expireTime }) => expireTime <= ServerClock.serverTime)) return;
    tapGuard.changesByItself();
    this.refresh();
  };

  private refresh(): void {
    // By its id: a new gift comes in front, and must not slip under the player's finger.
    const shown = this.pages[this.list.selectedIndex]?.rcmdId;
    this.pages = GiftRcmdPto.active;
    if (!this.pages.length) {
      this.offers = [];
      this.unschedule(this.dropExpired);
      return this.closeView();
    }
    this.arrow.active = this.pages.length > 1;
    centre(this.list, this.pages.length);
    this.list.selectedIndex = Math.max(
      0,
      this.pages.findIndex(({ rcmdId }) => rcmdId === shown),
    );
  }

  private showPage(index: number): void {
    const page = this.pages[index];
    if (!page) return;
    const picture = GiftRcmdPto.getGiftRcmdTabel(page.rcmdId)?.bgImg;
    this.list.scrollTo(index);
    this.btnLeft.node.active = index > 0;
    this.btnRight.node.active = index < this.pages.length - 1;
    this.bgImg.src = picture ? `${UrlConfig.ACTIVITY_PATH}/${picture}` : "";
    this.offers = page.toBoughtList.toSorted((a, b) => a - b);
    centre(this.tapList, this.offers.length);
    this.tapList.selectedIndex = 0;
    countDown(this.time, page.expireTime, { text: (left) => `剩余时间:<color=#afea49>${getTimeDesc(left, TimeType.TIME_2)}</color>` });
  }

  private showOffer(offerId: number): void {
    const { desc = "", reward = {} } = GiftRcmdPto.getRcmdDescTabel(offerId) ?? {};
    this.numLabel.text = desc;
    showRewards(this.itemList, reward);
    centre(this.itemList);
    showPriceText(this.moneyLabel, ...priceLook(offerId));
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnClose) return this.closeView();
    if (button === this.btnSure) return this.buy();
    const next = this.list.selectedIndex + (button === this.btnLeft ? -1 : 1);
    if (this.pages[next]) this.list.selectedIndex = next;
  }

  private buy(): void {
    const offerId = this.offers[this.tapList.selectedIndex];
    if (offerId === undefined) return;
    pay(priceOf(offerId), () => {
      awaitAnswer(this.btnSure, "rpc_client_gift_rcmd_push");
      GiftRcmdPto.rpc_server_gift_rcmd_buy_with_rsrc(offerId);
    });
  }
}

function priceOf(offerId: number): Price {
  const { productId, cost_rsrc } = GiftRcmdPto.getRcmdDescTabel(offerId) ?? {};
  const [cost] = rewardsToArray(cost_rsrc);
  if (productId) return { by: "money", productId };
  return cost ? { by: "item", ...cost } : FREE;
}

function priceLook(offerId: number): [text: string, atlas?: string, frame?: string] {
  const price = priceOf(offerId);
  if (price.by !== "item") return [price.by === "money" ? priceText(price.productId) : "免费"];
  const [frame, atlas] = UrlConfig.getItemSmallIconById(price.id);
  return [`${price.amount}`, atlas, frame];
}
