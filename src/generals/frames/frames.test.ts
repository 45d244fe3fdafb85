/*
 * Plays the portrait frames through the real screen: the red mark of new frames, and wearing a
 * frame and losing it again. Both tests use general g2, who stands in the second slot of the
 * line-up.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { useGame } from "#tests/game";
import { GeneralPto } from "../general_pto";
import { GeneralFramePto } from "./general_frame_pto";
import { generalFrameCalls } from "./schema";
import { expect, test } from "vitest";

const game = useGame({ player: "veteran" });

const isMarked = (): boolean => RedDotManager.Instance.isRedDot(GeneralPto.getGeneralStyleKey(2));
async function openFrames(): Promise<void> {
  await game.open(ViewConfig.STYLE, "g2");
  await game.play(1);
}

test("a new frame marks its class until it is seen, once", async () => {
  expect(isMarked()).toBe(true);
  await openFrames();
  await game.toMain();
  await openFrames();
  expect([isMarked(), game.net.sent(generalFrameCalls, "rpc_server_general_frame_view")]).toEqual([false, [["g2"]]]);
  await game.command("$general 202012 20");
  expect(isMarked()).toBe(true);
});

// The list for class 2 holds the frames 1, 5, 6 and 7. Cell 2 is therefore frame 6, which needs 20
// stars and is still locked, and cell 1 is frame 5, which needs 10. Falling to 9 stars brings back
// frame 1.
test("an unlocked frame is worn, travels with the line-up, and goes with the stars", async () => {
  await openFrames();
  expect(game.text("getLa")).toBe("穿戴中");
  game.tap(game.cell("styleList", 2));
  expect([game.text("getLa"), game.find("btnSure")]).toEqual(["武将紫色5星解锁", null]);
  game.tap(game.cell("styleList", 1));
  game.tap("btnSure");
  await game.settle();
  expect([game.text("getLa"), GeneralPto.teamGenerals[1]!.headSkinId]).toEqual(["穿戴中", 5]);
  await game.command("$general 202012 9");
  expect([GeneralFramePto.getFrameIdByType("g2"), GeneralPto.teamGenerals[1]!.headSkinId]).toEqual([1, 1]);
});
