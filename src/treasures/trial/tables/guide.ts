import { table } from "#content/table";
import { cellOf, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

export default table<GuideRow>("guide", {
  129: opens("入口-兵法试炼", "copy_activity_view", cellOf("list", { _info: { lock: "BFSL" } }), "trial_view"),
  52: presses("兵法试炼-挑战", "trial_view", "btnChallenge"),
});
