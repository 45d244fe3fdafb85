import { createHash } from "node:crypto";
import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { join } from "node:path";

/** Raise it when the same recipe starts to give other files. */
const version = 1;
let drafts = 0;

/** Keeps what is dear to make, under the hash of everything it is made from. */
export async function cached(dir: string, recipe: string, ext: string, make: () => Promise<Buffer>): Promise<Buffer> {
  const hash = createHash("sha256").update(`${version}\n`).update(recipe).digest("hex").slice(0, 32);
  const file = join(dir, `${hash}.${ext}`);
  const kept = await readFile(file).catch(() => undefined);
  if (kept) return kept;
  const data = await make();
  // Renamed into place, so that a build that is killed leaves no half file behind; two jobs may make the same one at once.
  const draft = `${file}.${process.pid}.${drafts++}`;
  await mkdir(dir, { recursive: true });
  await writeFile(draft, data);
  await rename(draft, file);
  return data;
}
