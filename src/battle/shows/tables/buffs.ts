import { table } from "#content/table";

/** How a status looks. One without a row shows nothing. */
export interface BuffRow {
  name: string;
  /** Loops while it raises something or has no value, and while it lowers something. */
  effect?: string;
  effect_negative?: string;
  /** 1: a sign in the row above the head. */
  topHead?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    buffs: BuffRow;
  }
}

export default table<BuffRow>("buffs", {
  shield: { name: "护盾", effect: "tx_jn_ty_hd" },
  frozen: { name: "冰冻", effect: "tx_jn_ty_bing" },
  dizzy: { name: "眩晕", effect: "tx_jn_ty_xuanyun" },
  burning_hurt: { name: "灼烧", effect: "tx_jn_ty_debuff_huo" },
  poison: { name: "中毒", effect: "tx_jn_ty_debuff_du" },
  jn203009_frozen: { name: "寒冰", effect: "tx_jn_ty_bing" },
  disarm: { name: "缴械", effect: "tx_jn_buff_jiaoxie", topHead: 1 },
  rebound: { name: "反伤", effect: "tx_jn_buff_fanshang", topHead: 1 },
  silence: { name: "沉默", effect: "tx_jn_buff_chenmo", topHead: 1 },
  xue_dun_rate: { name: "血盾", effect: "tx_jn_buff_xuedun", topHead: 1 },
  atk_speed_percent_cover: { name: "攻速", effect: "tx_jn_ty_gong_buff", effect_negative: "tx_jn_ty_gong_debuff" },
  atk_percent: { name: "攻击提升" },
  atk_percent_ne: { name: "攻击降低" },
  atk_speed_percent: { name: "攻速提升" },
  atk_speed_percent_ne: { name: "攻速降低" },
  move_speed_percent: { name: "移速" },
  tp201002_3: { name: "乱刃" },
  tp201012_2: { name: "援护" },
  tp_buff1: { name: "一重突破" },
  tp_buff2: { name: "二重突破" },
  tp_buff3: { name: "三重突破" },
});
