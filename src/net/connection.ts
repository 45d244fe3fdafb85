import { clock, random } from "#engine/time/time";
import { GameConst } from "#core/settings/game_const";
import { ServerClock } from "#core/time/server_clock";
import { describeArguments } from "./call_log";
import { RPC } from "./rpc";
import type { RPCDispatch } from "./rpc_dispatch";
import { createSocket, SocketState, type Socket } from "./socket";

export enum RPC_LOG_LEVEL {
  None = 0,
  Small = 1,
  Verbose = 2,
}

/** `present` is false for a socket that the connection has closed or replaced since. */
type SocketCallback = (event: unknown, present: boolean) => void;

const KEY_LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
const newKey = (): string => Array.from({ length: 8 }, () => KEY_LETTERS[Math.floor(random() * KEY_LETTERS.length)]).join("");

/**
 * The line of one network: cuts what the server sends into frames, calls the handlers bound to them, and sends the
 * client's calls. Reconnecting is its users' business.
 */
export class Connection {
  private _name = "";
  private _dispatch?: RPCDispatch;
  private _rpc?: RPC;
  private _socket?: Socket;
  /** Tells the sockets of one network apart in the logs. */
  private readonly _unitKeys = new WeakMap<Socket, string>();
  /** Received bytes not yet cut into frames. */
  private _inbuff?: Uint8Array;
  /** Memory of our own behind `_inbuff`, with room for more bytes. */
  private _room?: ArrayBuffer;
  /** When the first call was sent that nothing has followed yet, in milliseconds since the start. */
  private _askedAt?: number;
  private _host = "";
  private _port = 0;
  private _url = "";
  private readonly _logLevel = GameConst.INTERNAL_DEBUG
    ? RPC_LOG_LEVEL.Verbose
    : GameConst.DEBUG
      ? RPC_LOG_LEVEL.Small
      : RPC_LOG_LEVEL.None;

  constructor(
    private readonly _openCallback: SocketCallback,
    private readonly _closeCallback: SocketCallback,
    private readonly _errorCallback: SocketCallback,
  ) {}

  set name(name: string) {
    this._name = name;
  }
  set dispatch(dispatch: RPCDispatch) {
    this._dispatch = dispatch;
  }
  set rpc(rpc: RPC) {
    this._rpc = rpc;
  }
  get socket(): Socket | undefined {
    return this._socket;
  }

  /** Seconds for which the other side has said nothing at all to what was sent. */
  get silence(): number {
    return this._askedAt === undefined ? 0 : (clock.elapsed() - this._askedAt) / 1000;
  }

  connect(host: string, port: number): void {
    this._host = host;
    this._port = port;
    this.connectURL(`ws://${this._host}:${this._port}`);
  }

  /** Opens a socket, unless the connection has one that is not closed yet. */
  connectURL(url: string): void {
    this._url = url;
    if (this._socket && this._socket.readyState !== SocketState.CLOSED) return;
    this._inbuff = undefined;
    this._askedAt = undefined;
    const socket = createSocket(this._url, ["binary", "base64"]);
    socket.binaryType = "arraybuffer";
    socket.onopen = (event) => this.onOpen(event, socket);
    socket.onclose = (event) => this.onClose(event, socket);
    socket.onerror = (event) => this.onError(event, socket);
    // Bytes of an earlier socket must not mix with this one's.
    socket.onmessage = (event) => this._socket === socket && this.onMessage(event);
    this._socket = socket;
    this._unitKeys.set(socket, newKey());
    console.log(this.socketLine("new", socket));
  }

  /** Closes the socket and forgets it; the close callback still follows. */
  close(): void {
    const socket = this._socket;
    this._socket = undefined;
    socket?.close();
  }

  onOpen(event: unknown, socket = this._socket): void {
    console.log(this.socketLine("onOpen", socket));
    this._openCallback(event, socket === this._socket);
  }

  onClose(event: unknown, socket = this._socket): void {
    if (socket && socket === this._socket) console.error(this.socketLine("onClose", socket));
    this._closeCallback(event, socket === this._socket);
  }

  onError(event: unknown, socket = this._socket): void {
    if (socket && socket === this._socket) console.error(this.socketLine("onError", socket));
    this._errorCallback(event, socket === this._socket);
  }

  onMessage(event: { data: ArrayBuffer | string }): void {
    if (typeof event.data === "string") return console.warn(`[${this._name}]a text message is ignored: frames are bytes`);
    ServerClock.catchUp();
    this._askedAt = undefined;
    this.append(new Uint8Array(event.data));
    this.rpcParse();
  }

