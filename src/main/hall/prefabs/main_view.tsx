import type { Common } from "#content/jsx/types";
import { asset, picture, prefab, ref } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { ResourceBar } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { ChatStrip } from "#families/pieces/chat_strip";
import { TeamSlot } from "#growth/pieces/slots";
import { SIDE } from "../../art/labelled";
import type { Way } from "../way";
import { Lineup } from "./main_lineup";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };
const shown = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3 } as const;

const own = (frame: string): string => `ui/main/atlas/main:${frame}`;

/** The side columns begin below the ticker and end above the weapons. */
const sides = { top: 160, bottom: 620 };

/** For a button that leads to a screen; the node `mark` is its red dot. */
const leads = (way: Way, mark = "") => ({ script: "WayIn", props: { ...way, mark: way.red && ref(mark) } });

/** The red dot of "btnBag" is "bagRed". */
const markOf = (button: string): string => `${button.charAt(3).toLowerCase()}${button.slice(4)}Red`;

/** What a button shows, and where it leads. */
interface EntryProps extends Way {
  name: string;
  icon: string;
  text: string;
}

/** A round lacquer button with its name below, like those of the activity column. A hidden one is the screen's own affair. */
const Round = ({ name, icon, text, hidden, ...way }: EntryProps & { hidden?: boolean }) => (
  <button name={name} w={SIDE.width} h={SIDE.height} {...(hidden ? { hidden } : leads(way, markOf(name)))}>
    <sprite frame={kit("btn_round")} y={SIDE.discY} scale={SIDE.disc / 76} />
    <sprite frame={icon} y={SIDE.discY} w={46} h={46} />
    <label text={text} y={SIDE.nameY} size={SIDE.nameSize} {...shown} w={SIDE.width} h={30} align="center" />
    {!!way.red && <RedDot name={markOf(name)} x={28} y={42} />}
  </button>
);

/** A button of the lower bar. */
const MenuButton = ({ name, icon, text, ...way }: EntryProps) => (
  <button name={name} w={118} h={100} {...leads(way, markOf(name))}>
    <sprite frame={symbol(icon)} y={11} w={52} h={52} />
    <label text={text} y={-31} size={22} color={ink.light} w={112} h={32} align="center" />
    {!!way.red && <RedDot name={markOf(name)} x={34} y={30} />}
  </button>
);

/** Head, name and two currencies, below them rank and merit; the power on a plate in the sky. */
const Top = () => (
  <node name="top" w={750} h={128} widget={{ top: 0, centerX: 0 }} script="MainTopView">
    <sprite frame={kit("bar_top")} w={750} h={248} y={60} />
    <button name="btnHead" x={-308} y={3} w={104} h={104} {...leads({ view: "SELF_INFO", red: "SELF" }, "selfRed")}>
      <sprite frame={kit("btn_round_dark")} w={94} h={94} />
      <mask shape="ellipse" w={78} h={78}>
        <sprite name="img" as="SpriteExtends" w={72} h={72} />
      </mask>
      <sprite name="imgFrame" as="SpriteExtends" w={106} h={106} />
      <RedDot name="selfRed" x={38} y={38} />
    </button>
    <label name="playerName" x={-244} y={26} ax={0} w={236} h={64} size={29} color={ink.light} align="left" />
    <node name="resIcon" x={180} y={28} w={376} h={64}>
      <ResourceBar name="ingots" x={-86} />
      <ResourceBar name="coins" x={98} />
    </node>
    <button name="btnLv" x={58} y={-36} w={612} h={64} zoom={0.99} {...leads({ view: "PLAYER_UP", red: "ZHUGONG" }, "zhugongRed")}>
      <label name="proNum" x={-302} y={10} ax={0} w={290} h={32} size={22} color={ink.quiet} align="left" />
      <progress name="proLv" x={149} y={9} w={306} h={32} frame={own("merit_groove")} bar={own("merit_bar")} inset={3}>
        <label name="proLabel" size={21} color="#ffffff" w={280} h={30} align="center" />
      </progress>
      <RedDot name="zhugongRed" x={296} y={18} />
    </button>
    <sprite name="power" frame={kit("plate_name")} y={-140} w={356} h={74}>
      <node w={300} h={56} y={2} layout={{ type: "row", gapX: 14, align: "center", resize: true }}>
        <label text="战 力" font="title" size={36} color={ink.gold} />
        <label name="attack" size={36} font="title" color="#fff6dc" />
      </node>
    </sprite>
  </node>
);

