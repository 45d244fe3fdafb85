import { AttackType } from "#battle/battle_const";
import { table } from "#content/table";
import { type BonusLadder, bonusLadder, REWARD_LEVELS } from "#pve/city/tables/ladders";

/** A kind of soldier. */
export interface CharacterRow {
  name: string;
  desc: string;
  /** With 1 for its "%d": a picture in "char/soldier", and a frame of the battle's atlas of soldiers. */
  head: string;
  /** The whole figure, in "char/soldier". */
  body: string;
  quality: number;
  /** 1 when the military screen lists it, and where. */
  show: number;
  sort: number;
  maxLv?: number;
  /** The experience that leads to the next level, by level. */
  needExp?: Record<number, number>;
  buff?: BonusLadder;
  /** The one condition that unlocks it: a number, or for "itemUse" an item with its count. */
  unlockCond?: Record<string, number | Record<number, number>>;
  /** In tiles, and tiles a second. */
  attackRange: number;
  speed: number;
  body_radius: number;
  atkType: AttackType;
  /** Its shot or slash, and what the target shows. */
  atkEffect?: string;
  hurtEffect?: string;
  bornSound?: string;
  atkSound?: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    character: CharacterRow;
  }
}

const anyone = { speed: 2.4, body_radius: 1, bornSound: "yx_born_soldier" };
const near = (atkSound: string) => ({ ...anyone, attackRange: 1, atkType: AttackType.Near, hurtEffect: "tx_jn_ty_sj_01", atkSound });
const far = (atkSound: string, atkEffect: string, hurtEffect: string) => ({
  ...anyone,
  attackRange: 6,
  atkType: AttackType.Remote,
  atkEffect,
  hurtEffect,
  atkSound,
});
const needExp = Object.fromEntries([1, ...REWARD_LEVELS].map((level) => [level, 1 + Math.floor(level / 10)]));
const listed = (sort: number, quality: number, unlockCond: Record<string, number>, bonus: string) => ({
  ...{ show: 1, sort, quality, unlockCond },
  ...{ maxLv: 1000, needExp, buff: bonusLadder(bonus) },
});

export default table<CharacterRow>("character", {
  101: {
    name: "藤甲兵",
    desc: "身披油浸藤甲，刀箭难入，善为前驱。",
    head: "head_bz01_%d",
    body: "body_bz01",
    ...listed(1, 2, { pve: 17 }, "CF1004"),
    ...near("yx_atk_blunt"),
  },
  102: {
    name: "弓箭手",
    desc: "列于阵后，以箭雨压制远处之敌。",
    head: "head_bz02_%d",
    body: "body_bz02",
    ...listed(3, 4, { lordLv: 13 }, "CF1005"),
    ...far("yx_atk_bow", "tx_jn_ty_jian", "tx_jn_ty_jian_sj_q"),
  },
  103: {
    name: "战象",
    desc: "南中巨兽，披甲冲阵，摧墙拔寨。",
    head: "head_bz03_%d",
    body: "body_bz03",
    ...listed(5, 5, { minerNum: 3 }, "CF1009"),
    ...near("yx_atk_blunt"),
  },
  104: {
    name: "方士",
    desc: "通晓符箓之术，于远处施法伤敌。",
    head: "head_bz04_%d",
    body: "body_bz04",
    ...listed(4, 4, { pvpWinCount: 100 }, "CF1008"),
    ...far("yx_atk_spell", "tx_jn_hd_qiu_zd", "tx_jn_ty_sj_02"),
  },
  105: {
    name: "虎贲",
    desc: "镇守城池的精锐卫士。",
    head: "head_bz07_%d",
    body: "body_bz07",
    show: 0,
    sort: 6,
    quality: 2,
    ...near("yx_atk_blade"),
    atkEffect: "tx_jn_bz_hb_dao",
    hurtEffect: "tx_jn_bz_hb_sj",
  },
  106: {
    name: "重骑兵",
    desc: "人马俱甲，长枪突阵，势不可挡。",
    head: "head_bz06_%d",
    body: "body_bz06",
    ...listed(7, 5, { trialMingjiang: 15 }, "CF1007"),
    ...near("yx_atk_blade"),
  },
  107: {
    name: "刀斧手",
    desc: "手持利斧，近身搏杀，勇猛无前。",
    head: "head_bz05_%d",
    body: "body_bz05",
    ...listed(2, 4, { defenceWar: 2 }, "CF1006"),
    ...near("yx_atk_blade"),
  },
});
