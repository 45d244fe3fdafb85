import { dungeonCalls } from "#dungeon/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { type Gift, giftSeller } from "#server/world/gifts";

const gifts = (): (Gift & { id: number })[] =>
  Object.entries(serverTable("info_dungeon_gift")).map(([id, { reward, price, extra, productId, buyTimes }]) => ({
    id: Number(id),
    reward,
    cost: price,
    advert: extra?.id,
    product: productId,
    limit: buyTimes,
    renews: "day",
  }));

const seller = giftSeller({
  source: "dungeon.giftBuy",
  gifts,
  isOffered: ({ server }) => server.calendar.run("dungeon").isOpen,
  onSold: sendCounts,
});

function sendCounts(player: Player): void {
  const counts = gifts().map(({ id }) => ({ giftIdx: id, buyCount: seller.bought(player, id) }));
  player.push(dungeonCalls, "rpc_client_dungeon_gift_info", counts);
}

/** The dungeon's daily packs. */
export default feature({
  name: "dungeon_gifts",
  calls: dungeonCalls,
  handlers: {
    rpc_server_dungeon_gift_info: ({ player }) => sendCounts(player),
    rpc_server_dungeon_gift_buy: ({ player, send }, id) => send.rpc_client_dungeon_gift_buy(Number(seller.buy(player, id))),
  },
});
