import { prefab, ref } from "#content/prefab";
import windowFrame from "#core/menus/prefabs/window_common_bg";
import { ink, kit, symbol } from "#core/pieces/art";
import { AttributeRow } from "#core/pieces/attributes";
import { MainButton, SignButton } from "#core/pieces/buttons";
import { Counter } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { RedDot, SectionTitle } from "#core/pieces/marks";
import { Seal } from "#families/pieces/parts";
import { art, filling, outlined, PowerStrip, StageTag } from "../../collection/pieces/marks";

/** The treasure on its pedestal, under the names that the view binds: 606 x 480. */
const display = (ground: string, picture: string, name: string) => [
  <sprite name={ground} as="SpriteExtends" w={606} h={480} />,
  <sprite name={picture} as="SpriteExtends" y={36} w={280} h={280} />,
  <sprite frame={kit("plate_name")} y={-196} w={300} h={68} />,
  <label name={name} y={-196} w={250} h={50} font="title" size={40} color={ink.gold} align="center" />,
];

/**
 * The base of the attribute labels. A prop written after the spread wins, which is how some values
 * get w 120 instead of 150.
 */
const text = { h: 34, size: 24, w: 150 };
/**
 * The name ends at its x and the value begins at its x, so both labels of a pair take the same x
 * and meet there. At x -140 the name covers -290 to -140 and the value -140 to 10.
 */
const attrName = { ...text, ax: 1, align: "right" } as const;
const attrValue = { ...text, ax: 0, align: "left" } as const;
/**
 * These lists are only read, so they take no selection and do not spring. In the detail window
 * showChanges gives a list the height of its rows, which leaves nothing to scroll.
 */
const still = { select: "none", elastic: false, hints: false } as const;

/**
 * The two lists stand in a column that resizes, so an inactive list gives its room to the other;
 * listAttr starts hidden and showChanges turns it on once it has rows. In a special row nodeNow
 * moves to -120 when there is a next value: its value then covers -114 to 6, arrow2 stands at 52
 * and the next value begins at 110. The width of 120 is what keeps the present value clear of the
 * arrow, so change these numbers together with ASIDE. The 88 of listSpAttr is two rows of 42 and a
 * gap of 4.
 */
const info = (
  <Popup script="TreasureInfoView" title="宝物详情" frame="bg1" gap={14}>
    <node name="display" w={606} h={480}>
      {display("bg2", "iconTreasure", "lblName")}
      <button name="fightType" as="SpriteExtends" frame={art("icon_treasure_sign01")} x={-240} y={176} w={84} h={92} color={ink.gold} />
      <sprite name="nodeStep" frame={art("tag_stage")} x={244} y={184} w={70} h={102}>
        <label name="stepLabel" y={24} w={56} h={36} size={28} color={ink.gold} align="center" />
        <label text="阶" y={-10} size={24} color={ink.gold} />
      </sprite>
      <button name="btnLeft" frame={kit("arrow_left")} x={-262} y={10} w={64} h={64} />
      <button name="btnRight" frame={kit("arrow_right")} x={262} y={10} w={64} h={64} />
      <button name="btnDesc" frame={kit("btn_round")} x={252} y={-190} w={72} h={72}>
        <sprite frame={symbol("search")} w={34} h={34} />
      </button>
    </node>
    <SectionTitle text="特殊属性" />
    <sprite frame={kit("frame_inner")} w={606} h={124}>
      <node name="lists" w={580} h={100} layout={{ type: "column", gapY: 4, resize: true }}>
        <list name="listAttr" w={580} h={40} {...still} hidden>
          <node w={580} h={40} script="TreasureInfoAttr">
            <label name="lblNow" x={-140} color={ink.body} {...attrName} />
            <label name="lblVal" x={-140} color={ink.title} {...attrValue} />
            <label name="lblNext" x={160} color={ink.body} {...attrName} />
            <label name="lblValNext" x={160} color={ink.good} {...attrValue} />
          </node>
        </list>
        <list name="listSpAttr" w={580} h={88} gap={4} {...still}>
          <node w={580} h={42} script="TreasureInfoSpAttr">
            <node name="nodeNow">
              <label name="lblNow" x={6} color={ink.body} {...attrName} />
              <label name="lblVal" x={6} color={ink.title} {...attrValue} w={120} />
            </node>
            <node name="nodeNext" x={110}>
              <label name="lblValNext" color={ink.good} {...attrValue} />
            </node>
          </node>
        </list>
      </node>
      <sprite name="arrow2" frame={art("arrow")} x={52} />
    </sprite>
    <node name="foot" w={606} h={150}>
      <label text="拥有碎片" x={-170} y={46} size={24} color={ink.body} />
      <sprite frame={kit("frame_tip")} x={-170} y={-26} w={200} h={52} />
      <button name="btnIconRes" as="SpriteExtends" frame={kit("white")} x={-256} y={-26} w={80} h={80} />
      <label name="lblHave" x={-166} y={-26} w={104} h={34} size={26} color={ink.light} align="center" />
      <SignButton sign="plus" name="btnAdd" x={-76} y={-26} />
      <sprite name="nodePrice" frame={kit("frame_tip")} x={160} y={48} w={170} h={48}>
        <sprite name="iconRes1" as="SpriteExtends" x={-48} w={40} h={40} />
        <label name="lblPrice" x={18} w={90} h={34} size={26} {...outlined} />
      </sprite>
      <button name="btnUp" as="SpriteExtends" frame={art("btn_treasure_compose")} x={160} y={-26} w={250} h={88}>
        <label name="lblUp" w={200} h={44} size={32} color={ink.button} align="center" />
        <RedDot x={108} y={30} />
      </button>
      <Seal name="maxTag" text="已满阶" x={160} />
    </node>
  </Popup>
);

