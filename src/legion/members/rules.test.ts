import { expect, test } from "vitest";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { useGame } from "#tests/game";
import { Legion_Op, Legion_Position, LegionPto } from "../legion_pto";
import type { LegionMemberInfo } from "../schema";
import { awayText, memberRows, opEntries } from "./member_rules";

useGame({ player: "veteran" });
const { Leader, Deputy, Member } = Legion_Position;

test("each position may do what is asked of it or of a lower one", () => {
  const ops = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_LEGION_PRIVILEGE_POSITION)!).map(Number);
  const allowed = (position: number): number[] => [...ops, Legion_Op.AddExp].filter((op) => LegionPto.checkPosPrivilege(position, op));
  expect([Leader, Deputy, Member, 9].map(allowed)).toEqual([
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 15, 16],
    [6, 7, 8, 9, 10, 11, 12, 15, 16],
    [7, 8, 9, 10, 11, 16],
    [],
  ]);
});

test("a member's menu follows both positions, and offers the deputy's post only while it is free", () => {
  const cases: [player: number, target: number | "self", hasDeputy: boolean, offered: string][] = [
    [Leader, "self", true, "Leave"],
    [Leader, Deputy, true, "Visit Demoted Transfer KickOut"],
    [Leader, Member, true, "Visit Transfer KickOut"],
    [Leader, Member, false, "Visit Promotion Transfer KickOut"],
    [Deputy, Leader, true, "Visit Seize"],
    [Deputy, Member, true, "Visit KickOut"],
    [Member, Leader, true, "Visit Seize"],
    [Member, Deputy, true, "Visit"],
    [Member, Member, true, "Visit"],
  ];
  for (const [position, other, hasDeputy, offered] of cases) {
    const player = { uid: 1, position };
    const target = other === "self" ? player : { uid: 2, position: other };
    const entries = opEntries(player, target, hasDeputy ? [{ uid: 3, position: Deputy }] : [], LegionPto.getMisc().positionMp);
    expect(entries.map(({ id }) => Legion_Op[id]).join(" "), `${position} on ${other}`).toBe(offered);
  }
});

test("members stand by position, call for help, presence and power", () => {
  const member = (uid: number, more: Partial<LegionMemberInfo>) => ({ uid, position: Member, offlineTime: 5, force: [0, 1], ...more });
  const members = [
    member(7, { offlineTime: 99 }),
    member(6, { force: [0, 9] }),
    member(5, { offlineTime: -1, force: [0, 9] }),
    member(4, { offlineTime: -1, force: [1, 0] }),
    member(3, {}),
    member(2, { position: Deputy }),
    member(1, { position: Leader }),
  ] as LegionMemberInfo[];
  expect(memberRows(members, (uid) => uid === 3).map(({ info }) => info.uid)).toEqual([1, 2, 3, 4, 5, 6, 7]);
  expect([59, 3600, 30 * 86400 - 3600, 30 * 86400, 75 * 86400].map(awayText)).toEqual(["1分钟", "1小时", "29天", "1个月以上", "2个月以上"]);
});
