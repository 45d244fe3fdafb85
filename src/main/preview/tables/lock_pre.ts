import { table } from "#content/table";

/** An upcoming feature, with a gift for its opening. */
export interface LockPreRow {
  name: string;
  desc: string;
  /** A picture in "ui/func_preview/icon". */
  icon: string;
  /** The unlock code that makes the gift claimable; absent for what is still to come. */
  keyIndex?: string;
  sort: number;
  previewReward: Record<number, number>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    lock_pre: LockPreRow;
  }
}

/** In the order of their rows; the pictures have the same names. */
export const previews: [name: string, desc: string, symbol: string, keyIndex?: string][] = [
  ["一统天下", "攻克一座座城池，完成霸业", "treasure-map", "YTTX"],
  ["沙场演武", "每周切磋，争夺演武名次", "crossed-swords", "YW"],
  ["军团", "与志同道合的主公并肩作战", "vertical-banner", "LEGION"],
  ["征收赋税", "离线也能收获丰厚资源", "coins-pile", "GJ"],
  ["将印", "佩戴将印，号令全军", "bronze-seal", "JY"],
  ["军事", "训练新兵种，壮大军队", "minions", "JS"],
  ["矿区抢夺", "派遣矿工，抢占富矿", "mining", "KQ"],
  ["天赋", "领悟天赋，激发潜能", "beams-aura", "TALENT"],
  ["守卫剑阁", "一夫当关，万夫莫开", "temple-gate", "SWJG"],
  ["坐骑", "驯服名驹，驰骋沙场", "horse-head", "HORSE"],
  ["战法", "研究兵书，决胜千里", "bamboo-slips", "ZF"],
  ["游历", "寻访四方，偶遇名将", "mountains", "YL"],
  ["名将试炼", "与历代名将一较高下", "bronze-tripod", "MJSL"],
  ["蛮族入侵", "讨伐蛮王，保境安民", "tribal-mask", "MZRQ"],
  ["群雄争霸", "跨服论剑，问鼎天下", "podium", "QXZB"],
  ["宝物", "收藏世间奇珍异宝", "gems", "BW"],
  ["军团乱斗", "军团齐聚，混战中原", "crossed-axes", "LEGION_BRAWL"],
  ["地宫探宝", "结伴深入地宫，寻找秘宝", "stairs-goal", "DGTB"],
  ["跨服国战", "列国争雄，逐鹿中原", "world"],
  ["水师", "扬帆大江，火烧连营", "drakkar"],
];

export default table<LockPreRow>(
  "lock_pre",
  Object.fromEntries(
    previews.map(([name, desc, , keyIndex], i): [number, LockPreRow] => [
      i + 1,
      { name, desc, icon: `preview_${i + 1}`, keyIndex, sort: i + 1, previewReward: { 101000: 500 } },
    ]),
  ),
);
