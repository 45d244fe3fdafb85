// Builds the client with Vite: `npm run build:client`, for players with `-- --release`.
import { join } from "node:path";
import { dropOldFiles, fingerprint, root, run, upToDate } from "./steps.mjs";

export const vite = join(root, "node_modules/vite/bin/vite.js");

/** Brings build/client (or build/release) up to date; false when it fails, with Vite's own message. */
export function buildClient({ release = false, quiet = true } = {}) {
  const mode = release ? "release" : "development";
  const inputs = ["src", "index.html", "vite.config.ts", "tsconfig.json", "package-lock.json"];
  const settings = JSON.stringify(Object.entries(process.env).filter(([name]) => name.startsWith("VITE_")));
  return upToDate(
    { name: `client-${mode}`, state: () => fingerprint(inputs) + settings, output: release ? "build/release" : "build/client" },
    async () => {
      const { code, output } = await run(process.execPath, [vite, "build", "--mode", mode], { quiet });
      if (code !== 0) console.error(output);
      // Earlier builds' files stay for an hour, for pages that are still open.
      else if (!release) dropOldFiles("build/client/code", 1);
      return code === 0;
    },
  );
}

if (process.argv[1] === import.meta.filename) {
  process.exitCode = (await buildClient({ release: process.argv.includes("--release"), quiet: false })) ? 0 : 1;
}
