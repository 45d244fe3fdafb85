import { BattleType } from "#battle/battle_const";
import { registerBattleMode } from "#battle/battle_modes";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { ManeuverPto } from "./drill/maneuver_pto";
import { challenge } from "./ladder/match_fight";
import { MatchPto } from "./ladder/match_pto";
import { RankPto } from "./rank/rank_pto";
import { Rank_Type } from "./rank/rank_type";
import { confirmDailyLimit } from "./siege/daily_limit";
import { PvpPto } from "./siege/pvp_pto";

function search(): void {
  PvpPto.isRevenge = false;
  PvpPto.rpc_server_pvp_search();
}

registerBattleMode(BattleType.PvPSiege, {
  searchCost: () => (PvpPto.isRevenge ? undefined : PvpPto.getCost()),
  buttons: () => (PvpPto.isRevenge ? {} : { next: { text: "搜索目标", cost: PvpPto.getCost() } }),
  confirmNext: confirmDailyLimit,
  start(revenge?: { repId: string; uid: number }) {
    if (revenge) {
      PvpPto.isRevenge = true;
      PvpPto.sendPvpRevenge(revenge.repId, revenge.uid);
    } else if (PvpPto.checkPvpSiegeCon()) search();
  },
  canNext: () => PvpPto.checkPvpSiegeCon(),
  next: search,
  reopen: () => [{ view: ViewConfig.CAPTURE }],
});

registerBattleMode(BattleType.PvPMatch, {
  buttons: () => ({ next: { text: "确 定" }, exit: false }),
  start: challenge,
  next: "leave",
  reopen: () => [{ view: ViewConfig.PVP_MATCH }],
  onSkipShown() {
    MatchPto.rpc_server_match_info();
    MatchPto.rpc_server_match_fight_list();
  },
  fightSkippedAgain: () => challenge(MatchPto.challenger, 0),
});

registerBattleMode(BattleType.Maneuver, {
  starsToWin: () => 3,
  scores: () => ManeuverPto.fightDeltas?.map(({ score, ...side }) => ({ ...side, total: score })) ?? [],
  reopen: () => [{ view: ViewConfig.MANEUVER_VIEW }],
  onSkipped(result) {
    RankPto.rpc_server_fetch_rank_info(Rank_Type.MANEUVER);
    if (ViewManager.Instance.isOpen(ViewConfig.MANEUVER_REPORT.viewName)) ManeuverPto.rpc_server_maneuver_report_info();
    void ViewManager.Instance.showView(ViewConfig.SKIP_FIGHT_RESULT, { result });
    return true;
  },
});
