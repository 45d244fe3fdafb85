import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";
import { Popup } from "#core/pieces/frames";
import { ResourceBar } from "#core/pieces/items";
import { TabBar } from "#core/pieces/tabs";
import { GiftPack } from "#families/pieces/gift_pack";
import { RankClaim, RankRewardCard, RankRewards } from "#families/pieces/rank_rewards";
import { GoodsCard, ShopGrid } from "#families/pieces/shop_grid";
import { TaskRow } from "#families/pieces/task_row";

const gifts = (
  <Popup script="LegionBrawlGiftView" title="礼 包">
    <list name="list" w={606} h={1000} gap={8} select="none">
      <GiftPack script="LegionBrawlGiftItem" />
    </list>
  </Popup>
);

const shop = (
  <Popup script="LegionBrawlShopView" title="乱斗商店" gap={10}>
    <node w={606} h={64}>
      <label name="lblDesc" x={-296} ax={0} w={400} h={36} size={26} color={ink.button} align="left" />
      <ResourceBar name="res1" x={214} />
    </node>
    <ShopGrid h={932}>
      <GoodsCard script="LegionBrawlShopItem" names={{ title: "itemName", priceIcon: "iconRes", discount: "priceNode" }} />
    </ShopGrid>
  </Popup>
);

const tiers = (
  <Popup script="LegionBrawlRewardView" title="个人奖励">
    <RankRewards tabs={2} foot={<RankClaim />}>
      <nested path="prefab/legion_brawl/legion_brawl_reward_item" />
    </RankRewards>
  </Popup>
);

const achievements = (
  <Popup script="LegionBrawlAchieveView" title="成就奖励" gap={14}>
    <TabBar count={2} />
    <list name="list" w={606} h={940} gap={8} select="none">
      <TaskRow script="LegionBrawlAchieveItem" names={{ claim: "btnClick" }}>
        <label name="lblNo" x={199} y={-26} size={24} color={ink.bad} />
        <label name="lblLimit" x={199} y={44} w={160} h={36} size={26} align="center" />
      </TaskRow>
    </list>
  </Popup>
);

export default [
  prefab("prefab/legion_brawl/legion_brawl_gift_view", gifts),
  prefab("prefab/legion_brawl/legion_brawl_shop_view", shop),
  prefab("prefab/legion_brawl/legion_brawl_reward_item", <RankRewardCard script="LegionBrawlRewardItem" />),
  prefab("prefab/legion_brawl/legion_brawl_reward_view", tiers),
  prefab("prefab/legion_brawl/legion_brawl_achieve_view", achievements),
];
