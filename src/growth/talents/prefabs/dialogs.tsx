/*
 * Lays out the five popups around talents: comparing a new one with the old, settings for drawing
 * by itself, raising the potential, the list of suits and the details of one talent. Small helpers
 * build the parts that repeat, and each popup names the script that drives it. Many labels have no
 * text here, so node names and the order of children are what a script has to find them by.
 * Renaming or reordering them needs the same change there.
 */
import type { Child } from "#content/jsx/types";
import { prefab, ref } from "#content/prefab";
import { heading, ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { TalentCell, onScene, talentArt } from "../pieces/parts";
import { TickButton } from "../../pieces/tick_button";
import { AutoForm } from "../../pieces/auto_form";

/**
 * Four rows for attributes, with positions worked out from the width. For w = 274 the name starts
 * at 14 - 137 = -123, the number ends at 137 - 44 = 93 and the arrow is centred at 114, just clear
 * of it. The label "lock" lies across the middle of the same row, so it would overprint name and
 * number if shown together with them.
 */
const Lines = ({ name, y, w }: { name: string; y?: number; w: number }) => (
  <column name={name} y={y} gap={6}>
    {[0, 1, 2, 3].map(() => (
      <sprite frame={kit("frame_tip")} w={w} h={48} script="TalentLabalItem">
        <label name="aName" x={14 - w / 2} ax={0} w={110} h={32} size={24} color={ink.quiet} align="left" />
        <label name="aNum" x={w / 2 - 44} ax={1} w={100} h={32} size={24} color={ink.light} align="right" />
        <sprite name="arraw" as="SpriteExtends" x={w / 2 - 23} w={21} h={24} />
        <label name="lock" w={200} h={32} size={24} color={ink.quiet} align="center" />
      </sprite>
    ))}
  </column>
);

/** Names in the colours of the qualities need a dark ground. */
const NamePlate = ({ name, y, w }: { name: string; y?: number; w: number }) => (
  <sprite frame={kit("frame_tip")} y={y} w={w} h={48}>
    <label name={name} w={w - 20} h={36} size={26} {...onScene} outlineWidth={2} />
  </sprite>
);

/**
 * Side 0 is the left half and 1 the right. Two panels of 298 with centres 308 apart leave a gap of
 * 10 and fill exactly the 606 of the row. The number also ends the names, giving boxName0 and
 * attList0 against boxName1 and attList1.
 */
const Side = ({ side, name, item, children }: { side: number; name: string; item: string; children: Child }) => (
  <sprite name={name} frame={kit("frame_inner")} x={side ? 154 : -154} w={298} h={500}>
    {children}
    <TalentCell name={item} y={118} scale={1.25} />
    <NamePlate name={`boxName${side}`} y={18} w={274} />
    <Lines name={`attList${side}`} y={-128} w={274} />
  </sprite>
);

/**
 * The popup stacks its rows, so places inside a row count from that row's middle. The word for
 * strength ends at -10 and its change starts at 2, which keeps the pair together around the centre
 * however long the number grows. The two buttons stand under the panels they belong to, at -154
 * and 154.
 */
const compare = (
  <Popup script="TalentVsView" title="领悟天赋" close={false} gap={12}>
    <node w={606} h={500}>
      <Side side={0} name="selfNode" item="selfItem">
        <label text="当前天赋" y={214} size={28} color={ink.title} />
      </Side>
      <Side side={1} name="otherNode" item="otherItem">
        <label name="new" text="新天赋" y={214} size={28} color={ink.chosen} />
      </Side>
    </node>
    <node w={606} h={48}>
      <label name="forceLabel" text="战力" x={-10} ax={1} font="title" size={38} color={ink.title} />
      <label name="addLabel" x={2} ax={0} size={34} />
    </node>
    <node w={606} h={80}>
      <RedButton name="btnOut" text="出 售" x={-154} />
      <MainButton name="btnChange" text="替 换" textName="changeLabel" x={154} />
    </node>
    <node w={606} h={56}>
      {/* Beside the stone, which lies below: who draws quickly goes on tapping there, and would flip it unseen. */}
      <TickButton name="btnTick" tick="tick" text="替换后自动出售" x={82} />
    </node>
  </Popup>
);

/**
 * The form itself comes from AutoForm; only the wording for talents is given here.
 */
const settings = (
  <Popup script="TalentAutoView" title="自动领悟">
    <AutoForm thing="天赋" stronger="战力高于当前天赋" batch={["同时领悟", "次天赋"]} faster="领悟加速" card="（终身卡激活）" />
  </Popup>
);

/**
 * Heights of the six rows: 116, 58, 0, -58, -116 and -174. Stripes, texts and arrows all use them,
 * so child i of each group belongs to the same row. The step of 58 leaves 6 between stripes of 52.
 */
const SIX = [0, 1, 2, 3, 4, 5].map((i) => 116 - i * 58);
const Odds = ({ name, x }: { name: string; x: number }) => (
  <node name={name} x={x}>
    {SIX.map((y) => (
      <label y={y} w={130} h={36} size={26} {...onScene} outlineWidth={2} />
    ))}
  </node>
);

/**
 * The columns follow the headings, not the numbers in their names: lb2 is the quality, lb0 the
 * present chance and lb1 the chance after the rise. The stripes of bg0 come before the texts so
 * that they lie behind them. In the slider, totalLength must equal the width of the bar, 302;
 * anchored left at -151, it fills rightwards and leaves 4 free at each end of the 310 wide ground.
 * The label "max" covers the place of useNum, so the two cannot be shown at once.
 */
const potential = (
  <Popup script="TalentLevelView" title="潜 能" gap={14}>
    <node w={606} h={120}>
      <sprite frame={talentArt("stone")} x={-190} w={124} h={120} />
      <label name="level" x={-110} y={20} ax={0} font="title" size={48} color={ink.title} />
      <label text="潜能越高，天赋的品质越好" x={-110} y={-30} ax={0} size={24} color={ink.body} />
      <node name="actNode" x={-190} />
    </node>
    <sprite frame={kit("frame_tip")} w={606} h={428}>
      {["品质", "当前概率", "提升后"].map((text, i) => (
        <label text={text} x={(i - 1) * 190} y={176} size={24} color={ink.quiet} />
      ))}
      <node name="bg0">
        {SIX.map((y) => (
          <sprite as="SpriteExtends" y={y} w={576} h={52} mode="sliced" alpha={36} />
        ))}
      </node>
      <Odds name="lb2" x={-190} />
      <Odds name="lb0" x={0} />
      <Odds name="lb1" x={190} />
      <node name="bg1" x={266}>
        {SIX.map((y) => (
          <sprite as="SpriteExtends" y={y} w={21} h={24} />
        ))}
      </node>
    </sprite>
    <node w={606} h={250}>
      <button name="btnIcon" frame={kit("item_frame_5")} x={-250} y={66} w={100} h={100}>
        <sprite name="resIcon" as="SpriteExtends" w={92} h={92} />
        <label name="resNum" x={44} y={-32} ax={1} w={86} h={28} size={22} {...onScene} align="right" />
      </button>
      <SignButton sign="minus" name="btnSub" x={-150} y={56} />
      <slider
        name="slider"
        x={60}
        y={56}
        w={310}
        h={64}
        handle={kit("slider_handle")}
        comps={[{ type: "ProgressBar", bar: ref("bar"), totalLength: 302 }]}
      >
        <sprite frame={kit("bar_bg")} w={310} h={26} />
        <sprite name="bar" frame={kit("bar_fill")} x={-151} ax={0} w={302} h={18} />
      </slider>
      <SignButton sign="plus" name="btnAdd" x={270} y={56} />
      <label name="proNum" x={60} y={104} size={28} color={ink.title} />
      <label name="useNum" y={-18} size={26} color={ink.body} />
      <MainButton name="btnBuy" text="提 升" y={-82} />
      <label name="max" text="已达到上限" y={-20} font="title" size={44} color={ink.chosen} />
    </node>
  </Popup>
);

/**
 * The sprite inside the list is the pattern for its entries. It hangs from its top edge (ay 1), so
 * the heights of its children count downwards and stay put when a long description makes the entry
 * taller. The ground "lock" is tied to all four sides to stretch along. The popup is given no
 * title; fightName takes that place.
 */
const suits = (
  <Popup script="TalentBuffView">
    <label name="fightName" y={406} w={330} h={56} font="title" size={42} color={ink.gold} align="center" comps={heading} free />
    <list name="list" w={606} h={710} gap={10} select="none">
      <sprite frame={kit("frame_common_extend01")} w={606} h={130} ay={1} script="TalentBuffItem" props={{ adaptiveSize: true }}>
        <sprite name="lock" frame="ui/offices/offices:bg_position01" w={606} h={130} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} />
        <sprite frame={kit("frame_tip")} x={-190} y={-28} w={208} h={40} />
        <label name="buffName" x={-282} y={-28} ax={0} size={24} />
        <label name="lv" x={-172} y={-28} ax={0} size={24} color={ink.light} />
        <label name="lockLabel" x={286} y={-28} ax={1} size={22} color="#686868" />
        <rich name="desc" y={-50} ay={1} w={572} size={24} lineHeight={34} align="left" comps={[{ type: "ClickEventHandler" }]} />
      </sprite>
    </list>
  </Popup>
);

/**
 * Uses the names selfItem and attList0 as the left side of the comparison does. At w = 420 the
 * rows spread by themselves, with names starting at 14 - 210 = -196.
 */
const detail = (
  <Popup script="TalentDescView" title="天赋详情" w={560}>
    <node w={200} h={140}>
      <TalentCell name="selfItem" scale={1.4} />
    </node>
    <NamePlate name="selfItemName" w={220} />
    <Lines name="attList0" w={420} />
  </Popup>
);

/**
 * Only whole popups get a path; the helpers are expanded inside them and cannot be loaded alone.
 */
export default [
  prefab("prefab/talent/talent_vs_view", compare),
  prefab("prefab/talent/talent_auto_view", settings),
  prefab("prefab/talent/talent_level_view", potential),
  prefab("prefab/talent/talent_buff_view", suits),
  prefab("prefab/talent/talent_desc_view", detail),
];
