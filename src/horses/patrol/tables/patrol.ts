import { table } from "#content/table";

export default table("horse_hook_misc", {
  1: {
    base: 1,
    hookIncomeRate: 300,
    hookRewardItemId: 106000,
    maxHookIncome: 10000,
    extraHookRewardMap: { 15000: { 106001: 60 }, 35000: { 106001: 120 }, 70000: { 106001: 240 }, 100000: { 230100: 1 } },
    maxSlotPerType: 4,
  },
});
