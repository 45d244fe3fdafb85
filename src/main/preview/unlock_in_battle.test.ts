import { expect, test } from "vitest";
import { ViewManager } from "#core/views/view_manager";
import { GuideManager } from "#missions/guides/guide_manager";
import { arriveInBattle } from "#tests/arenas";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";

const game = useGame({ player: "newcomer" });

test("features that open during a fight are announced after it, each with its guide", async () => {
  GuideManager.ins.stopGuide();
  await game.command("$mission 70");
  await game.command("$level 11");
  await game.play(2);
  await game.toMain();
  await game.command("$fight 2 win");
  await arriveInBattle(game);
  // The commission goes on meanwhile.
  for (const level of [12, 14]) await game.command(`$level ${level}`);
  await game.play(1);
  expect(game.find("func_open_tips_view")).toBeNull();
  game.tap("btnDropAll");
  await game.until(() => game.find("btnExit"), "The fight has no result", 200);
  await game.play(3);
  game.tap("btnExit");
  await game.see("加入军团");
  await game.play(5);
  // The chapter that begins is named first.
  game.tap("chapter_tip_view/btnClose");
  await game.play(1);
  game.tap(game.find("func_open_tips_view/tempMask")!);
  await game.play(1);
  expect(GuideManager.ins.guiding).toBe(true);
  await followGuide(game);
  expect(game.find("legion_create_menu_view")).toBeTruthy();
  ViewManager.Instance.closeAllViewExceptMain();
  await game.see("参考合适的武将阵容");
  await game.play(1.1);
  game.tap("tempMask");
  await game.until(() => GuideManager.ins.guiding);
});
