import { fail } from "#content/errors";
import { nested } from "#content/jsx/elements";
import type { ArrangeProps, Child, Common } from "#content/jsx/types";
import type { NodeData } from "#engine/scene/prefab";
import popupFrame from "../menus/prefabs/common_popup_bg1";
import windowFrame from "../menus/prefabs/window_common_bg";
import { heading, ink, kit } from "./art";
import { CloseHint } from "./marks";
import { SignButton } from "./buttons";

/** With title plate and close button this still fits the lowest screen. */
const TALLEST = 1260;

const screen = { top: 0, bottom: 0, left: 0, right: 0 };

interface FrameProps extends Common {
  /** Stands on the plate until the view sets another one. */
  title?: string;
  /** False for windows that close by another way. */
  close?: boolean;
}

/** The dialogs' frame alone, bound as `CommonPopupBg1`; it keeps touches from what lies below. */
export const Frame = ({ title = "", close = true, name = "bgCommon", ...place }: FrameProps) => {
  const frame = nested(popupFrame, { name, ...place });
  find(frame, "lblTitle").comps!.find((comp) => comp.type === "Label")!.text = title;
  if (!close) find(frame, "btnClose").active = false;
  return frame;
};

function find(node: NodeData, name: string): NodeData {
  const all = (at: NodeData): NodeData[] => [at, ...(at.kids ?? []).flatMap(all)];
  return all(node).find((below) => below.name === name)!;
}

interface ViewProps {
  /** The view's class. */
  script: string;
  props?: Record<string, unknown>;
  children?: Child;
}

interface PopupProps extends ViewProps, Pick<FrameProps, "title" | "close">, Pick<ArrangeProps, "gap" | "padding" | "justify"> {
  /** The name under which the view binds its `CommonPopupBg1`. */
  frame?: string;
  w?: number;
  /** As high as its content by default. */
  h?: number;
}

/**
 * A whole dialog: the standard frame with its title and close button, and the children in a column on the paper, 606
 * units wide. A touch beside the frame closes it. What is `free` keeps its own place.
 */
export const Popup = ({
  script,
  props,
  title,
  close,
  frame = "bgCommon",
  w = 686,
  h,
  gap = 20,
  padding = [84, 40, 46, 40],
  justify,
  children,
}: PopupProps) => {
  const panel = (
    <column name="panel" w={w} h={h} gap={gap} padding={padding} justify={justify}>
      {children}
    </column>
  );
  if (panel.h! > TALLEST)
    fail(`<Popup title="${title ?? ""}">`, `it is ${panel.h} units high, the screen has room for ${TALLEST}: let a list in it scroll`);
  panel.kids = [<Frame name={frame} title={title} close={close} w={panel.w} h={panel.h} />, ...(panel.kids ?? [])];
  return (
    <node w={750} h={1340} script={script} props={props}>
      {panel}
    </node>
  );
};

interface WindowProps extends ViewProps, Pick<ArrangeProps, "gap"> {
  /** The name under which the view binds its `WindowCommonBg`. */
  frame?: string;
  h?: number;
}

/** A reward or result window: a dark band across the screen under a title picture, with the children in a column. */
export const ResultWindow = ({ script, props, frame = "bgCommon", h, gap = 20, children }: WindowProps) => {
  const panel = (
    <column name="panel" w={750} h={h} gap={gap} padding={[84, 40, 50, 40]} justify="center">
      {children}
    </column>
  );
  panel.kids = [nested(windowFrame, { name: frame, w: 750, h: panel.h }), ...(panel.kids ?? [])];
  return (
    <node w={750} h={1340} script={script} props={props}>
      {panel}
      <CloseHint name="lblHint" y={-panel.h! / 2 - 50} />
    </node>
  );
};

/** Tabs with their screens in the standard frame, bound as `CommonMenuView`: 700 x 1120. */
export const Menu = ({ name = "menu", ...place }: Common) => (
  <nested path="common/prefab/common_menu_view" name={name} w={700} h={1120} {...place} />
);

/** A small dark panel for explanations, as high as its content, 460 units wide. */
export const Tip = ({
  script,
  props,
  w = 500,
  h,
  gap = 12,
  padding = 24,
  justify,
  children,
}: Omit<PopupProps, "title" | "close" | "frame">) => (
  <node w={750} h={1340} script={script} props={props}>
    <column
      name="panel"
      w={w}
      h={h}
      gap={gap}
      padding={padding}
      justify={justify}
      frame={kit("frame_tip")}
      comps={[{ type: "BlockInput" }]}
    >
      {children}
    </column>
  </node>
);

interface PageProps extends ViewProps {
  title: string;
  /** An image that is 1624 high, to cover the tallest screen. */
  bg?: string;
  /** The name of the button that leaves the page. */
  back?: string;
  /** The name of a help button beside the title. */
  help?: string;
}

/**
 * A whole full-screen view: background, a bar with title and way back, and the children. On a tall screen the content
 * ("viewNode") keeps clear of camera and home bar; place children from its centre, or with `widget` from its edges.
 * The bar takes the upper 110 units.
 */
export const Page = ({ script, props, title, bg = "main_scene/ui/bg_dark", back = "btnClose", help, children }: PageProps) => (
  <node w={750} h={1340} widget={screen} script={script} props={props}>
    <sprite name="imgBg" frame={bg} w={750} h={1624} />
    <node name="viewNode" w={750} h={1340} widget={screen}>
      {children}
      <sprite name="bar" frame={kit("bar_top")} w={750} h={220} widget={{ top: -120, centerX: 0 }} />
      <label
        name="lblTitle"
        comps={heading}
        text={title}
        font="title"
        size={46}
        color={ink.gold}
        w={400}
        h={64}
        align="center"
        widget={{ top: 16, centerX: 0 }}
      />
      <SignButton sign="back" name={back} widget={{ top: 8, left: 14 }} />
      {!!help && <SignButton sign="help" name={help} widget={{ top: 16, right: 18 }} />}
    </node>
  </node>
);
