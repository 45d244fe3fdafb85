import { prefab, ref } from "../../../content/prefab";
import { ink, kit } from "../../core/pieces/art";
import { MainButton } from "../../core/pieces/buttons";
import { Popup } from "../../core/pieces/frames";
import { Stage } from "./pieces";

/** Says why there is no button: worn already, or how it is won. Both share one place. */
const Choose = ({ text }: { text: string }) => (
  <node w={606} h={80}>
    <label name="getLa" w={600} h={50} size={28} color={ink.title} align="center" hidden />
    <MainButton name="btnSure" text={text} hidden />
  </node>
);

export default [
  prefab(
    "prefab/player_info/head_change_view",
    <Popup script="HeadChangeView" title="更换形象">
      <Stage w={380} h={400} />
      <Choose text="使 用" />
      <list name="list" w={606} h={366} columns={5} gap={12} padTop={6} padBottom={6}>
        <node name="cell" w={110} h={110} script="HeadChangeItem" props={{ selectedMode: 1, selectedFlag: ref("choose") }}>
          <sprite frame={kit("item_frame_0")} w={110} h={110} />
          <sprite name="headImg" as="SpriteExtends" w={98} h={98} />
          <sprite name="lock" frame={kit("lock")} x={34} y={-34} w={36} h={36} hidden />
          <sprite name="tick" frame={kit("tick")} x={32} y={-32} w={44} h={44} hidden />
          <sprite name="choose" frame={kit("frame_select")} w={114} h={114} hidden />
        </node>
      </list>
    </Popup>,
  ),
  prefab(
    "prefab/player_info/avatar_frame_change_view",
    <Popup script="AvatarFrameChangeView" title="更换头像框" gap={30}>
      <list name="styleList" w={606} h={230} columns={3} gap={12}>
        <node name="cell" w={194} h={220} script="AvatarFrameChangeItem" props={{ selectedMode: 1, selectedFlag: ref("choose") }}>
          <sprite frame={kit("frame_inner")} w={194} h={220} />
          <sprite name="choose" frame={kit("frame_select")} w={206} h={232} hidden />
          <sprite name="spHead" as="SpriteExtends" y={20} w={104} h={104} />
          <sprite name="spHeadBg" as="SpriteExtends" y={20} w={142} h={142} />
          <sprite name="lock" frame={kit("lock")} x={56} y={-30} w={40} h={40} hidden />
          <sprite name="tick" frame={kit("tick")} x={56} y={-30} hidden />
          <label name="desc" y={-82} w={180} h={34} size={22} color={ink.body} align="center" />
        </node>
      </list>
      <Choose text="选择" />
    </Popup>,
  ),
];
