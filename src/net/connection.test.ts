import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { c2s, s2c, server } from "./decorators";
import { NetworkManager } from "./network_manager";
import { calls, int, record, schemaText, str, type Send } from "./schema_dsl";
import { setSchemaLoader } from "./schema_text";
import { setSocketFactory, SocketState, type Socket } from "./socket";
import { VersionPto } from "./version_pto";

const Login = record("Login", { uid: str, token: str });
const testCalls = calls("test", {
  rpc_server_test: [900, { login: Login }, { roomPassword: str }, { n: int }],
  rpc_client_test: [901, { n: int }],
  rpc_client_fails: [902],
  rpc_client_unbound: [903],
  rpc_client_update_pto_str: [3, { schema: str }],
});
const schema = schemaText({ test: { testCalls } });

const received: number[] = [];
class TestPto {
  static offset = 100;
  @c2s() static rpc_server_test: Send<typeof testCalls, "rpc_server_test">;
  @s2c<typeof testCalls>() static rpc_client_test(n: number): void {
    received.push(this.offset + n);
  }
  @s2c() static rpc_client_fails(): void {
    throw new Error("handler broke");
  }
}

class FakeSocket implements Socket {
  readyState: number = SocketState.CONNECTING;
  binaryType = "";
  onopen: Socket["onopen"] = null;
  onclose: Socket["onclose"] = null;
  onerror: Socket["onerror"] = null;
  onmessage: Socket["onmessage"] = null;
  sent: Uint8Array[] = [];
  send(bytes: Uint8Array): void {
    this.sent.push(bytes);
  }
  close(): void {
    this.readyState = SocketState.CLOSING;
  }
  open(): void {
    this.readyState = SocketState.OPEN;
    this.onopen?.({});
  }
  end(): void {
    this.readyState = SocketState.CLOSED;
    this.onclose?.({});
  }
  receive(...parts: Uint8Array[]): void {
    this.onmessage?.({ data: new Uint8Array(Buffer.concat(parts)).buffer });
  }
}

let sockets: FakeSocket[];
let lines: string[];
const log = (): string => lines.join("\n");
const pack = (name: string, ...values: unknown[]): Uint8Array => {
  const rpc = NetworkManager.getRpc()!;
  return rpc.pack(rpc.cfg.getPidFromPname(name)!, ...values);
};

beforeEach(() => {
  sockets = [];
  lines = [];
  received.length = 0;
  for (const level of ["log", "warn", "error"] as const)
    vi.spyOn(console, level).mockImplementation((...words) => void lines.push(words.join(" ")));
  setSocketFactory((_url, protocols) => {
    expect(protocols).toEqual(["binary", "base64"]);
    return sockets[sockets.push(new FakeSocket()) - 1]!;
  });
  NetworkManager.initRpc(schema);
});
afterEach(() => {
  NetworkManager.closeNet("default");
  NetworkManager.closeNet("battle");
  setSocketFactory();
  setSchemaLoader();
  vi.restoreAllMocks();
});

function connected(): FakeSocket {
  NetworkManager.getNet("default").connectURL("ws://test");
  sockets.at(-1)!.open();
  return sockets.at(-1)!;
}

test("frames are cut from the stream however it is split, and one bad frame spoils no other", () => {
  const socket = connected();
  const one = pack("rpc_client_test", 1);
  const surplus = new Uint8Array([...pack("rpc_client_test", 2), 9, 9]);
  surplus[0]! += 2;
  const unknown = new Uint8Array([4, 0, 0, 0, 99, 0, 0, 0]);
  socket.receive(one, surplus, unknown, pack("rpc_client_fails"), pack("rpc_client_unbound"), one);
  expect(received).toEqual([101, 102, 101]);
  expect(log()).toContain("unpack fail. invalid pid: 99");
  expect(log()).toContain("[default]unpack fail.");
  expect(log()).toMatch(/\[default\]rpc dispatch error:\nrpc_client_failsError: handler broke/);
  expect(log()).toContain("[default]rpc parse fail. function rpc_client_unbound not implement");

  received.length = 0;
  const stream = Buffer.concat([one, pack("rpc_client_test", 3)]);
  for (const byte of stream) socket.receive(new Uint8Array([byte]));
  expect(received).toEqual([101, 103]);
});

