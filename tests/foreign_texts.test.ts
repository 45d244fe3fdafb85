/*
 * Puts a text with markup and an overlong one into the dialog with btnSure, one by way of the
 * exception handler and one directly, and answers each by a tap.
 */
import { expect, test, vi } from "vitest";
import { useGame } from "./game";
import "#core/components";
import { SureTipView } from "#core/tips/sure_tip_view";
import { RichText } from "#engine/text/rich_text";
import { parseRichText } from "#engine/text/rich_text_markup";
import { ClientExcetionUtil } from "#login/game/client_excetion_util";
import { LoginHandler } from "#login/flow/login_handler";

const game = useGame({ platform: "android", mayStay: /asset/ });

test("a text from outside shows as it was typed", async () => {
  const reloadGame = vi.fn();
  vi.spyOn(LoginHandler, "ins", "get").mockReturnValue({ reloadGame } as never);
  const typed = `no such lord: <size=200><on click="privateClick">云长</on>`;
  ClientExcetionUtil.handleException(typed, "main.js (1, 2)", "at step (main.js:3:4)\n".repeat(60));
  await game.settle();
  game.step(0.3);
  const parts = parseRichText(game.get("desc").getComponent(RichText)!.text);
  // Parsed tags would split the text, so no single unstyled part could still contain all of
  // `typed`.
  expect(parts[0]).toEqual({ text: expect.stringContaining(typed), style: {} });
  game.tap("btnSure");
  expect(reloadGame).toHaveBeenCalledOnce();
});

test("however long a text is, the dialog can be answered", async () => {
  SureTipView.openSureTip({ text: "军情紧急\n".repeat(60) });
  await game.settle();
  game.step(0.3);
  // World y grows upwards from the lower screen edge, so a button pushed off by the 60 lines fails
  // here.
  expect(game.get("btnSure").worldRect.y).toBeGreaterThan(0);
  game.tap("btnSure");
});
