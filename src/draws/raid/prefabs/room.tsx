/*
 * Lays out the raid's call popup, its room page and the figure of a player, as prefabs whose
 * scripts fill them by node name. The page gets the figure's prefab through its props and leaves
 * three empty nodes to hold the figures. Boss and CampNotice are split off for readability but
 * land in the same page, and both start hidden. Names are therefore a contract with the scripts
 * and with the tests, which look nodes up by the same strings.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Page, Popup } from "#core/pieces/frames";
import { ChatStrip } from "#families/pieces/chat_strip";
import { TimePlate } from "#families/pieces/countdown";
import { Head } from "#player/prefabs/pieces";

const own = (frame: string): string => `ui/yizhu/yizhu:${frame}`;
/**
 * The page's playerPrefab and the last prefab below both use this path, so the page can't point at
 * a figure that isn't defined here.
 */
const PLAYER = "prefab/yizhu/yz_player_item";
/**
 * For labels that stand directly on the scenery without a dark tag behind them: the outline keeps
 * white text readable on a light background.
 */
const onScenery = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 3, align: "center" } as const;

/** A number on a dark tag, below a round button. */
const Tag = ({ name, x, y }: { name: string; x: number; y: number }) => (
  <sprite frame={kit("frame_tip")} x={x} y={y} w={96} h={36}>
    <label name={name} w={84} h={30} size={22} color={ink.gold} align="center" />
  </sprite>
);

/**
 * Hidden until the script shows it. With ay at 0 the figure's lower edge stands at y -84, and its
 * height of 531 takes it up to 447, just behind the name tag, which spans 438 to 542. Another
 * height for the image therefore moves the head and not the feet.
 */
const Boss = () => (
  <node name="nodeBoss" hidden>
    <sprite name="imgBoss" as="SpriteExtends" y={-84} ay={0} w={378} h={531} />
    <sprite frame={kit("frame_tip")} y={490} w={580} h={104}>
      <label name="lblLv" x={-266} y={22} ax={0} w={110} h={36} size={26} color={ink.gold} align="left" />
      <label name="lblBossName" y={22} w={280} h={48} font="title" size={38} color={ink.gold} align="center" />
      <label text="累计伤害" x={266} y={22} ax={1} w={120} h={36} size={24} color={ink.light} align="right" />
      <Bar name="barDamage" label="lblDamage" y={-24} w={540} />
    </sprite>
    <sprite frame={kit("frame_tip")} y={-96} w={480} h={44}>
      <label name="lblBonus" w={456} h={34} size={24} color="#b8f08a" align="center" />
    </sprite>
    <Tag name="lblFloor" x={-250} y={-562} />
  </node>
);

/**
 * Covers the room until it is confirmed. BlockInput keeps taps from reaching the buttons beneath,
 * and the page places this as its last child so that it is drawn over the rest. Its button shares
 * the name btnSure with those of other views, so a lookup needs the path nodeCamp/btnSure.
 */
const CampNotice = () => (
  <node name="nodeCamp" w={750} h={1624} comps={[{ type: "BlockInput" }]} hidden>
    <sprite frame={kit("white")} w={750} h={1800} color="#120a06" alpha={225} />
    <sprite frame={kit("frame_tip")} w={620} h={620} />
    <sprite frame="ui/yizhu/bg_muster" y={133} />
    <sprite name="imgCamp" as="SpriteExtends" y={138} w={220} h={280} />
    <rich name="lblCamp" y={-100} w={560} size={28} lineHeight={44} color={ink.light} align="center" />
    <MainButton name="btnSure" text="确 定" y={-232} />
  </node>
);

/**
 * In the room, the three player nodes lie edge to edge from x -360 to 360. A figure is 166 wide at
 * scale 0.9, about 149, so a side node of 180 has room for one across and the middle one of 360
 * for two. In the ranking, a height of 108 shows three rows of 36, one for each camp of the table.
 */
export default [
  prefab(
    "prefab/yizhu/yizhu_view",
    <Popup script="YiZhuView" title="讨伐异族">
      <sprite frame="ui/yizhu/bg_call" w={606} h={480}>
        <sprite frame="char/general/body_maogan" x={140} y={-14} w={306} h={430} />
        <SignButton sign="help" name="btnInfo" x={-258} y={-196} />
      </sprite>
      <label name="lblOpenTime" w={560} h={40} size={28} color={ink.button} align="center" />
      <TimePlate w={380} />
      <MainButton name="btnSure" text="参与讨伐" red="red" w={260} />
    </Popup>,
  ),
  prefab(
    "prefab/yizhu/yizhu_pass_view",
    <Page script="YizhuPassView" props={{ playerPrefab: asset("prefab", PLAYER) }} title="讨伐异族" bg="ui/yizhu/bg_steppe" help="btnInfo">
      <Boss />
      <sprite frame={kit("frame_tip")} x={-268} y={294} w={200} h={164}>
        <label text="阵营排行" y={56} size={24} color={ink.gold} />
        <list name="listTop" y={-20} w={180} h={108} select="none" elastic={false}>
          <node name="cell" w={180} h={36} script="YzTopItem">
            <label name="lblName" w={168} h={32} size={22} color={ink.light} align="left" />
          </node>
        </list>
      </sprite>
      <TimePlate x={-258} y={406} w={220} />
      <IconButton name="btnRank" icon={own("icon_rank")} text="排行" x={310} y={360} />
      <IconButton name="btnShowAward" icon="gift" text="排行奖励" x={310} y={232} />
      <IconButton name="btnCj" icon="star" text="成就" red="cjRed" x={310} y={104} />
      <IconButton name="btnBossInfo" icon="scroll" text="首领详情" x={-310} y={104} />
      <node name="playerNode0" x={-270} y={-262} w={180} h={280} />
      <node name="playerNode1" y={-262} w={360} h={280} />
      <node name="playerNode2" x={270} y={-262} w={180} h={280} />
      <label name="lblMore" y={-424} w={280} h={34} size={24} {...onScenery} />
      <IconButton name="btnAward" icon={own("icon_spoils")} text="讨伐奖励" x={-250} y={-486} />
      <IconButton name="btnAttrUp" icon={own("icon_drum")} text="鼓舞" x={250} y={-486} />
      <Tag name="lblCheers" x={250} y={-562} />
      <MainButton name="btnBoss" text="讨 伐" y={-496} w={260} h={96} textSize={38} />
      <label name="lblCd" y={-562} w={280} h={34} size={24} {...onScenery} />
      <ChatStrip widget={{ bottom: 12, centerX: 0 }} />
      <CampNotice />
    </Page>,
  ),
  prefab(
    PLAYER,
    <node w={166} h={130} scale={0.9} script="YzPlayerItem">
      <sprite frame={own("raider")} y={-6} />
      <node y={30} scale={0.52}>
        <Head head="spHead" />
      </node>
      <sprite frame={kit("frame_tip")} y={-56} w={166} h={32}>
        <label name="playerName" w={156} h={28} size={22} color={ink.light} align="center" />
      </sprite>
    </node>,
  ),
];
