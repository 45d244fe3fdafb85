// Finds the test files that have one of some words in their path; without words, all.
import { readdirSync } from "node:fs";
import { join } from "node:path";
import { root } from "./steps.mjs";

function filesBelow(folders, kind, words) {
  const files = folders.flatMap((folder) => readdirSync(join(root, folder), { recursive: true }).map((file) => `${folder}/${file}`));
  return files.filter((file) => kind.test(file) && (!words.length || words.some((word) => file.includes(word)))).sort();
}

export const nodeTestFiles = (words) => filesBelow(["src", "content", "server", "tests"], /\.test\.tsx?$/, words);

/** @returns {string[]} */
export const walkFiles = (words) => filesBelow(["tests/browser"], /\.ts$/, words);
