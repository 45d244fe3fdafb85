/** The parts of an address; nothing for a text that is none. */
export function parseAddress(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

/** Hands a web address to `open`, as the platform reads it; false for anything that isn't http or https. */
export function openWebAddress(address: string, open: (address: string) => void): boolean {
  const url = parseAddress(address);
  if (url?.protocol !== "https:" && url?.protocol !== "http:") return false;
  open(url.href);
  return true;
}
