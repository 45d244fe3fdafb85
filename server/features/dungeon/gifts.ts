import type { RewardMap } from "#core/data/records";
import { dungeonCalls } from "#dungeon/schema";
import type { DungeonGiftRow } from "#dungeon/tables/dungeon_gift";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { type Gift, giftSeller } from "#server/world/gifts";
import { isJourneyOver } from "./journey";
import { misc } from "./store";

/** What a pack holds. Energy for a journey that is over is kept as soup for the next one. */
function contentsOf({ server }: Player, { reward, productId = "" }: DungeonGiftRow): RewardMap {
  const { energyItemId, recoverEnergyItemId, recoverEnergyNum } = misc();
  const { [energyItemId]: energy, ...others } = reward ?? serverTable("info_ios_iap")[productId]!.reward;
  if (!energy) return others;
  return {
    ...others,
    ...(isJourneyOver(server) ? { [recoverEnergyItemId]: Math.ceil(energy / recoverEnergyNum) } : { [energyItemId]: energy }),
  };
}

const gifts = (player: Player): (Gift & { id: number })[] =>
  Object.entries(serverTable("info_dungeon_gift")).map(([id, row]) => ({
    id: Number(id),
    reward: contentsOf(player, row),
    cost: row.price,
    advert: row.extra?.id,
    product: row.productId,
    limit: row.buyTimes,
    renews: "day",
  }));

const seller = giftSeller({
  source: "dungeon.giftBuy",
  gifts,
  isOffered: ({ server }) => server.calendar.run("dungeon").isOpen,
  onSold: sendCounts,
});

function sendCounts(player: Player): void {
  const counts = gifts(player).map(({ id }) => ({ giftIdx: id, buyCount: seller.bought(player, id) }));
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
