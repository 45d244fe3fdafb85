/*
 * Adds one guide row, 10301, which leads from the main view's button to the promotion dialog.
 */
import { table } from "#content/table";
import { opens } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

export default table<GuideRow>("guide", {
  10301: opens("晋升入口", "main_view", { btnName: "btnLv", fingerOffset: [149, 9] }, "player_up_view"),
});
