import { dic2Arr, rewardsToArray } from "#core/data/map_tools";
import type { KeyValueEntry, RewardEntry, RewardMap } from "#core/data/records";
import type { List } from "#engine/lists/list";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";

/** Items with their amounts, in any of the forms that tables and messages have. */
export type Rewards = RewardMap | readonly (RewardEntry | KeyValueEntry<number>)[];

const qualityOf = ({ id }: RewardEntry): number => ItemPto.getTable(id)?.quality ?? 0;

/** The items of a reward by falling quality, then by id. */
export const bestFirst = (reward: RewardMap | undefined): RewardEntry[] =>
  rewardsToArray(reward).sort((a, b) => qualityOf(b) - qualityOf(a) || a.id - b.id);

/** Fills a `RewardRow`, in the order given. */
export function showRewards(list: List, rewards: Rewards): void {
  const entries: readonly (RewardEntry | KeyValueEntry<number>)[] = Array.isArray(rewards) ? rewards : dic2Arr(rewards as RewardMap);
  list.onRender = (cell, index) => {
    const entry = entries[index]!;
    const [id, amount] = "id" in entry ? [entry.id, entry.amount] : [entry.key, entry.value];
    cell.getComponent(ItemBase)!.updateData(id, amount);
  };
  list.count = entries.length;
}
