/*
 * Supplies the rule texts of three arenas, each a list of paragraphs under its `TextConfig` key.
 * The siege's daily win limit and the drill's force percentage are read from their tables and
 * follow changes there; the other figures are written into the text and must be edited by hand.
 */
import { TextConfig } from "#core/catalogues/text_config";
import { rules } from "#core/tables/message_id";
import { misc as drill } from "../drill/tables/maneuver";
import { misc as siege } from "../siege/tables/siege";

export default rules({
  [TextConfig.PVP]: [
    "消耗金钱可搜索其他主公的城池，等级越高费用越高；出兵前可继续搜索下一个目标。",
    "获得一星即为胜利，星数越多战功越多，失败则扣除战功；摧毁越多，掠夺的资源越多。",
    `每日战斗达到指定次数可领取宝箱；当日胜利${siege.dailyWinCnt}次后，战斗不再影响攻防双方。`,
    "城池被攻破后获得免战保护，搜索目标或复仇会清空剩余保护时间。",
    "防守失败后，可在战报中向对方复仇一次。",
    "攻城战功决定攻城官职，俸禄每日通过邮件发放。",
  ],
  [TextConfig.MATCH]: [
    "每日北京时间0:00至22:55可发起挑战。",
    "每次挑战消耗1枚出征令，每日0:00恢复至5枚，超出5枚时保留。",
    "战胜排名更高的主公后双方交换排名，其他情况排名不变。",
    "每日23:00结算每日奖励，周日23:00结算赛季奖励，奖励于0:00通过邮件发放。",
    "在本服进行两个赛季后，将开启跨服争霸，奖励更换为跨服奖励。",
  ],
  [TextConfig.MANEUVER]: [
    "每次与跨服的主公演武消耗1封战书，战书可在锻造时获得，也可在黑市购买。",
    `获得三星即为胜利，胜方增加积分，败方扣除积分；战力高出对手${drill.skipForceRate}%时直接结算。`,
    "战败后，可在日志中再与对方切磋一次。",
    "每日与每周的排名奖励通过邮件发放。",
    "北京时间周日23:55起停止挑战，周一0:00积分重置。",
  ],
});