/** What runs across the screen: announcements. */
const Ticker = () => (
  <node name="noticeNode" w={750} h={32} widget={{ top: 128, centerX: 0 }} hidden>
    <sprite frame={kit("white")} w={750} h={32} color="#2a1710" alpha={190} />
    <rich name="noticeLabel" ax={0} size={21} color={ink.light} />
  </node>
);

/** Has room for these five; what comes next goes to the column on the right, which scrolls. */
const Left = () => (
  <node name="left" w={SIDE.width} h={560} widget={{ ...sides, left: 2 }} layout={{ type: "column", align: "center" }}>
    <Round name="btnMail" icon={symbol("letter")} text="邮件" view="MAIL" lock="YJ" red="MAIL" />
    <Round name="btnGameDesc" icon={symbol("bell")} text="公告" view="GAME_DESC" red="GAME_DESC" />
    <Round name="btnFriend" icon={symbol("friends")} text="好友" view="FRIEND" lock="HY" red={["FRIEND", "FRIEND_INV"]} when="open" />
    <Round name="btnLegionHelp" icon={symbol("alliance")} text="协助" hidden />
    <Round name="btnLegionRedPacket" icon={own("red_packet")} text="红包" hidden />
  </node>
);

/** The talents that are studied by themselves, beside the column: on a small phone it is full. */
const Study = () => (
  <node name="study" w={SIDE.width} h={SIDE.height} widget={{ top: sides.top, left: SIDE.width - 6 }}>
    <Round name="btnAutoEought" icon={symbol("magic")} text="领悟" hidden />
    <sprite name="autoAct" frame={kit("res_bg")} y={SIDE.discY} w={96} h={38} hidden>
      <label text="领悟中…" size={20} color={ink.light} />
    </sprite>
  </node>
);

/** The activity buttons. Guides look for them below "cNode". */
function Activities() {
  const list = (
    <list name="rightList" w={SIDE.width} h={560} widget={{ top: 0, centerX: 0 }} repeatSelect elastic hints={false}>
      <button name="button_item" w={SIDE.width} h={SIDE.height} script="ButtonItem" props={{ adaptiveSize: true }}>
        <node name="face" w={SIDE.width} h={SIDE.height}>
          <sprite name="img" as="SpriteExtends" w={SIDE.width} h={SIDE.height} />
          <skeleton name="activitySp" as="SpineExtends" hidden />
          <RedDot x={28} y={42} />
        </node>
        <sprite name="timePlate" frame={own("plate_time")} y={6 - SIDE.height / 2} hidden>
          <label name="timeLabel" size={20} color={ink.gold} font="number" w={96} h={28} align="center" />
        </sprite>
      </button>
    </list>
  );
  list.kids![0]!.kids![0]!.name = "cNode";
  Object.assign(
    list.comps!.find(({ type }) => type === "List")!,
    { content: ref("view/cNode"), template: ref("view/cNode/button_item") },
  );
  return list;
}

/** The room of the activity column, and the sign that it goes on below. */
const Right = () => (
  <node name="right" w={SIDE.width} h={560} widget={{ ...sides, right: 2 }}>
    <Activities />
    <sprite name="imgMore" frame={kit("arrow_down")} w={36} h={28} hidden />
  </node>
);

