/*
 * Follows a player at the recruiting altar through the advert, the odds, the wish list, a single
 * draw and a draw of ten. The helpers for wishes and for the light both end back on the altar,
 * which the taps after them rely on. The light is shown by an event raised inside the game, so no
 * draw is asked of the server for it.
 */
import { type Play, walk } from "../../page";

async function wish(play: Play): Promise<void> {
  await play.tap("btnWish");
  for (const index of [0, 5, 3]) await play.tapCell("genList", index);
  await play.look("recruit-wish", "心愿单");
  // Taps one more cell after the look, so this last choice is not part of the picture.
  await play.tapCell("genList", 6);
  await play.tap("recruit_wish_view/btnClose");
  await play.gone("recruit_wish_view");
}

/** Holds the light before a reveal in the middle of its second. */
async function light(play: Play): Promise<void> {
  await play.run((game) => {
    const { app } = game("engine/scene/app");
    // The game is halted before the event is raised, so none of the light's time runs off before
    // the steps below.
    app.paused = true;
    const drawn = game("core/events/event_config").EventConfig.UPDATE_RECRUIT_RESULT;
    game("core/events/event_manager").EventManager.Instance.emit(drawn, [{ id: 202012, amount: 1 }]);
  });
  await play.atRest();
  await play.run((game) => {
    const { app } = game("engine/scene/app");
    app.paused = false;
    // Six steps of 0.1 move the halted game on by 0.6 seconds, and it is halted again straight
    // after.
    for (let i = 0; i < 6; i++) app.step(0.1);
    app.paused = true;
  });
  await play.look("recruit-light");
  // The void keeps the callback from returning the assigned value.
  await play.run((game) => void (game("engine/scene/app").app.paused = false));
  await play.tap("recruit_result_view/lblTips");
}

export default walk("Recruiting: wishes, odds, one draw and ten", async (play) => {
  await play.command("$give 103010 30");
  await play.open("RECRUIT_VIEW");
  await play.look("recruit-altar", "本次免费");
  await play.tap("btnAd");
  // The advert draws its dark cover itself, so what lies below counts as faint.
  await play.look("advert", "秒后获得奖励", { allow: /^".*" \(recruit_view.* stands only/ });
  await play.tap("btnBreakOff");
  await play.gone("advert");
  await play.tap("btnRate");
  await play.look("recruit-rates", "86.67%");
  await play.dismiss();
  await wish(play);
  await light(play);

  await play.tap("btn1");
  await play.look("recruit-one", "点击空白位置退出");
  await play.tap("recruit_result_view/lblTips");
  await play.tap("btn10");
  await play.find("recruit_result_view");
  // Awaits no text, so it catches the cards while they are dealt; the next look waits for the line
  // shown at the end.
  await play.look("recruit-dealing");
  await play.look("recruit-ten", "点击空白位置退出");
  await play.tap("recruit_result_view/lblTips");
  await play.look("recruit-count-reward", "可领取奖励");
  await play.open("RECRUIT_BUY_VIEW", 103010);
  await play.look("recruit-buy", "求贤令");
});
