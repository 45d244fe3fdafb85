/** Banners in the camps' colours; screens write a family name on them, and stand them beside a general. */
import { atlas } from "#content/art/api";
import { contour, picture, vertical } from "#content/art/paint";
import { campCloth } from "./figure/look";
import { at, cloth, darker, lighted, metal, shape, stroke } from "./figure/strokes";

const banner = (color: string) =>
  picture(
    104,
    480,
    `<g filter="${contour()}">${at(
      92,
      0,
      lighted(shape("M-4 34 H4 V474 H-4 Z", vertical("#8c5a34", "#5a3019"), 2.6)) +
        shape("M0 4 L9 24 L0 40 L-9 24 Z", metal, 2.4) +
        lighted(
          shape(
            "M2 52 C-26 44 -52 60 -84 51 C-80 96 -88 150 -82 206 L-64 222 L-52 204 L-36 220 L-24 202 C-14 208 -6 208 2 204 Z",
            cloth(color),
          ) + stroke("M-30 64 C-26 110 -34 150 -28 196 M-60 66 C-56 110 -64 150 -60 200", darker(color, 0.4), 3, 0.35),
        ) +
        stroke("M-2 60 C-28 54 -50 68 -76 60 C-73 100 -80 150 -75 198", "#f6cf74", 3),
    )}</g>`,
  );

export default atlas(
  "ui/general/atlas/general",
  Object.fromEntries(Object.entries(campCloth).map(([camp, color]) => [`banner_${camp}`, banner(color)])),
);