/**
 * The frame cannot hold the rows and resize with them, so it is a sibling that copies the height
 * of the panel through FollowHeight; it comes first in order to lie behind. The panel adds up its
 * column: 70 above, 220 for the head, 13 between, 70 for the rows and 43 below make 416. A row's
 * value covers -100 to 20, which leaves room for imgArrow at 56 before the next value at 110.
 */
const result = (
  <node w={750} h={1340} script="TreasureResultView">
    <node name="frame" y={-60} w={750} h={420} comps={[{ type: "FollowHeight", target: ref("panel") }]}>
      <nested of={windowFrame} name="bgCommon" w={750} h={420} widget={filling} />
    </node>
    <node name="panel" y={-60} w={750} h={420} layout={{ type: "column", gapY: 13, padTop: 70, padBottom: 43, resize: true }}>
      <node name="head" w={400} h={220}>
        <sprite frame={kit("glow")} y={30} w={360} h={300} alpha={150} />
        <ItemCell y={30} size={150} />
        <StageTag name="nodeStep" label="lblStep" x={-66} y={76} />
        <label name="lblName" y={-80} w={320} h={50} font="title" size={40} align="center" outlineColor={ink.light} outlineWidth={2} />
      </node>
      <node name="nodeRows" w={580} h={70}>
        <list name="listSpAttr" w={580} h={70} gap={14} {...still}>
          <node w={580} h={34} script="TreasureResultAttr">
            <label name="lblNow" x={-100} color={ink.quiet} {...attrName} />
            <label name="lblVal" x={-100} color={ink.light} {...attrValue} w={120} />
            <label name="lblNext" x={110} color="#b8f08a" {...attrValue} />
          </node>
        </list>
        <sprite name="imgArrow" frame={art("arrow")} x={56} />
      </node>
    </node>
    <button name="lblTips" frame={kit("toast_bg")} text="点击空白区域退出" textSize={24} textColor={ink.quiet} y={-510} w={520} h={64} />
  </node>
);

/**
 * The display block takes other names here because TreasureDescView binds bgInner, img and
 * treasureName. The view fills the children of arrtNode by position and hides those left over, so
 * the number of rows here is the most attributes it can show. The button btnMax has to carry
 * SpriteExtends, since the view swaps its frame through that component.
 */
const desc = (
  <Popup script="TreasureDescView" title="宝物详情" gap={16}>
    <node name="display" w={606} h={480}>
      {display("bgInner", "img", "treasureName")}
      <sprite frame={kit("frame_tip")} x={-216} y={196} w={140} h={52}>
        <label text="第" x={-44} size={24} color={ink.light} />
        <label name="stepLabel" w={58} h={36} size={26} color={ink.gold} align="center" />
        <label text="阶" x={44} size={24} color={ink.light} />
      </sprite>
      <button name="btnMax" as="SpriteExtends" frame="ui/general/atlas/general:btn_hero_view02" x={236} y={186} w={80} h={80}>
        <label name="lblMax" y={-52} w={110} h={30} size={22} {...outlined} />
      </button>
    </node>
    <PowerStrip text="战力" />
    <sprite frame={kit("frame_inner")} w={606} h={116}>
      <node name="arrtNode" w={400} h={84} layout={{ type: "column", gapY: 4, resize: true }}>
        <AttributeRow name="att1" w={400} />
        <AttributeRow name="att2" w={400} />
      </node>
    </sprite>
  </Popup>
);

/**
 * The left cell is what the player pays and item1 is the fragment received, each with its label
 * below at the same x. The small mark sits at the upper left of item1. Counter takes the names of
 * its parts as props, so that they match the buttons and the label that TreasureExchangeView
 * binds.
 */
const exchange = (
  <Popup script="TreasureExchangeView" title="碎片兑换" frame="bg">
    <sprite frame={kit("frame_inner")} w={606} h={220}>
      <ItemCell x={-130} y={26} />
      <sprite frame={art("arrow")} y={26} />
      <ItemCell name="item1" x={130} y={26} />
      <sprite frame="common/atlas/item:mark_fragment" x={88} y={68} w={40} h={40} />
      <label name="lblHave" x={-130} y={-64} w={250} h={34} size={24} color={ink.body} align="center" />
      <label name="nameLabel" x={130} y={-64} w={240} h={34} size={24} color={ink.title} align="center" />
    </sprite>
    <Counter minus="reduceBtn" plus="plusBtn" max="maxBtn" label="numLabel" />
    <MainButton name="btnUse" text="兑 换" />
  </Popup>
);

/**
 * The last part of each path is also the name under which the tests look up the nodes of a view,
 * as in treasure_info_view/btnUp.
 */
export default [
  prefab("prefab/treasure/treasure_info_view", info),
  prefab("prefab/treasure/treasure_result_view", result),
  prefab("prefab/treasure/treasure_desc_view", desc),
  prefab("prefab/treasure/treasure_exchange_view", exchange),
];
