/*
 * Checks through the client's own calls that the server remembers skip choices, that a later
 * choice replaces an earlier one, and that an unknown type is not kept.
 */
import { expect, test } from "vitest";
import { BattleType } from "#battle/battle_const";
import { SkipfightPto } from "#battle/flow/skipfight_pto";
import { useGame } from "#tests/game";

const game = useGame({ player: "veteran" });

test("the choice to skip is kept for each type, also over a restart", async () => {
  SkipfightPto.rpc_server_set_skip_fight(BattleType.Trial, 1);
  SkipfightPto.rpc_server_set_skip_fight(BattleType.PvPMatch, 1);
  SkipfightPto.rpc_server_set_skip_fight(BattleType.PvPMatch, 0);
  // 99 is no `BattleType`, so the handler stores nothing and it must read 0.
  SkipfightPto.rpc_server_set_skip_fight(99, 1);
  await game.settle();
  await game.restart();
  expect([BattleType.Trial, BattleType.PvPMatch, 99].map((type) => SkipfightPto.getSkipFight(type))).toEqual([1, 0, 0]);
});
