/*
 * Buys packs and a fund in the purchase hub, then goes through the opening event and looks at the
 * discounts. The player is enriched before the first purchase. Offers go through take, which sees
 * a tap to the end of its rewards, so the next step starts on a clear screen. The hub stays open
 * from packs to funds; later parts begin again from the main screen.
 */
import { type Play, walk } from "../../page";
import { tapColumn } from "../../walking/column";
import { enrich } from "../../walking/champion";

/** Taps, confirms the vouchers if the offer asks for them, and lets the rewards pass. */
async function take(play: Play, tap: Promise<void>, { paid = false } = {}): Promise<void> {
  // The caller's tap is already under way when it arrives here as a promise, so this line only
  // waits for its end.
  await tap;
  if (paid) await play.tap("voucher_tip_view/btnSure");
  await play.passUntil("item_get_view");
  await play.pass(6);
  await play.gone("item_get_view");
}

async function packs(play: Play): Promise<void> {
  await tapColumn(play, "超值礼包");
  await play.look("shop-hub-packs", "后结束购买");
  await play.tapCell("actList", 0);
  await play.look("shop-optional", "每日免费礼包");
  await play.tapCell("list", 1, "btnAdd");
  await play.see("请选择道具");
  // The path names the view because the pack behind it has a list too, whose second row was tapped
  // just before.
  await play.tapCell("activity_gift_optional_select_view/list", 1);
  await play.look("shop-optional-select", "天赋石x30");
  await play.tap("btnSure");
  // The choice has to be gone before the pack's own list is tapped again.
  await play.gone("activity_gift_optional_select_view");
  await take(play, play.tapCell("list", 0, "btnClick"));
  await play.look("shop-optional-chosen", "更换");
  await play.close();

  await play.tapCell("actList", 1);
  await take(play, play.tapCell("list", 1, "btnClick"), { paid: true });
  await play.look("shop-value-packs", "已售罄");
  await play.close();
}

/**
 * Begins in the hub as packs leaves it, and goes straight to another of its tabs.
 */
async function funds(play: Play): Promise<void> {
  await play.tap("基 金");
  await play.look("shop-hub-funds");
  await play.tapCell("actList", 3);
  await play.look("shop-fund", "元惊喜价");
  await take(play, play.tap("btnSure"), { paid: true });
  // Shifting i by one bit gives 0, 0, 1: the first row is tapped twice, then the second, and each
  // reward passes before the next tap.
  for (let i = 0; i < 3; i++) await take(play, play.tapCell("list", i >> 1, "btnGet"));
  await play.look("shop-fund-bought", "已购买");
  await play.close();
  await play.tap("元 宝");
  await play.look("shop-hub-ingots", "首充双倍");
  await play.tap("点 券");
  await play.look("shop-hub-vouchers", "600点券");
  await play.toMain();
}

async function opening(play: Play): Promise<void> {
  await tapColumn(play, "诸侯之始");
  await play.look("shop-opening-tasks", "积分20");
  await take(play, play.tapCell("list", 0, "btnGet"));
  await play.tapCell("tList", 1);
  await play.look("shop-opening-power", "战力达到1万");
  await play.tapCell("tList", 2);
  await take(play, play.tapCell("list", 0, "btnClick"));
  await play.look("shop-opening-gifts", "已售罄");
  await play.toMain();
}

export default walk("a player buys packs and a fund in the purchase hub, and takes part in the opening event", async (play) => {
  enrich(play.player);
  await packs(play);
  await funds(play);
  await opening(play);
  await tapColumn(play, "限时礼遇");
  await play.look("shop-discount", "免费福利");
});
