import type { RewardMap } from "#core/data/records";
import type { Gift } from "#families/gift_face";
import { FREE } from "#families/price";

/** The price of a pack that is sold as a product, or else claimed for nothing with its own reward. */
export const soldOrFree = (
  productId: string | undefined,
  rewards?: RewardMap,
): Pick<Gift, "price" | "rewards" | "priceText" | "limitWords"> =>
  productId ? { price: { by: "money", productId }, limitWords: "限购" } : { price: FREE, rewards, priceText: "领 取", limitWords: "限购" };
