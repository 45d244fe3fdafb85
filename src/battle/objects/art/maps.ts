/** The grounds that battles are fought on. They are drawn in a screen of 750 x 1340, and reach beyond it for taller ones. */
import { images, type Picture } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { horizontal, picture, vertical } from "#content/art/paint";
import { peaks } from "#content/art/places/land";
import { lights, sceneIn } from "#content/art/places/light";
import { pine as snowPine } from "#content/art/places/plants";
import { at as scaled } from "#content/art/placing";
import { at, darker, disc, lighter, metal, stroke } from "#generals/art/figure/strokes";
import { DEFENSE_PLACE_BUILIDNG_MIN_ROW, GRID_WIDTH as TILE, MAP_COL, MAP_HEIGHT, MAP_ROW, MAP_WIDTH } from "../../grid";
import { FIELD } from "../field";
import { rampart } from "./kit/masonry";
import { brazier, drum, pillar, pine, rock, skull, stakes, tent, tree, tuft } from "./kit/props";
import { box, crystal, each, flag, glow, GOLD, oval, RED, ring, Scatter, times } from "./kit/shapes";

const [WIDTH, HEIGHT] = [750, 1340];
const MIDDLE = WIDTH / 2;
const TOP = (HEIGHT - FIELD.height) / 2;
const BOTTOM = TOP + FIELD.height;
const LEFT = (WIDTH - MAP_WIDTH) / 2;
/** The lower edge of a row of tiles. */
const rowY = (row: number): number => (HEIGHT + MAP_HEIGHT) / 2 - FIELD.lift - row * TILE;
const WALL_Y = rowY(DEFENSE_PLACE_BUILIDNG_MIN_ROW);
const CENTRE_Y = rowY(MAP_ROW / 2);
const GREEN = "#3d8250";

const field = (...svg: string[]): Picture => picture(FIELD.width, FIELD.height, at((FIELD.width - WIDTH) / 2, -TOP, svg.join("")));
const wash = (fill: string, top = TOP, bottom = BOTTOM): string => box(-20, top, WIDTH + 40, bottom - top, fill, 0, 0);
const dimEdges = (color: string, opacity: number, top?: number, bottom?: number): string =>
  wash(horizontal([color, 0, opacity], [color, 0.26, 0], [color, 0.74, 0], [color, 1, opacity]), top, bottom);
/** On the left, and as far from the right edge; `inwards` is 1 on the left. */
const onBothSides = (x: number, draw: (x: number, inwards: number) => string): string => draw(x, 1) + draw(WIDTH - x, -1);

function mottled(scatter: Scatter, color: string): string {
  const patch = (): string =>
    scatter.blob(
      scatter.span(0, WIDTH),
      scatter.span(TOP, BOTTOM),
      scatter.span(30, 80),
      scatter.span(16, 40),
      scatter.pick([darker(color, 0.09), lighter(color, 0.11)]),
    );
  return wash(color) + times(90, patch);
}

/** Things down both edges of the screen, but for a gap. */
function hedge(scatter: Scatter, step: number, draw: (x: number, y: number) => string, isGap = (_y: number) => false): string {
  return times(Math.ceil(FIELD.height / step) + 1, (i) => {
    const y = TOP + i * step;
    return isGap(y) ? "" : draw(scatter.span(0, 16), y + scatter.span(-8, 8)) + draw(WIDTH - scatter.span(0, 16), y + scatter.span(-8, 8));
  });
}

/** One slab for each `side` tiles, so that the grid can be felt. */
function slabs(scatter: Scatter, [from, to]: [number, number], colorAt: (col: number, row: number) => string, side = 1): string {
  const slab = (col: number, row: number): string => {
    const [x, y, color] = [LEFT + col * TILE, rowY(row + side), colorAt(col, row)];
    const crack = scatter.chance(0.05 * side) ? stroke(`M${x + 6} ${y + 2}l5 9l-3 6l7 5`, darker(color, 0.25), 1.2) : "";
    return (
      box(
        x + 0.8,
        y + 0.8,
        side * TILE - 1.6,
        side * TILE - 1.6,
        scatter.pick([color, color, darker(color, 0.03), lighter(color, 0.07)]),
        0,
        3,
      ) + crack
    );
  };
  const bed = box(LEFT - 3, rowY(to) - 3, MAP_WIDTH + 6, (to - from) * TILE + 6, darker(colorAt(0, to), 0.14), 0, 4);
  return bed + times((to - from) / side, (i) => times(MAP_COL / side, (j) => slab(j * side, from + i * side)));
}

