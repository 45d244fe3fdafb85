import { parseNumbers } from "#core/data/json";
import { Tools } from "#core/data/tools";
import { AttItem } from "#core/widgets/att_item";
import type { Node } from "#engine/scene/node";
import type { GeneralPropertyRecord } from "../schema";
import type { BuffAttRow } from "./tables/att_buff";

/** By the server's names of the attributes. */
export type AttributeValues = Partial<Record<string, number>>;

export const valuesOf = (property: GeneralPropertyRecord | undefined): AttributeValues => parseNumbers(property?.extra);

/** Cut, not rounded; the hair that is added keeps 1.15 from becoming 1.14. */
export const twoDecimals = (value: number): number => Math.floor(value * 100 + 1e-7) / 100;

export function attributeText({ type, serverName }: BuffAttRow, values: AttributeValues): string {
  const stored = values[serverName] ?? 0;
  if (type !== 1) return `${stored / 100}%`;
  const value = serverName === "atkSpeed" ? stored / 100 : stored;
  return value > 100000 ? Tools.getNumberSimplify(value) : `${twoDecimals(value)}`;
}

/** Fills the `AttItem` rows below a node. */
export function fillAttRows(parent: Node, rows: readonly (readonly [name: string, num: string | number])[]): void {
  for (const [i, [name, num]] of rows.entries()) parent.children[i]?.getComponent(AttItem)!.updateData({ name, num });
}
