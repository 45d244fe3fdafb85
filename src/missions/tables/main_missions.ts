import { BattleType } from "#battle/battle_const";
import { table } from "#content/table";
import lordRanks, { type LordRankRow } from "#player/lord/tables/zhugong_lv";
import { stageName } from "#pve/campaign/tables/pass";
import { featureOf } from "../features";
import type { MissionExtraData, MissionRow } from "./mission";

/** The main mission at each place of the line. */
export interface MainMissionRow {
  mid: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    main_mission_config: MainMissionRow;
  }
}

const COUNT = 946;
const ranks = lordRanks.rows as Record<number, LordRankRow>;
/** Guide to the forge. */
const FORGE = [14];
const MINES = [30, 31];
/** The level, which opens the promotion. */
const PROMOTION = [10301];
const TAMING = [58, 59];
const PATROL = [58, 67];
/** The places whose guide starts by itself: the first sale, and the first level. */
const SHOWN = [2, 5];

const [ORANGE, RED] = [5, 8];
const [SUMMONS, FEED, LASSO] = [103010, 106000, 106001];
/** The generals whom the line asks to field, so that nobody depends on luck; and the horse that is tamed first, for a fusion. */
const [CAO_REN, LI_DIAN, XUN_YU, GUAN_YU] = [201003, 203003, 204003, 202012];
const FIRST_HORSE = 230203;
/** So many make a treasure. */
const OCARINA_PIECE = 105101;
/** The last place before horses open: it pays for the first one and its first levels. */
const BEFORE_HORSES = 159;

type Task = Pick<MissionRow, "description" | "template" | "guideIds" | "isChangePro"> & MissionExtraData;

const recruit: Task = { description: "点将%d次", amount: 1, template: "RecruitCntTemplate", guideIds: [1, 2] };
/** The guides to the general of each class. */
const CLASSES = { shield: 87, sword: 10601, bow: 10602, fan: 10603 };
const lineUp = (amount: number, type: number, fighter: keyof typeof CLASSES): Task => ({
  description: `上阵%d名${type === RED ? "无双" : "传说及以上"}武将`,
  amount,
  type,
  template: "GeneralInBattleTemplate",
  guideIds: [CLASSES[fighter], 6],
});

const stage = (amount: number): Task => ({
  description: `一统天下通关${stageName(amount)}`,
  amount,
  template: "PvePassTemplate",
  isChangePro: 1,
  guideIds: [25, 28, 29],
});
const waves = (amount: number): Task => ({
  description: "守卫剑阁击退%d波敌军",
  amount,
  template: "DefenceMaxLayerTemplate",
  guideIds: [34, 56, 95],
});

const carry = (amount: number, type = 1): Task => ({
  description: `装备%d件${["", "绿色及以上", "蓝色及以上"][type - 1]}神兵`,
  amount,
  type,
  template: "MagicalInBattleTemplate",
  guideIds: FORGE,
});
const forgeLevel = (amount: number): Task => ({
  description: "锻造台达到%d级",
  amount,
  template: "BoxLvUpTemplate",
  guideIds: [19, 20],
});
const COMPREHEND = [33, 38, 79];

/** By place: what the next task and its guide spend. */
const PROVISIONS: Record<number, Record<number, number>> = {
  14: { 108003: 3 },
  29: { 104000: 10 },
  56: { 108003: 5 },
  66: { 103012: 100 },
  72: { 103004: 5 },
  80: { 103003: 8 },
  92: { 103003: 80 },
  99: { 103001: 15, 103005: 20 },
  102: { 103003: 6 },
  114: { [CAO_REN]: 1 },
  122: { 108003: 9 },
  234: { [GUAN_YU]: 1 },
  246: { [FIRST_HORSE]: 2 },
  354: { [LI_DIAN]: 1 },
  408: { [OCARINA_PIECE]: 30 },
  594: { [XUN_YU]: 1 },
};

/** The ways to the military screen, and from there on. */
const military = (...rows: number[]): number[] => [33, 37, ...rows];
const building = (name: string, tmpId: number, amount: number, ...rows: number[]): Task => ({
  description: `${name}升至%d级`,
  amount,
  tmpId,
  template: "BuildingUpgradeTemplate",
  guideIds: military(...rows),
});

