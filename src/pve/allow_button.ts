import { Button } from "#engine/input/button";

/** A button that can't be pressed is grey. */
export function allowButton(button: Button, allowed: boolean): void {
  button.interactable = allowed;
  button.gray = !allowed;
}
