/*
 * Lists the chieftains a player fights and, apart from them, the lords by key, name and camp. The
 * chiefs carry the same skill tuples as the owned generals, so skills.ts runs both through
 * `resolve` and files their rows under keys made from the id. A chief's id must therefore differ
 * from every id in the roster, or one row would replace the other.
 */
import type { General } from "./general";

/** A chieftain that is fought; players can't own one. */
export interface Chief extends Omit<General, "quality" | "about"> {
  /**
   * The class, stated here because these ids don't hold it: `classOf(900001)` would be 900 % 10 =
   * 0.
   */
  fightType: 1 | 2 | 3 | 4;
}

/**
 * The skills name a kind without arguments, so the defaults in general.ts apply: "sweep" of 900001
 * grows to 16000 + 1300 * 14 = 34200 at level 15, which is 342%.
 */
export const chiefs: Chief[] = [
  {
    id: 900001,
    key: "maogan",
    name: "冒顿",
    camp: 4,
    fightType: 2,
    active: ["草原狼啸", "sweep"],
    passives: [
      ["嗜血", "drain"],
      ["血怒", "desperate"],
      ["以血还血", "counter"],
    ],
  },
  {
    id: 900002,
    key: "yufulo",
    name: "于夫罗",
    camp: 4,
    fightType: 2,
    active: ["怨灵缠身", "confuse"],
    passives: [
      ["铁骑", "swift"],
      ["噬怒", "cow"],
      ["蒙面", "dodge"],
    ],
  },
  {
    id: 900003,
    key: "doubin",
    name: "窦宾",
    camp: 4,
    fightType: 1,
    active: ["裂地斧", "quake"],
    passives: [
      ["蛮勇", "atk"],
      ["无畏", "counter"],
      ["破甲", "siege"],
    ],
  },
  {
    id: 900004,
    key: "tadun",
    name: "塌顿",
    camp: 4,
    fightType: 3,
    active: ["乌桓箭雨", "rain"],
    passives: [
      ["骑射", "swift"],
      ["鹰眼", "crit"],
      ["疾风", "dodge"],
    ],
  },
  {
    id: 900005,
    key: "muludawang",
    name: "木鹿大王",
    camp: 4,
    fightType: 4,
    active: ["百兽狂潮", "thunder"],
    passives: [
      ["驱兽", "lead"],
      ["毒雾", "venom"],
      ["白象", "hp"],
    ],
  },
  {
    id: 900006,
    key: "shamoke",
    name: "沙摩柯",
    camp: 4,
    fightType: 3,
    active: ["铁蒺藜骨朵", "volley"],
    passives: [
      ["五溪蛮王", "atk"],
      ["碧眼", "crit"],
      ["悍不畏死", "desperate"],
    ],
  },
  {
    id: 900007,
    key: "wutugu",
    name: "兀突骨",
    camp: 4,
    fightType: 1,
    active: ["藤甲冲撞", "smash"],
    passives: [
      ["藤甲", "tough"],
      ["巨人", "hp"],
      ["生吞蛇兽", "regain"],
    ],
  },
  {
    id: 900008,
    key: "menghuo",
    name: "孟获",
    camp: 4,
    fightType: 1,
    active: ["南蛮咆哮", "taunt"],
    passives: [
      ["七擒七纵", "ward"],
      ["南中之主", "lead"],
      ["蛮王之力", "stun"],
    ],
  },
];

/** Lords who speak and lead, but don't fight. */
export const lords = [
  { key: "caocao", name: "曹操", camp: 1 },
  { key: "liubei", name: "刘备", camp: 2 },
  { key: "sunquan", name: "孙权", camp: 3 },
  { key: "yuanshao", name: "袁绍", camp: 4 },
] as const;
