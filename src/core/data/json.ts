/** The object of a JSON text; nothing for any other text. A file of its own, because the boot needs it before the game is there. */
export function parseObject<T extends object>(text: string | null | undefined): T | undefined {
  try {
    const value: unknown = JSON.parse(text ?? "");
    return typeof value === "object" && value !== null ? (value as T) : undefined;
  } catch {
    return undefined;
  }
}
