import type { ComponentData, NodeData } from "#engine/scene/prefab";
import { fail } from "../errors";
import { pictureOf } from "../pictures";
import { asset, autoNamed, picture, type PrefabSource, Ref, ref } from "../prefab";
import { fileName } from "../route";
import { arrangeGrid, arrangeLine, freeNodes } from "./arrange";
import { childrenOf, defined, makeNode } from "./node";
import type * as P from "./types";

/** Width and height of a text as far as arranging needs them; the label measures itself when it shows. */
function textSize(text: string, size: number): [number, number] {
  const lines = text.replace(/<[^>]*>/g, "").split("\n");
  const width = (line: string): number => [...line].reduce((sum, char) => sum + (char < "\u2e80" ? 0.55 : 1), 0);
  return [Math.ceil(Math.max(...lines.map(width)) * size), Math.ceil(lines.length * size * 1.3)];
}

/** The Sprite of an element; fills in the element's size from the picture where none was given. */
function spriteComp(props: P.SpriteProps): ComponentData {
  const known = props.frame ? pictureOf(props.frame) : undefined;
  const sized = props.w !== undefined || props.h !== undefined;
  const ownSize = !sized && !known && !!props.frame;
  if (known) {
    props.w ??= known.width;
    props.h ??= known.height;
  }
  return {
    type: props.as ?? "Sprite",
    frame: props.frame ? picture(props.frame) : undefined,
    mode: props.mode ?? (props.fill ? "filled" : sized && known?.borders ? "sliced" : undefined),
    fill: props.fill,
    fillStart: props.fillStart,
    fillRange: props.fillRange,
    color: props.color,
    alpha: props.alpha,
    gray: props.gray,
    raw: ownSize || undefined,
  };
}

/** A part that is either a picture, for which a child is made, or a child that is there already. */
function part(kids: NodeData[], name: string, given: string | Ref | undefined, props: P.SpriteProps): Ref | undefined {
  if (given === undefined || given instanceof Ref) return given;
  kids.push(sprite({ ...props, name, frame: given }));
  return ref(name);
}

const sprite = (props: P.SpriteProps): NodeData => {
  const own = spriteComp(props);
  return makeNode("sprite", props, [own]);
};

const optionalSprite = (props: P.SpriteProps): ComponentData[] => (props.frame || props.as ? [spriteComp(props)] : []);

function label(props: P.LabelProps): NodeData {
  const { text = "", size = 24, color, font, outlineColor, outlineWidth, align, valign, wrap, spacing } = props;
  const { lineHeight } = props;
  const overflow = props.overflow ?? (props.w === undefined ? "none" : wrap && props.h === undefined ? "height" : "shrink");
  const [w, h] = textSize(text, size);
  const own = { type: "Label", text, size, color, font, lineHeight, outlineColor, outlineWidth, align, valign, overflow, wrap, spacing };
  return makeNode("label", { ...props, w: props.w ?? w, h: props.h ?? lineHeight ?? h }, [own]);
}

function rich(props: P.RichProps): NodeData {
  const { text = "", size = 24, color, font, lineHeight, align, outlineColor, outlineWidth, maxWidth = props.w } = props;
  const own = { type: "RichText", text, size, color, font, maxWidth, lineHeight, align, outlineColor, outlineWidth };
  const [w, h] = textSize(text, size);
  return makeNode("rich", { ...props, w: props.w ?? w, h: props.h ?? h }, [own]);
}

function button(props: P.ButtonProps): NodeData {
  const own: ComponentData[] = [
    ...optionalSprite(props),
    { type: "Button", interactable: props.interactable, zoom: props.zoom, target: props.target },
  ];
  const kids = childrenOf("button", props.children);
  if (props.text !== undefined) {
    const { text, textName = "lblText", textSize: size = 30, textColor: color = "#5a2d12" } = props;
    const w = props.w === undefined ? undefined : props.w - 24;
    kids.push(label({ name: textName, text, size, color, w, h: w === undefined ? undefined : Math.ceil(size * 1.3), align: "center" }));
  }
  return makeNode("button", props, own, kids);
}

