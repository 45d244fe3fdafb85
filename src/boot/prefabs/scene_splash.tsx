import { ref, scene } from "#content/prefab";
import { ink } from "#core/pieces/art";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };
const outlined = { color: ink.light, outlineColor: ink.outline, outlineWidth: 4 };

/** The first picture of the game, the same as behind the login, so that one leads into the other. */
export default scene(
  "main/scene_splash",
  <node
    name="scene_splash"
    w={750}
    h={1340}
    widget={screen}
    script="Splash"
    props={{
      loadingBar: ref("loadingBar", "ProgressBar"),
      lblStatus: ref("lblStatus", "Label"),
      lblPercent: ref("lblPercent", "Label"),
      lblStep: ref("lblStep", "Label"),
      lblVersion: ref("lblVersion", "Label"),
    }}
  >
    <sprite name="bg" frame="main_scene/ui/bg_login" w={750} h={1624}>
      <sprite frame="main_scene/ui/img_title" y={477} />
    </sprite>
    <label name="lblStatus" text="" size={26} {...outlined} w={680} align="center" wrap widget={{ bottom: 104, centerX: 0 }} />
    <progress
      name="loadingBar"
      w={560}
      h={26}
      frame="main/atlas/boot:bar_bg"
      bar="main/atlas/boot:bar_fill"
      inset={4}
      progress={0}
      widget={{ bottom: 64, centerX: 0 }}
    />
    <label name="lblPercent" text="" size={22} {...outlined} w={300} h={30} align="center" widget={{ bottom: 28, centerX: 0 }} hidden />
    <label name="lblVersion" text="" size={20} {...outlined} ax={0} w={200} h={28} align="left" widget={{ bottom: 14, left: 16 }} hidden />
    <label
      name="lblStep"
      text="(S00)"
      size={20}
      {...outlined}
      ax={1}
      w={200}
      h={28}
      align="right"
      widget={{ bottom: 14, right: 16 }}
      hidden
    />
  </node>,
);
