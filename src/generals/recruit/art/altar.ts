/** The altar in the orchard, and the darker sky before which cards are turned. */
import { images, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering } from "#content/art/kit";
import { gold, lacquer } from "#content/art/palette";
import { picture, radial, vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { banner } from "#content/art/scenery";

const [WIDTH, HEIGHT, MIDDLE] = [750, 1624, 375];

/**
 * The scatter is computed from the index instead of drawn at random, so the same arguments give
 * the same sky. The remainders keep x below WIDTH and y below bottom.
 */
const stars = (count: number, bottom: number): string =>
  Array.from({ length: count }, (_, i) => {
    // Star 3 has x = 851.1 + 93 = 944.1, which wraps to 194.1, and y = 335.7 + 273 = 608.7. Its
    // radius is 2.25 and its opacity 0.72.
    const [x, y] = [(i * 283.7 + (i % 7) * 31) % WIDTH, (i * i * 37.3 + i * 91) % bottom];
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${0.9 + (i % 4) * 0.45}" fill="#ffeec8" opacity="${0.3 + (i % 5) * 0.14}"/>`;
  }).join("");

/** The astrologers' disc: rings, the twelve branches and the eight trigrams. */
function starDisc(y: number, r: number, opacity: number): string {
  const ring = (share: number, line: number) => `<circle r="${r * share}" fill="none" stroke="${gold[0]}" stroke-width="${line}"/>`;
  // Each piece is drawn at the top of the disc and then turned about its centre, which the outer
  // group has moved to the origin. Twelve pieces stand 30 degrees apart, clockwise from the top.
  const around = (count: number, draw: (i: number) => string) =>
    Array.from({ length: count }, (_, i) => `<g transform="rotate(${(i * 360) / count})">${draw(i)}</g>`).join("");
  const stroke = (x: number, top: number, width: number) => `<rect x="${x}" y="${top}" width="${width}" height="${r * 0.018}"/>`;
  // The three bits of i choose the bars, from the outermost inwards, and a set bit breaks its bar.
  // 0 gives three whole bars, 7 three broken ones, 5 a whole bar between two broken ones; 0 to 7
  // thus give each trigram once.
  const trigram = (i: number) =>
    [0, 1, 2]
      .map((line) => {
        const top = -r * (0.75 - line * 0.04);
        // Both forms span 0.22 of the radius; the broken one leaves a gap of 0.04 in the middle.
        return (i >> line) & 1 ? stroke(-r * 0.11, top, r * 0.09) + stroke(r * 0.02, top, r * 0.09) : stroke(-r * 0.11, top, r * 0.22);
      })
      .join("");
  return (
    `<g transform="translate(${MIDDLE} ${y})" opacity="${opacity}" fill="${gold[0]}">` +
    ring(1, 3) +
    ring(0.96, 1) +
    ring(0.8, 2) +
    ring(0.6, 1.5) +
    around(72, () => `<rect x="-0.7" y="${-r}" width="1.4" height="${r * 0.04}"/>`) +
    around(12, (i) => lettering("子丑寅卯辰巳午未申酉戌亥"[i]!, { x: 0, y: -r * 0.845, size: r * 0.11, fill: gold[0] })) +
    around(8, trigram) +
    "</g>"
  );
}

const fill = (paint: string): string => `<rect width="${WIDTH}" height="${HEIGHT}" fill="${paint}"/>`;

/** The peach orchard in which brothers are sworn in, in the evening. */
function sky(): Picture {
  // Later layers cover earlier ones. The dark tint thins out towards half the height, then
  // thickens until it is solid at 0.68, about y = 1104, and hides the orchard below that.
  const svg = [
    place("orchard", { width: WIDTH, height: HEIGHT, horizon: 0.5, size: 2.6, light: "dusk", bare: true }),
    fill(vertical(["#1c0c24", 0, 0.75], ["#1c0c24", 0.3, 0.1], ["#1c0c24", 0.5, 0], ["#140a08", 0.68, 1])),
    starDisc(590, 290, 0.5),
  ];
  return picture(WIDTH, HEIGHT, svg.join(""));
}

/** Three round terraces with a stair, banners and fire bowls; generals stand at a height of 300. */
function altar(): Picture {
  // The wall drops 40 from the rim and ends in a curve; the ellipse drawn after it forms the floor
  // and covers the wall's straight upper edge. The fixed ratio of ry to rx shows all terraces from
  // the same angle.
  const terrace = (y: number, rx: number) => {
    const ry = rx * 0.15;
    return (
      `<path d="M${MIDDLE - rx} ${y} v40 a${rx} ${ry} 0 0 0 ${2 * rx} 0 v-40 Z" fill="${vertical(lacquer[0], "#3a0c08")}" stroke="#2a0c08" stroke-width="2"/>` +
      `<ellipse cx="${MIDDLE}" cy="${y}" rx="${rx}" ry="${ry}" fill="${radial(["#c08a58", 0], ["#5a3428", 1])}" stroke="${gold[1]}" stroke-width="3"/>`
    );
  };
  // The steps widen towards the viewer, from 124 to 236, and run from y = 340 to 475, within the
  // picture's 500.
  const steps = Array.from({ length: 9 }, (_, i) => {
    const half = 62 + i * 7;
    return `<rect x="${MIDDLE - half}" y="${340 + i * 15}" width="${2 * half}" height="15" fill="${vertical("#d0a070", ["#9a6a48", 0.4], ["#4a2a1c", 1])}"/>`;
  });
  const fire = (x: number) =>
    `<circle cx="${x}" cy="300" r="74" fill="${radial(["#ffb050", 0, 0.7], ["#ffb050", 1, 0])}"/>` +
    icon("flame", { x: x - 30, y: 256, size: 60, color: "#ffd070" }) +
    `<path d="M${x - 34} 312 h68 q-4 28 -24 32 l12 34 h-9 l-13 -30 l-13 30 h-9 l12 -34 q-20 -4 -24 -32 Z" fill="${vertical(gold[1], "#5a3416")}" stroke="#2a1408" stroke-width="2"/>`;
  // Drawn from back to front: the lowest and widest terrace comes first, so that each higher one
  // stands on it. At a radius of 420 it runs past both edges of the picture. The fires are each
  // 329 from the middle.
  const svg = [
    banner(60, 340, 300, lacquer[0], "#2a1408") + banner(690, 340, 300, lacquer[0], "#2a1408", -1),
    terrace(384, 420) + terrace(342, 360) + terrace(300, 296),
    `<ellipse cx="${MIDDLE}" cy="300" rx="240" ry="33" fill="none" stroke="${gold[0]}" stroke-opacity="0.6" stroke-width="2"/>`,
    ...steps,
    fire(46) + fire(704),
  ];
  return picture(WIDTH, 500, svg.join(""));
}

/**
 * The stars stay in the upper 1250. The disc's radius of 440 is more than half the width, so its
 * sides are cut off.
 */
const night = (): Picture =>
  picture(
    WIDTH,
    HEIGHT,
    fill(vertical("#0c081c", ["#241434", 0.4], ["#3a1620", 0.72], ["#100808", 1])) + stars(170, 1250) + starDisc(730, 440, 0.16),
  );

export default images("ui/draw_card", { bg_sky: sky(), bg_altar: altar(), bg_night: night() });
