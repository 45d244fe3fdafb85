import { asset, prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { ExplainedRow } from "#core/pieces/attributes";
import { Board } from "#core/pieces/board";
import { SignButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";

const ROW = "prefab/general/general_att_row";

export default [
  prefab(ROW, <ExplainedRow w={284} />),
  prefab(
    "prefab/general/general_all_att",
    <node w={750} h={1340} script="GeneralAllAtt" props={{ itemPre: asset("prefab", ROW) }}>
      <Board title="属性详情" w={686} h={1120}>
        <sprite name="fightImg" as="SpriteExtends" x={-272} y={458} w={56} h={56} />
        <label name="fightName" x={-236} y={458} ax={0} w={170} h={48} font="title" size={36} color={ink.title} align="left" />
        <sprite frame={kit("plate_name")} x={92} y={458} w={280} h={62}>
          <label text="战力" x={-80} font="title" size={30} color={ink.gold} />
          <label name="warNum" x={36} w={156} h={38} size={28} color="#ffffff" align="center" />
        </sprite>
        <SignButton sign="help" name="btnInfo" x={272} y={458} />
        <list name="list" y={-52} w={606} h={930} select="none">
          <node name="cell" w={606} h={280} ay={1} script="GeneralAllAttListItem" props={{ adaptiveSize: true }}>
            <sprite name="bgContent" frame={kit("frame_inner")} y={-22} ay={1} w={606} h={240} />
            <SectionTitle name="lblName" text="基础属性" y={-22} w={420} />
            <sprite name="imgLine" frame={kit("line_v")} y={-71} ay={1} h={150} />
            <node name="attNode" y={-52} ay={1} w={584} h={192} layout={{ type: "grid", columns: 2, gapX: 16, resize: true }} />
          </node>
        </list>
      </Board>
    </node>,
  ),
  prefab(
    "prefab/general/general_att_details",
    <Popup script="GeneralAttDetails" title="属性说明">
      <node w={606} h={360}>
        <list name="list" w={606} h={360} select="none">
          <node name="cell" w={606} h={60} script="GeneralAttItem">
            <label name="strLabel" w={580} h={40} size={24} color={ink.body} align="left" />
            <sprite name="line" frame={kit("line")} y={-28} w={580} />
          </node>
        </list>
        <EmptyHint text="暂无属性说明" hidden={false} />
      </node>
    </Popup>,
  ),
];
