/** Who lives in a place: a grown man is 40 high. Everything stands on (0, 0) and looks to the left. */
import { horizontal } from "../paint";
import { at, many } from "../placing";
import { darker, edge, lighter, n, type Tint } from "./light";
import { put } from "./spots";

type Hat = "straw" | "knot" | "helmet" | "hair" | "scarf";

const hats: Record<Hat, (tint: Tint, color: string) => string> = {
  straw: (tint) => `<path d="M-12 -32Q-2 -43 0 -44Q3 -42 12 -32Q0 -28 -12 -32Z" fill="${tint("#d8b068")}" ${edge(tint, 1.1)}/>`,
  knot: (tint) =>
    `<path d="M-6 -35Q-5 -43 0 -42Q6 -43 6 -35Q0 -38 -6 -35Z" fill="${tint("#2c1c18")}"/><circle cy="-43.500" r="2.800" fill="${tint("#2c1c18")}"/>`,
  helmet: (tint, color) =>
    `<path d="M-6.500 -34Q-6 -43 0 -43Q7 -43 6.500 -34L7 -30L4 -34Z" fill="${tint("#a8a49c")}" ${edge(tint, 1.1)}/><path d="M0 -42Q-2 -49 6 -49Q4 -45 2 -42Z" fill="${tint(color)}" ${edge(tint, 0.8)}/>`,
  hair: (tint, color) =>
    `<path d="M-6.500 -34Q-7 -43 0 -43Q7 -43 7 -33L7 -24L3 -30Q4 -36 -6.500 -34Z" fill="${tint("#2c1c18")}"/><circle cx="2" cy="-44" r="3.200" fill="${tint("#2c1c18")}"/><circle cx="-2" cy="-42" r="1.500" fill="${tint(color)}"/>`,
  scarf: (tint, color) => `<path d="M-6.500 -34Q-6 -43 0 -43Q7 -43 6.500 -34Q0 -37 -6.500 -34Z" fill="${tint(color)}" ${edge(tint, 1)}/>`,
};

const things = {
  none: () => "",
  spear: (tint: Tint) =>
    `<path d="M-10 0V-54" stroke="${tint("#5a3420")}" stroke-width="1.800"/><path d="M-12.500 -53L-10 -63L-7.500 -53Z" fill="${tint("#e4e6e8")}" ${edge(tint, 0.8)}/><path d="M-12 -52h4l-1 5h-2Z" fill="${tint("#c8321e")}"/>`,
  lamp: (tint: Tint) =>
    `<path d="M-6 -20L-15 -26V-21" fill="none" stroke="${tint("#5a3420")}" stroke-width="1.300"/><circle cx="-15" cy="-16" r="11" fill="#ffb850" fill-opacity=".35"/><ellipse cx="-15" cy="-16" rx="4.500" ry="5" fill="#ff8a3a" ${edge(tint, 0.8)}/>`,
  umbrella: (tint: Tint) =>
    `<path d="M-6 -18L-5 -52" stroke="${tint("#5a3420")}" stroke-width="1.500"/><path d="M-26 -45Q-20 -58 -5 -59Q12 -58 17 -45Q10 -48 6 -45Q0 -48 -5 -45Q-11 -48 -16 -45Q-21 -48 -26 -45Z" fill="${tint("#d0503a")}" ${edge(tint, 1.1)}/><path d="M-5 -59L-16 -45M-5 -59L6 -45" stroke="${darker(tint, "#d0503a")}" stroke-width="1"/>`,
  pole: (tint: Tint) =>
    `<path d="M-24 -27Q0 -33 24 -25" fill="none" stroke="${tint("#7a5230")}" stroke-width="2"/><path d="M-23 -27L-28 -13M-23 -27L-18 -13M23 -25L18 -11M23 -25L28 -11" stroke="${tint("#7a5230")}" stroke-width=".9"/><path d="M-30 -13H-16L-18 -4H-28ZM16 -11H30L28 -2H18Z" fill="${tint("#c08c48")}" ${edge(tint, 1)}/>`,
  drum: (tint: Tint) => `<ellipse cx="-13" cy="-16" rx="6" ry="8" fill="${tint("#e8d0a0")}" ${edge(tint, 1.2)}/>`,
};

