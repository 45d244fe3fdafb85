import type { RewardMap } from "#core/data/records";

/** The reward of the places from the row's id up to the next row's. */
export interface RankTierRow {
  reward: RewardMap;
}

/** Tiers that begin at these places. The last gets one `share`, each before it one more; what stays below 1 is left out. */
export const rankTiers = (firstPlaces: readonly number[], share: RewardMap): Record<number, RankTierRow> =>
  Object.fromEntries(
    firstPlaces.map((place, i) => {
      const items = Object.entries(share).map(([id, amount]) => [id, Math.floor(amount * (firstPlaces.length - i))]);
      return [place, { reward: Object.fromEntries(items.filter(([, amount]) => amount)) }];
    }),
  );
