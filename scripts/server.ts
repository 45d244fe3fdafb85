/** Starts the local server with what the build made; for `npm start` and for the tests in a browser. */
import "#engine/scene/metadata";
import { join, resolve } from "node:path";

const build = resolve(import.meta.dirname, "../build");

export async function startLocalServer(port: number) {
  const { startServer } = await import("#server/main");
  return startServer({ port, clientDir: join(build, "client") });
}

export type LocalServer = Awaited<ReturnType<typeof startLocalServer>>;
