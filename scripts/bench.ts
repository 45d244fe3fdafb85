/** Runs one bench of tests/bench/ and prints what it has measured as a table. */
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import "#tests/setup";

export interface Measure {
  name: string;
  value: number;
  /** The most that is fine. */
  limit: number;
  unit: string;
}

const file = resolve(import.meta.dirname, "../tests/bench", process.argv[2]!);
const { bench } = (await import(pathToFileURL(file).href)) as { bench(): Promise<Measure[]> };
const rows: Record<string, { value: string; limit: string; result: string }> = {};
for (const { name, value, limit, unit } of await bench()) {
  const over = !(value <= limit);
  if (over) process.exitCode = 1;
  rows[name] = { value: `${value.toFixed(2)} ${unit}`, limit: `${limit} ${unit}`, result: over ? "TOO MUCH" : "ok" };
}
console.table(rows);
process.exit();
