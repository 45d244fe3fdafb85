import { expect, test } from "vitest";
import { GuideManager } from "#missions/guides/guide_manager";
import { arriveInBattle } from "#tests/arenas";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";

const game = useGame({ player: "newcomer" });

test("a feature that opens during a fight is announced after it, and its guide follows", async () => {
  GuideManager.ins.stopGuide();
  await game.command("$mission 70");
  await game.command("$level 13");
  await game.play(2);
  await game.toMain();
  await game.command("$fight 2 win");
  await arriveInBattle(game);
  await game.command("$level 14");
  await game.play(1);
  expect(game.find("func_open_tips_view")).toBeNull();
  game.tap("btnDropAll");
  await game.until(() => game.find("btnExit"), "The fight has no result", 200);
  await game.play(3);
  game.tap("btnExit");
  await game.until(() => game.find("func_open_tips_view"), "No word of the legion");
  await game.play(5);
  // The chapter that begins is named first.
  game.tap("chapter_tip_view/btnClose");
  await game.play(1);
  game.tap(game.find("func_open_tips_view/tempMask")!);
  await game.play(1);
  expect(GuideManager.ins.guiding).toBe(true);
  await followGuide(game);
  expect(game.find("legion_create_menu_view")).toBeTruthy();
});
