/*
 * Paints the forge event's banner as SVG: a smithy with a rack of arms, a figure and a furnace,
 * set before a mine. The parts are strings in one list, joined and framed at the end.
 */
import { image } from "#content/art/api";
import { vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { offering } from "#generals/art/figure/offering";
import { everyone } from "#generals/art/generals";
import { drawingOf } from "#items/art/objects/objects";
import { EDGE, framed, furnace, glow, hangingLantern, many, pillar, placed, tiledRoof } from "../../art/event_scenery";

/**
 * `FLOOR` is the y where the ground begins; things that stand are placed relative to it.
 */
const [W, H, FLOOR] = [620, 380, 268];

/** Finished arms, standing in their rack. */
const rack =
  many(4, (i) => {
    // Three heads for four shafts, so the fourth repeats the first.
    const head = ["M0 -150 l7 22 -7 10 -7 -10Z", "M-2 -152 q24 12 12 44 h-12Z", "M0 -152 l5 20 h14 l-14 9 -5 6 -5 -15Z"][i % 3];
    return placed(
      i * 24,
      0,
      1,
      `<path d="M0 0 V-122" stroke="#6e4220" stroke-width="5"/><path d="${head}" fill="#dfe4ea" ${EDGE}/><path d="M-6 -104 l6 -12 6 12Z" fill="#d6402c"/>`,
    );
  }) + `<path d="M-18 -78 h108 v9 h-108Z M-18 -22 h108 v9 h-108Z" fill="#8a5a30" ${EDGE}/>`;

/**
 * Later entries cover earlier ones: the glow lies over the furnace, and the sparks come last. The
 * figure's scale of 0.42 puts its shadow at 50 + 0.42 * 534, about y 274, just inside the floor.
 * The sparks are scattered by remainders, not by chance, so the picture is the same each time.
 */
const smithy = [
  `<rect y="${FLOOR}" width="${W}" height="${H - FLOOR}" fill="${vertical("#7a4c30", "#2a1710")}"/>`,
  pillar(16, 40, FLOOR + 6) + pillar(W - 16, 40, FLOOR + 6),
  placed(50, FLOOR - 6, 0.9, rack),
  placed(
    146,
    50,
    0.42,
    `<ellipse cy="534" rx="108" ry="14" fill="#1c0d06" opacity=".4"/>${offering(everyone.huangyueying!, drawingOf("射日弓"))}`,
  ),
  placed(468, FLOOR + 12, 1.05, furnace()),
  glow(380, FLOOR + 10, 150, "#ff9a3a", 0.3),
  placed(76, 56, 0.9, hangingLantern()),
  tiledRoof(-60, 58, W + 120, 70),
  many(
    22,
    (i) =>
      `<circle cx="${300 + ((i * 97) % 240)}" cy="${80 + ((i * 53) % 150)}" r="${1.2 + (i % 3) * 0.6}" fill="#ffc060" opacity="${0.4 + (i % 4) * 0.15}"/>`,
  ),
];

export default image(
  "ui/weekly/bg_million_forge",
  framed(W, H, smithy.join(""), 2, place("mine", { width: W, height: H, horizon: 0.62, size: 1.5 })),
);
