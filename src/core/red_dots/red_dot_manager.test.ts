import { beforeEach, expect, test } from "vitest";
import { RedDotConfig } from "./red_dot_config";
import { RedDotManager } from "./red_dot_manager";

const dots = RedDotManager.Instance;
const counts = (...paths: string[]): number[] => paths.map((path) => dots.getRedPointCnt(path));
const TEAM = ["Main|general|team|1", "Main|general|team", "Main|general", "Main"];

beforeEach(() => dots.init());

test("a count reaches every node above, but not the root", () => {
  dots.updateRedPointCnt(TEAM[0]!, 2);
  expect(counts(...TEAM)).toEqual([2, 2, 2, 2]);
  dots.updateRedPointCnt(TEAM[0]!, -5);
  expect(counts(...TEAM)).toEqual([0, 0, 0, 0]);
  expect(dots.root!.redPointCnt).toBe(0);
});

test("counts of nodes above may fall below 0 when they were set by themselves", () => {
  dots.setRedPointCnt(TEAM[0]!, 2);
  dots.setRedPointCnt(TEAM[1]!, 0);
  expect(counts(...TEAM)).toEqual([2, 0, 0, 0]);
  dots.setRedPointCnt(TEAM[0]!, 0);
  expect(counts(...TEAM)).toEqual([0, -2, -2, -2]);
  expect(dots.isRedDot(TEAM[1]!)).toBe(false);
});

test("a node between paths counts, and can be read once it is a path itself", () => {
  dots.setRedPointCnt(RedDotConfig.MATCH_LOG, 1);
  expect(counts("Main|Copy|Match", "Main|Copy")).toEqual([0, 1]);
  dots.insertNode("Main|Copy|Match");
  expect(counts("Main|Copy|Match")).toEqual([1]);
});

test("inserting twice counts once, deleting forgets the path and keeps what it counted above", () => {
  const path = "Main|Task|extra|1";
  const paths = dots.root!.passCnt;
  dots.insertNode(path);
  dots.insertNode(path);
  dots.setRedPointCnt(path, 3);
  dots.delNode(path);
  expect(dots.root!.passCnt).toBe(paths);
  expect(dots.searchNode(path)).toBeUndefined();
  expect(counts("Main|Task")).toEqual([3]);
});

test("callbacks hear changes on their path from the top down, with their own path", () => {
  const heard: string[] = [];
  const target = { name: "view" };
  const listen = function (this: typeof target, path: string): void {
    heard.push(`${this.name} ${path} ${dots.getRedPointCnt(path)}`);
  };
  dots.setCb(TEAM[0]!, "cell", listen, target);
  dots.setCb(TEAM[2]!, "view", listen, { name: "replaced" });
  dots.setCb(TEAM[2]!, "other", listen, { name: "other" });
  dots.setCb(TEAM[2]!, "view", listen, target);
  dots.setRedPointCnt(TEAM[0]!, 1);
  expect(heard).toEqual(["view Main|general 1", "other Main|general 1", "view Main|general|team|1 1"]);
  dots.setRedPointCnt(TEAM[0]!, 1);
  expect(heard).toHaveLength(3);
  dots.deleteCb(TEAM[2]!, "other");
  dots.updateRedPointCnt(TEAM[0]!, 0);
  expect(heard).toHaveLength(5);
});

test("a callback may remove the next one and register itself anew", () => {
  let calls = 0;
  const again = (): void => {
    calls++;
    dots.deleteCb("Main", "again");
    dots.deleteCb("Main", "next");
    dots.setCb("Main", "again", again);
  };
  dots.setCb("Main", "again", again);
  dots.setCb("Main", "next", () => expect.unreachable());
  dots.setRedPointCnt("Main", 1);
  expect(calls).toBe(1);
});
