import { MillionForgePto } from "#activities/forge/million_forge_pto";
import { WeeklyActPto } from "#activities/weekly_act_pto";
import { ManeuverPto } from "#arenas/drill/maneuver_pto";
import { GuideSpecialManager } from "#missions/guides/guide_special_manager";
import { GuideSysOpenManager } from "#missions/guides/guide_sys_open_manager";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { MarketPto } from "#shop/market/market_pto";
import { MissedFeatures } from "./preview/missed_features";

/** Starts what the features do by themselves, once the player is in the game. */
export function startFeatures(): void {
  MarketPto.init();
  MarketPto.checkAdRed();
  WeeklyActPto.initEvents();
  MillionForgePto.initEvents();
  RewardAdHandler.init();
  ManeuverPto.init();
  GuideSysOpenManager.ins.init();
  GuideSpecialManager.ins.init();
  MissedFeatures.init();
}
