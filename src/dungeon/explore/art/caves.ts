/*
 * Draws the three cave backgrounds, a chart of the whole hill, the buttons used in the caves and
 * the animated fires. A cave is described by a Vault and painted by passage, which sets five ribs
 * one before the other over a far light and a floor. The chart shrinks the same passages into its
 * chambers, so a change to a vault shows in both. AREAS and FIRE are measured from the middle of
 * the picture with y pointing up, and are turned into picture coordinates where they are drawn.
 */
import { atlas, images } from "#content/art/api";
import { icon } from "#content/art/icons";
import { roundButton } from "#content/art/kit";
import { horizontal, mix, picture, radial, vertical } from "#content/art/paint";
import { at, many, scatter } from "#content/art/placing";
import { skeleton } from "#content/data";
import { swing } from "#content/figure";
import { AREAS } from "../../map/areas";

const [W, H] = [750, 1624];
/** Where the passage vanishes, and where the floor meets its far end. */
const [EYE, HORIZON] = [770, 900];
/** The two fires, from the middle of the picture. */
const FIRE = { x: 262, y: -62 };

/**
 * What sets one cave apart from the others; the rest of the picture is the same for all.
 */
interface Vault {
  rock: string;
  /**
   * Colours the light at the far end and the drifting specks, and tints the ribs more the farther
   * away they are.
   */
  glow: string;
  /** Walled and paved, not dug. */
  built?: boolean;
  /**
   * SVG in picture coordinates, painted over the ribs but under the braziers.
   */
  things: string;
}

/**
 * The greater the share, the closer the colour comes to black.
 */
const dark = (color: string, share: number): string => mix(color, "#07040a", share);
const halo = (x: number, y: number, r: number, color: string, opacity: number): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${radial([color, 0, opacity], [color, 1, 0])}"/>`;
/**
 * Draws the piece as it is and once more mirrored, so x becomes 750 - x: an urn at 70 gets a twin
 * at 680. Pieces are therefore given for the left half.
 */
const bothSides = (svg: string): string => `${svg}<g transform="translate(${W} 0) scale(-1 1)">${svg}</g>`;

/** One rib of the passage: a wall with an opening, smaller and lighter the farther away. */
function rib({ rock, glow, built }: Vault, depth: number): string {
  // Depth 4 is the farthest rib, with size 1; each nearer one is 1.32 times as large, up to about
  // 3.04 at depth 0.
  const size = 1.32 ** (4 - depth);
  // Everything grows away from EYE, which gives the perspective. The farthest rib has its foot at
  // 900, right on HORIZON, the nearest at about 1165.
  const [half, top, foot] = [104 * size, EYE - 130 * size, EYE + (HORIZON - EYE) * size];
  // Nineteen points along the arch from left to right in steps of 10 degrees, with point 9 at the
  // top. A dug passage moves each point by up to a tenth in or out, a built one keeps the smooth
  // curve.
  const edge = Array.from({ length: 19 }, (_, i) => {
    const [turn, rough] = [(i / 18) * Math.PI, built ? 1 : 0.9 + scatter(i, depth + 1) * 0.2];
    return [W / 2 - Math.cos(turn) * half * rough, top + half * 0.9 * (1 - Math.sin(turn) * rough)].map(Math.round) as [number, number];
  });
  // Begins without a path command because it is used twice: after an L as the hole in the wall,
  // and after an M as the outline.
  const opening = `${W / 2 - half * (built ? 1 : 1.06)} ${foot} L${edge.join(" L")} L${W / 2 + half * (built ? 1 : 1.06)} ${foot}`;
  // The share of dark falls from 0.62 on the nearest rib to 0.14 on the farthest, while the share
  // of glow rises from 0 to 0.16.
  const face = mix(dark(rock, 0.62 - depth * 0.12), glow, depth * 0.04);
  // Masonry lines: one outward from each arch point except the two ends, 0.3 of the way from the
  // arch's centre to that point, and four level courses on either side.
  const joints = built
    ? many(17, (i) => `<path d="M${edge[i + 1]} l${(edge[i + 1]![0] - W / 2) * 0.3} ${(edge[i + 1]![1] - top - half * 0.9) * 0.3}"/>`) +
      bothSides(many(4, (i) => `<path d="M${W / 2 - half} ${foot - (i + 1) * 40 * size} H0"/>`))
    : "";
  // Rock teeth hang from points 6 to 12, evenly about the top. Their base lies 14 above the edge,
  // inside the wall of the same colour, so no seam shows. Both uses of scatter must have the same
  // arguments, or the tooth would not come back to the height it started from.
  const teeth = built
    ? ""
    : many(
        7,
        (i) =>
          `<path d="M${edge[i + 6]} m${-9 * size} -14 l${9 * size} ${(18 + scatter(i, depth + 9) * 34) * size} l${9 * size} ${-(18 + scatter(i, depth + 9) * 34) * size}Z"/>`,
      );
  return (
    `<path d="M-20 -20 V${foot} L${opening} H${W + 20} V-20Z" fill="${face}"/><path d="M${opening}" fill="none" stroke="${mix(face, glow, 0.3)}" stroke-width="${3 * size}" stroke-linejoin="round"/>` +
    `<g fill="${face}">${teeth}</g><g stroke="${dark(face, 0.45)}" stroke-width="${1.4 * size}">${joints}</g>`
  );
}

