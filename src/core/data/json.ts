/** The object of a JSON text; nothing for any other text. A file of its own, because the boot needs it before the game is there. */
export function parseObject<T extends object>(text: string | null | undefined): T | undefined {
  try {
    const value: unknown = JSON.parse(text ?? "");
    return typeof value === "object" && value !== null ? (value as T) : undefined;
  } catch {
    return undefined;
  }
}

/** The same for a text that gives numbers names; what is no finite number is left out. */
export function parseNumbers(text: string | null | undefined): Record<string, number> {
  const entries = Object.entries(parseObject<Record<string, unknown>>(text) ?? {});
  return Object.fromEntries(entries.filter((entry): entry is [string, number] => Number.isFinite(entry[1])));
}
