import { clock } from "#engine/time/time";

/** Seconds that the tick may lag behind on a slow device. */
const MOST_LAG = 2;
/** Milliseconds after which a heartbeat has no answer to expect: its line counts as dead by then. */
const MOST_DELAY = 10_000;

/**
 * The time of the game server, as the whole game reads it. `TarnGame` shows the same values as its own statics; code
 * that only wants to know the time imports this class and not the game.
 */
export class ServerClock {
  /** Seconds since 1970-01-01 UTC; 0 until the first heartbeat reply (see `withClock`). Only the main component writes it, `catchUp`, and the day change. */
  static serverTime = 0;
  /** The time carried by the last heartbeat reply, 0 before it. Only the main component writes it. */
  static sendHeartBeatTime = 0;
  /** When that reply came, in milliseconds since the start. */
  static heardAt = 0;
  /** Days since the server opened, 0 until the login says. Only the first-login message and the day change write it. */
  static worldDay = 0;

  /** When the heartbeats whose replies are still to come were sent, in milliseconds since the start. */
  private static beats: number[] = [];
  /** When the heartbeat was sent that the last reply was for: on a slow line several are on their way. */
  static answeredBeat = Infinity;

  static beatSent(): void {
    const now = clock.elapsed();
    this.beats = [...this.beats.filter((at) => now - at < MOST_DELAY), now];
  }

  static beatAnswered(): void {
    this.answeredBeat = this.beats.shift() ?? Infinity;
  }

  /** A heartbeat is on its way. */
  static get awaitsBeat(): boolean {
    return clock.elapsed() - (this.beats.at(-1) ?? -Infinity) < MOST_DELAY;
  }

  /** What was sent on a former line gets no answer. */
  static forgetBeats(): void {
    this.beats = [];
  }

  /** The server's time by the last reply and the real seconds since. */
  static get reckoned(): number {
    return this.sendHeartBeatTime + Math.floor((clock.elapsed() - this.heardAt) / 1000);
  }

  /** Called with each message: they also arrive in the background, where nothing ticks, and much of them is judged by the time. */
  static catchUp(): void {
    if (this.serverTime && this.reckoned > this.serverTime + MOST_LAG) this.serverTime = this.reckoned;
  }
}
