import type { SpriteFrame } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { List, ListCell } from "#engine/lists/list";
import { type Node, NodeEvent } from "#engine/scene/node";
import { Sprite } from "#engine/drawing/sprite";
import { tween } from "#engine/motion/tween";
import { BaseComponent } from "../views/base_component";

/** How a cell marks that it is selected. */
export enum SelectedType {
  NONE = 0,
  /** Shows the mark. */
  TOGGLE = 1,
  /** Changes the mark's picture. */
  SWITCH = 2,
}

/** Where a removed cell flies, in heights and widths: up, right, down, left. */
const WAYS = [
  [0, 2],
  [2, 0],
  [0, -2],
  [-2, 0],
] as const;

/* oxlint-disable typescript/no-unsafe-declaration-merging -- subclasses could not declare a field of the class anew */
export interface ListItem {
  /** The same as `ownerList`, unless the cell has a list of its own by this name: `@BindView(List) override list!: List`. */
  list: List;
}

/** Base of every list cell. The screen's render handler fills it; the list says when it is selected (`itemChoose`). */
@component("ListItem")
export class ListItem extends BaseComponent implements ListCell {
  static override executionOrder = -5001;

  selectedMode: SelectedType = SelectedType.NONE;
  /** The selection mark. */
  selectedFlag: Node | null = null;
  selectedSpriteFrame: SpriteFrame | null = null;
  /** The cell's size follows its content, and the list follows the cell. */
  adaptiveSize = false;

  /** The list that shows the cell, and the row that the cell shows; the list sets both. */
  ownerList!: List;
  listId!: number;
  private _selected = false;
  private _btnCom?: Button | null;
  private _eventReg = false;
  private _unselectedSpriteFrame: SpriteFrame | null = null;

  get selected(): boolean {
    return this._selected;
  }
  set selected(selected: boolean) {
    this._selected = selected;
    this.itemChoose(selected);
    const mark = this.selectedFlag;
    if (!mark) return;
    if (this.selectedMode === SelectedType.TOGGLE) mark.active = selected;
    else if (this.selectedMode === SelectedType.SWITCH) {
      const sprite = mark.getComponent(Sprite);
      if (sprite) sprite.frame = selected ? this.selectedSpriteFrame : this._unselectedSpriteFrame;
    }
  }

  get btnCom(): Button | null {
    return (this._btnCom ??= this.node.getComponent(Button));
  }

  override onLoad(): void {
    if (this.selectedMode === SelectedType.SWITCH) this._unselectedSpriteFrame = this.selectedFlag?.getComponent(Sprite)?.frame ?? null;
  }

  /** Only what the cell has set itself: its neighbours use the same keys. */
  override deleteCb(path: string, key: string): void {
    this.redDic?.delete(path, key);
  }

  override onDestroy(): void {
    this.node.off(NodeEvent.SIZE_CHANGED, this._onSizeChange, this);
    this.removeNodeEvent();
  }

  /** The list calls it when it puts the cell to use. */
  _registerEvent(): void {
    if (this._eventReg) return;
    this._eventReg = true;
    this.list ??= this.ownerList;
    if (this.adaptiveSize) this.node.on(NodeEvent.SIZE_CHANGED, this._onSizeChange, this);
  }

  _onSizeChange(): void {
    this.ownerList.remeasure(this.node);
  }

  /** Lets the cell vanish: up 0, right 1, down 2, left 3, else on its spot; `remove` then takes its row out of the list. */
  showAni(direction: number, onComplete?: (() => void) | null, remove = false): void {
    const { node } = this;
    const way = WAYS[direction];
    const motion = way
      ? tween(node)
          .to(0.2, { scale: 0.7 })
          .by(0.3, { x: way[0] * node.width, y: way[1] * node.height })
      : tween(node).to(0.3, { scale: 0.1 });
    motion
      .call(() => {
        if (remove) this.ownerList.removeCell(node);
        onComplete?.();
      })
      .start();
  }

  /** The look of a selected or plain cell. */
  itemChoose(_selected: boolean): void {}
}
