/*
 * Checks the intelligence book through a running game: which entries each layer lists and in what
 * order, and how a page hands its icons to the pool and takes them back. The second test calls
 * updateData on a page directly, with a pool of its own.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import type { Node } from "#engine/scene/node";
import { useGame } from "#tests/game";
import { DungeonIntelligenceItem } from "./dungeon_intelligence_item";
import { DungeonIntelligenceView } from "./dungeon_intelligence_view";
import { type BookEntry, bookEntries } from "./entries";

const game = useGame({ player: "veteran" });

test.each([
  [1, [10001, 10002, 10003, 250012, 250013, 50001]],
  [3, [10021, 10022, 10023, 20001, 250012, 250013, 50003]],
])("layer %i tells of %j", async (layer, ids) => {
  await game.open(ViewConfig.DUNGEON_INTELLIGENCE);
  // Layers count from 1 and cells from 0, so layer 3 is cell 2.
  game.tap(game.cell("tapList", layer - 1));
  const entries = bookEntries(layer);
  expect(entries.map(({ id }) => id)).toEqual(ids);
  for (const [i, { config }] of entries.entries()) expect(game.text(game.cell("list", i))).toContain(config.desc);
  await game.settle();
});

test("icons go round through the pool, and only a long page scrolls", async () => {
  const { itemBase } = (await game.open(ViewConfig.DUNGEON_INTELLIGENCE)).getComponent(DungeonIntelligenceView)!;
  const page = game.cell("list", 0).getComponent(DungeonIntelligenceItem)!;
  const [monster, , , box] = bookEntries(1);
  // A copy, because the children change with the next update.
  const icons = [...page.nodeItem.children];
  const pool: Node[] = [];
  page.updateData({ ...box!, config: { ...box!.config, desc: "长".repeat(200) } } as BookEntry, pool, itemBase);
  // The box needs three icons, so one of the monster's four goes to the pool.
  expect([icons.length, pool.length, page.itemList.vertical]).toEqual([4, 1, true]);
  page.updateData(monster!, pool, itemBase);
  expect([page.nodeItem.children.every((icon, i) => icon === icons[i]), pool.length, page.itemList.vertical]).toEqual([true, 0, false]);
  await game.settle();
});