  private append(bytes: Uint8Array): void {
    const old = this._inbuff;
    if (!old) {
      this._inbuff = bytes;
      return;
    }
    const size = old.length + bytes.length;
    if (old.buffer === this._room && old.byteOffset + size <= this._room.byteLength) {
      this._inbuff = new Uint8Array(this._room, old.byteOffset, size);
    } else {
      // Doubled, so that a long frame in many pieces is not copied again for each of them.
      this._room = new ArrayBuffer(2 * size);
      this._inbuff = new Uint8Array(this._room, 0, size);
      this._inbuff.set(old);
    }
    this._inbuff.set(bytes, old.length);
  }

  /** Dispatches all complete frames of the received bytes; the rest waits for more. */
  rpcParse(): void {
    const bytes = this._inbuff;
    if (!bytes || bytes.length <= RPC.RPC_HEADER_SIZE) return;
    const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
    let pos = 0;
    while (bytes.length - pos >= RPC.RPC_HEADER_SIZE) {
      const body = view.getInt32(pos, true);
      if (body < 4) {
        // No function id fits in, and where the next frame begins is anyone's guess.
        console.error(`[${this._name}]a frame claims a length of ${body}: the connection is closed`);
        this._inbuff = undefined;
        this._socket?.close();
        return;
      }
      const start = pos + RPC.RPC_HEADER_SIZE;
      if (bytes.length - start < body) break;
      pos = start + body;
      this.parseFrame(bytes, start, pos);
    }
    // A handler may have opened another socket, which starts with no bytes.
    if (this._inbuff === bytes) this._inbuff = pos === bytes.length ? undefined : bytes.subarray(pos);
  }

  private parseFrame(bytes: Uint8Array, start: number, end: number): void {
    // Asked for anew each time, since a handler may replace the schema.
    const rpc = this._rpc;
    let call: ReturnType<RPC["unpack"]>;
    try {
      call = rpc?.unpack(bytes, start, end);
    } catch (error) {
      console.error(`[${this._name}]unpack fail.`, error);
      return;
    }
    if (!call) return console.error(`[${this._name}]unpack fail.`);
    const [id, ...values] = call;
    this.doRpcFunc(rpc!.cfg.getPnameFromPid(id)!, ...values);
  }

  doRpcFunc(name: string, ...values: unknown[]): void {
    if (this._logLevel === RPC_LOG_LEVEL.Small || name !== "rpc_client_update_pto_str") this.logCall("S->C", name, values);
    const handle = (): void => this.handle(name, values);
    if (!this._dispatch?.keep?.(name, handle)) handle();
  }

  private handle(name: string, values: readonly unknown[]): void {
    const handler = this._dispatch?.getFunction(name);
    if (!handler) return console.warn(`[${this._name}]rpc parse fail. function ${name} not implement`);
    try {
      handler(...values);
    } catch (error) {
      console.error(`[${this._name}]rpc dispatch error:\n${name}${error instanceof Error ? error.stack : error}`);
    }
    this._dispatch?.handled.emit(name, ...values);
  }

  /** Sends one call. Without an open socket, or for a name that the schema lacks, it is logged and dropped. */
  call(name: string, ...values: unknown[]): void {
    if (this._socket?.readyState !== SocketState.OPEN) return console.error(`[${this._name}]websocket is not opening!`);
    const id = this._rpc?.cfg.getPidFromPname(name);
    if (!id) return console.log(`[${this._name}]There is no ${name}...`);
    this.writeArrayBuffer(this._rpc!.pack(id, ...values));
    this._askedAt ??= clock.elapsed();
    this.logCall("C->S", name, values);
  }

  writeArrayBuffer(bytes: Uint8Array<ArrayBuffer>): void {
    this._socket?.send(bytes);
  }

  private logCall(way: string, name: string, values: readonly unknown[]): void {
    if (this._logLevel === RPC_LOG_LEVEL.None) return;
    const shown = this._logLevel === RPC_LOG_LEVEL.Small ? "..." : describeArguments(this._rpc!.cfg, name, values);
    console.log(`[${this._name}][${way}] ${name}(${shown}) ${clock.now()}`);
  }

  private socketLine(what: string, socket?: Socket): string {
    return `!!! ${this._name} socket ${what} ${(socket && this._unitKeys.get(socket)) ?? ""} `;
  }
}
