import { prefab } from "#content/prefab";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

export default prefab(
  "battle/view/battle_ui_view",
  <node w={750} h={1340} widget={screen} script="BattleUiView">
    <node name="statistics" script="BattleStatistics" />
    <node name="statisticsView" script="BattleStatisticsView" />
  </node>,
);
