import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { GiftFeedbackPto } from "./gift_feedback_pto";

const game = useGame({ player: "veteran" });
const states = () => [1, 2, 3, 4].map((day) => GiftFeedbackPto.stateOf(day));

test("the fund is locked until it is bought; days that were missed stay claimable", async () => {
  await game.open(ViewConfig.GIFT_FEEDBACK);
  expect([states(), isLit(Dot.ACTIVITY_FLJJ_GET), isLit(Dot.ACTIVITY_FLJJ_TIP)]).toEqual([[3, 3, 3, 3], false, false]);
  await buyWithVouchers(game, "￥68");
  game.tap("btnGet");
  await receive(game);
  await game.command("$day 2");
  expect([states(), isLit(Dot.ACTIVITY_FLJJ_GET)]).toEqual([[2, 1, 1, 0], true]);
  expect(game.text("gift_feedback_view/list")).toMatch(/^第2天[^]*第4天[^第]*1天后可领/);
  game.tap("btnGet");
  await receive(game);
  expect([states(), isLit(Dot.ACTIVITY_FLJJ_GET), game.find("btnSure")]).toEqual([[2, 2, 2, 0], false, null]);
});
