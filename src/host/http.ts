/** How a request ended without an answer. */
export type HttpFailure = "abort" | "timeout" | "network";

export class HttpError extends Error {
  constructor(
    readonly kind: HttpFailure,
    url: string,
  ) {
    super(`GET ${url.replace(/\?.*/, "")} failed: ${kind}`);
  }
}

export interface HttpAnswer {
  /** Any status the server gave, failures included. */
  status: number;
  /** The address that answered at last, after all redirects. */
  url: string;
  data: Uint8Array;
  /** The data read as UTF-8. */
  text: string;
}

/** A GET request for hosts that have `fetch`. Rejects with an `HttpError` when no full answer came in time. */
export async function httpGet(url: string, timeoutMs: number): Promise<HttpAnswer> {
  const aborter = new AbortController();
  let late = false;
  const timer = setTimeout(() => {
    late = true;
    aborter.abort();
  }, timeoutMs);
  try {
    const response = await fetch(url, { signal: aborter.signal, cache: "no-store", credentials: "omit" });
    const data = new Uint8Array(await response.arrayBuffer());
    return {
      status: response.status,
      url: response.url || url,
      data,
      get text() {
        return new TextDecoder().decode(data);
      },
    };
  } catch (error) {
    throw new HttpError(late ? "timeout" : (error as Error | null)?.name === "AbortError" ? "abort" : "network", url);
  } finally {
    clearTimeout(timer);
  }
}
