import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { useGame } from "#tests/game";
import { ManeuverPto } from "./drill/maneuver_pto";
import { MatchPto } from "./ladder/match_pto";
import { PvpPto } from "./siege/pvp_pto";

const game = useGame({ player: "veteran" });

test.each([
  ["PVP_MATCH_REPORT", "$ladder beaten", () => MatchPto.reportList],
  ["CAPTURE_RECORD", "$besieged 3", () => PvpPto.getRecordList(1)],
  ["MANEUVER_REPORT", "$drilled", () => ManeuverPto.reportList!],
] as const)("an attack that comes while %s is open is listed at once", async (dialog, attack, reports) => {
  await game.open(ViewConfig[dialog]);
  const before = reports().length;
  await game.command(attack);
  await game.play(0.1);
  expect(reports()).toHaveLength(before + 1);
});
