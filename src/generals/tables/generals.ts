import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { middleOf } from "../art/figure/pose";
import { looks } from "../art/looks";
import { levels, resolve, actives, passives, type General, type Skill } from "./roster/general";
import { moving } from "./roster/moving";
import { chiefs } from "./roster/others";
import { classOf, fragmentOf, roster } from "./roster/roster";

/** The numbers of a skill by its level, "1" to "15". */
export type SkillArguments = Record<string, number[]>;

export interface GeneralRow {
  name: string;
  /** A `GeneralQuality`. */
  quality: number;
  /** A `GeneralFightType`: 1 shield, 2 sword, 3 bow, 4 fan. */
  fightType: number;
  /** 1 魏, 2 蜀, 3 吴, 4 群. */
  home: number;
  /** 1 when the codex lists the general. */
  isAtlas: number;
  /** The item its stars are paid with; chieftains have none. */
  fragment?: number;
  /** A row of the skill table. */
  skill: string;
  /** Rows of the buff description table. */
  buff1: string;
  buff2: string;
  buff3: string;
  skillArgs: SkillArguments;
  buffArgs1: SkillArguments;
  buffArgs2: SkillArguments;
  buffArgs3: SkillArguments;
  /** In tiles. */
  body_radius: number;
  attackRange: number;
  /** Tiles per second. */
  moveSpeed: number;
  /** 1 from near, 2 from afar. */
  atkType: number;
  /** The projectile of those who strike from afar, and what the target shows. */
  atkEffect?: string;
  hurtEffect: string;
}

/** The pictures of a general. */
export interface GeneralResRow {
  /** A frame of "atlas/generalHead" and of the battle's head atlas. */
  head: string;
  /** A picture in "char/general". */
  card: string;
  /** The same for narrow cards, with a larger head. */
  onCard: string;
  /** A figure in "char/generalSpine"; shown in place of the card. */
  anima?: string;
  /** The name on the banner. */
  family: string;
  /** How far right of the feet the middle of the figure lies, for narrow frames. */
  middle: number;
  /** In battle. */
  bornSound: string;
  atkSound: string;
  dieSound: string;
}

export interface GeneralMiscRow {
  maxStar: number;
  maxLv: number;
  maxStep: number;
  /** The universal fragment. */
  superFragmentId: number;
  /** The qualities for whose fragments the universal one stands in, one for one. */
  fragmentConvert: number[];
  /** The fragments that a general becomes whom the player already owns. */
  fragmentNum: number;
  resetCost: RewardMap;
  convertCost: RewardMap;
  /** Seconds between free converts. */
  convertCd: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    generals: GeneralRow;
    general_res: GeneralResRow;
    general_misc: GeneralMiscRow;
    /** The generals who can be converted into each other. */
    card_3: { gid: number };
  }
}

const strikes: Record<number, Pick<GeneralRow, "atkType" | "atkEffect" | "hurtEffect">> = {
  1: { atkType: 1, hurtEffect: "tx_jn_ty_sj_01" },
  2: { atkType: 1, hurtEffect: "tx_jn_ty_dao_sj" },
  3: { atkType: 2, atkEffect: "tx_jn_ty_jian", hurtEffect: "tx_jn_ty_jian_sj_q" },
  4: { atkType: 2, atkEffect: "tx_jn_ty_faqiu_zd", hurtEffect: "tx_jn_ty_faqiu_sj" },
};

/** By fight type. */
const SOUNDS = [
  { bornSound: "yx_born_general", atkSound: "yx_atk_blunt", dieSound: "yx_die_general" },
  { bornSound: "yx_born_general", atkSound: "yx_atk_blade", dieSound: "yx_die_general" },
  { bornSound: "yx_born_archer", atkSound: "yx_atk_bow", dieSound: "yx_die_archer" },
  { bornSound: "yx_born_sage", atkSound: "yx_atk_spell", dieSound: "yx_die_sage" },
];

function soundsOf(id: number): Pick<GeneralResRow, "bornSound" | "atkSound" | "dieSound"> {
  const fightType = chiefs.find((chief) => chief.id === id)?.fightType ?? classOf(id);
  return SOUNDS[fightType - 1]!;
}

/** Family names of two characters, and those that don't begin the name. */
const families: Record<string, string> = {
  zhugeliang: "诸葛",
  simayi: "司马",
  xiahoudun: "夏侯",
  xiahouyuan: "夏侯",
  gongsunzan: "公孙",
  taishici: "太史",
  muludawang: "木鹿",
  daqiao: "乔",
};

type Fighter = Pick<General, "id" | "name" | "camp" | "active" | "passives">;

function row({ id, name, camp, active, passives: own }: Fighter, quality: number, fightType: number): GeneralRow {
  const args = (skill: Skill) => levels(resolve(skill, skill === active ? actives : passives).args);
  return {
    name,
    quality,
    fightType,
    home: camp,
    isAtlas: 0,
    skill: `jn${id}`,
    buff1: `TP${id}_1`,
    buff2: `TP${id}_2`,
    buff3: `TP${id}_3`,
    skillArgs: args(active),
    buffArgs1: args(own[0]),
    buffArgs2: args(own[1]),
    buffArgs3: args(own[2]),
    body_radius: 2,
    attackRange: [2, 2, 10, 8][fightType - 1]!,
    moveSpeed: [3, 4, 3, 3][fightType - 1]!,
    ...strikes[fightType]!,
  };
}

export default [
  table<GeneralRow>("generals", {
    ...Object.fromEntries(
      roster.map((general) => [
        general.id,
        { ...row(general, general.quality, classOf(general.id)), isAtlas: 1, fragment: fragmentOf(general.id) },
      ]),
    ),
    ...Object.fromEntries(chiefs.map((chief) => [chief.id, row(chief, 8, chief.fightType)])),
  }),
  table<GeneralResRow>(
    "general_res",
    Object.fromEntries(
      [...roster, ...chiefs].map(({ id, key, name }): [number, GeneralResRow] => [
        id,
        {
          head: `head_${key}`,
          card: `body_${key}`,
          onCard: `card_${key}`,
          anima: moving.includes(key) ? key : undefined,
          family: families[key] ?? name[0]!,
          middle: middleOf(looks[key]!),
          ...soundsOf(id),
        },
      ]),
    ),
  ),
  table<GeneralMiscRow>("general_misc", {
    1: {
      maxStar: 50,
      maxLv: 300,
      maxStep: 3,
      superFragmentId: 103011,
      fragmentConvert: [8],
      fragmentNum: 20,
      resetCost: { 101000: 2000 },
      convertCost: { 112022: 1 },
      convertCd: 7 * 86400,
    },
  }),
  table("card_3", Object.fromEntries(roster.filter(({ quality }) => quality === 8).map(({ id }, i) => [i + 1, { gid: id }]))),
];
