import { type BoundNode, childNodesOf } from "#core/views/bind_view";
import { type Component, type ComponentClass, componentClass, nameOfComponent } from "#engine/scene/component";
import type { NodeData } from "#engine/scene/prefab";
import { ViewConfig } from "#core/catalogues/view_config";
import type { Project } from "../checks";

function boundNames(script: string): BoundNode[] {
  const type = componentClass(script);
  return type ? [...(childNodesOf(type.prototype as Component)?.values() ?? [])] : [];
}

/** A list has taken its template away when the screen around it is bound. */
const hasTemplate = (node: NodeData): boolean =>
  !!node.comps?.some(({ template }) => !!template && typeof template === "object" && "$node" in template);

/** The first node of the name, searched as binding does it: nested prefabs match as a whole. */
function find(node: NodeData, name: string, top = true): NodeData | undefined {
  if (node.name === name) return node;
  if (!top && (node.prefab || hasTemplate(node))) return undefined;
  for (const kid of node.kids ?? []) {
    const found = find(kid, name, false);
    if (found) return found;
  }
  return undefined;
}

const isA = (type: ComponentClass | undefined, base: object): boolean =>
  type === base || (!!type && Object.prototype.isPrototypeOf.call(base, type));

/** Every property marked with BindView has its node, with the component that it asks for. */
export function checkBindings({ prefabs }: Project): string[] {
  const messages: string[] = [];
  const scripts = new Map(Object.values(ViewConfig).map((entry) => [entry.path as string, entry.tsScript]));
  for (const { path, place, root } of prefabs) {
    const check = (node: NodeData, script: string): void => {
      for (const { propertyName: name, type } of boundNames(script)) {
        const target = find(node, name);
        if (!target) messages.push(`${place}: "${path}" has no node "${name}", which ${script} binds: name a node so`);
        else if (type && !target.comps?.some((comp) => isA(componentClass(comp.type), type))) {
          messages.push(
            `${place}: the node "${name}" of "${path}" has no ${nameOfComponent(type)}, which ${script} binds: use the element for it`,
          );
        }
      }
    };
    const visit = (node: NodeData): void => {
      for (const { type } of node.comps ?? []) check(node, type);
      // A nested prefab is checked where it is declared.
      for (const kid of node.kids ?? []) if (!kid.prefab) visit(kid);
    };
    visit(root);
    // The view manager adds the class of the catalogue to prefabs that lack it.
    const script = scripts.get(path);
    if (script && !root.comps?.some((comp) => comp.type === script)) check(root, script);
  }
  return messages;
}
