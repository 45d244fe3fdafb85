import { ClientConfig } from "#core/settings/client_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { CHANNEL_LIST } from "#core/settings/sdk_const";
import { ServerClock } from "#core/time/server_clock";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ABOVE_REWARDS, TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { facts } from "#core/data/facts";
import { tapGuard } from "#engine/input/tap_guard";
import { host } from "#host/host";
import { coverUntilPassed } from "#net/await_answer";
import { c2s, s2c } from "#net/decorators";
import { NetName, NetworkManager } from "#net/network_manager";
import type { Send } from "#net/schema_dsl";
import { gotoVoucher } from "./goto_voucher";
import { PayReceipts } from "./pay_receipts";
import type { payCalls } from "./schema";
import { SDK } from "./sdk";
import { type ReceiptsCallback, SdkMissingError } from "./sdk_imp";

type Calls = typeof payCalls;

export enum Product_Type {
  /** A pack of ingots. */
  YUANBAO = 1,
}

/** How a product may be paid; without one the player has the choice. */
export enum RechargeType {
  MONEY = 1,
  VOUCHER = 2,
}

const VOUCHERS_PER_YUAN = 100;
/** Seconds. */
const ORDER_INTERVAL = 5;
const SYSTEM_NAMES: Partial<Record<string, string>> = { android: "Android", ios: "iOS" };

/** Buys purchase products, with vouchers or with money; every screen that sells something calls `createOrder`. */
export class PayPto {
  private static _payTimeCamp = 0;
  /** The newest purchase or order of each product, until the server has dealt with it. */
  private static readonly unanswered = new Map<string, symbol>();
  private static _firstDonate?: number[];
  private static _firstRecharge?: number[];
  private static readonly receipts = new PayReceipts((receipt) => PayPto.rpc_server_pay_confirm(receipt));

  @c2s() static rpc_server_pay_by_voucher: Send<Calls, "rpc_server_pay_by_voucher">;
  @c2s() static rpc_server_pay_create_order: Send<Calls, "rpc_server_pay_create_order">;
  @c2s() static rpc_server_pay_internal_buy: Send<Calls, "rpc_server_pay_internal_buy">;
  @c2s() static rpc_server_pay_confirm: Send<Calls, "rpc_server_pay_confirm">;
  @c2s("question") static rpc_server_pay_first_donate: Send<Calls, "rpc_server_pay_first_donate">;
  @c2s() static rpc_server_pay_update_consume_receipt: Send<Calls, "rpc_server_pay_update_consume_receipt">;

  /** For each ingot pack of the recharge screen, 1 while its first purchase brings a bonus; nothing until the server says. */
  static get firstDonate(): number[] | undefined {
    return this._firstDonate;
  }
  /** The voucher packs that were bought before. */
  static get firstRecharge(): number[] | undefined {
    return this._firstRecharge;
  }

  private static getProduct(productId: string) {
    return TableManager.Instance.getTable(TableConfig.INFO_IOS_IAP, productId);
  }

  /** Buys a product. What it brings arrives with the selling feature's next state message. */
  static createOrder(productId: string, extra?: object | null): void {
    console.log(`--- createOrder ${productId} ----`);
    const product = this.getProduct(productId);
    if (!product || this.unanswered.has(productId)) return;
    const covered = facts.vouchers() / VOUCHERS_PER_YUAN >= product.CNY;
    if (product.permit_pay_method !== RechargeType.MONEY && covered) {
      void ViewManager.Instance.showView(ViewConfig.VOUCHER_TIP, { productId, extra });
    } else if (product.permit_pay_method === RechargeType.VOUCHER) {
      gotoVoucher();
    } else {
      this.callCreateOrder(productId, extra);
    }
  }

  /** Buys a product for money without asking for vouchers. */
  static callCreateOrder(productId: string, extra?: object | null): void {
    if (this.unanswered.has(productId)) return;
    if (ClientConfig.isInternalPack) {
      this.buy(productId, () => this.rpc_server_pay_internal_buy(productId, this.getExtra(extra)));
      return;
    }
    const now = ServerClock.serverTime;
    if (this._payTimeCamp && now - this._payTimeCamp < ORDER_INTERVAL) return;
    this._payTimeCamp = now;
    this.buy(productId, () => this.rpc_server_pay_create_order(productId, this.getExtra(extra)));
  }

  static useVoucher(productId: string, extra?: object | null): void {
    if (!this.unanswered.has(productId)) this.buy(productId, () => this.rpc_server_pay_by_voucher(productId, this.getExtra(extra)));
  }

