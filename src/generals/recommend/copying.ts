import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { GeneralPto } from "../general_pto";
import { GeneralRecommendPto } from "./general_recommend_pto";
import { lineupKey } from "./schema";

/** The templates of the player's line-up. */
export const currentLineup = (): number[] => GeneralPto.teamGenerals.map(({ gTmpId }) => gTmpId);

/** Asks whether these generals are to become the line-up. */
export function offerCopy(gTmpIds: readonly number[]): void {
  const key = lineupKey(gTmpIds);
  if (key === lineupKey(currentLineup())) return TipsManager.Instance.showTips("您当前已是此阵容，无需更换！");
  SureTipView.openSureTip({
    text: "立即复制此阵容到当前阵容，是否确认？",
    sureFun: () => GeneralRecommendPto.rpc_server_general_recommend_copy(key),
  });
}
