/*
 * Holds the rules that players can read for each event, one array of paragraphs per text id. Some
 * numbers are taken from the events' own tables and follow them when they change; others are
 * written into the sentences and must be kept in step by hand.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { MAX_ROUND } from "../target/tables/compliance";
import { usual } from "../weekly/tables/weekly_act";

/**
 * The seal window opens its text by the same number, its `RULES_TEXT`.
 */
const SEAL_SCORE = 34;
/**
 * Only the first value is taken, so `transReward` needs an entry, or the texts would read
 * "undefined". `ACT_HORSE` states its own rate and doesn't use `leftovers`.
 */
const [ingots] = Object.values(usual.transReward);
const leftovers = (item: string): string =>
  `${item}可通过每日任务与礼包获得。活动结束后，未使用的${item}按1:${ingots}折算为元宝，通过邮件发放。`;

export default rules({
  [TextConfig.GUY_HUNT]: [
    "消耗名帖可寻访棋盘上未知的区域，每个区域每轮只能寻访一次。",
    "一行、一列或一条对角线全部寻访后，可获得两端的额外奖励。",
    "寻访次数达到要求可领取进度奖励，全部寻访后可进入下一轮。",
    leftovers("名帖"),
  ],
  [TextConfig.TREA_HUNT]: [
    "消耗洛阳铲可进行寻宝，随机获得奖池中的奖励。",
    "寻宝次数达到要求可完成挑战，活动结束后按寻宝次数排名，奖励通过邮件发放。",
    leftovers("洛阳铲"),
  ],
  [TextConfig.WAR_SIMULATE]: [
    "消耗推演令可进行演武，随机获得奖池中的奖励。",
    "演武次数达到要求可完成挑战，活动结束后按演武次数排名，奖励通过邮件发放。",
    leftovers("推演令"),
  ],
  [TextConfig.MILLION_FORGE]: [
    "活动期间，每锻造1次获得10点炼兵积分，锻造次数达到要求可领取神匠印等奖励。",
    "勾选双倍积分后，每锻造1次消耗1张双倍积分符，该次积分翻倍。",
    "神匠印可在宝库中兑换珍宝。在一级宝库中兑换1次，即可解锁下一级。",
    "活动结束后按积分排名，排行奖励通过邮件发放。",
  ],
  [SEAL_SCORE]: [
    "活动期间每获得1面战鼓，士气增加1点。战鼓可通过活动任务与礼包获得。",
    "士气达到要求可领取奖励。",
    "礼包的购买次数每日重置。",
  ],
  [TextConfig.ACT_HORSE]: [
    "消耗伯乐钱可进行整备，随机获得奖池中的奖励。",
    "整备次数达到要求可领取挑战奖励。",
    "任务与礼包的购买次数每日重置。",
    "活动结束后，剩余的伯乐钱按1:5转化为套马索，通过邮件发放。",
  ],
  [TextConfig.COMPLIANCE]: [
    "活动期间完成指定的行为，达到目标即可领取奖励。",
    `领取一轮的全部奖励后，开启下一轮，共${MAX_ROUND}轮。`,
    "活动按点将、驯马、研究、鉴宝的顺序轮换。",
  ],
  [TextConfig.ACT_TALENT]: [
    "每次祈福消耗1张祈福符，随机获得一盏天灯上的奖励。",
    "标有限量的奖励，每期获得的数量有上限。保底进度满时，必得进度条上方的奖励。",
    "祈福次数达到要求可领取目标奖励。",
    "任务与礼包的购买次数每日重置。活动结束时，剩余的祈福符将被清空。",
  ],
});
