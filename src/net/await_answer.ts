import { GlobalSchedule } from "#core/time/global_schedule";
import type { Button } from "#engine/input/button";
import { NetName, NetworkManager } from "./network_manager";

/** Seconds after which an answer is no longer expected. */
export const PATIENCE = 5;

/**
 * Lets the button of a request rest until the answer has been handled, or for a few seconds without one, so that a second
 * tap doesn't send it again: `awaitAnswer(this.btnUse, "rpc_client_item_use")`.
 */
export function awaitAnswer(button: Button, answer: `rpc_client_${string}`, network: string = NetName.DEFAULT): void {
  button.rest(true);
  afterAnswer(answer, () => button.isValid && button.rest(false), network);
}

/** The same for a lock of one's own: calls back once, when the answer has been handled or is no longer expected. */
export function afterAnswer(answer: `rpc_client_${string}`, callback: () => void, network: string = NetName.DEFAULT): void {
  const { handled } = NetworkManager.getDispatch(network);
  const end = (): void => {
    handled.off(answer, end);
    GlobalSchedule.Instance.unschedule(end);
    callback();
  };
  handled.on(answer, end);
  GlobalSchedule.Instance.scheduleOnce(end, PATIENCE);
}
