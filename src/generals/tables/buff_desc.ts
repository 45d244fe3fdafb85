import { table } from "#content/table";
import { passiveRows } from "./skills";

/** Names and texts of attributes, passives and buffs; other rooms add the rows of their own attributes. */
export interface BuffDescRow {
  name: string;
  /** Rich text with a "%s" for each number. */
  desc: string;
  /** For each place 1 when the number is a rate in hundredths of a percent. */
  descTag: number[];
  /** A picture in "char/skill". */
  icon?: string;
  /** The attribute as the server names it. */
  buffId?: string;
  /** A commander's bonus: 1 of the buildings, 2 of the soldiers. */
  belong?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    buff_desc: BuffDescRow;
  }
}

/** Attributes of the generals, from "WJSX1001" on; numbers without a name are not used. */
const attributes: Record<number, string> = {
  1001: "血量",
  1002: "攻击",
  1003: "移速",
  1004: "攻速",
  1005: "暴击",
  1006: "暴击抵抗",
  1007: "闪避抵抗",
  1008: "闪避",
  1010: "追击",
  1011: "追击抵抗",
  1014: "反击",
  1015: "反击抵抗",
  1016: "击晕",
  1017: "击晕抵抗",
  1019: "暴伤强化",
  1020: "每秒回血",
  1026: "吸血",
  1027: "吸血抵抗",
};

const rate = (name: string): BuffDescRow => ({ name, desc: `${name}+%s%`, descTag: [1] });

export default table<BuffDescRow>("buff_desc", {
  ...Object.fromEntries(passiveRows),
  ...Object.fromEntries(Object.entries(attributes).map(([id, name]) => [`WJSX${id}`, rate(name)])),
  ...Object.fromEntries(
    Object.entries(attributes)
      .slice(2)
      .map(([id, name]) => [`JB${id}`, rate(name)]),
  ),
  TJSX1001: { name: "血量", desc: "血量+%s", descTag: [0] },
  TJSX1002: { name: "攻击", desc: "攻击+%s", descTag: [0] },
  WJXJ2501: rate("攻击"),
  WJXJ2502: rate("血量"),
  ZR001: rate("攻击"),
  ZR003: rate("暴击"),
  ZR007: rate("血量"),
  ZR0010: rate("伤害弱化"),
});
