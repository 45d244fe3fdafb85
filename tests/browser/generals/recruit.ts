import { type Play, walk } from "../../page";

async function wish(play: Play): Promise<void> {
  await play.tap("btnWish");
  for (const index of [0, 5, 3]) await play.tapCell("genList", index);
  await play.look("recruit-wish", "心愿单");
  await play.tapCell("genList", 6);
  await play.tap("recruit_wish_view/btnClose");
  await play.gone("recruit_wish_view");
}

export default walk("Recruiting: wishes, odds, one draw and ten", async (play) => {
  await play.command("$give 103010 30");
  await play.open("RECRUIT_VIEW");
  await play.look("recruit-altar", "本次免费");
  await play.tap("btnRate");
  await play.look("recruit-rates", "86.67%");
  await play.dismiss();
  await wish(play);

  await play.tap("btn1");
  await play.look("recruit-one", "点击空白位置退出");
  await play.tap("recruit_result_view/lblTips");
  await play.tap("btn10");
  await play.find("recruit_result_view");
  await play.look("recruit-dealing");
  await play.look("recruit-ten", "点击空白位置退出");
  await play.tap("recruit_result_view/lblTips");
  await play.look("recruit-count-reward", "可领取奖励");
  await play.open("RECRUIT_BUY_VIEW", 103010);
  await play.look("recruit-buy", "求贤令");
});
