/** Compiles all content sources to build/assets. Run with `npm run build:content`; a repeated run takes seconds. */
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import type { AssetEntry } from "#engine/assets/assets";
import { contentCache as cacheDir } from "../scripts/steps.mjs";
import { buildArt } from "./art/api";
import { dependencies } from "./deps";
import { cutSlice, planSlices } from "./fonts/build";
import { Output } from "./output";
import { itemTwins } from "./item_twins";
import { fileName, type Place, route } from "./route";
import { filesBelow, loadSources, projectDir, type Sources } from "./sources";

const assetsDir = "build/assets";

/** Builds everything that can be built and returns what could not, one message each. */
export async function build(): Promise<{ errors: string[]; written: number; total: number }> {
  const sources = await loadSources();
  const errors = sources.errors;
  const output = new Output(assetsDir);
  const attempt = async (what: string, step: () => unknown): Promise<void> => {
    try {
      await step();
    } catch (error) {
      errors.push(`${what}: ${error instanceof Error ? error.message : String(error)}`);
    }
  };

  for (const bundle of ["battle", "building"]) output.open(bundle);
  for (const { path, root, type } of sources.prefabs) {
    const data = JSON.stringify({ name: fileName(path), path, root });
    add(output, route(path), type, data, dependencies(root));
  }
  for (const { name, rows } of sources.tables) {
    const path = name.startsWith("info_") ? name : `info_${name}`;
    add(output, { bundle: "data", path }, "json", JSON.stringify(rows));
  }
  for (const { path, type, value } of sources.data) {
    add(output, route(path), type, JSON.stringify(value), dependencies(value));
  }
  for (const { path, file } of sources.texts) {
    add(output, route(path), file.endsWith(".json") ? "json" : "text", await readFile(join(projectDir, file), "utf8"));
  }
  await attempt("schema", async () => {
    const { schemaText } = await import("#net/schema_dsl");
    add(output, route("rpc/rpc"), "text", schemaText(sources.schemas));
  });
  await Promise.all([
    attempt("art", () => addArt(output, sources)),
    attempt("fonts", () => addFonts(output, sources)),
    attempt("items", async () => errors.push(...(await itemTwins(sources, cacheDir)))),
  ]);
  const { written, total } = await output.write(errors.length > 0);
  return { errors, written, total };
}

function add(output: Output, { bundle, path }: Place, type: AssetEntry["type"], data: string, deps: string[] = []): void {
  const file = `${path}.${type === "text" ? "txt" : "json"}`;
  output.add(bundle, { path, type, file, ...(deps.length ? { deps } : {}) }, data);
}

async function addArt(output: Output, sources: Sources): Promise<void> {
  for (const built of await buildArt(sources.art, cacheDir)) {
    const { bundle, path } = built.type === "audio" ? { bundle: "audio", path: built.bundlePath } : route(built.bundlePath);
    const [first, ...others] = built.files;
    const { type, width, height, start, duration, deps } = built;
    output.add(bundle, { path, type, file: `${path}.${first!.ext}`, deps, width, height, start, duration }, first!.data);
    for (const { ext, data } of others) output.file(`${bundle}/${path}.${ext}`, data);
  }
}

async function addFonts(output: Output, { prefabs, tables }: Sources): Promise<void> {
  const files = (await Promise.all(["src", "content", "server"].map(filesBelow))).flat();
  const written = files.filter((file) => /\.(tsx?|json|txt)$/.test(file) && !/\.test\.tsx?$/.test(file));
  const texts = await Promise.all(written.map(async (file) => ({ file, text: await readFile(join(projectDir, file), "utf8") })));
  const slices = planSlices(texts, prefabs, tables);
  await Promise.all(slices.map(async (slice) => output.file(`fonts/${slice.file}`, await cutSlice(slice, cacheDir))));
  output.file("fonts/fonts.json", JSON.stringify(slices));
}

const started = performance.now();
const { errors, written, total } = await build();
for (const error of errors) console.error(error);
const seconds = ((performance.now() - started) / 1000).toFixed(1);
console.log(`Content: ${total} files, ${written} changed, ${errors.length} errors, ${seconds} s`);
process.exitCode = errors.length ? 1 : 0;
