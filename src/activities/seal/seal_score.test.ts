/*
 * Plays the seal event through its window and checks rows, labels and red dots after claims,
 * purchases, a change of day and the event's end. One test stands apart and only adds up the
 * server's tables.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { List } from "#engine/lists/list";
import { serverTable } from "#server/tables";
import { own, received } from "#tests/events";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { ActivityFengjinPto } from "./activity_fengjin_pto";
import { sealScoreCalls } from "./schema";

const game = useGame({ player: "veteran" });
/**
 * Reads the first of the list's cells, and so shows where `showScore` has scrolled to.
 */
const topmost = (): string => game.text(game.get("scoreList").getComponent(List)!.cells[0]!.find("lblScore")!);

test("one claim takes all milestones that are reached, and the list follows the score to the next one", async () => {
  await game.open(ViewConfig.FENGJIN);
  expect([topmost(), isLit(RedDotConfig.FENGJIN_SCORE)]).toEqual(["25", true]);
  game.tap("btnGet");
  // The sum of milestones 3 and 4: 30 + 50 of the first item and 3 + 4 of the second. Milestones 1
  // and 2 add nothing here.
  expect(await received(game)).toEqual([
    { id: 104000, amount: 80 },
    { id: 104001, amount: 7 },
  ]);
  expect([game.find("btnGet"), isLit(RedDotConfig.FENGJIN_SCORE)]).toEqual([null, false]);
  // The score rises from 22 to 100 while the window stays open, so the next row, 105, must come
  // from the redraw on the update event.
  await own(game, { 112010: 78 });
  expect([game.text("lblTotal"), topmost(), isLit(RedDotConfig.FENGJIN_SCORE)]).toEqual(["100", "105", true]);
});

test("tasks and shop rows share a list; the shop's counts are asked for once each day", async () => {
  await game.open(ViewConfig.FENGJIN);
  game.tap("任务");
  await game.see("登录1天");
  game.tap("btnGet");
  await receive(game);
  // The claimed task has sunk to index 48, below the open ones.
  expect([game.text(game.cell("list", 48)), isLit(RedDotConfig.FENGJIN_TASK)]).toEqual([expect.stringContaining("已领取"), false]);
  game.tap("礼包");
  await game.see("挂印免费礼包");
  game.tap("免费");
  await receive(game);
  await buyWithVouchers(game, "￥6");
  // Row 1 of the shop is the free pack, so the first paid one is row 2.
  expect([ActivityFengjinPto.getGiftBuyNum(2), isLit(RedDotConfig.FENGJIN_SHOP)]).toEqual([1, false]);
  await game.command("$day 1");
  // The dot went out once the free pack was taken, and it must light again after the change of
  // day.
  await game.until(() => isLit(RedDotConfig.FENGJIN_SHOP));
  expect(game.net.sent(sealScoreCalls, "rpc_server_fengjin_gift_info")).toHaveLength(1);
});

test("one of each paid pack leads no further than to the last milestone", () => {
  const paid = Object.values(serverTable("info_act_seal_shop")).flatMap(({ productId }) => productId ?? []);
  // The packs' drums, 30 up to 300, come to 950, while the last milestone needs 1000. The free
  // pack has no `productId` and drops out of `paid`.
  const drums = paid.reduce((sum, id) => sum + serverTable("info_ios_iap")[id]!.reward[112010]!, 0);
  expect(drums).toBeLessThanOrEqual(Object.values(serverTable("info_act_seal_score")).at(-1)!.needScore);
});

test("the window closes at the event's end", async () => {
  await game.open(ViewConfig.FENGJIN);
  await game.command("$phase sealScore over");
  await game.play(1);
  expect([ActivityFengjinPto.isOpen, game.find("activity_fengjin_view")]).toEqual([false, null]);
});
