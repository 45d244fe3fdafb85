import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { productOf } from "#families/price";
import { payCalls } from "#sdk/schema";
import { countOf } from "#server/features/items/items";
import { useGame } from "#tests/game";
import { changeRow, isLit, openWelfare, receive } from "#tests/shopping";
import { welfareTabs } from "../welfare_hub/welfare_tabs";
import { ActivityVoucherPto } from "./activity_voucher_pto";

const game = useGame({ player: "veteran" });

test("draw, choose, buy: the vouchers come multiplied, once a day", async () => {
  vi.spyOn(ClientConfig, "isInternalPack", "get").mockReturnValue(true);
  expect(isLit(RedDotConfig.ACTIVITY_VOUCHER)).toBe(true);
  await openWelfare(game, 8, "activity_voucher_view");
  expect([isLit(RedDotConfig.ACTIVITY_VOUCHER), game.find("pnlDraw")]).toEqual([false, null]);
  game.tap("抽取倍率");
  await game.see("请先挑选礼包");
  const { ver, pids } = ActivityVoucherPto.vdInfo!;
  expect(pids.map(({ rate }) => rate)).toEqual(pids.map(({ rate }) => rate).sort());
  const { productId, rate } = pids[1]!;
  const [before, gain] = [countOf(game.player, 101003), productOf(productId)!.CNY * 10 * rate];
  expect(game.text(game.cell("list", 1))).toContain(`得${gain}券！`);
  game.tap(game.cell("list", 1));
  const arrive = game.net.delay(payCalls, "rpc_server_pay_internal_buy");
  game.tap("购买");
  game.tap("购买");
  arrive();
  await receive(game);
  const orders = game.net.sent(payCalls, "rpc_server_pay_internal_buy").map(([id, extra]) => [id, JSON.parse(extra)]);
  expect([orders, countOf(game.player, 101003) - before]).toMatchObject([[[productId, { ver, rate }]], gain]);

  game.tap(game.cell("list", 2));
  expect([0, 1, 2].map((index) => game.cell("list", index).find("nodeSelect")!.active)).toEqual([false, true, false]);
  expect([game.text("btnDraw"), game.text("lblTimes"), ActivityVoucherPto.isOpen]).toEqual(["今日已领", "今日可购买次数：0", true]);
  await game.command("$day 1");
  expect([game.text("btnDraw"), game.find("nodeSelect"), isLit(RedDotConfig.ACTIVITY_VOUCHER)]).toEqual(["抽取倍率", null, true]);
  game.tap("btnTips");
  await game.see(`${productOf(productId)!.product_name} `);
});

test("the tab goes with the event, also for who has been in the game all the time", async () => {
  const hasTab = (): boolean => welfareTabs().some(({ view }) => view === ViewConfig.VOUCHER);
  expect(hasTab()).toBe(true);
  await openWelfare(game, 8, "activity_voucher_view");
  await game.jump({ days: 2 });
  await game.play(1);
  expect([hasTab(), game.find("点券翻倍"), game.find("activity_voucher_view")]).toEqual([false, null, null]);
});

test("the dot stays off while the feature is locked", () => {
  changeRow(TableConfig.INFO_LOCK_LV, "DQFB", { unlockCondition: 9999 });
  ActivityVoucherPto.checkRed();
  expect([ActivityVoucherPto.lookRedFlag, isLit(RedDotConfig.ACTIVITY_VOUCHER)]).toEqual([true, false]);
});
