import { ViewConfig } from "#core/catalogues/view_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { GlobalSchedule } from "#core/time/global_schedule";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { afterSignOfLife } from "#net/await_answer";

/** How far a forging, or the comprehending of talents, has come. */
export enum DrawState {
  WAIT = 0,
  /** Asked for; a movement goes on until the results are there. */
  CLICK = 1,
  /** The results are there, and the movement comes to its end. */
  QUALITY = 2,
  /** Revealed; the player decides. */
  END = 3,
  SELL = 4,
  CHANGE = 5,
}

/** The protocol class whose draws are led. */
export interface Draws<Result> {
  state: DrawState;
  /** It goes on by itself. */
  isRepeat: boolean;
  /** The result is worth stopping for. */
  autoTrue(result: Result): boolean;
}

/** What the screens hear. */
export interface DrawEvents {
  /** Other results wait; "sell" after a sale, "late" when nobody waited for them any more. */
  results: string;
  /** A sale has left no result. */
  sold: string;
  /** A result was put to use. */
  changed: string;
  /** The next draw may be asked for; true after the last result was put to use. */
  free: string;
  /** Drawing by itself has ended. */
  stopped: string;
}

export interface Terms {
  item: number;
  count: number;
  speed: number;
}

/** Seconds; after the last the server is asked whether an answer is still to come. */
const [BEFORE_SALE, BEFORE_NEXT, PATIENCE] = [0.1, 1.3, 6];

const emit = (event: string, ...values: unknown[]): void => void EventManager.Instance.emit(event, ...values);
const lineIsDown = (): boolean => ViewManager.Instance.isOpen(ViewConfig.RECONNECT_VIEW.viewName);

/**
 * Leads a draw from the request to the player's decision, and round again while that goes on by itself. One step at most is
 * due at any time, and every request has a deadline: so no two rounds overlap and none sticks.
 */
export abstract class DrawFlow<Result extends { index: number }> {
  protected speed = 1;
  private due?: () => void;
  private callOff = (): void => {};
  /** The sale that was asked for last is not the player's. */
  protected sellsAll = false;
  /** Results wait of which the server has yet to say what they are. */
  private isIncomplete = false;

  constructor(
    private readonly draws: Draws<Result>,
    private readonly events: DrawEvents,
  ) {}

  /** The results that wait. */
  protected abstract results: Result[];
  /** The server has said what this result is. */
  protected abstract isKnown(result: Result): boolean;
  /** What a draw costs, how many are made at once, and how fast; nothing when none may begin. */
  protected abstract terms(auto: boolean): Terms | undefined;
  protected abstract ask(count: number): void;
  /** The movement while the results are awaited; `conclude` ends it. */
  protected abstract move(): void;
  protected abstract sell(indices: number[]): void;
  protected abstract sellUnconditionally(indices: number[]): void;
  /** A result is worth stopping for. */
  protected abstract pause(): void;
  /** Shows the results to the player, if nothing else has the attention. */
  protected abstract offer(): void;
  protected trace(_step: string): void {}

  /** Begins a draw; true when it has begun, false when it can't, nothing while another one runs. */
  begin(auto: boolean): boolean | undefined {
    this.trace("clickBox: ");
    if (this.draws.state !== DrawState.WAIT) return undefined;
    const terms = this.terms(auto);
    if (!terms) return false;
    const { item, count: wanted, speed } = terms;
    const count = Math.min(wanted, ItemPto.getItemCounts(item) || wanted);
    const offersWay = !GameConst.IS_IN_BATTLE && !GameConst.IS_HOT_UPATE && !GameConst.IS_SYS_GUIDING;
    if (!ItemPto.checkItemEnough(item, count, offersWay)) return false;
    this.speed = speed;
    this.awaitAnswer(DrawState.CLICK);
    this.move();
    this.ask(count);
    return true;
  }

  /** A sale or a swap is about to be asked for. */
  decide(state: DrawState.SELL | DrawState.CHANGE): void {
    this.sellsAll = false;
    this.awaitAnswer(state);
  }

  /** The server has said which results wait. */
  onResults(): void {
    const { state, isRepeat } = this.draws;
    const isEmpty = !this.results.length;
    this.isIncomplete = !this.results.every((result) => this.isKnown(result));
    if (state === DrawState.CLICK) {
      if (isEmpty || this.isIncomplete) return;
      this.draws.state = DrawState.QUALITY;
      this.stopWatching();
      if (isRepeat) this.sellFailing();
    } else if (state === DrawState.SELL) this.afterSale();
    else if (state === DrawState.CHANGE) this.afterSwap();
    else if (state === DrawState.WAIT) this.redraw("late");
    // They were decided on elsewhere while the line was down.
    else if (isEmpty) {
      this.enter(DrawState.WAIT);
      this.redraw();
    }
  }

