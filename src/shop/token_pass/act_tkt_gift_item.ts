/*
 * Turns one gift's state and its table row into what GiftFace shows, and hands that face the
 * request to send on a press. The gift's ID is kept between the two, because the click handler is
 * given no data.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GiftFace } from "#families/gift_face";
import { FREE } from "#families/price";
import { RirurEdavadavTokenPto } from "./rirur_edavadav_token_pto";
import type { TokenGiftState } from "./schema";

/** One gift pack of the token pass. */
@component("ActTktGiftItem")
export class ActTktGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;
  @BindView(SpriteExtends) cardLit!: SpriteExtends;
  @BindView(SpriteExtends) ribbon!: SpriteExtends;

  private giftId = "";

  updateData({ giftId, leftCnt }: TokenGiftState): void {
    this.giftId = giftId;
    // The gift must have a table row; the gift view filters out those without one before it fills
    // the list.
    const { desc, sort, buyLimit, freeReward } = RirurEdavadavTokenPto.getGiftTable(giftId)!;
    // More may be left than the table allows. With a limit of 3 and 5 left, the limit shown
    // becomes 5 and the bought count 0 instead of -2.
    const limit = Math.max(buyLimit, leftCnt);
    this.getComponent(GiftFace)!.show({
      name: desc,
      price: freeReward ? FREE : { by: "money", productId: giftId },
      rewards: freeReward,
      bought: limit - leftCnt,
      limit,
    });
    this.ribbon.loadSpriteFrame(sort === 1 ? "bg_kingdoms_mark02" : "bg_kingdoms_mark01", UrlConfig.THREE_KINGDOMS);
    this.cardLit.loadSpriteFrame(sort === 1 ? "bg_kingdoms_02" : "bg_kingdoms_03", UrlConfig.THREE_KINGDOMS);
  }

  override onClickHandler(): void {
    playClick();
    this.getComponent(GiftFace)!.buy({
      // Reads the ID when it is called, so it sends the gift the cell holds at that moment.
      send: () => RirurEdavadavTokenPto.rpc_server_activity_tkt_buy_free_gift(this.giftId),
      answer: "rpc_client_activity_tkt_buy_free_gift",
    });
  }
}