/**
 * Rests on the origin, so scaling it leaves it on the ground.
 */
const stone = (color: string): string =>
  `<path d="M-26 0 L-19 -20 L2 -27 L21 -16 L27 0Z" fill="${dark(color, 0.45)}"/><path d="M-19 -20 L2 -27 L21 -16 L0 -12Z" fill="${color}"/>`;

/**
 * The origin is the middle of the bowl's rim, where the flame goes; the feet stand 150 below.
 */
const brazier = `<ellipse cy="150" rx="52" ry="11" fill="#000" opacity=".4"/><path d="M-22 30 L-36 150 H-24 L-6 40 H6 L24 150 H36 L22 30Z" fill="#3c3222"/><path d="M-46 0 H46 Q42 44 0 46 Q-42 44 -46 0Z" fill="${vertical("#b08a42", "#4c3a1c")}" stroke="#1c120a" stroke-width="3"/><path d="M-30 16 h12 v9 h12 v-9 h12 v9 h12 v-9 h12" fill="none" stroke="#f0cf80" stroke-width="2.5"/>`;

/** A passage that leads away into the light. */
function passage(vault: Vault): string {
  const { rock, glow, built, things } = vault;
  // Thirteen lines fan out from 34 apart at the horizon to 230 apart at the bottom. The cross
  // lines lie at 908, 932, 972 and so on, with growing gaps, so the floor seems to come closer.
  const paving =
    many(13, (i) => `<path d="M${W / 2 + (i - 6) * 34} ${HORIZON} L${W / 2 + (i - 6) * 230} ${H}"/>`) +
    many(9, (i) => `<path d="M0 ${HORIZON + 8 * (i + 1) ** 2} H${W}"/>`);
  // Painted from back to front. The ribs go from depth 4 to 0, since each nearer wall has to cover
  // the outer parts of the one behind. Loose stones use the same scattered number for height and
  // size, so the lower ones are larger. The braziers stand at FIRE, where the skeleton below puts
  // its flames, and the last layer darkens the left and right edges.
  return [
    `<rect width="${W}" height="${H}" fill="${dark(glow, 0.78)}"/>`,
    halo(W / 2, EYE + 50, 190, glow, 0.85),
    `<rect y="${HORIZON}" width="${W}" height="${H - HORIZON}" fill="${vertical(mix(rock, glow, 0.4), [dark(rock, 0.25), 0.3], dark(rock, 0.85))}"/>`,
    built
      ? `<g stroke="${dark(rock, 0.7)}" stroke-width="2" opacity=".6">${paving}</g>`
      : many(46, (i) =>
          at(scatter(i, 3) * W, HORIZON + 20 + scatter(i, 4) ** 1.5 * 680, 0.2 + scatter(i, 4) * 0.6, stone(dark(rock, 0.2))),
        ),
    many(5, (i) => rib(vault, 4 - i)),
    things,
    bothSides(halo(W / 2 - FIRE.x, H / 2 - FIRE.y - 20, 230, "#ffa040", 0.3) + at(W / 2 - FIRE.x, H / 2 - FIRE.y, 1, brazier)),
    many(26, (i) => halo(scatter(i, 5) * W, 480 + scatter(i, 6) * 560, 4 + (i % 4) * 2, glow, 0.8)),
    `<rect width="${W}" height="${H}" fill="${horizontal(["#000000", 0, 0.45], ["#000000", 0.14, 0], ["#000000", 0.86, 0], ["#000000", 1, 0.45])}"/>`,
  ].join("");
}

