import { ItemCategory } from "../../item_const";
import type { Entry } from "./entry";

/** Divine weapons: a weapon, an armour and an accessory for each class. */
export interface Weapon {
  id: number;
  name: string;
  fightType: 1 | 2 | 3 | 4;
  /** 1 weapon, 2 armour, 3 accessory. */
  kind: 1 | 2 | 3;
}

const classes = ["盾", "剑", "弓", "扇"] as const;
const sets = [
  ["点钢枪", "玄铁重铠", "镇岳玉佩"],
  ["青锋剑", "锁子甲", "虎头护腕"],
  ["宝雕弓", "软皮甲", "鹰羽扳指"],
  ["鹤羽扇", "鹤氅", "太极玉佩"],
];

/** Their room draws them. */
export const weapons: Weapon[] = sets.flatMap((set, c) =>
  set.map((name, k): Weapon => ({
    id: 241001 + c * 1000 + k,
    name,
    fightType: (c + 1) as Weapon["fightType"],
    kind: (k + 1) as Weapon["kind"],
  })),
);

const weaponItems = weapons.map(({ id, name, fightType }): Entry => ({
  id,
  name,
  quality: 5,
  category: ItemCategory.shenbing,
  source: [23],
  desc: `${classes[fightType - 1]}类神兵，提升${classes[fightType - 1]}类武将基础属性`,
  extraData: { sbid: "", sbTmpId: id, qua: 5, grade: 1, extra: JSON.stringify({ attack: 120, hp: 1800 }), isSkills: [] },
}));

/** War tactics, eight for each class, of these qualities. */
const qualities = [2, 3, 4, 4, 5, 5, 8, 8];
const tacticNames = [
  ["固守", "盾墙", "方圆阵", "铁壁", "以逸待劳", "背水一战", "八门金锁", "仁德载世"],
  ["突刺", "疾行", "锋矢阵", "雁行阵", "擒贼擒王", "破釜沉舟", "长蛇卷地", "青龙破军"],
  ["点射", "抛射", "鹤翼阵", "连弩阵", "声东击西", "十面埋伏", "万箭齐发", "朱雀焚天"],
  ["火计", "水计", "鱼鳞阵", "空城计", "反间计", "釜底抽薪", "连环计", "八阵图"],
];

export interface Tactic {
  id: number;
  name: string;
  fightType: 1 | 2 | 3 | 4;
  quality: number;
  fragment: number;
}

export const tactics: Tactic[] = tacticNames.flatMap((list, c) =>
  list.map((name, i): Tactic => ({
    id: 261001 + c * 1000 + i,
    name,
    fightType: (c + 1) as Tactic["fightType"],
    quality: qualities[i]!,
    fragment: 103101 + c * 8 + i,
  })),
);

const tacticItems = tactics.map(({ name, quality, fragment }): Entry => ({
  id: fragment,
  name: `${name}碎片`,
  quality,
  category: ItemCategory.general_item,
  bag: true,
  source: [27],
  desc: `记载战法“${name}”的碎片，用于激活与提升该战法。`,
}));

export const armsItems: Entry[] = [...weaponItems, ...tacticItems];
