import type { ComponentData, NodeData } from "#engine/scene/prefab";
import { ContentError, sourceLines } from "./errors";
import { fileName } from "./route";

/** A prefab as its source declares it; `place` is the source line, for messages. */
export interface PrefabSource {
  kind: "prefab";
  type: "prefab" | "scene";
  path: string;
  root: NodeData;
  place: string;
}

/** A reference to a node below the element that bears it, by name or path; `prefab()` turns it into a full path. */
export class Ref {
  constructor(
    readonly target: string,
    readonly component?: string,
  ) {}
  toJSON(): never {
    throw new ContentError(`ref("${this.target}") stands outside a prefab: use it in the props of an element`);
  }
}

/** For script props: the node (or with a name its component) called `target` below the element, else in the prefab. */
export function ref(target: string, component?: string): Ref {
  return new Ref(target, component);
}

/** For script props: an asset, `asset("prefab", "common/prefab/item_icon")`. */
export function asset(type: string, path: string): { $asset: string } {
  return { $asset: `${type}:${path}` };
}

/** For script props: a picture, "common/atlas/common:btn_main" for a frame of an atlas, else an image's path. */
export function picture(frame: string): { $frame: [string, string] } | { $asset: string } {
  const colon = frame.indexOf(":");
  return colon < 0 ? asset("image", frame) : { $frame: [frame.slice(0, colon), frame.slice(colon + 1)] };
}

/** Declares a prefab: `export default prefab("common/prefab/sure_tip_view", <node .../>)`. */
export function prefab(path: string, root: NodeData): PrefabSource {
  const place = sourceLines();
  const complain = (what: string): never => {
    throw new ContentError(`${place || "prefab"}: "${path}": ${what}`);
  };
  if (Array.isArray(root) || !root?.name) complain("a prefab needs one root element: wrap its parts in a <node>");
  if (root.prefab) root = { name: fileName(path), kids: [root] };
  if (autoNamed.has(root)) root.name = fileName(path);
  nameTwins(root);
  resolveRefs(root, root, [], complain);
  return { kind: "prefab", type: "prefab", path, root, place };
}

/** Declares a scene: `export default scene("main_scene/scene_main", <node name="scene_main">...</node>)`. */
export function scene(path: string, root: NodeData): PrefabSource {
  return { ...prefab(path, root), type: "scene" };
}

/** Names the build gave itself ("row") are made unique among siblings, so that paths lead to one node. */
function nameTwins(node: NodeData): void {
  const taken = new Set(node.kids?.map((kid) => kid.name));
  const seen = new Set<string>();
  for (const kid of node.kids ?? []) {
    if (seen.has(kid.name) && autoNamed.has(kid)) {
      let number = 2;
      while (taken.has(`${kid.name}${number}`)) number++;
      kid.name += number;
      taken.add(kid.name);
    }
    seen.add(kid.name);
    if (!kid.prefab) nameTwins(kid);
  }
}

/** Nodes whose element had no name. */
export const autoNamed = new WeakSet<NodeData>();

function resolveRefs(root: NodeData, node: NodeData, path: string[], complain: (what: string) => never): void {
  const resolve = (value: unknown): unknown => {
    if (value instanceof Ref) {
      const below = find(node, value.target.split("/"));
      const found = below ? [...path, ...below] : find(root, value.target.split("/"));
      if (!found) complain(`<${node.name}> refers to "${value.target}", which the prefab lacks: name a node so`);
      const full = found!.join("/");
      if (!leadsTo(root, found!)) complain(`two siblings on the way "${full}" bear one name: rename one of them`);
      return value.component ? { $comp: [full, value.component] } : { $node: full };
    }
    if (Array.isArray(value)) return value.map(resolve);
    if (value && typeof value === "object") {
      return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, resolve(inner)]));
    }
    return value;
  };
  if (node.comps) node.comps = node.comps.map((comp) => resolve(comp) as ComponentData);
  for (const kid of node.kids ?? []) if (!kid.prefab) resolveRefs(root, kid, [...path, kid.name], complain);
}

/** The path from `node` to the first node below it that the wanted path ends at; nested prefabs match as a whole. */
function find(node: NodeData, wanted: string[]): string[] | undefined {
  if (wanted[0] === "") return [];
  for (const kid of node.kids ?? []) {
    if (kid.name === wanted[0]) {
      const rest = wanted.length > 1 ? find(kid, wanted.slice(1)) : [];
      if (rest) return [kid.name, ...rest];
    }
    const deeper = kid.prefab ? undefined : find(kid, wanted);
    if (deeper) return [kid.name, ...deeper];
  }
  return undefined;
}

/** False when an earlier sibling of the same name would catch the path. */
function leadsTo(root: NodeData, path: string[]): boolean {
  let node = root;
  for (const name of path) {
    const named = node.kids?.filter((kid) => kid.name === name) ?? [];
    if (named.length !== 1) return false;
    node = named[0]!;
  }
  return true;
}
