import { gameCalls } from "#battle/schema";
import { holdFights } from "../../hold_fights";
import { type Play, walk } from "../../page";

/** On the map, names and numbers lie where the fight puts them. */
const onTheMap = { allow: /objectLayer|floatLayer|fightLayer|kill_tips/ };

const picture = (play: Play, name: string, awaited?: string): Promise<void> => play.look(`battle-${name}`, awaited, onTheMap);

/** Plays on until the cover is gone and the player can drop. */
async function arrive(play: Play): Promise<void> {
  await play.passUntil("intro", 30);
  await play.gone("lblLoading");
}

async function fight(play: Play, words: string): Promise<void> {
  await play.command(`$fight ${words}`);
  await arrive(play);
}

async function result(play: Play, name: string, awaited = "rowButtons"): Promise<void> {
  await play.passUntil(awaited, 150);
  await play.pass(2);
  await picture(play, name);
}

async function leave(play: Play, by: () => Promise<void> = () => play.tap("btnExit")): Promise<void> {
  await by();
  await play.gone("battle_view");
  // The mode's own screen may lie over the main one by now.
  await play.until(async () => {
    await play.pass(1);
    const back = await play.run((game) => game("core/views/view_manager").ViewManager.Instance.isOpen("main") as boolean);
    return back && !(await play.shows("lblLoading"));
  }, true);
  await play.toMain();
}

async function retreat(play: Play, name?: string): Promise<void> {
  await play.tap("head/btnClose");
  if (name) await picture(play, name, "是否退出当前战斗？");
  await play.tap("退出");
}

async function siege(play: Play): Promise<void> {
  const { mouse } = play.page;
  await fight(play, "1 win");
  await play.pass(1);
  await picture(play, "intro", "继续搜寻");

  await mouse.click(280, 900);
  await mouse.click(470, 900);
  await play.tapCell("listDrop", 4);
  await mouse.move(200, 1000);
  await mouse.down();
  await play.pass(1);
  await mouse.move(540, 1020);
  await mouse.up();
  await picture(play, "drops");

  await play.tap("btnDropAll");
  await play.pass(5);
  await picture(play, "fight");
  await play.tap("btnSpeedDown");
  await play.tap("btnShowStat");
  await play.pass(3);
  await picture(play, "statistics", "承 伤");
  await play.tap("statisticsView/btnClose");
  await play.tap("btnSpeedUp");

  await play.until(async () => {
    await play.pass(1);
    return (await play.shows("nodeVectory")) || play.shows("rowButtons");
  }, true);
  await play.run((game) => {
    const { app } = game("engine/scene/app");
    const words = game("battle/hud/battle_ui_view").BattleUiView.ins.nodeVectory;
    while (words.node.active && words.getState("js1").isPlaying) app.step(0.1);
    app.step(0);
    app.paused = true;
  });
  // The result is on its way below the words.
  await play.until(() => play.run((game) => game("engine/assets/assets").pendingLoads() as number), 0);
  await play.test.picture("battle-full-victory", onTheMap);
  await play.goOn();
  await result(play, "siege-won");
  await play.tap("btnStat");
  await picture(play, "figures", "战斗统计");
  await play.tap("返回结算");

  await play.tap("搜索目标");
  await arrive(play);
  await leave(play, () => play.tap("head/btnClose"));
}

async function campaign(play: Play): Promise<void> {
  await fight(play, "2 lose");
  await play.pass(1);
  await picture(play, "stage", "备战时间");
  await play.tap("btnDropAll");
  await result(play, "lost");
  await leave(play);
}

async function bosses(play: Play): Promise<void> {
  await fight(play, "12");
  await play.tap("btnDropAll");
  await play.pass(8);
  await picture(play, "boss-damage");
  await retreat(play, "retreat");
  await result(play, "boss-result");
  await leave(play);

  await fight(play, "11");
  await play.tap("btnDropAll");
  await play.pass(8);
  await picture(play, "boss-layers");
  await result(play, "raid-result");
  await leave(play);
}

async function defence(play: Play): Promise<void> {
  await fight(play, "10 win");
  await play.pass(1);
  await picture(play, "wave");
  await play.pass(10);
  await picture(play, "tower-defence");
  await retreat(play);
  await result(play, "wave-lost");
  await leave(play);
}

async function brawl(play: Play): Promise<void> {
  await fight(play, "15 win");
  await play.tap("btnDropAll");
  await result(play, "brawl-result", "点击空白区域退出");
  await leave(play, () => play.tap("点击空白区域退出"));
}

async function skipped(play: Play): Promise<void> {
  for (const [name, words] of [
    ["skipped", "3 skip win"],
    ["skipped-drill", "13 skip win"],
  ] as const) {
    await play.command(`$fight ${words}`);
    await result(play, name);
    await play.close("btnExit");
  }
  // The local server plays a lost fight for real; another may only report it.
  play.net.push(
    gameCalls,
    "rpc_client_sfight_user_skip_fight_result",
    { battleType: 2, star: 0, percent: 12, starInfoList: [0, 0, 0] },
    "",
  );
  await result(play, "skipped-lost");
  await play.close("btnExit");
}

export default walk("a player drops an army, watches it fight, wins, loses, retreats, defends and skips", async (play) => {
  holdFights(play);
  for (const part of [siege, campaign, bosses, defence, brawl, skipped]) await part(play);
});
