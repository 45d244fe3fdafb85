import { expect, onTestFinished, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { ItemPto } from "#items/item_pto";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { isLit, take } from "#tests/shopping";
import { DungeonPto } from "../dungeon_pto";

const game = useGame({ player: "veteran" });
const row = (index: number): string => game.text(game.cell("list", index));
const buy = (index: number) => take(game, game.cell("list", index).find("btnClick")!);

test("without adverts their pack is missing; the free one goes to the end, and is back the next day", async () => {
  const ads = vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(false);
  onTestFinished(() => ads.mockRestore());
  await game.open(ViewConfig.DUNGEON_GIFT);
  await buy(0);
  expect([row(0), row(8), isLit(RedDotConfig.DUNGEON_GIFT)]).toEqual([
    expect.stringContaining("地宫元宝礼包"),
    "地宫免费礼包\n20\n已售罄",
    false,
  ]);
  await game.jump({ days: 1 });
  await game.play(2);
  expect([DungeonPto.gifts.get(1)!.buyCount, isLit(RedDotConfig.DUNGEON_GIFT)]).toEqual([0, true]);
});

test("whoever taps on after the free packs doesn't buy the one that moves up, for 4000 ingots", async () => {
  await game.command("$give 101000 20000");
  await game.command("$card 3");
  await game.toMain();
  await game.open(ViewConfig.DUNGEON_GIFT);
  const ingots = ItemPto.getItemCounts(101000);
  const place = middleOf(game.cell("list", 0).find("btnClick")!);
  await game.tapOn(place, 7);
  expect([row(0), ItemPto.getItemCounts(101000)]).toEqual([expect.stringContaining("地宫元宝礼包"), ingots]);
  await game.play(0.5);
  await buy(0);
  expect(ItemPto.getItemCounts(101000)).toBe(ingots - 4000);
});

test("packs are sold for an advert, for ingots and for money", async () => {
  await game.command("$give 101000 4000");
  await game.command("$card 3");
  await game.toMain();
  await game.open(ViewConfig.DUNGEON_GIFT);
  const ingots = ItemPto.getItemCounts(101000);
  await buy(2);
  expect([ingots - ItemPto.getItemCounts(101000), row(2)]).toEqual([4000, expect.stringContaining("每日限购1/5")]);
  await buy(1);
  await buy(3);
  expect([2, 3, 4].map((id) => DungeonPto.gifts.get(id)!.buyCount)).toEqual([1, 1, 1]);
});

test("energy that is bought when the journey is over is kept as soup for the next one", async () => {
  await game.command("$phase dungeon reward");
  await game.command("$card 3");
  await game.toMain();
  await game.open(ViewConfig.DUNGEON_GIFT);
  const soup = ItemPto.getItemCounts(250011);
  await buy(1);
  expect(ItemPto.getItemCounts(250011) - soup).toBe(2);
  await buy(3);
  expect(ItemPto.getItemCounts(250011) - soup).toBe(2 + 2);
});
