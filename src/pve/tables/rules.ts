/*
 * Gathers the rule texts of several game modes, each under its text id. Numbers that the tables
 * also hold are taken from there, so a changed limit shows up in the text by itself; figures
 * written out in words have to be kept in step by hand.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import ranks from "#player/lord/tables/zhugong_lv";
import { misc as invasion } from "../invasion/tables/invasion";
import { CHAPTERS, OF_A_CHAPTER, SLOTS_FROM } from "../pavilion/tables/defence_war";
import { misc as travel } from "../travel/tables/adventure";

/**
 * The recovery interval is divided by 60 to give minutes, so an interval of 300 reads as 5. The
 * rank's name is looked up by tenLevel, which must be an existing row, or building the texts
 * fails.
 */
export default rules({
  [TextConfig.PASS]: [
    "在限时内击败所有敌将，并摧毁城墙以外的所有建筑，即可通关；失败后可重新挑战。",
    "通过部分关卡后，可领取额外奖励。",
    "征收赋税开启后，每分钟获得收益，每小时获得一份额外奖励，通过的章节越多收益越高。",
    "征税时间达到上限后，将不再获得收益。",
  ],
  [TextConfig.DEFENSE_PAVILION]: [
    `剑阁共${CHAPTERS}章，每章${OF_A_CHAPTER}波敌军，最后一波为首领。守住中军大营即可过关，战斗使用已保存的城防阵型。`,
    `每通关一章可选择一项属性加成，再次选择相同的加成可使其升级。加成栏位随章节解锁，最多${SLOTS_FROM.length}个。`,
    "每日0点，进度回到第1波，加成清空，历史最高纪录保留。",
    "通关过的章节可在每日开始时速战，直接获得速通奖励与加成选择次数。",
    "启动预设后，将按筛选条件自动选择加成。",
  ],
  [TextConfig.ALIEN_INVADE]: [
    `每日的首领不同，每日可挑战${invasion.fightTimes}次。`,
    "每达到一个伤害目标会获得一次随机奖励。",
    "挑战过一次后可进行扫荡，按今日最高伤害结算。",
    "每日按总伤害排名，排行奖励通过邮件发放。",
  ],
  [TextConfig.PVE_ADVENTURE_RANK]: [
    "排名按一统天下的通关进度计算，活动开始前通过的关卡也计算在内。",
    "进度相同时，先达到者排名靠前。",
    "活动结束后，上榜的主公获得对应排名的奖励，通过邮件发放。",
  ],
  [TextConfig.ADVENTURE]: [
    "消耗体力可随机前往其中一个区域游历，并随机获得该区域的一份奖励。",
    `体力每${travel.recoverIntvl / 60}分钟恢复1点，也可使用体力丹恢复。`,
    `主公晋升为${ranks.rows[travel.tenLevel]!.name}后，解锁游历十次。`,
  ],
});
