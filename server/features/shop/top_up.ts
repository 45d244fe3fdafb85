/** Packs of vouchers, and the gifts for watching an advert. */
import { payCalls } from "#sdk/schema";
import type { Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { type Gift, giftSeller } from "#server/world/gifts";

const rows = () => Object.entries(serverTable("info_rechange_voucher"));
const boughtBefore = new WeakMap<Player, Set<number>>();

giftSeller<Gift>({
  source: "pay.recharge",
  gifts: (player) =>
    rows().map(([id, { product_id: product, first_pay_extra_reward: bonus }]) => ({
      id: Number(id),
      product,
      reward: { ...serverTable("info_ios_iap")[product]?.reward, ...(!boughtBefore.get(player)?.has(Number(id)) && bonus) },
    })),
  onSold(player, { id }) {
    const bought = (boughtBefore.get(player) ?? new Set<number>()).add(Number(id));
    boughtBefore.set(player, bought);
    player.push(payCalls, "rpc_client_voucher_market_buy_info", [...bought]);
  },
});

giftSeller({
  source: "ads.gift",
  gifts: () =>
    Object.entries(serverTable("info_adv"))
      .filter(([, row]) => row.type === 2)
      .map(([id, row]) => ({ id, advert: Number(id), reward: serverTable("info_adv_gift")[row.extra?.ad_pack_id ?? 0]?.reward })),
  // The adverts' own counters tell the client.
  onSold() {},
});
