import { drawApart } from "#engine/drawing/draw_order";
import { Node } from "#engine/scene/node";
import { Widget } from "#engine/layout/widget";
import { VIEW_LAYER } from "../catalogues/view_config";

/** The planes under the scene's canvas on which the view manager puts everything; later ones lie above earlier ones. */
export class ViewLayers {
  /** Those on which the game shows everything, once they stand. */
  static current?: ViewLayers;

  readonly content: Node;
  readonly dialog: Node;
  readonly guide: Node;
  readonly loading: Node;
  readonly top: Node;
  readonly tips: Node;
  readonly force: Node;

  constructor(readonly canvas: Node) {
    const add = (name: string): Node => {
      const layer = new Node(name);
      layer.setSize(canvas.width, canvas.height);
      stretch(layer);
      // A toast must not make the screen below be arranged anew.
      drawApart(layer);
      return canvas.addChild(layer);
    };
    this.content = add("content");
    this.dialog = add("dialog");
    this.guide = add("guide");
    this.loading = add("loading");
    this.top = add("topNode");
    this.tips = add("tips");
    this.force = add("force");
  }

  /** The layer of a catalogue entry; content for everything that isn't another one. */
  of(layer?: VIEW_LAYER): Node {
    if (layer === VIEW_LAYER.DIALOG) return this.dialog;
    if (layer === VIEW_LAYER.LOADING) return this.loading;
    if (layer === VIEW_LAYER.TIPS) return this.tips;
    return layer === VIEW_LAYER.TOP ? this.top : this.content;
  }
}

/** Keeps a node as large as its parent. */
export function stretch(node: Node): void {
  Object.assign(node.addComponent(Widget), { top: 0, bottom: 0, left: 0, right: 0 });
}
