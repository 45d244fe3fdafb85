import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SecondButton } from "#core/pieces/buttons";
import { ItemCell } from "#core/pieces/items";
import { EmptyHint } from "#core/pieces/marks";
import { Divider, ListDialog } from "../../prefabs/pieces";

export default [
  prefab(
    "common/prefab/item_get_gain",
    <ListDialog
      script="ItemGetGain"
      frame="bgCommon"
      top={<label name="vName" w={560} h={44} size={30} color={ink.title} align="center" widget={{ top: 38, centerX: 0 }} />}
    >
      <Divider />
      <list name="list" w={606} h={440} select="none">
        <node name="cell" w={606} h={108} script="GainItem">
          <sprite name="bgIcon" as="SpriteExtends" x={-252} w={76} h={76} />
          <label name="vName" x={-196} ax={0} w={320} h={40} size={26} color={ink.body} align="left" />
          <SecondButton small name="btnGo" text="前 往" x={222} />
          <sprite name="line" frame={kit("line")} y={-54} w={590} />
        </node>
      </list>
      <EmptyHint text="暂无获取途径" />
    </ListDialog>,
  ),
  prefab(
    "prefab/bag/item_resource_view",
    <ListDialog script="ItemResourceView">
      <row gap={22} align="center">
        <ItemCell />
        <node w={470} h={110}>
          <label name="nameLabel" x={-235} y={24} ax={0} w={470} h={42} size={30} color={ink.title} align="left" />
          <label name="countsLabel" x={-235} y={-24} ax={0} w={470} h={36} size={24} color={ink.body} align="left" />
        </node>
      </row>
      <Divider />
      <list name="list" w={606} h={560} gap={10} select="none">
        <node name="cell" w={606} h={116} script="ItemResourceItem">
          <sprite frame={kit("frame_inner")} w={606} h={116} />
          <label name="nameLabel" x={-280} y={22} ax={0} w={132} h={40} size={28} color={ink.title} align="left" />
          <label name="desLabel" x={-280} y={-22} ax={0} w={400} h={34} size={24} color={ink.body} align="left" />
          <sprite name="imgRecommend" frame={kit("plate_name")} x={-96} y={24} w={96} h={50} hidden>
            <label name="lblRecommend" text="推 荐" size={20} color={ink.gold} />
          </sprite>
          <SecondButton small name="btnGo" text="前 往" x={218} />
        </node>
      </list>
    </ListDialog>,
  ),
];
