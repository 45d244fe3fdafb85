import { SureTipView } from "#core/tips/sure_tip_view";
import { PvpPto } from "./pvp_pto";

/** Goes on to a search, after a question when today's wins no longer count. */
export function confirmDailyLimit(go: () => void): void {
  const most = PvpPto.misc?.dailyWinCnt ?? Infinity;
  if ((PvpPto.getPvpInfo()?.winCnt ?? 0) < most) return go();
  SureTipView.openSureTip({
    title: "提示",
    text: `今日胜利次数已达到${most}次，战斗不再有对攻防双方产生影响，是否继续搜索？`,
    sureStr: "确定",
    cancelStr: "取消",
    hideCloseBtn: true,
    showTickKey: "pvp_gcld_daily_max",
    sureFun: () => void go(),
  });
}
