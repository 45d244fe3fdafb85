import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { misc as boss } from "../boss/tables/legion_boss";
import { misc as brawl } from "../brawl/tables/legion_brawl";
import { misc as contest } from "../contest/tables/legion_battle";

const ALLIANCE = 56;
const [cheer] = Object.values(boss.cheerBuff) as [number];
const { sign_member_amount: members, sign_force: force } = contest.signCondition;

export default rules({
  [TextConfig.LEGION_BOSS]: [
    `军团挑战于周一至周五开放，每名成员每日可挑战试炼官${boss.fightTimes}次，新成员次日方可参与。`,
    "全体成员的伤害累计扣除试炼官的血量；每战胜1名试炼官，所有成员都能获得挑战奖励。",
    "单场伤害每达到一定值，便为所有成员带回1个伤害宝箱。",
    `鼓舞可在${boss.cheerKeepTime / 60}分钟内提升全体成员的攻击与血量，每次${cheer / 100}%，最多${boss.maxCheerBuffLayers}层；每日可金钱鼓舞${boss.coinCheerTimes}次、元宝鼓舞${boss.goldCheerTimes}次。`,
    "试炼官、伤害排行与挑战成就于每周一重置。",
  ],
  [TextConfig.LEGION_BATTLE]: [
    `军团竞赛每周一届。军团达到${members}人且总战力达到${force / 10_000}万，即可由军团长或副团长在报名时间内报名。`,
    "竞赛分为两轮，每轮匹配一个实力相近的军团；匹配之后加入的成员不能参加本轮。轮空的军团直接获胜。",
    `每名成员每轮可进攻${contest.atkCnt}次，同一对手只能挑战1次。取得3盾即为获胜，防守失败${contest.defFailCnt}次的成员不能再被挑战。`,
    `每次进攻按所得盾数发放个人奖励。每轮最后${contest.fightEndProtectTime / 60}分钟不能发起进攻。`,
    "军团摧毁度为敌方各成员所受最高摧毁度的平均值，较高的一方获胜。",
    "每轮结束后，参赛成员可在战果中领取军团奖励；未领取的奖励于下届报名开始时通过邮件补发。",
  ],
  [TextConfig.LEGION_BRAWL]: [
    "军团乱斗为每周一轮的跨服活动，仅军团成员可参与；本轮中途退出军团者不可再参与。",
    "消耗1点体力匹配一个敌方军团，逐一挑战其成员。体力随时间恢复，耗尽后可消耗乱斗令继续匹配。",
    `每次匹配可挑选一项开场加成。每场战斗消耗精力，每减少${brawl.vigorSubPer}点精力，基础属性衰减1%。`,
    "挑战失败、精力耗尽或击败全部成员后本次匹配结束，按击败人数获得乱斗功勋。",
    `获胜可为自己与军团获得积分，连胜获得更多积分。本轮获胜${brawl.skipBattle}次后可跳过战斗、一键挑战。`,
    `单次匹配至少击败${brawl.boardCondition}名成员，可登上荣耀榜。消耗挑战令可挑战榜上对手，或反击来犯之敌。`,
    "结算阶段可按个人与军团排名领取奖励，未领取的奖励将通过邮件补发。",
  ],
  [ALLIANCE]: [
    "活动期间，数个区服的军团结为联盟，共同建设联盟大帐。",
    "每次建设消耗1份会盟木料，增加大帐经验，并获得会盟晶石与会盟功绩。木料可由任务与礼包获得。",
    "晶石可在宝库兑换珍宝；在一级宝库中兑换1次，即可开启下一级宝库。",
    "个人与军团按功绩分别排名，奖励在活动结束后通过邮件发放。",
    "活动结束后，联盟光环按大帐等级生效：每日一定次数内，锻造可额外获得战功。",
  ],
});
