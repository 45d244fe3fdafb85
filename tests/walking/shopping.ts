import type { Play } from "../page";

const REWARDS = "item_get_view";

/** The rewards show, and go by themselves. */
export async function receive(play: Play): Promise<void> {
  await play.find(REWARDS);
  await play.pass(6);
  await play.gone(REWARDS);
}
