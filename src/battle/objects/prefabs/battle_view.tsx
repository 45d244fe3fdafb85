import { prefab } from "#content/prefab";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

/** Every part starts shown: it becomes its class's `ins` as it loads, and hides itself in `initBattle`. */
export default prefab(
  "battle/view/battle_view",
  <node w={750} h={1340} widget={screen} script="BattleView">
    <node name="fightLayer" w={660} h={1080}>
      <node name="bottomEffectLayer" />
      <node name="objectLayer" script="BattleObjectLayer" />
      <node name="topEffectLayer" />
      <node name="floatLayer" script="BattleFloatTipsLayer" />
    </node>
    <nested path="battle/view/battle_ui_view" name="uiLayer" />
    <nested path="battle/view/battle_over_view" name="overLayer" />
    <nested path="battle/view/battle_over_legion_brawl_view" name="legionBrawlOverView" />
    <nested path="battle/view/battle_over_stat_view" name="overStatView" />
  </node>,
);
