/*
 * Builds the result panel and sets it into two screens, one for a watched fight and one for a
 * skipped one. Both use the same node names because both scripts extend `ResultPanel`, so a change
 * to the panel reaches both. The parts that depend on the kind of fight start hidden.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Cost } from "#core/pieces/items";
import { GeneralHead, PlayerHead, screen, ThinBar, ui } from "../../hud/prefabs/pieces";
import { Backdrop, Banner, Rewards, Rule, StatisticsButton, Title, TOP } from "./pieces";

/**
 * Lies 14 below `-TOP`. The blocks placed here have their anchor at the upper edge (`ay` is 1), so
 * they grow downwards from this line whatever their height.
 */
const BELOW = -TOP - 14;

/**
 * A prefab of its own, because the panel's script receives it as an asset instead of finding it in
 * the tree.
 */
const generalCard = prefab(
  "battle/view/battle_over_general_item",
  <node w={128} h={160} script="BattleOverGeneralItem">
    <GeneralHead ground="spHeadBg" head="spHead" frame="spFrame" size={106} y={24} />
    <ThinBar name="barHp" fill="hud_hp" w={106} y={-41} />
    <label name="lblBlood" text="100%" y={-64} size={22} color={ink.light} />
  </node>,
);

/**
 * Both players use the same inner names, which are unique only within one `Player`. The row
 * resizes and centres itself, so icon and number stay in the middle as the number grows.
 */
const Player = ({ name, x }: { name: string; x: number }) => (
  <node name={name} x={x} script="BattleOverAvter">
    <PlayerHead head="imgHead" frame="imgFrame" size={84} y={44} />
    <label name="lblName" y={-26} w={220} h={34} size={24} color={ink.light} align="center" />
    <node y={-62} w={200} h={36} layout={{ type: "row", gapX: 2, align: "center", resize: true }}>
      <sprite name="img" as="SpriteExtends" w={38} h={38} />
      <rich name="lblProgress" text="0" size={24} color={ink.gold} />
    </node>
  </node>
);

/**
 * The -55 puts a figure halfway down its box, which is 110 high and hangs from its upper edge.
 */
const Figure = ({ text, name, x }: { text: string; name: string; x: number }) => (
  <node x={x} y={-55}>
    <label text={text} y={22} size={22} color={ink.quiet} />
    <label name={name} text="0" y={-16} size={34} color="#ffe27a" />
  </node>
);

/**
 * A function, so that each screen gets nodes of its own. `yizhuResult` and `loseGo` start at the
 * same height and would overlap if both were shown; the cost and `nextTime` likewise share one
 * place under the next button.
 */
const panel = () => (
  <node name="panel" y={20}>
    <Banner h={2 * TOP} />
    <Title />
    <node name="nodeGeneral" y={82} />
    <node name="bossLa" y={130} w={400} h={60} layout={{ type: "row", gapX: 4, align: "center", resize: true }} hidden>
      <label text="累计伤害：" size={30} color={ink.light} />
      <label name="attackNum" text="0" size={44} color="#ffe27a" />
    </node>
    <node name="nodePvp" y={76} hidden>
      <Player name="avterMine" x={-160} />
      <sprite frame={ui("vs_sign")} y={20} scale={0.65} />
      <Player name="avterTarget" x={160} />
    </node>
    <Rewards />
    <node name="yizhuResult" y={BELOW} ay={1} w={600} h={110} hidden>
      <sprite frame={kit("frame_tip")} ay={1} w={600} h={110} />
      <sprite name="winLines" frame={kit("white")} y={-55} w={2} h={70} color="#e3b355" />
      <sprite name="loseLine" frame={kit("white")} y={-55} w={2} h={70} color="#6a7684" />
      <Figure text="获得积分" name="lblGetScore" x={-150} />
      <Figure text="总伤害" name="lblTotalHurt" x={150} />
    </node>
    <node name="loseGo" y={BELOW} ay={1} w={600} h={190} hidden>
      <Rule y={-24} gap={330}>
        <label text="可以通过以下途径提升实力" size={24} color={ink.light} />
      </Rule>
      <node name="goNode" y={-124}>
        {[-180, 0, 180].map((x) => (
          <button x={x} w={150} h={136}>
            <sprite as="SpriteExtends" y={18} w={96} h={96} />
            <label y={-50} w={160} h={34} size={24} color={ink.gold} align="center" />
          </button>
        ))}
      </node>
    </node>
    <node name="rowButtons" y={-330}>
      <SecondButton name="btnExit" text="退 出" textName="exitLabel" w={236} h={88} />
      <MainButton name="btnNext" text="下一关" textName="nextLabel" w={236} h={88} />
      <Cost icon="iconCost" color={ink.light} x={144} y={-68} hidden />
      <label name="nextTime" x={144} y={-68} size={24} color={ink.light} hidden />
    </node>
    <StatisticsButton y={112} />
  </node>
);

/**
 * Both scripts take the same props, so the card is named once by its path.
 */
const props = { generalInfoPrefab: asset("prefab", generalCard.path) };

/**
 * The card is exported with the screens that refer to it. The watched fight has its script on the
 * root, while the skipped one has it on the inner `overView`, the name its outer view binds.
 */
export default [
  generalCard,
  prefab(
    "battle/view/battle_over_view",
    <node w={750} h={1340} widget={screen} script="BattleOverView" props={props}>
      <Backdrop />
      {panel()}
    </node>,
  ),
  prefab(
    "battle/view/battle_skipFight_result_view",
    <node w={750} h={1340} widget={screen} script="BattleSkipFightResultView">
      <Backdrop alpha={110} />
      <node name="overView" script="BattleSkipFightContenView" props={props}>
        {panel()}
      </node>
    </node>,
  ),
];
