/*
 * A single item cell of 84 units, filled by its script with item and amount.
 */
import { prefab } from "#content/prefab";
import { ItemCell } from "#core/pieces/items";

export default prefab(
  "prefab/pvp_match/pvp_match_reward_small_item",
  <node w={84} h={84} script="PvpMatchRewardSmallItem">
    <ItemCell size={84} />
  </node>,
);
