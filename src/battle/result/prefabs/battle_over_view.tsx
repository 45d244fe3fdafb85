import { prefab } from "#content/prefab";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

export default [
  prefab("battle/view/battle_over_view", <node w={750} h={1340} widget={screen} script="BattleOverView" />),
  prefab("battle/view/battle_over_legion_brawl_view", <node w={750} h={1340} widget={screen} script="BattleOverLegionBrawlView" />),
  prefab("battle/view/battle_over_stat_view", <node w={750} h={1340} widget={screen} />),
];
