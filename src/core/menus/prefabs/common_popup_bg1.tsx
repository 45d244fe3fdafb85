import { prefab } from "#content/prefab";
import { heading, ink, kit } from "../../pieces/art";

const fill = { top: 0, bottom: 0, left: 0, right: 0 };
const inside = { top: 20, bottom: 20, left: 20, right: 20 };

/** The frame of dialogs at any size; layouts nest it through the piece `Popup`. */
export default prefab(
  "common/prefab/common_popup_bg1",
  <node w={686} h={906} script="CommonPopupBg1" comps={[{ type: "BlockInput" }]}>
    <sprite name="imgBg" frame={kit("frame_popup")} w={686} h={906} widget={fill} />
    <sprite name="customBg" as="SpriteExtends" mode="sliced" w={646} h={866} widget={inside} hidden />
    <sprite name="bgCoverImg" frame={kit("glow")} w={600} h={420} alpha={30} widget={{ top: 30, centerX: 0 }} />
    <sprite name="topLineCover" frame={kit("line_gold")} w={420} alpha={150} widget={{ top: 62, centerX: 0 }} />
    <sprite name="bottomLineCover" frame={kit("line_gold")} w={420} alpha={150} widget={{ bottom: 26, centerX: 0 }} />
    <node name="nodeContent" w={646} h={866} widget={inside} />
    <sprite name="nodeTitle" comps={heading} frame={kit("plate_title")} w={396} h={84} widget={{ top: -28, centerX: 0 }}>
      <label name="lblTitle" font="title" size={44} color={ink.gold} w={290} h={60} align="center" />
      <sprite name="imgTitle" as="SpriteExtends" w={290} h={60} hidden />
    </sprite>
    <node name="nodeContentTop" w={646} h={866} widget={inside} />
    <button name="btnClose" comps={heading} frame={kit("btn_close")} widget={{ top: -12, right: -8 }} />
  </node>,
);
