import { Button } from "./button";
import { component } from "../scene/component";
import type { Node } from "../scene/node";

/** Events on a toggle's node; the listener gets the toggle. */
export const ToggleEvent = {
  /** The player switched it; setting `checked` in code stays silent. */
  CHANGED: "toggle",
} as const;

/** A button that is on or off and shows a mark while it is on. */
@component("Toggle")
export class Toggle extends Button {
  static override copied = ["mark", "checked"];

  private _checked = false;
  private _mark: Node | null = null;

  get checked(): boolean {
    return this._checked;
  }
  set checked(checked: boolean) {
    this._checked = checked;
    if (this._mark) this._mark.active = checked;
  }

  get mark(): Node | null {
    return this._mark;
  }
  set mark(mark: Node | null) {
    this._mark = mark;
    if (mark) mark.active = this._checked;
  }

  protected override fire(): void {
    this.checked = !this.checked;
    super.fire();
    this.node.emit(ToggleEvent.CHANGED, this);
  }
}
