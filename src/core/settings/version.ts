/**
 * Compares dotted versions: 1 when a is newer, -1 when b is, else 0. Missing parts count as 0; a part that is no number
 * equals anything. A file of its own, because the boot needs it before the game is there.
 */
export function versionCompare(a: string, b: string): -1 | 0 | 1 {
  const [left, right] = [a.split("."), b.split(".")];
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const [l, r] = [Number(left[i] ?? 0), Number(right[i] ?? 0)];
    if (l > r) return 1;
    if (l < r) return -1;
  }
  return 0;
}
