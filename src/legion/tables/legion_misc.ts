import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import type { Positions } from "../positions";

export interface LegionMiscRow {
  positionMp: Positions;
  maxNameLen: number;
  createCost: RewardMap;
  maxIntroLen: number;
  dailySignCnt: number;
  signReward: RewardMap;
  /** The item that stands for activity. */
  activeItemId: number;
  /** The day's gift, its price, and its price from `giftDiscountActive` points of activity on. */
  giftItem: RewardMap;
  giftCost: RewardMap;
  giftDiscount: RewardMap;
  giftDiscountActive: number;
  /** The yuan of recharges that bring everybody a red packet, and what one may hold. */
  redPackTriggerVal: number;
  redPackShowArr: RewardMap[];
}

/** An operation of `Legion_Op`. */
export interface LegionPrivilegeRow {
  /** The lowest position that may do it; 0 for what no member does. */
  position: number;
  /** Its button in a member's menu: 1 ordinary, 2 grave; the words, and their picture in the legion's atlas. */
  btnStyle?: number;
  desc?: string;
  descIcon?: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    legion_misc: LegionMiscRow;
    legion_privilege_position: LegionPrivilegeRow;
    legion_icon: { icon: string };
  }
}

const button = (position: number, btnStyle: number, desc: string, plate: string) => ({
  position,
  btnStyle,
  desc,
  descIcon: `btn_legion_plate${plate}`,
});

export const misc: LegionMiscRow = {
  positionMp: {
    1: { privilege: 99, cnt: 1, name: "军团长", nameIcon: "text_legion_02", nameIconOp: "" },
    2: { privilege: 80, cnt: 1, name: "副团长", nameIcon: "text_legion_01", nameIconOp: "btn_legion_plate22" },
    3: { privilege: 10, name: "团员", nameIcon: "text_legion_03", nameIconOp: "" },
  },
  maxNameLen: 7,
  createCost: { 101000: 500 },
  maxIntroLen: 50,
  dailySignCnt: 1,
  signReward: { 103002: 100 },
  activeItemId: 108008,
  giftItem: { 104001: 1, 105007: 1, 106001: 30, 108003: 5 },
  giftCost: { 101000: 6600 },
  giftDiscount: { 101000: 660 },
  giftDiscountActive: 60,
  redPackTriggerVal: 100,
  redPackShowArr: [{ 101000: 1000 }, { 101000: 1500 }, { 101000: 2000 }, { 105007: 1 }, { 104001: 1 }, { 103005: 1 }, { 108003: 5 }],
};

export default [
  table<LegionMiscRow>("legion_misc", { 1: misc }),
  table<LegionPrivilegeRow>("legion_privilege_position", {
    1: { position: 1 },
    2: { position: 1 },
    3: button(1, 1, "任命%s", "24"),
    4: button(1, 1, "解除%s", "23"),
    5: button(1, 1, "转让团长", "05"),
    6: button(2, 2, "踢出", "07"),
    7: button(3, 2, "退出", "19"),
    8: { position: 3 },
    9: { position: 3 },
    10: button(3, 1, "查看信息", "17"),
    11: button(3, 2, "抢占", "20"),
    12: { position: 2 },
    13: { position: 0 },
    14: { position: 0 },
    15: { position: 2 },
    16: { position: 3 },
  }),
  table("legion_icon", { 1: { icon: "img_juntuanqz1" }, 2: { icon: "img_juntuanqz2" } }),
];
