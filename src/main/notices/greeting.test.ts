/*
 * Checks when the update announcement appears at a start with the greeting switched on: it shows
 * on its own day and is gone a day later, and a newcomer gets it at level 12 but not at level 4.
 */
import { expect, test } from "vitest";
import { useGame } from "#tests/game";

const game = useGame({ player: "veteran" });

test("an announcement greets a player on the day on which it is news, not on each", async () => {
  await game.restart({ greeting: true });
  expect(game.text()).toContain("更新公告");
  await game.jump({ days: 1 });
  await game.restart({ greeting: true });
  expect(game.text()).not.toContain("更新公告");
});

test("who has no events yet hears nothing of an update to them", async () => {
  await game.beginAs("newcomer");
  for (const [level, hears] of [
    [4, false],
    [12, true],
  ] as const) {
    await game.command(`$level ${level}`);
    await game.restart({ greeting: true });
    expect(game.text().includes("更新公告")).toBe(hears);
  }
});
