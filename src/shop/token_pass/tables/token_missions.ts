import { BattleType } from "#battle/battle_const";
import { table } from "#content/table";
import { featureOf } from "#missions/features";
import { Mission_Type } from "#missions/mission_const";
import type { MissionExtraData, MissionRow } from "#missions/tables/mission";

const fights = (type: BattleType, amount: number): MissionExtraData => ({ type, amount });

const tasks: [description: string, template: string, extraData: MissionExtraData, jumpId?: number][] = [
  ["登录%d次游戏", "LoginCntTemplate", { amount: 1 }, 10],
  ["签到%d次", "SignTemplate", { amount: 1 }, 10],
  ["在黑市购买%d次", "ShopBuyTemplate", { amount: 2 }, 8],
  ["刷新%d次黑市", "ShopRefreshTemplate", { amount: 1 }, 8],
  ["点将%d次", "RecruitCntTemplate", { amount: 5 }, 33],
  ["锻造%d次", "OpenBoxTemplate", { amount: 50 }, 23],
  ["出售%d件神兵", "SellMagicalTemplate", { amount: 20 }, 23],
  ["征收%d次赋税", "PveRewardCountsTemplate", { amount: 3 }, 7],
  ["领悟天赋%d次", "TalentDrawTemplate", { amount: 10 }, 24],
  ["攻城掠地%d次", "FightCountsTemplate", fights(BattleType.PvPSiege, 5), 2],
  ["挑战蛮族入侵%d次", "FightCountsTemplate", fights(BattleType.AlienInvade, 2), 32],
  ["完成%d个资源点采集", "MineCollectOrRobCompeteTemplate", { amount: 3 }, 11],
  ["演武场挑战%d次", "FightCountsTemplate", fights(BattleType.Maneuver, 3), 30],
  ["群雄争霸完成%d场战斗", "FightCountsTemplate", fights(BattleType.PvPMatch, 3), 3],
  ["快速征收%d次", "PveQuickRewardCountsTemplate", { amount: 2 }, 46],
  ["研究战法%d次", "ZhanfaDrawTemplate", { amount: 5 }, 27],
  ["鉴宝%d次", "TreasureRecruitTemplate", { amount: 3 }, 26],
];

/** The pass's daily missions, "sgl1001" and on. */
export default table<MissionRow>(
  "mission",
  tasks.map(([description, template, extraData, jumpId], i) => ({
    id: `sgl${1001 + i}`,
    type: Mission_Type.ACT_TKT_TASK,
    sort: i + 1,
    reward: { 103000: 5, 108010: 10 },
    description,
    template,
    extraData,
    jumpId,
    feature: featureOf({ template, extraData }),
  })),
);
