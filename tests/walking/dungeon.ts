import type { Play } from "../page";
import { tapColumn } from "./column";

/** From wherever to the dungeon's gate, through the hub of timed challenges. */
export async function goToGate(play: Play): Promise<void> {
  await play.toMain();
  await tapColumn(play, "限时挑战");
  await play.find("limit_challenge_view");
  const names: string[] = await play.run((game) => {
    const { rows } = game("core/views/view_manager").ViewManager.Instance.getView("LimitChallengeView");
    return rows.map(({ name }: { name: string }) => name);
  });
  await play.tapCell("limit_challenge_view/list", names.indexOf("地宫探宝"), "btnGo");
  await play.find("dungeon_view");
}
