import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import { startOfDay, weekdayOf } from "#server/world/time";
import { giftChaozhiCalls, ValuePackType } from "#shop/packs/schema";

const { DAILY, WEEKLY } = ValuePackType;

const packs = () =>
  Object.entries(serverTable("info_cz_gift")).map(([id, { gift_type: type, product_id: product, reward, limit }]) => ({
    ...{ id: Number(id), type, product, reward, limit },
    renews: type === DAILY ? ("day" as const) : ("week" as const),
  }));

const seller = giftSeller({ source: "giftChaozhi", gifts: packs, onSold: tell });

/** The value packs of the day and of the week. */
export default feature({
  name: "gift_chaozhi",
  calls: giftChaozhiCalls,
  handlers: {
    rpc_server_gift_chaozhi_draw_reward({ player }, giftId) {
      if (!seller.buy(player, giftId)) tell(player);
    },
  },
  onEnter: ({ player }) => tell(player),
  onDay: ({ player }) => tell(player),
});

function tell(player: Player): void {
  const today = player.server.today();
  const period = (giftType: number, daysLeft: number) => ({
    giftType,
    giftList: packs()
      .filter(({ type }) => type === giftType)
      .map(({ id }) => ({ giftId: id, bought: seller.bought(player, id) })),
    expireTime: startOfDay(today + daysLeft),
  });
  player.push(giftChaozhiCalls, "rpc_client_gift_chaozhi_info", [period(DAILY, 1), period(WEEKLY, 8 - weekdayOf(today))]);
}
