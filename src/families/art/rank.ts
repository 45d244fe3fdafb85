/** The plates behind rows of rank boards and rank rewards. The player's own row is golden. */
import { atlas } from "#content/art/api";
import { panel } from "#content/art/kit";

const other = panel("#fcf4e0", "#c9a970");
const own = panel("#ffeab4", "#d08a2c", { line: 3 });

export default [
  atlas("ui/adventure_rank/adventure_rank", { bg_adventure_01: other, bg_adventure_02: own }),
  atlas("ui/activity/atlas/activity_ext", {
    frame_blcb_plate01: panel("#fffaf0", "#a8702a", { line: 3 }),
    frame_blcb_plate02: own,
    frame_blcb_plate05: other,
  }),
];
