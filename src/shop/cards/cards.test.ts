import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { yuekaCalls } from "./schema";
import { YuekaPto } from "./yueka_pto";

const game = useGame({ player: "veteran" });
const flags = () => [YuekaPto.isOpenMonth, YuekaPto.isOpenForever, YuekaPto.isOpenAct, YuekaPto.isJumpAdv];

test("the month card is bought, pays once a day and runs out", async () => {
  expect(isLit(Dot.ACTIVITY_MOUTH_TIP)).toBe(true);
  await game.open(ViewConfig.MONTH_CARD, 1);
  expect(isLit(Dot.ACTIVITY_MOUTH_TIP)).toBe(false);
  /** What a claim brings that no button offers. */
  const claimAgain = async (): Promise<number> => {
    const ingots = ItemPto.getItemCounts(101000);
    YuekaPto.rpc_server_yueka_draw_reward(1);
    await game.play(0.5);
    return ItemPto.getItemCounts(101000) - ingots;
  };
  expect(await claimAgain()).toBe(0);
  await buyWithVouchers(game, "￥30");
  expect(flags()).toEqual([true, false, false, true]);
  expect(isLit(Dot.ACTIVITY_MOUTH_GET)).toBe(true);

  const ingots = ItemPto.getItemCounts(101000);
  game.tap("领 取");
  await receive(game);
  expect(ItemPto.getItemCounts(101000)).toBe(ingots + 300);
  expect([game.find("btnSure"), isLit(Dot.ACTIVITY_MOUTH_GET), await claimAgain()]).toEqual([null, false, 0]);

  await game.command("$day 18");
  expect(game.text("month_card_view")).toMatch(/月卡剩余12天[^]*领 取/);
  await game.command("$day 12");
  expect([...flags(), await claimAgain()]).toEqual([false, false, false, false, 0]);
});

test("the flags are those of the last list", () => {
  game.net.push(yuekaCalls, "rpc_client_yueka_info", [{ type: 3, expireDay: 2, rwrdDrawed: 0, stopBuyTime: 0 }]);
  expect(flags()).toEqual([false, false, true, true]);
  game.net.push(yuekaCalls, "rpc_client_yueka_info", []);
  expect([...flags(), YuekaPto.getMonthInfo(3), isLit(Dot.ACTIVITY_FESTIVAL_GET)]).toEqual([false, false, false, false, null, false]);
});

test("at the end of the festival's sale the cards are asked for once, and its screen closes", async () => {
  await game.open(ViewConfig.MONTH_CARD, 3);
  expect(game.text()).toContain("后结束购买");
  await game.jump({ days: 3, seconds: 5 });
  await game.play(3);
  expect(game.net.sent(yuekaCalls, "rpc_server_yueka_info")).toHaveLength(1);
  expect([game.find("month_card_view"), isLit(Dot.ACTIVITY_FESTIVAL)]).toEqual([null, false]);
});
