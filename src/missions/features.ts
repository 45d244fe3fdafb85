import { BattleType } from "#battle/battle_const";
import type { MissionRow } from "./tables/mission";

/** By tracker: the features in which tasks take place; all others are open from the first. */
const FEATURES: Record<string, string> = {
  PvePassTemplate: "YTTX",
  MagicBoxBuyTemplate: "DZT",
  BoxLvUpTemplate: "DZT",
  BoxSettingTemplate: "WT",
  JiangyinUpgradeTemplate: "JY",
  PveHookCntTemplate: "GJ",
  PveRewardCountsTemplate: "GJ",
  PveQuickRewardCountsTemplate: "GJ",
  MineBuyCntTemplate: "KQ",
  MineColletCntTemplate: "KQ",
  MineRobCntTemplate: "KQ",
  MineCollectOrRobCompeteTemplate: "KQ",
  SoldierLvTemplate: "JS",
  SoldierSelectTemplate: "JS",
  BuildingUpgradeTemplate: "JS",
  DefenseUpdateTemplate: "JS",
  LegionOpenTemplate: "LEGION",
  TalentDrawTemplate: "TALENT",
  TalentDrawTotalTemplate: "TALENT",
  TalentTotalGradeTemplate: "TALENT",
  DefenceMaxLayerTemplate: "SWJG",
  HorseAccquireTemplate: "HORSE",
  HorseAccquireTotalTemplate: "HORSE",
  HorseApplyTemplate: "HORSE",
  HorseRefreshTotalTemplate: "HORSE",
  HorseUpgradeTemplate: "HORSE",
  HorseOnhookTemplate: "HORSE",
  HorseHookRewardTemplate: "HORSE",
  HorseFusionTotalTemplate: "HORSE",
  ZhanfaDrawTemplate: "ZF",
  ZhanfaDrawTotalTemplate: "ZF",
  TrialMJLevelTemplate: "MJSL",
  PvpMatchTotalRankTemplate: "QXZB",
  TreasureRecruitTemplate: "BW",
  TreasureRecruitTotalTemplate: "BW",
  TreasureComposeTemplate: "BW",
  ShopBuyTemplate: "SD",
  ShopRefreshTemplate: "SD",
  SignTemplate: "FL",
};

/** The same for fights, by their type. */
const MODES: Partial<Record<number, string>> = {
  [BattleType.AlienInvade]: "MZRQ",
  [BattleType.Maneuver]: "YW",
  [BattleType.PvPMatch]: "QXZB",
  [BattleType.PvPSiege]: "GCLD",
};

/** The unlock code that a mission's row names in its `feature`. */
export const featureOf = ({
  template = "",
  extraData: { type = 0 } = {},
}: Pick<MissionRow, "template" | "extraData">): string | undefined =>
  template === "FightCountsTemplate" ? MODES[type] : FEATURES[template];
