// Builds the content when a source has changed; used by the commands, the tests and the server's watch mode.
import { existsSync, readdirSync, readFileSync, watch } from "node:fs";
import { availableParallelism } from "node:os";
import { dirname, join } from "node:path";
import { contentCache, dropOldFiles, fingerprint, root, runScript, upToDate } from "./steps.mjs";

const isSource = /^src\/.+\/((prefabs|tables|art|texts)\/.+|schema\.ts)$/;

/** The content sources, the code that compiles them, and every file that they import. */
function sourceFiles() {
  const below = (folder) => readdirSync(join(root, folder), { recursive: true }).map((file) => `${folder}/${file.replaceAll("\\", "/")}`);
  const files = [
    ...below("src").filter((file) => isSource.test(file)),
    ...below("content").filter((file) => !file.startsWith("content/checks")),
  ];
  const found = new Set(files.filter((file) => /\.\w+$/.test(file) && !/\.test\.tsx?$/.test(file)));
  for (const file of found) {
    if (!/\.tsx?$/.test(file) || !existsSync(join(root, file))) continue;
    for (const [, path] of readFileSync(join(root, file), "utf8").matchAll(/(?:from|import) "([.#][^"]+)"/g)) {
      const target = path.startsWith("#") ? path.replace(/^#(?=(content|server)\/)/, "").replace("#", "src/") : join(dirname(file), path);
      const hit = [target, `${target}.ts`, `${target}.tsx`].find((name) => /\.\w+$/.test(name) && existsSync(join(root, name)));
      if (hit) found.add(hit);
    }
  }
  return [...found];
}

/**
 * Brings build/assets up to date; false when a source has an error (printed), the rest is built all the same. With
 * `loose` a change in other code, which can only bring new characters for the fonts, is no reason to build.
 */
export function buildContent({ force = false, loose = false } = {}) {
  const state = () => {
    const sources = fingerprint([...sourceFiles(), "content", "package-lock.json"]);
    return `${sources}\n${loose ? "" : fingerprint(["src", "server"])}`;
  };
  const name = loose ? "content-loose" : "content";
  return upToDate({ name, lock: "content", state, output: "build/assets", force }, async () => {
    if (!existsSync(join(root, "build/assets"))) console.log("Drawing pictures and composing sounds: a minute or two, only this once ...");
    // Pictures are drawn and packed by Node.js' pool of threads, by default four.
    const { code } = await runScript("content/build.ts", [], { env: { UV_THREADPOOL_SIZE: availableParallelism() } });
    dropOldFiles(contentCache, 7 * 24);
    // Tests run with what could be built, and say once what could not.
    return loose || code === 0;
  });
}

/** Calls back a moment after changes below src and content; returns how to stop. */
export function watchSources(onChange) {
  let timer;
  const watchers = ["src", "content"].map((folder) =>
    watch(join(root, folder), { recursive: true }, () => {
      clearTimeout(timer);
      timer = setTimeout(onChange, 150);
    }),
  );
  return () => {
    clearTimeout(timer);
    for (const watcher of watchers) watcher.close();
  };
}

if (process.argv[1] === import.meta.filename) {
  process.exitCode = (await buildContent({ force: process.argv.includes("--force") })) ? 0 : 1;
}
