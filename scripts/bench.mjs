// `npm run bench`: measures what tests/bench/*.ts measure and fails over a limit; `npm run bench -- list` runs only those
// with "list" in their name.
import { readdirSync } from "node:fs";
import { buildContent } from "./content.mjs";
import { installPackages } from "./install.mjs";
import { root, runScript } from "./steps.mjs";

await installPackages();
await buildContent();
const [flags, words] = [true, false].map((flag) => process.argv.slice(2).filter((word) => word.startsWith("--") === flag));
const files = readdirSync(`${root}/tests/bench`).filter((file) => !words.length || words.some((word) => file.includes(word)));
let failed = 0;
// Each in a process of its own: what the engine has learnt from one would slow the next.
for (const file of files.sort()) {
  const { code } = await runScript("scripts/bench.ts", [file, ...flags]);
  failed ||= code;
}
process.exit(failed);
