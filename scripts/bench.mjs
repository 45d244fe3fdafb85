// `npm run bench`: measures what tests/bench/*.ts measure and fails over a limit.
import { buildContent } from "./content.mjs";
import { installPackages } from "./install.mjs";
import { runScript } from "./steps.mjs";

await installPackages();
await buildContent();
process.exit((await runScript("scripts/bench.ts", process.argv.slice(2))).code);
