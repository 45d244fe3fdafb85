import { input } from "#engine/input/input";
import { app } from "#engine/scene/app";
import { SentAgain } from "./sent_again";

/** What a command said, and when. */
interface Sent {
  readonly said: string;
  readonly frame: number;
  readonly entry: number;
}

/**
 * The commands whose answer is still to come. While a slow line shows nothing, the player closes the screen and opens it
 * again; there the button doesn't rest, and what he asks for once more is not to be paid twice.
 */
export class AwaitedCommands {
  /** The newest of each name. */
  private static readonly newest = new Map<string, Sent>();
  /** Who waits for the answer to what was sent in a frame. */
  private static readonly waits = new Set<{ readonly frame: number }>();

  /** From now on somebody waits for the answer to what is sent in this frame, until he calls the returned function. */
  static await(): () => void {
    const wait = { frame: app.frame };
    this.waits.add(wait);
    return () => void this.waits.delete(wait);
  }

  /** Has a command been sent in this frame? */
  static get hasJustSent(): boolean {
    return [...this.newest.values()].some(({ frame }) => frame === app.frame);
  }

  /** Does a press ask again for the very thing that is awaited? What the game sends by itself is always meant. */
  static isRepeated(name: string, values: readonly unknown[]): boolean {
    // Each is counted until its own answer comes, and whoever waits for a sign of life would wait on.
    if (name === "rpc_server_heartbeat") return false;
    const sent = { said: JSON.stringify(values), frame: app.frame, entry: SentAgain.entry };
    const last = this.newest.get(name);
    const isAwaited = !!last && last.frame !== sent.frame && [...this.waits].some(({ frame }) => frame === last.frame);
    if (input.isPressing && isAwaited && last.said === sent.said && last.entry === sent.entry) return true;
    this.newest.set(name, sent);
    return false;
  }
}
