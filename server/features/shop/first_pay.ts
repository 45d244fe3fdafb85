import { feature, type Player } from "#server/feature";
import { give } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import { startOfDay } from "#server/world/time";
import { DAYS, type FirstPayTier, giftFirstPayCalls, isClaimable } from "#shop/first_pay/schema";

const rows = () => serverTable("info_gift_frist");

/** The tiers of the first purchase. */
const firstPay = feature({
  name: "gift_first_pay",
  calls: giftFirstPayCalls,
  state: () => Object.keys(rows()).map((id): FirstPayTier => ({ giftId: Number(id), bought: 0, curDay: 0, drawedDay: 0 })),
  handlers: {
    rpc_server_gift_first_pay_draw({ player, state, send }, giftId) {
      const tier = state.find((one) => one.giftId === giftId && isClaimable(one));
      if (tier) give(player, "giftFirstPay.draw", rows()[giftId]!.loginReward[++tier.drawedDay]!);
      send.rpc_client_gift_first_pay_draw(tier ? 1 : 0);
      tell(player);
    },
  },
  onEnter: ({ player }) => tell(player),
  newDay(state, _, days) {
    for (const tier of state) if (tier.bought) tier.curDay = Math.min(DAYS, tier.curDay + days);
  },
  onDay: ({ player }) => tell(player),
});
export default firstPay;

function tell(player: Player): void {
  player.push(giftFirstPayCalls, "rpc_client_gift_first_pay_info", player.of(firstPay), startOfDay(player.server.today() + 1));
}

giftSeller({
  source: "giftFirstPay.buy",
  gifts: () => Object.entries(rows()).map(([id, { productId }]) => ({ id: Number(id), product: productId, limit: 1 })),
  onSold(player, { id }) {
    const tier = player.of(firstPay).find(({ giftId }) => giftId === id)!;
    if (!tier.bought) Object.assign(tier, { bought: 1, curDay: 1, drawedDay: 1 });
    tell(player);
  },
});
