import type { Picture } from "../../../content/art/api";
import { lettering, roundButton } from "../../../content/art/kit";
import { picture } from "../../../content/art/paint";

/** A round button with its name below it, for lists that draw nothing but the picture. */
export function labelled(symbol: string, text: string, tones?: readonly string[]): Picture {
  const { width, svg } = roundButton(76, symbol, tones);
  const size = text.length > 4 ? 19 : 22;
  return picture(100, 112, `<g transform="translate(${50 - width / 2} -3)">${svg}</g>${lettering(text, { x: 50, y: 100, size, fill: "#fff6e4", title: false, edge: "#1e0f0a", line: 5 })}`);
}
