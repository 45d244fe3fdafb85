import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";

/** Fills a list that guides point into, or shows what stands for it while it is empty. */
export function showRows(list: List, count: number, empty: Node): void {
  empty.active = !count;
  list.node.active = count > 0;
  list.count = count;
  EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, list.node);
}

/** Makes a list as high as its rows; beyond `most` it scrolls, and half a row more shows that it does. */
export function fitRows(list: List, most = Infinity): void {
  const rows = Math.max(1, Math.ceil(list.count / list.columns));
  const shown = rows > most ? most + 0.5 : rows;
  list.node.height = list.padTop + shown * (list.cellHeight + list.gapY) - list.gapY + list.padBottom;
}

/** Gives a list its cells; those of a single row stand in its middle. */
export function centreCells(list: List, count: number): void {
  if (list.direction === "horizontal") centre(list, count);
  else list.count = count;
}
