import { prefab } from "../../../content/prefab";
import { ink, kit } from "../../core/pieces/art";
import { MainButton } from "../../core/pieces/buttons";
import { Popup } from "../../core/pieces/frames";
import { ItemCell } from "../../core/pieces/items";
import { Divider } from "./pieces";

export default [
  prefab(
    "common/prefab/item_get_gain",
    <Popup script="ItemGetGain" gap={16} padding={[52, 40, 40, 40]}>
      <label name="vName" w={600} h={44} size={28} color={ink.title} align="center" />
      <Divider />
      <list name="list" w={606} h={440} select="none">
        <node name="cell" w={606} h={108} script="GainItem">
          <sprite name="bgIcon" as="SpriteExtends" x={-252} w={76} h={76} />
          <label name="vName" x={-196} ax={0} w={320} h={40} size={26} color={ink.body} align="left" />
          <MainButton small name="btnGo" text="前 往" x={222} />
          <sprite name="line" frame={kit("line")} y={-54} w={590} />
        </node>
      </list>
    </Popup>,
  ),
  prefab(
    "prefab/bag/item_resource_view",
    <Popup script="ItemResourceView" frame="bg" title="获取途径">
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
          <label name="nameLabel" text="其他途径" x={-280} y={22} ax={0} w={240} h={40} size={28} color={ink.title} align="left" />
          <label name="desLabel" text="敬请期待" x={-280} y={-22} ax={0} w={400} h={34} size={22} color={ink.body} align="left" />
          <sprite name="imgRecommend" frame={kit("plate_name")} x={56} y={26} w={96} h={50} hidden>
            <label name="lblRecommend" text="推 荐" size={20} color={ink.gold} />
          </sprite>
          <MainButton small name="btnGo" text="前 往" x={218} />
        </node>
      </list>
    </Popup>,
  ),
];
