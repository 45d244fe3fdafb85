import { SureTipView } from "#core/tips/sure_tip_view";
import type { Button } from "#engine/input/button";
import { awaitAnswer } from "#net/await_answer";

/** Asks first; the button then rests until the server has answered. */
export function confirmRequest(button: Button, text: string, answer: `rpc_client_${string}`, send: () => void): void {
  SureTipView.openSureTip({
    text,
    sureFun() {
      if (button.isValid) awaitAnswer(button, answer);
      send();
    },
  });
}
