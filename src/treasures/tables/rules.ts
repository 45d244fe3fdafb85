import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { COMPOSE_COST, MAX_STAGE, misc as treasures } from "../collection/tables/treasure";
import { misc as named, PRICES } from "../named_trial/tables/named_trial";
import { misc as trial } from "../trial/tables/trial";

export default rules({
  [TextConfig.TREASURE]: [
    `收集${COMPOSE_COST}个碎片即可合成宝物，碎片可由鉴宝获得，也可用宝物精粹兑换。`,
    `消耗碎片可为宝物升阶，品阶越高属性加成越高，最高${MAX_STAGE}阶。`,
    "宝物的属性对所属职业的全部武将生效，无需装备。",
    `每日可免费鉴定一次，每鉴定${treasures.superRecruitCount}次必得一件紫色或以上品质宝物的全部碎片。`,
  ],
  [TextConfig.TRIAL]: [
    `挑战失败消耗1枚试炼令。试炼令每${trial.tryRecoverTime / 60}分钟恢复1枚，最多${trial.maxTryTimes}枚，每日还可购买${Object.keys(trial.buyTryTimesCost).length}枚。`,
    "每日可按前一日的进度领取一次奖励。",
    "通过一章的全部试炼后，领取章节宝箱即可开启下一章。",
    "全服最先通过章节的主公可领取先锋奖励。",
    "通过的主公足够多时，齐心协力会削弱守关敌军。",
  ],
  [TextConfig.TRIAL_MJ]: [
    "主公晋升到要求的官职后可挑战名将，首次通关获得奖励并开启下一关。",
    "已通关的最高关卡可以速战，无需战斗直接获得奖励。",
    "每日首次速战免费，之后消耗元宝，价格逐次提高。",
    `每日可速战${named.maxNormalMopCnt}次，拥有月卡可速战${PRICES.length}次，0点重置。`,
  ],
});
