/** A mistake in a content source; its message says where, what and how to mend it. */
export class ContentError extends Error {
  override name = "ContentError";
}

/**
 * The source lines that led to the element being built, innermost first: "src/items/bag/prefabs/bag_view.tsx:12". A shared
 * piece and the prefab that uses it are both named.
 */
export function sourceLines(): string {
  const limit = Error.stackTraceLimit;
  Error.stackTraceLimit = 50;
  const stack = new Error().stack ?? "";
  Error.stackTraceLimit = limit;
  const lines: string[] = [];
  for (const [, file, line] of stack.matchAll(/((?:src|content|tests)\/[^\s():?]+\.tsx)(?:\?[^\s():]*)?:(\d+)/g)) {
    const place = `${file}:${line}`;
    if (!lines.some((known) => known.startsWith(`${file}:`))) lines.push(place);
  }
  return lines.join(", used by ");
}

/** Ends the build with a message that names the source line and the element. */
export function fail(element: string, message: string): never {
  throw new ContentError(`${sourceLines() || "prefab"}: ${element}: ${message}`);
}
