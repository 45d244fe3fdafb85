// Installs what a fresh machine lacks: the packages, and for tests a browser.
import { existsSync, readFileSync } from "node:fs";
import { delimiter, join } from "node:path";
import { root, run } from "./steps.mjs";

const packagesOf = (file) => JSON.parse(readFileSync(join(root, file), "utf8")).packages;

/** The installed packages are those of the lock file; ones for other systems may be missing. */
function packagesFit() {
  if (!existsSync(join(root, "node_modules/.package-lock.json"))) return false;
  const installed = packagesOf("node_modules/.package-lock.json");
  return Object.entries(packagesOf("package-lock.json")).every(
    ([path, { version, optional }]) => path === "" || (installed[path] ? installed[path].version === version : optional),
  );
}

export async function installPackages() {
  if (packagesFit()) return;
  console.log("Installing packages ...");
  const { code } = await run("npm", ["ci", "--no-audit", "--no-fund"]);
  if (code !== 0) {
    console.error("npm ci failed: see its message above; it needs the network once");
    process.exit(1);
  }
}

/** The browser's program, or nothing. */
export function findBrowser() {
  const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
  const files = (process.env.PATH ?? "").split(delimiter).flatMap((folder) => names.map((name) => join(folder, name)));
  return files.find((file) => existsSync(file));
}

/** Finds Chromium; as root it installs the system's own when there is none. */
export async function installBrowser() {
  if (!findBrowser() && process.getuid?.() === 0 && existsSync("/usr/bin/apt-get")) {
    console.log("Installing Chromium ...");
    const env = { DEBIAN_FRONTEND: "noninteractive" };
    await run("apt-get", ["update", "-qq"], { quiet: true, env });
    const { code, output } = await run("apt-get", ["install", "-y", "-qq", "--no-install-recommends", "chromium"], { quiet: true, env });
    if (code !== 0) console.error(output.slice(-2000));
  }
  return findBrowser();
}
