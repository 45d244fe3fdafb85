import type { RewardEntry } from "./records";

/**
 * What the player was given while the line was down, or by a request whose answer was lost with it. No message tells of
 * it any more, but the full lists that follow an entry hold more than those before: who takes one over names the rest.
 */
export class MissedRewards {
  private static gained?: Map<number, number>;

  /** The game is about to be entered again. */
  static watch(): void {
    this.gained ??= new Map();
  }

  /** An item, or what stands for a general, a horse or a treasure. */
  static add(id: number, amount = 1): void {
    this.gained?.set(id, (this.gained.get(id) ?? 0) + amount);
  }

  /** Ends the watch. */
  static take(): RewardEntry[] {
    const gained = [...(this.gained ?? [])].map(([id, amount]) => ({ id, amount }));
    this.gained = undefined;
    return gained;
  }
}