const urn = `<path d="M-14 -62 h28 l-4 10 Q42 -34 18 0 H-18 Q-42 -34 -10 -52Z" fill="${horizontal("#a06a3c", "#4c2c18")}" stroke="#1c120a" stroke-width="2"/><path d="M-25 -32 Q0 -24 25 -32" fill="none" stroke="#2c1a0e" stroke-width="3"/>`;
/**
 * Unlike the urn, this is drawn at its final place near the left edge, so it goes into bothSides
 * without being moved.
 */
const pillar = `<rect x="14" y="300" width="54" height="880" fill="${horizontal("#4a0f0a", "#a8351f", "#5e140d")}"/><g fill="${horizontal("#6e4a1a", "#e3b355", "#8a5c22")}"><rect x="8" y="620" width="66" height="18"/><rect x="8" y="1100" width="66" height="18"/><path d="M4 1160 h74 l10 44 h-94Z"/></g>`;
/**
 * Three crystals on one foot, turned by -28, 0 and 28 degrees; the middle one has full size, the
 * outer ones 0.7.
 */
const shards = (color: string): string =>
  halo(0, -30, 80, color, 0.5) +
  many(
    3,
    (i) =>
      `<path transform="rotate(${i * 28 - 28}) scale(${i % 2 ? 1 : 0.7})" d="M-9 0 L-13 -56 L0 -78 L13 -56 L9 0Z" fill="${horizontal(mix(color, "#ffffff", 0.5), dark(color, 0.4))}"/>`,
  );

/** By layer minus 1. */
const VAULTS: Vault[] = [
  {
    rock: "#8a7458",
    glow: "#b8d890",
    things: bothSides(at(70, 1290, 1.6, urn) + at(140, 1330, 1, urn)) + icon("spider-web", { x: 0, y: 560, size: 150, opacity: 0.2 }),
  },
  { rock: "#9a7a5c", glow: "#ffc860", built: true, things: bothSides(pillar + at(70, 1350, 1.5, urn)) },
  {
    rock: "#6a5490",
    glow: "#e070e0",
    things: bothSides(at(60, 1330, 1.9, shards("#b070ff")) + at(218, 962, 0.7, shards("#60e0e0")) + at(30, 800, 0.9, shards("#ff70b0"))),
  },
];

