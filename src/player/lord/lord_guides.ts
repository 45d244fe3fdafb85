import { TipsManager } from "#core/tips/tips_manager";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { LordPto } from "./lord_pto";

/** The guide to the forge, where war merit is earned. */
const FORGE = 14;

/** Starts what the promotion dialog has left to do when it closed. */
export function startPendingGuides(): void {
  const ids = LordPto.guideIds;
  LordPto.guideIds = [];
  const isForging = ids.includes(FORGE) && MagicBoxPto.isRepeat;
  let tip = ids.includes(FORGE) ? "点击锻造获得战功" : "";
  // The guide's manager refuses to point at a forge that runs by itself, and says this.
  if (isForging) tip = "当前正在自动锻造中，锻造可获得战功";
  else if (tip) TipsManager.Instance.showTips(tip);
  GuideManager.ins.startTaskGuide(ids, tip);
}
