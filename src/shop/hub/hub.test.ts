import { expect, test, vi } from "vitest";
import { ShopType, ViewConfig } from "#core/catalogues/view_config";
import { setDot } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { List } from "#engine/lists/list";
import { PayPto } from "#sdk/pay_pto";
import { payCalls } from "#sdk/schema";
import { useGame } from "#tests/game";
import { GiftGrowPto } from "../funds/gift_grow_pto";
import { enter, take } from "#tests/shopping";
import { fundButtons, HUB_DOTS, lockOf, packButtons } from "./hub_buttons";

const game = useGame({ player: "veteran" });
const title = (): string => game.text("activity_view/lblTitle");

test.each([
  [undefined, "超值礼包"],
  [ShopType.AD_VIEW_ID, "超值礼包"],
  [ShopType.RECHANGE_ID, "点 券"],
])("opened with %s, the hub shows %s", async (wanted, shown) => {
  await game.open(ViewConfig.ACTIVITY, wanted);
  expect(title()).toBe(shown);
});

test("without a wish it begins on the first tab that is red", async () => {
  for (const { unlock } of packButtons()) setDot(HUB_DOTS[unlock]!, false);
  await enter(game, "超值礼包");
  expect(title()).toBe("基 金");
});

test("a review build sells only ingots, and one without payments nothing", async () => {
  const review = vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(true);
  await game.open(ViewConfig.ACTIVITY, ShopType.RECHANGE_ID);
  expect([game.text("itemTap"), game.find("res_Item1")]).toEqual(["元 宝", null]);
  review.mockRestore();
  await game.toMain();
  const pays = vi.spyOn(ClientConfig, "isSupportPayment", "get").mockReturnValue(false);
  await game.open(ViewConfig.ACTIVITY);
  expect([game.text("itemTap"), game.find("actList"), game.text("nodeEmpty")]).toEqual(["", null, "暂无可购买的内容"]);
  pays.mockRestore();
});

test("the ingots wait for their first-purchase marks, which a purchase puts out", async () => {
  await game.command("$give 101003 600");
  const arrive = game.net.delay(payCalls, "rpc_server_pay_first_donate");
  await game.open(ViewConfig.ACTIVITY, ShopType.PAY_VIEW_ID);
  expect(game.text("rechargeList")).toBe("");
  arrive();
  await game.see("￥ 648");
  expect(game.text(game.cell("rechargeList", 0))).toContain("首充双倍");
  await take(game, game.cell("rechargeList", 0).find("btnBuy")!);
  expect(game.text(game.cell("rechargeList", 0))).not.toContain("首充双倍");
});

test("a first purchase that is delivered while the line is down promises its bonus no more", async () => {
  await game.open(ViewConfig.ACTIVITY, ShopType.PAY_VIEW_ID);
  const pack = (): string => game.text(game.cell("rechargeList", 0));
  expect(pack()).toContain("首充双倍");
  game.net.lose(payCalls, "rpc_server_pay_internal_buy");
  PayPto.callCreateOrder("yuanbao_6");
  game.step();
  await game.reconnect();
  await game.play(1);
  expect(pack()).not.toContain("首充双倍");
});

test("a button opens its offer each time, and the festival card goes when its sale ends", async () => {
  await game.open(ViewConfig.ACTIVITY, ShopType.ACTIVITY_ID);
  for (let i = 0; i < 2; i++) {
    game.tap(game.cell("actList", 1));
    await game.see("每日免费礼包");
    await game.play(1);
    game.tap("activity_cz_view/btnClose");
    await game.until(() => !game.find("activity_cz_view"));
  }
  expect(game.text(game.cell("actList", 2))).toContain("后结束购买");
  await game.jump({ days: 4 });
  await game.until(() => game.get("actList").getComponent(List)!.count === 5);
});

test("a bought fund stays listed while locked, except the forge's, and unlocks no card", async () => {
  await game.beginAs("newcomer");
  expect(fundButtons()).toEqual([]);
  const rewardList = [{ rewardId: 1101, freeDrawed: 0, payDrawed: 0 }];
  GiftGrowPto.rpc_client_gift_grow_info([1, 2, 3].map((type) => ({ type, rewardList, paied: 1, curLevel: 1, phase: 1 })));
  expect(fundButtons().map(({ param }) => param)).toEqual([1, 3]);
  expect(packButtons().map((button) => [button.unlock, !!lockOf(button)])).toEqual([["JRTQK", true]]);
});
