import { checksum } from "./checksum";

/** Seconds of silence on the whole line after which a download is given up. */
const PATIENCE = 10;
/** The same for a file that stays silent while others come: on a slow line they wait for each other. */
const PATIENCE_IN_TURN = 60;
/** Seconds before each new try of a failed download. */
const PAUSES = [1, 3];

export interface DownloadOptions {
  /** The file's checksum in hexadecimal digits: any other answer is refused. Without one only web pages are. */
  hash?: string;
  priority?: RequestPriority;
  /** Asked when the server answers without the file; true ends the tries. */
  isGone?: () => Promise<boolean>;
}

/** There is a server, but what it answers is not the file. */
class NoFileError extends Error {}
/** Object stores refuse what they don't have. */
const NO_FILE = [403, 404, 410];

/** Grows with each piece of any file. */
let pieces = 0;

/** Fetches a whole file. It always ends: after a few tries it fails, so that whoever waits can tell and ask again. */
export async function download(url: string, options: DownloadOptions = {}): Promise<Blob> {
  for (let tries = 0; ; tries++) {
    try {
      // The browser may have kept what was wrong with the first answer.
      return await fetchOnce(url, options, tries ? "reload" : "default");
    } catch (error) {
      const pause = PAUSES[tries];
      if (!pause || (error instanceof NoFileError && (await options.isGone?.()))) throw error;
      await new Promise((done) => setTimeout(done, pause * 1000));
    }
  }
}

async function fetchOnce(url: string, { hash, priority = "auto" }: DownloadOptions, cache: RequestCache): Promise<Blob> {
  const aborter = new AbortController();
  const file: Uint8Array<ArrayBuffer>[] = [];
  const line = { known: pieces, silence: 0 };
  const own = { known: 0, silence: 0 };
  const watch = setInterval(() => {
    listen(line, pieces);
    listen(own, file.length);
    if (line.silence >= PATIENCE || own.silence >= PATIENCE_IN_TURN) aborter.abort(new Error(`${url}: nothing comes any more`));
  }, 1000);
  try {
    const response = await fetch(url, { priority, cache, signal: aborter.signal });
    if (NO_FILE.includes(response.status)) throw new NoFileError(`${url}: the server answers ${response.status}`);
    if (!response.ok) throw new Error(`${url}: the server answers ${response.status}`);
    const type = response.headers.get("content-type") ?? "";
    // No file of the game is a page: somebody else answers, such as the login of a hotel's network.
    if (type.startsWith("text/html")) throw new NoFileError(`${url}: the answer is a web page`);
    let sum = 0;
    const body = response.body!.getReader();
    for (let piece = await body.read(); !piece.done; piece = await body.read()) {
      pieces++;
      file.push(piece.value);
      if (hash) sum = checksum(piece.value, sum);
    }
    if (hash && Number.parseInt(hash, 16) !== sum) throw new Error(`${url}: the answer is not the file`);
    return new Blob(file, { type });
  } finally {
    clearInterval(watch);
    // Drops the rest of an answer that was refused.
    aborter.abort();
  }
}

/** Counts the seconds in which nothing was added; a page that sleeps counts none. */
function listen(watched: { known: number; silence: number }, count: number): void {
  watched.silence = watched.known === count ? watched.silence + 1 : 0;
  watched.known = count;
}
