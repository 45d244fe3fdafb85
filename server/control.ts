import type { GameServer } from "./game_server";

/** What a test can make the server do; the same names work over HTTP: POST /control {"do": "drop", "with": ["account"]}. */
export class Control {
  constructor(private readonly server: GameServer) {}

  /** Answers a request with a fixed call from now on, `refuse("rpc_server_a", ["rpc_client_a", 0])`; without one, normally again. */
  refuse(call: string, answer?: readonly [name: string, ...values: unknown[]]): void {
    if (answer) this.server.refusals.set(call, answer);
    else this.server.refusals.delete(call);
  }

  /** Accepts lines and requests and says nothing. */
  silent(on: boolean): void {
    this.server.isSilent = on;
  }

  /** Cuts all lines, or those of one account. */
  drop(account?: string): void {
    for (const line of this.server.linesOf(account)) line.close();
  }

  nextDay(): void {
    this.server.nextDay();
  }

  /** Runs a line of the debug console for an account: `command("liu", "phase dungeon play")`, `command("liu", "time 23:54 7")`. */
  command(account: string, text: string): void {
    const problem = this.server.command(this.server.lineOf(account)?.player ?? this.server.playerOf(account), text);
    if (problem) throw new Error(`"${text}": ${problem}`);
  }

  push(account: string, call: string, ...values: unknown[]): void {
    const line = this.server.lineOf(account);
    if (!line) throw new Error(`"${account}" is not connected`);
    line.send(call, values);
  }

  /** What the client's configuration says. */
  maintenance(on: boolean): void {
    this.server.isMaintenance = on;
  }

  /** Tells everyone why, and cuts the lines. */
  kick(reason: string, code = -8): void {
    for (const line of this.server.linesOf()) {
      if (line.network === "default") line.send("rpc_client_close_reason", [code, JSON.stringify([reason]), ""]);
      line.close();
    }
  }
}
