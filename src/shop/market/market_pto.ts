import { ShopType, ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { SentAgain } from "#core/data/sent_again";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { GameConst } from "#core/settings/game_const";
import { FastBuyConfig } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { clock } from "#engine/time/time";
import { provideMissions } from "#missions/room_missions";
import { counts } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { TreasureMainPto } from "#treasures/treasure_main_pto";
import { isFree, isSoldOut, type marketCalls, type MarketInfo, type MarketProduct, type MarketRefresh } from "./schema";

type Calls = typeof marketCalls;

/** Milliseconds after which a shop's state no longer answers a request. */
const PATIENCE = 10_000;

/** A request that waits for its shop's state. */
interface Pending {
  since: number;
  /** Of `SentAgain`. */
  entry: number;
  /** Its success changes the shop, so a state that repeats the last one doesn't answer it. */
  leavesTrace: boolean;
  onAnswer?: (accepted: boolean) => void;
}

/** The shops that sell for items; each is a `ShopType`. */
export class MarketPto {
  private static readonly _marketData = new Map<number, MarketInfo>();
  private static _marketList: number[] = [];
  /** By shop: the refresh and the purchase that still wait for its state. */
  private static readonly _refreshFlag = new Map<number, Pending>();
  private static readonly _buyFlag = new Map<number, Pending>();
  private static _hasInit = false;

  @c2s("question") static rpc_server_market_list: Send<Calls, "rpc_server_market_list">;
  @c2s("question") static rpc_server_market_info: Send<Calls, "rpc_server_market_info">;
  @c2s() static rpc_server_market_buy: Send<Calls, "rpc_server_market_buy">;
  @c2s() static rpc_server_market_update: Send<Calls, "rpc_server_market_update">;
  @c2s() static rpc_server_market_fast_buy: Send<Calls, "rpc_server_market_fast_buy">;

  /** Called by the main screen. */
  static init(): void {
    if (this._hasInit) return;
    this._hasInit = true;
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.checkAdRed, this);
  }

  /** No shop lists advert gifts, so none lights a dot. */
  static checkAdRed(): void {}

  static get marketList(): number[] {
    return this._marketList;
  }

  /** Nothing until the server has sent this shop; from then on the same record, which later states change. */
  static getMarketInfo(type: number): MarketInfo | undefined {
    return this._marketData.get(type);
  }

  static clearMarketInfo(): void {
    this._marketData.clear();
  }

  static sendRefresh(type: number): void {
    this._refreshFlag.set(type, { since: clock.elapsed(), entry: SentAgain.entry, leavesTrace: true });
    this.rpc_server_market_update(type);
  }

  /** `onAnswer` isn't called when the server stays silent. */
  static sendBuy(type: number, pid: number, count: number, ver: number, onAnswer?: Pending["onAnswer"]): void {
    const isLimited = !!this.getMarketInfo(type)?.mps.find((product) => product.pid === pid)?.totalAmount;
    this._buyFlag.set(type, { since: clock.elapsed(), entry: SentAgain.entry, leavesTrace: isLimited, onAnswer });
    this.rpc_server_market_buy(type, pid, count, ver);
  }

  /** The shop's state may also come because it was asked for before; that answers nothing. */
  static isWaiting(type: number): boolean {
    return this._buyFlag.has(type) || this._refreshFlag.has(type);
  }

  @s2c<Calls>()
  static rpc_client_market_list(types: number[]): void {
    this._marketList = types;
    EventManager.Instance.emit(EventConfig.MARKET_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_market_info(type: number, ver: number, mps: MarketProduct[], mu: MarketRefresh): void {
    const events = EventManager.Instance;
    const state = { type, ver, mps, mu };
    const changed = JSON.stringify(state) !== JSON.stringify(this._marketData.get(type));
    const answers = (requests: Map<number, Pending>): boolean =>
      (changed || !requests.get(type)?.leavesTrace) && settle(requests, type, true);
    this._marketData.set(type, Object.assign(this._marketData.get(type) ?? {}, state));
    events.emit(EventConfig.MARKET_INFO_UPDATE, type);
    if (answers(this._refreshFlag)) {
      TipsManager.Instance.showTips("刷新成功");
      events.emit(EventConfig.MARKET_REFRESH_MISSION);
    }
    if (answers(this._buyFlag) && type === ShopType.SECRET_ID) events.emit(EventConfig.MARKET_BUY_MISSION);
    this.checkShopRed(type);
  }

  /** A refusal: the next state is no success. */
  @s2c<Calls>()
  static rpc_client_market_tips(): void {
    this._refreshFlag.clear();
    for (const type of [...this._buyFlag.keys()]) settle(this._buyFlag, type, false);
  }

  /** Shows which shop gives something away. */
  static chcekRed(): void {
    for (const type of [ShopType.SECRET_ID, ShopType.RES_ID, ShopType.LEGION_ID]) this.checkShopRed(type);
    this.checkAdRed();
  }

  /** The brawl keeps its shop's dot itself. */
  static checkShopRed(type: number): void {
    const products = this.getMarketInfo(type)?.mps;
    if (!products || type === ShopType.LEGION_BRAWL || Tools.openLock(UnLockConfig.SD)) return;
    const dot = type === ShopType.LEGION_ID ? RedDotConfig.LEGION_SHOP : `${RedDotConfig.SHOP}|${type}`;
    const isOpen = type !== ShopType.LEGION_ID || !!GameConst.LEGION_ID;
    setDot(dot, isOpen && products.some((product) => isFree(product) && !isSoldOut(product)));
  }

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

/** Ends a shop's wait; true when there was one, not too long ago, whose success the missions have not counted yet. */
function settle(requests: Map<number, Pending>, type: number, accepted: boolean): boolean {
  const request = requests.get(type);
  requests.delete(type);
  if (!request || clock.elapsed() - request.since >= PATIENCE) return false;
  request.onAnswer?.(accepted);
  return request.entry === SentAgain.entry;
}

provideMissions({
  trackers: {
    ShopBuyTemplate: counts(EventConfig.MARKET_BUY_MISSION),
    ShopRefreshTemplate: counts(EventConfig.MARKET_REFRESH_MISSION),
  },
});
