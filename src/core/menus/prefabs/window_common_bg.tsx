import { prefab } from "#content/prefab";
import { heading, kit } from "../../pieces/art";

/** The frame of reward and result windows: a dark band across the screen under a title picture. */
export default prefab(
  "common/prefab/window_common_bg",
  <node w={750} h={640} script="WindowCommonBg" comps={[{ type: "BlockInput" }]}>
    <sprite name="imgGlow" frame={kit("glow")} w={620} h={420} alpha={150} widget={{ top: -190, centerX: 0 }} />
    <sprite name="imgBg" frame={kit("frame_dark")} w={750} h={640} widget={{ top: 0, bottom: 0, left: -40, right: -40 }} />
    <sprite frame={kit("glow")} w={700} h={600} color="#ffb060" alpha={70} widget={{ top: 12, bottom: 12, centerX: 0 }} />
    <sprite frame="common/atlas/families:clouds" alpha={170} widget={{ bottom: 16, left: 8 }} />
    <sprite frame="common/atlas/families:clouds" scale={[-1, 1]} alpha={170} widget={{ top: 20, right: 8 }} />
    <sprite name="titleImg" comps={heading} as="SpriteExtends" w={360} h={110} widget={{ top: -80, centerX: 0 }} />
  </node>,
);
