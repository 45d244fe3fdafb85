import type { Picture } from "#content/art/api";
import { lettering, roundButton } from "#content/art/kit";
import { picture } from "#content/art/paint";

/** A button of the main screen's side columns; heights count upwards from its middle. */
export const SIDE = { width: 104, height: 112, disc: 72, discY: 15, nameY: -35, nameSize: 21 };

/** The name of such a button, standing on the line y of a picture that is as wide as the button. */
export const sideName = (text: string, y: number): string =>
  lettering(text, { x: SIDE.width / 2, y, size: SIDE.nameSize, fill: "#ffffff", title: false, edge: "#2a1710", line: 5 });

/** A round button with its name below it, for lists that draw nothing but the picture. */
export function labelled(symbol: string, text: string): Picture {
  const { width, height, disc, discY, nameY } = SIDE;
  const button = roundButton(disc, symbol);
  const place = `translate(${(width - button.width) / 2} ${(height - button.height) / 2 - discY})`;
  return picture(width, height, `<g transform="${place}">${button.svg}</g>${sideName(text, height / 2 - nameY + 8)}`);
}