/** A button beside the drum, with its name on a plate below. */
const Tool = ({ icon, mark, children, ...more }: Common & { icon: string; mark?: string }) => (
  <button y={-22} w={160} h={124} {...more}>
    <sprite frame={kit("btn_round")} y={22} />
    <sprite frame={symbol(icon)} y={22} w={48} h={48} />
    <sprite frame={kit("res_bg")} y={-42} w={160} h={38}>
      <node w={140} h={34} layout={{ type: "row", gapX: 2, align: "center", resize: true }}>
        {children}
      </node>
    </sprite>
    {!!mark && <RedDot name={mark} x={30} y={50} />}
  </button>
);

/** The drum, what it has forged, its level and its helper. */
const Forge = () => (
  <node name="forge" w={750} h={172} widget={{ bottom: 232, centerX: 0 }}>
    <skeleton name="bgSpine" data="spine/main/drum" y={18} scale={0.84} />
    <button name="btnBox" y={4} w={180} h={180} />
    <node name="actNode" y={18} />
    <sprite name="count" frame={own("plate_count")} y={-64}>
      <node w={140} h={36} layout={{ type: "row", gapX: 6, align: "center", resize: true }}>
        <sprite name="imgIcon" as="SpriteExtends" w={36} h={36} />
        <label name="countLabel" size={24} color={ink.light} />
      </node>
    </sprite>
    <button name="btnBoxItem" y={20} w={124} h={124} hidden>
      <sprite name="shanAct" frame={kit("glow")} w={230} h={230} />
      <TeamSlot name="boxItem" size={104} />
    </button>
    <skeleton name="jumpAct" data="spine/main/jump" y={20} hidden />
    <Tool name="btnLvUp" icon="anvil" x={-200} mark="lvRed" {...leads({ view: "BOX_LV", lock: "DZT", red: "BOX" }, "lvRed")}>
      <label text="锻造台 " size={22} color={ink.light} />
      <label name="lvLabel" size={22} color="#ffd25e" />
      <label text="级" size={22} color="#ffd25e" />
    </Tool>
    <node name="lvAction" x={-200} />
    <Tool name="btnSetUp" icon="refresh" x={200}>
      <label text="委托锻造" size={22} color={ink.light} />
    </Tool>
    {/* It covers the button above, which would do the same while forging runs. */}
    <node name="setAction" x={200} y={-22} w={160} h={124} hidden>
      <button name="btnCloseSeting" w={160} h={124}>
        <sprite frame={kit("btn_close")} y={22} w={92} h={92} />
        <sprite frame={own("plate_count")} y={-42}>
          <label text="委托中" size={22} color="#ffd25e" />
        </sprite>
      </button>
    </node>
  </node>
);

/** Where the strip of the task lies. */
const strip = { bottom: 154, centerX: 0 };

/** The task that the player has now. */
const Mission = () => (
  <node name="missionPanel" w={722} h={72} widget={strip} script="MissionPanel">
    <sprite name="efft1" frame={kit("frame_select")} w={738} h={88} hidden />
    <button name="missionBg" frame={kit("paper")} w={722} h={70} zoom={0.98} target={ref("missionPanel")} />
    <label name="lblType" text="主线" x={-312} font="title" size={32} color={ink.chosen} />
    <rich name="lblProgress" x={-272} ax={0} w={450} h={40} size={25} maxWidth={450} />
    <button name="btnWitem" x={320} w={68} h={68}>
      <sprite name="quaImg" as="SpriteExtends" w={58} h={58} />
      <sprite name="itemIcon" as="SpriteExtends" w={52} h={52} />
      <node name="actPlay" scale={0.5} />
      <label name="lblCounts" x={28} y={-16} ax={1} size={20} {...shown} w={62} h={26} align="right" />
    </button>
  </node>
);