/** Trampled earth from the attackers' camp to the gate, through grass. */
function road(scatter: Scatter): string {
  const bends = [
    [375, 790, 310, 52],
    [375, 860, 215, 70],
    [365, 950, 170, 80],
    [385, 1050, 160, 80],
    [375, 1150, 190, 80],
    [365, 1270, 180, 90],
    [380, 1390, 170, 90],
    [375, 1510, 180, 90],
  ] as const;
  const growth = (): string => {
    const [x, y] = [scatter.span(0, WIDTH), scatter.span(WALL_Y + 20, BOTTOM)];
    if (Math.abs(x - MIDDLE) < 190 + Math.max(0, 880 - y) * 1.4) return oval(x, y, scatter.span(1.5, 4), scatter.span(1, 2.2), "#a8844e");
    return (
      tuft(x, y, scatter.pick(["#64763a", "#64763a", "#b9c070"])) +
      (scatter.chance(0.16) ? disc(x + 9, y - 2, 2.2, scatter.pick(["#fff3d6", "#f0c050"]), 0) : "")
    );
  };
  return [
    each(bends, ([x, y, rx, ry]) => scatter.blob(x, y, rx + 22, ry + 14, "#ada65e")),
    each(bends, ([x, y, rx, ry]) => scatter.blob(x, y, rx, ry, "#cfae72")),
    times(44, () =>
      scatter.blob(
        scatter.span(250, 500),
        scatter.span(790, BOTTOM),
        scatter.span(14, 44),
        scatter.span(5, 13),
        scatter.pick(["#c4a066", "#d9bb82"]),
      ),
    ),
    each([335, 410], (x) =>
      stroke(`M${x} 765C${x - 10} 880 ${x - 34} 960 ${x - 6} 1060S${x + 16} 1300 ${x} ${BOTTOM}`, "#b8925a", 5, 0.55),
    ),
    times(220, growth),
  ].join("");
}

/** A paved yard behind the line of the outer wall, and the attackers' camp before it. */
function city(seed: number, leaves: string[], camp: { color: string; sign: string }): string {
  const scatter = new Scatter(seed);
  const moss = [
    [60, 130, 60, 50],
    [700, 150, 50, 60],
    [52, 420, 36, 70],
    [700, 520, 34, 60],
    [75, 690, 60, 34],
    [680, 700, 54, 30],
    [160, 330, 30, 12],
    [590, 345, 34, 12],
  ] as const;
  const grass = (x: number, y: number, rx: number, ry: number): string =>
    tuft(x + scatter.span(-rx, rx) * 0.6, y + scatter.span(-ry, ry) * 0.6, "#64763a");
  const wood = (x: number, y: number): string => tree(x, y, scatter.span(0.95, 1.2), scatter.pick(leaves));
  return [
    mottled(scatter, "#8b9a4e") + road(scatter),
    slabs(scatter, [DEFENSE_PLACE_BUILIDNG_MIN_ROW, MAP_ROW], (col, row) => (col >= 9 && col <= 12 && row < 30 ? "#d8c6a0" : "#c2a878")),
    each(moss, ([x, y, rx, ry]) => scatter.blob(x, y, rx, ry, "#9aa058", 0.85) + times(5, () => grass(x, y, rx, ry))),
    dimEdges("#5b2a20", 0.45, TOP, WALL_Y) +
      wash(vertical(["#b85a24", 0, 0.26], ["#b85a24", 0.5, 0.26], ["#b85a24", 1, 0]), TOP, 390) +
      dimEdges("#1f3a1c", 0.38, WALL_Y),
    times(5, (i) => times(14, (j) => wood(20 + j * 54 + (i % 2) * 27, TOP + 30 + i * 52))) + at(MIDDLE, rowY(MAP_ROW) - 22, rampart(780)),
    hedge(scatter, 50, wood, (y) => y < 110 || (y > 725 && y < 820) || (y > 1010 && y < 1300)),
    onBothSides(15, (x) => at(x, WALL_Y - 15, rampart(60))),
    rock(70, 905, 1.1) + rock(88, 912, 0.6) + rock(668, 868, 0.9) + stakes(70, 800, 4) + stakes(628, 800, 4),
    onBothSides(
      30,
      (x, wind) =>
        tent(x, 1085, 1.1, camp.color) +
        tent(x + 28 * wind, 1152, 1.2, camp.color) +
        tent(x + 6 * wind, 1236, 1.2, camp.color) +
        flag(x + 82 * wind, 1160, 78, camp.color, { sign: camp.sign, wind }),
    ),
  ].join("");
}

