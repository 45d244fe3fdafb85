/*
 * Follows a player from wishing for a horse through two catches to a patrol. Button names recur
 * from view to view, so many taps name the view as well, and a view that was closed is awaited to
 * be gone before the next tap.
 */
import { walk } from "../../page";

export default walk("a player wishes for a horse, tames two and sends one on patrol", async (play) => {
  await play.tap("horse1");
  await play.tap("horse_view/btnCatch");
  await play.look("horses-catch", "乌云踏雪");
  await play.tap("item3/btnTips");
  await play.look("horses-catch-preview", "参战技能");
  await play.dismiss();
  await play.tap("horse_catch_view/btnTips1");
  await play.look("horses-catch-rates", "9.5%");
  await play.tap("horse_catch_rate_view/btnClose");
  await play.gone("horse_catch_rate_view");
  await play.tap("btnBreak");
  await play.tap("horse_wish_view/list/#4");
  await play.look("horses-wish", "照夜玉狮子");
  await play.tap("btnSure");
  await play.gone("horse_wish_view");

  await play.tap("item3/btnCatch");
  await play.see("伯乐相马");
  // Splits the reveal in two: 0.7 seconds in, the effect is still playing, and 2 seconds later the
  // horse is looked at.
  await play.pass(0.7);
  await play.look("horses-reveal-effect");
  await play.pass(2);
  await play.look("horses-reveal");
  await play.tap("lblTips");
  await play.gone("horse_get_view");
  await play.tap("btnCommon");
  await play.see("普通刷新");
  // Sent only after the refresh has been seen, and before the second horse is caught.
  await play.command("$offers 250504 250305 250501");
  await play.tap("item2/btnCatch");
  await play.tap("lblTips");
  await play.gone("horse_get_view");
  await play.look("horses-catch-tamed", "已驯服");
  await play.tap("horse_catch_view/btnClose");
  await play.gone("horse_catch_view");

  // The first number reappears in the look below as 6400/10000.
  await play.command("$patrol 6400 40000");
  await play.tap("btnOnhook");
  await play.look("horses-patrol", "6400/10000");
  await play.tap("horse_onhook_view/list/#0/stall1");
  await play.tap("horse_onhook_add_view/list/#0");
  await play.look("horses-patrol-picker");
  await play.tap("btnSure");
  await play.gone("horse_onhook_add_view");
  // Brings the cell with index 4 into view, where the best stable is awaited.
  await play.scroll("horse_onhook_view/list", 4);
  await play.look("horses-patrol-best", "无双马厩");
});
