import type { Asset, ImageAsset, SpriteAtlas, SpriteFrame } from "#engine/assets/assets";
import { component } from "#engine/scene/component";
import { Sprite } from "#engine/drawing/sprite";
import { downloadImage } from "./remote_images";
import { ResLoader } from "./res_loader";
import { TableConfig } from "../data/table_config";
import { TableManager } from "../data/table_manager";
import { UrlConfig } from "../catalogues/url_config";

/** Hears what is shown now; a failed or outdated load tells nobody. */
export type FrameShown = (frame: SpriteFrame | null) => void;

/** A reference that a component has of a cached asset. */
interface Hold {
  asset: Asset;
  cache: Map<string, Asset>;
  key: string;
}

interface Request {
  name: string;
  atlas: string;
  remote: boolean;
}

/**
 * Seconds that a former picture stays while the new one is on its way. On a slow line it would stand beside the new name for
 * longer, and tell something wrong; on a quick one the new picture follows without a gap.
 */
export const LONGEST_STAY = 0.25;
/** The single images that tell who or what somebody is looking at. Scenery stays until the next has come. */
const TELLING = /^(char|https?:\/|ui\/(items|treasure|horse\/icon|legion\/icon))\//;

/** An avatar that stands for "none". */
const NO_HEAD = "item_5";

/**
 * Shows a picture by its name: a frame of an atlas, a single image, a player's head or portrait frame. Every screen uses
 * it; nobody releases pictures by hand, as another picture or the component's end gives back what it held.
 */
@component("SpriteExtends")
export class SpriteExtends extends Sprite {
  static override copied = ["_request"];

  /** Atlases and single images that some component shows, by path or address. */
  static readonly atlasCache = new Map<string, SpriteAtlas>();
  static readonly spriteFrameCache = new Map<string, SpriteFrame>();

  private asked: Request = { name: "", atlas: "", remote: false };
  /** The last request can't be repeated while it is shown or under way. */
  private settled = true;
  private shown?: Request;
  private holds: Hold | null = null;

  /** The name, path or address that was asked for last; setting it shows a single image, the empty text none. */
  get src(): string {
    return this.asked.name;
  }
  set src(path: string) {
    this.loadSpriteFrame(path);
  }

  setGray(gray: boolean): void {
    this.gray = gray;
  }

  /**
   * Shows a frame of the atlas, or without an atlas the single image of that path; without a name nothing. `packable`
   * keeps an image out of atlases made at run time, of which there are none yet.
   */
  loadSpriteFrame(name: string | null | undefined, atlas?: string | null, onComplete?: FrameShown | null, _packable = true): void {
    this.load({ name: name ?? "", atlas: atlas ?? "", remote: false }, onComplete);
  }

  /** Shows the small icon of an item, as it stands beside amounts and prices; nothing for an unknown id. */
  loadSmallIcon(itemId: string | number): void {
    const [frame, atlas] = UrlConfig.getItemSmallIconById(itemId);
    this.loadSpriteFrame(frame, atlas);
  }

  /** Shows a portrait frame by its row id. */
  loadAvatarFrame(id: string | number): void {
    const row = TableManager.Instance.getTable<{ res: string }>(TableConfig.INFO_PLAYER_AVATAR_FRAME, id);
    if (row) this.loadSpriteFrame(row.res, UrlConfig.COMMON_ATLAS);
    else console.error(`can't find avatar frame id: ${id}`);
  }

  /** Shows a player's head: an avatar id, an http or https address, or the default head. The picture itself says its format. */
  loadHeadSpriteFrame(head: string | number | null | undefined, _extension = ".jpg", onComplete?: FrameShown | null): void {
    const name = String(head ?? "");
    const id = Number.parseInt(name, 10);
    if (Number.isNaN(id)) {
      const address = name && name !== NO_HEAD ? name : UrlConfig.headUrl;
      if (!this.isAsked({ name: address, atlas: "", remote: true })) this.load({ name: address, atlas: "", remote: true }, onComplete);
      return;
    }
    const row = TableManager.Instance.getTable<{ avatar: string }>(TableConfig.INFO_PLAYER_AVATAR, id);
    if (row) this.loadSpriteFrame(row.avatar, UrlConfig.GENERAL_HEAD_ATLAS, onComplete);
    else console.error("---no config---", id);
  }

  override onDetach(): void {
    super.onDetach();
    this.hold(null);
  }

