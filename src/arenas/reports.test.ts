import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { List } from "#engine/lists/list";
import { useGame } from "#tests/game";
import { ManeuverPto } from "./drill/maneuver_pto";
import { MatchPto } from "./ladder/match_pto";
import { PvpPto } from "./siege/pvp_pto";

const game = useGame({ player: "veteran" });

test.each([
  ["PVP_MATCH_REPORT", "$ladder beaten", () => MatchPto.reportList],
  ["CAPTURE_RECORD", "$besieged 3", () => PvpPto.getRecordList(1)],
  ["MANEUVER_REPORT", "$drilled", () => ManeuverPto.reportList!],
] as const)(
  "an attack that comes while %s is open is listed at once, on the tab that the player reads",
  async (dialog, attack, reports) => {
    await game.open(ViewConfig[dialog]);
    const tabs = game.find("itemTap")?.getComponent(List);
    if (tabs) tabs.selectedIndex = 1;
    const before = reports().length;
    await game.command(attack);
    await game.play(0.1);
    expect([reports().length, tabs?.selectedIndex]).toEqual([before + 1, tabs && 1]);
  },
);
