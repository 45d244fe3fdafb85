/*
 * Offers two ways to shorten the forge's upgrade: an advert, or a payment that skips it. Reward,
 * price and time all come from the forge's tables, with the price and the time in the one row of
 * SPEED_UP_AD. A finished advert closes the window, and so does a confirmed payment.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeType } from "#core/time/time_texts";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { GrowthDialog } from "../growth_dialog";
import { MagicBoxPto } from "./magic_box_pto";
import { SPEED_UP_AD } from "./magic_box_pto";

const advert = () => TableManager.Instance.getTable(TableConfig.INFO_ADV, SPEED_UP_AD)!;
/**
 * Only the first entry of the skip price counts, both for the label and for the check in `pay`, so
 * the row must name at least one item.
 */
const price = () => Tools.rewardsToArray(advert().skip_need_items)[0]!;

/** Shortens the forge's upgrade for an advert, or for ingots in its place. */
@component("BoxAdTimeView")
export class BoxAdTimeView extends GrowthDialog {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblTime!: Label;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Button) btnPay!: Button;
  @BindView(Button) btnFree!: Button;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.imgCost.loadSmallIcon(price().id);
    this.lblCost.text = price().amount;
    this.item.updateData(MagicBoxPto.boxOtherTabel!.speedUpItemId, 0, false);
    this.lblTime.text = `可加速时间:${Tools.getTimeDesc(advert().extra?.accelerate_secs ?? 0, TimeType.TIME_2)}`;
  }

  /**
   * Any button but btnPay that gets here asks for the advert. The window stays open unless the
   * advert reports both ok and finished, so a broken-off one can be started again.
   */
  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnPay) this.pay();
    else if (RewardAdHandler.checkAdCanPlay(SPEED_UP_AD))
      RewardAdHandler.playAd(SPEED_UP_AD, (ok, finished) => ok && finished && this.leave());
  }

  /**
   * The amount is checked before the question is put, and nothing is paid until the player
   * confirms.
   */
  private pay(): void {
    const { id, amount } = price();
    if (!ItemPto.checkItemEnough(id, amount)) return;
    const [icon, imageAtlasStr] = UrlConfig.getItemSmallIconById(id);
    SureTipView.openSureTip({
      text: `是否花费<img src='${icon}'/><outline color=#231f13 width=3><color=#ffe9c0>${amount}</color></outline>加速?`,
      imageAtlasStr,
      sureFun: () => {
        RewardAdHandler.pay2SkipAd(SPEED_UP_AD);
        this.leave();
      },
    });
  }

  /**
   * The advert or the confirmation may call back after the window has gone, hence the check before
   * closing.
   */
  private leave(): void {
    if (this.isValid) this.closeView();
  }
}
