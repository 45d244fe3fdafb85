import type { IncomingMessage, ServerResponse } from "node:http";
import { parseAddress } from "#host/address";
import { Control } from "./control";
import type { GameServer } from "./game_server";

const isLocal = (request: IncomingMessage): boolean => /^(::ffff:)?127\.|^::1$/.test(request.socket.remoteAddress ?? "");
const hostOf = (request: IncomingMessage): string => request.headers.host ?? "localhost";
const namesThisMachine = (host: string): boolean => /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/i.test(host);

/** Any page can let its own name point at this machine, and would then pass for one of ours: other names get no answer. */
export const isForThisMachine = (request: IncomingMessage): boolean => namesThisMachine(hostOf(request));

/**
 * May this request open a line to the game? Browsers let any page open a socket to any place, and here a name is all that
 * a login takes, so pages from elsewhere are kept out. Programs name no page.
 */
export function mayConnect(request: IncomingMessage): boolean {
  const { origin } = request.headers;
  return isForThisMachine(request) && (origin === undefined || namesThisMachine(parseAddress(origin)?.host ?? ""));
}

function sendJson(response: ServerResponse, value: unknown, status = 200): void {
  response.writeHead(status, { "content-type": "application/json", "cache-control": "no-store" }).end(JSON.stringify(value));
}

/** The small JSON files that the client asks for while it starts; false when the address is none of them. */
export function answerService(game: GameServer, path: string, request: IncomingMessage, response: ServerResponse): boolean {
  const url = `ws://${hostOf(request)}/game`;
  if (/^\/configs\/(native\/[^/]+\/)?[^/]+\/config\.json$/.test(path)) {
    sendJson(response, {
      isMaintenance: game.isMaintenance,
      gVersion: "1.0.0",
      gServerList: [{ url }],
      surportAds: true,
      surportPay: true,
      openTextFilter: true,
      payZone: "1",
      payEnv: 0,
      adUnit: [],
    });
  } else if (path === "/server_entries/internal.json") {
    sendJson(response, [{ serverName: "本地服务器", url }]);
  } else if (path === "/client_info") {
    sendJson(response, { IP: request.socket.remoteAddress?.replace("::ffff:", "") ?? "127.0.0.1" });
  } else return false;
  return true;
}

/**
 * `Control` for tests in a browser: POST {"do": "drop", "with": ["account"]}. Only for programs on this machine; a web
 * page of another origin can't send this content type, nor reach the server under another name.
 */
export async function answerControl(game: GameServer, request: IncomingMessage, response: ServerResponse): Promise<void> {
  if (!isLocal(request) || !isForThisMachine(request)) return sendJson(response, { error: "only from this machine" }, 403);
  if (request.method !== "POST" || !request.headers["content-type"]?.startsWith("application/json")) {
    return sendJson(response, { error: "POST it as application/json" }, 415);
  }
  try {
    let text = "";
    for await (const part of request.setEncoding("utf8")) text += part;
    const { do: name, with: values = [] } = JSON.parse(text) as { do: string; with?: unknown[] };
    if (name === "constructor" || !Object.hasOwn(Control.prototype, name)) throw new Error(`there is no control "${name}"`);
    (game.control as unknown as Record<string, (...values: unknown[]) => void>)[name]!(...values);
    sendJson(response, { done: name });
  } catch (error) {
    sendJson(response, { error: error instanceof Error ? error.message : String(error) }, 400);
  }
}
