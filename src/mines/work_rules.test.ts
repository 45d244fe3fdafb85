/*
 * Checks the arithmetic of the mine's work with fixed numbers and a fixed clock: energy to
 * efficiency, miners to speed and end time, and a time of day to the next refresh. The figures
 * come from `mineMisc()`, so a change of balance there also changes the expected values here.
 */
import { expect, test } from "vitest";
import { newPoint } from "#server/features/mines/areas";
import { mineMisc } from "#server/features/mines/ledger";
import type { MinePoint } from "./schema";
import { efficiency, estimate, nextHour } from "./work_rules";

// Each pair around a threshold shows that the bound itself still belongs to the lower step: 10
// gives 0.01 and 11 gives 200 / 1000 = 0.2. For 1001 no threshold fits, hence 0.
test("efficiency falls in steps, and is nothing above the most energy", () => {
  expect([0, 10, 11, 500, 501, 801, 1000, 1001].map((energy) => efficiency(energy, mineMisc()))).toEqual([
    0.01, 0.01, 0.2, 0.5, 0.8, 1, 1, 0,
  ]);
});

// Three robbers against one keep 85 + 2 * 5 = 95 percent of 3000, so the speed is 1100 - 2850 =
// -1750 and 60000 / 1750 rounds up to 35 seconds. Five would reach 105 percent, which is cut to
// 100. The lone robber has to undo 30000 of progress first: 90000 / 10 = 9000.
test.each<[string, Partial<MinePoint>, boolean, number, number, number, number]>([
  ["one miner at home", {}, false, 1, 1, 1100, 55],
  ["two tired robbers against three", { dispatchNum: 3, ownerPower: 3300 }, true, 2, 0.8, 2900, 21],
  ["three robbers against one", { dispatchNum: 1, ownerPower: 1100 }, true, 3, 1, -1750, 35],
  ["five robbers have no more than their power", { dispatchNum: 1, ownerPower: 1100 }, true, 5, 1, -3900, 16],
  ["a near draw goes to the owner", { dispatchNum: 1, ownerPower: 150 }, true, 1, 1, 100, 600],
  ["a robber alone pulls the point all the way back", { totalProcess: 30000 }, true, 1, 0.01, -10, 9000],
  ["the same number changes nothing", { dispatchNum: 2, endTime: 1007, totalSpeed: 5 }, false, 2, 1, 5, 7],
])("%s", (_, point, robbing, miners, eff, totalSpeed, seconds) => {
  // With `now` at 1000, the last column counts seconds from there; the unchanged point therefore
  // keeps its own end at 1007.
  const plan = { robbing, miners, eff, total: 60000, now: 1000 };
  expect(estimate({ ...newPoint(1001), ...point }, plan, mineMisc())).toEqual({ totalSpeed, endTime: 1000 + seconds });
});

// Exactly 12:00:00 still counts as the noon refresh, one second later gives 18, and after 20 the
// search finds nothing and falls back to the first hour plus a day.
test("the next refresh may be this very second, or tomorrow's first", () => {
  const at = (day: number, hour: number, second = 0): number => new Date(2026, 0, day, hour, 0, second).getTime() / 1000;
  expect([at(5, 12), at(5, 12, 1), at(5, 20, 1)].map((now) => nextHour(now, [8, 12, 18, 20]))).toEqual([at(5, 12), at(5, 18), at(6, 8)]);
});
