import { table } from "#content/table";
import { closes, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

const COMPARE = "box_ma_vs_view";
const LEVEL = "box_lv_view";
const SPEED_UP = "box_time_use_view";

/** The first two forgings, the first upgrade and the first commission. */
export default table<GuideRow>("guide", {
  15: closes("装备神兵", COMPARE, "btnChange"),
  16: presses("替换神兵", COMPARE, { btnName: "btnChange", stepCheckFun: "isSwapped" }),
  17: presses("勾选自动出售", COMPARE, { btnName: "btnTick", stepCheckFun: "sellsReplaced" }),
  18: closes("出售神兵", COMPARE, "btnOut"),
  20: presses("升级锻造台", LEVEL, "btnBuy"),
  21: opens("加速升级", LEVEL, "btnSpeed", SPEED_UP),
  22: closes("确认加速", SPEED_UP, "btnSure"),
  24: closes("开始自动锻造", "box_setting_view", "btnStart"),
});
