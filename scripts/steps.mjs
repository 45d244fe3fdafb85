// What the commands share: running programs, and doing a step only when its inputs have changed.
import { spawn } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { basename, dirname, join, resolve } from "node:path";

export const root = resolve(import.meta.dirname, "..");
const cache = join(root, ".cache");

/** The checkout that a further git working tree was made from; else this one. */
function mainCheckout() {
  try {
    const own = resolve(root, readFileSync(join(root, ".git"), "utf8").replace("gitdir:", "").trim());
    const common = resolve(own, readFileSync(join(own, "commondir"), "utf8").trim());
    return basename(common) === ".git" ? dirname(common) : root;
  } catch {
    return root;
  }
}

/** Rendered pictures, sounds and fonts by the hash of their recipes, so all working trees can share them. */
export const contentCache = join(mainCheckout(), ".cache/content");

/**
 * Runs a program in the project's folder; with `quiet` its output comes back instead of being shown. One that is not
 * done after `limit` seconds is ended with all that it started.
 */
export function run(command, args, { quiet = false, env, limit } = {}) {
  return new Promise((done) => {
    const stdio = quiet ? ["ignore", "pipe", "pipe"] : "inherit";
    const child = spawn(command, args, { cwd: root, stdio, env: { ...process.env, ...env }, detached: !!limit });
    let output = "";
    child.stdout?.on("data", (data) => (output += data));
    child.stderr?.on("data", (data) => (output += data));
    const timer =
      limit &&
      setTimeout(() => {
        output += `\nEnded: not done after ${limit} s; a test may run in circles, see which files are missing above`;
        process.kill(-child.pid, "SIGKILL");
      }, limit * 1000);
    // The terminal's Ctrl+C reaches the child too, but not one with a group of its own; a `kill` reaches only this process.
    const endAll = (signal) => {
      if (limit) process.kill(-child.pid, "SIGTERM");
      else child.kill();
      process.kill(process.pid, signal);
    };
    const signals = limit ? ["SIGINT", "SIGTERM"] : ["SIGTERM"];
    for (const signal of signals) process.once(signal, endAll);
    const end = (code, text) => {
      for (const signal of signals) process.off(signal, endAll);
      clearTimeout(timer);
      done({ code, output: text });
    };
    child.on("error", (error) => end(127, `${command}: ${error.message}`));
    child.on("close", (code) => end(code ?? 1, output));
  });
}

/** Runs a TypeScript file of the project. */
export const runScript = (file, args = [], options = {}) => run(process.execPath, ["--import", "tsx", file, ...args], options);

/** A hash over paths, sizes and times of all files below the given ones. */
export function fingerprint(inputs) {
  const lines = [];
  const add = (file) => {
    const { size, mtimeMs } = statSync(join(root, file), { throwIfNoEntry: false }) ?? {};
    lines.push(`${file} ${size} ${mtimeMs}`);
  };
  for (const input of inputs) {
    if (!statSync(join(root, input), { throwIfNoEntry: false })?.isDirectory()) add(input);
    else {
      for (const entry of readdirSync(join(root, input), { recursive: true, withFileTypes: true })) {
        if (entry.isFile() && !/\.test\.tsx?$/.test(entry.name)) add(join(entry.parentPath, entry.name).slice(root.length + 1));
      }
    }
  }
  return createHash("sha256").update(lines.sort().join("\n")).digest("hex");
}

const read = (file) => (existsSync(file) ? readFileSync(file, "utf8") : "");

function alive(pid) {
  try {
    process.kill(pid, 0);
    return true;
  } catch {
    return false;
  }
}

/** One process at a time: the others wait, and then mostly find nothing left to do. */
export async function locked(lock, work, onWait = () => {}) {
  mkdirSync(dirname(lock), { recursive: true });
  for (let first = true; ; first = false) {
    try {
      writeFileSync(lock, String(process.pid), { flag: "wx" });
      break;
    } catch {
      const owner = Number(read(lock));
      if (owner && !alive(owner)) rmSync(lock, { force: true });
      else if (first) onWait();
      await new Promise((done) => setTimeout(done, 100));
    }
  }
  try {
    return await work();
  } finally {
    rmSync(lock, { force: true });
  }
}

/**
 * Does the work unless `output` exists and `state()`, a text that changes with the inputs, is what it was when the work
 * last succeeded; true when all is well.
 */
export async function upToDate({ name, lock = name, state, output, force = false }, work) {
  const stamp = join(cache, `${name}.stamp`);
  const fresh = () => !force && existsSync(join(root, output)) && read(stamp) === state();
  if (fresh()) return true;
  return locked(join(cache, `${lock}.lock`), async () => {
    if (fresh()) return true;
    const now = state();
    rmSync(stamp, { force: true });
    const fine = await work();
    if (fine) writeFileSync(stamp, now);
    return fine;
  });
}

/** Removes a folder's files that were written longer ago. */
export function dropOldFiles(folder, hours) {
  for (const name of readdirSync(resolve(root, folder))) {
    const file = resolve(root, folder, name);
    // Another working tree may have renamed it just now.
    if (Date.now() - statSync(file, { throwIfNoEntry: false })?.mtimeMs > hours * 3_600_000) rmSync(file, { force: true });
  }
}
