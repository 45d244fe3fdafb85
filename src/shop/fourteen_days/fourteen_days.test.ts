import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { useGame } from "#tests/game";
import { receive } from "#tests/shopping";

const game = useGame({ player: "veteran" });

test("the days are taken in order, over two pages, and the window ends with the last", async () => {
  await game.open(ViewConfig.SIGN_IN);
  expect([1, 2, 3, 6].map((i) => !!game.find(`sign${i}/btnSign`))).toEqual([false, true, false, true]);
  await game.command("$day 20");
  for (let day = 3; day <= 14; day++) {
    expect(game.text("sign0/dayLabel")).toBe(day <= 7 ? "第1天" : "第8天");
    await game.toMain();
    await game.open(ViewConfig.SIGN_IN);
    game.tap("sign6/btnSign");
    await receive(game);
  }
  expect(game.find("sign_in_view")).toBeNull();
});

test("the choice shows the best general first, and a tap explains the one that is drawn", async () => {
  const explain = vi.spyOn(JumpViewUtils, "clickItemShowView").mockImplementation(() => {});
  await game.open(ViewConfig.SIGN_IN_SELECT_VIEW, [{ 201003: 1 }, { 204010: 1 }]);
  expect(game.text("genBagList")).toBe("貂蝉\n曹仁");
  game.tap(game.cell("genBagList", 0));
  expect(explain.mock.calls[0]![0]).toBe(204010);
});
