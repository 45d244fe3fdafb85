import { atlas, type Picture } from "#content/art/api";
import { picture } from "#content/art/paint";

/** A seal's double frame, around the word for a report's outcome. */
const seal = (fill: string, edge: string): Picture =>
  picture(
    112,
    68,
    `<rect x="2" y="2" width="108" height="64" rx="8" fill="${fill}" stroke="${edge}" stroke-width="3"/>` +
      `<rect x="7.500" y="7.500" width="97" height="53" rx="4" fill="none" stroke="${edge}"/>`,
  );

export default atlas("ui/copy/atlas/practicing", {
  bg_Practicing_02: seal("#f0eee8", "#62696c"),
  bg_Practicing_03: seal("#fff0d8", "#ad3825"),
});
