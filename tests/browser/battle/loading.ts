import { gameCalls } from "#battle/schema";
import { holdFights } from "../../hold_fights";
import { championWalk } from "../../page";

export default championWalk("three banners cover the screen while a battle loads, and give it back when none comes", async (play) => {
  play.net.push(gameCalls, "rpc_client_sfight_loading", 0);
  await play.find("lblLoading");
  await play.pass(2);
  await play.test.picture("battle-loading");
  await play.passUntil("战斗数据获取失败", 12);
  await play.pass(1);
  await play.look("battle-never-came");

  holdFights(play);
  await play.command("$fight 1");
  await play.passUntil("intro", 30);
  await play.gone("battle_loading_view");
  await play.look("battle-intro-full", "23.22亿", { allow: /objectLayer/ });
});
