import { expect, onTestFinished, test, vi } from "vitest";
import { ShopType, ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ResLoader } from "#core/resources/res_loader";
import { ClientConfig } from "#core/settings/client_config";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { ItemPto } from "#items/item_pto";
import { NativeSdkImp } from "#sdk/native_sdk_imp";
import { PayPto } from "#sdk/pay_pto";
import { payCalls } from "#sdk/schema";
import { SDK } from "#sdk/sdk";
import type { SdkImp } from "#sdk/sdk_imp";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { receive } from "#tests/shopping";
import { YuekaPto } from "../cards/yueka_pto";
import { MonthlySignPto } from "../sign_in/monthly_sign_pto";
import { RechargeItem } from "./recharge_item";
import { RechargeVoucherItem } from "./recharge_voucher_item";
import { ShopAdItem } from "./shop_ad_item";

const game = useGame({ player: "veteran", platform: "android" });
const MONTH_CARD = "com.qopa.mirb.yueka";
const payments = () => game.net.requests.map(({ name }) => name).filter((name) => /pay_(by_voucher|internal_buy|create_order)/.test(name));

/** Shows a cell above everything while `use` runs. */
async function withCell(name: string, use: (cell: Node) => Promise<void>): Promise<void> {
  let cell!: Node;
  ResLoader.load(null, `prefab/shop/${name}`, "prefab", (_, prefab) => {
    cell = app.root.find("Canvas")!.addChild(instantiate(prefab!));
  });
  await game.play(0.1);
  await use(cell);
  cell.destroy();
}

/** Makes this a store's build, whose SDK answers only when the test does. */
function storeSdk() {
  const calls = { pay: vi.fn<SdkImp["pay"]>(), showAd: vi.fn<SdkImp["showAd"]>() };
  const internal = vi.spyOn(ClientConfig, "isInternalPack", "get").mockReturnValue(false);
  SDK.sdkImpl = Object.assign(new NativeSdkImp(), calls);
  onTestFinished(() => internal.mockRestore());
  return calls;
}

test.each([
  ["confirming pays with vouchers", MONTH_CARD, undefined, "btnSure", [/by_voucher/]],
  ["closing goes on to money", MONTH_CARD, undefined, "btnClose", [/internal_buy|create_order/]],
  ["closing ends the purchase of what is for vouchers only", MONTH_CARD, 2, "btnClose", []],
  ["nothing is sent for an unknown product", "nothing", undefined, "btnSure", []],
  ["nor on closing", "nothing", undefined, "btnClose", []],
] as const)("the voucher dialog: %s", async (_, productId, method, button, sent) => {
  const row = TableManager.Instance.getTable(TableConfig.INFO_IOS_IAP, MONTH_CARD)!;
  row.permit_pay_method = method;
  await game.open(ViewConfig.VOUCHER_TIP, { productId });
  game.tap(`voucher_tip_view/${button}`);
  row.permit_pay_method = undefined;
  await game.play(0.5);
  expect(payments()).toEqual(sent.map((name) => expect.stringMatching(name)));
});

test("who has paid with vouchers may buy the same again as soon as the server has dealt with it, whatever it says", async () => {
  await game.command("$give 101003 9000");
  await game.toMain();
  for (let i = 0; i < 2; i++) {
    if (!i) game.net.lose(payCalls, "rpc_client_pay_sent");
    PayPto.createOrder(MONTH_CARD);
    await game.play(0.5);
    game.tap("voucher_tip_view/btnSure");
    await game.play(1);
  }
  expect(payments()).toHaveLength(2);
});

test("a double tap buys one pack, also when the server says no more than what has changed", () =>
  withCell("recharge_voucher_item", async (cell) => {
    const internal = vi.spyOn(ClientConfig, "isInternalPack", "get").mockReturnValue(true);
    onTestFinished(() => internal.mockRestore());
    cell.getComponent(RechargeVoucherItem)!.updateData("3", "￥");
    const { x, y } = middleOf(game.get("btnBuy"));
    game.net.lose(payCalls, "rpc_client_pay_sent");
    for (let taps = 2; taps; taps--) {
      game.tapAt(x, y);
      game.step(0.15);
    }
    await game.play(1);
    expect(payments()).toHaveLength(1);
  }));

