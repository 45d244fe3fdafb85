import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { RedDot } from "#core/pieces/marks";
import { plated, TabPlates } from "#core/pieces/tabs";
import { art, ROW } from "#families/pieces/parts";

const [TAB, PAGE] = [ROW / 3, 328];
/** The middle and the width of what stands beside the picture. */
const [BESIDE, WIDTH] = [116, 346];

const Page = () => (
  <node w={ROW} h={PAGE} script="DungeonIntelligenceItem">
    <sprite frame={art("card")} w={ROW} h={PAGE} />
    <sprite frame={kit("frame_tip")} x={-180} w={222} h={PAGE - 24}>
      <sprite name="imgMonster" as="SpriteExtends" y={24} />
      <label name="lblTitle" y={-120} w={200} h={46} font="title" size={34} color={ink.gold} align="center" />
    </sprite>
    <label name="lblTips" x={BESIDE} y={130} w={WIDTH} h={34} size={24} color={ink.title} align="left" />
    <scroll name="itemList" x={BESIDE} y={-22} w={WIDTH + 20} h={260}>
      <node
        name="nodeItem"
        y={0}
        ay={1}
        w={WIDTH}
        h={88}
        layout={{ type: "grid", align: "start", gapX: 8, gapY: 6, padTop: 4, padBottom: 6, resize: true }}
      />
      <label name="lblDesc" y={-92} ay={1} w={WIDTH} size={24} lineHeight={32} color={ink.body} align="left" wrap />
    </scroll>
  </node>
);

export default prefab(
  "prefab/dungeon/dungeon_intelligence_view",
  <node w={750} h={1340} script="DungeonIntelligenceView" props={{ itemBase: asset("prefab", "common/prefab/item_base") }}>
    <Board title="地宫情报" w={686} h={1140}>
      <list name="tapList" y={456} w={ROW} h={64} direction="horizontal" elastic={false}>
        <button name="tab" w={TAB} h={64} zoom={1} script="DungeonIntelligenceTap" props={plated}>
          <TabPlates w={TAB} />
          <label name="titleName" w={TAB - 20} h={36} size={26} color={ink.plain} align="center" />
          <sprite name="line" frame={kit("line_v")} x={TAB / 2} h={36} />
          <RedDot x={TAB / 2 - 16} y={20} />
        </button>
      </list>
      <list name="list" y={-56} w={ROW} h={936} gap={8} select="none">
        <Page />
      </list>
    </Board>
  </node>,
);
