/*
 * Gives the lines of the rule texts, by the number of the text.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";

/**
 * Used as keys beside those of `TextConfig`; if two were equal, the later entry would replace the
 * earlier.
 */
const [CONTROL, WISHES] = [32, 43];

export default rules({
  [TextConfig.ATLAS]: [
    "获得武将并提升星级，可领取图鉴荣誉。",
    "荣誉累计达到要求后，可提升图鉴等级。",
    "图鉴等级越高，全体武将获得的属性加成越多。",
  ],
  [TextConfig.RECRUIT]: [
    "消耗求贤令可点将，重复获得的武将会转化为碎片。",
    "每十次点将必得一名橙色及以上品质的武将。",
    "累计三十次点将必得一名红色武将。",
    "累计点将次数达到要求可领取奖励。",
  ],
  [CONTROL]:
    "眩晕：无法移动、攻击和释放技能。\n沉默：无法释放技能。\n定身：无法移动。\n嘲讽：只能攻击施加嘲讽的目标。\n击退：被推离原来的位置。",
  [WISHES]: ["选择4名红色武将加入心愿单，即可启用。", "点将获得红色武将时，心愿单中的武将出现的概率更高。", "心愿单可以随时更换。"],
});
