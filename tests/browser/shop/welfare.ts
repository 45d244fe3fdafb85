/*
 * Takes the daily reward and the day's offers, climbs the recharge ladders and buys the token
 * pass. The welfare window stays open from dailyOffers to tokenPass, so the second relies on the
 * first having run. Where the usual tables do not give the wanted screen, a part changes a row in
 * the running game's tables first and then brings the screen up. Purchases end in payWithVouchers,
 * which also waits for the rewards.
 */
import { TableConfig } from "#core/data/table_config";
import { type Play, walk } from "../../page";
import { tapColumn } from "../../walking/column";
import { enrich } from "../../walking/champion";
import { receive } from "../../walking/shopping";

/**
 * The caller has to tap the offer first, since this starts at the question about the vouchers.
 */
async function payWithVouchers(play: Play): Promise<void> {
  await play.tap("voucher_tip_view/btnSure");
  await receive(play);
}

async function dailyOffers(play: Play): Promise<void> {
  await tapColumn(play, "福利");
  await play.tap("点券翻倍");
  await play.look("shop-doubling", "抽取倍率");
  await play.tap("btnDraw");
  // The choice of a row waits for these tips, which follow the draw.
  await play.find("nodeSelectTips");
  await play.tapCell("list", 2);
  await play.look("shop-doubling-drawn", "nodeSelect");

  await play.tap("每日特惠");
  await play.tap("￥12");
  await payWithVouchers(play);
  await play.look("shop-daily-discount", "已领取");
  await play.run((game, table) => {
    // Replaces the list in row 1 before `$discount` is sent, so that the look after the command
    // meets the new list.
    game("core/data/table_manager").TableManager.Instance.getTable(table, 1).listArr = [60, 101, 102, 103];
  }, TableConfig.INFO_DAILY_DISCOUNT_MISC);
  await play.command("$discount");
  await play.look("shop-daily-discount-run", "一键领取");

  await play.tap("每日充值");
  await play.look("shop-daily-recharge", "第2天");
  await play.tap("btnAward");
  await play.look("shop-daily-recharge-preview", "act_six_award_view");
  await play.close();

  // The recharge comes before the two ladders are opened, because a reward is taken from the first
  // of them.
  await play.command("$charge 10000");
  await play.scroll("welfare_view/itemTap", "end");
  await play.tap("累 充");
  await play.tapCell("list", 0, "btnClick");
  await receive(play);
  await play.look("shop-charge-amount", "累计充值达到98元");
  await play.tap("累 天");
  await play.look("shop-charge-days", "累计充值达到1天");
}

async function tokenPass(play: Play): Promise<void> {
  await play.tap("三国令");
  await play.look("shop-token-pass", "基础福利");
  await play.tap("任 务");
  await play.look("shop-token-missions", "后任务重置");
  await play.toMain();
  await play.run((game, table) => {
    // The row changes while the player is on the main screen, and the window is then opened anew,
    // directly on the wanted tab.
    game("core/data/table_manager").TableManager.Instance.getTable(table, "SGLLB").unlockCondition = 1;
  }, TableConfig.INFO_LOCK_LV);
  await play.open("WELFARE", { selectType: 4 });
  await play.tap("btnSure");
  await payWithVouchers(play);
  await play.tapCell("list", 0, "btnGet");
  await receive(play);
  await play.look("shop-token-pass-bought", "已购买");
  await play.tap("礼 包");
  await play.look("shop-token-gifts", "祝福奖励");
  await play.toMain();
}

export default walk("a player takes the day's offers, climbs the recharge ladders and buys the token pass", async (play) => {
  enrich(play.player);
  await tapColumn(play, "每日福利");
  await play.look("shop-daily-reward", "剩余领取时间");
  await play.tap("btnSure");
  await receive(play);
  await dailyOffers(play);
  await tokenPass(play);
});
