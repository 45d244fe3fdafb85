/*
 * Lays out the battle screen: a background and the fight layer, both scaled by `FIELD.zoom`,
 * followed by the nested views. Units, effects, plates and floating tips have layers of their own
 * inside the fight layer, all of the map's size, so one pair of map coordinates means the same
 * spot in each. The references hand `plateLayer` to `ObjectMaker` and the background to
 * `UnitDrops` as its touch area.
 */
import { prefab, ref } from "#content/prefab";
import { MAP_HEIGHT, MAP_WIDTH } from "../../grid";
import { DROP_AREA, FIELD } from "../field";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };
/** The lower edge of the map, on the lower bar. */
const FOOT = FIELD.lift - MAP_HEIGHT / 2;
/**
 * The anchor in the lower left corner lets positions count from there: with tiles of 30 pixels the
 * centre of column 4, row 2 is at 135, 75.
 */
const map = { w: MAP_WIDTH, h: MAP_HEIGHT, ax: 0, ay: 0 };

/** Every part starts shown: it becomes its class's `ins` as it loads, and hides itself in `initBattle`. */
export default prefab(
  "battle/view/battle_view",
  <node w={750} h={1340} widget={screen} script="BattleView">
    <sprite name="spBg" as="SpriteExtends" y={FOOT * (1 - FIELD.zoom)} w={FIELD.width} h={FIELD.height} scale={FIELD.zoom} />
    <node name="fightLayer" script="BattleFightLayer" {...map} x={(-MAP_WIDTH / 2) * FIELD.zoom} y={FOOT} scale={FIELD.zoom}>
      <skeleton
        name="spDropArea"
        data="battle/common/drop_area"
        x={DROP_AREA.width / 2}
        y={DROP_AREA.height / 2}
        w={DROP_AREA.width}
        h={DROP_AREA.height}
        hidden
      />
      <node name="bottomEffectLayer" {...map} />
      <node
        name="objectLayer"
        {...map}
        script="BattleObjectLayer"
        comps={[
          { type: "ObjectMaker", plates: ref("plateLayer") },
          { type: "UnitDrops", touchArea: ref("spBg") },
        ]}
      />
      <node name="topEffectLayer" {...map} />
      <node name="plateLayer" {...map} />
      <node name="floatLayer" {...map} script="BattleFloatTipsLayer" />
    </node>
    <nested path="battle/view/battle_ui_view" name="uiLayer" />
    <nested path="battle/view/battle_over_view" name="overLayer" />
    <nested path="battle/view/battle_over_legion_brawl_view" name="legionBrawlOverView" />
    <nested path="battle/view/battle_over_stat_view" name="overStatView" />
  </node>,
);
