import { table } from "#content/table";
import { cellOf, closes, opens, presses } from "../guide_rows";
import type { GuideRow } from "./guide";

const RECRUIT = "recruit_view";
const RESULT = "recruit_result_view";
const TEAM = "general_view/general_team_view";
const CHANGE = "general_change_view";
const ATLAS = "game_atlas_view";

/** The steps of the first tutorial: recruiting, the line-up, bonds and the codex. */
export default table<GuideRow>("guide", {
  2: opens("点将一次", RECRUIT, "btn1", RESULT),
  3: opens("点将十次", RECRUIT, "btn10", RESULT),
  4: closes("抽武将界面点击空白", RESULT, "lblTips"),
  5: closes("离开点将台", RECRUIT, "btnBack"),

  6: opens("查看可换武将", TEAM, "btnChange", CHANGE),
  7: presses("选择第二个职业", TEAM, cellOf("itemTap", 2)),
  8: opens("更换武将", TEAM, "btnChange", CHANGE),
  100: presses("选择第一个武将", CHANGE, cellOf("genBagList", 1)),
  9: closes("确认上阵", CHANGE, "btnSure"),
  101: closes("关闭武将切换", CHANGE),
  11: opens("查看阵容光环", TEAM, "btnBuff", "team_buff_view"),
  12: closes("关闭阵容光环", "team_buff_view"),
  13: closes("离开武将界面", "general_view", "btnClose1"),
  90: closes("返回主界面", "general_view", "btnClose1"),

  88: opens("打开羁绊", TEAM, "btnCollect", "collect_view"),
  102: presses("激活第一个羁绊", "collect_view", cellOf("list", 1, "btnLock")),
  89: closes("关闭羁绊", "collect_view"),

  103: opens("打开图鉴", TEAM, "btnAtlas", ATLAS),
  104: presses("点击夏侯惇头像", ATLAS, cellOf("generalList", { _gid: 202003 }, "btnClick")),
  105: opens("提升图鉴等级", ATLAS, "btnUp", "atlas_arrt_up_view"),
  106: closes("关闭图鉴升级", "atlas_arrt_up_view"),
  107: closes("关闭图鉴", ATLAS),

  110: opens("打开武将背包", TEAM, "btnGeneral", "general_bag_view"),
  111: opens("查看推荐阵容", "general_bag_view", "btnRecm", "team_recommend_view"),
  120: closes("关闭推荐阵容", "team_recommend_view"),

  121: opens("打开武将转换", TEAM, "btnConvert", "general_convert_view"),
  122: closes("关闭武将转换", "general_convert_view"),
});
