/** Runs all benches one after another and prints a table; `npm run bench -- list` runs those whose file has "list". */
import { readdir } from "node:fs/promises";
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import "#tests/setup";

export interface Measure {
  name: string;
  value: number;
  /** The most that is fine. */
  limit: number;
  unit: string;
}

const folder = resolve(import.meta.dirname, "../tests/bench");
const wanted = process.argv.slice(2);
const files = (await readdir(folder)).filter(
  (file) => file.endsWith(".ts") && (!wanted.length || wanted.some((word) => file.includes(word))),
);
const rows: Record<string, { value: string; limit: string; result: string }> = {};
for (const file of files.sort()) {
  const { bench } = (await import(pathToFileURL(join(folder, file)).href)) as { bench(): Promise<Measure[]> };
  for (const { name, value, limit, unit } of await bench()) {
    const over = !(value <= limit);
    if (over) process.exitCode = 1;
    rows[name] = { value: `${value.toFixed(2)} ${unit}`, limit: `${limit} ${unit}`, result: over ? "TOO MUCH" : "ok" };
  }
}
console.table(rows);
process.exit();
