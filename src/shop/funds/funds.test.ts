import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import type { Node } from "#engine/scene/node";
import { ItemPto } from "#items/item_pto";
import { PayPto } from "#sdk/pay_pto";
import { useGame } from "#tests/game";
import { isLit, take } from "#tests/shopping";
import { GiftGrowPto } from "./gift_grow_pto";
import { FundType, giftGrowCalls } from "./schema";

const game = useGame({ player: "veteran" });
const part = (row: number, name: string): Node => game.cell("development_gift_view/list", row).find(name)!;

function claimAll(): void {
  for (const { rewardId } of GiftGrowPto.getGiftInfos(FundType.LEVEL)!)
    for (const track of [0, 1]) GiftGrowPto.rpc_server_gift_grow_draw(rewardId, track);
}

test("the paid track is locked until the fund is bought; a step pays its free reward first", async () => {
  await game.command("$give 101003 6800");
  await game.open(ViewConfig.DEVELOP, FundType.LEVEL);
  await take(game, part(0, "btnGet"));
  expect([part(0, "btnGet").active, part(0, "payList").find("lock")!.active]).toEqual([false, true]);
  expect(game.text("nodeAtOnce")).toBe("立得6800元宝");
  const ingots = ItemPto.getItemCounts(101000);
  await take(game, "btnSure");
  expect([ItemPto.getItemCounts(101000) - ingots, game.find("btnSure"), game.find("nodeAtOnce")]).toEqual([6800, null, null]);
  await take(game, part(1, "btnGet"));
  await take(game, part(1, "btnGet"));
  expect(game.net.sent(giftGrowCalls, "rpc_server_gift_grow_draw")).toEqual([
    [1101, 0],
    [1102, 0],
    [1102, 1],
  ]);
  expect(GiftGrowPto.getGiftInfos(FundType.LEVEL)![1]).toMatchObject({ freeDrawed: 2, payDrawed: 2 });
});

test("a fund is new from its unlock until the player has looked at it", async () => {
  await game.beginAs("newcomer");
  const dots = () => [RedDotConfig.ACTIVITY_DEVELOP0_TIP, RedDotConfig.ACTIVITY_DEVELOP1_TIP].map(isLit);
  expect(dots()).toEqual([false, false]);
  await game.command("$level 10");
  expect(dots()).toEqual([true, false]);
  await game.open(ViewConfig.DEVELOP, FundType.LEVEL);
  await game.command("$level 20");
  expect(dots()).toEqual([false, true]);
});

test("the open dialog follows the fund into its second phase, after which the fund is no longer listed", async () => {
  await game.command("$give 101003 20000");
  await game.open(ViewConfig.DEVELOP, FundType.LEVEL);
  await take(game, "btnSure");
  claimAll();
  await game.until(() => GiftGrowPto.phase(FundType.LEVEL) === 2);
  expect([game.text("lblPrice"), GiftGrowPto.getPayId(1), isLit(RedDotConfig.ACTIVITY_DEVELOP0_GET)]).toEqual([
    "128",
    "grow_product_id_type_1_2",
    false,
  ]);
  PayPto.useVoucher(GiftGrowPto.getPayId(1));
  await game.play(1);
  await game.command("$fund 1");
  claimAll();
  await game.until(() => !GiftGrowPto.isGiftShow(FundType.LEVEL));
  expect(GiftGrowPto.isGiftShow(FundType.FORGE)).toBe(true);
});

test("the line follows the level between two steps", async () => {
  await game.beginAs("newcomer");
  expect(isLit(RedDotConfig.ACTIVITY_DEVELOP0_GET)).toBe(false);
  await game.open(ViewConfig.DEVELOP, FundType.LEVEL);
  for (const [level, lower, upper] of [
    [11, 32.8, 0],
    [14, 82, 49.2],
    [15, 82, 82],
  ] as const) {
    await game.command(`$level ${level}`);
    expect([part(0, "downFill").height, part(1, "upFill").height]).toEqual([expect.closeTo(lower), expect.closeTo(upper)]);
  }
  expect([part(0, "upLine").active, isLit(RedDotConfig.ACTIVITY_DEVELOP0_GET)]).toEqual([false, true]);
});

test.each([
  [FundType.FORGE, "Lv2"],
  [FundType.DEFENCE, "1-2"],
  [FundType.CAMPAIGN, "1-5"],
])("fund %i begins at %s", async (type, text) => {
  await game.open(ViewConfig.DEVELOP, type);
  expect(game.text(part(0, "lblLv"))).toBe(text);
});

test("the funds follow the forge and the campaign", async () => {
  await game.command("$forge 8");
  await game.command("$stage 300");
  expect([GiftGrowPto.curLevel(FundType.FORGE), GiftGrowPto.curLevel(FundType.CAMPAIGN)]).toEqual([8, 300]);
});