interface Person {
  hat?: Hat;
  thing?: keyof typeof things;
  skin?: string;
  trim?: string;
}

export function person(
  tint: Tint,
  coat: string,
  { hat = "knot", thing = "none", skin = "#efc096", trim = "#f2dcae" }: Person = {},
): string {
  const line = (d: string, color: string, width: number) =>
    `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
  const ink = tint("#2a1410");
  const cloth = horizontal(lighter(tint, coat, 0.3), tint(coat), darker(tint, coat, 0.4));
  const behind = thing === "spear" || thing === "pole";
  return (
    `<ellipse rx="12" ry="2.600" fill="${tint("#1c0d10")}" fill-opacity=".35"/><path d="M-6 -5V-1.500L-8 0H-1V-5ZM2 -5V-1.500L.5 0H7V-5Z" fill="${tint("#3a2620")}"/>` +
    (behind ? things[thing](tint) : "") +
    // A coat with shoulders, a waist and a hem that swings.
    `<path d="M-3 -28Q-8 -27 -8 -22L-6 -16Q-8 -9 -10 -4Q-5 -1.500 0 -3Q5 -1 10 -4Q8 -11 6 -16L8 -22Q8 -27 3 -28Z" fill="${cloth}" ${edge(tint, 1.2)}/>` +
    line("M-1 -14Q-2 -8 -1 -4M4 -13Q6 -8 6 -5", darker(tint, coat, 0.4), 0.8) +
    `<path d="M-4 -28L0 -20L4 -28Z" fill="${tint(trim)}"/>${line("M-6 -16Q0 -14 6 -16", tint(trim), 2)}` +
    // A wide sleeve, and the hand before the belt.
    `<path d="M4 -26Q9 -26 9.500 -20Q9 -13 3 -12L-3 -13L-2 -18Q3 -18 4 -21Z" fill="${cloth}" ${edge(tint, 1)}/><circle cx="-4.500" cy="-16" r="2" fill="${tint(skin)}" ${edge(tint, 0.6)}/>` +
    `<path d="M-6 -35C-6.500 -41 6.500 -41 6 -34C5.800 -30 2 -26.500 -1.500 -26.700C-4.600 -27 -6 -31 -6 -35Z" fill="${tint(skin)}" ${edge(tint, 1.1)}/>` +
    line("M-5 -35.300L-2.700 -35.700M-.2 -35.700L2.400 -35.200", ink, 0.9) +
    line("M-3.700 -33.700V-33M.8 -33.700V-33", ink, 1.3) +
    line("M-1.900 -33L-2.600 -31.200H-1.600M-2.900 -29.300H-.6", darker(tint, skin, 0.45), 0.7) +
    hats[hat](tint, coat) +
    (behind ? "" : things[thing](tint))
  );
}

/** Four legs, a body, a neck: horses, oxen and camels differ in their outlines. */
const legs = (tint: Tint, color: string, height: number, xs: readonly number[]): string =>
  xs
    .map(
      (x, i) =>
        `<path d="M${x} ${-height}L${n(x + (i % 2 ? 2 : -2))} 0h4L${x + 6} ${-height}Z" fill="${i % 2 ? darker(tint, color, 0.3) : tint(color)}" ${edge(tint, 1.1)}/>`,
    )
    .join("");

export const horse = (tint: Tint, color = "#8a4a2c", rider = ""): string =>
  `<ellipse rx="30" ry="3.500" fill="${tint("#1c0d10")}" fill-opacity=".35"/>${legs(tint, color, 18, [-18, -12, 11, 17])}<path d="M22 -30Q34 -28 30 -8Q26 -14 22 -22Z" fill="${tint("#2c1c18")}"/>` +
  `<path d="M-22 -32L-31 -47L-29 -52L-42 -43Q-44 -38 -39 -37L-31 -38Q-29 -22 -20 -17Q0 -12 20 -16Q28 -24 22 -31Q0 -28 -14 -34L-24 -53L-29 -52Z" fill="${horizontal(lighter(tint, color, 0.25), darker(tint, color, 0.2))}" ${edge(tint, 1.3)}/><path d="M-27 -55Q-16 -50 -12 -33L-18 -34Q-20 -46 -27 -52Z" fill="${tint("#2c1c18")}"/><circle cx="-33" cy="-45" r="1.200" fill="${tint("#1a0c08")}"/>` +
  (rider && `<path d="M-10 -32H10V-22H-10Z" fill="${tint("#c83a28")}" ${edge(tint, 1)}/>${at(0, -18, 0.94, rider)}`);

