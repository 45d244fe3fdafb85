import { Rank_Type } from "#arenas/rank/rank_type";
import { walk } from "../../page";

const boards = { trial: Rank_Type.TRIAL, invasion: Rank_Type.ALIEN_INVADE, defence: Rank_Type.DEFENSE_PAVILION };

export default walk("the rank window shows the boards of the modes, and its podium leads to the players", async (play) => {
  for (const [name, kind] of Object.entries(boards)) {
    await play.open("RANK", kind);
    await play.find("nodeClick");
    await play.look(`rank-${name}`);
    await play.close();
  }
  await play.open("RANK", Rank_Type.MATCH);
  await play.find("nodeClick");
  await play.scroll("list", 10);
  await play.look("rank-ladder");
  await play.tap("nodeClick");
  await play.look("rank-leader", "玩家信息");
  await play.toMain();

  await play.command("$board empty");
  await play.open("RANK", Rank_Type.TRIAL);
  await play.look("rank-empty", "虚位以待");
});
