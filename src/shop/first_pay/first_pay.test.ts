import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig as Dot } from "#core/red_dots/red_dot_config";
import { ViewManager } from "#core/views/view_manager";
import { generalCalls } from "#generals/schema";
import { PayPto } from "#sdk/pay_pto";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { buyWithVouchers, isLit, receive } from "#tests/shopping";
import { giftFirstPayCalls } from "./schema";
import { shownTiers } from "./shown_tiers";

const game = useGame({ player: "veteran" });

/** From the days that each has paid out; 0 is not bought. */
const tiers = (...days: number[]) => days.map((day, i) => ({ giftId: i + 1, bought: Number(day > 0), curDay: day, drawedDay: day }));

test("the window shows what pays out and what is next", () => {
  const shown = (...days: number[]) => shownTiers(tiers(...days)).map(({ giftId }) => giftId);
  expect([shown(0, 0, 0), shown(1, 0, 0), shown(3, 0, 0), shown(0, 1, 0), shown(3, 3, 3)]).toEqual([[1], [1, 2], [2], [1, 2, 3], []]);
});

test("a tier is bought, waits for its next day and is claimed", async () => {
  await game.open(ViewConfig.NEW_PEOPLE);
  expect([isLit(Dot.GIFT_FRIST), game.find("tab0")]).toEqual([false, null]);
  await buyWithVouchers(game, "btnSure");
  expect(game.text("btnSure")).toBe("￥30");
  game.tap("tab0");
  expect(game.text("new_people_gift_view")).toMatch(/第二天登录继续领超值奖励[^]*已领取[^]*第二天[^]*第三天[^]*后可领取奖励/);

  await game.command("$day 1");
  await game.play(0.5);
  expect([isLit(Dot.GIFT_FRIST_GET), isLit(`${Dot.GIFT_FRIST_GET}|1`)]).toEqual([true, true]);
  game.tap("tab0");
  expect(game.text("day2")).toContain("立即领取");
  game.tap("领 取");
  await receive(game);
  expect(isLit(Dot.GIFT_FRIST)).toBe(false);
});

test("a double tap claims a day, and orders nothing of the tier that then takes its place", async () => {
  await game.open(ViewConfig.NEW_PEOPLE);
  await buyWithVouchers(game, "btnSure");
  await game.command("$day 1");
  await game.play(0.5);
  game.tap("tab0");
  const order = vi.spyOn(PayPto, "createOrder");
  const { x, y } = middleOf(game.get("btnSure"));
  for (let taps = 2; taps; taps--) {
    game.tapAt(x, y);
    game.step(0.1);
  }
  expect([game.text("btnSure"), game.net.sent(giftFirstPayCalls, "rpc_server_gift_first_pay_draw"), order.mock.calls]).toEqual([
    "￥30",
    [[1]],
    [],
  ]);
});

test("where it opens by itself, the tap that was on its way to the forge orders nothing", async () => {
  const order = vi.spyOn(PayPto, "createOrder");
  await ViewManager.Instance.showView(ViewConfig.NEW_PEOPLE);
  await game.play(0.2);
  game.tap("btnSure");
  await game.play(0.5);
  expect(order).not.toHaveBeenCalled();
});

test("who opens it by hand can order at once", async () => {
  const order = vi.spyOn(PayPto, "createOrder");
  game.tap(game.cell("rightList", 1));
  await game.play(0.2);
  game.tap("btnSure");
  await game.play(0.5);
  expect(order).toHaveBeenCalledOnce();
});

test("the offer closes once, with its last day", async () => {
  await game.open(ViewConfig.NEW_PEOPLE);
  const emit = vi.spyOn(EventManager.Instance, "emit");
  for (let i = 0; i < 2; i++) game.net.push(giftFirstPayCalls, "rpc_client_gift_first_pay_info", tiers(3, 3, 3), 0);
  await game.play(0.5);
  expect(emit.mock.calls.filter(([name]) => name === EventConfig.GIFT_FRIST_CLOSE)).toHaveLength(1);
  expect(game.text()).not.toContain("首充");
});

test("the detail button shows the general on the poster, unless the window has closed meanwhile", async () => {
  await game.open(ViewConfig.NEW_PEOPLE);
  game.tap("btnDetail");
  await game.until(() => game.find("general_desc_view"));
  expect(game.text("general_desc_view")).toContain("赵云");
  await game.toMain();

  await game.open(ViewConfig.NEW_PEOPLE);
  const arrive = game.net.delay(generalCalls, "rpc_server_general_property_custom");
  game.tap("btnDetail");
  game.tap("btnClose");
  await game.play(0.5);
  arrive();
  await game.play(1);
  expect(game.find("general_desc_view")).toBeNull();
});
