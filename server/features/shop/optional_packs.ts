/*
 * Sells packs that join fixed rewards with one chosen option for each slot. The select handler
 * stores the choices by pack id, and packOf builds the gift from them whenever the seller asks for
 * its gifts. A pack is on offer only when every slot is filled. The client gets the bought amounts
 * and choices on entry, at the change of day and after requests.
 */
import { feature, type Player } from "#server/feature";
import { add } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { giftSeller } from "#server/world/gifts";
import type { Gift } from "#server/world/gifts";
import { optionsOf } from "#shop/optional/options";
import { activityGiftOptionalCalls } from "#shop/optional/schema";

const rows = () => serverTable("info_gift_optional");

/**
 * -1 is an empty slot; a pack that was never chosen for reads as all empty, without being stored.
 */
const choicesOf = (player: Player, id: string): number[] => player.of(optional).get(id) ?? Array<number>(rows()[id]!.optionalSlot).fill(-1);

/** A pack with what the player has chosen for it. */
function packOf(player: Player, id: string): Gift {
  const row = rows()[id]!;
  const { giftType, extra, limit } = row;
  // The slot columns count from 1 and the choices from 0. An empty slot finds no option and adds
  // nothing.
  const chosen = choicesOf(player, id).map((choice, slot) => row[`slot${slot + 1}Reward`]?.[choice] ?? {});
  const reward = {};
  for (const items of [...row.fixReward, ...chosen]) add(reward, items);
  // `giftType` decides the price: 2 an advert, 3 an amount of an item, 4 a product. Other types
  // get no price field.
  return {
    ...{ id, reward, limit, renews: "day" },
    ...(giftType === 2 && { advert: extra!.id }),
    ...(giftType === 3 && { cost: { [extra!.id]: extra!.num! } }),
    ...(giftType === 4 && { product: id }),
  };
}

const seller = giftSeller<Gift>({
  source: "giftOptional",
  gifts: (player) => Object.keys(rows()).map((id) => packOf(player, id)),
  isOffered: (player, { id }) => !choicesOf(player, String(id)).includes(-1),
  onSold: tell,
});

/** The optional packs; the choices stay from day to day. */
const optional = feature({
  name: "gift_optional",
  calls: activityGiftOptionalCalls,
  state: () => new Map<string, number[]>(),
  handlers: {
    rpc_server_activity_gift_optional_info: ({ player }): void => tell(player),
    rpc_server_activity_gift_optional_buy({ player, send }, id): void {
      const sold = seller.buy(player, id);
      send.rpc_client_activity_gift_optional_buy(id, Number(sold));
      if (!sold) tell(player);
    },
    rpc_server_activity_gift_optional_select({ player, state, send }, id, choices): void {
      const row = rows()[id];
      // An unknown pack fails at the length comparison, before its row is used. Each choice must
      // be -1 or the index of an existing option, so slots may be emptied again.
      const valid = row?.optionalSlot === choices.length && choices.every((choice, slot) => choice === -1 || optionsOf(row, slot)[choice]);
      if (valid) state.set(id, choices);
      // The reply repeats the request even when it is refused; the tell after it brings back the
      // choices that are stored.
      send.rpc_client_activity_gift_optional_select(id, choices, Number(valid));
      tell(player);
    },
  },
  onEnter: ({ player }) => tell(player),
  onDay: ({ player }) => tell(player),
});
export default optional;

function tell(player: Player): void {
  const gifts = Object.keys(rows()).map((giftId) => ({
    giftId,
    amount: seller.bought(player, giftId),
    optionalIndexs: choicesOf(player, giftId),
  }));
  player.push(activityGiftOptionalCalls, "rpc_client_activity_gift_optional_info", gifts);
}