function toggle(props: P.ToggleProps): NodeData {
  const own = optionalSprite(props);
  const kids = childrenOf("toggle", props.children);
  const mark = part(kids, "mark", props.mark, { hidden: !props.checked });
  return makeNode("toggle", props, [...own, { type: "Toggle", checked: props.checked, mark }], kids);
}

function slider(props: P.SliderProps): NodeData {
  const own = optionalSprite(props);
  const kids = childrenOf("slider", props.children);
  const handle = part(kids, "handle", props.handle, {});
  return makeNode("slider", props, [...own, { type: "Slider", progress: props.progress, handle, vertical: props.vertical }], kids);
}

function edit(props: P.EditProps): NodeData {
  const { text, placeholder, maxLength, input: mode, size, color } = props;
  const own = optionalSprite({ ...props, color: undefined, as: undefined });
  return makeNode("edit", props, [...own, { type: props.as ?? "EditBox", text, placeholder, maxLength, mode, size, color }]);
}

function progress(props: P.ProgressProps): NodeData {
  const own = optionalSprite(props);
  const { vertical, reverse, inset = 0 } = props;
  const kids = childrenOf("progress", props.children);
  const length = (vertical ? props.h : props.w) ?? 0;
  const totalLength = props.totalLength ?? length - 2 * inset;
  const start = reverse ? totalLength / 2 : -totalLength / 2;
  const anchor = reverse ? 1 : 0;
  const thick = ((vertical ? props.w : props.h) ?? 0) - 2 * inset;
  const box = vertical ? { y: start, ay: anchor, w: thick, h: totalLength } : { x: start, ax: anchor, w: totalLength, h: thick };
  const bars: NodeData[] = [];
  const bar = part(bars, "bar", props.bar, box);
  return makeNode(
    "progress",
    props,
    [...own, { type: "ProgressBar", bar, totalLength, progress: props.progress, reverse, vertical }],
    [...bars, ...kids],
  );
}

/** The tree of scrolling elements: the element, its "view" that cuts, and the "content" that moves. */
function scrolling(
  element: string,
  props: P.ScrollProps | P.ListProps,
  own: ComponentData,
  size: [number, number],
  kids: NodeData[],
  sideways: boolean,
): NodeData {
  const { w, h } = props;
  if (w === undefined || h === undefined)
    fail(`<${element} name="${props.name ?? ""}">`, "a scrolling element needs a size: give it w and h");
  const start = sideways ? { ax: 0, x: -w! / 2 } : { ay: 1, y: h! / 2 };
  const content = makeNode("content", { name: "content", w: size[0], h: size[1], ...start }, [], kids);
  const view = makeNode("view", { name: "view", w, h }, [{ type: "Mask" }], [content]);
  return makeNode(element, { ...props, children: undefined }, [{ ...own, hints: props.hints, content: ref("view/content") }], [view]);
}

function scroll(props: P.ScrollProps): NodeData {
  const { horizontal = false, vertical = !horizontal, inertia, elastic } = props;
  const kids = childrenOf("scroll", props.children);
  const only = kids.length === 1 ? kids[0] : undefined;
  const w = props.contentW ?? (horizontal && only?.w ? only.w : (props.w ?? 0));
  const h = props.contentH ?? (vertical && only?.h ? only.h : (props.h ?? 0));
  // A single child is put at the start of the content; several ones are placed by hand or code.
  if (only && only.x === undefined && !vertical) only.x = (only.ax ?? 0.5) * (only.w ?? 0);
  if (only && only.y === undefined && vertical) only.y = -(1 - (only.ay ?? 0.5)) * (only.h ?? 0);
  return scrolling("scroll", props, { type: "ScrollView", horizontal, vertical, inertia, elastic }, [w, h], kids, !vertical);
}

