/*
 * Builds the rule texts for raid and dig, filling hours, rest, caps and counts from their misc
 * settings, so that the wording follows a change there.
 */
import { rules } from "#core/tables/message_id";
import { misc as dig } from "../dig/tables/dig";
import { misc as raid } from "../raid/tables/raid";

const [RAID, DIG] = [30, 53];
/**
 * Pairs of hour and minute. The duration below assumes both on one day: 20:30 to 21:15 gives 60 *
 * 1 + 15 - 30 = 45 minutes.
 */
const [[hour, minute], [endHour, endMinute]] = [raid.startTime, raid.endTime];
const clock = `${hour}:${String(minute).padStart(2, "0")}`;

export default rules({
  [RAID]: [
    `周一至周五北京时间${clock}开启，持续${60 * (endHour - hour) + endMinute - minute}分钟，每天的首领不同。`,
    `主公会被分入三个阵营之一。讨伐不限次数，每次战斗后需休息${raid.fightColdTime}秒。`,
    "房间内所有主公的伤害共同提升首领等级，等级越高，讨伐奖励的层数越高。",
    "个人累计伤害达到目标可领取成就奖励。",
    `每次鼓舞使全房间当日指定阵营武将的伤害提升1%，最高${raid.maxCheerLayer}%；每人前${raid.cheerRewardNum}次鼓舞另有奖励。`,
    "活动结束后，层数奖励、阵营与个人排名奖励，以及未领取的成就奖励通过邮件发放。",
  ],
  [DIG]: [
    "每消耗一把开山斧，可随机开垦一格荆棘并获得奖励，由外圈向内圈推进。",
    "每圈藏有一份大奖，开出大奖即可获得该圈剩余的全部奖励。",
    `开出最内圈的大奖后可进入下一层，第${dig.layerLimit}层为循环层。`,
    "勾选一键开垦，将连续开垦至本圈清空或开山斧用尽。",
    "累计开垦次数、每日任务与礼包均可获得开山斧。",
  ],
});
