import "#engine/scene/metadata";
import type { Component, ComponentClass } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";

/** One bound property: its name is the name of its node. */
export interface BoundNode {
  propertyName: string;
  /** Absent: the property receives the node itself. */
  type?: ComponentClass;
}

type Notes = { childNodes?: Map<string, BoundNode> };

/** What the decorator asks of the property it marks: that it can hold what is found. */
interface Bindable<T> {
  readonly name: string | symbol;
  readonly metadata: object;
  readonly access: { readonly set: (object: any, value: T) => void };
}

/**
 * Has a component's property receive, before the component loads, the node of its prefab that bears the property's name,
 * or with a class that node's component: `@BindView(Label) lblTitle!: Label; @BindView() nodeTop!: Node;`
 */
export function BindView(type?: typeof Node): (_: undefined, property: Bindable<Node>) => void;
export function BindView<T extends Component>(
  type: ComponentClass<T>,
  ...more: ComponentClass[]
): (_: undefined, property: Bindable<T>) => void;
export function BindView(type?: typeof Node | ComponentClass) {
  return (_: undefined, { name, metadata }: Bindable<never>): void => {
    const notes = metadata as Notes;
    // A class begins with what its ancestors bind.
    if (!Object.hasOwn(notes, "childNodes")) notes.childNodes = new Map(notes.childNodes);
    const propertyName = String(name);
    notes.childNodes!.set(propertyName, { propertyName, type: isComponent(type) ? type : undefined });
  };
}

function isComponent(type: typeof Node | ComponentClass | undefined): type is ComponentClass {
  return type !== undefined && "executionOrder" in type;
}

/** The bound properties of a component's class and its ancestors, by name. */
export function childNodesOf(component: Component): ReadonlyMap<string, BoundNode> | undefined {
  return (component.constructor as { [Symbol.metadata]?: Notes })[Symbol.metadata]?.childNodes;
}