function list(props: P.ListProps): NodeData {
  const {
    cell,
    direction = "vertical",
    columns,
    gap,
    gapX = gap,
    gapY = gap,
    padTop,
    padBottom,
    padLeft,
    padRight,
    select,
    repeatSelect,
    page,
    inertia,
    elastic,
  } = props;
  const kids = childrenOf("list", props.children);
  if (kids.length + (cell ? 1 : 0) !== 1) {
    fail(`<list name="${props.name ?? ""}">`, 'a list needs one template: one child, or cell="path of a prefab"');
  }
  const template = cell ? asset("prefab", cell) : ref(`view/content/${kids[0]!.name}`);
  const own = {
    type: props.as ?? "List",
    template,
    direction,
    columns,
    gapX,
    gapY,
    padTop,
    padBottom,
    padLeft,
    padRight,
    select,
    repeatSelect,
    page,
    inertia,
    elastic,
  };
  return scrolling("list", props, own, [props.w ?? 0, props.h ?? 0], kids, direction === "horizontal");
}

function skeleton(props: P.SkeletonProps): NodeData {
  const { data, skin, animation, loop } = props;
  return makeNode("skeleton", props, [
    { type: props.as ?? "Skeleton", data: data ? asset("skeleton", data) : undefined, skin, animation, loop },
  ]);
}

function animation(props: P.AnimationProps): NodeData {
  const { clips, defaultClip, playOnLoad } = props;
  return makeNode("animation", props, [{ type: "Animation", clips: clips.map((clip) => asset("clip", clip)), defaultClip, playOnLoad }]);
}

function arranged(element: "row" | "column" | "grid", props: P.ArrangeProps | P.GridProps): NodeData {
  const node = makeNode(element, props, props.frame ? [spriteComp({ frame: props.frame, w: props.w ?? 1 })] : []);
  if (element === "grid") arrangeGrid(node, props as P.GridProps);
  else arrangeLine(node, props, element);
  return node;
}

/** Puts a copy of another prefab into this one; names inside it are its own. */
export function nested(of: PrefabSource, props: P.NestedProps = {}): NodeData {
  return nestedElement({ ...props, of });
}

function nestedElement({ of, path = of?.path, ...props }: P.NestedProps): NodeData {
  if (!path) fail("<nested>", "nothing to nest: give it of={thePrefab} or path");
  const name = props.name ?? fileName(path!);
  const outer = makeNode("nested", { ...props, name }, of ? [] : [{ type: "$nested", path }]);
  if (!props.name) autoNamed.add(outer);
  outer.prefab = fileName(path!);
  return of ? overlay(of.root, outer) : outer;
}

/** A copy of a nested prefab's root with what the outer prefab says about its place and components. */
export function overlay(root: NodeData, outer: NodeData): NodeData {
  const copy = structuredClone(root);
  const comps = [...(copy.comps ?? []), ...(outer.comps ?? []).filter((comp) => comp.type !== "$nested")];
  const merged = defined<NodeData>({ ...copy, ...outer, comps: comps.length ? comps : undefined, kids: copy.kids });
  if (autoNamed.has(outer)) autoNamed.add(merged);
  if (freeNodes.has(outer)) freeNodes.add(merged);
  return merged;
}

/** Every element of a prefab, by tag. */
export const elements = {
  node: (props: P.Common) => makeNode("node", props),
  sprite,
  label,
  rich,
  button,
  toggle,
  slider,
  edit,
  progress,
  scroll,
  list,
  mask: (props: P.MaskProps) => makeNode("mask", props, [{ type: "Mask", shape: props.shape }]),
  graphics: (props: P.Common) => makeNode("graphics", props, [{ type: "Graphics" }]),
  block: (props: P.Common) => makeNode("block", props, [{ type: "BlockInput" }]),
  skeleton,
  animation,
  particles: (props: P.ParticlesProps) => makeNode("particles", props, [{ type: "Particles", data: asset("particle", props.data) }]),
  row: (props: P.ArrangeProps) => arranged("row", props),
  column: (props: P.ArrangeProps) => arranged("column", props),
  grid: (props: P.GridProps) => arranged("grid", props),
  nested: nestedElement,
};
