/** What client and server both know of the taxes. */
import { getFloorValue, rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry, RewardMap } from "#core/data/records";
import type { ChapterRow, PassMiscRow, PassRow } from "../campaign/tables/pass";

/** The advert that pays for a quick claim. */
export const QUICK_CLAIM_AD = 10;

/** The price of a quick claim after so many paid ones today. */
export const quickClaimCost = ({ quick_cost }: PassMiscRow, used: number): RewardMap =>
  quick_cost.findLast(({ bt }) => bt <= Math.max(0, used) + 1)!.cost;

/** The product that raises the cap after so many purchases. */
export const capOffer = ({ inc_max_hook_time_cost }: PassMiscRow, bought: number) =>
  getFloorValue(Math.max(0, bought) + 1, inc_max_hook_time_cost)!;

/**
 * What so many minutes bring of the chapter's items: its list for each full hour, and the stage's rate. `begun` are the minutes
 * of an hour that the claim before has left unpaid.
 */
export function incomeOf(minutes: number, stage: PassRow, chapter: ChapterRow, begun = 0): RewardEntry[] {
  return rewardsToArray(chapter.extra_rewards_show)
    .map(({ id, amount }) => ({ id, amount: amount * Math.floor((begun + minutes) / 60) + (stage.hook_rewards[id] ?? 0) * minutes }))
    .filter(({ amount }) => amount > 0);
}