test("a pack of vouchers brings its bonus once, and loses its badge", () =>
  withCell("recharge_voucher_item", async (cell) => {
    const item = cell.getComponent(RechargeVoucherItem)!;
    const owned = () => [ItemPto.getItemCounts(101003), ItemPto.getItemCounts(101000)];
    const [vouchers, ingots] = owned();
    const { patchNum } = MonthlySignPto.ms!;
    item.updateData("3", "￥");
    expect(game.text(cell)).toMatch(/3000点券\n首充送\n3000\n￥ 30/);
    for (let i = 0; i < 2; i++) {
      game.tap("btnBuy");
      await receive(game);
      await game.play(6);
    }
    expect(owned()).toEqual([vouchers! + 6000, ingots! + 3000]);
    // Vouchers count as a recharge when they are spent.
    expect(MonthlySignPto.ms!.patchNum).toBe(patchNum);
    expect(game.net.received(payCalls, "rpc_client_voucher_market_buy_info").at(-1)).toEqual([[3]]);
    item.updateData("3", "￥");
    expect(game.text(cell)).not.toContain("首充送");
  }));

test("a card holder gets an advert's gift without the advert, once", () =>
  withCell("shop_ad_item", async (cell) => {
    await game.command("$card 2");
    const item = cell.getComponent(ShopAdItem)!;
    item.updateData(2);
    game.tap("特权领取");
    await receive(game);
    item.updateData(2);
    expect([item.btnPlay.node.active, game.text(cell).includes("已领取")]).toEqual([false, true]);
  }));

test("ingots for money come with the store's receipt, doubled the first time; a payment that is given up brings nothing", async () => {
  const { pay } = storeSdk();
  await game.open(ViewConfig.ACTIVITY, ShopType.PAY_VIEW_ID);
  const ingots = ItemPto.getItemCounts(101000);
  const state = () => [
    ItemPto.getItemCounts(101000) - ingots,
    ...[0, 1].map((i) => game.text(game.cell("rechargeList", i)).includes("首充双倍")),
  ];
  for (const [i, paid] of [false, true].entries()) {
    for (let taps = 0; taps < 2; taps++) game.tap(game.cell("rechargeList", 1).find("btnBuy")!);
    await game.play(6);
    expect([pay.mock.calls.length, state()]).toEqual([i + 1, [0, true, true]]);
    const [order, , , , answer] = pay.mock.lastCall!;
    answer(Number(paid), undefined, paid ? order : undefined);
  }
  await receive(game);
  expect(state()).toEqual([6000, true, false]);
});

test("who declines the vouchers pays for a card in the store and keeps them", async () => {
  const { pay } = storeSdk();
  await game.command("$give 101003 3000");
  await game.toMain();
  const vouchers = ItemPto.getItemCounts(101003);
  await game.open(ViewConfig.MONTH_CARD, 1);
  game.tap("￥30");
  await game.play(0.5);
  game.tap("voucher_tip_view/btnClose");
  await game.play(0.5);
  expect(YuekaPto.isOpenMonth).toBe(false);
  const [order, , , , answer] = pay.mock.lastCall!;
  answer(1, undefined, order);
  await receive(game);
  expect([game.text("btnSure"), ItemPto.getItemCounts(101003)]).toEqual(["领 取", vouchers]);
});

test("a cell that is given an unknown product no longer sells the one before", () =>
  withCell("recharge_item", async (cell) => {
    for (const id of [MONTH_CARD, "nothing"]) cell.getComponent(RechargeItem)!.updateData(id, "￥");
    game.tap("btnBuy");
    await game.play(0.5);
    expect([payments(), game.find("voucher_tip_view")]).toEqual([[], null]);
  }));

test("an advert's gift comes only when the advert was watched to its end", () =>
  withCell("shop_ad_item", async (cell) => {
    const { showAd } = storeSdk();
    const item = cell.getComponent(ShopAdItem)!;
    const ingots = ItemPto.getItemCounts(101000);
    for (const finished of [false, true]) {
      item.updateData(2);
      game.tap("btnPlay");
      await game.play(0.5);
      expect(ItemPto.getItemCounts(101000)).toBe(ingots);
      showAd.mock.lastCall![1](true, finished);
      await game.play(0.5);
    }
    await receive(game);
    item.updateData(2);
    expect([showAd.mock.calls.length, ItemPto.getItemCounts(101000) - ingots, item.red.active]).toEqual([2, 100, false]);
  }));
