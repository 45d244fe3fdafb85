import { get } from "node:http";
import { expect, onTestFinished, test } from "vitest";
import { WebSocket } from "ws";
import { startServer } from "./main";

test("files, configuration and sockets are only had under a name of this machine", async () => {
  const { port, close } = await startServer({ port: 0, clientDir: import.meta.dirname });
  onTestFinished(close);
  // A 403 alone counts as refused; a 404 would still pass as served.
  const serves = (host: string, path: string): Promise<boolean> =>
    new Promise((done) => get({ host: "127.0.0.1", port, path, headers: { host } }, (answer) => done(answer.resume().statusCode !== 403)));
  const connects = (host: string, origin?: string): Promise<boolean> =>
    new Promise((done) =>
      new WebSocket(`ws://127.0.0.1:${port}/game`, { origin, headers: { host } })
        .on("open", () => done(true))
        .on("error", () => done(false)),
    );
  const names = { localhost: true, "127.0.0.1": true, "[::1]": true, "evil.test": false, "localhost.evil.test": false };
  for (const [name, answered] of Object.entries(names)) {
    const host = `${name}:${port}`;
    // The last way adds an Origin of the same name, as a page loaded from that host would.
    const ways = [serves(host, "/main.ts"), serves(host, "/client_info"), connects(host), connects(host, `http://${host}`)];
    expect(await Promise.all(ways), name).toEqual(ways.map(() => answered));
  }
});
