/*
 * Runs the forge event from the client's views to the test server and back: score, missions, the
 * double switch, the vault, the ranking and the change of periods. Tests forge either with the
 * real request or directly on the server through `forgeOnServer`, then compare texts, red dots and
 * item counts. A fresh period must start from zero while the items stay.
 */
import { expect, test, vi } from "vitest";
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { countOf } from "#server/features/items/items";
import { advance } from "#server/features/missions/missions";
import { openTab, own } from "#tests/events";
import { useGame } from "#tests/game";
import { changeRow, isLit, receive } from "#tests/shopping";
import { MillionForgePto } from "./million_forge_pto";
import { forgeEventCalls } from "./schema";

const game = useGame({ player: "veteran" });
const [DOUBLE, CURRENCY] = [112008, 112009];
const open = () => openTab(game, ViewConfig.MILLION_FORGE_MENU, 1, "million_forge_view");
/**
 * The requests to turn the switch that have gone out, to show when a tap sent none.
 */
const switches = () => game.net.sent(forgeEventCalls, "rpc_server_million_forge_set_use_double");

/**
 * Skips the client's request and then gives the news time to reach the client.
 */
async function forgeOnServer(count: number): Promise<void> {
  advance(game.player, "OpenBoxTemplate", count);
  await game.play(0.2);
}

test("forging earns the score and meets the missions, which pay the vault's currency", async () => {
  // Ten forgings at 10 points make the score of 100 and meet the first mission.
  MagicBoxPto.rpc_server_mbox_open(10);
  await game.play(3);
  await game.toMain();
  await open();
  expect([game.text("lblScore"), isLit(RedDotConfig.MILLION_FORGE_CHALLENGE)]).toEqual(["本期炼兵积分: 100", true]);
  game.tap("btnGet");
  await receive(game);
  // With the first reward taken, the next mission shows 10 of 50. The reward holds 4 of the
  // currency, just the price of a level 1 offer, hence the dot.
  expect([game.text(game.cell("list", 0)), isLit(RedDotConfig.MILLION_FORGE_EXCHANGE)]).toEqual([expect.stringContaining("10/50"), true]);
});

test("the switch needs its item, ticks when the server has said, and goes off with the last item", async () => {
  await open();
  game.tap("btnForge");
  await game.play(0.1);
  expect([game.toasts.at(-1), switches()]).toEqual(["当前无可用双倍积分符", []]);
  await own(game, { [DOUBLE]: 3 });
  // The answer is held back, so the missing tick below proves that the client doesn't tick on its
  // own.
  const answer = game.net.delay(forgeEventCalls, "rpc_client_million_forge_set_use_double");
  game.tap("btnForge");
  expect(game.find("tick")).toBeNull();
  answer();
  await game.until(() => game.find("tick"));
  await forgeOnServer(5);
  // Three forgings count double and use up the item, two count once: 3 * 20 + 2 * 10 = 80.
  expect([game.text("lblScore"), game.find("tick"), countOf(game.player, DOUBLE)]).toEqual(["本期炼兵积分: 80", null, 0]);
});

test("an exchange opens the vault's next level; only offers of open levels light the dot", async () => {
  await own(game, { [CURRENCY]: 500 });
  // The list holds one offer of level 2, so the dot depends on it alone.
  game.net.push(forgeEventCalls, "rpc_client_million_forge_exchange_list", [{ exchangeId: 43, leftCnt: 1 }]);
  MillionForgePto.rpc_server_million_forge_exchange(43);
  await game.play(0.2);
  // The currency would suffice, but level 2 is closed: the server refuses and the dot stays out.
  expect([MillionForgePto.exchangeList[0]!.leftCnt, isLit(RedDotConfig.MILLION_FORGE_EXCHANGE)]).toEqual([1, false]);
  MillionForgePto.rpc_server_million_forge_exchange(40);
  await receive(game);
  expect([MillionForgePto.roundNum, isLit(RedDotConfig.MILLION_FORGE_EXCHANGE)]).toEqual([2, true]);
  MillionForgePto.rpc_server_million_forge_exchange(43);
  await receive(game);
  // 500 less 4 for offer 40 and 20 for offer 43 leaves 476. The dot goes out because the offer is
  // used up, not for want of currency.
  expect([MillionForgePto.exchangeList[0]!.leftCnt, countOf(game.player, CURRENCY), isLit(RedDotConfig.MILLION_FORGE_EXCHANGE)]).toEqual([
    0,
    476,
    false,
  ]);
});

test("after the stop time the switch refuses, and a ranked player's dot lights with the board", async () => {
  await forgeOnServer(9000);
  // Moves the stop time into the past while the event itself goes on, so the view still opens.
  changeRow(TableConfig.INFO_MILLION_FORGE_MISC, 1, { exStopHour: 200 });
  await open();
  game.tap("btnForge");
  RankPto.rpc_server_fetch_rank_info(Rank_Type.MILLION_FORGE);
  // The dot waits for the board, which was requested just before.
  await game.until(() => game.find("redRank"));
  expect([game.text("lblTime"), game.toasts.at(-1), switches()]).toEqual(["炼兵时间结束", "活动已结束", []]);
});

test("a build for the store's review has no gift tab, and its plus button does nothing", async () => {
  vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(true);
  await open();
  game.tap("res/btnAdd");
  await game.play(0.5);
  // The first tab must still be there after the tap on the plus.
  expect([game.text("itemTap"), !!game.find("million_forge_view")]).toEqual(["炼 兵\n兑 换", true]);
});

test("the end closes the menu and puts the dots out; the next period begins anew and remembers the score", async () => {
  // Exactly the price of offer 40, so the exchange dot can light again in the next period.
  await own(game, { [CURRENCY]: 4 });
  await forgeOnServer(20);
  await open();
  await game.command("$phase millionForge over");
  await game.play(0.5);
  expect([game.find("million_forge_menu_view"), isLit(RedDotConfig.MILLION_FORGE)]).toEqual([null, false]);
  await game.command("$phase millionForge open");
  RankPto.rpc_server_fetch_rank_info(Rank_Type.MILLION_FORGE_LAST);
  await game.play(0.5);
  // The 20 forgings were worth 200, which has moved to the last period's board while the running
  // score is 0.
  expect([MillionForgePto.score, RankPto.getRank(Rank_Type.MILLION_FORGE_LAST)!.mine.actVal]).toEqual([0, 200]);
  expect([isLit(RedDotConfig.MILLION_FORGE_GIFT), isLit(RedDotConfig.MILLION_FORGE_EXCHANGE)]).toEqual([true, true]);
});
