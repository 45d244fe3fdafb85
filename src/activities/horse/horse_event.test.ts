import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { Skeleton } from "#engine/motion/skeleton";
import { countOf } from "#server/features/items/items";
import { openTab, own, received } from "#tests/events";
import { useGame } from "#tests/game";
import { isLit, receive } from "#tests/shopping";
import { ActivityHorsePto } from "./activity_horse_pto";
import { horseEventCalls } from "./schema";

const game = useGame({ player: "veteran" });
const COIN = 112012;
const farrier = () => game.get("farrier").getComponent(Skeleton)!.animation;
const picks = () => game.net.sent(horseEventCalls, "rpc_server_activity_horse_pick");

async function open(): Promise<void> {
  await own(game, { [COIN]: 12 });
  await openTab(game, ViewConfig.ACT_HORSE_MENU, 1, "act_horse_view");
}

test("the farrier works before the rewards come, takes no order meanwhile, and ten draws meet the first challenge", async () => {
  await open();
  game.tap("btnAdvance");
  await game.play(0.5);
  game.tap("btnCommon");
  expect([farrier(), game.find("item_get_view"), picks()]).toEqual(["mafu_working", null, [[1]]]);
  expect(await received(game)).toHaveLength(10);
  expect([farrier(), isLit(RedDotConfig.ACT_HORSE_DO_1), isLit(RedDotConfig.ACT_HORSE_DO_10)]).toEqual(["mafu_stand", true, false]);
  expect(isLit(RedDotConfig.ACT_HORSE_CHALLENGE)).toBe(true);
  game.tap("挑 战");
  await game.see("10/30");
  game.tap("btnGet");
  await receive(game);
  expect(isLit(RedDotConfig.ACT_HORSE_CHALLENGE)).toBe(false);
});

test("leaving the tab or skipping the animation shows the rewards at once", async () => {
  await open();
  game.tap("btnCommon");
  await game.play(0.2);
  game.tap("任 务");
  await game.play(0.4);
  expect(game.find("item_get_view")).not.toBeNull();
  await receive(game);
  game.tap("整 备");
  await game.play(0.2);
  game.tap("btnTick");
  game.tap("btnCommon");
  await game.play(0.4);
  expect([farrier(), !!game.find("item_get_view"), picks()]).toEqual(["mafu_stand", true, [[0], [0]]]);
});

test("the plus button leads to the gifts, which are on offer again the next day", async () => {
  await open();
  game.tap("res/btnAdd");
  await game.see("战备免费礼包");
  game.tap("免费");
  await receive(game);
  expect([countOf(game.player, COIN), isLit(RedDotConfig.ACT_HORSE_GIFT), game.text(game.cell("list", 0))]).toEqual([
    13,
    false,
    expect.stringContaining("已售罄"),
  ]);
  await game.command("$day 1");
  await game.see("免费");
  expect(isLit(RedDotConfig.ACT_HORSE_GIFT)).toBe(true);
});

const tellEnd = async (seconds: number): Promise<void> =>
  game.net.push(horseEventCalls, "rpc_client_activity_horse_info", 1, Math.floor(ServerClock.serverTime) + seconds);

test.each([
  ["by its own timer", () => tellEnd(2), 12],
  ["by an end that has passed already", () => tellEnd(-5), 12],
  ["on the server, which takes the coins back", () => game.command("$phase horse over"), 0],
])("the event ends %s: it is not open, its menu closes and its dots go out", async (_, end, coins) => {
  await open();
  await end();
  await game.play(4);
  expect([ActivityHorsePto.checkIsOpen(), game.find("act_horse_menu_view"), isLit(RedDotConfig.ACT_HORSE)]).toEqual([false, null, false]);
  expect(countOf(game.player, COIN)).toBe(coins);
});

test("an end that has passed before the login leaves the event closed", async () => {
  await game.command("$phase horse over");
  await game.restart();
  await tellEnd(-5);
  await own(game, { [COIN]: 10 });
  expect([ActivityHorsePto.checkIsOpen(), isLit(RedDotConfig.ACT_HORSE)]).toEqual([false, false]);
});
