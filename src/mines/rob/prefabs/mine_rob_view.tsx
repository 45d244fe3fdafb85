import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";
import { SectionTitle } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";
import { Head } from "#player/prefabs/pieces";
import { outlined } from "../../prefabs/pieces";

export default prefab(
  "prefab/mine/mine_rob_view",
  <Popup script="MineRobView" frame="bg" title="抢 夺" gap={12}>
    <list name="list" w={606} h={960} gap={6} select="none">
      <node w={606} h={196} script="MineRobItem">
        <node name="nodeHeader">
          <SectionTitle name="lblHeader" text="" />
        </node>
        <sprite name="nodeArea" frame={art("card")} w={606} h={196}>
          <Head x={-228} y={20} />
          <label name="lblGrade" x={-228} y={-64} size={22} color={ink.body} />
          <label name="lblName" x={-150} y={52} ax={0} w={186} h={38} size={28} color={ink.button} align="left" />
          <sprite name="nodeRobbing" frame={art("tag_red")} x={92} y={52} w={100} h={34}>
            <label text="抢夺中" size={22} color={ink.light} />
          </sprite>
          <SecondButton small name="btnGo" text="前 往" x={220} y={52} />
          <list name="pointList" x={68} y={-36} w={444} h={90} direction="horizontal" select="none">
            <node w={74} h={74} script="MineAvatarItem">
              <ItemCell size={68} />
              <label name="lblLv" font="level" x={31} y={-21} ax={1} size={20} {...outlined} />
            </node>
          </list>
          <label name="lblNone" text="无可抢夺的矿点" x={68} y={-36} size={24} color={ink.plain} />
        </sprite>
      </node>
    </list>
    <node w={606} h={80}>
      <MainButton name="btnRefresh" text="刷 新" />
      <label name="lblTime" x={120} ax={0} size={24} color={ink.body} hidden />
    </node>
  </Popup>,
);
