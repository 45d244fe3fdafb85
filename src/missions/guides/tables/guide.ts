import { table } from "#content/table";
import { type ActionFinishCond, DIALOG_ROW, GuideActionType } from "../guide_config";
import type { GuideDynamicNodeUtil } from "../guide_dynamic_node_util";
import { cellOf, opens, presses } from "../guide_rows";
import type { stepChecks, viewActions } from "../guide_step";

/** One key at each level, and innermost the value that a cell's script has there: `{ _info: { lock: "YW" } }`. */
export interface CellInfo {
  [key: string]: CellInfo | string | number;
}

/** A step of a guide. Paths are names of nodes, joined by "/". */
export interface GuideRow {
  /** For the designers; never shown. */
  name: string;
  action: GuideActionType;
  /** The view in which it takes place, and the page in that. */
  actionView: string;
  /** What holds the target. */
  focusNode?: string;
  /** Which of its children, from 1. */
  listIndex?: number;
  listIndexByInfo?: CellInfo;
  funName?: keyof typeof GuideDynamicNodeUtil;
  /** The node to press; of several, joined by "/", the first that is shown. */
  btnName?: string;
  finishCond?: ActionFinishCond;
  finishParams?: { viewName: string };
  stepCheckFun?: keyof typeof stepChecks;
  viewAction?: keyof typeof viewActions;
  fingerOffset?: [dx: number, dy: number];
  /** Degrees. */
  rotation?: number;
  animation?: 1 | 2;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    guide: GuideRow;
  }
}

const MAIN = "main_view";
const mode = (lock: string) => cellOf("list", { _info: { lock } });

/** The ways from the main screen into every room, and single steps within some; the rooms add the rest. */
export default table<GuideRow>("guide", {
  1: opens("抽将入口", MAIN, { focusNode: "rightList/cNode", listIndexByInfo: { _info: { btnName: "点将" } } }, "recruit_view"),
  14: opens("点击炼兵", MAIN, "btnBox/btnBoxItem", "box_ma_vs_view"),
  19: opens("锻造台升级入口", MAIN, "btnLvUp", "box_lv_view"),
  23: opens("自动锻造入口", MAIN, "btnSetUp", "box_setting_view"),
  25: opens("一统天下入口", MAIN, "btnPass", "pass_view"),
  32: opens("军团入口", MAIN, "btnLegion", "legion_create_menu_view"),
  87: opens("点击上阵武将", MAIN, cellOf("generalList", 1, "btnClick"), "general_team_view"),
  ...Object.fromEntries(
    ["二", "三", "四"].map((place, i) => [
      10601 + i,
      opens(`点击第${place}位上阵武将`, MAIN, cellOf("generalList", i + 2, "btnClick"), "general_team_view"),
    ]),
  ),
  116: presses("点击主界面主线任务", MAIN, "missionBg"),
  123: presses("查看当前任务", MAIN, "missionBg"),
  124: presses("查看任务奖励", MAIN, "btnWitem"),
  10901: opens("福利入口", MAIN, { focusNode: "rightList/cNode", listIndexByInfo: { _info: { btnName: "福利" } } }, "welfare_view"),

  30: opens("历练入口", MAIN, "btnPlay", "main_play_list_view"),
  31: opens("入口-矿区", "main_play_list_view", mode("KQ"), "mine_view"),
  108: opens("入口-游历", "main_play_list_view", mode("YL"), "adventure_view"),

  33: opens("领地入口", MAIN, "btnCulture", "main_list_view"),
  36: opens("入口-将印", "main_list_view", mode("JY"), "seal_main2"),
  37: opens("入口-军事", "main_list_view", mode("JS"), "military_view"),
  38: opens("入口-天赋", "main_list_view", mode("TALENT"), "talent_view"),
  39: opens("入口-宝物", "main_list_view", mode("BW"), "treasure_view"),

  34: opens("挑战入口", MAIN, "btnCopy", "copy_activity_view"),
  53: opens("入口-演武", "copy_activity_view", mode("YW"), "maneuver_view"),
  54: opens("入口-名将试炼", "copy_activity_view", mode("MJSL"), "trial_mingjiang_view"),
  55: opens("入口-蛮族入侵", "copy_activity_view", mode("MZRQ"), "alien_invade_view"),
  56: opens("入口-守卫剑阁", "copy_activity_view", mode("SWJG"), "defense_pavilion_view"),
  10903: opens("入口-攻城掠地", "copy_activity_view", mode("GCLD"), "capture_view"),
  57: opens("入口-群雄争霸", "copy_activity_view", mode("QXZB"), "pvp_match_view"),

  44: presses("战斗结算-退出", "battle_over_view", "btnExit"),
  70: presses("战斗结算-下一关", "battle_over_view", "btnNext"),
  40: opens("选择第一个矿区资源", "mine_view", { funName: "checkCanCollect" }, "mine_collect_view"),
  59: opens("打开驯马场", "general_view/horse_view", "btnCatch", "horse_catch_view"),
  64: presses("坐骑界面点击一个坐骑", "horse_apply_view", cellOf("list", 1)),
  79: opens("点击领悟天赋", "general_talent_view/talent_view", { btnName: "btnDraw", stepCheckFun: "talenIsActive" }, "talent_vs_view"),

  [DIALOG_ROW]: { name: "npc对话", action: GuideActionType.ShowDialog, actionView: "guide_dialog_view" },
});
