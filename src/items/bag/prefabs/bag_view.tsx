/*
 * Lays out the bag: tabs above a grid of five columns, and a hint for an empty bag. Its node names
 * match the fields of BagView.
 */
import { prefab } from "#content/prefab";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { EmptyHint, RedDot } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";

const H = 896;
/**
 * The list is 896 - 76 = 820 high and sits 38 lower, so its bottom edge stays at -448.
 */
const TABS = 76;

export default prefab(
  "prefab/bag/bag_view",
  <Popup script="BagView" frame="bg" title="背包" padding={[66, 40, 36, 40]}>
    <node name="items" w={606} h={H}>
      <TabBar name="itemTap" count={2} widget={{ top: 10, centerX: 0 }} />
      <list name="itemList" w={642} y={-TABS / 2} h={H - TABS} columns={5} gap={14} padTop={14} padBottom={18} padLeft={18} padRight={18}>
        <node name="cell" w={110} h={110} script="BagItem">
          <ItemCell />
          <RedDot name="redCommon" x={46} y={46} />
        </node>
      </list>
      <EmptyHint text="背包里空空如也" />
    </node>
  </Popup>,
);
