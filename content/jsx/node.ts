import type { ComponentData, NodeData } from "#engine/scene/prefab";
import { fail } from "../errors";
import { autoNamed } from "../prefab";
import { freeNodes } from "./arrange";
import type { Child, Common } from "./types";

/** Flattens fragments, lists and left-out children. */
export function childrenOf(element: string, child: Child, into: NodeData[] = []): NodeData[] {
  if (Array.isArray(child)) for (const inner of child) childrenOf(element, inner, into);
  else if (typeof child === "string" || typeof child === "number") {
    fail(`<${element}>`, `the bare text "${child}" is no child: write <label text="${child}"/>`);
  } else if (child) into.push(child);
  return into;
}

/** Drops undefined values, so that prefabs only hold what was said. */
export function defined<T extends object>(values: T): T {
  return Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined)) as T;
}

/** Builds the node of an element: its place and size, its own component, then the common ones, the script last. */
export function makeNode(element: string, props: Common, own?: ComponentData[], kids?: NodeData[]): NodeData {
  const { scale, widget, layout, script } = props;
  const [sx, sy] = Array.isArray(scale) ? scale : [scale, scale];
  const comps: ComponentData[] = (own ?? []).map((comp) => defined(comp));
  if (widget) comps.push({ type: "Widget", ...widget });
  if (layout) {
    const { type, ...rest } = layout;
    comps.push({ type: "Layout", kind: type, ...rest });
  }
  comps.push(...(props.comps ?? []));
  if (script) {
    if (props.props && "type" in props.props)
      fail(`<${element} script="${script}">`, 'a property cannot be called "type": rename it in the class');
    comps.push({ type: script, ...props.props });
  } else if (props.props) fail(`<${element} name="${props.name ?? ""}">`, 'props need a script: add script="ClassName"');
  const children = kids ?? childrenOf(element, props.children);
  const node = defined<NodeData>({
    name: props.name ?? element,
    x: props.x,
    y: props.y,
    w: props.w,
    h: props.h,
    ax: props.ax,
    ay: props.ay,
    sx,
    sy,
    angle: props.angle,
    opacity: props.opacity,
    active: props.hidden ? false : undefined,
    comps: comps.length ? comps : undefined,
    kids: children.length ? children : undefined,
  });
  if (!props.name) autoNamed.add(node);
  if (props.free) freeNodes.add(node);
  return node;
}
