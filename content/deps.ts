import { route } from "./route";

/** An asset as code and prefabs refer to it, and the frame of it that is meant. */
export interface Reference {
  type: string;
  path: string;
  frame?: string;
}

/** All references in a prefab, clip or figure. */
export function references(value: unknown, into: Reference[] = []): Reference[] {
  if (Array.isArray(value)) for (const inner of value) references(inner, into);
  else if (value && typeof value === "object") {
    const { $asset, $frame } = value as { $asset?: string; $frame?: [string, string] };
    if ($frame) into.push({ type: "atlas", path: $frame[0], frame: $frame[1] });
    else if ($asset) {
      const colon = $asset.indexOf(":");
      into.push({ type: $asset.slice(0, colon), path: $asset.slice(colon + 1) });
    } else for (const inner of Object.values(value)) references(inner, into);
  }
  return into;
}

/** The same as a bundle's index names them: "atlas:common/atlas/common", each once. */
export function dependencies(value: unknown): string[] {
  const all = references(value).map(({ type, path }) => {
    const place = route(path);
    return `${type}:${place.bundle}/${place.path}`;
  });
  return [...new Set(all)].sort();
}
