import type { Child, Common } from "#content/jsx/types";
import { ref } from "#content/prefab";
import popupFrame from "../menus/prefabs/common_popup_bg1";

interface Props {
  children?: Child;
  /** The name under which the view binds its `CommonPopupBg1`. */
  frame?: string;
  w?: number;
  gap?: number;
  /** Lies over the frame, for a view's own title. */
  top?: Child;
}

/** The standard frame around a column that grows with its texts: what is hidden at run time takes no room. */
export const GrowingPanel = ({ children, frame = "bg", w = 640, gap = 24, top }: Props) => (
  <>
    <node name="frame" w={w} h={420} comps={[{ type: "BlockInput" }, { type: "FollowHeight", target: ref("panel") }]}>
      <nested of={popupFrame} name={frame} w={w} h={420} widget={{ top: 0, bottom: 0, left: 0, right: 0 }} />
      {top}
    </node>
    <node name="panel" w={w} h={420} layout={{ type: "column", gapY: gap, padTop: 96, padBottom: 48, resize: true }}>
      {children}
    </node>
  </>
);

interface ScrollProps extends Pick<Common, "name" | "w" | "h"> {
  /** With a limit it is as high as its text, up to it. */
  most?: number;
  children?: Child;
}

/** Texts of any length in a window that scrolls. */
export const ScrollingText = ({ name = "scroll", w = 560, h = 400, most, children }: ScrollProps) => (
  <scroll name={name} w={w} h={h} comps={[{ type: "ScrollText", most }]}>
    <node name="text" w={w} h={h} ay={1} layout={{ type: "column", resize: true }}>
      {children}
    </node>
  </scroll>
);
