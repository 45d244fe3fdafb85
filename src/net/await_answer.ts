import { GlobalSchedule } from "#core/time/global_schedule";
import type { Button } from "#engine/input/button";
import { NetName, NetworkManager } from "./network_manager";

/** Seconds after which an answer is no longer expected. */
export const PATIENCE = 5;

/**
 * Lets the button of a request rest until the answer has been handled, or for a few seconds without one, so that a second
 * tap doesn't send it again: `awaitAnswer(this.btnUse, "rpc_client_item_use")`. Where the answer is a state that also comes
 * for other reasons, `isAnswered` tells whether this one was it.
 */
export function awaitAnswer(button: Button, answer: `rpc_client_${string}`, isAnswered?: () => boolean): void {
  button.rest(true);
  afterAnswer(answer, () => button.isValid && button.rest(false), isAnswered);
}

/** The same for a lock of one's own: calls back once, when the answer has been handled or is no longer expected. */
export function afterAnswer(answer: `rpc_client_${string}`, callback: () => void, isAnswered = (): boolean => true): void {
  const { handled } = NetworkManager.getDispatch(NetName.DEFAULT);
  const hear = (): void => void (isAnswered() && end());
  const end = (): void => {
    handled.off(answer, hear);
    GlobalSchedule.Instance.unschedule(end);
    callback();
  };
  handled.on(answer, hear);
  GlobalSchedule.Instance.scheduleOnce(end, PATIENCE);
}
