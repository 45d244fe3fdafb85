import { Rectangle, Texture, TextureSource } from "pixi.js";
import { scheduler } from "../time/scheduler";
import { askAgain } from "./ask_again";
import type { AssetReader, Borders } from "./assets";

export interface SheetPage {
  /** The file, beside the sheet. */
  image: string;
  /** Pixels. */
  width: number;
  height: number;
  /** Pixels per design unit. */
  scale: number;
}

export interface SheetFrame {
  page: number;
  /** Pixels on the page. */
  at: [x: number, y: number, width: number, height: number];
  /** Design units. */
  size: [width: number, height: number];
  borders?: Borders;
}

/** The file of an atlas. */
export interface Sheet {
  pages: SheetPage[];
  frames: Record<string, SheetFrame>;
}

/** One picture of an atlas. It is clear until its file has come, so its frames can be handed out before. */
export class AtlasPage {
  private readonly source: TextureSource;
  private loading: Promise<unknown> | null = null;

  constructor(
    private readonly page: SheetPage,
    private readonly read: AssetReader["image"],
  ) {
    const { width, height, scale } = page;
    this.source = new TextureSource({ width, height, autoGenerateMipmaps: scale > 1 });
    this.source.resolution = scale;
  }

  get isValid(): boolean {
    return !this.source.destroyed;
  }

  /** A window onto the page. */
  cut({ at, size }: SheetFrame): Texture {
    const frame = new Rectangle(...at.map((pixels) => pixels / this.page.scale));
    return new Texture({ source: this.source, frame, orig: new Rectangle(0, 0, ...size) });
  }

  /** Fetches the picture, once. After a failure the next call tries again, or the page itself: its frames may be shown. */
  load(): Promise<unknown> {
    const { image, width, height, scale } = this.page;
    return (this.loading ??= this.read(image, { width: width / scale, height: height / scale }, this.source).catch((error: unknown) => {
      this.loading = null;
      if (this.isValid) askAgain(this.want, this);
      throw error;
    }));
  }

  /** The same for those who don't wait. */
  want(): void {
    if (!this.loading) this.load().catch((error: unknown) => console.error(`The atlas page "${this.page.image}" can't be loaded:`, error));
  }

  destroy(): void {
    scheduler.unscheduleTarget(this);
    this.source.destroy();
  }
}
