import { Button } from "../engine/button";
import { component } from "../engine/component";

/** A button that can note whether it should sound; nothing plays by this note yet. */
@component("ButtonExtends")
export class ButtonExtends extends Button {
  static override copied = ["touchSound"];

  touchSound = true;

  setTouchEft(flag: boolean): void {
    this.touchSound = flag;
  }
}