export const ox = (tint: Tint, rider = ""): string =>
  `<ellipse rx="32" ry="3.500" fill="${tint("#1c0d10")}" fill-opacity=".35"/>${legs(tint, "#6c5048", 13, [-20, -13, 12, 18])}<path d="M24 -30Q32 -24 29 -8" fill="none" stroke="${tint("#4a3430")}" stroke-width="2"/>` +
  `<path d="M-20 -33Q0 -38 22 -33Q30 -26 25 -13Q0 -6 -20 -12Q-26 -16 -27 -20L-38 -16Q-44 -18 -42 -23L-34 -33Q-28 -36 -20 -33Z" fill="${horizontal(lighter(tint, "#7a5a50", 0.2), darker(tint, "#6c5048", 0.2))}" ${edge(tint, 1.3)}/><path d="M-33 -32Q-45 -36 -43 -46Q-38 -39 -29 -36Z" fill="${tint("#e8d8b8")}" ${edge(tint, 1)}/><circle cx="-36" cy="-25" r="1.200" fill="${tint("#1a0c08")}"/>` +
  (rider && at(2, -29, 0.78, rider));

export const camel = (tint: Tint, load = "#b8402a"): string =>
  `<ellipse rx="30" ry="3.500" fill="${tint("#1c0d10")}" fill-opacity=".3"/>${legs(tint, "#c8945a", 24, [-18, -12, 10, 16])}` +
  `<path d="M-20 -36Q-14 -52 -6 -40Q2 -54 12 -40Q24 -38 24 -26Q20 -18 0 -20Q-18 -18 -24 -28Q-30 -26 -31 -42L-32 -48L-42 -46Q-45 -50 -40 -53L-32 -56Q-26 -56 -26 -50L-25 -40Q-24 -36 -20 -36Z" fill="${horizontal(lighter(tint, "#c8945a", 0.3), darker(tint, "#c8945a", 0.25))}" ${edge(tint, 1.3)}/><path d="M-8 -42Q2 -48 12 -42L14 -24Q2 -20 -9 -24Z" fill="${tint(load)}" ${edge(tint, 1.1)}/><path d="M-8 -34Q2 -31 13 -34" stroke="${tint("#f0d08a")}" stroke-width="1.600" fill="none"/><circle cx="-35" cy="-52" r="1.100" fill="${tint("#1a0c08")}"/>`;

/** A crane that stands in shallow water. */
export const crane = (tint: Tint): string =>
  `<path d="M-1 0L0 -17M6 -1L4 -17" stroke="${tint("#3a2c2c")}" stroke-width="1.500"/><path d="M-8 -24Q2 -31 14 -22Q20 -18 24 -12Q10 -12 0 -14Q-9 -17 -8 -24Z" fill="${tint("#fffdf6")}" ${edge(tint, 1.1)}/><path d="M10 -20Q20 -18 25 -10Q16 -9 9 -13Z" fill="${tint("#2c2430")}"/><path d="M-6 -22Q-14 -30 -9 -38Q-7 -42 -10 -45" fill="none" stroke="${tint("#2a1410")}" stroke-width="5" stroke-linecap="round"/><path d="M-6 -22Q-14 -30 -9 -38Q-7 -42 -10 -45" fill="none" stroke="${tint("#fffdf6")}" stroke-width="3" stroke-linecap="round"/><circle cx="-10.500" cy="-46" r="2.800" fill="${tint("#fffdf6")}"/><path d="M-12 -47.500L-22 -45L-12 -44.500Z" fill="${tint("#5a4a3a")}"/><path d="M-13 -48q3 -2 5 0Z" fill="${tint("#d8301e")}" stroke="${tint("#d8301e")}"/>`;

