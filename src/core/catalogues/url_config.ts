import { buildSettings } from "../settings/build_settings";
import { TableConfig } from "../data/table_config";
import { TableManager } from "../data/table_manager";

/** A frame of a sprite atlas; with an empty atlas the first element is itself the path of an image. */
export type FramePair = [frame: string | undefined, atlas: string];

/** The site has the default head itself, and may lie below a path. */
const page = (globalThis as { location?: { href?: string } }).location?.href ?? "http://localhost:8080/";
const RESOURCE_HOST = buildSettings.VITE_RESOURCE_HOST ?? page.replace(/[?#].*/, "").replace(/\/[^/]*$/, "");

const TREASURE_SIGNS = ["01", "02", "03", "04", "06", "05"];
const RANK_FRAMES = ["img_common_first", "img_common_second", "img_common_third"];

const itemRow = (id: string | number) => TableManager.Instance.getTable(TableConfig.INFO_ITEMS, id);

/** The frame that a quality's row names in a field. */
function qualityFrame(quality: number, field: "bgItem" | "frameItem" | "bgTipsItem" | "innerTreasure", atlas: string): FramePair {
  const row = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality);
  return row ? [row[field], atlas] : ["", ""];
}

/**
 * Where pictures lie: atlases, folders, frame names, and the icon of an item, quality, treasure, horse, legion or rank.
 * A path's first segment chooses its bundle. Nothing here loads anything.
 */
export class UrlConfig {
  /** The head of players without one. A setting: without it the picture lies beside the page. */
  static headUrl = `${RESOURCE_HOST}/heads/user_default.png`;

  // Sprite atlases.
  static readonly SING_IN_ATALS = "main_scene/ui/login/atlas/sign_in";
  static readonly GENERAL_HEAD_ATLAS = "atlas/generalHead";
  static readonly BATTLE_GENERAL_HEAD_ATALS = "battle/head/battle_general_head";
  static readonly BATTLE_SOLDIER_HEAD_ATALS = "battle/head/battle_soldier_head";
  static readonly BUILDING_ATLAS = "building/building";
  static readonly WALL_ATLAS = "building/wall";
  static readonly BATTLE_UI_ATALS_PATH = "battle/view/atlas/battle_ui";
  static readonly COMMON_ATLAS = "common/atlas/common";
  static readonly SMALL_ICON_ATLAS = "common/atlas/item";
  static readonly MAIN_ATLAS = "ui/main/atlas/main";
  static readonly RESURE_ATLAS = "atlas/settlement";
  static readonly DRAW_CARD_ATLAS = "ui/draw_card/atlas/draw_card";
  static readonly COPY_ATLAS = "ui/copy/atlas/copy";
  static readonly GENERAL_ATLAS = "ui/general/atlas/general";
  static readonly HORSE_ATLAS = "ui/horse/atlas/horse";
  static readonly TRIAL_ATLAS = "ui/trial/atlas/trial";
  static readonly PASS_ATLAS = "ui/pass/atlas/pve";
  static readonly TREASURE_ATLAS = "ui/treasure/atlas/treasure";
  static readonly ARRAY_ATLAS = "common/atlas/array";
  static readonly SHOP_ATLAS = "ui/shop/atlas/shop";
  static readonly MINE_ATLAS = "ui/mine/atlas/mine";
  static readonly MAGICAL_HEAD_ATLAS = "common/atlas/magical";
  static readonly LEGION_ATLAS = "ui/legion/atlas/legion";
  static readonly ACTIVITY_ATLAS = "ui/activity/atlas/activity";
  static readonly ACTIVITY_SHOP_ATLAS = "ui/activity/atlas/activityShop";
  static readonly TALENT_ATLAS = "ui/talent/atlas/talent";
  static readonly CAPTURE_OFFICAIL_PATH = "ui/offices/offices";
  static readonly TREASURE_RECRUIT_PATH = "ui/treasure/atlas/identify";
  static readonly ZHANFA_ATLAS = "ui/zhanfa/atlas/zhanfa";
  static readonly LEGION_BATTLE_ATLAS = "ui/legion_battle/legion_battle";
  static readonly VISIT_ATLAS = "ui/weekly_act/atlas/visit";
  static readonly ACTIVITY_EXT_ATLAS = "ui/activity/atlas/activity_ext";
  static readonly DEFENSE_PAVILION = "ui/defense_pavilion/atlas/defense_pavilion";
  static readonly YZ_ATLAS = "ui/yizhu/yizhu";
  static readonly MAIL_ATLAS = "ui/mail/atlas/mail";
  static readonly BOX_ATLAS = "common/atlas/box";
  static readonly TASK_ATLAS = "ui/task/atlas/task";
  static readonly MATCH_ATLAS = "ui/match/atlas/match";
  static readonly SEAL_ATLAS = "ui/seal/atlas/jade";
  static readonly ACT_HORSE_ATLAS = "ui/weekly/atlas/act_horse";
  static readonly ACT_TALENT_ATLAS = "ui/weekly/atlas/act_talent";
  static readonly QUALITY_ATLAS = "common/atlas/quality";
  static readonly FRIENG_ATLAS = "ui/friend/friend";
  static readonly GIFT_PACK_ATLAS = "ui/activity/atlas/giftPack";
  static readonly ADVENTURE_RANK = "ui/adventure_rank/adventure_rank";
  static readonly TRIAL_MJ_ATLAS = "ui/copy/atlas/trial_mj";
  static readonly MILITARY = "ui/military/military";
  static readonly ZHUGONG_ATLAS = "atlas/zhugong";
  static readonly PRACTICING = "ui/copy/atlas/practicing";
  static readonly THREE_KINGDOMS = "ui/three_kingdoms/atlas/three_kingdoms";
  static readonly COMLIANCE_ATLAS = "ui/activity/atlas/actComliance";
  static readonly LEGION_BRAWL_ATLAS = "ui/legion_brawl/atlas/legion_brawl";
  static readonly DUNGEON_ATLAS = "ui/dungeon/atlas/dungeon";
  static readonly PERSONAL_INFO_ATLAS = "ui/personal_info/atlas/personal_info";
  static readonly GIFT_FRIST_ATLAS = "ui/activity/atlas/actFrist";
  static readonly FUNC_ATLAS = "ui/func_preview/atlas/func_preview";
  static readonly SIGN_ATALS = "ui/activity/atlas/startSign";
  static readonly SIX_ATALS = "ui/welfare/atlas/actMrcz";
  static readonly ACTIVITY_ENTRANCE = "ui/activity_entrance/atlas/activity_entrance";

  // Folders that are joined with a name by "/", and single assets.
  static readonly SOLDIER_DEFAULT_HEAD_BG = "char/head_bg/bg_combat_grunt01";
  static readonly GENERAL_HEAD_BG_PATH = "char/head_bg";
  static readonly SOLDIER_HEAD_PATH_PREFIX = "char/soldier";
  static readonly FIGHT_OBJ_PREFAB_PATH = "battle/game_objects";
  static readonly OUT_RES_PATH_PREFIX = "building";
  static readonly BATTLE_EFFECT_DIR = "effect/battle";
  static readonly BATTLE_COMM_EFFECT_DIR = "effect/common";
  static readonly BATTLE_BUFF_EFFECT_DIR = "effect/buff";
  static readonly BATTLE_FLOAT_LABEL_DIR = "battle/float_label";
  static readonly BATTLE_COMMON_RES_DIR = "battle/common";
  static readonly BATTLE_SPRINKLE_COIN_EFF = "effect/battle/tx_sprinkle_coin";
  static readonly UI = "ui";
  static readonly SKILL_ICON = "char/skill";
  static readonly GENERAL_BIG_IMG = "char/general";
  static readonly MONSTER_BIG_IMG = "char/monster";
  static readonly GENERAL_PATH = "ui/general";
  static readonly PRINT_RUNE_PATH = "ui/seal/atlas/jade";
  static readonly ACTIVITY_PATH = "ui/activity";
  static readonly TEXT_PATH = "ui/textImg";
  static readonly GENERAL_SPINE = "char/generalSpine";
  static readonly MIN_ACT_PATH = "ui/min_act";
  static readonly HORSE_PATH = "ui/horse";
  static readonly SPINE_PATH = "spine/activity";
  static readonly LEGION_PATH = "ui/legion";

  // Frame names inside an atlas.
  static readonly BATTLE_GENERAL_DEFAULT_HEAD_BG = "bg_combat_hero01";
  static readonly GENERAL_GREEN_BLOOD_PATH = "bar_blood_hero02";
  static readonly GENERAL_RED_BLOOD_PATH = "bar_blood_hero01";
  static readonly SOLDIER_GREEN_BLOOD_PATH = "bar_blood_grunt01";
  static readonly SOLDIER_RED_BLOOD_PATH = "bar_blood_grunt02";
  static readonly WALL_DESTROY_PATH = "img_hulk_1";
  static readonly DEFANCE_DESTROY_PATH_PREFIX = "img_hulk_%d";
  static readonly BASECAMP_DESTROY_PATH = "img_hulk_5";

  static getItemSmallIcon(name: string): FramePair {
    return [name, UrlConfig.SMALL_ICON_ATLAS];
  }

  static getItemSmallIconById(id: string | number): FramePair | [""] {
    const row = itemRow(id);
    if (!row) return [""];
    return row.smallIcon ? UrlConfig.getItemSmallIcon(row.smallIcon) : [UrlConfig.getItemIcon(row.icon), ""];
  }

  static getItemIcon(icon: string): string {
    return `${UrlConfig.UI}/items/${icon}`;
  }

  static getItemIconById(id: string | number): string {
    const row = itemRow(id);
    return row ? UrlConfig.getItemIcon(row.icon) : "";
  }

  static getQualityFrame(quality: number): FramePair {
    return qualityFrame(quality, "bgItem", UrlConfig.QUALITY_ATLAS);
  }

  static getQualityFrame2(quality: number): FramePair {
    return qualityFrame(quality, "frameItem", UrlConfig.COMMON_ATLAS);
  }

  static getQualityBg(quality: number): FramePair {
    return qualityFrame(quality, "bgTipsItem", UrlConfig.QUALITY_ATLAS);
  }

  static getTreasureInner(quality: number): FramePair {
    return qualityFrame(quality, "innerTreasure", UrlConfig.TREASURE_ATLAS);
  }

  static getTreasureIcon(icon: string): string {
    return `${UrlConfig.UI}/treasure/treasure_icon/${icon}`;
  }

  static getTreasureName(icon: string): string {
    return `${UrlConfig.UI}/treasure/treasure_name/${icon}`;
  }

  static getHorseIcon(icon: string): string {
    return `${UrlConfig.UI}/horse/icon/${icon}`;
  }

  /** The sign of a treasure kind from 1 to 6; the last two are swapped in the atlas. */
  static getTresureType(kind: number): string | undefined {
    const sign = TREASURE_SIGNS[kind - 1];
    return sign && `icon_treasure_sign${sign}`;
  }

  static getLegionIcon(icon: string): string {
    return `${UrlConfig.UI}/legion/icon/${icon}`;
  }

  static getDungeonImg(name: string): string {
    return `${UrlConfig.UI}/dungeon/${name}`;
  }

  static getFuncPreIcon(name: string): string {
    return `${UrlConfig.UI}/func_preview/icon/${name}`;
  }

  static getRankBg(rank: number): string {
    return RANK_FRAMES[rank - 1] ?? "img_common_lines18";
  }
}