/** The player's own city in a snowed-in pass, for the siege; its defence area is that of the battles. */
export function pass(): Picture {
  const scatter = new Scatter(211);
  const { plane, mist } = sceneIn(lights.snow);
  const drift = (x: number, y: number, rx: number, ry: number): string =>
    scatter.blob(x, y + 3, rx, ry, "#aebfce") + scatter.blob(x, y, rx, ry, "#eef4f8");
  const drifts = [
    [60, 130, 70, 40],
    [700, 150, 60, 50],
    [52, 420, 44, 60],
    [700, 520, 44, 56],
    [75, 690, 70, 30],
    [680, 700, 62, 28],
    [170, 330, 26, 9],
    [590, 345, 28, 9],
    [250, 640, 22, 7],
    [520, 560, 20, 7],
  ] as const;
  const growth = (x: number, y: number): string =>
    scatter.chance(0.7)
      ? scaled(x, y, scatter.span(0.9, 1.25), snowPine(plane(0.05), "#3c6258", true))
      : rock(x, y, scatter.span(1.9, 2.6), "#8c9cac");
  const range = (row: number): string =>
    scaled(
      MIDDLE,
      rowY(MAP_ROW) - 190 + row * 66,
      1.5,
      // The row behind ends in it.
      mist(-36, 70, 1) +
        peaks(
          plane(0.5 - row * 0.2),
          { color: "#5e7086", snow: true },
          row % 2 ? "-190 0 96 90, -40 0 78 84, 110 0 100 92, 250 0 84 80" : "-250 0 90 90, -110 0 104 88, 30 0 84 80, 180 0 108 96",
        ),
    );
  return field(
    mottled(scatter, "#cfdbe4"),
    times(9, (i) => scatter.blob(MIDDLE + scatter.span(-14, 14), 800 + i * 90, 126, 66, "#dfe8ee")) +
      times(9, (i) => scatter.blob(MIDDLE + scatter.span(-10, 10), 800 + i * 90, 104, 60, "#c0b5a4")),
    slabs(scatter, [DEFENSE_PLACE_BUILIDNG_MIN_ROW, MAP_ROW], (col, row) => (col >= 9 && col <= 12 && row < 30 ? "#d6d0c4" : "#b2b4b6")),
    each(drifts, ([x, y, rx, ry]) => drift(x, y, rx, ry)),
    dimEdges("#33465c", 0.4),
    times(3, range) + at(MIDDLE, rowY(MAP_ROW) - 22, rampart(780)),
    hedge(scatter, 52, growth, (y) => y < 130 || (y > 725 && y < 820)),
    onBothSides(15, (x) => at(x, WALL_Y - 15, rampart(60))),
    stakes(70, 800, 4) + stakes(628, 800, 4),
    onBothSides(170, (x) => brazier(x, 880)),
  );
}

const AUTUMN = ["#4f7a42", "#5f8a46", "#c8642c", "#4f7a42", "#d99434", "#44703f", "#b8452c"];

