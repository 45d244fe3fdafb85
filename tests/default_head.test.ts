/*
 * Starts the local server, fetches the path of `UrlConfig.headUrl` from it instead of from that
 * URL's own host, and expects a PNG picture.
 */
import { expect, test } from "vitest";
import { startLocalServer } from "../scripts/server";
import { UrlConfig } from "#core/catalogues/url_config";

test("the local server has the head of players without one", async () => {
  const server = await startLocalServer(0);
  try {
    const answer = await fetch(`http://127.0.0.1:${server.port}${new URL(UrlConfig.headUrl).pathname}`);
    expect([answer.status, answer.headers.get("content-type")]).toEqual([200, "image/png"]);
  } finally {
    await server.close();
  }
});
