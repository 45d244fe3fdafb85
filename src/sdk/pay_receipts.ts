import { KeptList } from "#core/data/kept_list";

/**
 * Store receipts that the server hasn't confirmed: the player has paid, so they outlive lost connections and restarts, and
 * wait until the one who paid is in the game. The server confirms them in the order in which one connection has brought them.
 */
export class PayReceipts {
  private readonly kept = new KeptList<string>("pay_receipts");
  /** Who is in the game, and on which connection. */
  private player = 0;
  private sentOn: unknown;
  /** What has gone out on that connection and has no answer yet. */
  private waiting: string[] = [];

  constructor(private readonly send: (receipt: string) => void) {}

  /**
   * Keeps a receipt, and sends it when its player is in the game on this connection; else `sendAgain` follows.
   * `connection` is any object that a new connection replaces.
   */
  add(receipt: string, player: number, connection: unknown): void {
    const kept = this.kept.of(player);
    if (kept.includes(receipt)) return;
    this.kept.set(player, [...kept, receipt]);
    // Before the login the server doesn't know whose receipt it is.
    if (player === this.player && connection === this.sentOn) this.sendOne(receipt);
  }

  /** Sends everything that is kept for a player, once for each connection; called when the player has entered the game. */
  sendAgain(player: number, connection: unknown): void {
    if (this.sentOn === connection) return;
    this.player = player;
    this.sentOn = connection;
    this.waiting = [];
    for (const receipt of this.kept.of(player)) this.sendOne(receipt);
  }

  private sendOne(receipt: string): void {
    this.waiting.push(receipt);
    this.send(receipt);
  }

  /** The server's answer to the oldest receipt on its way; one that it refuses is tried again after a reconnect. */
  answered(confirmed: boolean): void {
    const receipt = this.waiting.shift();
    if (!confirmed) return;
    const rest = this.kept.of(this.player).filter((other) => other !== receipt);
    this.kept.set(this.player, rest);
  }
}
