/*
 * Offers gifts for a limited time, pushed at certain levels, by the console, or to a veteran at
 * the start. Each gift carries the offers still to be bought, and an offer is paid for with items
 * through the handler or with a product through onPurchase. Both ways end in sell, which gives the
 * reward, strikes the offer off and pushes the gift again. Expired gifts stay in the list, and
 * isOnSale decides by their time.
 */
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { feature, type Player } from "#server/feature";
import { setMark } from "#server/features/login/login";
import { serverTable } from "#server/tables";
import { onLevelEarned, onPurchase } from "#server/deliveries";
import { give, take } from "#server/features/items/items";
import { giftRcmdCalls, type PushedGift } from "#shop/pushed/schema";

const offers = () => serverTable("info_gift_rcmd_data");

function newGift({ server }: Player, rcmdId: number): PushedGift {
  const row = serverTable("info_gift_rcmd")[rcmdId]!;
  // The offers are copied, so that the player's list is separate from the table's row.
  return { rcmdId, toBoughtList: [...row.offers], expireTime: server.now() + row.remain };
}

/** Pushed gifts. A veteran begins with one; the level gifts come with their levels, all others from the console. */
const pushedGifts = feature({
  name: "gift_rcmd",
  calls: giftRcmdCalls,
  state: (player) => ({ gifts: player.isVeteran ? [newGift(player, 1)] : [] }),
  handlers: {
    rpc_server_gift_rcmd_buy_with_rsrc({ player }, offerId) {
      const cost = offers()[offerId]?.cost_rsrc;
      // take comes last because it charges the player: an offer that is expired or already bought
      // costs nothing.
      if (cost && isOnSale(player, offerId) && take(player, cost)) sell(player, offerId);
    },
  },
  onEnter: ({ send, state }) => send.rpc_client_gift_rcmd_info(state.gifts),
  commands: {
    gift: {
      list: { 推送锻造礼包: "1", 推送坐骑礼包: "5", 推送战力礼包: "6", 推送等级礼包: "24" },
      run(player, id = ""): string | void {
        if (!Object.hasOwn(serverTable("info_gift_rcmd"), id)) return `there is no pushed gift "${id}"`;
        push(player, Number(id));
      },
    },
  },
});
export default pushedGifts;

function push(player: Player, id: number): void {
  const state = player.of(pushedGifts);
  const gift = newGift(player, id);
  // Pushing a gift again replaces the old one, so its offers can all be bought anew and its time
  // restarts. The newest stands first.
  state.gifts = [gift, ...state.gifts.filter(({ rcmdId }) => rcmdId !== id)];
  setMark(player, CommonTipsConfig.REC_RED);
  player.push(giftRcmdCalls, "rpc_client_gift_rcmd_push", gift);
}

onLevelEarned((player, level) => {
  for (const [id, row] of Object.entries(serverTable("info_gift_rcmd"))) if (row.level === level) push(player, Number(id));
});

const giftWith = (player: Player, offerId: number) =>
  player.of(pushedGifts).gifts.find(({ toBoughtList }) => toBoughtList.includes(offerId));
/**
 * An offer that is in no gift counts as expired at 0.
 */
const isOnSale = (player: Player, offerId: number): boolean => (giftWith(player, offerId)?.expireTime ?? 0) > player.server.now();

function sell(player: Player, offerId: number): void {
  // The reward doesn't depend on the gift still being listed, so a product delivered late is
  // honoured; only striking off and the push are skipped.
  give(player, "giftRcmd.buy", offers()[offerId]!.reward);
  const gift = giftWith(player, offerId);
  if (!gift) return;
  gift.toBoughtList = gift.toBoughtList.filter((id) => id !== offerId);
  player.push(giftRcmdCalls, "rpc_client_gift_rcmd_push", gift);
}

/** 0 for the products of others. */
const offerOf = (productId: string): number => Number(Object.keys(offers()).find((id) => offers()[id]!.productId === productId) ?? 0);

// An offer id of 0 means the product belongs to others: the delivery then does nothing and the
// check lets it pass.
onPurchase(
  (player, productId) => offerOf(productId) && sell(player, offerOf(productId)),
  (player, productId) => !offerOf(productId) || isOnSale(player, offerOf(productId)),
);
