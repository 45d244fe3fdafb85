import type { RewardMap } from "#core/data/records";
import { table } from "#content/table";

/** A province that a travel may lead to. */
export interface PlaceRow {
  /** Its name. */
  desc: string;
  /** Who is met there, with this item. */
  generalId: number;
  jackpotItemId: number;
  normalDesc: string;
  specialDesc: string;
  /** What can be found, one item in each map. */
  showRewardList: RewardMap[];
}

export const misc = {
  energyItemId: 103016,
  maxEnergy: 14,
  /** Seconds for one point of strength. */
  recoverIntvl: 1800,
  /** The pill brings as much strength as its owner can hold: this much without a card. */
  recvEnergyItemId: 103017,
  recvNum: 14,
  /** The lord's rank from which ten travels go at once. */
  tenLevel: 13,
  /** What the month's card and the card for life add to the cap. */
  yuekaExEnergy: 3,
  zhongshenExEnergy: 3,
};

declare module "#core/data/table_manager" {
  interface TableRows {
    adventure_misc: typeof misc;
    adventure_place: PlaceRow;
  }
}

const place = (desc: string, generalId: number, jackpotItemId: number, amount: number, ...more: RewardMap[]): PlaceRow => ({
  desc,
  generalId,
  jackpotItemId,
  normalDesc: `${desc}真是个好地方，找到了好东西！`,
  specialDesc: "很高兴能在这里遇见你",
  showRewardList: [{ 103000: 10 }, { 103000: 20 }, { [jackpotItemId]: amount }, ...more],
});

export default [
  table("adventure_misc", { 1: misc }),
  table<PlaceRow>("adventure_place", {
    1: place("凉州", 201005, 103010, 1, { 103003: 2 }),
    2: place("并州", 201006, 108003, 2),
    3: place("幽州", 201007, 106001, 2),
    4: place("冀州", 201008, 106000, 50, { 103004: 3 }),
    5: place("青州", 201009, 104000, 2),
    6: place("兖州", 201010, 103001, 2),
    7: place("司隶", 201011, 103005, 1, { 106001: 2 }),
    8: place("徐州", 201012, 103001, 5),
    9: place("豫州", 202006, 104000, 5, { 103013: 1 }),
    10: place("益州", 202007, 106000, 100, { 103003: 2 }),
    11: place("荆州", 202008, 106001, 5, { 103003: 2 }),
    12: place("杨州", 202009, 108003, 5, { 103014: 1 }),
    13: place("交州", 202010, 105007, 1, { 103004: 3 }),
  }),
];
