/*
 * Lays out the treasure window and its two pages. Both pages are 606 x 640, the size of nodePanel,
 * where TreasureMainView places them. Node names must stay equal to the fields that the scripts
 * bind, such as itemTap, list and lblTimes.
 */
import { asset, prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";

/**
 * The two tabs fill the bar: 299 + 8 + 299 = 606. TreasureMainView passes the nodePrefab given
 * here to TreasureMainPto when it loads. The background added below goes in as the first child, so
 * that it is drawn beneath the frame and the tabs.
 */
const hub = (
  <Popup script="TreasureMainView" title="宝物" frame="bg" props={{ nodePrefab: asset("prefab", "prefab/treasure/treasure_common_item") }}>
    <list name="itemTap" w={606} h={64} direction="horizontal" gap={8} elastic={false}>
      <button name="tab" w={299} h={64} zoom={1} script="BagTapItem" props={{ selectedMode: 1, selectedFlag: ref("choose") }}>
        <sprite frame={kit("tab_off")} w={299} h={62} />
        <sprite name="choose" frame={kit("tab_on")} w={299} h={62} hidden />
        <label name="btnLabel" size={26} color={ink.button} w={260} h={34} align="center" />
      </button>
    </list>
    <node name="nodePanel" w={606} h={640} />
  </Popup>
);

// A page of its own, which nothing else lies behind.
hub.kids!.unshift(<sprite frame="ui/treasure/bg_treasure_house" w={750} h={1624} comps={[{ type: "BlockInput" }]} />);

/**
 * repeatSelect lets the same treasure be tapped twice in a row.
 */
const details = (
  <node w={606} h={640} script="TreasureDetailsView">
    <list name="list" w={606} h={640} columns={5} gap={12} cell="prefab/treasure/treasure_item" repeatSelect />
    <EmptyHint text="还没有宝物，去鉴宝看看吧" />
  </node>
);

/**
 * Five affairs fit without scrolling: 5 x 96 + 4 x 10 = 520 of the 552. The list ends at 44 - 276
 * = -232, above the count and the plus button at -284.
 */
const affairs = (
  <node w={606} h={640} script="TreasureAffairsView">
    <list name="list" y={44} w={606} h={552} gap={10} select="none">
      <node w={606} h={96} script="AttItem">
        <sprite frame={kit("frame_inner")} w={606} h={96} />
        <label name="attName" x={-283} ax={0} w={160} h={48} font="title" size={36} color={ink.title} align="left" />
        <label name="attNum" x={283} ax={1} w={400} h={34} size={22} color={ink.body} align="right" />
      </node>
    </list>
    <EmptyHint text="今日没有待办的政务" y={44} />
    <label name="lblTimes" x={-30} y={-284} w={260} h={36} size={26} color={ink.body} align="center" />
    <SignButton sign="plus" name="btnBuy" x={140} y={-284} />
  </node>
);

export default [
  prefab("prefab/treasure/treasure_main_view", hub),
  prefab("prefab/treasure/treasure_details_view", details),
  prefab("prefab/treasure/treasure_affairs_view", affairs),
];
