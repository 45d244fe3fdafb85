import { atlas } from "#content/art/api";
import { lettering, panel } from "#content/art/kit";
import { mix, picture } from "#content/art/paint";
import { qualityColor } from "#content/art/palette";

const jade = (path: string) =>
  picture(32, 32, `<path d="${path}" fill="#fff3d6" fill-rule="evenodd" stroke="#3a1408" stroke-width="2" stroke-linejoin="round"/>`);

/** The qualities that can be drawn, in the order in which their names are numbered. */
const NAMES = Object.entries({ 2: "优良", 3: "稀有", 4: "卓越", 5: "史诗", 8: "传说" });

export default [
  atlas("ui/weekly_act/atlas/rate", {
    bar: panel("#ffffff", "#000000", { size: 42, radius: 8, line: 3 }),
    iconWhole: jade("M2 16 a14 14 0 1 0 28 0 a14 14 0 1 0 -28 0 M11 16 a5 5 0 1 0 10 0 a5 5 0 1 0 -10 0"),
    iconFragment: jade("M22 3 A14 14 0 0 0 12 30 L15 25 L13 20 A5 5 0 0 1 17 11 L22 9 Z M27 15 L30 22 L22 29 L21 21 Z"),
  }),
  atlas(
    "common/atlas/quality",
    Object.fromEntries(
      NAMES.map(([quality, name], i) => [
        `font_identify_text0${i + 1}`,
        picture(
          96,
          44,
          lettering(name, { x: 48, y: 35, size: 38, fill: mix(qualityColor(Number(quality)), "#ffffff", 0.4), edge: "#2a1710" }),
        ),
      ]),
    ),
  ),
];
