import { parseObject } from "#core/data/json";
import { payCalls } from "#sdk/schema";
import type { Player } from "#server/feature";
import { feature } from "#server/feature";
import { deliverPurchase, mayPurchase } from "#server/deliveries";
import { serverTable } from "#server/tables";
import { give, take } from "#server/features/items/items";

const VOUCHER = 101003;

interface Order {
  productId: string;
  extra: string;
  delivered: boolean;
}

const products = () => serverTable("info_ios_iap");
const ingotPacks = () => Object.entries(products()).filter(([, row]) => row.productType === 1);

const parse = (text: string): Record<string, unknown> => parseObject(text) ?? {};
const isForSale = (player: Player, productId: string, extra: string): boolean =>
  Object.hasOwn(products(), productId) && mayPurchase(player, productId, parse(extra));

/**
 * Sells purchase products. Money is not checked: an internal buy is delivered at once, an order when its own text comes
 * back as the receipt. Ingot packs are handed out here, all else by the feature that sells it.
 */
const pay = feature({
  name: "pay",
  calls: payCalls,
  state: () => ({ orders: new Map<string, Order>(), bought: new Set<string>() }),
  handlers: {
    rpc_server_pay_internal_buy(session, productId, extra) {
      if (isForSale(session.player, productId, extra)) deliver(session.player, productId, extra);
      else session.send.rpc_client_pay_clear();
    },
    rpc_server_pay_by_voucher(session, productId, extra) {
      const row = products()[productId];
      if (
        row &&
        isForSale(session.player, productId, extra) &&
        row.permit_pay_method !== 1 &&
        take(session.player, { [VOUCHER]: row.CNY * 100 })
      )
        deliver(session.player, productId, extra);
      else session.send.rpc_client_pay_clear();
    },
    rpc_server_pay_create_order(session, productId, extra) {
      if (!isForSale(session.player, productId, extra)) {
        session.send.rpc_client_pay_clear();
        return;
      }
      const { orders } = session.state;
      // A store keeps receipts for the device: another player's must match no order here.
      const id = `${session.player.uid}_${orders.size}`;
      orders.set(id, { productId, extra, delivered: false });
      session.send.rpc_client_pay_create_order(JSON.stringify({ id }), productId);
    },
    rpc_server_pay_confirm(session, receipt) {
      session.send.rpc_client_pay_confirm(redeem(session.player, receipt) ? 1 : 0);
    },
    rpc_server_pay_first_donate(session) {
      const { bought } = session.state;
      session.send.rpc_client_pay_first_donate(ingotPacks().map(([id]) => (bought.has(id) ? 0 : 1)));
      const vouchers = Object.entries(serverTable<string>("info_rechange_voucher") as Record<string, { product_id?: string }>);
      session.send.rpc_client_voucher_market_buy_info(
        vouchers.filter(([, row]) => bought.has(row.product_id ?? "")).map(([key]) => Number(key)),
      );
    },
    rpc_server_pay_update_consume_receipt(session, receipts) {
      session.send.rpc_client_pay_update_consume_receipt(receipts.filter((receipt) => redeem(session.player, receipt)));
    },
  },
});
export default pay;

/** False for a receipt of no order. One that comes again is good, but brings nothing more. */
function redeem(player: Player, receipt: string): boolean {
  const order = player.of(pay).orders.get(`${parse(receipt)["id"]}`);
  if (order && !order.delivered) {
    order.delivered = true;
    deliver(player, order.productId, order.extra);
  }
  return !!order;
}

function deliver(player: Player, productId: string, extra: string): void {
  const { bought } = player.of(pay);
  const { productType, reward, firstPayDonateReward: bonus = {} } = products()[productId]!;
  if (productType === 1) {
    const rewards = { ...reward };
    if (!bought.has(productId)) for (const [id, amount] of Object.entries(bonus)) rewards[id] = (rewards[id] ?? 0) + amount;
    give(player, "pay.recharge", rewards);
  }
  bought.add(productId);
  deliverPurchase(player, productId, parse(extra));
  player.push(payCalls, "rpc_client_pay_sent", productId);
}
