/*
 * Adds two guide steps for fusion: 10802 names the button that leads to its screen, 10803 the
 * button there.
 */
import { table } from "#content/table";
import { opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

export default table<GuideRow>("guide", {
  10802: opens("打开融合", "general_view/horse_view", "btnFusion", "horse_fusion_view"),
  10803: presses("融合坐骑", "horse_fusion_view", "btnFusion"),
});
