import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import { Layout } from "#engine/layout/layout";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { BaseView } from "../views/base_view";
import { BindView } from "../views/bind_view";
import type { ViewEntry } from "../catalogues/view_config";

/** What a description tip says, and where. */
export interface BuffTipParams {
  /** Rich text. */
  desc: string;
  /** What the tip belongs to. */
  clickNode?: Node;
  /** Instead of a node: a place from the middle of the screen. */
  pos?: Vec2;
  /** The tip's lower left corner, seen from the node or place. */
  x: number;
  y: number;
  /** Where the text wraps, 352 by default. */
  maxWith?: number;
  /** The tip doesn't close by a touch; whoever opened it does that. */
  isUnTouchClose?: boolean;
}

const WIDEST = 352;
/** Around the text, left and right together. */
const PADDING = 22;
/** The right edge of the screen, from its middle. */
const EDGE = 375;
/** The pointer's place on a tip that isn't moved away from the edge. */
const POINTER = 44;

/** A small text above the thing that it explains; the next touch closes it. */
@component("BuffTipView")
export class BuffTipView extends BaseView {
  @BindView() frameNode!: Node;
  @BindView(RichText) descLabel!: RichText;
  @BindView(Button) btnClose!: Button;
  @BindView() arrowNode!: Node;

  override initView(viewInfo: ViewEntry, params: BuffTipParams): void {
    super.initView(viewInfo, params);
    this.btnClose.node.active = !params.isUnTouchClose;
    this.showText(params.desc, params.maxWith ?? WIDEST);
    this.place(params);
  }

  override onClickHandler(_button: Button): void {
    this.closeView();
  }

  private showText(text: string, widest: number): void {
    const { descLabel, frameNode } = this;
    descLabel.maxWidth = widest;
    descLabel.text = `<color=#000000>${text}</color>`;
    // A single line is as wide as its text.
    if (descLabel.lineCount <= 1) descLabel.maxWidth = 0;
    frameNode.width = PADDING + descLabel.node.width;
    frameNode.getComponent(Layout)!.arrange();
  }

  private place({ clickNode, pos, x, y }: BuffTipParams): void {
    const { frameNode, arrowNode } = this;
    const anchor = clickNode?.parent ? this.node.toLocal(clickNode.parent.toWorld(clickNode.position)) : (pos ?? { x: 0, y: 0 });
    const wanted = anchor.x + x;
    const left = Math.min(wanted, EDGE - frameNode.width);
    frameNode.setPosition(left, anchor.y + y);
    arrowNode.height = frameNode.height;
    arrowNode.setPosition(left, anchor.y + y);
    arrowNode.children[0]!.x = wanted - left + POINTER;
  }
}
