/*
 * Draws forty times in a row, then judges by the generals owned, not by the answers, whether each
 * class has one of at least orange quality.
 */
import { expect, test } from "vitest";
import { GeneralQuality } from "#core/data/tool_const";
import { serverTable } from "#server/tables";
import { NEW_HOST } from "#server/world/hosts";
import { useServer } from "#tests/server";
import { generalsOf } from "./owned";

const world = useServer();

test("whoever always draws the same has a legendary general for each class after forty draws", () => {
  const { player, ask } = world.enter("liu", NEW_HOST);
  world.server.command(player, "give 103010 40");
  for (let i = 0; i < 40; i++) ask("rpc_server_recruit", 1, 1);
  const rows = generalsOf(player).map(({ gTmpId }) => serverTable("info_generals")[gTmpId]!);
  // Several generals of one class count once in the set below.
  const classes = rows.flatMap(({ quality, fightType }) => (quality >= GeneralQuality.ORANGE ? fightType : []));
  expect(new Set(classes).size).toBe(4);
});
