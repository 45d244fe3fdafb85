import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ClientConfig } from "#core/settings/client_config";
import { List } from "#engine/lists/list";
import { ItemPto } from "#items/item_pto";
import { payCalls } from "#sdk/schema";
import { useGame } from "#tests/game";
import { isLit, take } from "#tests/shopping";
import { GiftOptionalPto } from "./gift_optional_pto";
import { activityGiftOptionalCalls as calls } from "./schema";

const game = useGame({ player: "veteran" });
const PICKER = "activity_gift_optional_select_view";

async function openPicker(pack: number, slot: number): Promise<void> {
  game.tap(game.cell("list", pack).find("slotList")!.getComponent(List)!.cellAt(slot)!);
  await game.until(() => game.find(PICKER));
  await game.play(1);
}

async function choose(option: number): Promise<void> {
  game.tap(game.cell(`${PICKER}/list`, option));
  game.tap(`${PICKER}/btnSure`);
  await game.play(1);
}

async function pick(pack: number, slot: number, option: number): Promise<void> {
  await openPicker(pack, slot);
  await choose(option);
}

test("a pack is bought only with all its choices, brings them, and goes to the end", async () => {
  await game.command("$give 101003 6800");
  await game.open(ViewConfig.GIFT_OPTIONAL);
  await pick(3, 0, 2);
  game.tap(game.cell("list", 3).find("btnClick")!);
  expect(game.toasts).toEqual(["请先挑选购买的道具"]);
  await pick(3, 1, 0);
  const summons = ItemPto.getItemCounts(103010);
  await take(game, game.cell("list", 3).find("btnClick")!);
  expect(game.net.sent(payCalls, "rpc_server_pay_by_voucher")).toEqual([["zxlb_3", expect.stringContaining('"optionalIndexs":[2,0]')]]);
  expect(ItemPto.getItemCounts(103010) - summons).toBe(55);
  expect(game.text(game.cell("list", 4))).toMatch(/上将自选礼包[^]*已售罄/);
  expect(game.text(game.cell("list", 4))).not.toContain("更换");
});

test("the same choice sends nothing, and a refused one keeps the picker open", async () => {
  await game.open(ViewConfig.GIFT_OPTIONAL);
  await pick(1, 0, 1);
  await pick(1, 0, 1);
  expect([game.net.sent(calls, "rpc_server_activity_gift_optional_select"), game.find(PICKER)]).toEqual([[["zxlb_1", [1]]], null]);
  game.net.refuse(calls, "rpc_server_activity_gift_optional_select", "rpc_client_activity_gift_optional_select", "zxlb_1", [0], 0);
  await pick(1, 0, 0);
  expect(game.text(PICKER)).toContain("百炼钢x60");
});

test("a late answer neither closes the picker of another slot nor is its choice lost", async () => {
  await game.open(ViewConfig.GIFT_OPTIONAL);
  const arrive = game.net.delay(calls, "rpc_server_activity_gift_optional_select");
  await pick(3, 0, 2);
  game.tap(`${PICKER}/btnCancel`);
  await game.play(1);
  await openPicker(3, 1);
  arrive();
  await game.play(1);
  await choose(0);
  expect(GiftOptionalPto.gos![3]!.optionalIndexs).toEqual([2, 0]);
});

test("the free pack lights the dot each day", async () => {
  await game.open(ViewConfig.GIFT_OPTIONAL);
  await take(game, game.cell("list", 0).find("btnClick")!);
  expect(isLit(RedDotConfig.ACTIVITY_ZXLB)).toBe(false);
  await game.jump({ days: 1 });
  expect(isLit(RedDotConfig.ACTIVITY_ZXLB)).toBe(true);
});

test.each([true, false])("a pack for an advert counts only where there are adverts: %s", (ads) => {
  const row = { ...GiftOptionalPto.getTable("zxlb_0")!, giftType: 2, extra: { id: 9 } };
  const spies = [
    vi.spyOn(GiftOptionalPto, "getTable").mockReturnValue(row),
    vi.spyOn(ClientConfig, "isSupportAds", "get").mockReturnValue(ads),
  ];
  GiftOptionalPto.checkGiftRed();
  expect([isLit(RedDotConfig.ACTIVITY_ZXLB), GiftOptionalPto.offered.length > 0]).toEqual([ads, ads]);
  for (const spy of spies) spy.mockRestore();
});

test("without vouchers a pack is ordered for money, with its choices, and delivered", async () => {
  await game.open(ViewConfig.GIFT_OPTIONAL);
  await pick(2, 0, 1);
  game.tap(game.cell("list", 2).find("btnClick")!);
  await game.until(() => GiftOptionalPto.gos![2]!.amount === 1);
  const orders = [...game.net.sent(payCalls, "rpc_server_pay_create_order"), ...game.net.sent(payCalls, "rpc_server_pay_internal_buy")];
  expect(orders).toEqual([["zxlb_2", expect.stringContaining('"optionalIndexs":[1]')]]);
});
