/*
 * Plays the invasion through its screens in a running test game: taps, waits and jumps in time on
 * one side, then looks at toasts, red dots, sent messages and the state in `AlienInvadePto`. Some
 * cases call the client's message handlers directly, to create a situation that the server
 * wouldn't bring about at that moment.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { getInt64 } from "#core/text/number_text";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import { expect, test } from "vitest";
import invasion from "#server/features/pve/invasion";
import { arriveInBattle, press } from "#tests/arenas";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { AlienInvadePto } from "./alien_invade_pto";
import { alienInvadeCalls } from "./schema";

const game = useGame({ player: "veteran" });

/**
 * The half second leaves time for the info to arrive; without it the screen ignores taps on fight
 * and sweep.
 */
async function open(): Promise<void> {
  await game.open(ViewConfig.ALIEN_INVADE);
  await game.play(0.5);
}

test("sweeps spend the tries and show their result; the next day needs a real fight first", async () => {
  await open();
  // Three sweeps use up the day, so this player starts with 2 of the 5 tries used and some damage
  // on record.
  for (const _ of [1, 2, 3]) {
    expect(isLit(RedDotConfig.ALIEN_INVADE_FIGHT)).toBe(true);
    game.tap("btnMopup");
    await game.play(0.5);
    game.tap("btnSure");
    await game.until(() => ViewManager.Instance.isOpen(ViewConfig.SKIP_FIGHT_RESULT.viewName));
    await game.play(1);
    ViewManager.Instance.closeView(ViewConfig.SKIP_FIGHT_RESULT);
    await game.play(0.5);
  }
  game.tap("btnFight");
  // With no try left the tap brings only the toast, the sweep button is gone and the dot is out.
  expect([game.toasts.at(-1), game.find("btnMopup"), isLit(RedDotConfig.ALIEN_INVADE_FIGHT)]).toEqual(["今日挑战次数已用尽", null, false]);
  await game.jump({ days: 1 });
  await game.see("5/5");
  expect(game.find("btnMopup")).toBeNull();
});

test("a fight counts its damage", async () => {
  // A new day gives all 5 tries, so one fight must leave 4, and the best damage can only come from
  // that fight.
  await game.jump({ days: 1 });
  await game.toMain();
  await open();
  game.tap("btnFight");
  await game.until(() => game.find("btnExit"), undefined, 120);
  expect(AlienInvadePto.triesLeft).toBe(4);
  expect(getInt64(AlienInvadePto.alienInvade!.maxDamage)).toBeGreaterThan(10_000);
});

test("who leaves before the first blow keeps the try", async () => {
  await open();
  const before = AlienInvadePto.triesLeft;
  game.tap("btnFight");
  await arriveInBattle(game);
  // The server counts the try as soon as the battle starts: with 3 left before, 5 - 3 + 1 makes 3
  // used. Leaving early must give it back.
  expect(game.player.of(invasion).tries).toBe(5 - before + 1);
  await press(game, "head/btnClose", "退出");
  await game.until(() => game.find("btnExit"));
  expect(AlienInvadePto.triesLeft).toBe(before);
});

test("at the boss's end the dot goes out without a message, and no fight is asked for", async () => {
  await open();
  // With the server's info lost, only the client's own timer can put the dot out.
  game.net.lose(alienInvadeCalls, "rpc_client_alien_invade_info");
  AlienInvadePto.rpc_client_alien_invade_info({ ...AlienInvadePto.alienInvade!, endTime: Math.floor(ServerClock.serverTime) + 3 });
  await game.until(() => !isLit(RedDotConfig.ALIEN_INVADE_FIGHT));
  await game.see("停止挑战，奖励结算中");
  game.tap("btnFight");
  expect(game.net.sent(alienInvadeCalls, "rpc_server_alien_invade_fight")).toEqual([]);
});

test("at the boss's end the screen asks once, and the day's place is paid by mail", async () => {
  await game.jump({ hours: 11, minutes: 49 });
  await open();
  await game.jump({ minutes: 2 });
  await game.play(3);
  // One request comes from the opening and one from the countdown's end. A third would mean that
  // the answer sets off another request.
  expect(game.net.sent(alienInvadeCalls, "rpc_server_alien_invade_info")).toHaveLength(2);
  await game.jump({ hours: 1 });
  await game.toMain();
  game.tap("btnMail");
  await game.see("蛮族入侵排行奖励");
});

test("a refused sweep shows no result", async () => {
  // The last argument is the outcome; anything but 1 counts as refused.
  AlienInvadePto.rpc_client_alien_invade_mop_up([0, 0], [], 0);
  await game.play(0.5);
  expect(ViewManager.Instance.isOpen(ViewConfig.SKIP_FIGHT_RESULT.viewName)).toBe(false);
});
