import "#engine/scene/metadata";
import { readdir } from "node:fs/promises";
import { join, relative, resolve, sep } from "node:path";
import { pathToFileURL } from "node:url";
import type { ArtSource } from "./art/api";
import type { DataSource } from "./data";
import { ContentError } from "./errors";
import { overlay } from "./jsx/elements";
import { announcePictures } from "./pictures";
import type { PrefabSource } from "./prefab";
import type { TableSource } from "./table";
import type { NodeData } from "#engine/scene/prefab";

export const projectDir = resolve(import.meta.dirname, "..");

/** Everything the rooms declare, found by folder, at any depth. */
export interface Sources {
  art: ArtSource[];
  data: DataSource[];
  prefabs: PrefabSource[];
  tables: TableSource[];
  /** Exports of each `schema.ts`. */
  schemas: Record<string, object>;
  /** Plain text assets, `texts/<path>` in any room or wing. */
  texts: { path: string; file: string }[];
  /** What could not be read; the rest is still usable. */
  errors: string[];
}

type Declared = ArtSource | DataSource | PrefabSource | TableSource;

/** All files below a folder of the project, as project paths with slashes, sorted. */
export async function filesBelow(folder: string): Promise<string[]> {
  const entries = await readdir(join(projectDir, folder), { recursive: true, withFileTypes: true }).catch(() => []);
  return entries
    .filter((entry) => entry.isFile())
    .map((entry) => relative(projectDir, join(entry.parentPath, entry.name)).split(sep).join("/"))
    .sort();
}

/** Reads all content sources: art first, because prefabs take sizes from it. */
export async function loadSources(): Promise<Sources> {
  const sources: Sources = { art: [], data: [], prefabs: [], tables: [], schemas: {}, texts: [], errors: [] };
  const files = await filesBelow("src");
  const modules = files.filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file));
  const inFolder = (folder: string): string[] => modules.filter((file) => new RegExp(`^src/.+/${folder}/`).test(file));

  const seen = new Map<string, string>();
  const read = async (file: string): Promise<void> => {
    const module = await load(file, sources.errors);
    const declared = module && "default" in module ? ([module.default as Declared | Declared[]].flat(3) as Declared[]) : [];
    for (const source of declared) {
      // Rooms may add frames to one atlas and rows to one table; anything else has one owner.
      const known = source.kind === "table" && sources.tables.find((table) => table.name === source.name);
      if (known) {
        const twice = Object.keys(source.rows).filter((id) => id in known.rows);
        for (const id of twice) sources.errors.push(`${file}: the table "${known.name}" has a row "${id}" already: remove one`);
        known.rows = { ...source.rows, ...known.rows };
        continue;
      }
      const name = source.kind === "table" ? source.name : source.path;
      const key = `${source.kind} "${name}"`;
      if (source.kind !== "atlas" && seen.has(key)) {
        sources.errors.push(`${file}: the ${key} is declared in ${seen.get(key)} too: remove one`);
        continue;
      }
      seen.set(key, file);
      if (source.kind === "prefab") sources.prefabs.push(source);
      else if (source.kind === "table") sources.tables.push(source);
      else if (source.kind === "data") sources.data.push(source);
      else if (source.kind === "atlas" || source.kind === "image" || source.kind === "sound") sources.art.push(source);
      else sources.errors.push(`${file}: its default export is no content: export prefab(...), table(...), atlas(...) or a list of them`);
    }
  };

  for (const file of inFolder("art")) await read(file);
  announcePictures(sources.art);
  for (const file of [...inFolder("prefabs"), ...inFolder("tables")]) await read(file);
  for (const file of modules.filter((file) => /^src\/.+\/schema\.ts$/.test(file))) {
    const module = await load(file, sources.errors);
    if (module) sources.schemas[file] = module;
  }
  for (const file of files) {
    const path = /^src\/.+?\/texts\/(.+?)(\.[^./]+)?$/.exec(file)?.[1];
    if (path) sources.texts.push({ path, file });
  }
  nestByPath(sources);
  return sources;
}

async function load(file: string, errors: string[]): Promise<Record<string, unknown> | undefined> {
  try {
    return (await import(pathToFileURL(join(projectDir, file)).href)) as Record<string, unknown>;
  } catch (error) {
    const message = error instanceof ContentError ? error.message : explain(error);
    if (!errors.includes(message)) errors.push(message.startsWith(file) ? message : `${file}: ${message}`);
    return undefined;
  }
}

/** An unexpected error with the first line of the project that it passed through. */
function explain(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  const place = /((?:src|content)\/[^\s():?]+\.tsx?)(?:\?[^\s():]*)?:(\d+)/.exec(error.stack?.slice(error.message.length) ?? "");
  return place ? `${error.message} (at ${place[1]}:${place[2]})` : error.message;
}

/** Fills in prefabs that were nested by path, now that all are known. */
function nestByPath(sources: Sources): void {
  const byPath = new Map(sources.prefabs.map((prefab) => [prefab.path, prefab]));
  const expand = (node: NodeData, trail: string[], place: string): NodeData => {
    const path = node.comps?.find((comp) => comp.type === "$nested")?.path as string | undefined;
    if (path !== undefined) {
      const inner = byPath.get(path);
      if (!inner || trail.includes(path)) {
        const why = inner ? "contains itself: break the circle" : "does not exist: declare it or mend the path";
        sources.errors.push(`${place}: the nested prefab "${path}" ${why}`);
        return { ...node, comps: undefined };
      }
      return expand(overlay(inner.root, node), [...trail, path], place);
    }
    if (node.kids) node.kids = node.kids.map((kid) => expand(kid, trail, place));
    return node;
  };
  for (const prefab of sources.prefabs) prefab.root = expand(prefab.root, [prefab.path], prefab.place || prefab.path);
}
