import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";

const screen = { w: 750, h: 1340, widget: { top: 0, bottom: 0, left: 0, right: 0 } };
const blocks = [{ type: "BlockInput" }];
/** Covers any screen from wherever its middle is. */
const dark = { frame: kit("white"), w: 4000, h: 4000, color: "#120a06" };

export default [
  prefab("guide/guide_mask_view", <node {...screen} comps={blocks} />),
  prefab(
    "guide/guide_finger_view",
    <node {...screen} script="GuideFingerView">
      <mask name="guideMask" w={120} h={120} hidden>
        <sprite name="bg" {...dark} alpha={160} />
      </mask>
      <sprite name="rim" frame={kit("frame_select")} w={136} h={136} hidden />
      <skeleton name="finger" data="guide/finger" />
    </node>,
  ),
  prefab(
    "guide/guide_dialog_view",
    <node {...screen} script="GuideDialogView" comps={blocks}>
      <sprite {...dark} alpha={160} />
      <node name="speech" w={710} h={260} widget={{ bottom: 236, centerX: 0 }}>
        <sprite name="npcIcon" as="SpriteExtends" frame="guide/img_guide_npc01" x={-180} y={250} w={504} h={708} />
        <sprite name="bg" frame={kit("frame_popup")} w={710} h={260} />
        <node name="bgContent" y={4} w={620} h={132}>
          <label name="descLabel" w={620} h={132} size={28} lineHeight={42} color={ink.button} align="left" valign="top" wrap />
        </node>
        <sprite frame={kit("plate_title")} x={170} y={128} w={270} h={72}>
          <label text="大乔" font="title" size={38} color={ink.gold} />
        </sprite>
        <label name="widthLabel" text="点击任意处继续" x={214} y={-84} size={24} color={ink.chosen} hidden />
      </node>
    </node>,
  ),
];
