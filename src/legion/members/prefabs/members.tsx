import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { IconButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { RedDot } from "#core/pieces/marks";
import { ROW } from "#families/pieces/parts";
import { Notice, PersonRow } from "../../prefabs/pieces";

const Header = () => (
  <sprite frame={kit("frame_tip")} w={ROW} h={160}>
    <sprite name="headImg" as="SpriteExtends" x={-230} w={120} h={120} />
    <button name="btnHead" frame={kit("btn_round_dark")} x={-194} y={-44} scale={0.85} hidden>
      <sprite frame={symbol("refresh")} w={36} h={36} />
    </button>
    <label name="lblName" x={-150} y={44} ax={0} w={230} h={42} size={32} color={ink.gold} align="left" />
    <label text="成员:" x={-150} y={2} ax={0} size={24} color={ink.quiet} />
    <label name="lblCounts" x={-86} y={2} ax={0} w={120} h={34} size={24} color={ink.light} align="left" />
    <label name="lblLv" x={-150} y={-42} ax={0} w={60} h={34} size={24} color={ink.light} align="left" />
    <Bar name="barExp" label="lblExp" x={-2} y={-42} w={170} />
    <IconButton name="btnRequest" icon="letter" text="申请" red="requestRed" x={142} hidden />
    <IconButton name="btnManager" icon="scroll" text="管理" x={244} hidden />
  </sprite>
);

const OpMenu = () => (
  <node name="opView" script="LegionOpView" w={750} h={1340} hidden>
    <node name="nodeBg" w={750} h={1800} comps={[{ type: "BlockInput" }]} />
    <node name="nodeContent" x={108} ay={1} w={244} h={100} comps={[{ type: "BlockInput" }]}>
      <sprite name="bgSp" frame={kit("frame_tip")} ay={1} w={244} h={100} />
      <list
        name="listOp"

        w={220}
        h={76}
        gap={4}
        select="none"
        elastic={false}
        hints={false}
        cell="prefab/legion/legion_op_item"
      />
    </node>
  </node>
);

const tent = (
  <Popup script="LegionInfoView" title="军团大帐" frame="comm" gap={12}>
    <Header />
    <sprite frame={kit("frame_inner")} w={ROW} h={120}>
      <Notice w={ROW - 36} h={100} />
      <RedDot name="noticeRed" x={ROW / 2 - 8} y={52} />
    </sprite>
    <list name="list" w={ROW} h={712} gap={6} select="none" cell="prefab/legion/legion_info_item" />
  </Popup>
);
tent.kids!.push(<OpMenu />);

export default [
  prefab("prefab/legion/legion_info_view", tent),
  prefab(
    "prefab/legion/legion_info_item",
    <PersonRow script="LegionInfoItem" plate="spBg">
      <sprite name="lblPos" as="SpriteExtends" x={76} w={100} h={40} />
      <sprite name="lblOnline" as="SpriteExtends" x={184} y={16} w={56} h={32} />
      <sprite name="imgOnline" frame={kit("icon_sign_online")} x={184} y={-17} w={24} h={24} />
      <label name="lblTime" x={184} y={-17} w={108} h={30} size={21} color={ink.plain} align="center" />
      <button name="btnCheck" x={266} w={72} h={88}>
        <sprite frame={kit("arrow_down")} />
      </button>
    </PersonRow>,
  ),
  prefab(
    "prefab/legion/legion_op_item",
    <node w={220} h={76} script="LegionOpItem">
      <button name="btnOp" as="SpriteExtends" frame={kit("btn_common_10")} w={220} h={76}>
        <node y={2} w={200} h={40} layout={{ type: "row", align: "center", resize: true }}>
          <sprite name="lblName" as="SpriteExtends" />
          <sprite name="lblName1" as="SpriteExtends" />
        </node>
      </button>
    </node>,
  ),
];
