import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry, RewardMap } from "#core/data/records";
import { ItemPto } from "#items/item_pto";

const quality = ({ id }: RewardEntry): number => ItemPto.getTable(id)?.quality ?? 0;

/** The items of a reward, the highest quality first, and then by their ids. */
export const bestFirst = (reward: RewardMap): RewardEntry[] =>
  rewardsToArray(reward).sort((a, b) => quality(b) - quality(a) || a.id - b.id);
