/*
 * Resolves a clip's node paths and property names against a node tree once, then writes the values
 * for a given time into what was found. ClipBinding makes one NodeCurves per path and pairs each
 * frame track with a sprite. Animation poses through it and asks `stillFits` at the start of a
 * play, so that the lookups are repeated only when something was lacking or has left.
 */
import type { SpriteFrame } from "../assets/assets";
import type { Clip, FrameKeys } from "../drawing/clip";
import type { Node } from "../scene/node";
import { Curve, type Key } from "./keyframes";
import { type Setter, setterOf } from "./setters";

/** The curves of one node. A battle plays hundreds at a time, so its place and look are set together and by name. */
class NodeCurves {
  private readonly x: Curve | null;
  private readonly y: Curve | null;
  private readonly angle: Curve | null;
  private readonly scaleX: Curve | null;
  private readonly scaleY: Curve | null;
  private readonly opacity: Curve | null;
  private readonly others: { target: Record<string, number>; set: Setter; curve: Curve }[] | null = null;
  /** The node has all components that the clip names. */
  readonly whole: boolean = true;

  constructor(
    readonly node: Node,
    { x, y, angle, scale, scaleX = scale, scaleY = scale, opacity, ...others }: Partial<Record<string, Key[]>>,
  ) {
    const curveOf = (keys?: Key[]): Curve | null => (keys ? Curve.of(keys) : null);
    this.x = curveOf(x);
    this.y = curveOf(y);
    this.angle = curveOf(angle);
    this.scaleX = curveOf(scaleX);
    this.scaleY = curveOf(scaleY);
    this.opacity = curveOf(opacity);
    for (const [property, keys] of Object.entries(others)) {
      // "Sprite.alpha" takes the component "Sprite" as target and asks for the setter of "alpha".
      // Without a dot, -1 makes the slice below start at 0, so the full name is set on the node
      // itself.
      const dot = property.indexOf(".");
      const target = (dot < 0 ? node : node.getComponent(property.slice(0, dot))) as Record<string, number> | null;
      if (target) (this.others ??= []).push({ target, set: setterOf(property.slice(dot + 1)), curve: Curve.of(keys!) });
      else this.whole = false;
    }
  }

  pose(time: number): void {
    const { node, x, y, angle, scaleX, scaleY, opacity, others } = this;
    // `setPosition` takes both axes, so one without a curve gets its current value back.
    if (x || y) node.setPosition(x ? x.at(time) : node.x, y ? y.at(time) : node.y);
    if (angle) node.angle = angle.at(time);
    if (scaleX || scaleY) {
      const across = scaleX ? scaleX.at(time) : node.scaleX;
      // A plain `scale` hands the same key array to both axes, and `Curve.of` gives one Curve per
      // array. Equal curves therefore mean that `across` already holds the value.
      node.setScale(across, scaleY === scaleX ? across : scaleY ? scaleY.at(time) : node.scaleY);
    }
    if (opacity) node.opacity = opacity.at(time);
    if (others) for (const { target, set, curve } of others) set(target, curve.at(time));
  }
}

/** What a clip moves below a node; parts that the node lacks are left out. */
export class ClipBinding {
  private readonly moved: NodeCurves[] = [];
  private readonly shown: { sprite: { node: Node; frame: SpriteFrame | null }; keys: FrameKeys["keys"] }[] = [];
  private whole = true;

  constructor(
    private readonly root: Node,
    clip: Clip,
  ) {
    for (const [path, properties] of Object.entries(clip.data.nodes ?? {})) {
      const node = root.childByPath(path);
      if (node) this.moved.push(new NodeCurves(node, properties));
      else this.whole = false;
    }
    for (const { node: path, keys } of clip.frames) {
      const node = root.childByPath(path);
      // A node without a sprite gets one here, so a frame track counts as lacking only when its
      // node does.
      if (node) this.shown.push({ sprite: (node.getComponent("Sprite") ?? node.addComponent("Sprite")) as never, keys });
      else this.whole = false;
    }
  }

  /** Nothing was lacking and nothing has left since: it serves for another play. */
  get stillFits(): boolean {
    const below = (node: Node): boolean => node.isValid && (node === this.root || this.root.isAncestorOf(node));
    return (
      this.whole && this.moved.every(({ node, whole }) => whole && below(node)) && this.shown.every(({ sprite }) => below(sprite.node))
    );
  }

  pose(time: number): void {
    for (const curves of this.moved) curves.pose(time);
    for (const { sprite, keys } of this.shown) {
      // The tolerance keeps rounding in added-up frame times from showing the previous picture.
      // Before the first key the first picture shows; without keys the sprite stays as it is.
      const key = keys.findLast((k) => k.time <= time + 1e-6) ?? keys[0];
      if (key) sprite.frame = key.frame;
    }
  }
}
