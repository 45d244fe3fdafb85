import { expect, test } from "vitest";
import { GuideManager } from "#missions/guides/guide_manager";
import guides from "#server/features/missions/guides";
import player from "#server/features/player/player";
import { useGame } from "#tests/game";

const game = useGame({ player: "newcomer" });

test("who was away when features opened is led through them after the login, one after the other", async () => {
  const { steps } = game.player.of(guides);
  steps.set(1, 5);
  game.player.of(player).info.firstLoginFlag = 0;
  await game.command("$mission 180");
  await game.command("$level 100");
  await game.jump({ days: 12 });
  await game.toMain();
  await game.restart({ greeting: true });
  for (const [text, guide] of [
    ["驯服名驹", 19],
    ["收集宝物", 23],
    ["研究战法", 28],
  ] as const) {
    await game.until(() => {
      if (game.find("notice_view")) game.tap("notice_view/btnClose");
      return game.text().includes(text);
    }, `No word of "${text}"`);
    await game.play(1.1);
    game.tap("tempMask");
    await game.until(() => GuideManager.ins.guiding);
    // The player knows better, after the first step.
    steps.set(guide, 1);
    GuideManager.ins.stopGuide();
  }
  await game.play(2);
  expect(game.find("func_open_tips_view")).toBeNull();
});
