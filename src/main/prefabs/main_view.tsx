/*
 * Lays out the whole main screen as one prefab, put together from small functions that each return
 * one block of nodes. The blocks don't know of each other: each is pinned by its widget to an edge
 * of the screen, and their offsets are chosen so that they stack. Changing the height of one block
 * therefore means moving its neighbours by hand. The blocks hold no state; many parts start
 * hidden, and the names and scripts on the nodes are what links the layout to the code that fills
 * it.
 */
import { prefab } from "../../../content/prefab";
import { ink, kit, symbol } from "../../core/pieces/art";
import { ResourceBar } from "../../core/pieces/items";
import { CountBadge, RedDot } from "../../core/pieces/marks";
import { TeamSlot } from "../../growth/pieces/slots";
import { Lineup } from "./main_lineup";

/**
 * No distance on any of the four sides, so a node with this widget covers its whole parent
 * whatever the screen's height; the 750 x 1340 beside it is the size to design for.
 */
const screen = { top: 0, bottom: 0, left: 0, right: 0 };
/**
 * White text with a dark outline, readable on any ground. Props written after the spread win over
 * it, so a label can still choose its own colour.
 */
const shown = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3 } as const;

/**
 * `red` is the name given to the red mark's node, not a colour; without it the button gets no mark
 * at all. `Round` hands the position and `hidden` on to its button, while `Way` reads only the
 * name, icon, text and mark, because the row on the lower bar does the placing.
 */
interface RoundProps {
  name: string;
  icon: string;
  text: string;
  red?: string;
  x?: number;
  y?: number;
  hidden?: boolean;
  badge?: string;
}

/** A round lacquer button with its name below, 100 x 108. */
const Round = ({ name, icon, text, red, ...place }: RoundProps) => (
  <button name={name} w={100} h={108} {...place}>
    <sprite frame={kit("btn_round")} y={12} />
    <sprite frame={symbol(icon)} y={12} w={48} h={48} />
    <label text={text} y={-40} size={22} {...shown} w={104} h={30} align="center" />
    {!!red && <RedDot name={red} x={32} y={42} />}
  </button>
);

/** A way to a part of the game, on the lower bar. */
const Way = ({ name, icon, text, red }: RoundProps) => (
  <button name={name} w={118} h={100}>
    <sprite frame={symbol(icon)} y={12} w={56} h={56} />
    <label text={text} y={-33} size={23} color={ink.light} w={112} h={32} align="center" />
    {!!red && <RedDot name={red} x={36} y={36} />}
  </button>
);

/** Head, name, rank and level, two currencies; the power on a plate below. */
const Top = () => (
  <node name="top" w={750} h={230} widget={{ top: 0, centerX: 0 }} script="MainTopView">
    <sprite frame={kit("bar_top")} w={750} h={246} y={114} />
    <button name="btnHead" x={-312} y={53} w={112} h={112}>
      <sprite frame={kit("btn_round_dark")} w={106} h={106} />
      <mask shape="ellipse" w={88} h={88}>
        <sprite name="img" as="SpriteExtends" w={92} h={92} />
      </mask>
      <sprite name="imgFrame" as="SpriteExtends" w={122} h={122} />
      <RedDot name="selfRed" x={40} y={42} />
    </button>
    <label name="playerName" x={-244} y={88} ax={0} w={236} h={40} size={29} color={ink.light} align="left" />
    <button name="btnLv" x={-126} y={34} w={244} h={66} zoom={0.98}>
      <label name="proNum" x={-120} y={15} ax={0} w={240} h={28} size={20} color={ink.quiet} align="left" />
      <progress name="proLv" x={-1} y={-14} w={240} h={24} frame={kit("bar_bg")} bar={kit("bar_fill")} inset={3}>
        <label name="proLabel" size={20} {...shown} w={226} h={28} align="center" />
      </progress>
      <RedDot name="zhugongRed" x={116} y={-3} />
    </button>
    <node name="resIcon" x={180} y={54} w={376} h={64}>
      <ResourceBar name="ingots" x={-86} />
      <ResourceBar name="coins" x={98} />
    </node>
    <sprite name="power" frame={kit("plate_name")} y={-82} w={344} h={72}>
      <node w={300} h={56} y={2} layout={{ type: "row", gapX: 14, align: "center", resize: true }}>
        <label text="战 力" font="title" size={36} color={ink.gold} />
        <label name="attack" size={34} font="title" color="#fff6dc" />
      </node>
    </sprite>
  </node>
);

