// Builds the client, code and content in one folder: `npm run build:client`, for players with `-- --release`.
import { join } from "node:path";
import { buildContent } from "./content.mjs";
import { installPackages } from "./install.mjs";
import { compressSite, writeSite } from "./site.mjs";
import { fingerprint, root, run, upToDate } from "./steps.mjs";

export const vite = join(root, "node_modules/vite/bin/vite.js");

function buildCode(mode, folder, quiet) {
  const inputs = ["src", "index.html", "vite.config.ts", "tsconfig.json", "package-lock.json"];
  const settings = JSON.stringify(Object.entries(process.env).filter(([name]) => /^(VITE_|UPDATE_VERSION$)/.test(name)));
  return upToDate({ name: `client-${mode}`, state: () => fingerprint(inputs) + settings, output: folder }, async () => {
    const { code, output } = await run(process.execPath, [vite, "build", "--mode", mode], { quiet });
    if (code !== 0) console.error(output);
    return code === 0;
  });
}

/**
 * Says which setting would shut players out later: a version, a way of login or an address of updates that is none.
 * @param {{ UPDATE_URL?: string, UPDATE_VERSION?: string, VITE_AUTH_TYPE?: string }} settings
 */
export async function findFault({ UPDATE_URL: url, UPDATE_VERSION: version, VITE_AUTH_TYPE: authType }) {
  if (version && !/^\d+(\.\d+)*$/.test(version)) return `UPDATE_VERSION must be numbers with dots, such as 1.0.1, and not "${version}"`;
  if (authType && !/^\d+$/.test(authType)) return `VITE_AUTH_TYPE must be a number, and not "${authType}"`;
  if (!url) return undefined;
  const { tsImport } = await import("tsx/esm/api");
  const { isSafeAddress } = await tsImport("../src/boot/update_manifest.ts", import.meta.url);
  return isSafeAddress(url) ? undefined : `UPDATE_URL must be an https:// address, and not "${url}": store apps take updates from no other`;
}

/**
 * Brings build/client (or build/release) up to date; false when it fails, with the tool's own message. Content with errors
 * fails only a release: a developer plays with the rest.
 */
export async function buildClient({ release = false, quiet = true, compress = false } = {}) {
  const fault = release && (await findFault(process.env));
  if (fault) {
    console.error(fault);
    return false;
  }
  const mode = release ? "release" : "development";
  const [code, content, site] = [`build/code/${mode}`, "build/assets", release ? "build/release" : "build/client"];
  const [codeIsFine, contentIsFine] = await Promise.all([buildCode(mode, code, quiet), buildContent()]);
  if (!codeIsFine || (release && !contentIsFine)) return false;
  if (!contentIsFine) console.error("Some content has errors (above); the client is built with the rest");

  const { UPDATE_URL: url, UPDATE_VERSION: version } = process.env;
  const update = release && url ? { url, version: version || "1.0.0" } : undefined;
  const state = () => fingerprint([code, content, "scripts/site.mjs", "CREDITS.md"]) + JSON.stringify(update);
  await upToDate({ name: `site-${mode}`, lock: "content", state, output: `${site}/index.html` }, () => {
    writeSite({ code: join(root, code), content: join(root, content), site: join(root, site), release, update });
    return true;
  });
  if (compress) await compressSite(join(root, site));
  return true;
}

if (process.argv[1] === import.meta.filename) {
  const release = process.argv.includes("--release");
  await installPackages();
  process.exitCode = (await buildClient({ release, quiet: false, compress: release })) ? 0 : 1;
}
