/** Items that code knows by name. */
export enum ItemId {
  /** Ingots, the premium currency. */
  yuanbao = 101000,
  jinBi = 101001,
  VOUCHER = 101003,
  zhanGong = 102000,
  miner = 105005,
  /** For travels; comes back by itself. */
  STRENGTH = 103016,
  /** Admits to a ranked match. */
  PVPZL = 108001,
  /** The score of sieges. */
  zhangong = 108002,
  dailyActivity = 108004,
  weekActivity = 108005,
}

/** What kind of thing an item is: the column `category` of the item table. */
export enum ItemCategory {
  currency = 1,
  exp = 2,
  general_item = 3,
  jiangyin_item = 4,
  baowu_item = 5,
  zuoqi_item = 6,
  shenbing_item = 7,
  /** Made for one purpose: received without a word. */
  specialItem = 8,
  box = 9,
  /** Items that are a general, a seal, a treasure, a horse or a divine weapon. */
  general = 10,
  jiangyin = 11,
  baowu = 12,
  zuoqi = 13,
  shenbing = 14,
  moon_card = 15,
  forever_card = 16,
  head_frame = 17,
  pve_onhook_item = 18,
  treasure_frag = 19,
  general_frag = 20,
  horse_box = 21,
}

/** What the bag can do with an item: the column `optType` of the item table. */
export enum ItemOptType {
  /** Used with a count; boxes open. */
  OPEN = 1,
  /** The player chooses what to receive. */
  SELECT_USE = 2,
  /** Made from fragments. */
  COMPOSE = 3,
}
