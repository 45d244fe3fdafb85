import type { ViewEntry } from "#core/catalogues/view_config";
import { NodeUtils } from "#core/views/node_utils";
import type { Node } from "#engine/scene/node";

/** The root of a view bears the name of its prefab. */
export const nodeNameOf = ({ path }: ViewEntry): string => path.slice(path.lastIndexOf("/") + 1);

/**
 * The page at the end of a path such as "general_view/general_team_view", from the node of a view. All but the last
 * name must be met by shown nodes, so a single name takes any view.
 */
export function followViewPath(view: Node | undefined, path: string, warn = false): Node | null {
  const names = path.split("/");
  let node = view ?? null;
  for (const [i, name] of names.slice(0, -1).entries()) {
    if (!node?.active || node.name !== name) {
      if (warn)
        console.warn(
          node?.active
            ? `未在正确页面执行对应步骤，期望页面:${name}, 当前页面是:${node.name}`
            : `未在正确页面执行对应步骤，期望页面。${name}`,
        );
      return null;
    }
    node = NodeUtils.getNodeInChild(node, names[i + 1]!);
  }
  return node;
}
