import { SocketState, type Socket, type SocketFactory } from "#net/socket";
import type { GameServer } from "./game_server";
import type { Line } from "./session";

/** What is on its way between the clients and the server of this process, in order. */
const travelling: (() => void)[] = [];

function soon(deliver: () => void): void {
  if (travelling.push(deliver) === 1) queueMicrotask(flush);
}

let delivering = false;

/** Delivers everything that is on its way, answers included; for tests that don't wait for promises. */
export function flush(): void {
  if (delivering) return;
  delivering = true;
  for (let deliver = travelling.shift(); deliver; deliver = travelling.shift()) {
    try {
      deliver();
    } catch (error) {
      // As with a real socket, a listener's mistake is an uncaught error and stops nothing else.
      queueMicrotask(() => {
        throw error;
      });
    }
  }
  delivering = false;
}

/** A socket to a server in the same process. Messages arrive as on a real line: one by one, never inside `send`. */
class LocalSocket implements Socket {
  readyState: number = SocketState.CONNECTING;
  binaryType = "arraybuffer";
  onopen: Socket["onopen"] = null;
  onclose: Socket["onclose"] = null;
  onerror: Socket["onerror"] = null;
  onmessage: Socket["onmessage"] = null;
  private line?: Line;

  constructor(server: GameServer, url: string) {
    const { protocol, pathname } = new URL(url);
    if (!/^wss?:$/.test(protocol)) throw new SyntaxError(`"${url}" is no address of a socket`);
    soon(() => {
      if (this.readyState !== SocketState.CONNECTING) return;
      this.readyState = SocketState.OPEN;
      this.line = server.open(pathname, {
        send: (bytes) => soon(() => this.readyState === SocketState.OPEN && this.onmessage?.({ data: bytes.buffer })),
        close: () => this.end(),
      });
      this.onopen?.({ target: this });
    });
  }

  send(bytes: Uint8Array<ArrayBuffer>): void {
    if (this.readyState === SocketState.OPEN) soon(() => this.line?.receive(bytes));
  }

  close(): void {
    if (this.readyState > SocketState.OPEN) return;
    this.readyState = SocketState.CLOSING;
    this.line?.close();
    this.end();
  }

  private ended = false;
  private end(): void {
    if (this.ended) return;
    this.ended = true;
    // Behind what was sent before.
    soon(() => {
      this.readyState = SocketState.CLOSED;
      this.onclose?.({ target: this });
    });
  }
}

/** Connects a client of this process to a server of this process: `setSocketFactory(connectLocal(server))`. */
export const connectLocal =
  (server: GameServer): SocketFactory =>
  (url) =>
    new LocalSocket(server, url);
