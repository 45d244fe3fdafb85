import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { RedDot } from "#core/pieces/marks";
import { Gain, StarRow } from "../pieces/general";

/** A general's card, 140 x 200. */
export default prefab(
  "common/prefab/general_item",
  <node w={140} h={200} script="GeneralItem">
    <sprite name="imgQuality" as="SpriteExtends" frame={kit("general_frame_0")} w={140} h={200} />
    <sprite name="imgGeneral" as="SpriteExtends" y={5} w={140} h={197} />
    <skeleton name="spineGeneral" as="SpineExtends" y={-87} scale={0.334} />
    <sprite name="imgClass" as="SpriteExtends" x={-50} y={80} w={36} h={36} />
    <sprite name="imgCamp" as="SpriteExtends" x={50} y={80} w={36} h={36} />
    <node name="nodeName" y={-70} w={128} h={60}>
      <sprite frame={kit("frame_shade")} y={-4} w={128} h={52} />
      <sprite name="imgNameFrame" as="SpriteExtends" y={-16} w={140} h={42} />
      <label name="lblName" y={-14} size={22} color="#ffffff" outlineColor={ink.outline} outlineWidth={3} w={124} h={30} align="center" />
      <StarRow name="starNode" y={12} size={21} hidden />
    </node>
    <button name="btnClick" w={140} h={200} zoom={1} />
    <RedDot x={60} y={90} />
    <Gain w={136} />
  </node>,
);
