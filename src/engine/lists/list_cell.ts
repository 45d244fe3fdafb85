import { PrefabAsset } from "../assets/assets";
import type { Vec2 } from "../scene/geometry";
import type { List } from "./list";
import type { Node } from "../scene/node";
import { clone, instantiate } from "../scene/prefab";
import { ScrollView } from "./scroll_view";

/** What a list writes on the component of a cell's node that has a `listId`. */
export interface ListCell {
  ownerList: List;
  /** The cell's index in the list. */
  listId: number;
  selected: boolean;
  /** Called once per cell, before it is rendered for the first time. */
  _registerEvent?(): void;
}

/** What cells are made from: a node that is copied, or a prefab. */
export type CellTemplate = Node | PrefabAsset;

/** One cell with what the list has to remember about it. */
export interface Cell {
  node: Node;
  template: CellTemplate;
  index: number;
  /** The template's own scale, which counts for the cell's size; later scaling is decoration. */
  scale: Vec2;
  /** Where the list put it last: code may move it from there. */
  at: Vec2 | null;
  /** The drawing round it was last rendered in. */
  round: number;
  /** What scrolls inside the cell starts anew with each row. */
  inner: ScrollView[];
  registered: boolean;
  tappable: boolean;
}

/** A new cell; it is not in the scene yet. */
export function makeCell(template: CellTemplate): Cell {
  const node = template instanceof PrefabAsset ? instantiate(template) : clone(template);
  node.active = true;
  const scale = { x: Math.abs(node.scaleX), y: Math.abs(node.scaleY) };
  const inner = node.getComponentsInChildren(ScrollView);
  return { node, template, index: -1, scale, at: null, round: -1, inner, registered: false, tappable: false };
}

/** The component of a cell that wants to know its list and row. */
export function listCell(node: Node): ListCell | undefined {
  return node.components.find((c) => "listId" in c) as unknown as ListCell | undefined;
}

export function templateSize(template: CellTemplate): Vec2 {
  if (template instanceof PrefabAsset) {
    const { w = 0, h = 0, sx = 1, sy = 1 } = template.data.root;
    return { x: w * Math.abs(sx), y: h * Math.abs(sy) };
  }
  return { x: template.width * Math.abs(template.scaleX), y: template.height * Math.abs(template.scaleY) };
}

/** Template nodes that lists took out of their content; copies of a list share the original's. */
const users = new Map<Node, number>();

/**
 * Keeps a prefab alive, and takes a template that lies in the list's own tree out of it; true when the list has to
 * release it in the end. Any other node belongs to whoever made it.
 */
export function keepTemplate(template: CellTemplate, list: Node): boolean {
  if (template instanceof PrefabAsset) template.addRef();
  else if (list.isAncestorOf(template)) {
    template.removeFromParent();
    users.set(template, 1);
  } else if (users.has(template)) users.set(template, users.get(template)! + 1);
  else return false;
  return true;
}

export function releaseTemplate(template: CellTemplate): void {
  if (template instanceof PrefabAsset) {
    template.decRef();
    return;
  }
  const left = (users.get(template) ?? 1) - 1;
  if (left > 0) users.set(template, left);
  else {
    users.delete(template);
    template.destroy();
  }
}
