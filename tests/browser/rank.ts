/*
 * Opens the rank window for one mode after another, and takes a picture when the podium shows and
 * all is at rest. The last window stays open, and a tap on its podium leads to the player's
 * details.
 */
import type { BrowserTests } from "../../scripts/browser";
import { Rank_Type } from "#arenas/rank/rank_type";
import { enterGame } from "../page";

export default {
  "the rank window shows the boards of the modes, and its podium leads to the players": async (test) => {
    const game = await enterGame(test);
    const boards = {
      trial: Rank_Type.TRIAL,
      invasion: Rank_Type.ALIEN_INVADE,
      defence: Rank_Type.DEFENSE_PAVILION,
      ladder: Rank_Type.MATCH,
    };
    for (const [name, kind] of Object.entries(boards)) {
      await game.open("RANK", kind);
      await game.until(() => game.shows("nodeClick"), true);
      await game.atRest();
      await test.picture(`rank-${name}`);
      // The ladder must stay the last of the boards: this leaves the loop with its window open,
      // and would skip any board after it.
      if (kind === Rank_Type.MATCH) break;
      await game.tap("btnClose");
      // Without this wait, the old window's podium could pass for that of the next.
      await game.until(() => game.shows("rank_view"), false);
    }
    await game.tap("nodeClick");
    await game.see("玩家信息");
    await game.atRest();
    await test.picture("rank-leader");
  },
} satisfies BrowserTests;
