import { classNames, classOf, fragmentOf, roster } from "#generals/tables/roster/roster";
import { ItemCategory } from "../../item_const";
import { tactics } from "./arms";
import type { Entry, Reward } from "./entry";
import { horseItem, horses } from "./mounts";
import { treasureFragment, treasures } from "./treasures";

/** Equal chances for all. */
const oneOf = (ids: number[], amount = 1): Entry["contents"] => ids.map((id) => [100, { [id]: amount }]);
const anyOf = (ids: number[], amount = 1): Reward[] => ids.map((id) => ({ [id]: amount }));

const generals = (quality: number, fightType?: number) =>
  roster.filter((g) => g.quality === quality && (!fightType || classOf(g.id) === fightType)).map((g) => fragmentOf(g.id));
const pieces = (quality: number) => treasures.filter((t) => t.quality === quality).map((t) => treasureFragment(t.id));
const pages = (quality: number) => tactics.filter((t) => t.quality === quality).map((t) => t.fragment);
const mounts = (quality: number) => horses.filter((h) => h.quality === quality).map((h) => horseItem(h.id));

const box = (id: number, name: string, quality: number, desc: string, contents: Entry["contents"], look: Partial<Entry> = {}): Entry => ({
  id,
  name,
  quality,
  desc,
  contents,
  category: ItemCategory.box,
  bag: true,
  use: true,
  ...look,
});

const chooser = (id: number, name: string, quality: number, choices: Reward[], look: Partial<Entry> = {}): Entry => ({
  id,
  name,
  quality,
  choices,
  desc: "打开后可从列出的道具中任选其一。",
  category: ItemCategory.box,
  bag: true,
  ...look,
});

/** Fragments don't make a general: who picks those of one that he hasn't got must wait for him. */
const ofGenerals = { desc: "打开后可任选一名武将的碎片。碎片用于升星，不能合成武将。" };
const classBoxes = ([1, 2, 3, 4] as const).flatMap((fightType): Entry[] => [
  chooser(200150 + fightType, `${classNames[fightType]}类橙将碎片自选箱`, 5, anyOf(generals(5, fightType), 10), ofGenerals),
  chooser(200180 + fightType, `${classNames[fightType]}类红将碎片自选箱`, 8, anyOf(generals(8, fightType), 10), ofGenerals),
]);

export const boxes: Entry[] = [
  box(200003, "红将碎片锦囊", 8, "打开后随机获得一种红色武将的碎片五枚。", oneOf(generals(8), 5)),
  box(200100, "橙将碎片宝箱", 5, "打开后随机获得一种橙色武将的碎片五枚。", oneOf(generals(5), 5)),
  {
    id: 200101,
    name: "随机武将",
    quality: 8,
    category: ItemCategory.specialItem,
    source: [33],
    desc: "点将时有机会直接获得的完整武将。",
  },
  box(200103, "红将碎片宝箱", 8, "打开后随机获得一种红色武将的碎片十枚。", oneOf(generals(8), 10)),
  ...classBoxes,
  chooser(200191, "名将自选令", 8, anyOf([201009, 203008, 204010])),
  {
    id: 103201,
    name: "随机战法",
    quality: 8,
    category: ItemCategory.specialItem,
    source: [27],
    desc: "研究时有机会直接获得的完整战法。",
  },
  chooser(103203, "橙色战法自选匣", 5, anyOf(pages(5), 20)),
  box(103204, "橙色战法锦匣", 5, "打开后随机获得一种橙色战法的碎片二十份。", oneOf(pages(5), 20)),
  box(103205, "红色战法锦匣", 8, "打开后随机获得一种红色战法的碎片二十份。", oneOf(pages(8), 20)),
  chooser(103211, "红色战法自选匣", 8, anyOf(pages(8), 20)),
  box(105904, "橙色宝物碎片箱", 5, "打开后随机获得一种橙色宝物的碎片十枚。", oneOf(pieces(5), 10)),
  box(105905, "红色宝物碎片箱", 8, "打开后随机获得一种红色宝物的碎片十枚。", oneOf(pieces(8), 10)),
  chooser(105914, "橙色宝物碎片自选箱", 5, anyOf(pieces(5), 10)),
  chooser(105915, "红色宝物碎片自选箱", 8, anyOf(pieces(8), 10)),
  chooser(105953, "无双宝物碎片自选箱", 8, anyOf(pieces(8), 30)),
  box(109003, "奇珍宝匣", 5, "打开后随机获得橙色或红色宝物碎片箱。", [
    [8000, { 105904: 1 }],
    [2000, { 105905: 1 }],
  ]),
  box(109005, "青铜宝匣", 4, "打开后随机获得一种紫色宝物的碎片十枚。", oneOf(pieces(4), 10)),
  box(109006, "白银宝匣", 5, "打开后随机获得一种橙色宝物的碎片五枚。", oneOf(pieces(5), 5)),
  box(109007, "黄金宝匣", 8, "打开后随机获得一种红色宝物的碎片五枚。", oneOf(pieces(8), 5)),
  box(109014, "洛阳秘匣", 5, "洛阳地下出土的秘匣，打开后获得鉴宝石与橙色宝物碎片箱。", [[10000, { 105007: 5, 105904: 1 }]]),
  box(109015, "洛阳龙匣", 8, "洛阳地下出土的龙纹秘匣，打开后获得鉴宝石与红色宝物碎片箱。", [[10000, { 105007: 10, 105905: 1 }]]),
  box(112029, "伤害宝箱", 5, "挑战军团试炼官所得，打开后获得百炼钢、贡献等道具。", [
    [5000, { 103000: 10 }],
    [3000, { 103002: 200 }],
    [1500, { 104000: 5 }],
    [500, { 103010: 1 }],
  ]),
  box(109101, "新兵补给箱", 3, "打开后获得百炼钢与金钱。", [[10000, { 103000: 30, 101001: 20000 }]]),
  box(109102, "校尉补给箱", 4, "打开后获得百炼钢、砖石与金钱。", [[10000, { 103000: 60, 103003: 200, 101001: 50000 }]]),
  chooser(109103, "养成材料自选箱", 4, [{ 103000: 20 }, { 104000: 10 }, { 106001: 20 }, { 103006: 60 }, { 105007: 3 }, { 103001: 20 }]),
  box(230100, "卓越坐骑缰绳", 4, "使用后随机获得一匹卓越坐骑。", oneOf(mounts(4)), { category: ItemCategory.horse_box }),
  chooser(230104, "传说坐骑自选缰绳", 5, anyOf(mounts(5)), { category: ItemCategory.horse_box }),
];
