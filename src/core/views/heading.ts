import { setDrawn } from "#engine/drawing/draw_order";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";

/** Marks a frame's title and its close button. The shared frames have it; of stacked views only one shows them. */
@component("Heading")
export class Heading extends Component {}

/** Draws the heading of the topmost view that has one and no other: a tip leaves the view below it as it is. */
export function showTopHeading(views: readonly Node[]): void {
  let covered = false;
  for (const view of views.toReversed()) {
    const parts = view.getComponentsInChildren(Heading);
    for (const { node } of parts) setDrawn(node, !covered);
    covered ||= parts.length > 0;
  }
}
