import type { Common } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Page } from "#core/pieces/frames";
import { RedDot } from "#core/pieces/marks";
import { Head } from "#player/prefabs/pieces";
import { ChatStrip } from "#families/pieces/chat_strip";
import { cave, Figure, lit } from "../../prefabs/cave_pieces";

/** Where things stand on the cave's floor, and the height of the large button. */
const [FLOOR, ACTION] = [-170, -432];

const Plate = (place: Common) => <sprite frame={kit("frame_tip")} {...place} />;

const Standing = () => (
  <node w={750} h={132} widget={{ top: 106 }}>
    <Plate w={726} h={124} />
    <node x={-296} scale={0.84}>
      <Head />
    </node>
    <sprite frame={symbol("power")} x={-212} y={24} w={34} h={34} />
    <label name="lblForce" x={-186} y={24} ax={0} size={28} color={ink.gold} />
    <label text="士气" x={-204} y={-24} size={24} color={ink.quiet} />
    <Bar name="barEnergy" label="lblEnergy" color="green" x={-52} y={-24} w={236} />
    <label name="lblScore" x={104} y={24} ax={0} w={244} h={34} size={24} color={ink.light} align="left" />
    <label name="lblRank" x={104} y={-24} ax={0} w={244} h={34} size={24} color={ink.light} align="left" />
  </node>
);

const Signs = () => (
  <node w={750} h={400} widget={{ top: 240 }}>
    <sprite frame={kit("plate_section")} y={164} w={400} h={56} />
    <label name="lblMap" y={164} font="title" size={40} color={ink.gold} />
    <Plate name="bgDesc" y={106} w={450} h={48} hidden />
    <node name="nodeDesc" y={106} w={420} h={48} layout={{ type: "row", gapX: 4, resize: true }} hidden>
      <label name="lblDesc" size={22} color={ink.light} />
      <sprite name="iconCost" as="SpriteExtends" w={40} h={40} />
      <label name="lblPrice" size={24} color={ink.gold} />
    </node>
    <IconButton name="btnMap" icon="map" text="地图" red="redMap" x={314} y={130} />
    <IconButton name="btnLog" icon="scroll" text="日志" red="redLog" x={314} y={6} />
    <IconButton name="btnAttr" icon="gem" text="道具" x={-314} y={130} />
    <button name="btnShop" x={-314} y={6} w={96} h={116} hidden>
      <sprite frame={kit("btn_round")} y={14} />
      <sprite frame={symbol("shop")} y={14} w={46} h={46} />
      <label text="行商" y={-42} size={22} {...lit} />
      <Plate x={36} y={-82} w={172} h={44} />
      <label name="lblShopTime" x={36} y={-82} w={156} h={28} size={20} color={ink.light} align="center" />
    </button>
  </node>
);

const Energy = () => (
  <node name="nodeEnergy" w={580} h={96} widget={{ bottom: 58 }} hidden>
    <Plate w={580} h={96} />
    <label name="lblCnts" x={-262} y={18} ax={0} size={26} color={ink.gold} />
    <label name="lblRecovry" x={190} y={18} ax={1} size={22} color="#b8f08a" />
    <label name="lblCost" x={-262} y={-20} ax={0} size={22} color={ink.light} />
    <SignButton sign="plus" name="btnCnt" x={240} />
  </node>
);

const page = (
  <Page script="DungeonExploreView" title="地宫探宝" help="btnTips">
    <node name="nodeExplore" hidden>
      <sprite frame={kit("shadow")} y={FLOOR - 70} w={220} h={44} />
      <Figure name="ownActor" y={FLOOR - 70} scale={0.66} />
      <Plate y={-296} w={460} h={52} />
      <label text="甬道幽深，不知前方藏着什么" y={-296} size={24} color={ink.light} />
      <button name="btnExplore" frame={cave("btn_palace_explore")} y={ACTION} w={168} h={168}>
        <label text="探索" y={-44} font="title" size={38} {...lit} />
        <RedDot name="redExplore" x={56} y={56} />
      </button>
    </node>
    <node name="nodeEvent" script="EventPanel">
      <node name="nodeFight" hidden>
        <sprite frame={kit("shadow")} y={FLOOR + 8} w={320} h={56} />
        <sprite name="imgEvent" as="SpriteExtends" y={FLOOR - 10} ay={0} />
        <Figure y={FLOOR} scale={0.72} />
      </node>
      <node name="nodeFight1" hidden>
        <Plate y={-264} w={620} h={120} />
        <node y={-264} w={600} h={100} layout={{ type: "column", gapY: 8, resize: true }}>
          <label name="lblName" font="title" size={38} w={400} h={48} color={ink.gold} align="center" />
          <label name="lblInfo" size={26} w={570} h={38} color={ink.light} align="center" />
          <Bar name="barHp" label="lblHp" color="red" w={420} />
        </node>
        <button name="btnTips1" frame={kit("btn_round")} x={262} y={-264} w={64} h={64}>
          <sprite frame={symbol("search")} w={34} h={34} />
        </button>
        <button name="btnClick" as="SpriteExtends" y={ACTION} w={168} h={168}>
          <label name="lblAction" y={-44} font="title" size={38} {...lit} />
          <RedDot name="redEvent" x={56} y={56} />
        </button>
        <SecondButton name="btnSkip" text="绕 过" x={-220} y={ACTION} w={180} />
        <SecondButton name="btnShare" text="求 助" x={220} y={ACTION} w={180} />
        <button name="btnTick" x={220} y={ACTION} w={196} h={64}>
          <Plate w={196} h={64} />
          <sprite frame={kit("tick_box")} x={-62} />
          <sprite name="tick" frame={kit("tick")} x={-60} y={4} />
          <label name="lblTick" text="跳过战斗" x={24} size={24} color={ink.light} />
        </button>
        <Plate name="bgHelping" y={ACTION} w={520} h={72} />
        <label name="lblHelping" y={ACTION} w={490} h={40} size={28} color={ink.gold} align="center" />
      </node>
    </node>
    <Standing />
    <Signs />
    <Energy />
    <ChatStrip script="DungeonChat" widget={{ bottom: 0, centerX: 0 }} />
  </Page>
);

/** The cave and its fires take the place of the page's plain ground. */
page.kids!.splice(
  0,
  1,
  <sprite name="imgMap" as="SpriteExtends" frame="ui/dungeon/bg_palace_map03" w={750} h={1624} />,
  <skeleton data="ui/dungeon/figure/fires" animation="burn" loop />,
);

export default prefab("prefab/dungeon/dungeon_explore_view", page);
