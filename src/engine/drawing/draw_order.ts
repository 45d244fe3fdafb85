import { type Container, RenderLayer, ViewContainer } from "pixi.js";
import { Mask } from "./mask";
import type { Node, ViewTrait } from "../scene/node";

/** Takes a node with all below it out of the drawing and away from touches, or back; its components go on working. */
export function setDrawn(node: Node, drawn: boolean): void {
  const hidden = hiddenNodes.has(node);
  if (hidden !== drawn) return;
  if (drawn) {
    hiddenNodes.delete(node);
    node._removeTrait(undrawn);
  } else {
    hiddenNodes.add(node);
    node._addTrait(undrawn);
  }
}

const hiddenNodes = new WeakSet<Node>();
const undrawn: ViewTrait = {
  apply: (view) => {
    view.renderable = false;
  },
  remove: (view) => {
    view.renderable = true;
  },
};

/**
 * Keeps the drawing of a subtree apart from the rest: moving it as a whole costs nothing however much it holds, and what
 * changes inside doesn't touch what lies outside. Good for scrolled contents, maps and full-screen views; each of them
 * costs a draw call.
 */
export function drawApart(node: Node, apart = true): void {
  if (apartNodes.has(node) === apart) return;
  if (apart) {
    apartNodes.add(node);
    node._addTrait(ownGroup);
  } else {
    apartNodes.delete(node);
    node._removeTrait(ownGroup);
  }
}

/** Colour, blend mode, visibility and transform. */
const ALL_FLAGS = 15;
const apartNodes = new WeakSet<Node>();
const ownGroup: ViewTrait = {
  // A leaf has nothing below it that could be kept apart.
  apply: (view) => {
    if (!(view instanceof ViewContainer)) view.enableRenderGroup();
  },
  remove: (view) => {
    if (!view.isRenderGroup) return;
    view.disableRenderGroup();
    // PixiJS forgets that colour and visibility come from above again.
    for (const child of view.children) child._updateFlags = ALL_FLAGS;
  },
};

/**
 * Draws a node with all below it where `level` stands, an empty node that is kept for this, until the function that it
 * returns is called. Place, opacity and visibility still come from its real parents. Nothing that is drawn apart may lie
 * between the two.
 */
export function drawAt(node: Node, level: Node): () => void {
  const layer = level._skin instanceof RenderLayer ? level._skin : new RenderLayer();
  level._setSkin(layer);
  const trait: ViewTrait = { apply: (view) => void layer.attach(view), remove: (view) => void layer.detach(view) };
  node._addTrait(trait);
  return () => node._removeTrait(trait);
}

class DrawOrder implements ViewTrait {
  nodes: readonly Node[] = [];
  /** What the order leaves out; PixiJS would go on updating it if it counted as visible. */
  private hidden = new Set<Container>();

  constructor(private readonly container: Node) {}

  apply(view: Container): void {
    // A leaf's view is its own picture.
    if (view instanceof ViewContainer) return;
    view.collectRenderablesSimple = (instructions, renderer, layer) => {
      this.container._skin?.collectRenderables(instructions, renderer, layer);
      for (const part of this.settle()) part.collectRenderables(instructions, renderer, layer);
    };
    this.changed(view);
  }

  remove(view: Container): void {
    delete (view as Partial<Container>).collectRenderablesSimple;
    this.hide(new Set());
    this.changed(view);
  }

  changed(view: Container): void {
    const group = view.renderGroup ?? view.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }

  update(nodes: readonly Node[]): void {
    this.nodes = [...nodes];
    this.settle();
    this.changed(this.container.view);
  }

  private hide(next: Set<Container>): void {
    for (const part of this.hidden) if (!next.has(part) && !part.destroyed) part.culled = false;
    for (const part of next) part.culled = true;
    this.hidden = next;
  }

  /** Hides what isn't listed and gives what is, in its order; nodes that left the container or ended are passed over. */
  private settle(): Container[] {
    const listed = new Map<Node, Container | null>(this.nodes.map((node) => [node, null]));
    const leftOut = new Set<Container>();
    for (const child of this.container.children) {
      child.walk((node) => {
        // What a mask, an order of its own or `drawApart` holds together stays so.
        const whole = node.getComponent(Mask) !== null || orders.has(node) || node.view.isRenderGroup;
        const part = whole ? node.view : node._skin;
        if (listed.has(node)) listed.set(node, part);
        else if (part) leftOut.add(part);
        return !whole;
      });
    }
    this.hide(leftOut);
    return [...listed.values()].filter((part) => part !== null);
  }
}

const orders = new WeakMap<Node, DrawOrder>();

/**
 * Draws below the container only these nodes, in this order, whatever their places in the tree: like parts of all cells
 * one after another take far fewer draw calls. Each node draws its own picture alone, one with a Mask (or an
 * order of its own, or drawn apart) its whole subtree. Places, opacity and visibility still come from the real parents.
 * The order holds until another one is set; an equal one costs nothing. Null goes back to the tree's order.
 */
export function setDrawOrder(container: Node, nodes: readonly Node[] | null): void {
  const order = orders.get(container);
  if (!nodes) {
    orders.delete(container);
    if (order) container._removeTrait(order);
  } else if (!order) {
    const fresh = new DrawOrder(container);
    orders.set(container, fresh);
    container._addTrait(fresh);
    fresh.update(nodes);
  } else if (order.nodes.length !== nodes.length || order.nodes.some((node, i) => node !== nodes[i])) {
    order.update(nodes);
  }
}
