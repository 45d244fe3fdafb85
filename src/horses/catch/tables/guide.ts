import { table } from "#content/table";
import { closes, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

/** The first horse. */
export default table<GuideRow>("guide", {
  58: opens("坐骑入口", "main_view", "horse1", "horse_view"),
  60: opens("驯服坐骑", "horse_catch_view", "btnCatch", "horse_get_view"),
  61: closes("关闭获得坐骑", "horse_get_view", "lblTips"),
  62: closes("关闭驯马场", "horse_catch_view"),
  10801: presses("刷新驯马场", "horse_catch_view", "btnCommon"),
});
