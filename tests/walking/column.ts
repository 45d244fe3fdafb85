/*
 * Reads which buttons the column shows in the page and turns the wanted name into its cell's index
 * in "rightList".
 */
import type { Play } from "../page";

/** Taps a button of the main screen's column. */
export async function tapColumn(play: Play, name: string): Promise<void> {
  const names: string[] = await play.run((game) => {
    const { shown } = game("core/views/view_manager").ViewManager.Instance.getView("main").column;
    return shown.map(({ btnName }: { btnName: string }) => btnName);
  });
  await play.tapCell("rightList", names.indexOf(name));
}