  /** A copy asks for the same picture itself, so that it holds it too. */
  get _request(): Request {
    return this.asked;
  }
  set _request(request: Request) {
    if (request.name) this.load(request);
  }

  private isAsked({ name, atlas, remote }: Request): boolean {
    return this.settled && name === this.asked.name && atlas === this.asked.atlas && remote === this.asked.remote;
  }

  private load(request: Request, onComplete?: FrameShown | null): void {
    if (!this.isValid) return;
    const { name, atlas } = request;
    if (name && this.isAsked(request)) {
      onComplete?.(this.frame);
      return;
    }
    this.asked = request;
    this.settled = true;
    if (!name) this.show(null, null, onComplete);
    else if (atlas) this.loadFromAtlas(request, onComplete);
    else this.loadImage(request, onComplete);
  }

  private loadFromAtlas(request: Request, onComplete?: FrameShown | null): void {
    const { name, atlas: path } = request;
    const cache = SpriteExtends.atlasCache;
    const show = (atlas: SpriteAtlas): void => {
      const frame = atlas.getFrame(name);
      if (!frame) console.warn("----have no----", name, path);
      this.show(frame, { asset: atlas, cache, key: path }, onComplete);
    };
    const known = cache.get(path);
    if (known?.isValid) return show(known.addRef());
    ResLoader.load(null, path, "atlas", (error, atlas) => {
      if (error) return this.fail(request, onComplete, "----res--load fail--", name, "--", path, "---", error);
      if (this.isOutdated(request)) return giveBack(atlas);
      cache.set(path, atlas);
      show(atlas);
    });
  }

  private loadImage(request: Request, onComplete?: FrameShown | null): void {
    const { name: key, remote } = request;
    const cache = SpriteExtends.spriteFrameCache;
    const show = (frame: SpriteFrame): void => this.show(frame, { asset: frame.addRef(), cache, key }, onComplete);
    const known = cache.get(key);
    if (known?.isValid) return show(known);
    const arrive = (image: ImageAsset): void => {
      if (remote && !this.isValid) console.log("----disDestroy----");
      if (this.isOutdated(request)) return giveBack(image);
      let frame = cache.get(key);
      // A frame owns one reference of its image.
      if (frame?.isValid) image.decRef();
      else cache.set(key, (frame = image.toFrame(key)));
      show(frame);
    };
    if (TELLING.test(key)) this.scheduleOnce(this.dropFormer, LONGEST_STAY);
    if (remote)
      void downloadImage(key).then(arrive, (error) => this.fail(request, onComplete, "---- loadRemote fail ", key, " ----", error));
    else
      ResLoader.load(null, key, "image", (error, image) =>
        error ? this.fail(request, onComplete, "---- res--load fail ", key, " ----", error) : arrive(image),
      );
  }

  private readonly dropFormer = (): void => {
    if (this.shown === this.asked) return;
    this.frame = null;
    this.hold(null);
  };

  private isOutdated(request: Request): boolean {
    return !this.isValid || !this.isAsked(request);
  }

  /** The former picture stays until the failed one is asked for again; other hosts may have lost theirs for good. */
  private fail(request: Request, onComplete: FrameShown | null | undefined, ...reason: unknown[]): void {
    console.error(...reason);
    if (this.isOutdated(request)) return;
    this.settled = false;
    const { name, atlas, remote } = request;
    const ask = (): void => {
      if (this.asked === request && !this.settled) this.load(request, onComplete);
    };
    if (!remote) ResLoader.askAgain(this, null, atlas || name, atlas ? "atlas" : "image", ask);
  }

  private show(frame: SpriteFrame | null, hold: Hold | null, onComplete?: FrameShown | null): void {
    this.frame = frame;
    this.shown = this.asked;
    // The next one has its full time again.
    this.unschedule(this.dropFormer);
    this.hold(hold);
    onComplete?.(frame);
  }

  /** Takes over a reference and gives back the one of the former picture. */
  private hold(next: Hold | null): void {
    const former = this.holds;
    this.holds = next;
    if (!former) return;
    const { asset, cache, key } = former;
    asset.decRef();
    if (!asset.isValid && cache.get(key) === asset) cache.delete(key);
  }
}

/** Others may have waited for the same load: they get it before its last reference is gone. */
function giveBack(asset: Asset): void {
  queueMicrotask(() => asset.decRef());
}
