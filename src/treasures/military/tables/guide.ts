/*
 * Describes the guide's steps for the military screen, its details window and the formation
 * window. Each row is keyed by a step number and names the view in which the step happens and,
 * except for the closing step, the button or cell to use.
 */
import { table } from "#content/table";
import { cellOf, closes, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

const [SCREEN, DETAILS] = ["military_view", "military_details_view"];

/**
 * Cell numbers count from 1 in the order of `sort`: cell 2 of "soldierList" is 刀斧手, whose sort is
 * 2, so a new sort order would move these steps to another soldier.
 */
export default table<GuideRow>("guide", {
  127: presses("军事-城防", SCREEN, "btnBuilding"),
  45: presses("军事-兵营", SCREEN, "btnSoldier"),
  46: opens("军事-第一个兵种", SCREEN, cellOf("soldierList", 1), DETAILS),
  47: presses("兵种-解锁", DETAILS, "btnUnlock"),
  48: presses("兵种-出战", DETAILS, "btnActive"),
  49: presses("训练或升级", DETAILS, "btnLevelUp"),
  50: closes("关闭兵种详情", DETAILS),
  11401: presses("军事-升级大营", SCREEN, "btnUp"),
  11402: opens("军事-弓箭塔", SCREEN, cellOf("buildingList", 2), DETAILS),
  11403: opens("军事-布阵", SCREEN, "btnEditor", "defence_format_view"),
  11406: presses("布阵-推荐阵型", "defence_format_view", "btnRecom"),
  11404: presses("布阵-保存", "defence_format_view", "btnSave"),
  11405: opens("军事-刀斧手", SCREEN, cellOf("soldierList", 2), DETAILS),
  11407: presses("兵种-解锁或出战", DETAILS, "btnUnlock/btnActive"),
  11408: presses("兵种-训练或解锁", DETAILS, "btnLevelUp/btnUnlock"),
});
