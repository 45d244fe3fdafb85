import { table } from "#content/table";
import { opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

export default table<GuideRow>("guide", {
  26: opens("入口-征收赋税", "pass_view", "btnAward", "pass_onhook_view"),
  27: presses("领取赋税收益", "pass_onhook_view", "btnAward"),
  28: opens("一统天下-挑战", "pass_view", "btnBattle", "pass_challenge_view"),
  29: presses("一统天下-确认挑战", "pass_challenge_view", "btnBattle"),
  94: presses("蛮族入侵-挑战", "alien_invade_view", "btnFight"),
  10902: opens("蛮族入侵-排行榜", "alien_invade_view", "btnRank", "rank_view"),
  109: presses("游历-出发", "adventure_view", "btnAdventure"),
});
