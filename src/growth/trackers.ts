import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { generalsOfQuality } from "#generals/general_pto";
import type { MissionObj } from "#missions/mission_obj";
import { listed } from "#missions/mission_rules";
import { provideMissions } from "#missions/room_missions";
import { carried, counts, follows, Idle } from "#missions/trackers/kinds";
import { MagicBoxPto } from "./forge/magic_box_pto";
import { ZhanfaPto } from "./tactics/zhanfa_pto";
import { TalentPto } from "./talents/talent_pto";
import { MagicalPto } from "./weapons/magical_pto";

const weaponsOfQuality = (mission: MissionObj, ...sets: string[][]): number =>
  sets.flat().filter((id) => (MagicalPto.getMagicalById(id)?.qua ?? -1) >= mission.getKey()).length;

/** How many things of its kinds and quality the forge has brought. */
function obtained(mission: MissionObj): number {
  const { itemType: kinds, qua: least = 0 } = mission.getConfig().extraData ?? {};
  const wanted = MagicBoxPto.getQuaItemAmountList().filter(({ itemType, qua }) => listed(kinds).includes(itemType) && qua >= least);
  return wanted.reduce((sum, { amount }) => sum + amount, 0);
}

provideMissions({
  trackers: {
    BoxLvUpTemplate: follows(EventConfig.BOX_LV_UPDATE, () => MagicBoxPto.boxGrade?.grade),
    MagicBoxBuyTemplate: follows(EventConfig.BOX_LV_UPDATE, () => MagicBoxPto.boxGrade?.upStageGameCnt ?? 0),
    BoxSettingTemplate: follows(EventConfig.SETTING_OPEN, (mission) => (MagicBoxPto.isOpenSetting ? mission.getValue() : undefined)),
    GetMagicalOrGeneralTemplate: follows(EventConfig.GET_GENERAL_MAGICAL_MISSION, obtained),
    OpenBoxTemplate: counts(EventConfig.BOX_OPEN_MISSION, carried),
    SellGoldTemplate: counts<RewardEntry[]>(EventConfig.BOX_SELL_JINBI_MISSION, (items, mission) =>
      items.reduce((sum, { id, amount }) => (id === mission.getKey() ? sum + amount : sum), 0),
    ),

    MagicalInBattleTemplate: follows(EventConfig.MAGICAL_UPDATE, (mission) =>
      weaponsOfQuality(mission, MagicalPto.defSbs, MagicalPto.atkSbs, MagicalPto.decSbs),
    ),
    MagicalOrGeneralTemplate: follows(
      EventConfig.MAGICAL_GENERAL_UPDATE,
      (mission) => weaponsOfQuality(mission, MagicalPto.defSbs, MagicalPto.atkSbs) + generalsOfQuality(mission),
    ),
    MagicalAddTemplate: counts(EventConfig.MAGICAL_ADD_MISSION),
    SellMagicalTemplate: counts(EventConfig.SELL_MAGICAL_MISSION),
    BoxSellTemplates: counts<string>(EventConfig.BOX_SELL_SUCCESS_MISSION, (kind, mission) =>
      listed(mission.getConfig().extraData?.itemType).includes(kind) ? 1 : undefined,
    ),

    TalentDrawTotalTemplate: follows(EventConfig.TALENT_LEVEL_UPDATE, () => TalentPto.warTalentInfo?.totalDrawCnt ?? 0),
    TalentTotalGradeTemplate: follows(EventConfig.TALENT_LEVEL_UPDATE, () => TalentPto.warTalentInfo?.grade ?? 0),
    TalentDrawTemplate: counts(EventConfig.TALENT_DRAW_SUCCESS_MISSION, carried),
    ZhanfaDrawTotalTemplate: follows(EventConfig.ZHANFA_CNT_UPDATE, () => ZhanfaPto.totalCnt),
    ZhanfaDrawTemplate: counts(EventConfig.ZHANFA_DRAW_SUCCESS_MISSION, carried),
    JiangyinUpgradeTemplate: counts(EventConfig.JIANGYIN_UPGRADE_MISSION),
    JiangyinOpenRuneTemplate: Idle,
  },
});
