import { TableManager } from "#core/data/table_manager";
import { NodeUtils } from "#core/views/node_utils";
import { ViewManager } from "#core/views/view_manager";
import { input } from "#engine/input/input";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { GuideType } from "#missions/guides/guide_config";
import { GuideFingerView } from "#missions/guides/guide_finger_view";
import { GuideManager } from "#missions/guides/guide_manager";
import { GuidePto } from "#missions/guides/guide_pto";
import { GuideSysOpenManager } from "#missions/guides/guide_sys_open_manager";
import type { Game } from "./game";

const shown = (name: string) =>
  ViewManager.Instance.guideNode.children.find((node) => node.active && node.opacity > 0 && node.name === name);

/**
 * Waits for the narrator or the finger and does as told: taps the line away, or taps where the finger points. Fails when
 * that is no place to tap.
 */
export async function followStep(game: Game): Promise<void> {
  const isDue = () => {
    // What opens by itself is closed first.
    for (const view of ["chapter_tip_view", "mine_record_view"]) if (game.find(view)) game.tap(`${view}/btnClose`);
    return shown("guide_dialog_view") || shown("guide_finger_view") || !GuideManager.ins.guiding;
  };
  await game.until(isDue, "The guide is stuck");
  const narrator = shown("guide_dialog_view");
  // Dialogs come to rest first.
  await game.play(0.5);
  const pointer = shown("guide_finger_view");
  if (narrator) while (narrator.active) game.tap(narrator);
  else if (pointer) {
    const { x, y } = pointer.find("finger")!.worldPosition;
    checkFinger(pointer);
    game.tapAt(x, y);
  }
  await game.play(0.2);
  // The next guide of a chain starts a moment after the last.
  if (!GuideManager.ins.guiding) await game.play(0.1);
}

/** Does the finger point at its target, on the right page, in sight, with nothing above it? */
function checkFinger(pointer: Node): void {
  const { target, guideType } = pointer.getComponent(GuideFingerView)! as unknown as { target: Node; guideType: GuideType };
  const place = pointer.find("finger")!.worldPosition;
  const { guide } = GuideManager.ins["steps"][GuideManager.ins["index"]]!;
  const page = TableManager.Instance.getTable("info_guide", guide)!.actionView.split("/").at(-1)!;
  pointer.active = false;
  const touched = input.receiverAt(place);
  pointer.active = true;
  const faults = [
    // A mission's guide may name a part of a view.
    guideType === GuideType.SysOpen &&
      !NodeUtils.getNodeInChild(ViewManager.Instance.getTopView()?.node, page)?.activeInHierarchy &&
      `"${page}" is not on top`,
    !app.root.containsWorld(place) && "it lies outside the screen",
    touched !== target && !(touched && target.isAncestorOf(touched)) && `a touch goes to "${touched?.name}"`,
  ].filter(Boolean);
  if (faults.length) throw new Error(`The finger of row ${guide} points at "${target.name}", but ${faults.join(" and ")}`);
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
