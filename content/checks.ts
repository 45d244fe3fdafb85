/** Checks what people forget when they write content and code; each message says where, what and how to mend it. */
import "#tests/setup";
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { checkBindings } from "./checks/bindings";
import { checkCode } from "./checks/code";
import { checkFrames } from "./checks/frames";
import { checkMissions } from "./checks/missions";
import { checkPrefabs } from "./checks/prefabs";
import { checkReferences } from "./checks/references";
import { checkUnlocks } from "./checks/unlocks";
import { checkViews } from "./checks/views";
import { filesBelow, loadSources, projectDir, type Sources } from "./sources";

/** What the checks look at. */
export interface Project extends Sources {
  /** The game's own modules by path, as text without comments, which may speak of anything. */
  code: Map<string, string>;
}

/** Each returns "file: what is wrong: what to do" for every fault. */
const checks: Record<string, (project: Project) => string[]> = {
  "bound names exist in the prefabs": checkBindings,
  "pictures, sounds, tables and prefabs that content names exist": checkReferences,
  "tables, sounds and calls that code names exist": checkCode,
  "pictures that code names exist": checkFrames,
  "trackers and guides that tables name exist": checkMissions,
  "unlock codes have their rows, jumps and unlocks their pictures": (all) => checkUnlocks(all),
  "views of the catalogue are registered": checkViews,
  "prefabs can be loaded and touched": checkPrefabs,
};

const project: Project = { ...(await loadSources()), code: new Map() };
const problems: string[] = [];
for (const file of await filesBelow("src")) {
  if (!file.endsWith(".ts") || /\.test\.ts$|\/(art|tables|prefabs)\//.test(file)) continue;
  const text = await readFile(join(projectDir, file), "utf8");
  project.code.set(file, text.replace(/\/\*[^]*?\*\/|(^|\s)\/\/.*/g, ""));
  // Whoever declares a component registers it by being loaded.
  if (!/^@component\(/m.test(text)) continue;
  await import(pathToFileURL(join(projectDir, file)).href).catch((error: Error) => {
    problems.push(`${file}: it does not load: ${error.message}`);
  });
}

const counts = { passed: 0, failed: 0 };
const tell = (name: string, messages: string[]): void => {
  counts[messages.length ? "failed" : "passed"]++;
  for (const message of messages) console.log(message);
  console.log(`${messages.length ? "FAILED" : "ok    "} ${name}\n`);
};
tell("components load", problems);
for (const [name, check] of Object.entries(checks)) tell(name, [...new Set(check(project))]);
const resultFile = process.argv[2];
if (resultFile) await writeFile(resultFile, JSON.stringify(counts));
process.exit(counts.failed ? 1 : 0);
