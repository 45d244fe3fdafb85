/*
 * Leads an enriched player through the black market, the cards and the rebate fund, the
 * first-payment gift and a pushed one, and the days of signing in. Each part but the last returns
 * to the main screen, where the next finds the column it taps. A purchase runs from the offer's
 * button through the vouchers to the rewards, and receive ends it before another tap follows.
 */
import { type Play, walk } from "../../page";
import { tapColumn } from "../../walking/column";
import { enrich } from "../../walking/champion";
import { receive } from "../../walking/shopping";

/**
 * Expects an offer to be open already, and confirms twice: first the offer, then the payment with
 * vouchers.
 */
async function buy(play: Play): Promise<void> {
  await play.tap("btnSure");
  await play.tap("voucher_tip_view/btnSure");
  await receive(play);
}

async function welfare(play: Play): Promise<void> {
  await tapColumn(play, "福利");
  await play.look("shop-sign-month", "累计签到");
  // Brings the end of the row of tabs into sight before the black market's tab is tapped.
  await play.scroll("itemTap", "end");
  await play.tap("黑 市");
  await play.look("shop-black-market", "金钱购买");
  await play.tapCell("list", 3, "item_0/btnGet");
  await play.tap("plusBtn");
  await play.look("shop-buy", "btnUse");
  await play.tap("btnUse");
  await receive(play);
  await play.tap("btnRefresh");
  // The first refresh is just given time; the look that awaits a text belongs to the second.
  await play.pass(3);
  await play.tap("btnRefresh");
  await play.look("shop-refresh", "刷新黑市");
  await play.toMain();
}

async function cards(play: Play): Promise<void> {
  await tapColumn(play, "超值礼包");
  await play.tapCell("actList", 2);
  await play.look("shop-card-festival", "后结束购买");
  await play.close();
  await play.tapCell("actList", 4);
  await play.look("shop-card-lifetime", "￥198");
  // These are the steps of buy, written out so that a look fits in between the offer and the
  // vouchers.
  await play.tap("btnSure");
  await play.look("shop-voucher-tip", "进行购买");
  await play.tap("voucher_tip_view/btnSure");
  await receive(play);
  await play.close();
  await play.tapCell("actList", 3);
  await buy(play);
  // After the purchase the same button gives a second reward, this time without vouchers, so buy
  // would wait in vain here.
  await play.tap("btnSure");
  await receive(play);
  await play.look("shop-card-month", "月卡剩余30天");
  await play.close();

  await play.tap("基 金");
  await play.tapCell("actList", 0);
  await play.look("shop-rebate-offer", "购买后可领");
  await buy(play);
  await play.look("shop-rebate", "已购买");
  await play.toMain();
}

async function gifts(play: Play): Promise<void> {
  await tapColumn(play, "首充");
  await play.look("shop-first-pay", "￥6");
  await buy(play);
  await play.tap("tab0");
  await play.look("shop-first-pay-waiting", "后可领取奖励");
  await play.toMain();

  await play.command("$gift 5");
  await play.look("shop-pushed", "剩余时间");
  await play.toMain();
}

async function fourteenDays(play: Play): Promise<void> {
  await tapColumn(play, "签到");
  await play.look("shop-fourteen-days", "第7天");
  await play.toMain();
  await play.command("$day 5");
  await play.toMain();
  await tapColumn(play, "签到");
  // Signs five times, from sign2 to sign6, and lets each reward go before the next tap.
  for (let i = 2; i < 7; i++) {
    await play.tap(`sign${i}/btnSign`);
    await receive(play);
  }
  await play.look("shop-fourteen-days-second", "三选一");
  // The loop's last round tapped this button too, but now a choice follows instead of rewards, so
  // there is no receive.
  await play.tap("sign6/btnSign");
  await play.look("shop-fourteen-days-choice", "貂蝉");
}

export default walk("a player signs in, shops on the black market, and buys cards, gifts and the rebate fund", async (play) => {
  enrich(play.player);
  await welfare(play);
  await cards(play);
  await gifts(play);
  await fourteenDays(play);
});
