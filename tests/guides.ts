import { ViewManager } from "#core/views/view_manager";
import { GuideManager } from "#missions/guides/guide_manager";
import { GuidePto } from "#missions/guides/guide_pto";
import { GuideSysOpenManager } from "#missions/guides/guide_sys_open_manager";
import type { Game } from "./game";

/** Waits for the narrator or the finger and does as told: taps the line away, or taps where the finger points. */
export async function followStep(game: Game): Promise<void> {
  const shown = (name: string) => ViewManager.Instance.guideNode.children.find((node) => node.active && node.name === name);
  await game.until(() => shown("guide_dialog_view") || shown("guide_finger_view") || !GuideManager.ins.guiding, "The guide is stuck");
  const narrator = shown("guide_dialog_view");
  // Dialogs come to rest first.
  await game.play(0.5);
  const finger = shown("guide_finger_view")?.find("finger")?.worldPosition;
  if (narrator) while (narrator.active) game.tap(narrator);
  else if (finger) game.tapAt(finger.x, finger.y);
  await game.play(0.2);
  // The next guide of a chain starts a moment after the last.
  if (!GuideManager.ins.guiding) await game.play(0.1);
}

/** Follows the running guide, and those that it leads on to, until none runs. */
export async function followGuide(game: Game): Promise<void> {
  for (let left = 100; GuideManager.ins.guiding; left--) {
    if (!left) throw new Error(`The guide never ends; the screen shows:\n${game.text()}`);
    await followStep(game);
  }
}

/** Plays a system-open guide by real taps from the present screen, and fails unless it comes to its last step. */
export async function playGuide(game: Game, guide: number): Promise<void> {
  GuidePto.insertGuideStep(guide, 0);
  GuideSysOpenManager.ins.sysOpen(guide, false);
  if (!GuideManager.ins.guiding) throw new Error(`The guide ${guide} does not start: one of its rows or screens is missing`);
  await followGuide(game);
  const { step } = GuidePto.getGuide(guide)!;
  if (!step || GuideSysOpenManager.ins.getNextStepInfo(guide, step)) {
    const reason = game.host.storage.get(`guide_${game.player.uid}_Interrupt`);
    throw new Error(`The guide ${guide} broke off after step ${step}: ${reason}`);
  }
}
