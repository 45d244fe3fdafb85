/*
 * Lays out the line-up page and the screen that holds it together with the horses. What belongs to
 * a single general sits under "nodeGeneral", which GeneralTeamView switches off for an empty
 * line-up; the ways to the bag, the bonds and the atlas lie outside it and stay usable.
 */
import { prefab } from "#content/prefab";
import { kit } from "#core/pieces/art";
import { IconButton } from "#core/pieces/buttons";
import { Page } from "#core/pieces/frames";
import { EmptyHint } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { horsePanel } from "#horses/team/prefabs/horse_view";
import { ClassTabs } from "../../pieces/class_tabs";
import { CampMarks, outlined, Stage } from "../../pieces/general";
import { StarPanel } from "../../pieces/star_panel";

/**
 * Zero on all four sides stretches a node over its whole parent.
 */
const screen = { top: 0, bottom: 0, left: 0, right: 0 };

/**
 * A constant, because the page is exported as a prefab of its own and also nested in the screen
 * below. The buttons on the right step down by 130, from 430 to 40, but the last of them,
 * "btnChange", is a child of "nodeGeneral" and disappears with it, since without a general there
 * is nothing to switch.
 */
const team = prefab(
  "prefab/general/general_team_view",
  <node w={750} h={1340} script="GeneralTeamView">
    <sprite name="bgCity" as="SpriteExtends" y={312} w={750} h={1000} />
    <sprite frame={kit("frame_popup")} y={-270} w={706} h={416} />
    <EmptyHint text="暂无上阵武将" y={-270} />
    <node name="nodeGeneral">
      <Stage scale={0.8} feet={4} top={508} />
      <button name="btnBuff" x={-298} y={474} w={112} h={140}>
        <node name="campAct" y={22} />
        <sprite name="cityImg" as="SpriteExtends" y={22} w={96} h={96} />
        <CampMarks y={-44} />
        <label text="光环" y={-80} size={22} {...outlined} outlineWidth={2} />
      </button>
      <IconButton name="btnStyle" icon="crown" text="装饰" red="styleRed" x={-298} y={300} />
      <IconButton name="btnConvert" icon="scales" text="转换" red="convertRed" x={-298} y={170} hidden />
      <IconButton name="btnAgain" icon="refresh" text="重置" x={-298} y={40} hidden />
      <IconButton name="btnChange" icon="flag" text="切换" red="changeRed" x={298} y={40} />
      <StarPanel y={-272} />
    </node>
    <IconButton name="btnGeneral" icon="helmet" text="武将" red="bagRed" x={298} y={430} />
    <IconButton name="btnCollect" icon="alliance" text="羁绊" red="collectRed" x={298} y={300} />
    <IconButton name="btnAtlas" icon="book" text="图鉴" red="atlasRed" x={298} y={170} />
    <ClassTabs />
  </node>,
);

/**
 * GeneralView activates pages by their position, so a new page needs its tab at the same index.
 * The horses start hidden and are shown once their tab is accepted.
 */
export default [
  team,
  prefab(
    "prefab/general/general_view",
    <Page script="GeneralView" title="阵 容" back="btnClose1">
      {/* One page for each tab, in their order; a page has 1130 units between the two bars. */}
      <node name="pages" w={750} h={1340} widget={screen}>
        <nested of={team} name="general_team_view" />
        <nested of={horsePanel} name="horse_view" hidden />
      </node>
      <sprite frame={kit("bar_bottom")} w={750} h={140} widget={{ bottom: -46, centerX: 0 }} />
      <TabBar kind="text" count={2} w={440} widget={{ bottom: 12, centerX: 0 }} />
    </Page>,
  ),
];