/** The player's own city at dusk, with fires along its edge. */
function cityAtDusk(): Picture {
  const fires = each([250, 480, 700, 900], (y) => onBothSides(32, (x) => brazier(x, y)));
  return field(
    city(31, ["#3f6a52", "#4f7a5a", "#d890a0", "#44705f"], { color: "#775591", sign: "寇" }),
    wash(vertical(["#e0501c", 0, 0.26], ["#8a3050", 0.45, 0.2], ["#14306a", 0.62, 0.24], ["#14306a", 1, 0.38])),
    fires,
  );
}

/** A chieftain's camp on the steppe, around a ring of trodden earth. */
function steppe(): Picture {
  const scatter = new Scatter(59);
  const y = rowY(24);
  const stone = (i: number): string =>
    rock(MIDDLE + Math.cos(i * 0.2856) * 290, y + Math.sin(i * 0.2856) * 250, scatter.span(0.6, 1), "#9a8a78");
  return field(
    mottled(scatter, "#b0a05a"),
    times(8, (i) => scatter.blob(MIDDLE + scatter.span(-30, 30), 700 + i * 115, 150, 95, "#c9a66c")),
    scatter.blob(MIDDLE, y, 350, 310, "#c9a66c") + scatter.blob(MIDDLE, y, 260, 225, "#bd9460"),
    times(40, () =>
      scatter.blob(
        scatter.span(260, 490),
        scatter.span(260, BOTTOM),
        scatter.span(12, 40),
        scatter.span(4, 11),
        scatter.pick(["#b48c58", "#d4b47c"]),
        0.8,
      ),
    ),
    `<g opacity="0.4">${ring(MIDDLE, y, 190, 164, "#7a2c1c", 9) + ring(MIDDLE, y, 165, 142, "#7a2c1c", 14, "6 22") + ring(MIDDLE, y, 70, 60, "#7a2c1c", 6)}</g>`,
    times(110, () =>
      tuft(MIDDLE + scatter.pick([-1, 1]) * scatter.span(190, 375), scatter.span(740, BOTTOM), scatter.pick(["#7a7438", "#d8cc84"])),
    ),
    times(22, (i) => (Math.abs(i - 5.5) < 2 ? "" : stone(i))),
    dimEdges("#4a1c14", 0.5) + wash(vertical(["#8a2414", 0, 0.5], ["#8a2414", 1, 0]), TOP, 520),
    times(3, (i) => times(6, (j) => tent(60 + j * 126 + (i % 2) * 30, -100 + i * 125, 1.35, "#8a2c24"))),
    hedge(
      scatter,
      62,
      (x, foot) => (scatter.chance(0.65) ? pine(x, foot, scatter.span(1, 1.3), "#4a6a44") : rock(x, foot, scatter.span(2, 2.8), "#8c7a6a")),
      (foot) => foot < 180,
    ),
    onBothSides(
      130,
      (x, wind) => flag(x, 310, 84, "#5c2a5c", { sign: "胡", wind }) + brazier(x + 90 * wind, 730) + stakes(x - 50 - 2 * wind, 790, 5),
    ),
    skull(130, 900, -20) + skull(610, 1010, 25) + skull(560, 330, 10),
  );
}

