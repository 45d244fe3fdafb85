/*
 * Tests the server from three sides: a client in the same process over `connectLocal`, a bare line
 * fed with packed bytes, and a real port with HTTP and WebSocket. The first two use a small
 * counting feature in place of the features on disk; the last loads the real ones. The client's
 * default network is shared by the tests, so the teardown closes it and resets the socket factory
 * and the time source.
 */
import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { EventManager } from "#core/events/event_manager";
import { setTimeSource } from "#engine/time/time";
import { NetworkManager } from "#net/network_manager";
import { calls, int, schemaText, str } from "#net/schema_dsl";
import * as netSchema from "#net/schema";
import { setSocketFactory, type Socket } from "#net/socket";
import { VersionPto } from "#net/version_pto";
import { feature } from "./feature";
import { GameServer } from "./game_server";
import { connectLocal, flush } from "./local";
import { startServer } from "./main";
import version from "./features/login/version";

const countCalls = calls("count", {
  rpc_server_count_login: [800, { account: str }],
  rpc_server_count_add: [801, { n: int }],
  rpc_client_count: [802, { total: int }],
  rpc_client_count_day: [803],
});
const counter = feature({
  name: "count",
  calls: countCalls,
  state: () => ({ total: 0 }),
  handlers: {
    rpc_server_count_login(session, account) {
      session.login(account);
      session.enter();
    },
    rpc_server_count_add(session, n) {
      session.state.total += n;
      // The answer waits for a later `step`, and the total is read then, not when the call
      // arrives.
      session.server.after(2, () => session.send.rpc_client_count(session.state.total));
    },
  },
  // Entering tells the total at once, which is how the first test sees that a reconnect kept it.
  onEnter: (session) => session.send.rpc_client_count(session.state.total),
  onDay: (session) => session.send.rpc_client_count_day(),
});

const heard: unknown[] = [];
for (const name of ["rpc_client_count", "rpc_client_count_day"]) {
  // Bound once for the whole file, so `heard` must stay the same array: it is emptied in place and
  // never replaced.
  NetworkManager.getDispatch("default").bind(name, (...values) => heard.push(name === "rpc_client_count" ? values[0] : "day"));
}

