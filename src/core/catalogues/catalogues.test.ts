import { expect, test } from "vitest";
import { EventConfig } from "../events/event_config";
import { RedDotConfig } from "../red_dots/red_dot_config";
import { TableConfig } from "../data/table_config";
import lock from "../tables/lock_lv";
import { UnLockConfig } from "../data/unlock_config";
import { ViewConfig, viewEntry } from "./view_config";

const repeated = (values: readonly string[]): string[] => values.filter((value, index) => values.indexOf(value) !== index);

test("no two constants of a catalogue mean the same", () => {
  for (const catalogue of [EventConfig, RedDotConfig, TableConfig, UnLockConfig]) {
    expect(repeated(Object.values(catalogue))).toEqual([]);
  }
});

test("views that share a name share everything the view manager caches under it", () => {
  const entries = Object.values(ViewConfig);
  expect(repeated(entries.map((entry) => entry.viewName))).toEqual(["TreasureAffairs"]);
  const paths = [...new Set(entries.map((entry) => entry.path))];
  expect(repeated(paths.map((path) => path.slice(path.lastIndexOf("/") + 1)))).toEqual([]);
});

test("an entry can be found by its key as text, and only by that", () => {
  expect(viewEntry("ACT_HORSE_MENU")).toBe(ViewConfig.ACT_HORSE_MENU);
  expect([viewEntry("act_horse_menu"), viewEntry("constructor")]).toEqual([undefined, undefined]);
});

test("every unlock code has its rule", () => {
  expect(Object.values(UnLockConfig).filter((code) => !(code in lock.rows))).toEqual([]);
  const ids = ["DJ", "JS", "CF", "QXZB", "BW"].map((code) => (lock.rows[code] as { id: number }).id);
  expect(ids).toEqual([1, 19, 20, 21, 27]);
});
