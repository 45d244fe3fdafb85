import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Mask } from "#engine/drawing/mask";
import { Node } from "#engine/scene/node";
import type { MinePoint } from "../schema";

const WIDTH = 18;

/** The rope on a point's track: from the miners of one side to the point, or taut between both sides. */
export class WorkLine {
  private readonly node = new Node("line");
  private readonly rope = this.node.addChild(new Node("rope"));
  private readonly cut = this.node.addComponent(Mask);
  /** The end at which it is held; 0 for both. */
  private base = 0;

  constructor(private readonly layer: Node) {
    const picture = this.rope.addComponent(SpriteExtends);
    picture.mode = "tiled";
    picture.loadSpriteFrame("img_ore_07", UrlConfig.MINE_ATLAS);
    layer.addChild(this.node);
  }

  lay(x: number, { dispatchNum, robNum }: MinePoint): void {
    const { height } = this.layer;
    const anchor = dispatchNum && robNum ? 0.5 : dispatchNum ? 0 : 1;
    this.base = (anchor - 0.5) * height;
    this.cut.enabled = this.base !== 0;
    this.node.setPosition(x, this.base);
    for (const part of [this.node, this.rope]) {
      part.setAnchor(0.5, anchor);
      part.setSize(WIDTH, height);
    }
  }

  follow(y: number): void {
    if (this.base) this.node.height = Math.abs(this.base - y);
  }

  remove(): void {
    this.node.destroy();
  }
}