let elapsed = 0;
beforeEach(() => {
  heard.length = 0;
  for (const level of ["log", "warn", "error"] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  NetworkManager.closeNet("default");
  // Delivers the close that is still on its way before the factory and the clock are reset.
  flush();
  setSocketFactory();
  setTimeSource();
  vi.restoreAllMocks();
});

test("a client in the same process plays through the real codec, and a reconnect finds its state again", () => {
  // Time stands still unless the test raises `elapsed`.
  setTimeSource({ now: () => 1e12 + elapsed, elapsed: () => elapsed, random: () => 0.5 });
  const schema = schemaText({ net: netSchema, test: { countCalls } });
  const server = new GameServer(schema, [counter, version]);
  NetworkManager.initRpc(schema);
  setSocketFactory(connectLocal(server));
  const network = NetworkManager.getNet("default");
  const events: string[] = [];
  network.openCallback = () => events.push("open");
  network.closeCallback = () => events.push("close");
  const enter = (): void => {
    network.connectURL("ws://local/game");
    // A `LocalSocket` opens only when its delivery runs, and drops what is sent before that. The
    // second flush carries the login and its answers.
    flush();
    network.send("rpc_server_count_login", "liu");
    flush();
  };
  enter();
  network.send("rpc_server_count_add", 5);
  flush();
  // The 0 comes from `onEnter`; the 5 is still waiting for its time.
  expect(heard).toEqual([0]);
  // Moves the clock far enough for the `after(2, …)` of the handler, which the next `step` then
  // runs.
  elapsed += 2000;
  server.step();
  flush();
  expect(heard.splice(0)).toEqual([0, 5]);

  server.control.drop("liu");
  flush();
  expect(events).toEqual(["open", "close"]);
  enter();
  server.control.nextDay();
  server.control.push("liu", "rpc_client_count", 77);
  server.control.refuse("rpc_server_count_add", ["rpc_client_count", -1]);
  network.send("rpc_server_count_add", 5);
  flush();
  server.control.silent(true);
  // Must not be heard: a silent server sends nothing, so 78 is missing below.
  server.control.push("liu", "rpc_client_count", 78);
  flush();
  // 5 is the kept total on entering again, "day" comes from `nextDay`, 77 from the push, and -1 is
  // the refusal in place of a new total.
  expect(heard).toEqual([5, "day", 77, -1]);

  EventManager.Instance.init();
  const replied = vi.fn();
  EventManager.Instance.on("rpc_client_version_return", replied);
  // Silence holds for the whole server, so the version reply would be lost as well.
  server.control.silent(false);
  VersionPto.rpc_server_version("3.6.2", "1.0.0", "NULL", "internal");
  flush();
  expect(replied.mock.lastCall![0]).toBe(1);
});

test("a feature that fails costs only its own answer, and a line that was closed is heard no more", () => {
  // Stands first in the list of features, so the counter's answer shows that the hooks go on after
  // one has thrown.
  const broken = feature({ name: "broken", calls: countCalls, handlers: {}, onEnter: () => void JSON.parse("") });
  const server = new GameServer(schemaText({ net: netSchema, test: { countCalls } }), [broken, counter]);
  const sent: unknown[] = [];
  // Unpacking starts at 4, behind the length that leads the frame.
  const line = server.open("/game", { send: (bytes) => sent.push(server.rpc.unpack(bytes, 4)), close() {} });
  line.receive(server.rpc.pack(800, "liu"));
  // The id comes first, then the values: 802 is `rpc_client_count`, with a total of 0.
  expect(sent).toEqual([[802, 0]]);
  line.close();
  line.receive(server.rpc.pack(801, 5));
  // The account outlives its line, so its state can still be read; 5 here would mean that the
  // closed line was heard.
  expect(server.playerOf("liu").of(counter).total).toBe(0);
});

test("over HTTP: files stay inside their folder, and neither the control nor the game is for pages from elsewhere", async () => {
  const folder = await mkdtemp(join(tmpdir(), "server-"));
  await writeFile(join(folder, "index.html"), "hello");
  const server = await startServer({ port: 0, clientDir: folder });
  try {
    // `fetch` would resolve the dots in a path before sending it; `request` sends the path as
    // written.
    const get = (path: string, headers = {}): Promise<number> =>
      new Promise((done, fail) => {
        request({ port: server.port, path, headers }, (response) => done(response.resume().statusCode!))
          .on("error", fail)
          .end();
      });
    const url = `http://127.0.0.1:${server.port}`;
    expect(await (await fetch(url)).text()).toBe("hello");
    // The plain dots are resolved by `new URL` in the server, which leaves `/etc/passwd` below the
    // folder, where no such file exists. The `%2f` ones survive that and lead out once decoded.
    // `%00` decodes to a null character, and `%zz` can't be decoded at all.
    for (const path of ["/../../../../etc/passwd", "/assets/..%2f..%2f..%2fetc/passwd", "/%00", "/%zz"]) expect(await get(path)).toBe(404);

    const control = (type: string) =>
      fetch(`${url}/control`, { method: "POST", headers: { "content-type": type }, body: '{"do":"maintenance","with":[true]}' });
    // Web pages may send `text/plain` to another origin without asking first, but not
    // `application/json`.
    expect((await control("text/plain")).status).toBe(415);
    expect(await get("/control", { host: "evil.test" })).toBe(403);
    expect((await control("application/json")).status).toBe(200);
    // The query is no part of the path that `answerService` matches, and `internal` may be any
    // single folder name.
    const config = (await (await fetch(`${url}/configs/internal/config.json?v=1`)).json()) as {
      isMaintenance: boolean;
      gServerList: { url: string }[];
    };
    expect(config.isMaintenance).toBe(true);

    const connects = (origin: string): Promise<boolean> =>
      new Promise((done) =>
        new WebSocket(config.gServerList[0]!.url, { origin }).on("open", () => done(true)).on("error", () => done(false)),
      );
    // `localhost.evil.test` would slip through a check of the beginning alone, and "null" is what
    // browsers send for pages without an origin of their own. The last one is the server's own
    // address.
    expect(await Promise.all(["https://evil.test", "http://localhost.evil.test", "null", url].map(connects))).toEqual([
      false,
      false,
      false,
      true,
    ]);

    // The client must use the schema of this very server, or the ids of the calls might not agree.
    NetworkManager.initRpc(server.game.schema);
    setSocketFactory((address, protocols) => new WebSocket(address, protocols) as Socket);
    const opened = new Promise((done) => (NetworkManager.getNet("default").openCallback = done));
    NetworkManager.getNet("default").connectURL(config.gServerList[0]!.url);
    await opened;
    EventManager.Instance.init();
    // Listens before the request goes out, and resolves with the first value of the reply.
    const reply = new Promise((done) => EventManager.Instance.on("rpc_client_version_return", done));
    VersionPto.rpc_server_version("3.6.2", "1.0.0", "NULL", "internal");
    expect(await reply).toBe(1);
  } finally {
    // Runs after a failed expectation too, so that no port, timer or folder is left behind.
    await server.close();
    await rm(folder, { recursive: true });
  }
});
