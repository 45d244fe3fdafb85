import type { TypedGiftRow } from "#draws/typed_gift_row";
import type { Gift } from "#server/world/gifts";

/** The rows of a table of `TypedGiftRow`s as `giftSeller` sells them. */
export const typedGifts = (rows: Readonly<Record<string, TypedGiftRow>>): (Gift & { id: number })[] =>
  Object.entries(rows).map(([id, { giftType, limit, extra, reward }]) => ({
    id: Number(id),
    limit,
    reward,
    renews: "day",
    advert: giftType === 2 ? Number(extra!.id) : undefined,
    cost: giftType === 3 ? { [extra!.id]: extra!.num! } : undefined,
    product: giftType === 4 ? String(extra!.id) : undefined,
  }));
