/*
 * These rows lead the player step by step through the talent screens, each naming a view and,
 * where one is pressed, its button. Their numeric keys are walked in rising order whatever order
 * they are written in, so 75 comes before 80.
 */
import { table } from "#content/table";
import { cellOf, closes, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

const HOST = "general_talent_view";
const POTENTIAL = "talent_level_view";

/** The steps to the first talent, to the potential and to the first research. */
export default table<GuideRow>("guide", {
  80: closes("装备天赋", "talent_vs_view", "btnChange"),
  75: opens("打开潜能", `${HOST}/talent_view`, "btnLevel", POTENTIAL),
  76: presses("提升潜能", POTENTIAL, "btnBuy"),
  78: closes("关闭潜能", POTENTIAL),
  81: closes("离开天赋界面", HOST),
  83: opens("打开战法", HOST, cellOf("tapList", 2), "war_magic_view"),
  84: opens("打开研究", HOST, cellOf("tapList", 3), "war_draw_view"),
  85: opens("研究一次", `${HOST}/war_draw_view`, "btnRecurit", "war_get_view"),
});
