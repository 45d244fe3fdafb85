import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { ServerClock } from "#core/time/server_clock";
import { ItemId, ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { isLit, take } from "#tests/shopping";
import { GiftChaozhiPto } from "./gift_chaozhi_pto";
import { GiftNewbiePto } from "./gift_newbie_pto";

const game = useGame({ player: "veteran" });
const row = (index: number): string => game.text(game.cell("list", index));
const takeRow = (index: number): Promise<void> => take(game, game.cell("list", index).find("btnClick")!);

test("value packs are sold out until their day or week is over", async () => {
  await game.command("$give 101003 5000");
  await game.open(ViewConfig.CZ_GIFT, 2);
  const ingots = ItemPto.getItemCounts(ItemId.yuanbao);
  await takeRow(0);
  await takeRow(1);
  expect(ItemPto.getItemCounts(ItemId.yuanbao) - ingots).toBe(650);
  expect([row(0), row(1)]).toEqual(Array(2).fill(expect.stringContaining("已售罄")));
  expect([isLit(RedDotConfig.ACTIVITY_CZ_DAILY), isLit(RedDotConfig.ACTIVITY_CZ_WEEK)]).toEqual([false, true]);
  game.tap(game.cell("tList", 1));
  expect(game.text("lblTime")).toMatch(/^155:59:\d\d后刷新$/);
  await takeRow(0);
  await game.jump({ days: 1 });
  expect([isLit(RedDotConfig.ACTIVITY_CZ_DAILY), isLit(RedDotConfig.ACTIVITY_CZ_WEEK)]).toEqual([true, false]);
});

test("a state of one type keeps the other, is listed by id, and starts the countdown again", async () => {
  const giftList = [109, 101].map((giftId) => ({ giftId, bought: 0 }));
  GiftChaozhiPto.rpc_client_gift_chaozhi_info([{ giftType: 1, giftList, expireTime: 0 }]);
  await game.open(ViewConfig.CZ_GIFT);
  expect([row(0), game.find("activity_cz_view/lblTime"), GiftChaozhiPto.getGiftInfos(2)?.length]).toEqual([
    expect.stringContaining("免费"),
    null,
    5,
  ]);
  GiftChaozhiPto.rpc_client_gift_chaozhi_info([{ giftType: 1, giftList, expireTime: ServerClock.serverTime + 125 }]);
  expect(game.text("lblTime")).toBe("02:05后刷新");
});

test("discount packs are claimed and bought once, and their dialog closes at the end", async () => {
  await game.command("$give 101003 100");
  await game.open(ViewConfig.ACT_DISCOUNT);
  expect(isLit(RedDotConfig.DISCOUNT)).toBe(true);
  await takeRow(0);
  await takeRow(1);
  expect([row(0), row(1)]).toEqual(Array(2).fill(expect.stringContaining("已售罄")));
  expect([row(2), isLit(RedDotConfig.DISCOUNT)]).toEqual([expect.stringContaining("限购0/1"), false]);
  await game.jump({ days: 3 });
  await game.until(() => !game.find("act_discount_view"));
});

test("newcomers' gifts are kept in the order of their numbers", () => {
  GiftNewbiePto.rpc_client_gift_newbie_info([10, 2]);
  expect([GiftNewbiePto.unboughtList, GiftNewbiePto.isBuyNewGift]).toEqual([[2, 10], false]);
});
