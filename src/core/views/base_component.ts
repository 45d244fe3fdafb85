import { Button, ButtonEvent } from "#engine/input/button";
import { Component, nameOfComponent } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RedDotCallbacks } from "../red_dots/red_dot_callbacks";
import { RedDotManager } from "../red_dots/red_dot_manager";
import { childNodesOf } from "./bind_view";

/**
 * Base of every script on the game's screens. Properties marked with `BindView` receive their nodes before it loads, and
 * the buttons among them whose names begin with "btn" report to `onClickHandler`.
 */
export class BaseComponent extends Component {
  /** The nodes whose clicks are heard; absent when the class binds nothing. */
  nodeEventList?: Node[];
  protected redDic?: RedDotCallbacks;

  override onPreload(): void {
    const table = childNodesOf(this);
    if (!table?.size) return;
    this.nodeEventList = [];
    const found = new Set<string>();
    const own = this.node.prefab;
    const search = (node: Node): void => {
      const bound = table.get(node.name);
      if (bound) {
        if (found.has(node.name)) console.error(`have same name:  ${node.name}`);
        const value = bound.type ? node.getComponent(bound.type) : node;
        if (!value) console.error(`${node.name}  can't find component:  ${nameOfComponent(bound.type!)}`);
        (this as unknown as Record<string, unknown>)[node.name] = value;
        if (node.name.startsWith("btn") && node.getComponent(Button)) {
          node.on(ButtonEvent.CLICK, this.onClickHandler, this);
          this.nodeEventList!.push(node);
        }
        found.add(node.name);
      }
      // What lies inside a nested prefab belongs to that prefab's own script.
      if (node.prefab && node.prefab !== own) return;
      for (const child of node.children) {
        if (found.size === table.size) return;
        search(child);
      }
    };
    search(this.node);
  }

  /** A bound button was pressed. */
  onClickHandler(_button: Button): void {}

  /** Called when a list cell is destroyed. */
  removeNodeEvent(): void {}

  /** Calls the callback now and at each change of the red dot, until the component is destroyed or `deleteCb`. */
  setRedCb(path: string, key: string, callback: () => void): void {
    (this.redDic ??= new RedDotCallbacks(this)).set(path, key, callback);
  }

  deleteCb(path: string, key: string): void {
    this.redDic?.delete(path, key);
    RedDotManager.Instance.deleteCb(path, key);
  }

  /** Here and not in `onDestroy`, which subclasses override and which a component that never loaded doesn't get. */
  override onDetach(): void {
    this.redDic?.clear();
  }
}
