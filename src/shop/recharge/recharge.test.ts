import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { ResLoader } from "#core/resources/res_loader";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { ItemPto } from "#items/item_pto";
import { payCalls } from "#sdk/schema";
import { useGame } from "#tests/game";
import { receive } from "#tests/shopping";
import { RechargeVoucherItem } from "./recharge_voucher_item";
import { ShopAdItem } from "./shop_ad_item";

const game = useGame({ player: "veteran" });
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

test("a pack of vouchers brings its bonus once, and loses its badge", () =>
  withCell("recharge_voucher_item", async (cell) => {
    const item = cell.getComponent(RechargeVoucherItem)!;
    const owned = () => [ItemPto.getItemCounts(101003), ItemPto.getItemCounts(101000)];
    const [vouchers, ingots] = owned();
    item.updateData("3", "￥");
    expect(game.text(cell)).toMatch(/3000点券\n首充送\n3000\n￥ 30/);
    for (let i = 0; i < 2; i++) {
      game.tap("btnBuy");
      await receive(game);
      await game.play(6);
    }
    expect(owned()).toEqual([vouchers! + 6000, ingots! + 3000]);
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
