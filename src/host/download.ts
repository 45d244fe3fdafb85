/** Seconds of silence on the whole line after which a download is given up. */
const PATIENCE = 10;
/** Seconds before each new try of a failed download. */
const PAUSES = [1, 3];

/** Grows with each piece of any file: on a slow line files wait for each other, so the silence of one alone means nothing. */
let pieces = 0;

/** Fetches a whole file. It always ends: after a few tries it fails, so that whoever waits can tell and ask again. */
export async function download(url: string, priority: RequestPriority = "auto"): Promise<Blob> {
  for (let tries = 0; ; tries++) {
    try {
      // The browser may have kept what was wrong with the first answer.
      return await fetchOnce(url, { priority, cache: tries ? "reload" : "default" });
    } catch (error) {
      const pause = PAUSES[tries];
      if (!pause) throw error;
      await new Promise((done) => setTimeout(done, pause * 1000));
    }
  }
}

async function fetchOnce(url: string, options: RequestInit): Promise<Blob> {
  const aborter = new AbortController();
  let [known, silence] = [pieces, 0];
  const watch = setInterval(() => {
    silence = known === pieces ? silence + 1 : 0;
    known = pieces;
    if (silence === PATIENCE) aborter.abort(new Error(`${url}: nothing comes any more`));
  }, 1000);
  try {
    const response = await fetch(url, { ...options, signal: aborter.signal });
    if (!response.ok) throw new Error(`${url}: the server answers ${response.status}`);
    const type = response.headers.get("content-type") ?? "";
    // None of the game's files is a page: somebody else answers, such as the login of a hotel's network.
    if (type.startsWith("text/html")) throw new Error(`${url}: the answer is a web page`);
    const file: BlobPart[] = [];
    const body = response.body!.getReader();
    for (let piece = await body.read(); !piece.done; piece = await body.read()) {
      pieces++;
      file.push(piece.value);
    }
    return new Blob(file, { type });
  } finally {
    clearInterval(watch);
    // Drops the rest of an answer that was refused.
    aborter.abort();
  }
}
