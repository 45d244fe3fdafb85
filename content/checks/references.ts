/*
 * Gathers the declared prefabs, data and art into one set of "type:path" keys, then looks up each
 * reference found in prefabs and data. The type is part of the key, so a clip and a prefab may
 * share a path without standing in for each other.
 */
import type { Project } from "../checks";
import { type Reference, references } from "../deps";
import { pictureOf } from "../pictures";

/** Everything that prefabs, clips and figures refer to is declared somewhere. */
export function checkReferences({ prefabs, data, art }: Project): string[] {
  const known = new Set<string>([
    ...prefabs.map(({ type, path }) => `${type}:${path}`),
    ...data.map(({ type, path }) => `${type}:${path}`),
    ...art.map(({ kind, path }) => `${kind}:${path}`),
  ]);
  const fault = ({ type, path, frame }: Reference): string | undefined => {
    if (!known.has(`${type}:${path}`)) return `the ${type} "${path}" does not exist: declare it or mend the path`;
    // Reached only once the atlas itself is known, so a missing atlas isn't also blamed for its
    // frame.
    if (frame === undefined || pictureOf(`${path}:${frame}`)) return undefined;
    return `the atlas "${path}" has no frame "${frame}": add it to the art or mend the name`;
  };
  const messages: string[] = [];
  const look = (where: string, value: unknown): void => {
    for (const reference of references(value)) {
      const wrong = fault(reference);
      if (wrong) messages.push(`${where}: ${wrong}`);
    }
  };
  for (const { path, place, root } of prefabs) look(place || path, root);
  for (const { path, value } of data) look(`"${path}"`, value);
  return messages;
}
