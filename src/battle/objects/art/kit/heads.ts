/** Heads as they sit on tokens: cut round below, free above. */
import type { Picture } from "#content/art/api";
import { horizontal, picture } from "#content/art/paint";
import { bust } from "#generals/art/figure/figure";
import { ink, type Look } from "#generals/art/figure/look";
import { at, both, cloth, disc, metal, shape, steel, stroke } from "#generals/art/figure/strokes";
import { HEAD_FRAME } from "../../units/unit_const";
import { box, GOLD, RED, rod } from "./shapes";

/** The radius of a bust in the measure of the figures' heads. */
const RADIUS = 71;

/** `held` is drawn in front, and isn't cut. */
export function tokenHead(figure: string, side: number, held = ""): Picture {
  const cut = `<clipPath id="bust"><circle r="${RADIUS}"/><rect x="-160" y="-200" width="320" height="196"/></clipPath>`;
  const scale = (side * HEAD_FRAME.bust) / 2 / RADIUS;
  return picture(
    side,
    side,
    at(side / 2, side * (0.5 + HEAD_FRAME.drop), `${cut}<g clip-path="url(#bust)">${figure}</g>${held}`, { scale }),
  );
}

const soldier = (look: Partial<Look>): Look => ({
  camp: 2,
  weapon: "axe",
  dress: "armour",
  hat: "helmet",
  accent: RED,
  mood: "fierce",
  ...look,
});

export const soldierLooks = {
  bz01: soldier({ hat: "feathers", dress: "hide", accent: "#8a9a3c", cloth: "#a87c3c", skin: "#d8a070", mark: "stripe" }),
  bz02: soldier({ hat: "band", accent: "#3f86c8", cloth: "#5a7088", mood: "calm" }),
  bz04: soldier({ hat: "scholar", dress: "robe", beard: "goatee", accent: "#9a5fd0", cloth: "#775591", mood: "sly" }),
  bz05: soldier({ accent: "#2f9a5a", cloth: "#6d7a64" }),
  bz06: soldier({ hat: "wings", beard: "full", accent: "#3d63a6", cloth: "#4a525c" }),
  bz07: soldier({ hat: "spire", beard: "moustache", cloth: "#5c4a4c", skin: "#dca878" }),
};

export function elephant(): string {
  const hide = cloth("#9a9ca4");
  return [
    both(shape("M26 -44Q84 -84 92 -22Q92 30 40 34Z", hide, 4) + shape("M42 -34Q76 -56 79 -20Q78 14 46 18Z", "#d8a8a0", 0)),
    shape("M-46 -20Q-48 -68 0 -68Q48 -68 46 -20Q46 26 20 40H-20Q-46 26 -46 -20Z", hide, 4),
    both(
      shape("M18 24Q24 56 50 50Q34 42 33 18Z", "#fff6dc", 3.5) +
        disc(25, -8, 7, "#fffaf0", 2) +
        disc(24, -7, 4.2, ink, 0) +
        stroke("M14 -16L36 -22", ink, 4.5),
    ),
    shape("M-16 0Q-17 50 -9 72H11Q17 50 16 0", hide, 3.5) + stroke("M-9 26h18M-8 40h16M-6 54h13", "#5c5e68", 3),
    shape("M-36 -58Q0 -80 36 -58L22 -32L0 -14L-22 -32Z", cloth(RED), 5, GOLD) + disc(0, -44, 9, metal, 3),
    shape("M-8 -70Q-16 -100 0 -118Q16 -100 8 -70Z", cloth(RED), 3.5),
  ].join("");
}

const beside = (svg: string): string => at(70, 14, svg, { turn: 14, scale: 3 });
const haft = rod("M0 14V-20", "#a87444", 2.2);

/** Each kind of soldier by the number of its head: the figure, and what it holds. */
export const troops: Record<string, [figure: string, held?: string]> = {
  bz01: [
    bust(soldierLooks.bz01),
    beside(disc(1, 3, 12, horizontal("#e0b868", "#a87434"), 1.4) + disc(1, 3, 7.5, "none", 1, "#6a4420") + disc(1, 3, 3, metal, 1)),
  ],
  bz02: [bust(soldierLooks.bz02), beside(stroke("M1 -22V16", "#fff6dc", 1) + rod("M1 -22Q18 -3 1 16", "#c9884c", 2.2))],
  bz03: [elephant()],
  bz04: [bust(soldierLooks.bz04), beside(haft + disc(0, -21, 5.5, "#d0a8ff", 1.3) + box(3, -14, 6, 13, "#ffe27a", 1))],
  bz05: [bust(soldierLooks.bz05), beside(haft + shape("M0 -18L10 -23Q14 -14 10 -5L0 -10Z", steel, 1.3))],
  bz06: [
    bust(soldierLooks.bz06),
    beside(rod("M0 16V-22", "#7a4a2c", 2) + shape("M-4 -17L0 -23L4 -17Z", RED, 1) + shape("M-3.5 -23L0 -37L3.5 -23L0 -20Z", steel, 1.2)),
  ],
  bz07: [bust(soldierLooks.bz07), beside(shape("M-2 8V-14Q-1 -22 5 -26Q5 -8 3 8Z", steel, 1.3) + box(-5, 7, 11, 3, GOLD, 1))],
};
