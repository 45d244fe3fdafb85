/*
 * Puts a `GameServer` together from what lies on disk: the schema modules below `src` become one
 * schema text, and the default exports below `server/features` become its features.
 */
import { readdir } from "node:fs/promises";
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { schemaText } from "#net/schema_dsl";
import { GameServer } from "./game_server";
import type { AnyFeature } from "./session";

const root = resolve(import.meta.dirname, "..");
const load = (file: string): Promise<Record<string, unknown>> => import(pathToFileURL(join(root, file)).href);

/** The schema text of all rooms, the same that the client is built with. */
async function loadSchema(): Promise<string> {
  const modules: Record<string, object> = {};
  for (const entry of await readdir(join(root, "src"), { recursive: true })) {
    // Windows separators become slashes, so the pattern matches and the module keys are the same
    // on every system.
    const file = `src/${entry.replaceAll("\\", "/")}`;
    if (/^src\/.+\/schema\.ts$/.test(file)) modules[file] = await load(file);
  }
  return schemaText(modules);
}

/** A server with every feature below `server/features`. */
export async function loadGameServer(): Promise<GameServer> {
  const features: AnyFeature[] = [];
  // Sorted, because `Line.tell` runs the hooks in this order and `readdir` promises none.
  for (const name of (await readdir(join(root, "server/features"), { recursive: true })).sort()) {
    if (!name.endsWith(".ts") || name.endsWith(".test.ts")) continue;
    const { default: feature } = await load(`server/features/${name}`);
    // A module without a default export is loaded but adds no feature.
    if (feature) features.push(feature as AnyFeature);
  }
  return new GameServer(await loadSchema(), features);
}
