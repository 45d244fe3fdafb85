import { table } from "#content/table";
import { closes, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

const PANEL = "general_view/horse_view";

/** The first horse joins the team and gets its first level. */
export default table<GuideRow>("guide", {
  63: opens("打开坐骑上阵", PANEL, "btnChange", "horse_apply_view"),
  65: closes("确认上阵坐骑", "horse_apply_view", "btnSure"),
  66: presses("升级坐骑", PANEL, "btnStrength"),
});
