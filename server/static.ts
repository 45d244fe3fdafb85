import { createReadStream } from "node:fs";
import { stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, resolve, sep } from "node:path";
import { pipeline } from "node:stream/promises";

const TYPES: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json",
  ".map": "application/json",
  ".txt": "text/plain; charset=utf-8",
  ".png": "image/png",
  ".webp": "image/webp",
  ".jpg": "image/jpeg",
  ".svg": "image/svg+xml",
  ".mp3": "audio/mpeg",
  ".ogg": "audio/ogg",
  ".woff2": "font/woff2",
};

/** The file that an address names below a folder; nothing for addresses that lead out of it or can't be read. */
function fileBelow(folder: string, address: string): string | undefined {
  let path: string;
  try {
    path = decodeURIComponent(address);
  } catch {
    return undefined;
  }
  if (path.includes("\0")) return undefined;
  const root = resolve(folder);
  const file = resolve(root, `.${sep}${path}`);
  return file.startsWith(root + sep) ? file : undefined;
}

/** Where every name bears the hash of what the file holds. */
const HASHED = /^\/(code|assets)\//;

/** Answers with a file, or with its brotli copy. Browsers keep hashed files for ever, and ask whether others have changed. */
export async function sendFile(folder: string, address: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const file = fileBelow(folder, address);
  const info = file ? await stat(file).catch(() => undefined) : undefined;
  if (!file || !info?.isFile()) {
    response.writeHead(404).end();
    return;
  }
  const tag = `W/"${info.size}-${info.mtimeMs}"`;
  const headers = {
    "content-type": TYPES[extname(file)] ?? "application/octet-stream",
    "cache-control": HASHED.test(address) ? "max-age=31536000, immutable" : "no-cache",
    etag: tag,
    vary: "accept-encoding",
  };
  if (request.headers["if-none-match"] === tag) {
    response.writeHead(304, headers).end();
    return;
  }
  const takesBrotli = /\bbr\b/.test(request.headers["accept-encoding"] ?? "");
  const copy = takesBrotli ? await stat(`${file}.br`).catch(() => undefined) : undefined;
  response.writeHead(200, { ...headers, "content-length": (copy ?? info).size, ...(copy && { "content-encoding": "br" }) });
  if (request.method === "HEAD") response.end();
  // A browser that leaves early is no failure.
  else await pipeline(createReadStream(copy ? `${file}.br` : file), response).catch(() => response.destroy());
}
