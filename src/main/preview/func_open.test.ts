import { beforeEach, expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import "#core/components";
import { GameConst } from "#core/settings/game_const";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { MinePto } from "#mines/mine_pto";
import { GuideSysOpenManager } from "#missions/guides/guide_sys_open_manager";
import { BasicPto } from "#player/basic_pto";
import { FuncOpenManager } from "./func_open_manager";
import "./func_open_tips_view";
import "../notices/game_desc_view";
import { JumpViewUtils } from "../jumps/jump_view_utils";

const game = useGame({ start: () => TipsManager.Instance.init(), mayStay: /atlas/ });
const open = (...codes: string[]): void => codes.forEach((code) => FuncOpenManager.ins.onFuncOpenHandler(code));

beforeEach(() => {
  BasicPto.funcShowViewlist = [];
  BasicPto.funcOpenTipslist = [];
});

test("the last of several notices shows, and its guide starts on a free screen when it is gone", async () => {
  const guide = vi.spyOn(GuideSysOpenManager.ins, "sysOpen").mockImplementation(() => {});
  await ViewManager.Instance.showView(ViewConfig.GAME_DESC);
  open("QXZB", "BW");
  await game.settle();
  expect(game.text("func_open_tips_view")).toContain("收集宝物");
  game.step(0.5);
  game.tap("tempMask");
  expect(ViewManager.Instance.isOpen(ViewConfig.FUNC_OPEN_TIPS.viewName)).toBe(true);
  game.step(1);
  game.tap("tempMask");
  expect(guide).not.toHaveBeenCalled();
  game.step(1);
  expect(ViewManager.Instance.getTopView()).toBeNull();
  expect(guide.mock.calls).toEqual([[23, false]]);
});

test("a feature gets its first state and marks, then its screen, notice or guide", () => {
  const steps: unknown[] = [];
  vi.spyOn(MinePto, "rpc_server_mine_info").mockImplementation((op) => void steps.push(["mine", op]));
  vi.spyOn(UserCmdPto, "redUpdate").mockImplementation((code) => void steps.push(["marks", code]));
  vi.spyOn(ViewManager.Instance, "showView").mockImplementation(async ({ viewName }, code) => void steps.push([viewName, code]));
  vi.spyOn(GuideSysOpenManager.ins, "sysOpen").mockImplementation((id) => void steps.push(["guide", id]));
  vi.spyOn(JumpViewUtils, "gotoView").mockImplementation((id) => !steps.push(["jump", id]));
  const onMain = vi.spyOn(ViewManager.Instance, "checkIsInGeneralView").mockReturnValue(true);
  open("KQ", "DZT", "XRLB", "LT", "no such code");
  expect(steps.splice(0)).toEqual([
    ["mine", 0],
    ["marks", "KQ"],
    ["FuncOpenTipsView", "KQ"],
    ["marks", "DZT"],
    ["guide", 6],
    ["marks", "XRLB"],
    ["jump", 14],
    ["marks", "LT"],
    ["marks", "no such code"],
  ]);

  // What can't be shown now waits for the main screen.
  onMain.mockReturnValue(false);
  GameConst.IS_IN_BATTLE = true;
  open("CZLB", "JS");
  GameConst.IS_IN_BATTLE = false;
  expect([steps, BasicPto.funcShowViewlist, BasicPto.funcOpenTipslist]).toEqual([
    [
      ["marks", "CZLB"],
      ["marks", "JS"],
    ],
    [15],
    ["JS"],
  ]);
});
