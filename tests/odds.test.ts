import { expect, test } from "vitest";
import { TableManager } from "#core/data/table_manager";
import { TalentPto } from "#growth/talents/talent_pto";
import { deliverPurchase } from "#server/deliveries";
import { countOf } from "#server/features/items/items";
import { useGame } from "./game";

const game = useGame({ player: "veteran" });

type Odds = Record<number, number>;
const rows = <T>(table: string): T[] => Object.values(TableManager.Instance.getWholeTable(table as never)! as Record<string, T>);

/** All that a player raises to draw better things: from step to step, how likely each quality is. */
const ladders: Record<string, () => Odds[]> = {
  "the forge's grades": () =>
    rows<{ qualityRate: [number, number][] }>("info_box_lv").map(({ qualityRate }) =>
      Object.fromEntries(qualityRate.map(([rate, quality]) => [quality, rate])),
    ),
  "the talents' potential": () =>
    Array.from({ length: 10_001 }, (_, score) =>
      Object.fromEntries(Object.entries(TalentPto.getTalentQua(score)!).map(([key, weight]) => [key.replace("weight", ""), weight])),
    ),
  "the levels of the affairs": () => rows<{ quality: Odds }>("info_affairs").map(({ quality }) => quality),
  "the boxes of the dungeon's layers": () =>
    rows<{ reward: Record<string, { weight: number }> }>("info_dungeon_box_event").map(({ reward }) =>
      Object.fromEntries(Object.entries(reward).map(([quality, { weight }]) => [quality, weight])),
    ),
};

test.each(Object.entries(ladders))("no step makes good things rarer: %s", (_, odds) => {
  const falls: string[] = [];
  let before: number[] = [];
  for (const [step, chances] of odds().entries()) {
    const atLeast = Array.from({ length: 14 }, (_, quality) =>
      Object.entries(chances).reduce((sum, [each, chance]) => sum + (Number(each) >= quality ? chance : 0), 0),
    );
    expect(atLeast[0]).toBe(before[0] ?? atLeast[0]);
    for (const [quality, share] of atLeast.entries())
      if (share < (before[quality] ?? 0)) falls.push(`${step}: ${quality} from ${before[quality]} to ${share}`);
    before = atLeast;
  }
  expect(falls).toEqual([]);
});

test("of what two packs of a kind both hold, the dearer one never brings less", () => {
  const products = Object.entries(TableManager.Instance.getWholeTable("info_ios_iap")!);
  const kindOf = (id: string): string => id.replace(/\d$/, "");
  const falls: string[] = [];
  for (const [dear, { CNY, reward }] of products)
    for (const [cheap, other] of products)
      if (other.CNY < CNY && kindOf(cheap) === kindOf(dear))
        for (const [item, amount] of Object.entries(reward))
          if (amount < (other.reward[item] ?? 0)) falls.push(`${dear}: ${amount} of ${item}, ${cheap}: ${other.reward[item]}`);
  expect(falls).toEqual([]);
});

test("whatever is bought for money brings its ingots too", async () => {
  const INGOTS = 101000;
  // Ingot packs are handed out by the payment itself, and no list offers the other.
  const isTried = (id: string): boolean => !/^yuanbao|^daily_discount_60$/.test(id);
  const missing = Object.entries(TableManager.Instance.getWholeTable("info_ios_iap")!).flatMap(([id, { reward }]) => {
    const before = countOf(game.player, INGOTS);
    deliverPurchase(game.player, id, {});
    const left = (reward[INGOTS] ?? 0) - (countOf(game.player, INGOTS) - before);
    return isTried(id) && left > 0 ? `${id}: ${left}` : [];
  });
  await game.play(1);
  expect(missing).toEqual([]);
});
