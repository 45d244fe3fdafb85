import { CommonMenuView } from "#core/menus/common_menu_view";
import type { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import type { Node } from "#engine/scene/node";

/** What a dialog's frame takes above and below its content. */
const [HEAD, FOOT] = [84, 46];

/** A dialog that a menu shows as a page gives up its own frame, and fits into the menu's. */
export function fitIntoMenu(frame: CommonPopupBg1): void {
  const panel = frame.node.parent!;
  let above: Node | null = panel;
  while (above && !above.getComponent(CommonMenuView)) above = above.parent;
  const room = above?.getComponent(CommonMenuView)?.nodeContent;
  if (!room) return;
  const scale = Math.min(1, room.height / (panel.height - HEAD - FOOT));
  frame.node.active = false;
  panel.setScale(scale);
  panel.y = panel.parent!.toLocal(room.worldPosition).y + ((HEAD - FOOT) / 2) * scale;
}