  /**
   * Every button that sells the product rests until the server has answered, which may be no more than the seller's new state.
   * The sign of life is asked for right behind the purchase: on a slow line both are under way for equally long.
   */
  private static buy(productId: string, send: () => void): void {
    const purchase = Symbol(productId);
    const tap = tapGuard.lastTap;
    this.unanswered.set(productId, purchase);
    send();
    coverUntilPassed(() => {
      if (this.unanswered.get(productId) !== purchase) return;
      this.unanswered.delete(productId);
      // The button that has sold it is at hand again.
      tapGuard.targetChanged(tap);
    });
  }

  /** The JSON text that goes with every payment; the caller's members come last and may replace the platform's. */
  static getExtra(extra?: object | null): string {
    return JSON.stringify({ pay_method: SYSTEM_NAMES[host().platform] ?? "other", ...extra });
  }

  /** Brings up what was paid but never delivered; the login controller calls it at each entry into the game scene. */
  static checkPurchasesStatus(): void {
    this.receipts.sendAgain(facts.playerId(), this.connection);
    if (GameConst.CHANNEL === CHANNEL_LIST.KEP_HUAWEI) SDK.checkPurchasesStatus(this.onReceipts);
  }

  private static get connection(): unknown {
    return NetworkManager.getNet(NetName.DEFAULT).conn?.socket;
  }

  private static readonly onReceipts: ReceiptsCallback = (code, receipts, error) => {
    if (code === 1 && receipts?.length) PayPto.rpc_server_pay_update_consume_receipt(receipts);
    if (error) PayPto.onPayError(error);
  };

  private static onPayError(error: Error): void {
    console.error(error.message);
    if (error instanceof SdkMissingError) TipsManager.Instance.showTips(error.message);
  }

  @s2c<Calls>()
  static rpc_client_pay_create_order(order: string, productId: string): void {
    this.unanswered.delete(productId);
    const product = this.getProduct(productId);
    if (!product) throw new Error(`The order's product "${productId}" is not in ${TableConfig.INFO_IOS_IAP}`);
    const { real_pay_product_id: storeId, product_name: name } = product;
    const ingots = facts.ingots();
    if (GameConst.CHANNEL === CHANNEL_LIST.KEP_HUAWEI) {
      SDK.consumePay(order, storeId, name, ingots, this.onReceipts);
      return;
    }
    // The store may take its time, and somebody else may log in meanwhile.
    const buyer = facts.playerId();
    SDK.pay(order, storeId, name, ingots, (code, _, receipt, error) => {
      if (receipt) this.receipts.add(receipt, buyer, this.connection);
      if (code === 1) console.log("--- sdk pay success ---");
      if (error) this.onPayError(error);
    });
  }

  @s2c<Calls>()
  static rpc_client_pay_confirm(status: number): void {
    console.log(`--- pay confirm status: ${status} ---`);
    this.receipts.answered(status === 1);
  }

  /** A purchase has been delivered. */
  @s2c<Calls>()
  static rpc_client_pay_sent(productId: string): void {
    this.unanswered.delete(productId);
    // The button that has sold it may be at hand again already.
    tapGuard.targetChanged();
    if (this.getProduct(productId)?.productType === Product_Type.YUANBAO) this.rpc_server_pay_first_donate();
    const views = ViewManager.Instance;
    views.closeIfOpen(ViewConfig.QRCODE_PAY_VIEW);
    TipsManager.Instance.showTips("充值成功", ABOVE_REWARDS);
    EventManager.Instance.emit(EventConfig.PAY_SUCCESS);
  }

  /** The server has refused an order. */
  @s2c<Calls>()
  static rpc_client_pay_clear(): void {
    this.unanswered.clear();
    TipsManager.Instance.showTips("创建订单失败");
  }

  @s2c<Calls>()
  static rpc_client_pay_first_donate(flags: number[]): void {
    this._firstDonate = flags;
    EventManager.Instance.emit(EventConfig.PAY_FIRST_DONATE);
  }

  @s2c<Calls>()
  static rpc_client_voucher_market_buy_info(bought: number[]): void {
    this._firstRecharge = bought;
    EventManager.Instance.emit(EventConfig.RECHARGE_FIRST_DONATE);
  }

  @s2c<Calls>()
  static rpc_client_pay_update_consume_receipt(receipts: string[]): void {
    SDK.consumeOwnedPurchase(receipts);
  }
}