/** The hill cut open: three chambers, and the stairs between them. */
function chart(): string {
  // The chambers sit where the areas are on the map; the order of AREAS has to match VAULTS, as
  // both are read with the same index.
  const places = AREAS.map(({ x, y }) => [W / 2 + x, H / 2 - y] as const);
  const [first, second, third] = places;
  // Each place turns into "x,y" inside the path. The bends between are fixed numbers, so moving an
  // area also calls for new bends.
  const way = `M410 1372 Q640 1230 520 1080 Q470 980 ${first} Q700 960 ${second} Q560 440 ${third}`;
  // At scale 0.42 a passage is 315 wide, just enough to cover the ellipse's 304, and W * 0.21 is
  // half of that. Each clip path needs an id of its own, or the chambers would share one outline.
  const chamber = ([x, y]: readonly [number, number], i: number): string =>
    `${halo(x, y, 230, VAULTS[i]!.glow, 0.35)}<clipPath id="chamber${i}"><ellipse cx="${x}" cy="${y}" rx="152" ry="108"/></clipPath>` +
    `<g clip-path="url(#chamber${i})">${at(x - W * 0.21, y - 345, 0.42, passage(VAULTS[i]!))}</g>` +
    `<ellipse cx="${x}" cy="${y}" rx="152" ry="108" fill="none" stroke="#1c120a" stroke-width="12"/><ellipse cx="${x}" cy="${y}" rx="152" ry="108" fill="none" stroke="#d3a458" stroke-width="4"/>`;
  // The way is painted before the chambers, which hide it where it runs beneath them; the entrance
  // comes last and covers its start at x 410. Stones in the top 36% are violet, because their
  // colour is picked by the same number as their height.
  return [
    `<rect width="${W}" height="${H}" fill="${vertical("#1c1230", ["#33244a", 0.28], ["#4a3024", 0.5], "#3a3422")}"/>`,
    many(
      11,
      (i) =>
        `<path d="M0 ${150 + i * 136} q110 ${-60 * scatter(i, 1)} 250 0 t250 8 t250 -14 v46 q-120 40 -250 0 t-250 0 t-250 8Z" fill="#000" opacity=".16"/>`,
    ),
    many(110, (i) => at(scatter(i, 2) * W, scatter(i, 3) * H, 0.4 + scatter(i, 4), stone(scatter(i, 3) < 0.36 ? "#4c3c68" : "#66503a"))),
    many(7, (i) => at(440 + scatter(i, 7) * 290, 290 + scatter(i, 8) * 190, 0.6, shards(i % 2 ? "#b070ff" : "#60e0e0"))),
    many(5, (i) => at(50 + i * 34, 1230 + scatter(i, 9) * 90, 0.9, urn)),
    `<g fill="none"><path d="${way}" stroke="#140c08" stroke-width="62"/><path d="${way}" stroke="#6e563a" stroke-width="42"/><path d="${way}" stroke="#b8965e" stroke-width="42" stroke-dasharray="9 12"/></g>`,
    places.map(chamber).join(""),
    halo(410, 1330, 150, "#ffb04a", 0.45),
    `<path d="M346 1400 V1300 H474 V1400Z" fill="#140c08"/><path d="M336 1402 V1296 h22 V1402Z M462 1402 V1296 h22 V1402Z" fill="#a8351f"/><path d="M306 1276 Q340 1278 356 1248 H464 Q480 1278 514 1276 Q504 1300 484 1300 H336 Q316 1300 306 1276Z" fill="#37474a" stroke="#d3a458" stroke-width="3"/>`,
  ].join("");
}

const flame = picture(
  120,
  150,
  `${halo(60, 90, 60, "#ffb84a", 0.7)}<path d="M58 22 Q66 62 84 74 L90 58 Q116 132 60 140 Q6 132 28 72 L38 88 Q36 50 58 22Z" fill="${vertical("#ffc04a", "#e0401c")}"/><path d="M60 76 Q92 130 60 138 Q30 130 60 76Z" fill="#fff0b0"/>`,
);

const GOLD = ["#f0b850", "#9a5a1c"];
/**
 * Sets an icon of 78 in the middle of a round button. Without tones, as for the attack, the button
 * and icon are left to their default colours.
 */
const action = (name: string, tones?: string[]) => {
  const { width, height, svg } = roundButton(156, "", tones);
  return { width, height, svg: svg + icon(name, { x: width / 2 - 39, y: 24, size: 78, color: tones && "#5a2d12" }) };
};

/**
 * The numbers in the background names run against the layers: layer 1 is map03 and layer 3 is
 * map01. In the skeleton, the names under parts and under the animation must agree, fire-1 and
 * fire1, for the flames to move.
 */
export default [
  ...images("ui/dungeon", {
    ...Object.fromEntries(VAULTS.map((vault, i) => [`bg_palace_map0${3 - i}`, picture(W, H, passage(vault))])),
    bg_palace_chart: picture(W, H, chart()),
  }),
  atlas("ui/dungeon/atlas/dungeon", {
    flame,
    btn_palace_explore: action("torch", GOLD),
    btn_palace_attack: action("crossed-swords"),
    btn_palace_pickup: action("grab", GOLD),
    btn_palace_view: action("lantern-flame", GOLD),
  }),
  skeleton("ui/dungeon/figure/fires", {
    atlas: { $asset: "atlas:ui/dungeon/atlas/dungeon" },
    parts: [-1, 1].map((side) => ({ name: `fire${side}`, frame: "flame", x: side * FIRE.x, y: FIRE.y, ay: 0.1 })),
    animations: {
      burn: {
        duration: 0.9,
        parts: Object.fromEntries(
          [-1, 1].map((side) => [`fire${side}`, { sy: swing(0.9, 0.1 * side, { rest: 1 }), angle: swing(0.9, 4, { delay: 0.3 }) }]),
        ),
      },
    },
  }),
];
