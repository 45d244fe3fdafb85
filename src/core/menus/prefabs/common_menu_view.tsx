import { nested } from "#content/jsx/elements";
import { prefab } from "#content/prefab";
import { heading, ink, kit } from "../../pieces/art";
import { Frame } from "../../pieces/frames";
import { RedDot } from "../../pieces/marks";
import { plated, TabPlates } from "../../pieces/tabs";

const W = 700;
const H = 1120;

/** The title tab alone, for lists that aren't a menu. */
export const gameTap = prefab(
  "common/prefab/common_game_tap",
  <node w={160} h={64} script="CommonGameTap">
    <label name="titleName" size={28} color={ink.plain} w={148} h={40} align="center" widget={{ left: 6, right: 6 }} />
    <sprite name="line" frame={kit("line_v")} h={36} widget={{ right: -1 }} />
    <RedDot widget={{ top: 1, right: 6 }} />
  </node>,
);

/** Tabs above the screens that they open, in the standard frame; layouts nest it through the piece `Menu`. */
export default [
  gameTap,
  prefab(
    "common/prefab/common_menu_view",
    <node w={W} h={H} script="CommonMenuView">
      <Frame close={false} w={W} h={H} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} />
      <sprite name="iconTitle" comps={heading} as="SpriteExtends" w={290} h={60} widget={{ top: -16, centerX: 0 }} />
      <list name="itemTap" w={616} h={64} direction="horizontal" elastic={false} widget={{ top: 76, centerX: 0 }}>
        <button name="tap" w={160} h={64} zoom={1} script="CommonMenuTap" props={plated}>
          <TabPlates w={160} />
          {nested(gameTap, { name: "gameTap" })}
        </button>
      </list>
      <node name="nodeContent" w={620} h={920} widget={{ top: 156, bottom: 36, left: 40, right: 40 }} />
      <button name="btnClose1" comps={heading} frame={kit("btn_close")} widget={{ top: -12, right: -8 }} />
    </node>,
  ),
];
