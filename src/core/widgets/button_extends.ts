import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";

/** A button that can note whether it should sound; nothing plays by this note yet. */
@component("ButtonExtends")
export class ButtonExtends extends Button {
  static override copied = ["touchSound"];

  touchSound = true;

  setTouchEft(flag: boolean): void {
    this.touchSound = flag;
  }
}
