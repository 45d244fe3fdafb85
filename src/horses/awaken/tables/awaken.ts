import { table } from "#content/table";
import type { RewardMap } from "#core/data/records";
import { AwakenType } from "../../horse_const";

/** A stage of the awakening; row 0 is the state before the first. */
export interface HorseAwakenRow {
  type: AwakenType;
  /** What this stage adds, in hundredths of a percent. */
  propAddBuff: [buffId: string, value: number];
  /** Up to this stage: the effect slots opened, the battle skill's tier, the steps of quality. */
  buffSlotAdd: number;
  skillAddKey: number;
  quaAdd: number;
  desc: string;
  cost?: RewardMap;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    horse_awaken_level: HorseAwakenRow;
    horse_awaken_misc: { awaken_need_qua: number[] };
  }
}

const SPECIAL = { [AwakenType.QUA]: [25], [AwakenType.SLOT]: [10, 20, 30, 40], [AwakenType.SKILLADD]: [5, 15, 35] };

function row(stage: number): HorseAwakenRow & { id: number } {
  const reached = (type: keyof typeof SPECIAL): number => SPECIAL[type].filter((at) => at <= stage).length;
  return {
    id: stage,
    type: Number(Object.entries(SPECIAL).find(([, stages]) => stages.includes(stage))?.[0] ?? AwakenType.ATTR),
    propAddBuff: ["ZQBD1003", stage && 100 + 100 * Math.ceil(stage / 10)],
    buffSlotAdd: reached(AwakenType.SLOT),
    skillAddKey: reached(AwakenType.SKILLADD),
    quaAdd: 3 * reached(AwakenType.QUA),
    desc: `觉醒${stage}`,
    ...(stage > 0 && { cost: { 103019: Math.max(10, 20 * (stage - 1)) } }),
  };
}

export default [
  table<HorseAwakenRow>(
    "horse_awaken_level",
    Array.from({ length: 41 }, (_, stage) => row(stage)),
  ),
  table("horse_awaken_misc", { 1: { awaken_need_qua: [5] } }),
  table("horse_awaken_skill_add", { 250501: { awaken_0001: ["ZQBD1001", [100, 1]], awaken_0002: ["ZQBD1002", [100, 1]] } }),
];
