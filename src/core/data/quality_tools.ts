import { TableConfig } from "./table_config";
import { TableManager } from "./table_manager";
import { GeneralFightType, GeneralQuality } from "./tool_const";

const { GREEN, BLUE, PURPLE, ORANGE, RED } = GeneralQuality;
const { SHIELD, SWORD, BOW, FAN } = GeneralFightType;

const row = (quality: number) => TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality);
type Lookup<T> = (key: number) => T;

/** A look-up in a fixed map with one answer for all other keys. */
const pick =
  <T>(map: Readonly<Record<number, T>>, other: T): Lookup<T> =>
  (key) =>
    map[key] ?? other;

/** A camp's text; unknown camps count as the first. */
const byHome =
  (texts: readonly [string, string, string, string]): Lookup<string> =>
  (home) =>
    texts[home - 1] ?? texts[0];

const byFight = (shield: string, sword: string, bow: string, fan: string): Lookup<string | undefined> =>
  pick<string | undefined>({ [SHIELD]: shield, [SWORD]: sword, [BOW]: bow, [FAN]: fan }, undefined);

const getFightName = byFight("盾", "剑", "弓", "扇");

/** How qualities, classes and camps look: colours, words and frame names. `Tools` hands these on. */
export const qualityTools = {
  getColorByQuality: pick({ [GREEN]: "#60cc6c", [BLUE]: "#79b2ff", [PURPLE]: "#be96ff", [ORANGE]: "#eb9b54", [RED]: "#d88074" }, "#E0E0E0"),
  getDescByQuality: pick({ [GREEN]: "普通", [BLUE]: "稀有", [PURPLE]: "无双", [ORANGE]: "传说" }, ""),
  getQualityBagFrame: pick(
    {
      [GREEN]: "frame_prop2_level01",
      [BLUE]: "frame_prop2_level02",
      [PURPLE]: "frame_prop2_level03",
      [ORANGE]: "frame_prop2_level04",
    },
    "bg_common_wujiang01",
  ),
  getTroopsGenByQuality: pick(
    { [GREEN]: "frame_hero_level01", [BLUE]: "frame_hero_level02", [PURPLE]: "frame_hero_level03", [ORANGE]: "frame_hero_level04" },
    "bg_common_wujiang01",
  ),
  getGenTopQuaBg: pick<string | undefined>({ [PURPLE]: "frame_hero_04", [ORANGE]: "frame_hero_05", [RED]: "frame_hero_06" }, undefined),

  getQualityName: (quality: number) => row(quality)?.name ?? "",
  getQualityBg: (quality: number) => row(quality)?.bg,
  getQualityFrame: (quality: number) => row(quality)?.frame,
  getQualityBigBg: (quality: number) => row(quality)?.bigFrame,
  getQualityColor: (quality: number) => row(quality)?.color ?? "#FFFFFF",
  getQualityBgColor: (quality: number) => row(quality)?.bgColor,
  getQualityMainEquipBg: (quality: number) => row(quality)?.bgWeapon,
  getBattleGeneralHeadBg: (quality: number) => row(quality)?.headBgImg,
  getBattleGeneralHeadTop: (quality: number) => row(quality)?.headTopImg,
  getTalentQuaBg: (quality: number) => row(quality)?.talentBg,
  getHorseQuaBg: (quality: number) => row(quality)?.mainHorseBg,
  getZhanfaQuaBg: (quality: number) => row(quality)?.zhanfaBg,
  getAtlasGenBg: (quality: number) => row(quality)?.atlasBg,
  getWarBgByQua: (quality: number) => row(quality)?.warBg,
  getCityBgByQuality: (quality: number) => row(quality)?.countryBg,
  getStarColor: (quality: number) => row(quality)?.starColor,
  getTaskItemQuaBg: (quality: number) => row(quality)?.taskBg,
  getMilitaryQuaBg: (quality: number) => row(quality)?.militaryBg,
  getTroopsGenByQuality2: (quality: number) => row(quality)?.recruitBg ?? "",

  getTroopsFightByType: byFight("icon_common_sx02", "icon_common_sx03", "icon_common_sx04", "icon_common_sx01"),
  getMainFightByType: byFight("icon_sign_job01", "icon_sign_job02", "icon_sign_job03", "icon_sign_job04"),
  getTapFightByType: byFight("img_hero_paging07", "img_hero_paging08", "img_hero_paging09", "img_hero_paging10"),
  getFightName,
  /** The words for whom a treasure serves: a class, buildings or soldiers. */
  getTreasureName(kind: number): string | undefined {
    const fight = getFightName(kind);
    return fight ? `${fight}将` : pick<string | undefined>({ 5: "建筑", 6: "兵种" }, undefined)(kind);
  },

  getCityImgByHome: byHome(["img_force_text01", "img_force_text02", "img_force_text03", "img_force_text04"]),
  getGeneralCityImg: byHome(["img_hero_force01", "img_hero_force02", "img_hero_force03", "img_hero_force04"]),
  getMainCityImg: byHome(["img_array_force01", "img_array_force02", "img_array_force03", "img_array_force04"]),
  getGeneralCity: byHome(["魏", "蜀", "吴", "群"]),

  getAllAttName: pick({ 1: "基础属性", 2: "战斗属性", 3: "战斗抗性", 4: "特殊属性", 5: "职业属性", 6: "阵营属性" }, ""),
};
