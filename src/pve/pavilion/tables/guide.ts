/*
 * Adds guide row 95, which refers to btnMenu in defense_pavilion_view by name.
 */
import { table } from "#content/table";
import { presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

export default table<GuideRow>("guide", { 95: presses("守卫剑阁-挑战", "defense_pavilion_view", "btnMenu") });
