import { expect, test, vi } from "vitest";
import { newPoint } from "#server/features/mines/areas";
import { collectionOf } from "#server/features/mines/ledger";
import { MINE_DIS_RET, type MineDispatch, type MineDispatchOrder } from "../schema";
import { AutoPass } from "./auto_pass";

interface Scene {
  free: number;
  own?: number[];
  near?: Record<string, number[]>;
  working?: [oneId: string, mineTmp: number][];
  showLv?: number;
  mayRefresh?: boolean;
  /** What an earlier pass had asked for comes first. */
  late?: "getAutoMineInfo" | "getAutoMatchInfo";
}

/** Starts a pass that looks for the item of the points 1001 to 1005. */
function run({ free, own = [], near = {}, working = [], showLv, mayRefresh = false, late }: Scene) {
  const sent: MineDispatchOrder[][] = [];
  const disInfos = working.map(([oneId, mineTmp]) => ({ oneId, mineTmp, idx: 5, num: 1 }) as MineDispatch);
  const infos = Object.entries(near).map(([oneId, points]) => ({
    oneId,
    name: "",
    icon: "",
    avaFrame: "",
    grade: 1,
    mineTmp: points.map((tmpId) => ({ tmpId, isEnd: 0, hasCollect: 0, ownerColl: 0 })),
  }));
  const [refreshMatches, delayCheckMiner] = [vi.fn(), vi.fn()];
  const pass: AutoPass = new AutoPass({
    area: () => ({ ownerOneId: "me", publicMines: own.map(newPoint), disInfos }),
    matches: () => ({ infos, antiInfos: infos, lastRefreshTime: 0 }),
    freeMiners: () => free,
    selection: () => ({ 103012: { isSel: true, showLv } }),
    rowOf: collectionOf,
    mayRefresh: () => mayRefresh,
    sendAutoMatchInfo: () => pass.getAutoMatchInfo(),
    dispatch: (orders) => sent.push(orders),
    refreshMatches,
    delayCheckMiner,
  });
  if (late) pass[late]();
  pass.getAutoMineInfo();
  return {
    sent,
    refreshMatches,
    delayCheckMiner,
    last: () =>
      sent
        .at(-1)
        ?.map(({ oneId, idx, num }) => `${oneId}${idx}x${num}`)
        .join(" "),
    answer(...codes: MINE_DIS_RET[]) {
      pass.onResults(sent.at(-1)!.map((order, i) => ({ ...order, ret: codes[i]! })));
      pass.checkIsHasEmptyMiner();
    },
  };
}

test.each<[string, Scene, string]>([
  ["a point takes no more than its cap", { free: 5, own: [1001, 2005] }, "me0x2"],
  ["spare miners go round, the best point first", { free: 5, own: [1002, 1003] }, "me1x3 me0x2"],
  ["points below the chosen level are left", { free: 4, own: [1002, 1003], showLv: 3 }, "me1x4"],
  ["one robbery in an area", { free: 2, near: { a: [1001, 1002, 1002] } }, "a1x2"],
  ["where miners work they are only reinforced", { free: 1, near: { a: [1005] }, working: [["a", 1002]] }, "a5x2"],
  [
    "reinforcements take only the miners that are left",
    {
      free: 2,
      own: [1001],
      working: [
        ["a", 1002],
        ["b", 1003],
      ],
    },
    "b5x2 me0x1",
  ],
])("%s", (_, scene, orders) => expect(run(scene).last()).toBe(orders));

test("without anything to take, new areas are asked for when that is allowed", () => {
  expect([true, false].map((mayRefresh) => run({ free: 1, mayRefresh }).refreshMatches.mock.calls.length)).toEqual([1, 0]);
});

test("a failure drops the point of its own area, not the same place of another", () => {
  const pass = run({ free: 1, near: { a: [1003], b: [1002] } });
  pass.answer(MINE_DIS_RET.DIS_RET_OTHER_ROB);
  expect(pass.last()).toBe("b0x1");
});

test.each(["getAutoMineInfo", "getAutoMatchInfo"] as const)("the %s of an earlier pass places no miner twice", (late) => {
  const { sent } = run({ free: 2, own: [1001], near: { a: [1003] }, late });
  expect(sent.flat().map(({ num }) => num)).toEqual([1, 1]);
});

test("a pass tries again five times", () => {
  const pass = run({ free: 1, working: [["a", 1002]] });
  for (let i = 0; i < 8; i++) pass.answer(MINE_DIS_RET.DIS_RET_END);
  expect(pass.delayCheckMiner).toHaveBeenCalledTimes(5);
});
