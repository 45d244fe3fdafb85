/*
 * Builds the talent page and the window around it, which also nests the pages for tactics and
 * research. The talent page has four class panels above, each with attributes, three slots and a
 * badge, and the stone for drawing below. The window adds what lies over all the pages: the tabs,
 * the coins of a sale, the labels of its gains and the title. Nodes later in the tree cover
 * earlier ones, and many are found by name or by position among their siblings.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, SecondButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Page } from "#core/pieces/frames";
import { ResourceBar } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { libraryPage } from "../../tactics/pieces/library_page";
import { researchPage } from "../../tactics/pieces/research_page";
import { RankStars, TalentCell, onScene, talentArt, talentItem } from "../pieces/parts";
import { talentAttributes } from "../tables/talents";

/** The middle of each class's panel. */
const PANELS = [0, 1, 2, 3].map((i) => ({ x: i % 2 ? 182 : -182, y: i < 2 ? 328 : -2 }));
/**
 * Shared by the stone on the page and by sellNode in the window, so that the coins burst out of
 * the stone. Moving one without the other would part them.
 */
const STONE_Y = -350;
/**
 * The order of this table sets the order of the labels in each list, so whoever fills the values
 * must go through the attributes in the same order.
 */
const NAMES = Object.values(talentAttributes);
/**
 * Two columns, filled row by row: attribute 0 stands at (-84, -66) and attribute 3 at (88, -97). A
 * name starts 80 to the left of its place and its value ends 78 to the right, so both stay on one
 * line.
 */
const attributePlace = (i: number) => ({ x: i % 2 ? 88 : -84, y: -66 - Math.floor(i / 2) * 31 });

/**
 * The slots sit at -114, 0 and 114, where the drawn links end. Their names repeat in every panel,
 * so a slot is found through its panel first, while list1 to list4 and badge1 to badge4 carry the
 * number of the class. The stone hangs 19 below STONE_Y and its caption 19 above the stone's
 * middle, which puts the caption back at STONE_Y. There btnItem also lies, later in the tree and
 * so on top of the stone.
 */
const talents = prefab(
  "prefab/talent/talent_view",
  <node w={750} h={1340} script="TalentView">
    <sprite frame="ui/talent/bg_talent" w={750} h={1624} />
    <label name="lvLabel" x={-284} y={528} w={150} h={48} font="title" size={38} {...onScene} />
    <Bar name="pro" label="proNum" x={-24} y={528} w={350} color="blue" />
    <ResourceBar x={268} y={528} />
    {PANELS.map((place, c) => (
      <sprite frame={talentArt("night_panel")} w={356} h={320} {...place}>
        <label text={`${"盾剑弓扇"[c]}将`} x={-116} y={122} font="title" size={38} color={ink.gold} />
        <sprite frame={kit("line_gold")} y={-44} w={330} />
        {NAMES.map((text, i) => (
          <label text={text} {...attributePlace(i)} x={attributePlace(i).x - 80} ax={0} size={20} color={ink.quiet} />
        ))}
        <node name={`list${c + 1}`}>
          {NAMES.map((_, i) => (
            <label {...attributePlace(i)} x={attributePlace(i).x + 78} ax={1} w={74} h={28} size={20} color={ink.light} align="right" />
          ))}
        </node>
      </sprite>
    ))}
    <node name="talentNode">
      {PANELS.map(({ x, y }) => (
        <sprite frame={talentArt("links")} x={x} y={y + 62}>
          {[1, 2, 3].map((slot) => (
            <TalentCell name={`slot${slot}`} x={(slot - 2) * 114} y={-48} />
          ))}
        </sprite>
      ))}
    </node>
    <node name="typeIcon">
      {PANELS.map(({ x, y }, c) => (
        <button name={`badge${c + 1}`} x={x} y={y + 110} w={84} h={84}>
          <sprite name="quaImg" frame={kit("glow")} w={120} h={120} color="#ffe6b0" alpha={140} />
          <sprite name="frame" as="SpriteExtends" w={80} h={80} />
          <sprite frame={`common/atlas/array:icon_sign_job0${c + 1}`} w={50} h={50} />
          <RankStars />
        </button>
      ))}
    </node>
    <button name="btnDraw" frame={talentArt("stone")} y={STONE_Y - 19}>
      <sprite name="clickAct" frame={kit("res_bg")} y={19} w={156} h={48}>
        <label text="点击领悟" font="title" size={30} color={ink.gold} />
      </sprite>
      <sprite frame={kit("res_bg")} y={-112} w={150} h={44}>
        <sprite name="resIcon" as="SpriteExtends" x={-48} w={38} h={38} />
        <label name="resNum" x={18} w={92} h={32} size={24} color={ink.light} align="center" />
      </sprite>
      <RedDot name="red1" x={66} y={84} />
    </button>
    <button name="btnItem" y={STONE_Y} w={130} h={130}>
      <TalentCell name="drawItem" scale={1.3} />
    </button>
    <node name="actNode" y={STONE_Y} />
    <IconButton name="btnLevel" icon="gem" text="潜能" red="red" x={-270} y={-430} />
    <IconButton name="btnAuto" icon="refresh" text="自动" x={270} y={-430} />
    <sprite name="setAction" frame={kit("frame_tip")} y={-204} w={360} h={64}>
      <label text="自动领悟中…" x={-76} size={26} color={ink.light} />
      <SecondButton small name="btnCloseSeting" text="停 止" x={104} />
    </sprite>
  </node>,
);

/**
 * The children of cView stand in the order of the tabs, and the view picks them by index; only the
 * first starts visible. Each coin holds its trail "tuowei" before the coin picture, so the glow
 * lies behind. LabelNode has its anchor at the bottom, so its column of gains grows upwards.
 * addNode stays hidden because it is just the pattern from which the labels are cloned.
 */
const host = (
  <Page script="GeneralTalentView" title="" help="btnTips">
    <node name="cView">
      <nested of={talents} name="talent_view" />
      <nested of={libraryPage} name="war_magic_view" hidden />
      <nested of={researchPage} name="war_draw_view" hidden />
    </node>
    <sprite frame={kit("bar_bottom")} w={750} h={140} widget={{ bottom: -46, centerX: 0 }} />
    <TabBar kind="text" name="tapList" count={3} w={594} repeatSelect widget={{ bottom: 12, centerX: 0 }} />
    <node name="sellNode" y={STONE_Y}>
      {[0, 1, 2, 3, 4, 5].map(() => (
        <node hidden>
          <sprite name="tuowei" frame={kit("glow")} w={90} h={90} color="#ffd060" />
          <sprite frame="common/atlas/icons:icon_coin" w={44} h={44} color="#ffd060" />
        </node>
      ))}
    </node>
    <node name="LabelNode" w={200} h={44} ay={0} layout={{ type: "column", resize: true }} />
    <node name="addNode" w={200} h={44} hidden>
      <sprite name="resIcon" as="SpriteExtends" x={-60} w={40} h={40} />
      <label name="addLabel" x={-34} ax={0} size={28} {...onScene} color="#90ff5f" />
    </node>
  </Page>
);
// The title is a picture, and lies on the bar.
host.kids!.at(-1)!.kids!.push(<sprite name="imgTitle" as="SpriteExtends" w={200} h={64} widget={{ top: 16, centerX: 0 }} />);

/**
 * The host is wrapped here, after the title has been pushed into its tree, so the title is part of
 * the finished prefab. The other four entries are prefabs already.
 */
export default [talentItem, talents, libraryPage, researchPage, prefab("prefab/talent/general_talent_view", host)];
