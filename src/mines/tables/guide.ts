/*
 * Supplies the mine's rows of the `guide` table: each id gives one step, which `opens`, `presses`
 * or `closes` builds from its text, the view that holds the target and, where needed, the button
 * and the view that follows.
 */
import { table } from "#content/table";
import { cellOf, closes, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

const AREA = "mine_view";
const MANAGER = "mine_manager_view";

/** The first dispatch, the first hire and the first visit. */
export default table<GuideRow>("guide", {
  41: closes("派遣矿工", "mine_collect_view", "btnDispatch"),
  113: opens("打开矿区管理", AREA, "btnManage", MANAGER),
  114: opens("矿区管理指引雇佣", MANAGER, "btnBuy", "sure_tip_view"),
  115: presses("确认雇佣矿工", "sure_tip_view", "btnSure"),
  117: closes("关闭矿区管理", MANAGER),
  42: opens("打开抢夺列表", AREA, "btnPlunder", "mine_rob_view"),
  43: opens("选择抢夺矿区", "mine_rob_view", cellOf("list", 2, "btnGo"), "mine_other_view"),
  11301: opens("选择抢夺的资源", "mine_other_view", { funName: "checkCanRob" }, "mine_collect_view"),
});
