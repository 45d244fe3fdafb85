import { BuildingType } from "#battle/game_obj_const";
import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { type BonusLadder, bonusLadder, REWARD_LEVELS, rewardLadder } from "./ladders";

export interface BuildingRow {
  name: string;
  buildingType: BuildingType;
  /** Width and height, and the body's radius, in tiles. */
  size: [width: number, height: number];
  body_radius: number;
  /** The grade of the base camp that opens it. The outer buildings have neither this nor a grade. */
  openCond?: number;
  maxLV?: number;
  /** Towers: how many may stand in a defence. */
  maxAmount?: number;
  /** The base camp: the player's level that an upgrade needs, by grade. */
  upGradeCond?: Record<number, number>;
  costItemId?: number;
  /** What the next upgrade costs, by grade. */
  costItemNum?: Record<number, number>;
  /** Rewards for reaching a grade; the base camp has none. */
  achievement?: Record<number, RewardMap>;
  /** For the military screen: its place in the list, its frame, and what it adds to the generals. */
  order?: number;
  quality?: number;
  desc?: string;
  cmderProps?: BonusLadder;
  /** Towers: tiles; 1 hits several; 1 aims at the ground, 2 at the hidden; 1 prefers generals, 2 soldiers. */
  attackRange?: number;
  attackType?: number;
  attackTarget?: number;
  attackHabbit?: number;
  /** The cannon's blast in tiles; the fire tower's attacks for each level of its beam. */
  kwargs?: { skill_args?: number[]; per?: number };
}

/** How a building looks and sounds. Each "%d" of a frame takes the tier, a wall's second one its shape. */
export interface BuildingResRow {
  /** 1: it stands on the plate `basic`. */
  isShowBase: number;
  basic?: string;
  res: string;
  atkSound?: string;
  performEffect?: string;
  projectile?: string;
  hurtEffect?: string;
}

/** How many buildings of each `BuildingType` may stand in a defence, from the base camp's grade that is the row's id. */
export interface BuildingAmountRow {
  building_amount: Record<number, number>;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    building: BuildingRow;
    building_amount: BuildingAmountRow;
    building_res: BuildingResRow;
  }
}

const costs = (factor: number) => Object.fromEntries([1, ...REWARD_LEVELS].map((grade) => [grade, factor * (2 + Math.floor(grade / 10))]));
const achievement = rewardLadder(103003, 1);
const amounts = (towers: number, walls: number): BuildingAmountRow => ({
  building_amount: { [BuildingType.BaseCamp]: 1, [BuildingType.Defence]: towers, [BuildingType.Wall]: walls },
});

const own = (name: string, buildingType: BuildingType, side: number, openCond: number): BuildingRow => ({
  name,
  buildingType,
  size: [side, side],
  body_radius: side / 2,
  openCond,
  maxLV: 1000,
  costItemId: 103003,
  costItemNum: costs(side),
  ...(buildingType !== BuildingType.BaseCamp && { achievement }),
});
const tower = (name: string, openCond: number, maxAmount: number): BuildingRow => ({
  ...own(name, BuildingType.Defence, 2, openCond),
  maxAmount,
});
const listed = (order: number, quality: number, desc: string, ...bonuses: string[]) => ({
  order,
  quality,
  desc,
  cmderProps: bonusLadder(...bonuses),
});
const aims = (attackRange: number, attackType = 0, attackTarget = 0, attackHabbit = 0) => ({
  attackRange,
  attackType,
  attackTarget,
  attackHabbit,
});
const outer = (name: string, buildingType: BuildingType, width: number): BuildingRow => ({
  name,
  buildingType,
  size: [width, 1],
  body_radius: 1,
});

const plain = (turret: number) => ({ isShowBase: 0, res: `img_turret${turret}_base%d` });
const mounted = (turret: number) => ({ isShowBase: 1, basic: `img_turret${turret}_base%d`, res: `img_turret${turret}_up%d` });
const element = (name: string) => ({ performEffect: `tx_jn_ta_${name}_shifa`, hurtEffect: `tx_jn_ta_${name}_sj` });

export default [
  table<BuildingRow>("building", {
    1000: { ...own("城墙", BuildingType.Wall, 1, 2), ...listed(1, 2, "夯土包砖，阻敌于外，为箭塔争取时机。", "CF2007", "CF2008") },
    1001: {
      ...own("中军大营", BuildingType.BaseCamp, 4, 1),
      upGradeCond: { 1: 16, 11: 17, 21: 20, 31: 30, 41: 40, 51: 50, 61: 60, 71: 70, 81: 80, 91: 90 },
    },
    1002: { ...tower("弓箭塔", 11, 6), ...listed(2, 3, "居高临下，箭无虚发，射杀最近的敌人。", "CF2001"), ...aims(8) },
    1003: {
      ...tower("龙炮台", 21, 6),
      ...listed(3, 4, "龙口吐火，一炮轰击成片的敌军。", "CF2002"),
      ...aims(8, 1, 1, 2),
      kwargs: { skill_args: [3] },
    },
    1004: { ...tower("冰井台", 61, 1), ...listed(7, 5, "深井藏冰，寒气所至，敌军举步维艰。", "CF2006"), ...aims(8, 0, 1) },
    1005: {
      ...tower("炼狱塔", 51, 1),
      ...listed(6, 5, "烈焰灼烧同一目标，时间越久伤害越高。", "CF2005"),
      ...aims(8, 0, 0, 1),
      kwargs: { per: 5 },
    },
    1006: { ...tower("五雷法阵", 41, 1), ...listed(5, 5, "引动天雷，蓄势一击，重创一名敌军。", "CF2004"), ...aims(8) },
    1007: { ...tower("方士塔", 31, 1), ...listed(4, 4, "方士登坛作法，护佑城中受创的守军。", "CF2003"), ...aims(8) },
    9001: outer("外围城门", BuildingType.OuterDoor, 4),
    9002: outer("外围中间城墙", BuildingType.OuterCenterWall, 3),
    9003: outer("外围边界城墙", BuildingType.OuterBorderWall, 2),
  }),
  table<BuildingAmountRow>("building_amount", {
    1: amounts(0, 0),
    11: amounts(2, 24),
    21: amounts(4, 30),
    31: amounts(6, 36),
    41: amounts(6, 42),
    51: amounts(6, 48),
    61: amounts(6, 54),
    71: amounts(6, 60),
  }),
  table<BuildingResRow>("building_res", {
    1000: { isShowBase: 0, res: "img_wall%d_%d" },
    1001: { isShowBase: 0, res: "img_city_%d" },
    1002: {
      ...plain(1),
      atkSound: "yx1005",
      performEffect: "tx_jn_ty_jian_shifa",
      projectile: "tx_jn_ty_jian",
      hurtEffect: "tx_jn_ty_jian_sj_q",
    },
    1003: { ...mounted(3), atkSound: "yx1030", performEffect: "tx_jn_ty_paota_shifa" },
    1004: { ...plain(5), ...element("bing"), atkSound: "yx1017", projectile: "tx_jn_ta_bing_xian" },
    1005: { ...plain(6), ...element("huo"), atkSound: "yx_lyt" },
    1006: { ...plain(9), ...element("lei"), atkSound: "yx_wlfz", projectile: "tx_jn_ta_lei_xian" },
    1007: { ...mounted(4), atkSound: "yx1033", performEffect: "tx_jn_ta_fs_shifa" },
  }),
];
