/*
 * Guide steps through the patrol window and its horse dialog. The rows stand in playing order, but
 * integer keys enumerate ascending, so 69 comes before 97 whatever the order here.
 */
import { table } from "#content/table";
import { cellOf, closes, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

/**
 * Equals the last part of the prefab's path.
 */
const PATROL = "horse_onhook_view";
const PICKER = "horse_onhook_add_view";

/** The first patrol, and the way to its feed. */
export default table<GuideRow>("guide", {
  67: opens("打开巡视", "general_view/horse_view", "btnOnhook", PATROL),
  97: opens("选择巡视位置", PATROL, cellOf("list", 1, "btnHorse"), PICKER),
  98: presses("选择巡视坐骑", PICKER, cellOf("list", 1)),
  99: closes("确认巡视", PICKER, "btnSure"),
  69: closes("关闭巡视", PATROL),
  96: closes("关闭坐骑界面", "general_view", "btnClose1"),
  118: presses("领取巡视收益", PATROL, "btnGet"),
});
