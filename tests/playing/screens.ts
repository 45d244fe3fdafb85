import { BaseView } from "#core/views/base_view";
import { Heading } from "#core/views/heading";
import { ViewManager } from "#core/views/view_manager";
import { EditBox } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { ScrollView } from "#engine/lists/scroll_view";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { middleOf } from "../finger";

/** Running times, which differ from one look to the next. */
const TIMES = /刚刚|\d+:\d\d(:\d\d)?|\d+(天|小时|分钟?|秒)前?/g;

/** The screens that are open, from below to above, covered ones too. */
export function openScreens(): BaseView[] {
  const { Instance: views } = ViewManager;
  return [...views.getLayer().children, ...views.dialogNode.children].flatMap((node) => {
    const view = node.getComponent(BaseView);
    return view?.viewInfo ? view : [];
  });
}

/** A list keeps a row or two beside those that it shows. */
function isScrolledAway(node: Node): boolean {
  for (let above = node.parent; above; above = above.parent)
    if (above.getComponent(ScrollView) && !above.containsWorld(middleOf(node))) return true;
  return false;
}

/** What is chosen in the lists of a screen, a line each. */
export function choicesOn(top: Node): string[] {
  const lines: string[] = [];
  top.walk((node) => {
    const chosen = node.getComponent(List)?.selectedIndex ?? -1;
    if (node.active && chosen >= 0) lines.push(`${node.name} ${chosen}`);
    return node.active;
  });
  return lines;
}

/** The texts of a screen, a line each, whatever lies above it; its heading may be another's. */
export function textsOf(top: Node): string[] {
  const lines: string[] = [];
  top.walk((node) => {
    if (!node.active || node.opacity === 0 || node.getComponent(Heading)) return false;
    const label = node.getComponent(Label) ?? node.getComponent(RichText);
    const text = node.getComponent(EditBox)?.text ?? (label?.enabledInHierarchy ? label.text : "");
    if (text && !isScrolledAway(node)) lines.push(...text.replace(TIMES, "~").split(/\n+/));
    return !node.getComponent(EditBox);
  });
  return lines;
}

/** What one of both has more often: "-before" or "+after". */
export function difference(before: readonly string[], after: readonly string[]): string[] {
  const beyond = (lines: readonly string[], others: readonly string[]): string[] => {
    const rest = [...others];
    return lines.filter((line) => {
      const at = rest.indexOf(line);
      if (at >= 0) rest.splice(at, 1);
      return at < 0;
    });
  };
  return [...beyond(before, after).map((line) => `-${line}`), ...beyond(after, before).map((line) => `+${line}`)];
}
