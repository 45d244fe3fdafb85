/*
 * Cheers for the legion's boss, fights it once and then looks at the ranking, the achievements and
 * the rewards. Fights are held from the start of the walk, before the camp is opened. The fight
 * has to come before the rewards, since its result is what there is to claim.
 */
import { holdFights } from "../../hold_fights";
import { championWalk, type Play } from "../../page";

/**
 * Names the layers of the battle map that a look may find fault with; it is passed only to looks
 * taken during or right after a fight.
 */
const onTheMap = { allow: /objectLayer|floatLayer|fightLayer|kill_tips/ };

async function fight(play: Play): Promise<void> {
  await play.tap("btnFight");
  await play.tap("btnSure");
  // Each wait for a stage of the fight has its own limit, the longest being 150 for the result's
  // buttons.
  await play.passUntil("intro", 30);
  await play.gone("lblLoading");
  await play.tap("btnDropAll");
  await play.pass(12);
  await play.look("legion-boss-fight", undefined, onTheMap);
  await play.passUntil("rowButtons", 150);
  await play.pass(2);
  await play.look("legion-boss-result", undefined, onTheMap);
  await play.tap("btnExit");
  // The fight ends back on the boss's view, which the caller goes on to tap. The loading label has
  // to be gone before that.
  await play.passUntil("legion_boss_view", 20);
  await play.gone("lblLoading");
}

export default championWalk("the legion's boss", async (play) => {
  holdFights(play);
  await play.tap("btnLegion");
  await play.tap("btnBoss");
  await play.look("legion-boss", "3/30");
  await play.tap("bossImg");
  await play.look("legion-boss-general", "general_desc_view");
  await play.close("general_desc_view/btnClose");
  await play.tap("btnAddBuff");
  await play.look("legion-boss-cheer", "6次");
  await play.tap("btnCoin");
  await play.gone("legion_boss_buff_view");
  await play.tap("btnBossInfo");
  await play.look("legion-boss-cheers", "元宝鼓舞");
  await play.close("legion_boss_cheer_view/btnClose");

  await fight(play);
  await play.tap("legion_boss_view/btnRank");
  await play.look("legion-boss-rank", "nodeBottom");
  await play.close("legion_boss_rank_view/btnClose");
  await play.tap("btnAchieve");
  await play.look("legion-boss-achievements", "累计造成伤害");
  await play.close("legion_boss_achieve_view/btnClose");
  await play.tap("legion_boss_view/btnBox");
  await play.look("legion-boss-rewards", "全部领取");
  await play.tap("btnReward");
  await play.look("legion-boss-preview", "战斗奖励");
  await play.tapCell("legion_boss_reward_pre_view/list", 0, "item");
  await play.look("legion-boss-box", "开启时可随机开出1份奖励");
  // The inner window is closed before the one it was opened from.
  await play.close("legion_boss_hurt_reward_pre_view/btnClose");
  await play.close("legion_boss_reward_pre_view/btnClose");
  await play.tap("全部领取");
  await play.find("item_get_view");
  // Passes the time the rewards stay up, so that the look below sees the emptied list beneath
  // them.
  await play.pass(6);
  await play.gone("item_get_view");
  await play.look("legion-boss-rewards-claimed", "暂无可领取的奖励");
});
