import type { Child } from "#content/jsx/types";
import { ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { Frame } from "#core/pieces/frames";
import { CountBadge, EmptyHint, RedDot } from "#core/pieces/marks";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

export const outlined = { color: "#ffffff", outlineColor: ink.outline, outlineWidth: 2 };

interface PageProps {
  script: string;
  title: string;
  /** The name under which the view binds its `CommonPopupBg1`. */
  frame: string;
  children?: Child;
}

/** A scene under a bar with the frame's title and close button and the rules' "btnTips", for an `ArenaPage`. The bar takes 100 units. */
export const ScenePage = ({ script, title, frame, children }: PageProps) => (
  <node w={750} h={1340} widget={screen} script={script}>
    <sprite frame="main_scene/ui/bg_dark" w={750} h={1624} />
    <node name="viewNode" w={750} h={1340} widget={screen}>
      {children}
      <sprite frame={kit("bar_top")} w={750} h={220} widget={{ top: -120, centerX: 0 }} />
      <Frame name={frame} title={title} w={710} h={64} widget={{ top: 30, centerX: 0 }} />
      <SignButton sign="help" name="btnTips" widget={{ top: 20, left: 16 }} />
    </node>
  </node>
);

/** Two tabs of brush lettering, bound as the list "itemTap" of `FightTypeTapItem`. */
export const PictureTabs = () => (
  <sprite frame={kit("frame_tip")} w={500} h={76}>
    <sprite frame={kit("line_v")} h={44} />
    <list name="itemTap" w={480} h={76} direction="horizontal" elastic={false} repeatSelect>
      <button name="tab" w={240} h={76} zoom={1} script="FightTypeTapItem" props={{ selectedMode: 1, selectedFlag: ref("choose") }}>
        <sprite name="choose" frame={kit("plate_name")} w={236} h={68} hidden />
        <sprite name="typeImg" as="SpriteExtends" w={200} h={52} />
        <label name="titleName" size={26} hidden />
        <RedDot x={96} y={20} />
        <CountBadge />
      </button>
    </list>
  </sprite>
);

/** A list of reports, whose cell is the child, with "nodeEmpty" in its place. */
export const ReportList = ({ name = "list", empty, children }: { name?: string; empty: string; children?: Child }) => (
  <node w={606} h={820}>
    <list name={name} w={606} h={820} gap={8} select="none">
      {children}
    </list>
    <EmptyHint text={empty} />
  </node>
);
