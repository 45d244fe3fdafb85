import type { Component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { MagicalRecord } from "#growth/schema";
import { BoxEquipItem } from "#growth/slots/box_equip_item";
import { BoxItem, BoxItemType } from "#growth/slots/box_item";
import { BoxLabelItem, type ComparedAttribute } from "#growth/slots/box_label_item";

const { GEN, ACK, DEF, DEC } = BoxItemType;

type Weapon = [content: MagicalRecord | null, kind: BoxItemType];
type Slot = [content: Parameters<BoxItem["updateData"]>[0], kind: BoxItemType, gray?: boolean];

const general = (gTmpId: number, grade: number, gray = false): Slot => [{ gTmpId, grade }, GEN, gray];
const weapon = (sbTmpId: number, qua: number, grade: number): Weapon => [
  { sbid: "", sbTmpId, qua, grade, force: [0, 0], extra: "{}", isSkills: [] },
  sbTmpId % 10,
];

/** Row by row, as the layout has them. */
const slots: Slot[] = [
  [weapon(242001, 13, 100), general(202012, 86), [null, DEF] as Slot],
  [weapon(243001, 13, 100), weapon(241002, 8, 64), general(204010, 120), general(201008, 40, true)],
  [weapon(244001, 13, 100), weapon(244003, 5, 9), general(203006, 35), weapon(242002, 2, 3), [null, GEN] as Slot],
  [weapon(241001, 13, 100), weapon(243003, 4, 28), general(201008, 100), general(203006, 7), [null, ACK] as Slot, [null, DEC] as Slot],
].flat();
const weapons: Weapon[] = [weapon(242001, 12, 100), weapon(242002, 9, 52), weapon(242003, 3, 8), [null, ACK], [null, DEF]];
const attributes: ComparedAttribute[] = [
  { name: "攻击", num: 12860, arrawNum: 320, isMa: true },
  { name: "血量", num: 186400, arrawNum: -900, isMa: true },
  { name: "暴击抵抗", num: "12.35%", isNew: true },
  { name: "闪避", num: "4.2%" },
];

function below<T extends Component>(page: Node, type: new () => T): T[] {
  const found: (T | null)[] = [];
  page.walk((node) => void found.push(node.getComponent(type)));
  return found.filter((cell) => cell !== null);
}

/** The slots for generals and divine weapons in all their sizes, and the rows of a comparison. */
export function showSlots(page: Node): void {
  for (const [i, cell] of below(page, BoxItem).entries()) {
    const [content, kind, gray] = slots[i]!;
    cell.updateData(content, kind, gray, cell.node.width);
  }
  for (const [i, cell] of below(page, BoxEquipItem).entries()) cell.updateData(...weapons[i]!);
  for (const [i, cell] of below(page, BoxLabelItem).entries()) cell.updateDate(attributes[i]!);
}
