import { table } from "#content/table";
import { cellOf, closes, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

const MENU = "treasure_menu_view";
const APPRAISAL = `${MENU}/treasure_recruit_view`;

/** The first appraisals, and the way to the treasure that they brought. */
export default table<GuideRow>("guide", {
  128: opens("宝物-鉴宝页签", MENU, cellOf("itemTap", 2), "treasure_recruit_view"),
  71: opens("鉴宝一次", APPRAISAL, "btnCommon", "treasure_recruit_result_view"),
  72: closes("关闭鉴宝结果", "treasure_recruit_result_view", "lblTips"),
  73: opens("宝物-宝物页签", MENU, cellOf("itemTap", 1), "treasure_view"),
  // The guide to the ladder follows, and begins on the main screen.
  74: closes("关闭藏宝阁", MENU, "btnClose1"),
  11001: opens("查看第一件宝物", `${MENU}/treasure_view`, cellOf("list", 1, "item_0"), "treasure_info_view"),
  11002: presses("合成宝物", "treasure_info_view", "btnUp"),
  119: presses("前往鉴宝", APPRAISAL, "btnCommon"),
});
