/*
 * Puts HTTP and WebSocket traffic on one port in front of a single `GameServer`. A request passes
 * the host check, then control, then the small services, and ends at the static files. A socket
 * becomes a line of the game, and a timer moves the game on until `close`.
 */
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { WebSocketServer } from "ws";
import { answerControl, answerService, isForThisMachine, mayConnect } from "./http";
import { loadGameServer } from "./load";
import { sendFile } from "./static";

export interface ServerOptions {
  /** 0 takes a free one. */
  port: number;
  /** The built client, code and content. */
  clientDir: string;
}

/** Starts the whole other side of the wire on one port of this machine: files, configuration, game and battle server. */
export async function startServer({ port, clientDir }: ServerOptions) {
  const game = await loadGameServer();

  const answer = async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    if (!isForThisMachine(request)) return void response.writeHead(403).end();
    const { pathname } = new URL(request.url ?? "/", "http://localhost");
    if (pathname === "/control") return answerControl(game, request, response);
    if (answerService(game, pathname, request, response)) return;
    return sendFile(clientDir, pathname === "/" ? "/index.html" : pathname, request, response);
  };
  const http = createServer((request, response) => {
    answer(request, response).catch((error: unknown) => {
      console.error(`[server] ${request.method} ${request.url} failed:`, error);
      // Once the headers are out the status can't change, so the answer is just ended.
      if (!response.headersSent) response.writeHead(500);
      response.end();
    });
  });

  const sockets = new WebSocketServer({
    server: http,
    maxPayload: 1 << 20,
    // Runs before the handshake is completed: a refused client never gets a line.
    verifyClient: ({ req }: { req: IncomingMessage }) => mayConnect(req),
  });
  sockets.on("connection", (socket, request) => {
    const line = game.open(request.url ?? "/", { send: (bytes) => socket.send(bytes), close: () => socket.close() });
    socket.on("message", (data, isBinary) => isBinary && line.receive(data as Buffer));
    socket.on("close", () => game.forget(line));
    socket.on("error", (error) => console.warn(`[server] a line broke: ${error.message}`));
  });
  const ticking = setInterval(() => game.step(), 10);

  await new Promise<void>((ready, fail) => {
    http.once("error", fail);
    // `ws` passes on the errors of the HTTP server, and without a listener a port in use would
    // throw here instead of rejecting through `fail`.
    sockets.on("error", () => {});
    http.listen(port, "127.0.0.1", ready);
  });
  const at = (http.address() as AddressInfo).port;
  // With port 0 the number is known only after listening.
  game.battleUrl = `ws://127.0.0.1:${at}/battle`;
  return {
    port: at,
    url: `http://localhost:${at}/`,
    game,
    control: game.control,
    async close(): Promise<void> {
      clearInterval(ticking);
      // Upgraded sockets are no longer among the connections that `closeAllConnections` ends, and
      // `http.close` would wait for them.
      for (const socket of sockets.clients) socket.terminate();
      sockets.close();
      const closed = new Promise((done) => http.close(done));
      http.closeAllConnections();
      await closed;
    },
  };
}
