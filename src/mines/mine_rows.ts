import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import type { CollectionRow } from "./tables/mine";

export const pointRow = (mineTmp: number): CollectionRow | undefined =>
  TableManager.Instance.getTable(TableConfig.INFO_COLLECTION, mineTmp);

/** What a point yields. */
export const pointReward = (mineTmp: number): RewardEntry | undefined => rewardsToArray(pointRow(mineTmp)?.rewardTotal)[0];
