/*
 * Lays out the five windows of the travels as prefabs, without behaviour of their own. `script`
 * names the component that runs a window, and the node names are those of its bound fields, so a
 * renaming must be done on both sides. The map's buttons are built from the same `PROVINCES` and
 * `MAP` as the painted background, which keeps the towns on their painted roads.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Check } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ItemCell, RewardRow } from "#core/pieces/items";
import { CloseHint, EmptyHint, SectionTitle } from "#core/pieces/marks";
import { Board } from "#core/pieces/board";
import { CountSlider, Divider } from "#items/prefabs/pieces";
import { MAP, PROVINCES } from "../provinces";

/**
 * Provinces are measured from the map's upper left corner with y downwards, nodes from the middle
 * with y upwards. So x loses half the width, and y is taken from half the height: a province at
 * (0, 0) would sit at minus half the width and plus half the height. The number in a button's name
 * is the province's id, index + 1, which `AdventureView` cuts out again. The traveller comes last,
 * so that he walks in front of the map and the buttons, and starts hidden.
 */
const map = (
  <Popup script="AdventureView" title="游历" padding={[76, 40, 40, 40]}>
    <node w={606} h={1030}>
      <EmptyHint script="AppearLate" text="正在展开舆图…" />
      <node name="nodeContent" w={606} h={1030}>
        <sprite frame={kit("frame_tip")} y={100} w={606} h={MAP.height + 10}>
          <sprite frame="ui/adventure/bg_realm" />
          <node name="placePos">
            {PROVINCES.map(([name, x, y], i) => (
              <button name={`btnPlace${i + 1}`} x={x - MAP.width / 2} y={MAP.height / 2 - y} w={100} h={100}>
                <sprite frame={`ui/adventure/atlas/adventure:town${i % 3}`} y={22} />
                <sprite frame={kit("frame_tip")} y={-30} w={80} h={36}>
                  <label text={name} size={22} color={ink.light} />
                </sprite>
              </button>
            ))}
          </node>
          <SignButton sign="help" name="btnTips" x={-256} y={370} />
        </sprite>
        <sprite frame={kit("frame_tip")} y={-362} w={606} h={68}>
          <label name="lblStrength" x={-282} ax={0} w={210} h={36} size={26} color={ink.light} align="left" />
          <label name="lblTime" x={226} ax={1} w={280} h={34} size={24} color="#b8f08a" align="right" />
          <SignButton sign="plus" name="btnAddStrength" x={266} />
        </sprite>
        <MainButton name="btnAdventure" text="游 历" y={-462} red="red0" />
        <Check name="tgBatch" text="游历十次" x={212} y={-462} />
        <sprite name="imgTraveller" as="SpriteExtends" ay={0.1} w={110} h={155} hidden />
      </node>
    </node>
  </Popup>
);

/**
 * Name and description are anchored at their left edge and the owned amount at its right, so texts
 * of different length keep to the margins. The names given to `CountSlider` must be those of the
 * view's two step buttons.
 */
const pills = (
  <Popup script="AdventureUseView" title="道具使用" gap={24}>
    <node w={606} h={124}>
      <ItemCell x={-246} />
      <label name="lblName" x={-170} y={38} ax={0} w={260} h={42} size={30} color={ink.title} align="left" />
      <label name="lblOwn" x={296} y={38} ax={1} w={190} h={36} size={24} color={ink.body} align="right" />
      <label name="lblInfo" x={-170} y={-22} ax={0} w={470} h={72} size={24} color={ink.body} align="left" valign="top" wrap />
    </node>
    <Divider />
    <CountSlider minus="btnSub" plus="btnAdd" />
    <MainButton name="btnUse" text="使用" />
  </Popup>
);

/**
 * The title is left empty because `initView` writes the place's description into it; `label` gives
 * the node the name under which the view finds it.
 */
const preview = (
  <node w={750} h={1340} script="AdventureRewardPreview">
    <Board title="" label="lblTitle" w={686} h={340}>
      <SectionTitle text="奖励" y={66} />
      <RewardRow y={-44} size={110} />
    </Board>
  </node>
);

/**
 * The sheet is anchored at its upper edge, 320, and is 540 high, so it ends at -220 and the hint
 * lies 36 below, at -256. That is what `AdventureFoundView` works out for one row; with two rows
 * the sheet is 664 high and the hint moves to -380. The single cell and the list share a place, as
 * only one of them is shown.
 */
const found = (
  <node w={750} h={1340} script="AdventureFoundView">
    <sprite name="paper" frame={kit("frame_popup")} y={320} ay={1} w={686} h={540} comps={[{ type: "BlockInput" }]}>
      <sprite frame="ui/adventure/bg_river" y={-160} />
      <label name="lblContent" y={-322} w={600} h={42} size={28} color={ink.title} align="center" />
      <ItemCell name="itemReward" y={-428} />
      <list name="list" y={-428} w={482} h={124} columns={4} gap={14} padTop={7} select="none" elastic={false}>
        <ItemCell />
      </list>
    </sprite>
    <CloseHint name="lblHint" text="点击空白处关闭界面" y={-256} />
  </node>
);

/**
 * The order sets the depth: rays behind, then the general, then the panel, whose upper edge at -65
 * covers the picture's lowest 30 units, down to -95. There is one reward here, so nothing has to
 * grow and the hint keeps its place.
 */
const meeting = (
  <node w={750} h={1340} script="AdventureFoundSpView">
    <sprite frame="effect/atlas/light:rays" y={220} w={760} h={760} color="#ffd86a" />
    <sprite name="imgGeneral" as="SpriteExtends" y={200} w={420} h={590} />
    <sprite frame={kit("frame_popup")} y={-220} w={686} h={310} comps={[{ type: "BlockInput" }]}>
      <sprite frame={kit("plate_title")} y={141} w={300} h={84}>
        <label name="lblName" w={220} h={58} font="title" size={44} color={ink.gold} align="center" />
      </sprite>
      <label name="lblContent" y={58} w={600} h={42} size={28} color={ink.title} align="center" />
      <ItemCell name="itemReward" y={-44} />
    </sprite>
    <CloseHint name="lblHint" text="点击空白处关闭界面" y={-412} />
  </node>
);

/**
 * Each path pairs a layout with the name under which it is registered; the component is tied in by
 * `script`, not by the path.
 */
export default [
  prefab("prefab/adventure/adventure_view", map),
  prefab("prefab/adventure/adventure_use_view", pills),
  prefab("prefab/adventure/adventure_reward_preview", preview),
  prefab("prefab/adventure/adventure_found_view", found),
  prefab("prefab/adventure/adventure_found_sp_view", meeting),
];
