import { playClick } from "#core/audio/click_sound";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import type { TypedGiftRow } from "#draws/typed_gift_row";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { GiftFace } from "#families/gift_face";
import { giftPrice } from "#families/price";
import { LegionAllyPto } from "../../legion_ally_pto";
import { LegionBrawlPto } from "../legion_brawl_pto";
import type { LegionBrawlGiftState } from "../schema";

type GiftTable = typeof TableConfig.INFO_LEGION_BRAWL_GIFT | typeof TableConfig.INFO_BHHM_GIFT;

/** What the advert tables say that an advert brings. */
function advertReward(id: number): RewardMap | undefined {
  const pack = TableManager.Instance.getTable(TableConfig.INFO_ADV, id)?.extra?.ad_pack_id;
  return pack ? TableManager.Instance.getTable(TableConfig.INFO_ADV_GIFT, pack)?.reward : undefined;
}

/** A gift pack of the brawl, or of the alliance: its table tells whose. */
@component("LegionBrawlGiftItem")
export class LegionBrawlGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  private gift?: LegionBrawlGiftState;
  private row?: TypedGiftRow | null;
  private ofBrawl = true;

  updateData(gift: LegionBrawlGiftState, table: GiftTable = TableConfig.INFO_LEGION_BRAWL_GIFT): void {
    this.gift = gift;
    this.row = TableManager.Instance.getTable(table, gift.giftId);
    this.ofBrawl = table === TableConfig.INFO_LEGION_BRAWL_GIFT;
    this.udpateRed();
  }

  /** The amounts of these items have changed. */
  updateCostId(ids: readonly number[]): void {
    if (ids.includes(Number(this.row?.extra?.id))) this.udpateRed();
  }

  /** Draws the pack, and with it its dot. */
  udpateRed(): void {
    if (!this.gift || !this.row) return;
    const { desc, giftType, extra, limit, reward } = this.row;
    const price = giftPrice(giftType, extra);
    const own = price.by === "money" ? undefined : reward;
    const rewards = price.by === "advert" && this.ofBrawl ? advertReward(price.id) : own;
    this.getComponent(GiftFace)!.show({ name: desc, price, rewards, bought: this.gift.amount, limit });
  }

  override onClickHandler(): void {
    playClick();
    if (!this.gift || !this.row) return;
    const { giftId } = this.gift;
    this.getComponent(GiftFace)!.buy(
      this.ofBrawl
        ? { send: () => LegionBrawlPto.rpc_server_legion_brawl_gift_buy(giftId), answer: "rpc_client_legion_brawl_gift_buy" }
        : { send: () => LegionAllyPto.rpc_server_legion_ally_buy_gift(giftId), answer: "rpc_client_legion_ally_buy_gift" },
    );
  }
}
