import { Connection } from "./connection";
import { RPC } from "./rpc";
import { RPCDispatch } from "./rpc_dispatch";
import { loadSchemaText } from "./schema_text";
import { SocketState } from "./socket";

export const NetName = {
  /** The game server. */
  DEFAULT: "default",
  /** The battle server. */
  BATTLE: "battle",
} as const;

/** `present` is false for news of a socket that this side has closed or replaced since. */
type NetworkCallback = (network: Network, present: boolean) => void;

/** One server that the client talks to by name; it has at most one connection, and callbacks for whoever looks after it. */
export class Network {
  private _conn?: Connection;
  private _openCallback?: NetworkCallback;
  private _closeCallback?: NetworkCallback;
  private _errorCallback?: NetworkCallback;
  /** The address to connect to once the schema is there. */
  private _waiting?: string;

  constructor(
    private readonly _name: string,
    private _dispatch: RPCDispatch | undefined,
  ) {}

  get conn(): Connection | undefined {
    return this._conn;
  }
  get isValid(): boolean {
    return this._conn?.socket?.readyState === SocketState.OPEN;
  }
  set openCallback(callback: NetworkCallback | undefined) {
    this._openCallback = callback;
  }
  set closeCallback(callback: NetworkCallback | undefined) {
    this._closeCallback = callback;
  }
  set errorCallback(callback: NetworkCallback | undefined) {
    this._errorCallback = callback;
  }

  connect(host: string, port: number): void {
    this.connectURL(`ws://${host}:${port}`);
  }

  /** Connects, unless a connection is under way or open. The first call of all loads the schema before. */
  connectURL(url: string): void {
    const rpc = NetworkManager.getRpc();
    if (!rpc) {
      this._waiting = url;
      void this.connectWithSchema(url);
      return;
    }
    if (!this._conn) {
      // The callbacks are looked up when something happens, so that one set later counts too.
      this._conn = new Connection(
        (_, present) => this._openCallback?.(this, present),
        (_, present) => this._closeCallback?.(this, present),
        (_, present) => this._errorCallback?.(this, present),
      );
      this._conn.name = this._name;
      if (this._dispatch) this._conn.dispatch = this._dispatch;
      this._conn.rpc = rpc;
    }
    this._conn.connectURL(url);
  }

  private async connectWithSchema(url: string): Promise<void> {
    let text = "";
    let failure: unknown;
    try {
      text = await loadSchemaText();
      // Another network may have been faster, and the server may have replaced the schema since.
      if (!NetworkManager.getRpc()) NetworkManager.initRpc(text.replaceAll("\r", "").replace(/\n$/, ""));
    } catch (error) {
      failure = error;
    }
    // Given up or connecting elsewhere by now.
    if (this._waiting !== url) return;
    this._waiting = undefined;
    if (!failure) return this.connectURL(url);
    // For those who wait this is a connection that failed.
    console.error(`[${this._name}]the message schema can't be loaded`, failure);
    this._errorCallback?.(this, true);
    this._closeCallback?.(this, true);
  }

  /** Sends a call; without a connection nothing happens. */
  send(name: string, ...values: unknown[]): void {
    this._conn?.call(name, ...values);
  }

  updateRPC(): void {
    const rpc = NetworkManager.getRpc();
    if (this._conn && rpc) this._conn.rpc = rpc;
  }

  /** Closes and drops the connection; callbacks and handlers stay. */
  disconn(): void {
    this._waiting = undefined;
    this._conn?.close();
    this._conn = undefined;
  }

  /** The end of this object; the name's next network takes over its handlers. */
  close(): void {
    this.disconn();
    this._dispatch = undefined;
  }
}

/** The registry of the named networks, of their handlers and of the codec that all of them share. */
export class NetworkManager {
  private static _rpc?: RPC;
  private static readonly _netsMap = new Map<string, Network>();
  private static readonly _dispatchsMap = new Map<string, RPCDispatch>();
  /**
   * Set by who is about to close the default network on purpose; the login controller then clears it and does not
   * reconnect after that one close.
   */
  static cutOff = false;

  /** Builds the shared codec; a text that does not parse fails and leaves the codec in use. */
  static initRpc(text: string): void {
    const rpc = new RPC();
    rpc.initCFG(text);
    this._rpc = rpc;
  }

  /** Replaces the schema for every network, from the next frame on. */
  static updateRPC(text: string): void {
    this.initRpc(text);
    for (const network of this._netsMap.values()) network.updateRPC();
  }

  static getRpc(): RPC | undefined {
    return this._rpc;
  }

  /** The handlers of a name; they outlive its networks. */
  static getDispatch(name: string): RPCDispatch {
    let dispatch = this._dispatchsMap.get(name);
    if (!dispatch) this._dispatchsMap.set(name, (dispatch = new RPCDispatch()));
    return dispatch;
  }

  static getNet(name: string): Network {
    return this._netsMap.get(name) ?? this.newNet(name);
  }

  private static newNet(name: string): Network {
    const network = new Network(name, this.getDispatch(name));
    this._netsMap.set(name, network);
    return network;
  }

  /** Ends the connection of a network, which stays registered with its callbacks. */
  static disconnect(name: string): void {
    this._netsMap.get(name)?.disconn();
  }

  /** Ends a network; the next `getNet` makes a new one without callbacks. */
  static closeNet(name: string): void {
    this._netsMap.get(name)?.close();
    this._netsMap.delete(name);
  }
}
