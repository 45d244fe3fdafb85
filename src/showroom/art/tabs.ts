/*
 * Draws the atlas `showroom/atlas/tabs`: four names, each as a plain picture, `tab01` to `tab04`,
 * and as a chosen one with `_choose` at the end.
 */
import { atlas } from "#content/art/api";
import { lettering, rect } from "#content/art/kit";
import { picture } from "#content/art/paint";

/** A tab as one picture, the way artists deliver them. */
const drawn = (text: string, chosen: boolean) => {
  // Half of the 3 wide stroke lies outside the box, so the outline reaches from 4 to 146 across
  // and still fits the 150 wide picture.
  const box = rect(
    { x: 5.5, y: 7.5, w: 139, h: 49, r: 10 },
    chosen ? `fill="#fff6e0" stroke="#bd4408" stroke-width="3"` : `fill="#d9c195" stroke="#b99d6b" stroke-width="3"`,
  );
  return picture(150, 64, box + lettering(text, { x: 75, y: 42, size: 32, fill: chosen ? "#bd4408" : "#5a4a3c" }));
};

const names = ["步兵", "骑兵", "弓兵", "器械"];
const frames = names.flatMap(
  (name, i) =>
    [
      [`tab0${i + 1}`, drawn(name, false)],
      [`tab0${i + 1}_choose`, drawn(name, true)],
    ] as const,
);

export default atlas("showroom/atlas/tabs", Object.fromEntries(frames));
