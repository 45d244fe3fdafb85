/*
 * Builds the table of effects that a battle needs for its fighters and towers. While the module
 * loads, the generals, skills and soldiers tables are turned into rows, and the towers are added
 * by hand. Keys join a prefix and an id, as in wj201001 or jz1002, so equal ids of different kinds
 * don't overwrite one another. namesIn then flattens a row into a plain list of names.
 */
import { table } from "#content/table";
import generalTables, { type GeneralRow } from "#generals/tables/generals";
import skillTable, { type SkillRow } from "#generals/tables/skills";
import soldierTable, { type CharacterRow } from "#treasures/military/tables/character";

/** The effects that a battle loads for a general ("wj"), a kind of soldier ("bz") or a building ("jz"), beside the common ones. */
export interface EffConfigRow {
  desc?: string;
  atkPerformEff?: string;
  atkEff?: string[];
  atkHurtEff?: string[];
  skPerformEff?: string;
  skEff?: string[];
  skHurtEff?: string[];
  extEff?: string[];
}

declare module "#core/data/table_manager" {
  interface TableRows {
    eff_config: EffConfigRow;
  }
}

/**
 * Drops desc, the one field that holds no effect, so a field added to the row later counts as
 * effects by itself. Missing fields give nothing and repeated names stay: jz1007 gives just
 * tx_jn_ta_fs_shifa.
 */
export const namesIn = ({ desc: _, ...effects }: EffConfigRow): string[] => Object.values(effects).flatMap((names) => names ?? []);

/**
 * Spread into the lists of 203001 and 203010, so each of them has an array of its own.
 */
const GREAT_ARROW = ["tx_jn_ty_jian_pro", "tx_jn_ty_jian_pro_sj"];

/** What the classes of single generals, skills and statuses play. */
const own: Record<string, string[]> = {
  201001: ["tx_jn_haojiao"],
  201002: ["tx_jn_dao_san"],
  201008: ["tx_jn_haojiao"],
  201012: ["tx_jn_ty_jian_sj_03", "tx_jn_buff_xian_cs"],
  202009: ["tx_jn_ty_chongfeng"],
  202011: ["tx_jn_ty_tuci_dan", "tx_jn_ty_tuci_sj"],
  202012: ["tx_jn_ty_feidao", "tx_jn_ty_feidao_ruo"],
  203001: [...GREAT_ARROW, "tx_jn_ty_yunshi_bao"],
  203004: ["tx_jn_ty_jianyu", "tx_jn_ty_jianyu_di"],
  203010: [...GREAT_ARROW, "tx_jn_huo_manyan", "tx_jn_ty_huo_zd_a", "tx_jn_ty_jian_bz_bao"],
  203012: ["tx_jn_ty_jianyu_du", "tx_jn_ty_jianyu_di_du"],
  204011: ["tx_jn_buff_zhufu"],
  204012: ["tx_jn_buff_nuqi"],
  900001: ["tx_boss_md_fs", "tx_boss_md_xy"],
  900002: ["tx_boss_yfl_mm", "tx_boss_yfl_nuqi_zd", "tx_boss_yfl_yan"],
  900003: ["tx_boss_db_wm", "tx_boss_db_pj"],
  900005: ["tx_boss_mldw_buff", "tx_boss_mldw_zd"],
};

/**
 * A missing or empty name becomes undefined instead of a list with a useless entry, and namesIn
 * skips the field.
 */
const listed = (name: string | undefined): string[] | undefined => (name ? [name] : undefined);

/**
 * Runs only for ids of the generals table, so an entry in own takes effect only when a general has
 * that id.
 */
function generalRow([id, { name, skill }]: [string, GeneralRow]): [string, EffConfigRow] {
  // Each general's skill must have a row in the skills table: destructuring a missing one throws
  // while the module loads.
  const { skillEffect, hurtEffect } = skillTable.rows[skill] as SkillRow;
  return [`wj${id}`, { desc: name, skEff: listed(skillEffect), skHurtEff: listed(hurtEffect), extEff: own[id] }];
}

function soldierRow([id, { name, atkEffect, hurtEffect }]: [string, CharacterRow]): [string, EffConfigRow] {
  return [`bz${id}`, { desc: name, atkEff: listed(atkEffect), atkHurtEff: listed(hurtEffect) }];
}

const tower = (desc: string, atkPerformEff: string, atkEff?: string[], atkHurtEff?: string[]): EffConfigRow => ({
  desc,
  atkPerformEff,
  atkEff,
  atkHurtEff,
});

/** No row is loaded for a city's guards, so all that they show must be among the common effects. */
export const effectRows: Record<string, EffConfigRow> = {
  ...Object.fromEntries(
    Object.entries(generalTables.find(({ name }) => name === "generals")!.rows as Record<string, GeneralRow>).map(generalRow),
  ),
  ...Object.fromEntries(Object.entries(soldierTable.rows as Record<string, CharacterRow>).map(soldierRow)),
  jz1002: tower(
    "弓箭塔",
    "tx_jn_ty_jian_shifa",
    ["tx_jn_ty_jian"],
    ["tx_jn_ty_jian_sj_q", "tx_jn_ty_jian_sj_01", "tx_jn_ty_jian_sj_02", "tx_jn_ty_jian_sj_04"],
  ),
  jz1003: tower("龙炮台", "tx_jn_ty_paota_shifa", ["tx_jn_ty_paota_zd"], ["tx_jn_ta_huo_sj", "tx_jn_ty_paota_sj"]),
  jz1004: tower("冰井台", "tx_jn_ta_bing_shifa", ["tx_jn_ta_bing_xian"], ["tx_jn_ta_bing_sj"]),
  jz1005: tower(
    "炼狱塔",
    "tx_jn_ta_huo_shifa",
    ["tx_jn_ta_huo_xian_01", "tx_jn_ta_huo_xian_02", "tx_jn_ta_huo_xian_03"],
    ["tx_jn_ta_huo_sj"],
  ),
  jz1006: tower("五雷法阵", "tx_jn_ta_lei_shifa", ["tx_jn_ta_lei_xian"], ["tx_jn_ta_lei_sj"]),
  jz1007: tower("方士塔", "tx_jn_ta_fs_shifa"),
};

export default table<EffConfigRow>("eff_config", effectRows);
