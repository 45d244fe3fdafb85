import { NodeUtils } from "#core/views/node_utils";
import { ListItem } from "#core/widgets/list_item";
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
  if (listIndexByInfo) index = container.children.findIndex((cell) => carries(cell.getComponent(ListItem), listIndexByInfo)) + 1 || -1;
  const focus = index ? container.children[index - 1] : container;
  if (!focus) return { awaitsList: true };
  if (!btnName) return { target: focus };

  const buttons = btnName.split("/").map((name) => NodeUtils.getNodeInChild(focus, name));
  const target = buttons.find((button) => button?.activeInHierarchy) ?? buttons.find((button) => button?.active) ?? buttons[0];
  return target ? { target } : { failure: `${focus.name}下没有按钮:${btnName}` };
}

/** Has the cell's script the value that lies innermost in `info`, under the same keys? */
function carries(holder: unknown, info: CellInfo): boolean {
  const [key, wanted] = Object.entries(info)[0]!;
  const member = (holder as Record<string, unknown> | null)?.[key] || holder;
  if (typeof wanted === "object") return carries(member, wanted);
  return (typeof member === "string" || typeof member === "number") && `${member}` === `${wanted}`;
}
