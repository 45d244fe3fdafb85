/*
 * Lays out the appraisal's page, its result window, the card of a single find and the table of
 * odds. The page and the result share one bar of buttons, whose node names are those that
 * AppraisalScreen binds. Finds are not part of the result's layout: the window gets the card as a
 * prefab and itemNode as the empty place for them.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { ResourceBar } from "#core/pieces/items";
import { DrawBar, DrawButton } from "#families/pieces/draw_bar";
import { OddsHead, OddsRow } from "#families/pieces/odds";
import type { Place } from "#families/pieces/parts";
import { outlined } from "../../collection/pieces/marks";

/**
 * One constant serves both the reference in the result window and the registration below, so the
 * two cannot drift apart.
 */
const FIND = "prefab/treasure/treasure_recruit_result_item";

/**
 * The names must match the fields drawCommon, drawAdvance, btnCommon and btnAdvance. Only the
 * single has a free label, as drawState passes a free text to that button alone. The storage key
 * is the same wherever the bar stands, which keeps the ticks of both windows in agreement.
 */
const Buttons = (place: Place) => (
  <DrawBar skip={{ storageKey: "treasure_recruit_skip_animation" }} {...place}>
    <DrawButton name="drawCommon" text="鉴定一次" names={{ button: "btnCommon", cost: "nodeCommon", free: "freeLabel" }} />
    <DrawButton name="drawAdvance" text="鉴定五次" names={{ button: "btnAdvance", cost: "nodeAdvance" }} />
  </DrawBar>
);

/**
 * The background is higher than the node, 1624 against 1340, and so also covers taller screens.
 * The head, the guarantee and the buttons are pinned to the edges by widgets and keep their
 * distance from them. btnAd starts hidden.
 */
const table = (
  <node w={750} h={1340} script="TreasureRecruitView">
    <sprite frame="ui/treasure/bg_appraisal" w={750} h={1624} />
    <node name="head" w={750} h={130} widget={{ top: 112, centerX: 0 }}>
      <ResourceBar name="res" x={-260} y={24} />
      <ResourceBar name="res1" x={-64} y={24} />
      <IconButton name="btnTips1" icon="dice" text="鉴定概率" x={300} />
      <button name="btnAd" x={184} w={96} h={116} hidden>
        <sprite frame={kit("btn_round")} y={14} />
        <sprite frame={kit("icon_sign_ad")} y={14} w={46} h={46} />
        <label name="lblAd" y={-42} w={90} h={30} size={22} {...outlined} />
      </button>
    </node>
    <sprite name="guarantee" frame={kit("frame_tip")} w={660} h={64} widget={{ bottom: 392, centerX: 0 }}>
      <rich name="lblCounts" x={-26} size={24} align="center" />
      <SignButton sign="odds" name="btnTips" x={292} />
    </sprite>
    <Buttons widget={{ bottom: 118, centerX: 0 }} />
  </node>
);

/**
 * nodeBlock comes before the finds and the buttons, so it lies beneath them and takes the touches
 * beside them. The foot is a block of its own, which keeps a near miss between the buttons from
 * reaching nodeBlock. It ends at -330 - 132 = -462, clear of lblTips, whose upper edge is at -490.
 */
const result = (
  <node w={750} h={1340} script="TreasureRecruitResultView" props={{ item: asset("prefab", FIND) }}>
    <sprite frame="ui/treasure/bg_appraisal_result" w={750} h={1624} />
    <block name="nodeBlock" w={2400} h={2400} />
    <label text="慧眼识珍" y={340} font="title" size={88} color={ink.gold} outlineColor="#5e140d" outlineWidth={5} />
    <node name="itemNode" y={75} />
    <node name="effNode" y={75} />
    <block name="foot" y={-330} w={686} h={264}>
      <Buttons />
    </block>
    <button name="lblTips" text="点击空白处关闭" textSize={24} textColor={ink.quiet} y={-530} w={320} h={80} />
  </node>
);

/**
 * Cards are 132 wide and stand 140 apart, which leaves gaps of 8; five of them take 4 x 140 + 132
 * = 692 of the 750. The fragment mark and its label form one line, from -45 to 44, centred under
 * the name.
 */
const find = (
  <node w={132} h={240} script="TreasureRecruitResultItem">
    <node name="nodeEft" />
    <sprite name="bgQua" as="SpriteExtends" w={132} h={240} />
    <sprite name="iconRes" as="SpriteExtends" y={40} w={112} h={112} />
    <label name="lblName" y={-38} w={112} h={30} size={22} {...outlined} />
    <sprite name="iconFra" frame="common/atlas/item:mark_fragment" x={-26} y={-76} w={38} h={38} />
    <label name="lblFragment" x={18} y={-76} w={52} h={36} size={28} {...outlined} />
  </node>
);

/**
 * The two titles must match the two columns of a row. Five qualities fill the list without
 * scrolling if a row is 56 high: 5 x 56 + 4 x 8 = 312.
 */
const rates = (
  <Popup script="TreasureRecruitRateView" title="鉴定概率" close={false} gap={10}>
    <OddsHead titles={["碎片×30", "碎片×1"]} />
    <list name="list" w={606} h={312} gap={8} select="none" elastic={false}>
      <OddsRow script="TreasureRecruitRateItem" columns={2} />
    </list>
    <label text="同一品质的宝物，出现的机会均等" size={24} color={ink.body} />
  </Popup>
);

export default [
  prefab("prefab/treasure/treasure_recruit_view", table),
  prefab("prefab/treasure/treasure_recruit_result_view", result),
  prefab(FIND, find),
  prefab("prefab/treasure/treasure_recruit_rate_view", rates),
];
