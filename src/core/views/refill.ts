import { EditBox } from "#engine/input/edit_box";
import { List } from "#engine/lists/list";
import { ScrollView } from "#engine/lists/scroll_view";
import type { Component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { BaseView } from "./base_view";

function shownBelow<T extends Component>(top: Node, type: new (...values: any[]) => T): T[] {
  const found: T[] = [];
  top.walk((node) => {
    const one = node.activeInHierarchy && node.getComponent(type);
    if (one) found.push(one);
    return node.activeInHierarchy;
  });
  return found;
}

/**
 * Fills the views at and below a node anew, outer ones first, from what the protocol classes hold now. Chosen tabs, places in
 * lists and typed texts stay.
 */
export function refill(top: Node): void {
  const chosen = shownBelow(top, List).map((list) => ({ list, index: list.selectedIndex }));
  const places = shownBelow(top, ScrollView).map((view) => ({ view, x: view.scrollX, y: view.scrollY }));
  const texts = shownBelow(top, EditBox).map((box) => ({ box, text: box.text }));
  const views = shownBelow(top, BaseView).filter(({ isFilled }) => isFilled);
  for (const view of views) view.isOutdated = true;
  BaseView.isRefilling = true;
  try {
    for (const view of views) {
      // An outer one may have closed it, or filled it as its page.
      if (!view.isValid || !view.node.activeInHierarchy) continue;
      view.catchUp();
      // `initView` chooses the first tab. Where it leaves none chosen, none is wanted any more.
      for (const { list, index } of chosen)
        if (list.isValid && view.node.isAncestorOf(list.node) && index >= 0 && list.selectedIndex >= 0 && list.selectedIndex !== index)
          list.selectedIndex = index;
    }
  } finally {
    BaseView.isRefilling = false;
    for (const view of views) view.isOutdated = false;
  }
  for (const { box, text } of texts) if (box.isValid && box.text !== text) box.text = text;
  for (const { view, x, y } of places) {
    if (!view.isValid || !view.node.activeInHierarchy) continue;
    if (view.scrollX !== x) view.scrollX = Math.min(x, view.maxScrollX);
    if (view.scrollY !== y) view.scrollY = Math.min(y, view.maxScrollY);
  }
}
