import { ShopType, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ResItem } from "#items/icons/res_item";
import { ItemPto } from "#items/item_pto";
import { MarketPto } from "#shop/market/market_pto";
import { isSoldOut, type MarketProduct } from "#shop/market/schema";
import { ShopItem } from "#shop/market/shop_item";
import { LegionBrawlPto } from "../legion_brawl_pto";

const meritOfTurn = (): number => LegionBrawlPto.lbu?.itemNum ?? 0;

/** A product that may ask for so much merit in this turn. */
@component("LegionBrawlShopItem")
export class LegionBrawlShopItem extends ShopItem {
  protected override lockOf({ pid, cost }: MarketProduct): string {
    const { unlock = 0 } = TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_BRAWL_PRODUCT_UNLOCK)?.[pid] ?? {};
    return meritOfTurn() < unlock ? `本轮${ItemPto.getTable(cost.id)?.name ?? ""}${unlock}解锁` : "";
  }
}

/** The shop that sells for the brawl's merit. */
@component("LegionBrawlShopView")
export class LegionBrawlShopView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(ResItem) res1!: ResItem;
  @BindView(Label) lblDesc!: Label;
  @BindView(List) list!: List;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.MARKET_LIST_UPDATE, this.ask, this);
    EventManager.Instance.on(EventConfig.MARKET_INFO_UPDATE, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.res1.hidePlusBtn();
    this.ask();
  }

  private ask(): void {
    MarketPto.rpc_server_market_info(ShopType.LEGION_BRAWL);
    this.fill();
  }

  private fill(): void {
    const shop = MarketPto.getMarketInfo(ShopType.LEGION_BRAWL);
    if (!shop) return;
    const { type, ver, mps } = shop;
    const products = mps.toSorted((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)));
    this.list.onRender = (cell, index) => cell.getComponent(LegionBrawlShopItem)!.updateData(products[index]!, type, ver);
    this.list.count = products.length;
    this.lblDesc.text = `本轮获得乱斗功勋：${meritOfTurn()}`;
    if (products[0]) this.res1.setResType(products[0].cost.id);
  }
}
