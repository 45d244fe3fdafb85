/*
 * Checks the contest from two sides. The first test drives the message handler and the events
 * directly, with a listener that counts announcements; the other two play through the real screens
 * with server commands, taps and jumps in time.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { columnEntries } from "#main/hall/main_column_entries";
import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { PveAdventureRankPto } from "./pve_adventure_rank_pto";

const game = useGame({ player: "veteran" });

/**
 * The entry is looked up by its caption, as its place in the column can shift; -1 means that it
 * isn't there.
 */
const entryIndex = (): number => columnEntries().entries.findIndex(({ btnName }) => btnName === "本服冲榜");

test("a contest that isn't open on arrival is announced once, by its unlock", () => {
  const [events, heard] = [EventManager.Instance, vi.fn()];
  events.on(EventConfig.PVE_ADVENTURE_RANK, heard, {});
  // Floored, so endTime is never later than the clock and the contest counts as closed.
  const now = Math.floor(ServerClock.serverTime);
  // Two messages in a row must not lead to two announcements.
  for (const _ of [1, 2]) PveAdventureRankPto.rpc_client_pve_adventure_main({ beginTime: now - 9, endTime: now });
  // The unlock of another feature has to be ignored.
  events.emit(EventConfig.FUNC_OPEN, UnLockConfig.YL);
  expect([PveAdventureRankPto.isOpen(), heard.mock.calls.length]).toEqual([false, 0]);
  for (const _ of [1, 2]) events.emit(EventConfig.FUNC_OPEN, UnLockConfig.MXCB);
  expect(heard).toHaveBeenCalledOnce();
});

test("the board follows the campaign, the countdown ends, and the reward is mailed", async () => {
  // Stage 800 is 17~40: the first sixteen chapters hold 760 stages, which leaves 40 in the
  // seventeenth.
  await game.command("$stage 800");
  game.tap(game.cell("rightList", entryIndex()));
  await game.see("我的排名：1");
  expect(game.text("No1")).toContain("17~40");
  // Seven days, from a Monday on.
  expect(game.text("lblPeriod")).toBe("1月5日-1月11日");
  // Eight days lead past the end of a contest of seven.
  await game.jump({ days: 8 });
  await game.see("已结束");
  await game.toMain();
  game.tap("btnMail");
  await game.see("一统天下冲榜奖励");
});

test("an empty board has no podium and no own place", async () => {
  await game.command("$board empty");
  await game.open(ViewConfig.ADVENTURE_RANK);
  await game.see("未上榜");
  expect(game.find("No1")).toBeNull();
});