/** The places at which the line leads to another feature; that must be open by then. */
const MILESTONES: Record<number, Task> = {
  3: carry(3),
  8: { description: "升级%d次锻造台", amount: 1, template: "MagicBoxBuyTemplate", guideIds: [19, 20] },
  12: { description: "开启委托锻造", amount: 1, template: "BoxSettingTemplate", guideIds: [23, 24] },
  15: forgeLevel(3),
  19: carry(8),
  30: { description: "升级%d次将印", amount: 3, template: "JiangyinUpgradeTemplate", guideIds: [33, 36, 51] },
  43: carry(4, 2),
  57: forgeLevel(4),
  100: { description: "累计领悟%d次天赋", amount: 3, template: "TalentDrawTotalTemplate", guideIds: COMPREHEND },
  105: { description: "天赋达到第%d层", amount: 3, template: "TalentTotalGradeTemplate", guideIds: COMPREHEND },
  123: forgeLevel(5),
  147: carry(4, 3),
  273: { description: "累计研究%d次战法", amount: 1, template: "ZhanfaDrawTotalTemplate", guideIds: [33, 38, 84, 85] },
  7: lineUp(1, ORANGE, "sword"),
  9: stage(2),
  21: stage(5),
  39: stage(10),
  51: { description: "累计征收%d次赋税", amount: 1, template: "PveHookCntTemplate", guideIds: [25, 26, 27] },
  63: stage(17),
  67: { description: "雇佣%d名矿工", amount: 1, template: "MineBuyCntTemplate", guideIds: [...MINES, 113, 114, 115, 117] },
  73: { description: "在矿区完成%d次采集", amount: 2, template: "MineColletCntTemplate", guideIds: [...MINES, 40, 41] },
  75: { description: "藤甲兵训练至%d级", amount: 3, sid: 101, template: "SoldierLvTemplate", guideIds: military(45, 46, 11408) },
  79: { description: "前往军团%d次", amount: 1, template: "LegionOpenTemplate", guideIds: [32] },
  81: building("中军大营", 1001, 2, 11401),
  85: { description: "成功抢夺%d次矿点", amount: 1, template: "MineRobCntTemplate", guideIds: [...MINES, 42, 43, 11301, 41] },
  93: building("中军大营", 1001, 11, 11401),
  99: stage(30),
  103: building("弓箭塔", 1002, 2, 11402, 49),
  111: { description: "保存%d次城防布阵", amount: 1, template: "DefenseUpdateTemplate", guideIds: military(11403, 11406, 11404, 115) },
  115: lineUp(2, ORANGE, "shield"),
  135: waves(3),
  163: { description: "累计驯服%d匹坐骑", amount: 1, template: "HorseAccquireTotalTemplate", guideIds: [...TAMING, 60, 61] },
  165: waves(10),
  164: { description: "为盾将装备%d匹坐骑", amount: 1, types: "1", template: "HorseApplyTemplate", guideIds: [58, 63, 64, 65] },
  169: { description: "累计刷新%d次驯马场", amount: 1, template: "HorseRefreshTotalTemplate", guideIds: [...TAMING, 10801] },
  171: { description: "升级%d次坐骑", amount: 1, template: "HorseUpgradeTemplate", guideIds: [58, 66] },
  175: { description: "派遣%d匹坐骑巡视", amount: 1, template: "HorseOnhookTemplate", guideIds: [...PATROL, 97, 98, 99] },
  193: { description: "领取%d份巡视收益", amount: 2, itemId: FEED, template: "HorseHookRewardTemplate", guideIds: [...PATROL, 118] },
  207: stage(60),
  231: { description: "名将试炼通过%d关", amount: 1, template: "TrialMJLevelTemplate", guideIds: [34, 54, 93] },
  235: lineUp(1, RED, "sword"),
  247: { description: "累计融合%d次坐骑", amount: 1, template: "HorseFusionTotalTemplate", guideIds: [58, 10802, 10803] },
  261: {
    description: "挑战蛮族入侵%d次",
    amount: 1,
    type: BattleType.AlienInvade,
    template: "FightCountsTemplate",
    guideIds: [34, 55, 94],
  },
  // The next soldiers come with the second chapter.
  291: waves(20),
  303: {
    description: "参加%d次演武",
    amount: 1,
    type: BattleType.Maneuver,
    template: "FightCountsTemplate",
    guideIds: [34, 53, 91, 92],
  },
  321: { description: "派刀斧手出战", amount: 1, sid: 107, template: "SoldierSelectTemplate", guideIds: military(45, 11405, 11407) },
  355: lineUp(3, ORANGE, "bow"),
  403: {
    description: "群雄争霸排名达到第%d名",
    amount: 999,
    template: "PvpMatchTotalRankTemplate",
    isChangePro: 1,
    guideIds: [34, 57],
  },
  405: { description: "累计鉴宝%d次", amount: 2, template: "TreasureRecruitTotalTemplate", guideIds: [33, 39, 128, 71] },
  409: { description: "合成%d件宝物", amount: 1, template: "TreasureComposeTemplate", guideIds: [33, 39, 11001, 11002] },
  595: lineUp(4, ORANGE, "fan"),
};

