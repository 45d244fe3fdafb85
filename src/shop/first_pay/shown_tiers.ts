import { DAYS, type FirstPayTier } from "./schema";

/** The tiers that still pay out, the first one to be bought, and each that follows a bought one. */
export function shownTiers(tiers: readonly FirstPayTier[]): FirstPayTier[] {
  const firstUnbought = tiers.findIndex(({ bought }) => !bought);
  return tiers.filter(({ bought, drawedDay }, i) => (bought ? drawedDay < DAYS : i === firstUnbought || tiers[i - 1]?.bought));
}
