import { NodeUtils } from "#core/views/node_utils";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { GuideDynamicNodeUtil } from "./guide_dynamic_node_util";
import type { CellInfo, GuideRow } from "./tables/guide";

/** What the search for a step's target has come to. */
export type Finding = { target: Node } | { awaitsList: true } | { failure: string };

/** Looks for the node that a row of the guide table points at, in its view. The target may be hidden. */
export function findTarget(view: Node, row: GuideRow): Finding {
  const path = row.focusNode?.split("/") ?? [];
  let index = row.listIndex ?? 0;
  const [kind, value] = (row.funName && Object.hasOwn(GuideDynamicNodeUtil, row.funName) && GuideDynamicNodeUtil[row.funName]()) || [];
  if (kind === "listIndex") index = Number(value);
  else if (value) path.push(value);

  const container = path.reduce<Node | null>((node, name) => NodeUtils.getNodeInChild(node, name), view);
  if (!container) return { failure: `节点不存在:${path.join("/")}` };
  const { listIndexByInfo, btnName } = row;
  if (listIndexByInfo) index = container.children.indexOf(showCell(container, listIndexByInfo)!) + 1 || -1;
  const focus = index ? container.children[index - 1] : container;
  if (!focus) return { awaitsList: true };
  if (!btnName) return { target: focus };

  const buttons = btnName.split("/").map((name) => NodeUtils.getNodeInChild(focus, name));
  const target = buttons.find((button) => button?.activeInHierarchy) ?? buttons.find((button) => button?.active) ?? buttons[0];
  return target ? { target } : { failure: `${focus.name}下没有按钮:${btnName}` };
}

/** The cell with this value. A list has none for what the player has scrolled away, so it goes there. */
function showCell(container: Node, info: CellInfo): Node | undefined {
  const isMeant = (cell: Node | null): boolean => !!cell && carries(cell.getComponent(ListItem), info);
  const list = container.parent?.parent?.getComponent(List);
  if (!list) return container.children.find(isMeant);
  const { scrollX, scrollY } = list;
  for (let row = 0; row < list.count; row++) {
    if (!list.cellAt(row)) list.scrollTo(row);
    const cell = list.cellAt(row);
    if (!cell || !isMeant(cell)) continue;
    const { x, y, width, height } = cell.worldRect;
    if (!list.node.containsWorld({ x: x + width / 2, y: y + height / 2 })) list.scrollTo(row);
    return list.cellAt(row)!;
  }
  list.scrollToOffset({ x: scrollX, y: scrollY });
  return undefined;
}

/** Has the cell's script the value that lies innermost in `info`, under the same keys? */
function carries(holder: unknown, info: CellInfo): boolean {
  const [key, wanted] = Object.entries(info)[0]!;
  const member = (holder as Record<string, unknown> | null)?.[key] || holder;
  if (typeof wanted === "object") return carries(member, wanted);
  return (typeof member === "string" || typeof member === "number") && `${member}` === `${wanted}`;
}
