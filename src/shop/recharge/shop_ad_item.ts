import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { rewardsToArray } from "#core/data/map_tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { watchAdvert } from "#families/price";
import { SmallItemRender } from "#items/icons/small_item_render";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { RewardAdPto } from "#sdk/reward_ad_pto";
import { YuekaPto } from "../cards/yueka_pto";

/** A gift for watching an advert: "prefab/shop/shop_ad_item". */
@component("ShopAdItem")
export class ShopAdItem extends ListItem {
  @BindView(SpriteExtends) icon!: SpriteExtends;
  @BindView(List) itemList!: List;
  @BindView(Button) btnPlay!: Button;
  @BindView() adIcon!: Node;
  @BindView() lblAd!: Node;
  /** Stands in place of the advert's words for who holds a card. */
  @BindView() lblVip!: Node;
  @BindView() lblTime!: Node;
  @BindView() getImg!: Node;
  @BindView() limitBg!: Node;
  @BindView() red!: Node;

  private adId = 0;

  updateData(adId: number): void {
    this.adId = adId;
    const row = RewardAdPto.getAdTabel(adId);
    if (!row) return;
    const isLeft = RewardAdHandler.getAdLeftPlayCnt(adId) > 0;
    this.icon.loadSpriteFrame(row.icon, UrlConfig.SHOP_ATLAS);
    this.red.active = this.btnPlay.node.active = isLeft;
    this.lblTime.active = this.getImg.active = !isLeft;
    this.adIcon.active = this.lblAd.active = isLeft && !YuekaPto.isJumpAdv;
    this.lblVip.active = isLeft && YuekaPto.isJumpAdv;
    this.limitBg.active = row.count > 0;
    const rewards = rewardsToArray(RewardAdPto.getAdGiftTabel(row.extra?.ad_pack_id ?? 0)?.reward);
    this.itemList.onRender = (cell, i) => cell.getComponent(SmallItemRender)!.updateData(rewards[i]!.id, rewards[i]!.amount);
    this.itemList.count = rewards.length;
  }

  override onClickHandler(): void {
    playClick();
    watchAdvert(this.adId);
  }
}
