import { AwaitedCommands } from "#core/data/awaited_commands";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ServerClock } from "#core/time/server_clock";
import { ViewManager } from "#core/views/view_manager";
import type { Button } from "#engine/input/button";
import { tapGuard } from "#engine/input/tap_guard";
import { clock } from "#engine/time/time";
import { NetName, NetworkManager } from "./network_manager";

/** Seconds after which the server is asked for a sign of life. */
export const PATIENCE = 5;
/** Seconds for what belongs to an answer and may come behind it, such as the notice of what was drawn, which opens its result. */
const BEHIND = 0.1;
const SIGN_OF_LIFE = "rpc_client_heartbeat";

/**
 * Lets the button of a request rest until the answer has been handled, or until it is clear that none will come, so that a
 * double tap presses it only once: `awaitAnswer(this.btnUse, "rpc_client_item_use")`. On a quick line the answer comes between
 * the two taps, and the second would buy again, or press what lies there now. Where the answer is a state that also comes for
 * other reasons, `isAnswered` tells whether this one was it. What the answer opens may still have to load: until it shows, the
 * button rests, too.
 */
export function awaitAnswer(button: Button, answer: `rpc_client_${string}`, isAnswered?: () => boolean): void {
  button.rest(true);
  const tap = tapGuard.lastTap;
  const wake = (): void => {
    tapGuard.targetChanged(tap);
    if (button.isValid) button.rest(false);
  };
  const views = ViewManager.Instance;
  // No view is awaited yet if the answer comes before what opens one.
  const restAgain = (): void => {
    if (!views.isAwaiting || !button.isValid || !button.interactable) return;
    button.rest(true);
    views.whenShown(wake);
  };
  const answered = (): void => {
    views.whenShown(wake);
    GlobalSchedule.Instance.scheduleOnce(restAgain, BEHIND);
  };
  afterAnswer(answer, answered, isAnswered);
}

/** The same for what is raised step by step: there each tap counts, however quickly it follows the last. */
export function awaitStep(button: Button, answer: `rpc_client_${string}`): void {
  button.rest(true);
  const tap = tapGuard.lastTap;
  afterAnswer(answer, () => {
    tapGuard.answered(tap);
    if (button.isValid) button.rest(false);
  });
}

/** The same for a lock of one's own: calls back once, when the answer has been handled or is no longer expected. */
export function afterAnswer(answer: `rpc_client_${string}`, callback: () => void, isAnswered = (): boolean => true): void {
  const { handled } = NetworkManager.getDispatch(NetName.DEFAULT);
  const stopAwaiting = AwaitedCommands.await();
  let callOff = (): void => {};
  const hear = (): void => void (isAnswered() && end());
  const doubt = (): void => void (callOff = afterSignOfLife(end));
  const end = (): void => {
    handled.off(answer, hear);
    callOff();
    GlobalSchedule.Instance.unschedule(doubt);
    stopAwaiting();
    callback();
  };
  handled.on(answer, hear);
  GlobalSchedule.Instance.scheduleOnce(doubt, PATIENCE);
}

/**
 * Asks the server for a sign of life, and calls back when it comes: the line may only be slow, but the server answers in
 * order, so what has had no answer by then will have none. The returned function calls it off.
 */
export function afterSignOfLife(callback: () => void): () => void {
  const { handled } = NetworkManager.getDispatch(NetName.DEFAULT);
  const askedAt = clock.elapsed();
  const callOff = (): void => handled.off(SIGN_OF_LIFE, hear);
  const hear = (): void => {
    // An answer to an earlier question of this kind says nothing of what was sent since.
    if (ServerClock.answeredBeat < askedAt) return;
    callOff();
    callback();
  };
  handled.on(SIGN_OF_LIFE, hear);
  EventManager.Instance.emit(EventConfig.ANSWER_OVERDUE);
  return callOff;
}

/**
 * Covers the screen while what has just been sent is under way, where no button can rest. On a slow line nothing else shows that
 * the tap was heard, and what the answer opens would come over whatever the player does by then.
 */
export function coverUntilPassed(callback = (): void => {}): void {
  const views = ViewManager.Instance;
  views.showWaittingView();
  afterSignOfLife(() => {
    callback();
    views.whenShown(() => views.closeWaittingView());
  });
}
