import { table } from "#content/table";

/** How one quality looks; most fields name a frame of the atlas in which the screens that read them draw. */
export interface QualityRow {
  name: string;
  /** Of names and rate bars. */
  color: string;
  starColor: string;
  /** Of seal runes; lighter than `color`. */
  runeColor: string;
  bgColor: string;
  bg: string;
  frame: string;
  bigFrame: string;
  bgItem: string;
  frameItem: string;
  bgTipsItem: string;
  bgWeapon: string;
  /** Battle heads have their own background from quality 5 on. */
  headBgImg?: string;
  headTopImg?: string;
  talentBg: string;
  zhanfaBg: string;
  mainHorseBg: string;
  atlasBg: string;
  warBg: string;
  countryBg: string;
  taskBg: string;
  militaryBg: string;
  recruitBg: string;
  innerTreasure: string;
  duobaoBg: string;
  guyHuntBg: string;
  actTalenBg: string;
  /** Glow of treasures as red, green, blue and alpha from 0 to 255. */
  treasureColor?: [number, number, number, number];
  trasureRecruitBg?: string;
  trasureRecruitName?: string;
  /** Effects of a recruited general's card. */
  flipEft?: string;
  shineEft?: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    quality_config: QualityRow;
  }
}

/** name, color, starColor, runeColor, from quality 1 on. */
const COLORS = [
  ["白色", "#f3f1e6", "#f4f4f1", "#f2eed9"],
  ["绿色", "#648f40", "#c3e39a", "#8fcc62"],
  ["蓝色", "#6381c1", "#9cc0f6", "#86b5e0"],
  ["紫色", "#785ea3", "#d099f8", "#b889ec"],
  ["橙色", "#bd7836", "#f9bd64", "#f0b12a"],
  ["粉色", "#bd6ab1", "#ffa4f0", "#f78ed1"],
  ["金色", "#b68f06", "#fce55b", "#fdf46c"],
  ["红色", "#c04e43", "#fa9888", "#f67f56"],
  ["钻色", "#2fb0b0", "#91f2f2", "#68f2e7"],
  ["彩色", "#d2588c", "#ffffff", "#ffd1e8"],
  ["彩色1星", "#d2588c", "#ffffff", "#ffd1e8"],
  ["彩色2星", "#d2588c", "#ffffff", "#ffd1e8"],
  ["彩色3星", "#d2588c", "#ffffff", "#ffd1e8"],
] as const;

/** The qualities that can be drawn have their own pictures and effects, numbered in this order. */
const APPRAISED = [2, 3, 4, 5, 8];
const RECRUITED = [4, 5, 8];
const GLOWS: Record<number, [number, number, number, number]> = {
  2: [143, 204, 98, 255],
  3: [134, 181, 224, 255],
  4: [184, 137, 236, 255],
  5: [240, 177, 42, 255],
};

const numbered = (list: number[], quality: number, prefix: string): string | undefined => {
  const index = list.indexOf(quality);
  return index < 0 ? undefined : `${prefix}0${index + 1}`;
};

function row([name, color, starColor, runeColor]: (typeof COLORS)[number], index: number): QualityRow & { id: number } {
  const quality = index + 1;
  /** Generals come in three plates: up to purple, from orange, from red. */
  const plate = quality < 5 ? 1 : quality < 8 ? 2 : 3;
  const own = (prefix: string): string => `${prefix}_lv${quality}`;
  return {
    id: quality,
    name,
    color,
    starColor,
    runeColor,
    bgColor: color,
    bg: own("bg_prop"),
    frame: own("frame_prop"),
    bigFrame: own("frame_big"),
    bgItem: own("bg_item"),
    frameItem: `item_frame_${quality}`,
    bgTipsItem: own("bg_tips"),
    bgWeapon: own("bg_prop2"),
    headBgImg: plate > 1 ? `bg_combat_hero0${plate}` : undefined,
    headTopImg: plate > 1 ? `img_combat_top0${plate}` : undefined,
    talentBg: own("btn_talent"),
    zhanfaBg: own("frame_zhanfa"),
    mainHorseBg: own("bg_prop"),
    atlasBg: own("frame_atlas"),
    // Only horses are green or blue.
    warBg: quality === 2 || quality === 3 ? own("frame_hero") : `frame_hero_0${plate}`,
    countryBg: own("bg_country"),
    taskBg: own("bg_task"),
    militaryBg: own("frame_military"),
    recruitBg: own("bg_recruit"),
    innerTreasure: own("bg_treasure"),
    duobaoBg: own("bg_round"),
    guyHuntBg: own("frame_visit"),
    actTalenBg: own("frame_act_talent"),
    treasureColor: GLOWS[quality],
    trasureRecruitBg: numbered(APPRAISED, quality, "img_identify_bg"),
    trasureRecruitName: numbered(APPRAISED, quality, "font_identify_text"),
    flipEft: numbered(RECRUITED, quality, "tx_ui_dj_ck2_chuxian_"),
    shineEft: numbered(RECRUITED, quality, "tx_ui_dj_ck2_g_"),
  };
}

export default table("quality_config", COLORS.map(row));