/** What runs across the screen: announcements. */
const Ticker = () => (
  <node name="noticeNode" w={750} h={36} widget={{ top: 126, centerX: 0 }} hidden>
    <sprite frame={kit("frame_shade")} w={790} h={36} />
    <rich name="noticeLabel" ax={0} size={22} color={ink.gold} />
  </node>
);

/**
 * A button is 108 high and the gap is -5, so the next one starts 103 further down. That is also
 * the height of a cell in the list on the right, and both columns begin 168 below the top, which
 * keeps their buttons level. The help, red packet and 参悟 buttons start hidden, as does the line
 * that says 参悟 is running.
 */
const Left = () => (
  <node name="left" w={104} h={480} widget={{ top: 168, left: 4 }} layout={{ type: "column", gapY: -5, align: "center" }}>
    <Round name="btnMail" icon="mail" text="邮件" red="mailRed" />
    <Round name="btnGameDesc" icon="notice" text="公告" red="gameDescRed" />
    <Round name="btnLegionHelp" icon="alliance" text="协助" hidden />
    <Round name="btnLegionRedPacket" icon="gift" text="红包" hidden />
    <Round name="btnAutoEought" icon="magic" text="参悟" hidden />
    <node name="autoAct" w={100} h={40} hidden>
      <label text="参悟中…" size={20} {...shown} />
    </node>
  </node>
);

/** The activity buttons; as many as the screen is high. */
const Right = () => (
  <list name="rightList" w={104} h={515} widget={{ top: 168, right: 2 }} repeatSelect elastic>
    <button name="button_item" w={104} h={103} script="ButtonItem">
      <sprite name="img" as="SpriteExtends" w={100} h={112} />
      <skeleton name="activitySp" as="SpineExtends" hidden />
      <label name="timeLabel" y={-8} size={20} {...shown} font="number" hidden />
      <RedDot x={34} y={42} />
    </button>
  </list>
);

/** The drum, what it has forged, its level and its helper. */
const Forge = () => (
  <node name="forge" w={750} h={190} widget={{ bottom: 232, centerX: 0 }}>
    <skeleton name="bgSpine" data="spine/main/drum" y={12} scale={0.96} />
    <button name="btnBox" y={12} w={190} h={172} />
    <node name="actNode" y={12} />
    <sprite name="count" frame={kit("res_bg")} y={-72} w={176} h={40}>
      <sprite name="imgIcon" as="SpriteExtends" x={-62} w={42} h={42} />
      <label name="countLabel" x={14} size={24} color={ink.light} w={110} h={34} align="center" />
    </sprite>
    <button name="btnBoxItem" y={14} w={124} h={124} hidden>
      <sprite name="shanAct" frame={kit("glow")} w={230} h={230} />
      <TeamSlot name="boxItem" />
    </button>
    <skeleton name="jumpAct" data="spine/main/jump" y={14} hidden />
    <Round name="btnLvUp" icon="anvil" text="锻造台" red="lvRed" x={-212} y={2} />
    <sprite frame={kit("res_bg")} x={-168} y={-4} w={58} h={32}>
      <label name="lvLabel" size={21} color={ink.gold} w={50} h={28} align="center" />
    </sprite>
    <node name="lvAction" x={-212} y={2} />
    <Round name="btnSetUp" icon="refresh" text="委托" x={212} y={2} />
    <node name="setAction" x={318} y={2} w={112} h={100} hidden>
      <label text="自动锻造中" y={30} size={20} {...shown} w={112} h={28} align="center" />
      <button name="btnCloseSeting" frame={kit("btn_close")} y={-16} w={70} h={70} />
    </node>
  </node>
);

/** The task that the player has now. */
const Mission = () => (
  <node name="missionPanel" w={734} h={72} widget={{ bottom: 160, centerX: 0 }} script="MissionPanel">
    <sprite name="efft1" frame={kit("frame_select")} w={752} h={92} hidden />
    <sprite name="missionBg" frame={kit("paper")} w={734} h={70} />
    <label text="主线" x={-318} font="title" size={32} color={ink.chosen} />
    <rich name="lblProgress" x={-270} ax={0} w={520} h={40} size={26} maxWidth={520} />
    <button name="btnWitem" x={326} w={68} h={68}>
      <sprite name="quaImg" as="SpriteExtends" w={64} h={64} />
      <sprite name="itemIcon" as="SpriteExtends" w={58} h={58} />
      <node name="actPlay" scale={0.58} />
      <label name="lblCounts" x={30} y={-20} ax={1} size={20} {...shown} w={62} h={26} align="right" />
    </button>
  </node>
);

