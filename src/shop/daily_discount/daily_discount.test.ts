import { expect, test } from "vitest";
import { TableConfig } from "#core/data/table_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { useGame } from "#tests/game";
import { buyWithVouchers, changeRow, isLit, openWelfare, receive } from "#tests/shopping";
import { DailyDiscountPto } from "./daily_discount_pto";
import { dailyDiscountCalls } from "./schema";

const game = useGame({ player: "veteran" });
const open = () => openWelfare(game, 3, "act_gift_view");
const row = (index: number): string => game.text(game.cell("act_gift_view/list", index));

test("the free pack is claimed and a paid one bought, each once a day", async () => {
  await open();
  expect([isLit(RedDotConfig.ACTIVITY_GIFT), DailyDiscountPto.isGet]).toEqual([true, false]);
  expect(row(1)).toMatch(/每日限购0\/1\n￥6$/);
  game.tap("免费领取");
  await receive(game);
  await buyWithVouchers(game, "￥6");
  for (const index of [0, 1]) expect(row(index)).toMatch(/\d\n已领取$/);
  expect(isLit(RedDotConfig.ACTIVITY_GIFT)).toBe(false);
  await game.command("$day 1");
  expect(row(0)).toMatch(/领 取$/);
  expect(row(1)).toMatch(/￥6$/);
});

test("the continuous pack turns buying into claiming, one by one or all at once", async () => {
  changeRow(TableConfig.INFO_DAILY_DISCOUNT_MISC, 1, { listArr: [60, 101, 102, 103] });
  await open();
  expect(row(0)).toContain("\n限购0/1\n￥60\n立即获取");
  await buyWithVouchers(game, "￥60");
  expect(row(0)).toContain("已领次数：0/7\n一键领取");
  game.tap(game.cell("act_gift_view/list", 1).find("btnClick")!);
  await receive(game);
  game.tap("一键领取");
  await receive(game);
  expect(game.net.sent(dailyDiscountCalls, "rpc_server_daily_discount_get_reward")).toEqual([[101], [60]]);
  expect(row(0)).toContain("已领次数：1/7\n已领取");

  for (let day = 2; day <= 7; day++) {
    await game.command("$day 1");
    game.tap("一键领取");
    await receive(game);
    expect(row(0)).toContain(`已领次数：${day}/7\n已领取`);
  }
  await game.command("$day 1");
  expect([row(0), row(1)]).toEqual([expect.stringContaining("￥60\n立即获取"), expect.stringMatching(/￥6$/)]);
});
