import type { Child } from "#content/jsx/types";
import { SignButton } from "#core/pieces/buttons";
import { Menu } from "#core/pieces/frames";
import { ResourceBar } from "#core/pieces/items";
import { DrawButton } from "#families/pieces/draw_bar";

/** The room that a menu leaves to its tabs. */
export const TAB = { w: 620, h: 920 };

/** A whole screen: scenery, and the children in its middle. */
export const Place = ({ script, bg, children }: { script: string; bg: string; children?: Child }) => (
  <node w={750} h={1340} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} script={script} comps={[{ type: "BlockInput" }]}>
    <sprite frame={bg} w={750} h={1624} />
    {children}
  </node>
);

/** The screen of a `WeeklyMenuView`. */
export const WeeklyMenu = ({ children, ...place }: { script: string; bg: string; children?: Child }) => (
  <Place {...place}>
    <Menu y={-56} />
    <ResourceBar x={-252} y={592} />
    <SignButton sign="help" name="btnTips" x={318} y={592} />
    {children}
  </Place>
);

/** The two buttons of a `WeeklyBoardView`: 560 x 144. */
export const PlayButtons = ({ verb, y }: { verb: string; y: number }) => (
  <node name="nodeBtns" y={y} w={560} h={144}>
    <DrawButton name="nodeOne" text={`${verb}1次`} x={-148} names={{ button: "btnOne", free: "lblFree" }} />
    <DrawButton name="nodeMulti" text={`${verb}10次`} x={148} names={{ button: "btnMulti", free: "lblFree" }} />
  </node>
);
