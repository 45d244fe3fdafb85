import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Frame } from "#core/pieces/frames";
import { CityMap } from "#pve/layout/pieces/city_map";

const W = 606;

const General = () => (
  <node name="cell" w={130} h={190} script="VisitGeneralItem">
    <sprite name="imgHeadBg" as="SpriteExtends" y={24} w={110} h={110} />
    <sprite name="imgHead" as="SpriteExtends" y={24} w={98} h={98} />
    <sprite name="quaFrame" as="SpriteExtends" y={24} w={110} h={110} />
    <node name="typeNode" x={-38} y={62}>
      <sprite name="typeImg" as="SpriteExtends" w={36} h={36} />
    </node>
    <label
      name="lblGrade"
      x={50}
      y={-16}
      ax={1}
      w={100}
      h={30}
      size={22}
      color="#ffffff"
      outlineColor={ink.outline}
      outlineWidth={2}
      align="right"
    />
    <label name="lblName" y={-54} w={126} h={34} size={24} color={ink.body} align="center" />
  </node>
);

export default prefab(
  "prefab/player_info/visit_defence_view",
  <node w={750} h={1340} script="VisitDefenceView">
    <Frame name="comm" w={686} h={960} title="阵型" />
    <node name="pnlContent" w={646} h={920}>
      <sprite frame={kit("frame_tip")} y={80} w={W + 12} h={W + 12} />
      <mask y={80} w={W} h={W}>
        <CityMap script="VisitDefenceLayer" y={-8} scale={0.84} />
      </mask>
      <node name="generals" y={-340} w={W} h={190} script="VisitGeneralsLayer" props={{ fighterList: ref("fighterList", "List") }}>
        <list name="fighterList" w={W} h={190} direction="horizontal" gap={28} elastic={false} select="none">
          <General />
        </list>
      </node>
    </node>
  </node>,
);
