import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { BasicPto } from "#player/basic_pto";
import { useGame } from "#tests/game";
import { receive } from "#tests/shopping";
import { CheckinPto } from "./checkin_pto";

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

test("the seventh day brings a frame for the head, and the profile says so", async () => {
  await game.beginAs("newcomer");
  await game.command("$day 8");
  for (let day = 1; day <= 7; day++) CheckinPto.rpc_server_day_check_in();
  game.step();
  expect([BasicPto.frameIds, RedDotManager.Instance.isRedDot(RedDotConfig.SELF)]).toEqual([["0", "1"], true]);
});

test("the choice shows the best general first, and a tap explains the one that is drawn", async () => {
  const explain = vi.spyOn(JumpViewUtils, "clickItemShowView").mockImplementation(() => {});
  await game.open(ViewConfig.SIGN_IN_SELECT_VIEW, [{ 201003: 1 }, { 204010: 1 }]);
  expect(game.text("genBagList")).toBe("貂蝉\n曹仁");
  game.tap(game.cell("genBagList", 0));
  expect(explain.mock.calls[0]![0]).toBe(204010);
});
