/*
 * Plays the named trial through its real windows and checks prices, counters, locks, red dots and
 * the guide. Most tests open the trial with the helper and tap as a player would; some first set
 * the state by console commands or by pushing the info message with a level and a number of
 * sweeps. The tests that don't call beginAs work with the veteran's state, whose 12800 of item
 * 101000 the sums rely on.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { LordPto } from "#player/lord/lord_pto";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { playGuide } from "#tests/guides";
import { isLit, receive } from "#tests/shopping";
import { expect, test } from "vitest";
import { namedTrialCalls } from "./schema";
import { TrialMingjiangPto } from "./trial_mingjiang_pto";

const game = useGame({ player: "veteran" });

async function open(): Promise<void> {
  await game.open(ViewConfig.TRIAL_MINGJIANG);
  await game.play(0.5);
}

test("the first sweep is free and the next ones dearer; the month card allows two more, and the next day begins anew", async () => {
  await open();
  expect(isLit(RedDotConfig.TRIAL_MJ_SWAP)).toBe(true);
  // These are the labels before each of the six sweeps; the first is free, so the red dot must go
  // out after it and stay out.
  for (const price of ["免费速战", "480", "960", "1440", "1920", "2400"]) {
    expect(game.text("lblCost")).toBe(price);
    game.tap("btnSwap");
    await receive(game);
    expect(isLit(RedDotConfig.TRIAL_MJ_SWAP)).toBe(false);
  }
  // The six prices add up to 0 + 480 + 960 + 1440 + 1920 + 2400 = 7200.
  expect([game.text("lblCost"), game.text("lblSwap"), ItemPto.getItemCounts(101000)]).toEqual(["速战", "今日次数: 0/6", 12800 - 7200]);
  await game.command("$card 1");
  // The card raises the limit from 6 to 8 while the six sweeps stay counted, so 2 are left, and
  // the seventh costs 2400.
  await game.see("今日次数: 2/8");
  expect(game.text("lblCost")).toBe("2400");
  await game.jump({ days: 1 });
  await game.see("免费速战");
  expect(isLit(RedDotConfig.TRIAL_MJ_SWAP)).toBe(true);
});

test("a tap that comes too late to close the rewards pays for no further sweep", async () => {
  await open();
  const { x, y } = middleOf(game.get("btnSwap"));
  game.tap("btnSwap");
  await game.until(() => game.find("item_get_view"));
  // Stepping until the window is just gone puts the next tap where the closing tap would have
  // been, right over the sweep button.
  while (game.find("item_get_view")) game.step();
  game.step(0.1);
  game.tapAt(x, y);
  await game.play(0.5);
  // A price of 480 shows that one sweep was made, and the full 12800 that it was the free one.
  expect([game.text("lblCost"), ItemPto.getItemCounts(101000)]).toEqual(["480", 12800]);
});

test("a sweep that can't be paid is not asked for", async () => {
  await game.beginAs("newcomer");
  await game.command("$level 45");
  // Level 2 is next and five sweeps are used, so the sixth would cost 2400, more than the newcomer
  // has.
  game.net.push(namedTrialCalls, "rpc_client_trial_mingjiang_info", 2, 5);
  await game.toMain();
  await open();
  game.tap("btnSwap");
  expect(game.net.sent(namedTrialCalls, "rpc_server_trial_mingjiang_mop_up")).toEqual([]);
});

test("later levels name the level before them, or the rank that they need", async () => {
  const { lv } = LordPto.info!;
  await game.command(`$famous ${lv - 2}`);
  await open();
  const lock = (level: number) => game.text(game.cell("list", level - 1).find("lblLock")!);
  // Level lv is within the player's rank and names the level before it; lv + 1 is beyond the rank,
  // and that reason is shown first.
  expect([lock(lv), lock(lv + 1)]).toEqual([`通关${LordPto.getRank(lv - 1)!.name}`, LordPto.getRank(lv + 1)!.name]);
});

test("the guide leads to the first general, whose defeat opens the sweep", async () => {
  await game.beginAs("newcomer");
  await game.command("$level 45");
  await game.command("$mission 225");
  await game.toMain();
  await playGuide(game, 34);
  await game.until(() => game.find("btnExit"), undefined, 150);
  await game.play(1);
  game.tap("btnExit");
  await game.see("免费速战");
  expect(TrialMingjiangPto.curLevel).toBe(2);
});

test("after the month card's end no fewer than 0 sweeps are left, in the hub and in the trial", async () => {
  // Without the card the limit is 6, so 8 used sweeps would leave -2; both windows must show 0.
  game.net.push(namedTrialCalls, "rpc_client_trial_mingjiang_info", 8, 8);
  game.tap("btnCopy");
  await game.play(1);
  const cell = game.cell("copy_activity_view/list", 1);
  // The cell's text holds markup, which is stripped before the comparison.
  expect(game.text(cell).replaceAll(/<.*?>/g, "")).toContain("速战次数：0");
  game.tap(cell);
  await game.see("今日次数: 0/6");
});
