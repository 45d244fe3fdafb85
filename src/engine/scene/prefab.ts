import { findAsset, ImageAsset, PrefabAsset, SpriteAtlas } from "../assets/assets";
import { Component } from "./component";
import { Node } from "./node";

/** A component of a prefab: its registered name and its properties. */
export interface ComponentData {
  type: string;
  [property: string]: unknown;
}

/** A node of a prefab; what is absent has its default. */
export interface NodeData {
  name: string;
  x?: number;
  y?: number;
  w?: number;
  h?: number;
  /** Anchor, 0.5 by default. */
  ax?: number;
  ay?: number;
  sx?: number;
  sy?: number;
  angle?: number;
  /** 0 to 255. */
  opacity?: number;
  active?: false;
  /** On the root of a nested prefab: its file name. */
  prefab?: string;
  comps?: ComponentData[];
  kids?: NodeData[];
}

export interface PrefabData {
  /** Last segment of the path. */
  name: string;
  path: string;
  root: NodeData;
}

/** Builds a detached tree from a prefab; its hooks run when it is attached. */
export function instantiate(prefab: PrefabAsset): Node {
  return build(prefab.data.root, prefab.data.name);
}

/** Builds a detached tree from node data; tests and the showroom use it directly. */
export function build(data: NodeData, prefabName = ""): Node {
  const late: (() => void)[] = [];
  const root = make(data, prefabName, late, null);
  for (const set of late) set();
  return root;
}

function make(data: NodeData, prefabName: string, late: (() => void)[], prefabRoot: Node | null): Node {
  const node = new Node(data.name);
  const own = data.prefab ?? prefabName;
  // References of a nested prefab are meant from its own root.
  const top = data.prefab || !prefabRoot ? node : prefabRoot;
  node.prefab = own;
  if (data.ax !== undefined || data.ay !== undefined) node.setAnchor(data.ax ?? 0.5, data.ay ?? 0.5);
  if (data.w || data.h) node.setSize(data.w ?? 0, data.h ?? 0);
  if (data.x || data.y) node.setPosition(data.x ?? 0, data.y ?? 0);
  if (data.sx !== undefined || data.sy !== undefined) node.setScale(data.sx ?? 1, data.sy ?? 1);
  if (data.angle) node.angle = data.angle;
  if (data.opacity !== undefined) node.opacity = data.opacity;
  if (data.active === false) node.active = false;
  for (const kid of data.kids ?? []) node.addChild(make(kid, own, late, top));
  for (const comp of data.comps ?? []) {
    const added = node._createComponent(comp.type);
    added._source = comp;
    const made = added as unknown as Record<string, unknown>;
    for (const [key, value] of Object.entries(comp)) {
      if (key === "type") continue;
      if (!needsTree(value)) made[key] = resolve(value, top);
      else
        late.push(() => {
          made[key] = resolve(value, top);
        });
    }
  }
  return node;
}

/** References to nodes wait until the whole tree stands. */
function needsTree(value: unknown): boolean {
  if (typeof value !== "object" || value === null) return false;
  let needs = treeNeeds.get(value);
  if (needs === undefined) treeNeeds.set(value, (needs = JSON.stringify(value).includes('"$')));
  return needs;
}

const treeNeeds = new WeakMap<object, boolean>();

function resolve(value: unknown, root: Node): unknown {
  if (Array.isArray(value)) return value.map((v) => resolve(v, root));
  if (!value || typeof value !== "object") return value;
  const v = value as Record<string, unknown>;
  if (typeof v.$node === "string") return root.childByPath(v.$node);
  if (Array.isArray(v.$comp)) return root.childByPath(v.$comp[0] as string)?.getComponent(v.$comp[1] as string) ?? null;
  if (typeof v.$asset === "string") {
    const colon = v.$asset.indexOf(":");
    const asset = findAsset(v.$asset.slice(0, colon), v.$asset.slice(colon + 1));
    return asset instanceof ImageAsset ? asset.frame : asset;
  }
  if (Array.isArray(v.$frame)) {
    const atlas = findAsset("atlas", v.$frame[0] as string);
    return atlas instanceof SpriteAtlas ? atlas.getFrame(v.$frame[1] as string) : null;
  }
  return Object.fromEntries(Object.entries(v).map(([k, inner]) => [k, resolve(inner, root)]));
}

/** Copies a live node with its subtree and what its components show now; the copy is detached. */
export function clone(node: Node): Node {
  const pairs = new Map<Node | Component, Node | Component>();
  const copy = copyTree(node, pairs);
  // References inside the subtree lead to the copies.
  for (const [from, to] of pairs) {
    if (!(from instanceof Component)) continue;
    const source = from as unknown as Record<string, unknown>;
    const target = to as unknown as Record<string, unknown>;
    (to as Component)._source = from._source;
    for (const key of copiedProperties(from)) {
      const value = source[key];
      target[key] = value instanceof Node || value instanceof Component ? (pairs.get(value) ?? value) : value;
    }
  }
  return copy;
}

function copyTree(node: Node, pairs: Map<Node | Component, Node | Component>): Node {
  const copy = new Node(node.name);
  pairs.set(node, copy);
  copy.prefab = node.prefab;
  copy.setAnchor(node.anchorX, node.anchorY);
  copy.setSize(node.width, node.height);
  copy.setPosition(node.x, node.y);
  copy.setScale(node.scaleX, node.scaleY);
  copy.angle = node.angle;
  copy.opacity = node.opacity;
  copy.active = node.active;
  for (const child of node.children) copy.addChild(copyTree(child, pairs));
  for (const c of node.components) pairs.set(c, copy._createComponent(c.constructor as new () => Component));
  return copy;
}

/** Which properties a copy takes over: those a class names in its static `copied`, its ancestors' included, and all that its prefab set. */
function copiedProperties(c: Component): string[] {
  const names: string[] = Object.keys(c._source ?? {}).filter((key) => key !== "type");
  for (let type = c.constructor; type !== Component && type !== Function.prototype; type = Object.getPrototypeOf(type)) {
    if (Object.hasOwn(type, "copied")) names.unshift(...(type as unknown as { copied: string[] }).copied);
  }
  return [...new Set(names)];
}
