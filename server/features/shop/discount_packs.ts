import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import type { Gift } from "#server/world/gifts";
import { startOfDay } from "#server/world/time";
import { xsGiftCalls } from "#shop/packs/schema";

const FREE_ID = 0;
const rows = () => Object.entries(serverTable("info_discount"));

const seller = giftSeller<Gift>({
  source: "xsGift",
  gifts: () => [
    { id: FREE_ID, reward: serverTable("info_discount_misc")[1]!.free_reward, limit: 1 },
    ...rows().map(([id, row]) => ({ id: Number(id), product: row.product_id, limit: row.limit_cnt })),
  ],
  isOffered: (player): boolean => player.server.now() < player.of(discounts).endTime,
  onSold: tell,
});

/** The discount packs, which are sold for a player's first three days. */
const discounts = feature({
  name: "xs_gift",
  calls: xsGiftCalls,
  state: ({ server }) => ({ endTime: startOfDay(server.today() + 3) }),
  handlers: {
    rpc_server_xs_gift_get_free_reward({ player }): void {
      if (!seller.buy(player, FREE_ID)) tell(player);
    },
  },
  onEnter: ({ player }) => tell(player),
});
export default discounts;

function tell(player: Player): void {
  const bought = rows().map(([id]) => ({ idx: Number(id), cnt: seller.bought(player, Number(id)) }));
  player.push(xsGiftCalls, "rpc_client_xs_gift_act_info", player.of(discounts).endTime, seller.bought(player, FREE_ID), bought);
}
