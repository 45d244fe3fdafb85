/*
 * Supplies the help texts about horses, keyed by message id. Some figures are read from the horse
 * and patrol tables while the module loads, so a changed table value changes the sentence with it.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { misc as patrol } from "../patrol/tables/patrol";
import { misc } from "./horse";

const [PATROL, AWAKENING, WASH] = [46, 50, 51];

/**
 * The refund takes the amount of the reward's first entry: with `{ 103019: 10 }` the text promises
 * 10 for each star above 40.
 */
export default rules({
  [TextConfig.HORSE]: [
    "在驯马场可刷新出坐骑，消耗套马索将其驯服。",
    "每个职业可上阵一匹坐骑，为该职业的武将提供属性、参战技能与被动效果。",
    "消耗饲料可提升坐骑等级，同名坐骑可以融合。",
    "放生坐骑可获得饲料，并返还升级消耗的饲料；放生传说坐骑还可获得凝魂丹。",
  ],
  [TextConfig.HORSE_FUSION]: [
    "只有同名坐骑才能融合，融合后的星级为两匹坐骑星级之和加1。",
    "星级提升基础属性，品质越高提升越多。",
    "被动效果的等级相加，融合坐骑的效果会随机覆盖当前坐骑未锁定的效果。",
    "同类型的效果，每种品质最多保留一个。",
    `返还融合坐骑的全部饲料。传说坐骑融合后最高${misc.maxHorseStars}星，每超出1星返还${Object.values(misc.exBreakReward)[0]}个凝魂丹。`,
  ],
  [PATROL]: [
    "将坐骑派往马厩巡视，可获得饲料。",
    "坐骑的品质与马厩相符时，收益更高。",
    `每${patrol.hookIncomeRate / 60}分钟结算一次收益，累计${patrol.maxHookIncome}后不再增加。`,
    "累计领取的饲料达到要求可领取奖励，进度每周重置。",
  ],
  [AWAKENING]: [
    "消耗凝魂丹可觉醒传说坐骑，获得属性加成，并拓展被动效果、强化技能。",
    "觉醒的属性加成仅在坐骑上阵时生效。",
    "品质提升后，坐骑成为无双坐骑，在无双马厩巡视时收益更高。",
  ],
  [WASH]: [
    "洗炼将重新随机未锁定的所有效果，并保留等级。",
    "洗炼有机会获得无双品质的效果，每个效果单独随机。",
    "同类型的效果，每种品质最多出现一个。",
  ],
});
