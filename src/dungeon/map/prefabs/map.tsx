/*
 * Builds three prefabs: a teammate's small head, the map page and the popup about the next area.
 * The page gets the head prefab by its path, as a prop for its script, so no teammate is laid out
 * here. `AREAS` is walked three times, and an index stands for the same area in all three: index 0
 * gives `area1`, `title_1` and the first, nameless row of `nodeTeam`. Reordering `AREAS` therefore
 * renumbers those nodes.
 */
import { asset, prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Page, Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { RedDot, SectionTitle } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { Head } from "#player/prefabs/pieces";
import { lit } from "../../prefabs/cave_pieces";
import { AREAS } from "../areas";

/** How far below its area the teammates stand. */
const MATES_BELOW = 156;

/**
 * The name hangs below the 76 high box, and at a line height of 25 its 56 units hold two wrapped
 * lines.
 */
const head = prefab(
  "prefab/dungeon/dungeon_map_teammate_head",
  <node w={104} h={76} script="DungeonMapTeammateHead">
    <node scale={0.6}>
      <Head />
    </node>
    <label name="lblName" y={-64} w={112} h={56} size={20} lineHeight={25} align="center" valign="top" wrap {...lit} />
  </node>,
);

/**
 * This stays a plain tree until the splice below has put the chart in as its second child; the
 * export wraps it after that, so keep that order. In the chart, a title lies 84 below its area and
 * its lock 84 above the title, which brings the lock back to the area's own point.
 */
const map = (
  <Page script="DungeonMapView" props={{ teamHead: asset("prefab", head.path) }} title="地宫地图" bg="ui/dungeon/bg_palace_chart">
    <sprite frame={kit("frame_tip")} w={520} h={56} widget={{ bottom: 40 }}>
      <label text="点击下一区域，查看前往的条件" size={24} color={ink.light} />
    </sprite>
  </Page>
);

// The areas keep to the picture, whatever the screen's height.
map.kids!.splice(
  1,
  0,
  <node name="chart">
    {AREAS.map((place, i) => (
      <node name={`area${i + 1}`} {...place} w={260} h={170} />
    ))}
    {AREAS.map(({ x, y }, i) => (
      <sprite name={`title_${i + 1}`} frame={kit("frame_tip")} x={x} y={y - 84} w={230} h={56}>
        <label name="lblName" font="title" size={34} color={ink.gold} />
        <sprite name="imgLock" frame={kit("lock")} y={84} w={64} h={64} />
        <RedDot x={106} y={22} />
      </sprite>
    ))}
    <node name="nodeTeam">
      {AREAS.map(({ x, y }) => (
        <node x={x} y={y - MATES_BELOW} h={76} layout={{ type: "row", gapX: 16, resize: true }} />
      ))}
    </node>
    <node name="avatar" scale={0.8}>
      <Head />
    </node>
  </node>,
);

/**
 * The mask is 12 smaller than its frame both ways, so a rim of 6 stays visible around the strip
 * cut from the tall picture. The list's 288 is two rows of 140 and their gap of 8. In a row both
 * buttons share one place, as do the item cell and the monster, so there is room for one of each
 * pair.
 */
const nextArea = (
  <Popup script="DungeonNextAreaView" title="下一区域">
    <node w={606} h={330}>
      <sprite frame={kit("frame_tip")} w={606} h={330} />
      <mask w={594} h={318}>
        <sprite name="imgMap" as="SpriteExtends" y={-20} w={600} h={1299} />
      </mask>
      <sprite frame={kit("plate_section")} y={116} w={400} h={56} />
      <label name="lblMap" y={116} font="title" size={40} color={ink.gold} />
      <sprite frame={kit("frame_tip")} y={-122} w={340} h={52} />
      <node y={-122} w={300} h={40} layout={{ type: "row", gapX: 6, resize: true }}>
        <sprite frame={symbol("power")} w={30} h={30} />
        <label text="推荐战力：" size={24} color={ink.light} />
        <label name="lblAtk" size={26} color={ink.gold} />
      </node>
    </node>
    <SectionTitle text="满足任一条件即可前往" />
    <list name="list" w={606} h={288} gap={8} select="none" elastic={false}>
      <sprite frame={art("card")} w={606} h={140} script="DungeonNextAreaItem">
        <ItemCell x={-232} size={100} />
        <sprite name="imgMonster" as="SpriteExtends" x={-232} w={116} h={116} />
        <label name="lblName" x={-164} ax={0} w={296} h={38} size={26} color={ink.button} align="left" />
        <MainButton small name="btnGo" text="进 入" red="red" x={216} />
        <SecondButton small name="btnExplore" text="去探索" x={216} />
      </sprite>
    </list>
  </Popup>
);

export default [head, prefab("prefab/dungeon/dungeon_map_view", map), prefab("prefab/dungeon/dungeon_next_area_view", nextArea)];
