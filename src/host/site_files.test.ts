import { crc32 } from "node:zlib";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { onReplaced, SiteFiles } from "./site_files";

type Answer = (cut: Promise<never>) => Response | Promise<Response>;

/** Of each file what it holds. */
const FILES = { "res/a.json": "A", "res/b.json": "b".repeat(15) };
const LIST = JSON.stringify({
  files: Object.fromEntries(Object.entries(FILES).map(([path, text]) => [path, crc32(text).toString(16)])),
  packs: {},
});
const json = (body: BodyInit): Response => new Response(body, { headers: { "content-type": "application/json" } });

/** A body whose pieces come every few seconds, and which ends after the last; without an end it stays silent from there on. */
function slowly(pieces: string[], cut: Promise<never>, ends = true): Response {
  const body = new ReadableStream<Uint8Array>({
    start(stream) {
      cut.catch((error: unknown) => stream.error(error));
      pieces.forEach((piece, i) => setTimeout(() => stream.enqueue(new TextEncoder().encode(piece)), i * 6000));
      if (ends) setTimeout(() => stream.close(), pieces.length * 6000);
    },
  });
  return json(body);
}

const busy: Answer = () => new Response("", { status: 503 });
/** The page that the server has now; none if it doesn't answer. */
let page: string | undefined;
/** What the line answers for "res/a.json", one after the other; after that the file. */
let answers: Answer[];
const fetch = vi.fn(async (url: string, { signal }: RequestInit = {}) => {
  const cut = new Promise<never>((_, fail) => signal?.addEventListener("abort", () => fail(signal.reason as Error)));
  cut.catch(() => {});
  if (url.endsWith("index.html")) return page === undefined ? cut : new Response(page, { headers: { "content-type": "text/html" } });
  if (url.includes("files")) return json(LIST);
  if (url.includes("/b-")) return slowly([...FILES["res/b.json"]], cut);
  return (answers.shift() ?? (() => json("A")))(cut);
});

beforeEach(() => {
  page = '<link id="files" href="assets/files.json" />';
  vi.useFakeTimers({ toFake: ["setTimeout", "setInterval", "clearTimeout", "clearInterval"] });
  vi.stubGlobal("fetch", fetch.mockClear());
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** What has come of a file after so many seconds. */
async function after(seconds: number, reading: Promise<{ text(): Promise<string> }>): Promise<string> {
  let result = "nothing yet";
  reading
    .then((file) => file.text())
    .then(
      (text) => (result = text),
      (error: Error) => (result = error.message),
    );
  for (let i = 0; i < seconds; i++) {
    await vi.advanceTimersByTimeAsync(1000);
    await new Promise((done) => setImmediate(done));
  }
  return result;
}

test.each<[string, Answer]>([
  ["the server is busy", busy],
  ["the login page of a hotel answers", () => new Response("<html>", { headers: { "content-type": "text/html; charset=utf-8" } })],
  ["somebody else's file comes", () => json("B")],
  ["no answer comes", (cut) => cut],
  ["the file stops halfway", (cut) => slowly(["half"], cut, false)],
])("when %s, the file is asked for again, past what the browser has kept", async (_, answer) => {
  answers = [answer];
  expect(await after(15, new SiteFiles("site/files.json").read("res/a.json"))).toBe("A");
  expect(fetch.mock.lastCall![1]).toMatchObject({ cache: "reload" });
});

test("whoever waits learns after a few tries that the file doesn't come, and can ask again", async () => {
  const files = new SiteFiles("site/files.json");
  answers = [busy, busy, busy];
  expect(await after(10, files.read("res/a.json"))).toContain("503");
  expect(await after(1, files.read("res/a.json"))).toBe("A");
});

test.each<[string, Answer, number]>([
  [
    "may wait long for its turn",
    (cut) => Promise.race([cut, new Promise<Response>((done) => setTimeout(() => done(json("A")), 50_000))]),
    1,
  ],
  ["doesn't wait for ever", (cut) => cut, 2],
])("on a slow line, while others come, a file %s", async (_, answer, tries) => {
  const files = new SiteFiles("site/files.json");
  answers = [answer];
  const other = files.read("res/b.json");
  expect(await after(65, files.read("res/a.json"))).toBe("A");
  expect(fetch.mock.calls.filter(([url]) => url.includes("/a-"))).toHaveLength(tries);
  expect(await after(30, other)).toBe(FILES["res/b.json"]);
});

test.each([
  ["a newer release", '<link id="files" href="assets/files-2.json" />', 1],
  ["still this one, and may have the file again", '<link id="files" href="assets/files.json" />', 0],
  ["somebody else's page", "<h1>Welcome to our hotel</h1>", 0],
  ["no answer about that", undefined, 0],
])("when a file is gone and the server has %s, the page starts anew only for a newer release", async (_, now, told) => {
  page = now;
  const tell = vi.fn();
  onReplaced(tell);
  answers = [() => new Response("", { status: 404 })];
  expect(await after(8, new SiteFiles("site/assets/files.json").read("res/a.json"))).toMatch(told ? /404/ : /^A$/);
  expect(tell).toHaveBeenCalledTimes(told);
});