/** Cranes on the wing: "x y size, ...". */
export const flight = (tint: Tint, places: string): string =>
  put(
    places,
    () =>
      `<path d="M-24 3L-10 -1L8 0L20 3L8 4L-9 3Z" fill="${tint("#fffdf6")}"/><path d="M-6 0Q-2 -14 12 -20Q9 -8 6 1ZM-4 2Q2 12 16 13Q12 6 6 1Z" fill="${tint("#fffdf6")}"/><path d="M5 -16L12 -20L10 -11ZM9 12L16 13L12 8Z" fill="${tint("#2c2430")}"/><circle cx="-22" cy="2" r="1.600" fill="${tint("#d8301e")}"/>`,
  );

/** A junk with battened sails, 110 high; its water line is y = 0. */
export const junk = (tint: Tint, sail = "#d8703a", lamps = false): string => {
  const canvas = (x: number, top: number, width: number, foot: number) =>
    `<path d="M${x} ${foot + 4}V${top - 8}" stroke="${tint("#5a3420")}" stroke-width="2.600"/><path d="M${x - width * 0.45} ${top + 5}Q${x + width * 0.2} ${top - 7} ${x + width * 0.62} ${top + 7}Q${x + width * 0.78} ${(top + foot) / 2} ${x + width * 0.6} ${foot}L${x - width * 0.5} ${foot}Q${x - width * 0.36} ${(top + foot) / 2} ${x - width * 0.45} ${top + 5}Z" fill="${horizontal(lighter(tint, sail, 0.38), tint(sail), darker(tint, sail, 0.3))}" ${edge(tint)}/>` +
    `<path d="${many(5, (i) => `M${n(x - width * 0.42)} ${n(top + 7 + ((foot - top - 6) * (i + 0.6)) / 5)}h${n(width * 1.08)}`)}" stroke="${darker(tint, sail, 0.45)}" stroke-width="1.300"/>`;
  return (
    canvas(-26, -62, 26, -17) +
    canvas(8, -92, 40, -18) +
    `<path d="M-58 -19L-46 -10H34L42 -26H62L56 -6Q50 5 38 6H-36Q-50 2 -58 -19Z" fill="${horizontal(lighter(tint, "#8a5230", 0.25), darker(tint, "#8a5230", 0.35))}" ${edge(tint)}/><path d="M-50 -8Q0 -3 55 -10" fill="none" stroke="${tint("#e3b355")}" stroke-width="1.600"/><path d="M-42 6H44" stroke="${tint("#fff4dc")}" stroke-width="1.600" stroke-opacity=".6"/>` +
    `<path d="M40 -26V-38H60V-26Z" fill="${tint("#a8402c")}" ${edge(tint, 1.1)}/><path d="M36 -38Q50 -48 65 -38Z" fill="${tint("#41606a")}" ${edge(tint, 1.1)}/>` +
    (lamps ? `<circle cx="-52" cy="-26" r="10" fill="#ffb850" fill-opacity=".5"/><circle cx="-52" cy="-26" r="3.500" fill="#ffd070"/>` : "")
  );
};

/** A fisher on his raft with two cormorants. */
export const raft = (tint: Tint): string =>
  `<path d="M-46 -5Q-40 0 -34 0H36Q44 -1 48 -6L46 2Q40 6 30 6H-32Q-42 5 -46 -5Z" fill="${tint("#b08a4a")}" ${edge(tint)}/><path d="M-36 2H36" stroke="${tint("#6a4a24")}" stroke-width="1"/>` +
  `<path d="M20 -40L-4 14" stroke="${tint("#7a5a30")}" stroke-width="2"/>${at(12, 0, 0.95, person(tint, "#4a6a78", { hat: "straw" }))}` +
  [-30, -18]
    .map((x, i) =>
      at(
        x,
        0,
        1,
        `<path d="M-3 0Q-6 -8 -1 -12L-3 -18L-9 -17L-3 -21Q3 -20 3 -12Q7 -5 4 0Z" fill="${tint(i ? "#2c3038" : "#3a3e48")}" ${edge(tint, 0.8)}/>`,
      ),
    )
    .join("");
