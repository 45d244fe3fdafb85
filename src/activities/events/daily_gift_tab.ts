/** The gift tab of the prayer draw and of the horse event: packs with daily limits. */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventManager } from "#core/events/event_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { GiftFace } from "#families/gift_face";
import { productGift } from "../tabs/product_gift";
import type { DailyPackRow } from "./tables/event_packs";

export interface DailyPack {
  id: string;
  row: DailyPackRow;
  bought: number;
}

/** The class of a `GiftPack` in a `DailyGiftTab`. */
export abstract class DailyGiftItem extends ListItem {
  @BindView(Button) btnClick!: Button;

  private pack?: DailyPack;

  protected abstract buy(face: GiftFace, pack: DailyPack): void;

  updateData(pack: DailyPack): void {
    const { id, row, bought } = (this.pack = pack);
    this.getComponent(GiftFace)!.show(productGift(id, { ...row, buyLimit: row.limitBuy, resetType: 1 }, bought));
  }

  override onClickHandler(): void {
    playClick();
    if (this.pack) this.buy(this.getComponent(GiftFace)!, this.pack);
  }
}

export abstract class DailyGiftTab extends BaseView {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  /** The event that tells of new counts. */
  protected abstract readonly changed: string;
  protected abstract packs(): DailyPack[];

  override onEnable(): void {
    EventManager.Instance.on(this.changed, this.showPacks, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.showPacks();
  }

  private showPacks(): void {
    const packs = this.packs().sort((a, b) => a.row.sort - b.row.sort);
    this.list.onRender = (cell, index) => cell.getComponent(DailyGiftItem)!.updateData(packs[index]!);
    this.list.count = packs.length;
    this.nodeEmpty.active = !packs.length;
  }
}
