import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { List } from "#engine/lists/list";
import { useGame } from "#tests/game";
import { ManeuverPto } from "./drill/maneuver_pto";
import { MatchPto } from "./ladder/match_pto";
import { PvpPto } from "./siege/pvp_pto";

const game = useGame({ player: "veteran" });

test.each([
  ["PVP_MATCH_REPORT", "pvp_match_report_view/list", "$ladder beaten", () => MatchPto.reportList],
  ["CAPTURE_RECORD", "listRecord", "$besieged 3", () => PvpPto.getRecordList(1)],
  ["MANEUVER_REPORT", "maneuver_report_view/list", "$drilled", () => ManeuverPto.reportList!],
] as const)(
  "an attack that comes while %s is open is listed at once, and leads back to the first tab",
  async (dialog, listName, attack, reports) => {
    await game.open(ViewConfig[dialog]);
    const tabs = game.find("itemTap")?.getComponent(List);
    for (let more = 8; more; more--) await game.command(attack);
    if (tabs) tabs.selectedIndex = 1;
    const list = game.get(listName).getComponent(List)!;
    list.scrollY = 200;
    const before = reports().length;
    await game.command(attack);
    await game.play(0.1);
    expect([reports().length, tabs?.selectedIndex, list.scrollY]).toEqual([before + 1, tabs && 0, tabs ? 0 : 200]);
  },
);