/** The tasks of the day and the week. It lies on the strip but outlasts it: their chests may still wait when no task is left. */
const Daily = () => (
  <node name="daily" w={722} h={72} widget={strip}>
    <button
      name="btnDaily"
      x={231}
      w={96}
      h={64}
      frame={kit("btn_second_small")}
      text="日常"
      textSize={24}
      textColor={ink.button}
      {...leads({ view: "MISSION_VIEW", lock: "RCRW", red: "TASK", when: "open" }, "dailyRed")}
    >
      <RedDot name="dailyRed" x={38} y={20} />
    </button>
  </node>
);

const Bottom = () => (
  <node name="bottom" w={750} h={104} widget={{ bottom: 0, centerX: 0 }}>
    <sprite frame={kit("bar_bottom")} w={750} h={224} y={-60} />
    <row name="menu" w={750} justify="around">
      <MenuButton name="btnPass" icon="map" text="征战" view="PASS" lock="YTTX" red="PASS" />
      <MenuButton name="btnCopy" icon="battle" text="挑战" view="COPY" lock="ZZ" red="COPY" />
      <MenuButton name="btnCulture" icon="castle" text="领地" view="LINGDI" lock="LD" red="MAIN_LIST" />
      <MenuButton name="btnPlay" icon="mountain" text="历练" view="LILIAN" lock="LL" red="MAIN_LIST_PLAY" />
      <MenuButton name="btnLegion" icon="banner" text="军团" jump="gotoLegion" lock="LEGION" red="LEGION" />
      <MenuButton name="btnBag" icon="bag" text="背包" view="BAG" red="BAG" when="live" />
    </row>
  </node>
);

/** A piece that flies from the forge to its counter, and the amount that it leaves there. */
const Piece = ({ name, frame }: { name: string; frame: string }) => <sprite name={name} frame={frame} w={46} h={46} hidden />;
const Amount = ({ name, x }: { name: string; x?: number }) => (
  <sprite name={name} x={x} frame={own("plate_count")} hidden>
    <sprite name="resIcon" as="SpriteExtends" x={-50} w={36} h={36} />
    <label name="addLabel" x={18} size={24} color="#8ff08a" w={100} h={34} align="center" />
  </sprite>
);
const Coins = () => (
  <node name="coinNode" w={750} h={1340} widget={screen} script="CoinFlyView">
    <node name="startPos" widget={{ bottom: 336, centerX: 0 }} />
    <node name="endPos0" widget={{ top: 146, left: 470 }}>
      <Amount name="merit" x={-280} />
    </node>
    <node name="endPos1" w={160} h={44} widget={{ top: 124, right: 12 }} layout={{ type: "row", gapX: 8, padRight: 98, resize: true }}>
      {[1, 2, 3].map((i) => (
        <Amount name={`reward${i}`} />
      ))}
    </node>
    <Piece name="coinPrefab" frame="common/atlas/item:jinbi" />
    <Piece name="expPrefab" frame="common/atlas/item:zhangong" />
  </node>
);

const atlases = ["common/atlas/magical", "atlas/generalHead"].map((path) => asset("atlas", path));
/** One frame of each kind that the code sets: the others lie on the same page. */
const kinds = ["common/atlas/array:btn_array_retract", "common/atlas/array:bg_hero_01", "common/atlas/quality:bg_item_lv1"];
/** Also what lies behind a toast: its words never stand bare. */
const ahead = [...kinds, "common/bg_mask_zl01"].map(picture);

export default prefab(
  "prefab/main/main_view",
  <node w={750} h={1340} widget={screen} script="MainView" props={{ atlases, ahead }}>
    <sprite name="imgBg" frame="ui/main/bg_hall" w={750} h={1624} widget={{ bottom: 0, centerX: 0 }} />
    <node name="viewNode" w={750} h={1340} widget={screen}>
      <Lineup />
      <Left />
      <Study />
      <Right />
      <Forge />
      <ChatStrip widget={{ bottom: 97, centerX: 0 }} {...leads({ view: "CHAT", lock: "LT", when: "open" })} />
      <Mission />
      <Daily />
      <Bottom />
      <Top />
      <Ticker />
      <Coins />
    </node>
  </node>,
);
