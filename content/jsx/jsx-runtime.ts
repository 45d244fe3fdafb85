import type { NodeData } from "#engine/scene/prefab";
import { fail } from "../errors";
import { elements } from "./elements";
import type { Child } from "./types";

type Elements = typeof elements;

export namespace JSX {
  export type Element = NodeData;
  export interface ElementChildrenAttribute {
    children: unknown;
  }
  export interface IntrinsicAttributes {
    key?: string | number;
  }
  export type IntrinsicElements = { [Tag in keyof Elements]: Parameters<Elements[Tag]>[0] & IntrinsicAttributes };
}

/** What TSX compiles to: an element's builder or a shared piece is called with a copy of its props. */
export function jsx(type: string | ((props: never) => NodeData), props: object): NodeData {
  if (typeof type === "function") return type(props as never);
  const build = elements[type as keyof Elements] as ((props: object) => NodeData) | undefined;
  if (!build) return fail(`<${type}>`, `there is no such element: use one of ${Object.keys(elements).join(", ")}`);
  return build({ ...props });
}

export { jsx as jsxs };
export const jsxDEV = jsx;

/** `<>...</>`: several children where one is expected. */
export function Fragment({ children }: { children?: Child }): NodeData {
  return children as NodeData;
}
