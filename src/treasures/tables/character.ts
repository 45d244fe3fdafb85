import { AttackType } from "#battle/battle_const";
import { table } from "#content/table";

/** A kind of soldier. */
export interface CharacterRow {
  name: string;
  desc: string;
  /** With 1 for its "%d": a picture in "char/soldier", and a frame of the battle's atlas of soldiers. */
  head: string;
  quality: number;
  /** 1 when the military screen lists it, and where. */
  show: number;
  sort: number;
  maxLv?: number;
  /** The one condition that unlocks it. */
  unlockCond?: Record<string, number>;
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
const listed = (sort: number, quality: number, unlockCond: Record<string, number>) => ({ show: 1, sort, quality, maxLv: 1000, unlockCond });

export default table<CharacterRow>("character", {
  101: {
    name: "藤甲兵",
    desc: "身披油浸藤甲，刀箭难入，善为前驱。",
    head: "head_bz01_%d",
    ...listed(1, 2, { pve: 17 }),
    ...near("yx_atk_blunt"),
  },
  102: {
    name: "弓箭手",
    desc: "列于阵后，以箭雨压制远处之敌。",
    head: "head_bz02_%d",
    ...listed(3, 4, { lordLv: 13 }),
    ...far("yx_atk_bow", "tx_jn_ty_jian", "tx_jn_ty_jian_sj_q"),
  },
  103: {
    name: "战象",
    desc: "南中巨兽，披甲冲阵，摧墙拔寨。",
    head: "head_bz03_%d",
    ...listed(5, 5, { minerNum: 3 }),
    ...near("yx_atk_blunt"),
  },
  104: {
    name: "方士",
    desc: "通晓符箓之术，于远处施法伤敌。",
    head: "head_bz04_%d",
    ...listed(4, 4, { pvpWinCount: 100 }),
    ...far("yx_atk_spell", "tx_jn_hd_qiu_zd", "tx_jn_ty_sj_02"),
  },
  105: {
    name: "虎贲",
    desc: "镇守城池的精锐卫士。",
    head: "head_bz07_%d",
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
    ...listed(7, 5, { trialMingjiang: 15 }),
    ...near("yx_atk_blade"),
  },
  107: {
    name: "刀斧手",
    desc: "手持利斧，近身搏杀，勇猛无前。",
    head: "head_bz05_%d",
    ...listed(2, 4, { defenceWar: 2 }),
    ...near("yx_atk_blade"),
  },
});
