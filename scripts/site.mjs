// Lays built code and content into one folder that any static host can serve. All but the page itself bear the hash of
// what they hold, so that browsers keep them for ever; `src/host/site_files.ts` is the reading side.
import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { dirname, join, relative, sep } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, crc32 } from "node:zlib";
import { root } from "./steps.mjs";

/** Folders of the content whose files are always read together, and so come in one download. */
const PACKS = ["data"];
/** Lists the files of the last build, which pages that are still open may ask for. */
const LAST_BUILD = ".last_build.json";
/** The fonts come with their licences in full, which must lie beside them wherever they go. */
const LICENCES = ["noto-serif-sc", "ma-shan-zheng"].map((font) => `node_modules/@expo-google-fonts/${font}/LICENSE_FONT`);
const CREDITS = "credits.txt";

const readCredits = () => ["CREDITS.md", ...LICENCES].map((file) => readFileSync(join(root, file), "utf8")).join("\n\n");

const md5 = (data) => createHash("md5").update(data).digest("hex");
/** The page checks by it what it has been given, and can't compute much more than this while files come. */
const checksum = (data) => crc32(data).toString(16).padStart(8, "0");

function filesIn(folder) {
  const entries = existsSync(folder) ? readdirSync(folder, { recursive: true, withFileTypes: true }) : [];
  return entries
    .filter((entry) => entry.isFile())
    .map((entry) => relative(folder, join(entry.parentPath, entry.name)).split(sep).join("/"))
    .sort();
}

function writeAtOnce(file, data) {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(`${file}.new`, data);
  renameSync(`${file}.new`, file);
}

/** Adds the content to the site's files, and returns the address of its list. */
function addContent(files, content, release) {
  const add = (path, data) => {
    const hash = checksum(data);
    files.set(`assets/${path.replace(/\.\w+$/, `-${hash}$&`)}`, data);
    return hash;
  };
  const list = { files: {}, packs: {} };
  const packs = Object.fromEntries(PACKS.map((folder) => [folder, {}]));
  for (const path of filesIn(content)) {
    if (release && path.startsWith("showroom/")) continue;
    const data = readFileSync(join(content, path));
    const pack = packs[path.split("/")[0]];
    if (pack) pack[path] = data.toString();
    else list.files[path] = add(path, data);
    // The site stands in for the resource host too, which has the head of players without one.
    if (path.startsWith("res/heads/")) files.set(path.slice("res/".length), data);
  }
  for (const folder of PACKS) list.packs[folder] = add(`${folder}.json`, JSON.stringify(packs[folder]));
  return `assets/files-${add("files.json", JSON.stringify(list))}.json`;
}

/** What store apps compare their own files with. An update puts files in place in this order, so the page comes last. */
function addUpdateManifests(files, { url, version }) {
  const assetsUrl = url.replace(/\/$/, "");
  const head = { version, assetsUrl, versionUrl: `${assetsUrl}/resources/version.json`, projectUrl: `${assetsUrl}/resources/project.json` };
  const assets = Object.fromEntries([...files].map(([path, data]) => [path, { md5: md5(data), size: Buffer.byteLength(data) }]));
  files.set("resources/project.json", JSON.stringify({ ...head, assets }));
  files.set("resources/version.json", JSON.stringify(head));
}

/**
 * Brings the folder `site` up to date with Vite's folder `code` and the folder `content`. A `release` has no showroom and
 * nothing of earlier builds; with `update` it can be packed into a store app and be served at `url` as its hot update.
 * @param {{ code: string, content: string, site: string, release?: boolean, update?: { url: string, version: string } }} options
 */
export function writeSite({ code, content, site, release = false, update }) {
  const files = new Map();
  for (const path of filesIn(join(code, "code"))) files.set(`code/${path}`, readFileSync(join(code, "code", path)));
  const list = `<link id="files" rel="preload" as="fetch" crossorigin href="${addContent(files, content, release)}" />`;
  files.set(CREDITS, readCredits());
  const links = `${list}\n    <link rel="license" href="${CREDITS}" />`;
  files.set("index.html", readFileSync(join(code, "index.html"), "utf8").replace("</title>", `$&\n    ${links}`));
  if (update) addUpdateManifests(files, update);

  const there = new Set(filesIn(site));
  const before = !release && there.has(LAST_BUILD) ? JSON.parse(readFileSync(join(site, LAST_BUILD), "utf8")) : [];
  if (!release) files.set(LAST_BUILD, JSON.stringify([...files.keys()]));
  for (const [path, data] of files) if (!(isHashed(path) && there.has(path))) writeAtOnce(join(site, path), data);
  const kept = new Set([...files.keys(), ...before]);
  for (const path of there) if (!kept.has(path.replace(/\.br$/, ""))) rmSync(join(site, path));
}

const isHashed = (path) => /^(code|assets)\//.test(path);

/** Lays a brotli copy, "<name>.br", beside each text that has none yet. It takes its time, so tests go without. */
export async function compressSite(site) {
  const there = new Set(filesIn(site));
  const texts = [...there].filter((path) => isHashed(path) && /\.(js|json|txt)$/.test(path) && !there.has(`${path}.br`));
  const compress = async () => {
    for (let path = texts.pop(); path; path = texts.pop()) {
      writeAtOnce(join(site, `${path}.br`), await promisify(brotliCompress)(await readFile(join(site, path))));
    }
  };
  await Promise.all(Array.from({ length: 4 }, compress));
}