/** A paved ring between drums and banners, for generals alone. */
function arena(): Picture {
  const scatter = new Scatter(83);
  const rail = (x: number): string =>
    box(x - 4, rowY(MAP_ROW), 8, MAP_HEIGHT, RED) +
    times(13, (i) => box(x - 7, rowY(i * 3) - 16, 14, 22, "#8a2c1c") + disc(x, rowY(i * 3) - 18, 6, metal, 1.3));
  const emblem = [
    disc(MIDDLE, CENTRE_Y, 236, "#8a8070", 0) +
      disc(MIDDLE, CENTRE_Y, 228, "#d6ccb4", 0) +
      ring(MIDDLE, CENTRE_Y, 208, 208, "#b0a48c", 16, "22 10"),
    disc(MIDDLE, CENTRE_Y, 184, "#7c8c98", 5, GOLD) + ring(MIDDLE, CENTRE_Y, 166, 166, "#a4b2b8", 3),
    lettering("武", { x: MIDDLE, y: CENTRE_Y + 82, size: 250, fill: "#a4b2b8" }),
  ];
  return field(
    mottled(scatter, "#6f8848"),
    slabs(scatter, [0, MAP_ROW], () => "#bdb49e", 2),
    box(MIDDLE - 60, TOP, 120, FIELD.height, "#7c8c98", 0) +
      each([-52, 52], (x) => stroke(`M${MIDDLE + x} ${TOP}V${BOTTOM}`, GOLD, 3, 0.7)),
    ...emblem,
    dimEdges("#3a2030", 0.42),
    hedge(scatter, 56, (x, y) => tree(x < MIDDLE ? x - 14 : x + 14, y, 1.1, scatter.pick(["#e8a0b0", "#f0c0c8", "#5f8a46"]))),
    onBothSides(LEFT - 4, rail),
    onBothSides(
      84,
      (x, wind) =>
        drum(x, 190) +
        drum(x, 1160) +
        each([330, 500], (y) => flag(x - 36 * wind, y, 84, RED, { sign: "战", wind })) +
        each([860, 1030], (y) => flag(x - 36 * wind, y, 84, GREEN, { sign: "战", wind })) +
        brazier(x - 14 * wind, CENTRE_Y + 30),
    ),
  );
}

/** A hall under the earth, lit by fires and crystals. */
function dungeon(): Picture {
  const scatter = new Scatter(101);
  const trigram = (i: number): string =>
    at(
      MIDDLE,
      CENTRE_Y,
      times(3, (bar) => stroke((i >> bar) & 1 ? `M-26 ${-176 + bar * 14}h52` : `M-26 ${-176 + bar * 14}h19m14 0h19`, "#8fe8e0", 7)),
      { turn: i * 45 },
    );
  const seal =
    each([205, 124, 48], (r) => ring(MIDDLE, CENTRE_Y, r, r, "#8fe8e0", 4)) +
    ring(MIDDLE, CENTRE_Y, 220, 220, "#8fe8e0", 8, "4 16") +
    times(8, trigram);
  const shards = (x: number, y: number): string =>
    glow(x, y - 20, 80, "#a070ff", 0.55) +
    each([-28, 26, 0], (turn) => crystal(x + turn / 3, y, turn ? 0.6 : 0.95, turn, ["#f0e4ff", "#b890f0", "#7a50c8"]));
  return field(
    mottled(scatter, "#332e44"),
    slabs(scatter, [-2, MAP_ROW + 2], (col) => (col >= 8 && col < 14 ? "#747088" : "#625e78"), 2),
    times(16, () =>
      scatter.blob(
        MIDDLE + scatter.pick([-1, 1]) * scatter.span(220, 330),
        scatter.span(100, 1200),
        scatter.span(24, 56),
        scatter.span(12, 30),
        "#4a7a70",
        0.4,
      ),
    ),
    glow(MIDDLE, CENTRE_Y, 330, "#58d0d0", 0.34) + `<g opacity="0.42">${seal}</g>`,
    dimEdges("#0e0a1e", 0.72),
    hedge(scatter, 44, (x, y) => rock(x, y, scatter.span(2.2, 3.2), "#4c4660")),
    times(4, (i) =>
      onBothSides(
        52,
        (x, inwards) =>
          pillar(x, 230 + i * 300, "#8a3030") + (i % 2 ? shards(x + 4 * inwards, 380 + i * 300) : brazier(x + 10 * inwards, 380 + i * 300)),
      ),
    ),
    skull(170, 330, 20) + skull(590, 960, -25),
  );
}

export default images("battle/map", {
  bg_combat_scene1: field(city(7, AUTUMN, { color: GREEN, sign: "汉" })),
  bg_combat_scene4: steppe(),
  bg_combat_scene5: arena(),
  bg_combat_scene6: cityAtDusk(),
  bg_combat_scene7: dungeon(),
});
