import { component } from "#engine/scene/component";
import { Skeleton } from "#engine/motion/skeleton";
import type { SkeletonAsset } from "#engine/motion/skeleton_data";
import { ResLoader } from "./res_loader";
import { LONGEST_STAY } from "./sprite_extends";

/** Shows a figure by the path of its skeleton; generals, horses and activity banners use it. It lets go of the figure by itself. */
@component("SpineExtends")
export class SpineExtends extends Skeleton {
  /** The figures that some component shows, by path. */
  static readonly spineMap = new Map<string, SkeletonAsset>();

  /** What is shown. */
  private _lastUrl = "";
  private _actName = "";
  private _look = true;
  /** What was asked for last. */
  private asked = "";

  /** Plays the figure's animation; the completion hears the figure, unless the load fails or another one was asked for meanwhile. */
  loadSpine(path: string | null | undefined, animation = "stand", loop = true, onComplete?: ((data: SkeletonAsset) => void) | null): void {
    if (!path || !this.isValid) return;
    this.asked = path;
    if (path === this._lastUrl && animation === this._actName && loop === this._look) return;
    const show = (data: SkeletonAsset): void => {
      this.unschedule(this.dropFormer);
      if (path !== this._lastUrl) this.wear(path, data);
      this._actName = animation;
      this._look = loop;
      this.play(animation, loop);
      onComplete?.(data);
    };
    const known = SpineExtends.spineMap.get(path);
    if (known?.isValid) return show(known);
    this.scheduleOnce(this.dropFormer, LONGEST_STAY);
    ResLoader.load(null, path, "skeleton", (error, data) => {
      if (error) {
        const ask = (): void => {
          if (path === this.asked && path !== this._lastUrl) this.loadSpine(path, animation, loop, onComplete);
        };
        return ResLoader.askAgain(this, null, path, "skeleton", ask);
      }
      if (this.isValid && path === this.asked) {
        SpineExtends.spineMap.set(path, data);
        show(data);
      }
      // The component holds the figure itself.
      data.decRef();
    });
  }

  override onDetach(): void {
    super.onDetach();
    this.forget();
  }

  private readonly dropFormer = (): void => {
    if (this.asked !== this._lastUrl) this.wear("", null);
  };

  private wear(path: string, data: SkeletonAsset | null): void {
    // The new figure may lack the former one's animation.
    this.stop();
    this.data = data;
    this.skin = "default";
    this.forget();
    this._lastUrl = path;
  }

  /** Drops the former figure from the list when nobody shows it any more. */
  private forget(): void {
    if (SpineExtends.spineMap.get(this._lastUrl)?.isValid === false) SpineExtends.spineMap.delete(this._lastUrl);
  }
}
