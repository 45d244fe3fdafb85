import { EventConfig } from "#core/events/event_config";
import { listed } from "#missions/mission_rules";
import { provideMissions } from "#missions/room_missions";
import { counts, follows, ofItems } from "#missions/trackers/kinds";
import { HorsePto } from "./horse_pto";

provideMissions({
  trackers: {
    HorseAccquireTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.accquireCnt),
    HorseFusionTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.fusionCnt),
    HorseRefreshTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.refreshCnt),
    HorseApplyTemplate: follows(
      EventConfig.HORSE_APPLY_UPDATE,
      (mission) => listed(mission.getConfig().extraData?.types).filter((slot) => HorsePto.getFormationHid(Number(slot))).length,
    ),
    HorseOnhookTemplate: follows(EventConfig.HORSE_ONHOOK_UPDATE, () => HorsePto.hookInfo?.flatMap(({ hids }) => hids).length),

    HorseAccquireTemplate: counts(EventConfig.HORSE_ACCQUIRE_BACK),
    HorseCatchTemplate: counts<number>(EventConfig.HORSE_CATCH_SUCCESS_MISSION, (type, mission) =>
      listed(mission.getConfig().extraData?.types).map(Number).includes(type) ? 1 : undefined,
    ),
    HorseFusionTemplate: counts(EventConfig.HORSE_FUSION_BACK),
    HorseHookRewardTemplate: counts(EventConfig.HORSE_HOOK_REWARD_MISSION, ofItems),
    HorseRefreshTemplate: counts(EventConfig.HORSE_REFRESH_BACK_MISSION),
    HorseUpgradeTemplate: counts(EventConfig.HORSE_UPGRADE_BACK),
  },
});
