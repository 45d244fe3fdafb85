/** What the network needs of a WebSocket that carries bytes; the browser's own fits, and so does a server inside a test. */
export interface Socket {
  readonly readyState: number;
  binaryType: string;
  onopen: ((event: any) => void) | null;
  onclose: ((event: any) => void) | null;
  onerror: ((event: any) => void) | null;
  onmessage: ((event: any) => void) | null;
  send(bytes: Uint8Array<ArrayBuffer>): void;
  close(): void;
}

export enum SocketState {
  CONNECTING = 0,
  OPEN = 1,
  CLOSING = 2,
  CLOSED = 3,
}

export type SocketFactory = (url: string, protocols: string[]) => Socket;

const platformSocket: SocketFactory = (url, protocols) => new WebSocket(url, protocols);
let factory = platformSocket;

/** Replaces the way to open sockets (mini games, tests); without an argument the platform's WebSocket comes back. */
export function setSocketFactory(next: SocketFactory = platformSocket): void {
  factory = next;
}

export const createSocket: SocketFactory = (url, protocols) => factory(url, protocols);