  /** The server has said what something new is, perhaps after naming it among the results. */
  onRecord(): void {
    const { state } = this.draws;
    if (this.isIncomplete && (state === DrawState.CLICK || state === DrawState.WAIT)) this.onResults();
  }

  /** The request was refused or lost: the player has the say again. */
  giveUp(): void {
    this.enter(DrawState.WAIT);
    this.stop();
    this.redraw();
  }

  /** The server has sent its results again. What is still awaited was lost with the line. */
  gameReconnect(): void {
    this.trace("gameReconnect: ");
    const { state, isRepeat } = this.draws;
    if (state === DrawState.SELL || state === DrawState.CHANGE) return;
    if (state === DrawState.END) this.redraw();
    else if (!isRepeat) {
      if (state === DrawState.CLICK) this.giveUp();
    } else if (this.results.length) {
      this.sellFailing();
      this.conclude();
    } else {
      this.enter(DrawState.WAIT);
      this.next();
    }
  }

  /** The movement has ended, and the results are there to be decided on. */
  conclude(): void {
    this.enter(DrawState.END);
    this.trace("actionEnd: ");
    const { isRepeat } = this.draws;
    if (isRepeat && !this.results.some((result) => this.draws.autoTrue(result))) this.after(BEFORE_SALE, () => this.sellAll());
    else {
      if (isRepeat) this.pause();
      this.offer();
    }
    emit(this.events.results);
  }

  protected afterSale(): void {
    this.enter(DrawState.WAIT);
    const isEmpty = !this.results.length;
    if (isEmpty) emit(this.events.sold);
    // After a refused sale the next draw can't begin, which ends them; a reconnect meanwhile sells again.
    if (this.draws.isRepeat && (isEmpty || this.sellsAll)) this.after(BEFORE_NEXT, () => this.next());
    else if (isEmpty) emit(this.events.free);
    emit(this.events.results, "sell");
  }

  private afterSwap(): void {
    this.enter(DrawState.WAIT);
    emit(this.events.changed);
    if (this.results.length) return;
    if (this.draws.isRepeat) this.next();
    else emit(this.events.free, true);
  }

  protected next(): void {
    if (this.draws.isRepeat && (this.results.length || !this.begin(true))) this.stop();
  }

  /** Ends drawing by itself. What waits is left to the player. */
  stop(): void {
    if (!this.draws.isRepeat) return;
    this.draws.isRepeat = false;
    emit(this.events.stopped);
  }

  /** Where some results are worth keeping, the others go at once. */
  private sellFailing(): void {
    const { results } = this;
    this.trace(`autoSell length:${results.length}, stat: `);
    const kept = results.filter((result) => this.draws.autoTrue(result));
    if (!kept.length) return;
    this.results = kept;
    this.sellUnconditionally(results.filter((result) => !kept.includes(result)).map(({ index }) => index));
  }

  private sellAll(): void {
    if (!this.draws.isRepeat) return;
    this.sell(this.results.map(({ index }) => index));
    this.sellsAll = true;
  }

  /** What the former state waited for is void. */
  protected enter(state: DrawState): void {
    this.draws.state = state;
    if (this.due) GlobalSchedule.Instance.unschedule(this.due);
    this.stopWatching();
  }

  private awaitAnswer(state: DrawState): void {
    this.enter(state);
    GlobalSchedule.Instance.scheduleOnce(this.watchAnswer, PATIENCE);
  }

  /** While the line is down no answer can come: `gameReconnect` goes on then. */
  private readonly watchAnswer = (): void => {
    this.callOff = afterSignOfLife(() => {
      if (lineIsDown()) GlobalSchedule.Instance.scheduleOnce(this.watchAnswer, PATIENCE);
      else this.giveUp();
    });
  };

  private stopWatching(): void {
    GlobalSchedule.Instance.unschedule(this.watchAnswer);
    this.callOff();
  }

  protected after(seconds: number, step: () => void): void {
    if (this.due) GlobalSchedule.Instance.unschedule(this.due);
    GlobalSchedule.Instance.scheduleOnce((this.due = step), seconds);
  }

  private redraw(reason?: "late"): void {
    emit(this.events.results, reason);
    emit(this.events.free);
  }
}
