import { setDrawn } from "#engine/drawing/draw_order";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";

/** Marks a dialog's title and its close button. The shared frames have it; of stacked dialogs only one shows them. */
@component("Heading")
export class Heading extends Component {}

/** Draws the heading of the topmost dialog that has one and no other: a tip leaves the dialog below it as it is. */
export function showTopHeading(dialogs: readonly Node[]): void {
  let covered = false;
  for (const dialog of dialogs.toReversed()) {
    const parts = dialog.getComponentsInChildren(Heading);
    for (const { node } of parts) setDrawn(node, !covered);
    covered ||= parts.length > 0;
  }
}
