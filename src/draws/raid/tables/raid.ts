/*
 * Builds the raid's tables and declares the types of their rows. Bosses, boss levels, floors and
 * prizes are computed from short lists, with the 1-based row number as key and as input to the
 * formulas. Rows refer to one another by such numbers and by buff ids, so the order of the lists
 * matters. The settings in misc are the one row, under key 1, that raidMisc reads.
 */
import { table } from "#content/table";
import type { Int64Pair, RewardMap } from "#core/data/records";
import { numbered } from "../../table_rows";

export interface RankAwardRow {
  /** The first and the last place. */
  rankScope: [first: number, last: number];
  reward: RewardMap;
}

/**
 * Merges into the manager's own interface, so that lookups in these tables are typed; nothing of
 * it exists at run time.
 */
declare module "#core/data/table_manager" {
  interface TableRows {
    yz_misc: typeof misc;
    /** The first entry of `cheerBuff` is what one cheer brings. */
    yz_enemy: { img: string; name: string; robotId: number; weekDay: number; cheerBuff: Record<string, number>; cheerCamp: number[] };
    /** By the boss's level. */
    yz_boss_blood: { needDamage: Int64Pair; hpLayer: number; levelBuff: Record<string, number> };
    /** By floor. */
    yz_award: { needLv: number; reward: RewardMap };
    yz_camp: { name: string; img: string };
    yz_camp_award: RankAwardRow;
    yz_player_award: RankAwardRow;
    yz_cj: { needDamage: Int64Pair; reward: RewardMap };
  }
}

/**
 * The casts keep the times as pairs and the costs as reward maps; yz_misc takes its row type from
 * this object.
 */
export const misc = {
  /** Hour and minute. */
  startTime: [20, 0] as [number, number],
  endTime: [20, 30] as [number, number],
  cheerRewardNum: 10,
  maxCheerLayer: 100,
  cheerCost: { 101000: 200 } as RewardMap,
  cheerReward: { 103000: 10 } as RewardMap,
  fightColdTime: 15,
  roomPlayer: 50,
  rewardWaitTime: 60,
  achieveMail: 75,
  settleRewardMail: 76,
};

/**
 * Key of the image, name, and the camp named in the cheer's text. The position sets the boss's
 * number, and with it his weekday, robot and buff, so a new order would change them all.
 */
const BOSSES = [
  ["maogan", "冒顿", "魏国"],
  ["yufulo", "于夫罗", "蜀国"],
  ["doubin", "窦宾", "吴国"],
  ["tadun", "塌顿", "群雄"],
  ["muludawang", "木鹿大王", "所有"],
] as const;

const enemies = numbered(BOSSES.length, (day) => {
  const [key, name] = BOSSES[day - 1]!;
  // The first four bosses favour the camp of their own number; the fifth favours all four, as his
  // entry in the list says.
  const cheerCamp = day < 5 ? [day] : [1, 2, 3, 4];
  return { img: `body_${key}`, name, robotId: 5000 + day, weekDay: day, cheerBuff: { [`TFYZ100${day}`]: 100 }, cheerCamp };
});

/**
 * The ids must match the keys of cheerBuff above, or the bonus loses its name. The 1 in descTag
 * makes the screens show a value as a percentage: 25 cheers of 100 give 25%.
 */
const cheerBuffs = BOSSES.map(([, , camp], i) => {
  const name = `${camp}阵营武将造成伤害提升：`;
  return { id: `TFYZ100${i + 1}`, name, desc: `${name}%s%`, descTag: [1], buffId: "damage_augment_percent" };
});

/** In millions; each further level takes 300 more. */
const FIRST_BARS = [90, 180, 360, 600, 750, 900, 1050];
/** The pairs of this table were split at 2^31 - 1, one less than they are read with. */
const SPLIT = 2 ** 31 - 1;

const blood = numbered(30, (level) => {
  // Level 7 takes the last listed value, 1050 million, and level 8 takes 1350. Level 30 needs 7950
  // million, which is split into 3 and 1507549059.
  const damage = (FIRST_BARS[level - 1] ?? 1050 + 300 * (level - 7)) * 1e6;
  // Zero or less up to level 4, which then gets no buff; level 5 starts with 2500 and level 30 has
  // 65000.
  const boost = 2500 * (level - 4);
  return {
    needDamage: [Math.floor(damage / SPLIT), damage % SPLIT],
    hpLayer: 12 + Math.round((187 * (level - 1)) / 29),
    levelBuff: boost > 0 ? { BWSX3026: boost, WJSX1001: boost } : {},
  };
});

/**
 * Floor 1 needs level 1, floor 2 level 2, floor 3 level 4, and floor 16 level 30. The levels must
 * rise with the floors, because floorAt takes the last one that is reached. Up to floor 3 the
 * spread of false adds nothing.
 */
const floors = numbered(16, (floor) => ({
  needLv: Math.max(1, 2 * (floor - 1)),
  reward: { 103000: 80 + 20 * floor, 103010: Math.ceil(floor / 2), 108003: 4 + floor, ...(floor > 3 && { 106001: 10 * floor }) },
}));

/**
 * The last place of each row; a row starts one past the end of the row before. Row 4 thus covers
 * places 4 to 10, and row 1 starts at 1 because nothing precedes it.
 */
const PLACES = [1, 2, 3, 10, 20, 50, 100, 9999];
/**
 * First place among players has size 16: 16, 320 and 160 of the three items. The first camp has
 * size 6.
 */
const prize = (size: number): RewardMap => ({ 103010: size, 106001: 20 * size, 103002: 10 * size });
/**
 * In units of ten thousand, from 50,000 to 30 million. These fit in the lower half of the pair, so
 * the upper one stays 0.
 */
const DAMAGE_STEPS = [5, 15, 30, 60, 100, 200, 400, 800, 1500, 3000];

export default [
  table("yz_misc", { 1: misc }),
  table("yz_enemy", enemies),
  table("buff_desc", cheerBuffs),
  table("yz_boss_blood", blood),
  table("yz_award", floors),
  table(
    "yz_camp",
    numbered(3, (id) => ({ name: `${["洛阳", "成都", "建邺"][id - 1]}攻坚队`, img: `img_crusade_paging0${id + 4}` })),
  ),
  table(
    "yz_camp_award",
    numbered(3, (place) => ({ rankScope: [place, place], reward: prize(8 - 2 * place) })),
  ),
  table(
    "yz_player_award",
    numbered(PLACES.length, (id) => ({ rankScope: [(PLACES[id - 2] ?? 0) + 1, PLACES[id - 1]], reward: prize(18 - 2 * id) })),
  ),
  table(
    "yz_cj",
    numbered(DAMAGE_STEPS.length, (idx) => ({
      needDamage: [0, DAMAGE_STEPS[idx - 1]! * 10_000],
      reward: { 101001: 10_000 * idx, 103000: 10 * idx, ...(idx % 3 === 0 && { 103010: idx / 3 }) },
    })),
  ),
];
