import { rewardsToArray } from "#core/data/map_tools";
import type { RewardMap } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { type Price, productOf } from "#families/price";
import { TraderKind } from "./dungeon_const";

/** What the trader of this row sells, and for what. */
export function offerOf(eventIdx: number): { goods: RewardMap; price: Price } | undefined {
  const row = TableManager.Instance.getTable(TableConfig.INFO_DUNGEON_TRADER_EVENT, eventIdx);
  if (!row) return undefined;
  const { type, productId = "", reward = {} } = row;
  if (type === TraderKind.PRODUCT) return { goods: productOf(productId)?.reward ?? {}, price: { by: "money", productId } };
  const [cost] = rewardsToArray(row.price);
  return cost && { goods: reward, price: { by: "item", ...cost } };
}
