import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { host } from "#host/host";
import { BasicPto } from "#player/basic_pto";
import { JiangyinPto } from "./jiangyin_pto";
import type { SealDevInfo } from "./schema";
import type { SealAttribute } from "./tables/print";

export const gradeText = ({ step, level }: SealDevInfo): string => `${step}阶${level}级`;

/** The id and the value of a table's attribute. */
export const partsOf = (attribute?: SealAttribute): [id: string, value: number] => Object.entries(attribute ?? {})[0] ?? ["", 0];

/** A seal's own attribute at a step; the first seal has none. */
export const ownAttribute = (sealId: number | string, step: number): SealAttribute | undefined =>
  JiangyinPto.getPrintTabel(sealId)?.specialAttr?.[step]?.[0];

export const labelIn = (holder: Node, name: string): Label => holder.find(name)!.getComponent(Label)!;

/** A choice that this device keeps for the player. */
export function stored(key: "seal_quick_" | "seal_rune_") {
  const name = `${key}${BasicPto.playerInfo?.uid}`;
  return { get: () => host().storage.get(name), set: (value: number) => host().storage.set(name, `${value}`) };
}
