import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { misc } from "./dungeon_misc";

const [opens, closes] = [misc.playActiveTime.start, misc.playActiveTime.end].map(
  ([hour, minute]) => `${hour}:${String(minute).padStart(2, "0")}`,
);

export default rules({
  [TextConfig.DUNGEON]: [
    `探索阶段每日北京时间${opens}至${closes}可以探索。每次探索消耗体力，会遇到怪物、宝箱、行商或密室；体力每${misc.energyRecoverTime / 60}分钟恢复1点，上限${misc.maxEnergy}点。`,
    "首次攻击不消耗体力；未能取胜时可消耗体力再战，也可以绕过。击败怪物可获得积分和提升攻击、血量的宝珠。",
    "击败本层首领达到次数，或消耗通行玉牌，即可前往下一层，层数越高奖励越好。",
    "最深一层会遇到其他探宝者，击败对方可夺得队伍积分。被击败会损失士气，士气耗尽将掉落到较低的一层。",
    `在本层获胜${misc.skipFightWinTimes}场后，可以跳过与怪物的战斗。`,
    "每期结束后，积分与宝珠清零；通行玉牌、宝箱和钥匙会保留到下一期。",
  ],
  [TextConfig.DUNGEON_TEAM]: [
    "每支队伍最多4人，可与其他区服的主公组队。",
    "组队阶段可以创建、加入或退出队伍；队长可以邀请玩家、处理申请、请离队员或解散队伍。",
    `每期首次创建队伍免费，再次创建需消耗${Object.values(misc.createTeamCost)[0]}元宝。`,
    "探索开始后，不能再解散队伍、退出队伍或请离队员。",
    "队伍排名按全体成员的队伍积分之和计算，奖励在结算阶段领取。",
  ],
  [TextConfig.DUNGEON_HELP]: [
    "一次攻击未能击败探宝者时，可向队友求助，队友便可以攻击该探宝者。",
    `每次协助消耗1次协助次数，之后有${misc.helpCdTime / 3600}小时的冷却。`,
    `探索每消耗${misc.helpCostEnergy}点体力，恢复1次协助次数。`,
    "协助获胜后，发现者与协助者都可获得奖励。",
  ],
});
