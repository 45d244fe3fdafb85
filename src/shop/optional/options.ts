import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import type { OptionalGiftRow } from "./tables/gift_optional";

/** What can be chosen for a slot; slots count from 0. */
export const optionsOf = (row: OptionalGiftRow | undefined, slot: number): RewardEntry[] =>
  (row?.[`slot${slot + 1}Reward`] ?? []).map((option) => rewardsToArray(option)[0]!);