/**
 * The blocks above the lower bar stack by their distance from the bottom: chat from 99 to 163, the
 * task from 160 to 232, the forge from 232 to 422, the equipment from 412 to 644 and the generals
 * from 652. The plate is only 46 high, but the button around it takes taps over 64. The text ends
 * at -310 + 600 = 290, short of the counter at 332.
 */
const Chat = () => (
  <button name="btnChat" w={734} h={64} widget={{ bottom: 99, centerX: 0 }} zoom={0.99}>
    <sprite frame={kit("res_bg")} w={734} h={46} />
    <sprite frame={symbol("chat")} x={-338} w={34} h={34} />
    <label name="chatLabel" x={-310} ax={0} w={600} h={34} size={22} color={ink.light} align="left" />
    <CountBadge name="chatRed" num="lblChatNum" x={332} />
  </button>
);

/**
 * The bar's picture is much higher than its node: centred 60 below the middle, it ends level with
 * the node's top at 104 and reaches 120 below the screen's edge. Six ways of 118 take 708 of the
 * 750, and the row spreads the rest around them.
 */
const Bottom = () => (
  <node name="bottom" w={750} h={104} widget={{ bottom: 0, centerX: 0 }}>
    <sprite frame={kit("bar_bottom")} w={750} h={224} y={-60} />
    <row name="menu" w={750} justify="around">
      <Way name="btnPass" icon="map" text="征战" red="passRed" />
      <Way name="btnCopy" icon="battle" text="挑战" red="copyRed" />
      <Way name="btnCulture" icon="castle" text="领地" red="cultureRed" />
      <Way name="btnPlay" icon="mountain" text="历练" red="playRed" />
      <Way name="btnLegion" icon="banner" text="军团" red="legionRed" />
      <Way name="btnBag" icon="bag" text="背包" red="bagRed" />
    </row>
  </node>
);

/** A piece that flies from the forge to its counter, and the amount that it leaves there. */
const Piece = ({ name, frame }: { name: string; frame: string }) => <sprite name={name} frame={frame} w={46} h={46} hidden />;
/**
 * Starts hidden. The icon and the label have the same names in each copy, so a search for them has
 * to begin at the outer node, such as `merit` or `reward1`.
 */
const Amount = ({ name }: { name: string }) => (
  <node name={name} w={130} h={44} hidden layout={{ type: "row", gapX: 4, align: "center" }}>
    <sprite name="resIcon" as="SpriteExtends" w={40} h={40} />
    <label name="addLabel" size={26} {...shown} />
  </node>
);
/**
 * The empty nodes mark where pieces start and land, and each has to follow the block that it
 * points at. The start, 340 above the bottom, is the middle of the drum: 232 + 95 + 12 = 339.
 * `endPos0` lies on the level bar, whose middle is 249 from the left and 95 from the top.
 * `endPos1` is centred 62 below the top, beside the currencies at 61. Moving the forge or the top
 * block without these sends the pieces to the wrong place.
 */
const Coins = () => (
  <node name="coinNode" w={750} h={1340} widget={screen} script="CoinFlyView">
    <node name="startPos" widget={{ bottom: 340, centerX: 0 }} />
    <node name="endPos0" widget={{ top: 96, left: 250 }}>
      <Amount name="merit" />
    </node>
    <node name="endPos1" w={300} h={44} widget={{ top: 40, right: 100 }} layout={{ type: "row", gapX: 8 }}>
      {[1, 2, 3].map((i) => (
        <Amount name={`reward${i}`} />
      ))}
    </node>
    <Piece name="coinPrefab" frame="common/atlas/item:jinbi" />
    <Piece name="expPrefab" frame="common/atlas/item:zhangong" />
  </node>
);

/**
 * Later children lie over earlier ones, so the order counts. The ticker runs 126 to 162 below the
 * top, inside the 230 of the top block, and has to follow it. The flying pieces come last, since
 * they cross the other blocks. The background stays outside `viewNode` with a fixed height of
 * 1624, which is 142 more at either end than the 1340 of the design, so taller screens are filled
 * as well.
 */
export default prefab(
  "prefab/main/main_view",
  <node w={750} h={1340} widget={screen} script="MainView">
    <sprite name="imgBg" frame="main_scene/ui/bg_sky" w={750} h={1624} />
    <node name="viewNode" w={750} h={1340} widget={screen}>
      <Lineup />
      <Left />
      <Right />
      <Forge />
      <Mission />
      <Chat />
      <Bottom />
      <Top />
      <Ticker />
      <Coins />
    </node>
  </node>,
);
