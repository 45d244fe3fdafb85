import { ink } from "#core/pieces/art";
import type { Label } from "#engine/text/label";

/** Colours a price on a dark ground or with a dark edge. The red of one that is too high is itself dark, so it gets a light edge. */
export function colorPriceOnDark(label: Label, enough: boolean, plain: string): void {
  label.color = enough ? plain : "#AD3825";
  label.outlineColor = enough ? ink.outline : "#fff3d6";
  label.outlineWidth = 2;
}
