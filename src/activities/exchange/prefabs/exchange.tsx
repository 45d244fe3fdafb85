/*
 * Declares the prefabs of the offer cell and of the two exchange tabs. The plain tab uses the cell
 * directly in its list, whereas the vault tab receives it as an asset for the cells inside its
 * levels. Script and node names must match the components and their bound fields, such as
 * `imgLock`.
 */
import { asset, prefab } from "#content/prefab";
import { kit } from "#core/pieces/art";
import { GoodsCard } from "#families/pieces/shop_grid";
import { ListTab } from "../../tabs/prefabs/pieces";
import { EXCHANGE_ITEM, VaultLevel, VaultTitle } from "./pieces";

export default [
  prefab(
    EXCHANGE_ITEM,
    <GoodsCard script="WeeklyActExchangeItem" names={{ lock: "nodeLock" }}>
      <sprite name="imgLock" frame={kit("btn_round")} x={54} y={70} w={56} h={56} hidden>
        <sprite frame={kit("lock")} w={30} h={30} />
      </sprite>
    </GoodsCard>,
  ),
  prefab(
    "prefab/weekly_act/weekly_act_exchange_view",
    <ListTab
      script="WeeklyActExchangeView"
      words="珍宝兑换"
      empty="暂无可兑换的珍宝"
      list={{ cell: EXCHANGE_ITEM, columns: 3, gapX: 6 }}
    />,
  ),
  prefab(
    "prefab/weekly_act/trea_hunt/trea_hunt_exchange_view",
    <ListTab
      script="TreaHuntExchangeView"
      props={{ itemPrefab: asset("prefab", EXCHANGE_ITEM) }}
      words="宝库珍藏 逐级开启"
      empty="宝库暂未开启"
      more={<VaultTitle />}
    >
      <VaultLevel />
    </ListTab>,
  ),
];
