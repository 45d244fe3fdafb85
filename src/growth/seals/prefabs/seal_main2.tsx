/*
 * Lays out the seals' popup: two tabs, and under them the page of seals and the page of runes in
 * the same place. Each page holds a list whose cells are prefabs of their own, tied to it by
 * `path`. The pages' common parent starts hidden with a waiting text beside it, and the rune page
 * is hidden once more, so the seals come up first when the parent is shown. Scripts fill the nodes
 * by name, so names are part of the contract.
 */
import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Bar, Check } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { RedDot, SectionTitle, EmptyHint } from "#core/pieces/marks";
import { PriceRow } from "../../pieces/prices";
import { TabPlates } from "#core/pieces/tabs";

/**
 * Common to the small labels. Where `align` follows the spread, it replaces the centring; placed
 * before it, it would be lost.
 */
const text = { h: 34, size: 24, align: "center" } as const;
const outlined = { outlineColor: ink.outline, outlineWidth: 3 };

/**
 * `selectedFlag` refers to the sprite `chosen` by name, so both must be renamed together. The lock
 * and the caption for the seal in use share the foot of the cell, because a locked seal can't be
 * in use. The selection frame is 112 wide on a cell of 104 and stands out by 4 on each side; the
 * list's padding of 4 and gap of 8 leave room for that.
 */
const seal = prefab(
  "prefab/seal/seal_item",
  <button frame={kit("frame_tip")} w={104} h={104} zoom={1} script="SealItem" props={{ selectedMode: 1, selectedFlag: ref("chosen") }}>
    <sprite name="imgIcon" as="SpriteExtends" y={10} w={84} h={84} />
    <sprite name="imgLock" frame={kit("lock")} y={-34} w={26} h={26} />
    <label name="lblUsed" text="使用中" y={-34} size={22} color="#b6f09a" {...outlined} />
    <sprite name="chosen" frame={kit("frame_select")} w={112} h={112} hidden />
  </button>,
);

/**
 * One of two states is meant to be seen, `lock` or `unlock`, and within the latter either `empty`
 * or `entry`. In `entry` the quality's frame comes first, to lie behind the text, and the flash
 * last, to lie over it. From left to right the text takes -278 to -18, the bar -5 to 205 and the
 * lock button 214 to 294, so widening one of them soon makes it touch the next.
 */
const rune = prefab(
  "prefab/seal/seal_rune_item",
  <sprite frame={kit("frame_tip")} w={600} h={80} script="SealRuneItem">
    <node name="lock">
      <sprite frame={kit("lock")} x={-130} w={32} h={32} />
      <label name="lblSlotLockDesc" x={10} w={230} color={ink.quiet} {...text} />
    </node>
    <node name="unlock">
      <label name="empty" text="暂无属性" size={24} color={ink.light} />
      <node name="entry">
        <skeleton name="spineQuality" data="ui/seal/frame" />
        <label name="lblProperty" x={-278} ax={0} w={260} h={38} size={28} align="left" />
        <Bar name="pbProperty" label="lblRange" x={100} w={210} />
        <button name="btnLock" x={254} w={80} h={80}>
          <sprite name="imgLock" as="SpriteExtends" w={60} h={60} />
          <skeleton name="lockSpine" data="ui/seal/lock" hidden />
        </button>
        <skeleton name="spineQuality1" data="ui/seal/flash" hidden />
      </node>
    </node>
  </sprite>,
);

/**
 * Picture and grade are placed to suit the backdrop, which is 606 x 240. The plate drawn there has
 * its centre at (150, 186) from the upper left, which is 150 - 303 = -153 and 120 - 186 = -66
 * here; if the table in the art moves, both must follow. `usedNode`, `btnUse` and `btnUnlock`
 * share one spot and none is hidden here, so the page has to choose which of them to show.
 */
