/*
 * Opens each view whose built prefab contains a tab, selects its tabs one by one and compares what
 * they show. `hasTabs` picks the views from the files on disk, `barsOf` finds the tab bars on the
 * screen, and `pageOf` turns a page into a string that can be compared. Faults are collected,
 * together with the errors the game has logged, and asserted once at the end, so a single run
 * names them all.
 */
import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import { ACT_Id } from "#activities/act_id";
import { route } from "#content/route";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { List } from "#engine/lists/list";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { shownBelow, useGame } from "./game";
import { describeScreen } from "./walking/screen";

const game = useGame({ player: "veteran" });

/**
 * The prefabs are read from the built assets, so a build has to come first.
 */
const assets = join(import.meta.dirname, "../build/assets");
/**
 * The cells go by either name; the anchors keep out longer names that merely contain one.
 */
const TAB = /^ta[bp]$/;
/** Their rows choose a server and a price; they don't open by themselves. */
const NO_PAGES = /login_select_view|gift_rec_view/;
const PARAMS: Partial<Record<keyof typeof ViewConfig, unknown>> = { WEEKLY_ACT_RANK: { actId: ACT_Id.MILLION_FORGE } };

function hasTabs(prefab: string): boolean {
  const { bundle, path } = route(prefab);
  const file = join(assets, bundle, `${path}.json`);
  // Some entries have no screen.
  return !NO_PAGES.test(prefab) && existsSync(file) && /"name":"ta[bp]"/.test(readFileSync(file, "utf8"));
}

/**
 * An empty array drops a node from the flatMap. A list without cells has no name to test and is
 * dropped too.
 */
const barsOf = (view: Node): List[] =>
  shownBelow(view).flatMap((node) => {
    const list = node.getComponent(List);
    return list?.horizontal && TAB.test(list.cells[0]?.name ?? "") ? list : [];
  });

/** The texts and pictures that the screen shows beside the tabs. */
function pageOf(view: Node, { node: bar }: List): string {
  const look = (node: Node): string | undefined =>
    node.getComponent(Label)?.text ?? node.getComponent(RichText)?.text ?? node.getComponent(SpriteExtends)?.src;
  // Leaves out the bar and all inside it, or a change in the tabs themselves could pass for a
  // different page.
  return shownBelow(view)
    .filter((node) => node !== bar && !bar.isAncestorOf(node))
    .map((node) => look(node) ?? "")
    .join("\n");
}

test("every tab can be seen, and shows something of its own", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const faults: string[] = [];
  for (const [key, entry] of Object.entries(ViewConfig).filter(([, { path }]) => hasTabs(path))) {
    const view = await game.open(entry, PARAMS[key as keyof typeof ViewConfig]);
    for (const bar of barsOf(view)) {
      const pages: string[] = [];
      // Asks again before each tab whether the bar is active, since a page may hide it.
      for (let tab = 0; tab < bar.count && bar.node.activeInHierarchy; tab++) {
        const say = (what: string): unknown => faults.push(`${key}: the tab ${tab + 1} of "${bar.node.name}" ${what}`);
        try {
          // An error thrown while switching becomes a fault, and the rest of this bar is given up.
          bar.selectedIndex = tab;
        } catch (error) {
          say(`shows nothing: ${(error as Error).message}`);
          break;
        }
        await game.play(0.7);
        // Some are locked.
        if (bar.selectedIndex !== tab) continue;
        const page = pageOf(view, bar);
        if (pages.includes(page)) say("shows the same as another one");
        pages.push(page);
      }
    }
    faults.push(...describeScreen(app.root, []).shortTabBars.map((tabs) => `${key}: no room for ${tabs}`));
    await game.toMain();
  }
  // Nameless rows ask for the default head, and tests have no network.
  faults.push(...game.errors.splice(0).filter((error) => !error.includes("user_default.png")));
  expect(faults).toEqual([]);
}, 900_000);
