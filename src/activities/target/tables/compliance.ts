import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { PACK_PRICES, packProducts } from "../../events/tables/event_packs";

/** One kind of the target event. */
export interface ComplianceActRow {
  /** The banner and the items of its row in the entrance hub. */
  entranceImg?: string;
  showReward?: number[];
  goImg: string;
  topImg: string;
  /** Where the counted deed is done. */
  jumpId?: number;
  maxRound: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    compliance_act: ComplianceActRow;
    compliance_task: { actId: number; cond: number; desc: string; reward: RewardMap };
    /** Without a `freeReward` the id is also a purchase product. */
    compliance_gift: { actId: number; desc: string; buyLimit: number; freeReward?: RewardMap };
  }
}

interface Kind extends Pick<ComplianceActRow, "entranceImg" | "showReward" | "jumpId"> {
  actId: number;
  prefix: string;
  name: string;
  /** "%d" stands for the target. */
  deed: string;
  conds: number[];
  /** What the deed spends, and how many make a handful: about what a draw of a general is worth. */
  pays: [itemId: number, handful: number];
  prizes: [third: number, sixth: number, ninth: number];
}

export const MAX_ROUND = 5;

const KINDS: Kind[] = [
  {
    ...{ actId: 1001, prefix: "dbwj", name: "点将", deed: "点将%d次", jumpId: 33, entranceImg: "pic_activity_banner03_2" },
    showReward: [103010, 200003, 103011],
    conds: [5, 15, 20, 30, 45, 65, 100, 150, 200],
    pays: [103010, 1],
    prizes: [103011, 103011, 200003],
  },
  {
    ...{ actId: 1002, prefix: "dbzq", name: "驯马", deed: "消耗套马索%d个", jumpId: 18, entranceImg: "pic_activity_banner03_3" },
    showReward: [106001, 230104, 105953],
    conds: [200, 400, 600, 1000, 1500, 2000, 3000, 4500, 6000],
    pays: [106001, 20],
    prizes: [230104, 230104, 105953],
  },
  {
    ...{ actId: 1003, prefix: "dbzs", name: "研究", deed: "研究%d次", jumpId: 27, entranceImg: "pic_activity_banner03" },
    showReward: [103203, 105914, 105915],
    conds: [20, 40, 60, 100, 150, 200, 300, 450, 600],
    pays: [103006, 50],
    prizes: [103203, 105914, 105915],
  },
  {
    ...{ actId: 1004, prefix: "dbbw", name: "鉴宝", deed: "鉴宝%d次", jumpId: 26, entranceImg: "pic_activity_banner03_1" },
    showReward: [109003, 105904, 105905],
    conds: [10, 20, 30, 50, 75, 100, 150, 225, 300],
    pays: [105007, 1],
    prizes: [105904, 109003, 105905],
  },
  {
    ...{ actId: 1005, prefix: "dbyb", name: "聚宝", deed: "元宝消耗%d", jumpId: 8 },
    conds: [20000, 40000, 60000, 100000, 150000, 200000, 300000, 450000, 600000],
    pays: [103000, 50],
    prizes: [200100, 200100, 200103],
  },
];

const acts = KINDS.map(({ actId, entranceImg, showReward, jumpId }, i) => ({
  ...{ id: actId, entranceImg, showReward, jumpId, maxRound: MAX_ROUND },
  goImg: `btn_compliance_0${i + 1}`,
  topImg: `bg_compliance_0${i + 1}`,
}));

const tasks = KINDS.flatMap(({ actId, deed, conds, pays: [itemId, handful], prizes }, kind) =>
  conds.map((cond, i) => ({
    ...{ id: kind * conds.length + i + 1, actId, cond, desc: deed.replace("%d", String(cond)) },
    reward: { 101001: 20000 * (i + 1), [itemId]: handful * (i + 1), ...(i % 3 === 2 && { [prizes[(i - 2) / 3]!]: 1 }) },
  })),
);

const gifts = KINDS.flatMap(({ actId, prefix, name, pays: [itemId, handful] }) => [
  { id: `${prefix}_0`, actId, desc: `${name}免费礼包`, buyLimit: 1, freeReward: { 101000: 100, [itemId]: handful } },
  ...PACK_PRICES.map((price, i) => ({ id: `${prefix}_${i + 1}`, actId, desc: `${name}${price}元礼包`, buyLimit: 3 })),
]);

export default [
  table("compliance_act", acts),
  table("compliance_task", tasks),
  table("compliance_gift", gifts),
  ...KINDS.map(({ prefix, name, pays: [itemId, handful] }) => table("ios_iap", packProducts(prefix, name, 43, { [itemId]: handful / 2 }))),
];
