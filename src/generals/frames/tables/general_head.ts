import { table } from "#content/table";

/** A portrait frame. */
export interface GeneralHeadRow {
  desc: string;
  /** The class that may wear it; 0 is all. */
  fightType: number;
  /** How it is unlocked. */
  gain_src: string;
  /** What lies behind the head and, in battle, over it. */
  icon: string;
  icon_top?: string;
  unlock?: { star: number };
}

declare module "#core/data/table_manager" {
  interface TableRows {
    general_head: GeneralHeadRow;
  }
}

const honours = [
  ["卓越", "绿色", 10],
  ["上将", "紫色", 20],
  ["无双", "粉色", 30],
] as const;

export default table<GeneralHeadRow>("general_head", [
  { id: 1, desc: "默认", fightType: 0, gain_src: "默认", icon: "bg_combat_hero01" },
  ...[1, 2, 3, 4].flatMap((fightType) =>
    honours.map(([desc, color, star], i) => ({
      id: 3 * fightType - 1 + i,
      desc,
      fightType,
      gain_src: `武将${color}5星解锁`,
      icon: `bg_combat_hero0${i + 2}`,
      icon_top: `img_combat_top0${i + 2}`,
      unlock: { star },
    })),
  ),
]);
