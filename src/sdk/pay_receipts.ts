import { host } from "#host/host";

const STORAGE_KEY = "pay_receipts";

/**
 * Store receipts that the server hasn't confirmed: the player has paid, so they outlive lost connections and restarts.
 * The server confirms them in the order in which one connection has brought them.
 */
export class PayReceipts {
  private sentOn: unknown;
  /** What has gone out on that connection and has no answer yet. */
  private waiting: string[] = [];

  constructor(private readonly send: (receipt: string) => void) {}

  private get kept(): string[] {
    try {
      const list: unknown = JSON.parse(host().storage.get(STORAGE_KEY) ?? "[]");
      return Array.isArray(list) ? list.map(String) : [];
    } catch {
      return [];
    }
  }
  private set kept(list: string[]) {
    if (list.length) host().storage.set(STORAGE_KEY, JSON.stringify(list));
    else host().storage.remove(STORAGE_KEY);
  }

  /**
   * Keeps a receipt, and sends it when the player is in the game on this connection; else `sendAgain` follows.
   * `connection` is any object that a new connection replaces.
   */
  add(receipt: string, connection: unknown): void {
    if (this.kept.includes(receipt)) return;
    this.kept = [...this.kept, receipt];
    // Before the login the server doesn't know whose receipt it is.
    if (this.sentOn === connection) this.sendOne(receipt);
  }

  /** Sends everything that is kept, once for each connection; called when the player has entered the game. */
  sendAgain(connection: unknown): void {
    if (this.sentOn === connection) return;
    this.sentOn = connection;
    this.waiting = [];
    for (const receipt of this.kept) this.sendOne(receipt);
  }

  private sendOne(receipt: string): void {
    this.waiting.push(receipt);
    this.send(receipt);
  }

  /** The server's answer to the oldest receipt on its way; one that it refuses is tried again after a reconnect. */
  answered(confirmed: boolean): void {
    const receipt = this.waiting.shift();
    if (confirmed) this.kept = this.kept.filter((other) => other !== receipt);
  }
}
