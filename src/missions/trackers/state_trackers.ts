import { MatchPto } from "#arenas/ladder/match_pto";
import { PvpPto } from "#arenas/siege/pvp_pto";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { GeneralPto } from "#generals/general_pto";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { TalentPto } from "#growth/talents/talent_pto";
import { MagicalPto } from "#growth/weapons/magical_pto";
import { ZhanfaPto } from "#growth/tactics/zhanfa_pto";
import { HorsePto } from "#horses/horse_pto";
import { MinePto } from "#mines/mine_pto";
import { BasicPto } from "#player/basic_pto";
import { LordPto } from "#player/lord/lord_pto";
import { BuildingPto } from "#pve/city/building_pto";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import { PvePto } from "#pve/campaign/pve_pto";
import { SoldierPto } from "#treasures/military/soldier_pto";
import { TreasureMainPto } from "#treasures/treasure_main_pto";
import { TrialMingjiangPto } from "#treasures/named_trial/trial_mingjiang_pto";
import { TrialPto } from "#treasures/trial/trial_pto";
import { MISSION_PROGRESS_TYPE } from "../mission_const";
import type { MissionObj } from "../mission_obj";
import { MissionPto } from "../mission_pto";
import { listed } from "../mission_rules";
import { TemplateBase, type TrackerClass } from "./template_base";

/** The value that a mission follows; nothing leaves its progress as it is. */
type Reader = (mission: MissionObj) => number | undefined;

interface Options {
  direction?: MISSION_PROGRESS_TYPE;
  /** Of events that carry a `type`, only this one is heard. */
  kind?: number;
}

/** A tracker that reads a value at once, and again at each event. */
const follows = (event: string, read: Reader, { direction, kind }: Options = {}): TrackerClass =>
  class extends TemplateBase {
    protected initEventTypeAndType(): void {
      this.eventType = event;
      if (direction) this.progressType = direction;
    }
    protected override initProgress(): void {
      this.eventHandler({ tid: 0, type: kind });
    }
    protected override eventHandler(arg?: { tid: number; type?: number }): void {
      if (kind !== undefined && arg?.type !== kind) return;
      const value = read(this.hooker);
      if (value !== undefined) this.hookerUpdate(value);
    }
  };

const extraOf = (mission: MissionObj) => mission.getConfig().extraData ?? {};
const sum = (values: readonly number[]): number => values.reduce((a, b) => a + b, 0);

function buildingGrade(mission: MissionObj): number | undefined {
  const building = BuildingPto.getBuildingById(mission.getKey());
  if (!building) return undefined;
  const isUnbuilt = building.grade === 1 && building.canUpGrade === 0 && building.upCompleteTime === -1;
  return isUnbuilt ? 0 : building.grade;
}

function highestPower(mission: MissionObj): number | undefined {
  const force = BasicPto.playerInfo?.force;
  return force ? Math.max(Tools.getInt64(force), mission.getProgress()) : undefined;
}

const generalsOfQuality = (mission: MissionObj): number =>
  GeneralPto.teamGenerals.filter(({ gTmpId }) => (GeneralPto.getGenTable(gTmpId)?.quality ?? -1) >= mission.getKey()).length;

const weaponsOfQuality = (mission: MissionObj, ...sets: string[][]): number =>
  sets.flat().filter((id) => (MagicalPto.getMagicalById(id)?.qua ?? -1) >= mission.getKey()).length;

function obtained(mission: MissionObj): number {
  const { itemType: kinds, qua: least = 0 } = extraOf(mission);
  const counts = MagicBoxPto.getQuaItemAmountList().filter(({ itemType, qua }) => listed(kinds).includes(itemType) && qua >= least);
  return sum(counts.map(({ amount }) => amount));
}

function treasureLevel({ tid, star, grade }: { tid: number; star: number; grade: number }): number {
  const tables = TableManager.Instance;
  const treasure = tables.getTable<{ quality: number }>(TableConfig.INFO_TREASURE, tid);
  const rules = treasure && tables.getTable<{ maxGrade: number }>(TableConfig.INFO_TREASURE_QULITY, treasure.quality);
  return rules ? star * rules.maxGrade + grade : 0;
}
const treasures = () => Object.values(TreasureMainPto.treasureDic);
const [COMPOSED, RAISED] = [0, 1];

