import { FastBuyConfig } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { TreasureMainPto } from "#treasures/treasure_main_pto";
import type { marketCalls } from "./schema";

type Calls = typeof marketCalls;

/** The shops that sell for items; each is a `ShopType`. */
export class MarketPto {
  @c2s() static rpc_server_market_info: Send<Calls, "rpc_server_market_info">;
  @c2s() static rpc_server_market_fast_buy: Send<Calls, "rpc_server_market_fast_buy">;

  /** Follows what changes the shops; called once by the main screen. */
  static init(): void {}
  /** Shows whether the shop has an advert to reward. */
  static checkAdRed(): void {}

  /** Shows which shop gives something away. */
  static chcekRed(): void {}

  /** What ran short has been bought; what the player wanted it for goes on by itself. */
  @s2c<Calls>()
  static rpc_client_market_fast_buy(result: number, key: string): void {
    if (result !== 1) return;
    if (key === FastBuyConfig.TREASURE_RECRUIT_1) TreasureMainPto.rpc_server_treasure_recruit(1);
    else if (key === FastBuyConfig.TREASURE_RECRUIT_5) TreasureMainPto.rpc_server_treasure_recruit(5);
    else TipsManager.Instance.showTips("购买成功");
    ViewManager.Instance.closeView(ViewConfig.ITEM_FAST_BUY);
  }
}
