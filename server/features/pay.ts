import { payCalls } from "../../src/sdk/schema";
import type { Player } from "../feature";
import { feature } from "../feature";
import { deliverPurchase } from "../deliveries";
import { serverTable } from "../tables";

interface Order {
  productId: string;
  extra: string;
  delivered: boolean;
}

const products = () => serverTable("info_ios_iap");
const ingotPacks = () => Object.entries(products()).filter(([, row]) => row.productType === 1);

const parseExtra = (text: string): Record<string, unknown> => {
  try {
    return { ...(JSON.parse(text) as object) };
  } catch {
    return {};
  }
};

/**
 * Sells purchase products. Money is not checked: an internal buy is delivered at once, an order when its own text comes
 * back as the receipt, as the stand-in SDK of internal builds sends it.
 */
const pay = feature({
  name: "pay",
  calls: payCalls,
  state: () => ({ orders: [] as Order[], bought: new Set<string>() }),
  handlers: {
    rpc_server_pay_internal_buy(session, productId, extra) {
      if (products()[productId]) deliver(session.player, productId, extra);
      else session.send.rpc_client_pay_clear();
    },
    rpc_server_pay_by_voucher(session, productId, extra) {
      if (products()[productId]) deliver(session.player, productId, extra);
    },
    rpc_server_pay_create_order(session, productId, extra) {
      if (!products()[productId]) {
        session.send.rpc_client_pay_clear();
        return;
      }
      const id = session.state.orders.push({ productId, extra, delivered: false }) - 1;
      session.send.rpc_client_pay_create_order(JSON.stringify({ id }), productId);
    },
    rpc_server_pay_confirm(session, receipt) {
      const order = session.state.orders[Number(parseExtra(receipt)["id"])];
      // A receipt that comes again is confirmed, but brings nothing more.
      session.send.rpc_client_pay_confirm(order ? 1 : 0);
      if (!order || order.delivered) return;
      order.delivered = true;
      deliver(session.player, order.productId, order.extra);
    },
    rpc_server_pay_first_donate(session) {
      const { bought } = session.state;
      session.send.rpc_client_pay_first_donate(ingotPacks().map(([id]) => (bought.has(id) ? 0 : 1)));
      const vouchers = Object.entries(serverTable<string>("info_rechange_voucher") as Record<string, { product_id?: string }>);
      session.send.rpc_client_voucher_market_buy_info(vouchers.filter(([, row]) => bought.has(row.product_id ?? "")).map(([key]) => Number(key)));
    },
    rpc_server_pay_update_consume_receipt(session, receipts) {
      session.send.rpc_client_pay_update_consume_receipt(receipts);
    },
  },
});
export default pay;

function deliver(player: Player, productId: string, extra: string): void {
  player.of(pay).bought.add(productId);
  deliverPurchase(player, productId, parseExtra(extra));
  player.push(payCalls, "rpc_client_pay_sent", productId);
}