/** The trackers whose progress is a value that another feature keeps. */
export const stateTrackers: Readonly<Record<string, TrackerClass>> = {
  LvUpTemplate: follows(EventConfig.PLAYER_GRADE_UP, () => BasicPto.playerInfo?.grade),
  LordLvTemplate: follows(EventConfig.PLAYER_UP_UPDATE, () => LordPto.info?.lv),
  ForceUpTemplate: follows(EventConfig.FORCE_UPDATE, highestPower),
  DailyMissionCompeteCntTemplate: follows(
    EventConfig.MISSION_CNT_MISSION,
    (mission) => MissionPto.getCountList(mission.getKey())?.count ?? 0,
  ),

  GeneralInBattleTemplate: follows(EventConfig.GENERAL_UPDATE, generalsOfQuality),
  GeneralLevelCntTemplate: follows(
    EventConfig.GENERAL_UPDATE,
    (mission) => GeneralPto.teamGenerals.filter(({ grade }) => grade >= (extraOf(mission).level ?? 1)).length,
  ),

  BoxLvUpTemplate: follows(EventConfig.BOX_LV_UPDATE, () => MagicBoxPto.boxGrade?.grade),
  MagicBoxBuyTemplate: follows(EventConfig.BOX_LV_UPDATE, () => MagicBoxPto.boxGrade?.upStageGameCnt ?? 0),
  BoxSettingTemplate: follows(EventConfig.SETTING_OPEN, (mission) => (MagicBoxPto.isOpenSetting ? mission.getValue() : undefined)),
  GetMagicalOrGeneralTemplate: follows(EventConfig.GET_GENERAL_MAGICAL_MISSION, obtained),
  MagicalInBattleTemplate: follows(EventConfig.MAGICAL_UPDATE, (mission) =>
    weaponsOfQuality(mission, MagicalPto.defSbs, MagicalPto.atkSbs, MagicalPto.decSbs),
  ),
  MagicalOrGeneralTemplate: follows(
    EventConfig.MAGICAL_GENERAL_UPDATE,
    (mission) => weaponsOfQuality(mission, MagicalPto.defSbs, MagicalPto.atkSbs) + generalsOfQuality(mission),
  ),
  TalentDrawTotalTemplate: follows(EventConfig.TALENT_LEVEL_UPDATE, () => TalentPto.warTalentInfo?.totalDrawCnt ?? 0),
  TalentTotalGradeTemplate: follows(EventConfig.TALENT_LEVEL_UPDATE, () => TalentPto.warTalentInfo?.grade ?? 0),
  ZhanfaDrawTotalTemplate: follows(EventConfig.ZHANFA_CNT_UPDATE, () => ZhanfaPto.totalCnt),

  PvePassTemplate: follows(EventConfig.PASS_UPDATE, () => PvePto.pvePassId),
  PveHookCntTemplate: follows(EventConfig.PASS_HOOK_UPDATE, () => PvePto.pveHookInfo?.takeHookRewardTime ?? 0),
  BuildingUpgradeTemplate: follows(EventConfig.BUILDING_INFO_UPDATE, buildingGrade),
  // At a login the missions come before this record, and keep what the server says.
  DefenceMaxLayerTemplate: follows(EventConfig.PLAYER_UP_UPDATE, () => DefenceWarPto.getDefenseInfo()?.maxPassLayerId),

  HorseAccquireTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.accquireCnt),
  HorseFusionTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.fusionCnt),
  HorseRefreshTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.refreshCnt),
  HorseApplyTemplate: follows(
    EventConfig.HORSE_APPLY_UPDATE,
    (mission) => listed(extraOf(mission).types).filter((slot) => HorsePto.getFormationHid(Number(slot))).length,
  ),
  HorseOnhookTemplate: follows(EventConfig.HORSE_ONHOOK_UPDATE, () => HorsePto.hookInfo?.flatMap(({ hids }) => hids).length),

  MineBuyCntTemplate: follows(EventConfig.MINE_INFO_UPDATE, () => MinePto.getMineInfo()?.proNum ?? 0),
  MineColletCntTemplate: follows(EventConfig.MINE_INFO_UPDATE, () => MinePto.getMineInfo()?.collCount ?? 0),
  MineRobCntTemplate: follows(EventConfig.MINE_INFO_UPDATE, () => MinePto.getMineInfo()?.robCount ?? 0),

  PvpChallengeCntTemplate: follows(EventConfig.PVP_UPDATE_INFO, () => PvpPto.getPvpInfo()?.gameCnt),
  // Who has no place yet has reached none.
  PvpMatchTotalRankTemplate: follows(
    EventConfig.UPATE_MATCH_USER_INFO,
    () => {
      const best = MatchPto.userInfo?.historyRankNo ?? 0;
      return best > 0 ? best : undefined;
    },
    { direction: MISSION_PROGRESS_TYPE.LESS_THEN },
  ),

  SoldierLvTemplate: follows(EventConfig.SOLDIER_INFO_UPDATE, (mission) => SoldierPto.getSoldierData(mission.getKey())?.grade ?? 0),
  TreasureComposeTemplate: follows(EventConfig.TREASURE_UP_BACK, () => treasures().length, { kind: COMPOSED }),
  TreasureLvCntTemplate: follows(EventConfig.TREASURE_UP_BACK, () => sum(treasures().map(treasureLevel)), { kind: RAISED }),
  TreasureRecruitTotalTemplate: follows(EventConfig.TREASURE_RECRUIT_INFO_UPDATE, () => TreasureMainPto.recruitInfo?.totalRecruit ?? 0),
  TrialChallengeTemplate: follows(EventConfig.TRIAL_INFO_UPDATE, () => TrialPto.trialInfo?.curLevel),
  TrialMJLevelTemplate: follows(EventConfig.TRIAL_MJ_INFO_UPDATE, () => Math.max(0, TrialMingjiangPto.curLevel - 1)),
};
