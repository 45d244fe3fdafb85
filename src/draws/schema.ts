import { int, type Rec, record } from "#net/schema_dsl";

/** How often a daily gift has been bought today. */
export const GiftBuyRecord = record("GiftBuyRecord", { giftId: int, amount: int });
export type GiftBuyRecord = Rec<typeof GiftBuyRecord>;
