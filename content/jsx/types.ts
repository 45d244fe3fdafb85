import type { ComponentData, NodeData } from "#engine/scene/prefab";
import type { PrefabSource, Ref } from "../prefab";

export type Child = NodeData | Child[] | false | null | undefined;

/** Props of every element. Lengths in design units, y upwards, angles counter-clockwise. */
export interface Common {
  name?: string;
  x?: number;
  y?: number;
  w?: number;
  h?: number;
  /** Anchor 0..1, 0.5 by default; `ax={0}` keeps the left edge in place. */
  ax?: number;
  ay?: number;
  /** One factor, or one for each axis. */
  scale?: number | [number, number];
  angle?: number;
  /** 0..255 */
  opacity?: number;
  /** The node starts inactive. */
  hidden?: boolean;
  /** Inside a row, column or grid: keeps its own place and takes no room (backgrounds, badges). */
  free?: boolean;
  /** Registered name of the script component: "BagView". */
  script?: string;
  /** Its properties; `ref("btnOk")`, `ref("list", "List")`, `asset(type, path)` and `picture(frame)` refer to things. */
  props?: Record<string, unknown>;
  /** Distances to the parent's edges or centre that hold on every screen size. */
  widget?: { top?: number; bottom?: number; left?: number; right?: number; centerX?: number; centerY?: number };
  /** Arrangement at run time, for children that come and go. */
  layout?: LayoutProps;
  /** Further components as they stand in the prefab. */
  comps?: ComponentData[];
  children?: Child;
}

export interface LayoutProps {
  type: "row" | "column" | "grid";
  gapX?: number;
  gapY?: number;
  padTop?: number;
  padBottom?: number;
  padLeft?: number;
  padRight?: number;
  /** The node takes the size of its content. */
  resize?: boolean;
  columns?: number;
  align?: string;
}

export interface SpriteProps extends Common {
  /** "common/atlas/common:btn_main" for a frame, "main_scene/ui/bg_sky" for an image, nothing for code to fill. */
  frame?: string;
  /** Sliced by itself when the picture has borders and the element a size. */
  mode?: "simple" | "sliced" | "tiled" | "filled";
  fill?: "horizontal" | "vertical" | "radial";
  fillStart?: number;
  fillRange?: number;
  color?: string;
  alpha?: number;
  gray?: boolean;
  /** Another component of the kind: "SpriteExtends". */
  as?: string;
}

interface TextProps {
  text?: string;
  size?: number;
  color?: string;
  font?: "text" | "title" | "number" | "level";
  lineHeight?: number;
  outlineColor?: string;
  outlineWidth?: number;
  align?: "left" | "center" | "right";
}

export interface LabelProps extends Common, TextProps {
  valign?: "top" | "center" | "bottom";
  /** Without a width "none" (the node takes the text's size), with `wrap` and no height "height", else "shrink". */
  overflow?: "none" | "clamp" | "shrink" | "height";
  wrap?: boolean;
  spacing?: number;
}

export interface RichProps extends Common, TextProps {
  /** Where lines break; the element's width by default. */
  maxWidth?: number;
}

export interface ButtonProps extends SpriteProps {
  interactable?: boolean;
  zoom?: number;
  target?: Ref;
  /** Writes this text on the button, in a child label named `textName` ("lblText" by default). */
  text?: string;
  textName?: string;
  textSize?: number;
  textColor?: string;
}

export interface ToggleProps extends SpriteProps {
  checked?: boolean;
  /** The picture shown while it is on (child "mark"), or the child that already is that. */
  mark?: string | Ref;
}

export interface SliderProps extends SpriteProps {
  progress?: number;
  vertical?: boolean;
  /** The knob's picture (child "handle"), or the child that already is that. */
  handle?: string | Ref;
}

export interface EditProps extends SpriteProps {
  text?: string;
  placeholder?: string;
  maxLength?: number;
  input?: "any" | "number" | "password" | "multiline";
  size?: number;
}

export interface ProgressProps extends SpriteProps {
  /** The bar's picture (child "bar"), or the child that already is that. */
  bar: string | Ref;
  /** Length at 1; by default the element's width or height less twice the `inset`. */
  totalLength?: number;
  inset?: number;
  progress?: number;
  reverse?: boolean;
  vertical?: boolean;
}

export interface ScrollProps extends Common {
  horizontal?: boolean;
  vertical?: boolean;
  inertia?: boolean;
  elastic?: boolean;
  /** False where the screen has a sign of its own that there is more, or where it is a map. */
  hints?: boolean;
  /** Size of the scrolled content; by default that of its only child or of the view. */
  contentW?: number;
  contentH?: number;
}

export interface ListProps extends Common {
  /** A prefab's path for the cells; otherwise the element's only child is the template. */
  cell?: string;
  direction?: "vertical" | "horizontal";
  /** Cells side by side; 0 is as many as fit. */
  columns?: number;
  gap?: number;
  gapX?: number;
  gapY?: number;
  padTop?: number;
  padBottom?: number;
  padLeft?: number;
  padRight?: number;
  select?: "auto" | "none" | "single";
  repeatSelect?: boolean;
  page?: boolean;
  inertia?: boolean;
  elastic?: boolean;
  /** False where the screen has a sign of its own that there is more, or where it is a map. */
  hints?: boolean;
  /** Another component of the kind. */
  as?: string;
}

export interface MaskProps extends Common {
  shape?: "rect" | "ellipse";
}

export interface SkeletonProps extends Common {
  /** Path of the figure's data. */
  data?: string;
  skin?: string;
  animation?: string;
  loop?: boolean;
  /** Another component of the kind: "SpineExtends". */
  as?: string;
}

export interface AnimationProps extends Common {
  clips: string[];
  defaultClip?: string;
  playOnLoad?: boolean;
}

export interface ParticlesProps extends Common {
  data: string;
}

/** `<nested of={itemIcon} name="item"/>`, or by path when the other prefab imports this one; then give w and h. */
export interface NestedProps extends Omit<Common, "children" | "layout" | "script" | "props"> {
  of?: PrefabSource;
  path?: string;
}

export interface ArrangeProps extends Common {
  gap?: number;
  /** All round, [vertical, horizontal] or [top, right, bottom, left]. */
  padding?: number | [number, number] | [number, number, number, number];
  /** Across: rows start at the top, columns at the left. */
  align?: "start" | "center" | "end";
  /** Along, when the element is given more room than its children need. */
  justify?: "start" | "center" | "end" | "between" | "around";
  /** A background picture. */
  frame?: string;
}

export interface GridProps extends ArrangeProps {
  columns: number;
  gapX?: number;
  gapY?: number;
}