const levelAt = (index: number): number => Math.max(2, Math.ceil(index / 5));
const asksLevel = (index: number): boolean => index % 6 === 5 && !MILESTONES[index];
const asksRecruit = (index: number): boolean => index % 12 === 10 && !MILESTONES[index];

/**
 * By place: the lord's rank without which the next higher level can't be reached. The first levels fill quickly, the more so
 * while the forge works by itself, and merit beyond a rank's last one is lost: so the first promotions come sooner.
 */
const PROMOTIONS = new Map([
  [20, 2],
  [42, 3],
  [72, 4],
]);
for (let [index, rank] = [1, 4]; index <= COUNT; index++) {
  if (!asksLevel(index) || levelAt(index) <= ranks[rank]!.maxLv) continue;
  let place = index - 1;
  while (MILESTONES[place] || asksRecruit(place)) place--;
  PROMOTIONS.set(place, ++rank);
}

/** Forging and selling, with a higher level or a recruit now and then. */
function task(index: number): Task {
  if (MILESTONES[index]) return MILESTONES[index];
  const rank = PROMOTIONS.get(index);
  if (rank)
    return { description: `晋升为${ranks[rank]!.name}`, amount: rank, template: "LordLvTemplate", isChangePro: 1, guideIds: PROMOTION };
  if (asksRecruit(index)) return recruit;
  const step = Math.floor(index / 6);
  if (asksLevel(index))
    return {
      description: "主公等级达到%d级",
      amount: levelAt(index),
      template: "LvUpTemplate",
      isChangePro: 1,
      guideIds: FORGE,
    };
  if (index % 3 === 2) return { description: "出售%d件神兵", amount: 2 + (step % 4), template: "SellMagicalTemplate", guideIds: FORGE };
  // Two follow each other. With the same number the second would look like the first, as if that hadn't counted.
  return { description: "锻造%d次神兵", amount: 3 + ((index % 3 ? step : step + 2) % 5), template: "OpenBoxTemplate", guideIds: FORGE };
}

function mission(index: number): MissionRow & { id: string } {
  const { description, template, guideIds, isChangePro, ...extraData } = task(index);
  const reward: Record<number, number> = index % 5 ? { 103000: 10 + Math.floor(index / 20) } : { 101000: 20 + Math.floor(index / 10) };
  // Nobody has to wait a day for the free draw.
  if (task(index + 1) === recruit) reward[SUMMONS] = 1;
  if (index === BEFORE_HORSES) Object.assign(reward, { [LASSO]: 60, [FEED]: 100 });
  Object.assign(reward, PROVISIONS[index]);
  return {
    id: `xs${1000 + index}`,
    type: 1,
    sort: 1,
    description,
    template,
    extraData,
    reward,
    guideIds,
    isChangePro,
    feature: featureOf({ template, extraData }),
    ...(SHOWN.includes(index) && { autoGuide: 1 }),
  };
}

const places = Array.from({ length: COUNT }, (_, i) => i + 1);

export default [
  table<MissionRow>("mission", places.map(mission)),
  table<MainMissionRow>(
    "main_mission_config",
    places.map((index) => ({ id: index, mid: `xs${1000 + index}` })),
  ),
];
