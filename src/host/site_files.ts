import { download } from "./download";
import { host } from "./host";
import { httpGet } from "./http";
import { KeptFiles } from "./kept_files";

/** The list that `scripts/site.mjs` writes: the checksum in the name of each file, and of each folder that comes as one file. */
interface FileList {
  files: Record<string, string>;
  packs: Record<string, string>;
}

/** Milliseconds for the question whether there is a newer release: whoever waits for a file waits for the answer, too. */
const PAGE_TIMEOUT = 5000;
/** These are fetched whole behind the main screen; a screen that the player opens meanwhile must not queue behind them. */
const IN_BACKGROUND = /^(battle|building)\//;

let startAnew = (): void => host().reload();

/** Replaces what happens when the server has a newer release and no longer the files of this one; the page starts anew by itself. */
export function onReplaced(next: () => void): void {
  startAnew = next;
}

/** The content on a web server, by the plain paths that the game knows; its real names change with what a file holds. */
export class SiteFiles {
  private readonly folder: string;
  private readonly downloads = new Map<string, Promise<unknown>>();
  private readonly kept = new KeptFiles();

  /** The list lies in the folder of the files. The page is the one that names it. */
  constructor(
    private readonly listUrl: string,
    private readonly pageUrl = "index.html",
  ) {
    this.folder = listUrl.slice(0, listUrl.lastIndexOf("/") + 1);
  }

  async read(path: string): Promise<Blob> {
    const { files, packs } = await this.json<FileList>(this.listUrl);
    const hash = files[path];
    if (hash) {
      const url = this.folder + path.replace(/\.\w+$/, `-${hash}$&`);
      return this.kept.read(url, () => download(url, { hash, isGone: this.isGone, priority: IN_BACKGROUND.test(path) ? "low" : "auto" }));
    }
    const pack = path.split("/")[0]!;
    const text = packs[pack] && (await this.unpack(`${this.folder}${pack}-${packs[pack]}.json`, path));
    if (text === undefined) throw new Error(`The built content has no "${path}"`);
    return new Blob([text]);
  }

  /** A pack forgets each text that it hands out, or all tables would lie in memory twice; asked again, it is read anew. */
  private async unpack(url: string, path: string): Promise<string | undefined> {
    const held = this.json<Record<string, string>>(url);
    let texts = await held;
    if (!(path in texts)) {
      if (this.downloads.get(url) === held) this.downloads.delete(url);
      texts = await this.json(url);
    }
    const text = texts[path];
    delete texts[path];
    return text;
  }

  /** One download for all who ask; a failed one is forgotten, so that the next request tries again. */
  private json<T>(url: string): Promise<T> {
    if (!this.downloads.has(url)) {
      const hash = /-(\w+)\.json$/.exec(url)?.[1];
      const load = download(url, { hash, isGone: this.isGone }).then(async (file) => JSON.parse(await file.text()) as unknown);
      load.catch(() => this.downloads.delete(url));
      this.downloads.set(url, load);
    }
    return this.downloads.get(url) as Promise<T>;
  }

  /** Whoever keeps a page open for days, or gets it from the browser's cache, may ask for files that have been cleared away. */
  private readonly isGone = async (): Promise<boolean> => {
    const page = await httpGet(this.pageUrl, PAGE_TIMEOUT).then(
      ({ text }) => text,
      () => "",
    );
    const isReplaced = page.includes('id="files"') && !page.includes(this.listUrl.slice(this.folder.length));
    if (isReplaced) startAnew();
    return isReplaced;
  };
}
