import { TipsManager } from "#core/tips/tips_manager";
import type { BaseView } from "#core/views/base_view";
import type { Button } from "#engine/input/button";
import { awaitAnswer } from "#net/await_answer";
import { NetName, NetworkManager } from "#net/network_manager";

interface Options {
  /** Toasted when the answer says no. */
  refusal?: string;
  /** The place of the result among the answer's values. */
  resultAt?: number;
}

/** Before a dialog's request: its button rests, and the dialog stays as it is unless the answer says yes. */
export function closeOnYes(view: BaseView, button: Button, answer: `rpc_client_${string}`, { refusal, resultAt = 0 }: Options = {}): void {
  const { handled } = NetworkManager.getDispatch(NetName.DEFAULT);
  const settle = (...values: unknown[]): void => {
    if (!view.isValid) return;
    if (values[resultAt]) view.closeView();
    else if (refusal) TipsManager.Instance.showTips(refusal);
  };
  awaitAnswer(button, answer);
  // An earlier request may never have been answered.
  handled.offTarget(view);
  handled.on(answer, settle, view, true);
}
