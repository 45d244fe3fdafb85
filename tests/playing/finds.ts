/** What a test has found wrong, to be expected empty at its end. A long hunt also tells each at once. */
export function startFinds(isLong: boolean): string[] {
  const finds: string[] = [];
  if (!isLong) return finds;
  const push = (...more: string[]): number => {
    process.stdout.write(more.map((find) => `\n${find}\n`).join(""));
    return Array.prototype.push.apply(finds, more);
  };
  return Object.defineProperty(finds, "push", { value: push });
}