test("a frame that can't hold an id closes the socket, and nothing of it reaches the next one", () => {
  const socket = connected();
  const closed = vi.fn();
  NetworkManager.getNet("default").closeCallback = closed;
  socket.receive(pack("rpc_client_test", 1).subarray(0, 6));
  socket.end();
  const next = connected();
  next.receive(pack("rpc_client_test", 2), new Uint8Array([3, 0, 0, 0, 0, 0, 0]), pack("rpc_client_test", 3));
  expect(received).toEqual([102]);
  expect(next.readyState).toBe(SocketState.CLOSING);
  next.end();
  expect(closed).toHaveBeenCalledTimes(2);
});

test("a call goes out once the socket is open, and its secrets stay out of the log", () => {
  TestPto.rpc_server_test({ uid: "u", token: "t" }, "p", 1);
  const network = NetworkManager.getNet("default");
  network.connectURL("ws://test");
  network.connectURL("ws://test");
  expect(sockets).toHaveLength(1);
  TestPto.rpc_server_test({ uid: "u", token: "t" }, "p", 1);
  expect(log()).toContain("[default]websocket is not opening!");
  sockets[0]!.open();
  TestPto.rpc_server_test({ token: "hush1", uid: "u1" }, "hush2", 5);
  network.send("rpc_server_missing");
  expect(sockets[0]!.sent).toHaveLength(1);
  expect(log()).toContain('[default][C->S] rpc_server_test({"uid":"u1","token":"***"},"***",5) ');
  expect(log()).toContain("[default]There is no rpc_server_missing...");
  expect(log()).not.toContain("hush");
  expect(server.get("rpc_server_test")).toBe(TestPto.rpc_server_test);
});

test("a new schema holds for the very next frame, and for a broken one nothing changes", () => {
  const socket = connected();
  const update = (text: string) => pack("rpc_client_update_pto_str", text);
  const changed = schemaText({ test: { changed: calls("test", { rpc_client_test: [700, { n: int }] }) } });
  const broken = update("nonsense");
  const frames = [broken, pack("rpc_client_test", 1), update(changed)];
  socket.receive(...frames, new Uint8Array([8, 0, 0, 0, 700 & 255, 700 >> 8, 0, 0, 2, 0, 0, 0]));
  expect(received).toEqual([101, 102]);
  expect(log()).not.toContain("function_id");
  expect(VersionPto).toBeDefined();
});

test("closing by name: what stays, and who is told", () => {
  const closed = vi.fn();
  const battle = NetworkManager.getNet("battle");
  battle.closeCallback = closed;
  battle.connectURL("ws://battle");
  NetworkManager.disconnect("battle");
  sockets[0]!.end();
  expect(closed).toHaveBeenCalledExactlyOnceWith(battle, false);
  expect(log()).not.toContain("onClose");
  expect(NetworkManager.getNet("battle")).toBe(battle);

  const first = connected();
  NetworkManager.closeNet("default");
  expect(NetworkManager.getNet("default").conn).toBeUndefined();
  connected().receive(pack("rpc_client_test", 1));
  first.receive(pack("rpc_client_test", 5));
  expect(received).toEqual([101]);
});

test("one name has one handler on a network", () => {
  const declare = (network: string) =>
    class TwicePto {
      @s2c(network) static rpc_client_test(): void {}
    };
  expect(() => declare("default")).toThrow("protocol: rpc_client_test has already bind to function: TwicePto.rpc_client_test");
  expect(() => declare("battle")).not.toThrow();
});

test("the first connection waits for the schema; one that can't be loaded is a connection that failed", async () => {
  vi.resetModules();
  const fresh = await import("./network_manager");
  const text = await import("./schema_text");
  const socket = await import("./socket");
  const opened: string[] = [];
  socket.setSocketFactory((url) => (opened.push(url), new FakeSocket()));
  const network = fresh.NetworkManager.getNet("default");
  const ended = new Promise((done) => (network.closeCallback = done));
  text.setSchemaLoader(() => Promise.reject(new Error("gone")));
  network.connectURL("ws://a");
  expect(await ended).toBe(network);

  text.setSchemaLoader(async () => schema.replaceAll("\n", "\r\n"));
  network.connectURL("ws://b");
  network.disconn();
  network.connectURL("ws://c");
  await vi.waitFor(() => expect(opened).toEqual(["ws://c"]));
});