const Showcase = () => (
  <sprite frame="ui/seal/bg_seal">
    <sprite name="imgSeal" as="SpriteExtends" x={-153} y={30} w={152} h={152} />
    <label name="lblGrade" x={-153} y={-66} w={150} color={ink.button} {...text} />
    <sprite frame={kit("frame_tip")} x={140} w={296} h={216}>
      <label name="lblSealType" y={68} w={240} h={58} font="title" size={46} color={ink.gold} align="center" />
      <label name="lblSealEff" y={16} w={270} color="#b6f09a" {...text} />
      <label name="usedNode" text="使用中" y={-54} font="title" size={36} color={ink.light} />
      <MainButton small name="btnUse" text="使 用" y={-54} />
      <button name="btnUnlock" frame={kit("btn_main_small")} y={-54} w={230} h={64}>
        <label text="解锁" x={-62} size={24} color={ink.button} />
        <sprite name="imgUnlockCost" as="SpriteExtends" x={-8} w={38} h={38} />
        <label name="lblLUnlockCostNum" x={54} w={84} {...text} outlineColor={ink.outline} outlineWidth={2} />
      </button>
    </sprite>
  </sprite>
);

/**
 * From top to bottom: the choice of a seal, its showcase, the shared bonuses, and the means to
 * raise them. The buttons for level and step lie on the same spot, the latter hidden at first, and
 * each has its own red dot. `nodeFull` takes the place of `nodeUpgrade` at the end; both sit in
 * `raise`, whose fixed height keeps the column from shifting when they are swapped. The six
 * `lblProp` labels fill two rows of three, 3 x 202 = 606 wide.
 */
const Seals = () => (
  <column name="sealNode" gap={10} script="SealPage">
    <list name="itemList" cell={seal.path} w={606} h={116} direction="horizontal" gap={8} padLeft={4} padRight={4} select="single" />
    <Showcase />
    <node name="heading" w={606} h={56}>
      <SectionTitle text="统帅加成" w={420} />
      <SecondButton small name="btnNextStageTips" text="下阶" x={250} w={104} />
    </node>
    <grid name="props" columns={3} gapY={4}>
      {[0, 1, 2, 3, 4, 5].map((i) => (
        <label name={`lblProp${i}`} w={202} color={ink.body} {...text} />
      ))}
    </grid>
    <sprite name="baseAttr" frame={kit("frame_inner")} w={606} h={136}>
      <label name="lblCurStage" x={-30} y={42} w={170} color={ink.title} {...text} />
      <label name="lblNextStage" x={196} y={42} w={170} color={ink.good} {...text} />
      <sprite frame={kit("arrow_right")} x={84} w={36} h={36} color={ink.title} />
      {[0, 1].map((i) => [
        <label name={`lblBaseAttrName${i}`} x={-216} y={-40 * i} w={120} color={ink.body} {...text} />,
        <label name={`lblBaseAttrCur${i}`} x={-30} y={-40 * i} w={170} color={ink.body} {...text} />,
        <label name={`lblBaseAttrNext${i}`} x={196} y={-40 * i} w={170} color={ink.good} {...text} />,
      ])}
    </sprite>
    <Bar name="pbUpgrade" label="lblExp" w={560} />
    <node name="raise" w={606} h={130}>
      <node name="nodeUpgrade">
        <label name="lblTips" y={48} w={600} color={ink.plain} {...text} />
        <button name="btnResIcon" x={-210} y={-22} w={180} h={64}>
          <sprite name="imgLvUpCost" as="SpriteExtends" x={-62} w={48} h={48} />
          <label name="lblLvUpCostNum" x={-32} ax={0} w={124} {...text} align="left" />
        </button>
        <MainButton name="btnLevelUp" text="升级" y={-22} red="red0" />
        <MainButton name="btnStageUp" text="升阶" y={-22} red="red1" hidden />
        <Check name="tgQuick" text="快速升级" x={216} y={-22} />
      </node>
      <label name="nodeFull" text="已满级" font="title" size={48} color={ink.chosen} hidden />
    </node>
  </column>
);

