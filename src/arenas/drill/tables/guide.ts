import { table } from "#content/table";
import { cellOf, opens, presses } from "#missions/guides/guide_rows";
import type { GuideRow } from "#missions/guides/tables/guide";

/** The first drill, against the weakest of the list. */
export default table<GuideRow>("guide", {
  91: opens("演武-挑战", "maneuver_view", "btnChallenge", "maneuver_challenge_view"),
  92: presses("演武-选择对手", "maneuver_challenge_view", cellOf("list", 1, "btnChallenge")),
});
