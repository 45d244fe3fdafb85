/*
 * Takes one player along the campaign's map and its taxes, then through the invasion, then on
 * travels. The three parts share one play and run in order, since they act on the same screen:
 * road and invasion go back to the main screen at their end, and travel does so itself after its
 * command. The `$` commands move the player on between looks, so a step counts on those before it.
 */
import { type Play, walk } from "../../page";

/** The path goes on beyond the screen. */
const BEYOND = { allow: /^"?\d+ - \d+/ };

/**
 * Returns only when the rewards have come and gone again, so that the caller's next tap does not
 * meet them.
 */
async function receive(play: Play): Promise<void> {
  await play.find("item_get_view");
  await play.pass(6);
  await play.gone("item_get_view");
}

async function road(play: Play): Promise<void> {
  await play.tap("btnPass");
  await play.find("btnBattle");
  await play.pass(5);
  // BEYOND matches what begins with a stage such as 2 - 5, with or without a quote before it. The
  // awaited title does not match, because no digit opens it.
  await play.look("pve-map", "第二章 - 广宗", BEYOND);
  await play.tap("btnBattle");
  await play.look("pve-challenge", "第9关");
  await play.close();
  await play.tap("btnChapterAward");
  await play.look("pve-extra-rewards", "通关巨鹿1-10");
  await play.close();

  await play.tap("btnAward");
  await play.tap("btnUp");
  await play.look("pve-taxes", "通关3 - 1");
  await play.tap("btnAdd");
  await play.look("pve-tax-cap", "8小时");
  await play.close();
  // The view stands before the button here because the name btnAward was already used above, for
  // the button that led to the taxes.
  await play.tap("pass_onhook_view/btnAward");
  await receive(play);
  await play.tap("btnOnhook");
  await play.look("pve-quick-claim", "今日剩余可征收");
  await play.close();

  await play.command("$stage 30");
  await play.find("chapter_tip_view");
  await play.pass(1);
  await play.look("pve-interlude", "第三章-虎牢关", BEYOND);
  await play.tap("chapter_tip_view/btnClose");
  await play.command("$stage 56");
  await play.pass(2);
  await play.look("pve-map-boss", "3 - 30", BEYOND);
  await play.toMain();

  await play.open("ADVENTURE_RANK");
  await play.look("pve-progress-rank", "我的排名");
  await play.tap("btnReward");
  await play.look("pve-progress-rewards", "4~5");
  await play.toMain();
}

async function invasion(play: Play): Promise<void> {
  await play.open("ALIEN_INVADE");
  await play.look("pve-invasion", "3/5");
  await play.tap("btnReward");
  await play.look("pve-invasion-rewards", "4 ~ 10");
  await play.close();
  await play.tap("btnMopup");
  await play.look("pve-invasion-sweep", "今日最高伤害记录");
  await play.tap("btnSure");
  await play.pass(2);
  await play.look("pve-invasion-swept", "38.6万");
  await play.toMain();
}

async function travel(play: Play): Promise<void> {
  await play.command("$level 120");
  await play.pass(4);
  await play.toMain();
  await play.open("ADVENTURE_VIEW");
  await play.look("pve-travel", "体力：");
  await play.tap("btnPlace7");
  await play.look("pve-travel-place", "奖励");
  await play.close();
  await play.tap("btnAddStrength");
  await play.tap("btnAdd");
  await play.look("pve-travel-pills", "数量：2");
  await play.close();
  await play.tap("tgBatch");
  await play.tap("btnAdventure");
  await play.passUntil("adventure_found_view", 10);
  await play.look("pve-travel-found", "真是个好地方");
  await play.dismiss();
  // Opens a meeting directly with a fixed place and reward, so that this look does not depend on
  // what the travels above have brought.
  await play.open("ADVENTURE_FOUND_SP_VIEW", { placeId: 1, reward: { id: 103010, amount: 1 } });
  await play.look("pve-travel-meeting", "很高兴能在这里遇见你");
}

export default walk("the campaign with its taxes, the invasion and travels", async (play) => {
  // Each part is awaited before the next begins; run together, they would tap on one screen at the
  // same time.
  for (const part of [road, invasion, travel]) await part(play);
});