/**
 * In the order of the class numbers 1 to 4, because the index plus 1 names the button: the bow is
 * `btnType3`, with the dot `redRuneBow`. The second word serves for that dot's name alone.
 */
const CLASSES = [
  ["盾将", "Shield"],
  ["剑将", "Sword"],
  ["弓将", "Bow"],
  ["扇将", "Fan"],
];

/**
 * The list is as high as five cells of 80 with four gaps of 6: 400 + 24 = 424, so five slots are
 * seen without scrolling. In the bonus row, arrow and new value are children of the rich text but
 * stand beyond its width of 186, at 196 and 210, so a long text on the left would run into them.
 * The price's cells are buttons here, and their names replace `cost0` and `cost1`.
 */
const Runes = () => (
  <column name="runeNode" gap={8} script="SealRunePage" hidden>
    <row name="typeTabsNode">
      {CLASSES.map(([caption, name], i) => (
        <button name={`btnType${i + 1}`} w={150} h={64} zoom={1}>
          <TabPlates w={150} />
          <label name="lblText" text={caption} size={26} />
          <RedDot name={`redRune${name}`} x={60} y={22} />
        </button>
      ))}
    </row>
    <list name="runeList" cell={rune.path} w={606} h={424} gap={6} select="none" elastic={false} />
    <label text="锁定属性可防止发生变更" size={24} color={ink.plain} />
    <SectionTitle text="铭刻加成" />
    <node name="bonus" w={606} h={36}>
      {[1, 2].map((i) => (
        <rich name={`rtAttr${i}`} x={i === 1 ? -296 : 10} ax={0} w={186} size={24} align="left">
          <sprite name="Sprite" frame={kit("arrow_right")} x={196} w={24} h={24} color={ink.good} />
          <label name="Label" x={210} ax={0} w={80} color={ink.good} {...text} align="left" />
        </rich>
      ))}
    </node>
    <label name="lblRuneTimes" w={600} color={ink.body} {...text} />
    <PriceRow name="runeCostNode" icon="imgRuneCost" label="lblRuneCostNum" buttons={["btnRuneResIcon", "btnRuneResIcon1"]} />
    <node name="engrave" w={606} h={90}>
      <MainButton name="btnRune" text="铭刻" red="redRune" y={-6} />
      <SecondButton small name="btnRuneTips" text="概率" x={232} y={-6} />
    </node>
  </column>
);

/**
 * Both tabs start with the plate of a tab that is not chosen; marking the chosen one means
 * changing the frame of `bg`. The red dot is created only if a name for it is given, so the seals'
 * tab has no such node to look up.
 */
const Tab = ({ name, caption, red }: { name: string; caption: string; red?: string }) => (
  <button name={name} w={250} h={64} zoom={1}>
    <sprite name="bg" as="SpriteExtends" frame={kit("tab_off")} w={250} h={62} />
    <label text={caption} size={28} color={ink.button} />
    {!!red && <RedDot name={red} x={110} y={22} />}
  </button>
);

/**
 * The two cells are exported along with the popup, as the lists refer to them by path. `pages` has
 * a fixed height of 844, so the popup keeps its size whichever page is shown.
 */
export default [
  seal,
  rune,
  prefab(
    "prefab/seal/seal_main2",
    <Popup script="SealMain2" title="将印" gap={14}>
      <row name="tabs" gap={14}>
        <Tab name="btnTabSeal" caption="将 印" />
        <Tab name="btnTabRune" caption="铭 刻" red="redRuneTab" />
        <SignButton sign="help" name="btnTips" />
      </row>
      <node name="pages" w={606} h={844}>
        <node name="nodePages" hidden>
          <Seals />
          <Runes />
        </node>
        <EmptyHint script="AppearLate" text="正在请出将印…" hidden={false} />
      </node>
    </Popup>,
  ),
];
