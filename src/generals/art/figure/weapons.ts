/** Weapons around the hand that holds them; up is towards the top of the picture. */
import { radial, vertical } from "#content/art/paint";
import type { Look } from "./look";
import { shields } from "./shields";
import { at, both, cloth, darker, disc, lighter, metal, shape, steel, stroke } from "./strokes";

const wood = vertical("#8c5a34", "#5a3019");
const pole = (top: number, bottom: number, fill = wood) => shape(`M-4 ${top} H4 V${bottom} H-4 Z`, fill, 2.6);
const tassel = (y: number, color: string) =>
  shape(
    `M-5 ${y} C-15 ${y + 12} -13 ${y + 28} -17 ${y + 38} L-7 ${y + 30} L0 ${y + 40} L7 ${y + 30} L17 ${y + 38} C13 ${y + 28} 15 ${y + 12} 5 ${y} Z`,
    cloth(color),
    2.4,
  );
const collar = (y: number) => shape(`M-8 ${y} H8 L6 ${y + 12} H-6 Z`, metal, 2.2);

/** The side blade of a halberd. */
const moon = shape("M4 -196 L18 -190 C20 -206 32 -218 46 -222 C34 -200 34 -166 46 -144 C32 -148 20 -160 18 -176 L4 -172 Z", steel);

const weapons: Record<Look["weapon"], (look: Look) => string> = {
  spear: (look) =>
    pole(-196, 222) +
    tassel(-194, look.accent) +
    shape("M0 -268 C12 -240 12 -218 5 -200 H-5 C-12 -218 -12 -240 0 -268 Z", steel) +
    stroke("M0 -256 V-204", "#ffffff", 2, 0.8) +
    collar(-202),
  glaive: (look) =>
    pole(-150, 222) +
    shape("M-3 -150 C-8 -196 -2 -232 34 -266 C30 -244 42 -236 46 -214 C48 -184 30 -160 6 -148 Z M-3 -176 L-22 -192 L-6 -198 Z", steel) +
    stroke("M6 -160 C4 -196 12 -222 30 -246", "#7fae84", 5, 0.9) +
    shape("M-10 -152 C-14 -168 4 -176 10 -160 L9 -142 H-8 Z", metal, 2.4) +
    tassel(-142, look.accent),
  halberd: (look) =>
    pole(-196, 222) +
    shape("M0 -272 C12 -244 11 -222 5 -202 H-5 C-11 -222 -12 -244 0 -272 Z", steel) +
    moon +
    shape("M-4 -192 L-14 -188 C-16 -200 -24 -208 -34 -210 C-26 -194 -26 -174 -34 -158 C-24 -160 -16 -168 -14 -180 L-4 -176 Z", steel) +
    collar(-206) +
    tassel(-168, look.accent),
  snake: (look) =>
    pole(-150, 222) +
    at(
      0,
      -23,
      shape(
        "M-6 -150 C-26 -164 10 -178 -8 -194 C-26 -210 12 -222 -6 -238 C-14 -248 -8 -256 -10 -262 C-14 -274 -22 -278 -28 -284 C-14 -284 -6 -280 2 -270 C6 -278 14 -284 26 -286 C18 -276 16 -266 15 -256 C14 -240 28 -228 14 -210 C-2 -196 28 -182 14 -168 C8 -160 10 -156 6 -150 Z",
        steel,
      ) + stroke("M0 -158 C-8 -172 14 -180 2 -196 C-8 -212 16 -222 4 -240 V-256", "#ffffff", 2.4, 0.8),
      { scale: 0.85 },
    ) +
    collar(-156) +
    tassel(-146, look.accent),
  trident: (look) =>
    pole(-190, 222) +
    shape(
      "M0 -266 L8 -232 V-200 C22 -204 24 -222 22 -246 L36 -222 C36 -196 22 -184 0 -182 C-22 -184 -36 -196 -36 -222 L-22 -246 C-24 -222 -22 -204 -8 -200 V-232 Z",
      steel,
    ) +
    tassel(-180, look.accent),
  axe: (look) =>
    pole(-236, 222) +
    shape("M4 -226 C24 -232 40 -248 58 -250 C72 -222 72 -180 54 -150 C40 -160 24 -168 4 -172 Z", steel) +
    stroke("M58 -240 C68 -216 66 -184 54 -162", "#ffffff", 3, 0.8) +
    shape("M-4 -216 L-26 -204 L-4 -186 Z", steel) +
    disc(0, -199, 8, metal, 2.4) +
    tassel(-170, look.accent),
  // One for each hand.
  short_halberd: (look) =>
    pole(-124, 74) +
    shape("M0 -184 C13 -160 12 -142 6 -122 H-6 C-12 -142 -13 -160 0 -184 Z", steel) +
    stroke("M0 -172 V-128", "#ffffff", 2.4, 0.8) +
    at(0, 122, moon, { scale: 1.16 }) +
    collar(-126) +
    tassel(62, look.accent),
  mace: (look) =>
    pole(-130, 60) +
    shape("M0 -226 L13 -214 V-130 H-13 V-214 Z", metal) +
    [-206, -184, -162, -140].map((y) => both(shape(`M11 ${y - 7} L22 ${y} L11 ${y + 7} Z`, steel, 2))).join("") +
    collar(-132),
  club: (look) =>
    shape("M-6 66 L-17 -170 C-14 -204 14 -204 17 -170 L6 66 Z", wood) +
    [-168, -140, -112, -84].map((y, i) => both(shape(`M${12 - i} ${y - 7} L${25 - i} ${y} L${11 - i} ${y + 7} Z`, "#fff4d6", 2))).join("") +
    stroke("M-9 -48 H9 M-8 -38 H8", look.accent, 5),
  sabre: (look) =>
    shape("M-5 -20 C-8 -90 -2 -160 26 -206 C36 -150 24 -80 8 -20 Z", steel) +
    stroke("M4 -28 C6 -90 14 -140 26 -184", "#ffffff", 2.4, 0.85) +
    shape("M-17 -22 Q0 -32 19 -22 L17 -11 H-15 Z", metal) +
    pole(-12, 34, cloth(look.accent)) +
    disc(0, 38, 7, metal, 2.4) +
    tassel(42, look.accent),
  sword: (look) =>
    shape("M-8 -20 L-7 -186 L0 -206 L7 -186 L8 -20 Z", steel) +
    stroke("M0 -28 V-188", "#7d8a94", 2.4) +
    shape("M-21 -28 Q0 -14 21 -28 L16 -10 H-16 Z", metal) +
    pole(-12, 32, cloth(look.accent)) +
    disc(0, 36, 6.5, metal, 2.4),
  bow: (look) =>
    (look.pose === "drawing"
      ? stroke("M-26 -150 L-132 0 L-26 150", "#fff4d6", 2.6) +
        stroke("M-132 0 H34", "#8c5a34", 5) +
        shape("M30 -9 L58 0 L30 9 Z", steel, 2.4) +
        shape("M-126 0 L-138 -9 H-116 L-104 0 L-116 9 H-138 Z", cloth(look.accent), 2)
      : stroke("M-26 -150 L-34 0 L-26 150", "#fff4d6", 2.6)) +
    shape(
      "M-28 -154 C-8 -146 14 -90 6 -26 L6 26 C14 90 -8 146 -28 154 C-12 124 0 80 -6 26 V-26 C0 -80 -12 -124 -28 -154 Z",
      cloth(look.accent),
    ) +
    stroke("M3 -84 l-10 4 M3 84 l-10 -4 M-6 -122 l-9 6 M-6 122 l-9 -6", "#f6cf74", 5) +
    shape("M-7 -24 H8 V24 H-7 Z", metal, 2.4),
  crossbow: (look) =>
    shape("M-7 -112 H7 L9 60 C4 70 -10 70 -14 58 L-8 20 Z", wood) +
    stroke("M0 -126 V-34", "#e8d4a4", 4) +
    shape("M0 -146 L8 -122 H-8 Z", steel, 2.4) +
    both(
      stroke("M0 -36 L68 -66", "#fff4d6", 2.6) +
        shape("M0 -104 C30 -110 58 -96 74 -62 C70 -60 66 -62 64 -66 C50 -88 28 -94 0 -88 Z", cloth(look.accent), 2.8) +
        stroke("M30 -102 l-3 11 M52 -90 l-7 8", "#f6cf74", 4.4),
    ) +
    shape("M-10 -44 H10 V-26 H-10 Z", metal, 2.4) +
    shape("M-12 -106 H12 V-86 H-12 Z", metal, 2.4),
  feather: (look) => {
    const plumes = [-64, -43, -22, 0, 22, 43, 64].map(
      (turn) =>
        `<g transform="rotate(${turn} 0 -10)">${shape("M0 -12 C-19 -42 -17 -92 0 -112 C17 -92 19 -42 0 -12 Z", vertical("#ffffff", ["#f3ead6", 0.5], "#c9b48c"), 2.6)}` +
        `${stroke("M0 -18 V-100", "#b59c70", 2)}</g>`,
    );
    return plumes.join("") + shape("M-14 -18 Q0 -36 14 -18 L7 2 H-7 Z", metal, 2.6) + pole(0, 46) + tassel(44, look.accent);
  },
  round_fan: (look) =>
    disc(0, -64, 46, vertical("#fff6e2", lighter(look.accent, 0.55))) +
    disc(0, -64, 38, "none", 2, look.accent) +
    stroke("M0 -26 V-104", "#b98a4c", 3) +
    [0, 72, 144, 216, 288]
      .map(
        (a) =>
          `<g transform="translate(8 -68) rotate(${a})">${shape("M0 -2 C-8 -8 -6 -17 0 -17 C6 -17 8 -8 0 -2 Z", cloth(look.accent), 1.8)}</g>`,
      )
      .join("") +
    pole(-20, 44) +
    tassel(42, look.accent),
  staff: (look) =>
    shape(
      "M-5 222 C-2 100 -8 0 -4 -150 C-22 -170 -20 -206 6 -210 C30 -212 36 -184 18 -174 C16 -190 0 -190 4 -172 C8 -100 6 60 6 222 Z",
      wood,
    ) +
    shape("M8 -156 C22 -150 20 -134 12 -130 C28 -122 26 -94 6 -94 C-14 -94 -14 -122 2 -130 C-6 -136 -4 -152 8 -156 Z", cloth("#d99a3a")) +
    stroke("M-2 -130 H16", look.accent, 5),
  // It hangs from the fist.
  lantern: (look) =>
    shape("M-34 -12 L46 -22 L47 -15 L-33 -4 Z", wood, 2.4) +
    stroke("M42 -16 V20", "#3a2318", 3) +
    at(
      42,
      56,
      shape(
        "M0 -34 C34 -34 42 -16 42 0 C42 16 34 34 0 34 C-34 34 -42 16 -42 0 C-42 -16 -34 -34 0 -34 Z",
        radial("#fff6c0", ["#ffb04a", 0.6], "#d8482a"),
      ) +
        stroke("M-15 -32 C-26 -12 -26 12 -15 32 M15 -32 C26 -12 26 12 15 32 M0 -33 V33", "#a8301c", 2.2, 0.7) +
        shape("M-17 -42 H17 V-31 H-17 Z M-17 31 H17 V42 H-17 Z", metal, 2.4),
    ) +
    at(42, 98, tassel(0, look.accent)),
  // Its blade stands on the ground.
  spade: () =>
    pole(-150, 176) +
    shape("M-16 -158 H16 V-146 H-16 Z", wood, 2.6) +
    shape("M-24 164 H24 V206 C18 226 8 236 0 242 C-8 236 -18 226 -24 206 Z", steel) +
    stroke("M-14 176 V206 M0 172 V196", "#ffffff", 2.6, 0.6) +
    collar(156),
  pennant: (look) =>
    pole(-150, 40) +
    shape("M4 -146 C26 -150 44 -138 78 -118 C50 -112 30 -100 4 -88 Z", cloth("#e9b23c")) +
    stroke("M12 -134 C28 -136 40 -128 58 -119", look.accent, 4) +
    shape("M0 -172 L8 -156 L0 -146 L-8 -156 Z", metal, 2.2),
  hammer: () =>
    pole(-80, 44) +
    shape("M-46 -118 L-38 -124 H36 L44 -118 V-76 L36 -70 H-38 L-46 -76 Z", vertical("#b4bcc4", ["#7c8690", 0.4], "#3c434c")) +
    stroke("M-34 -114 H30", "#ffffff", 3, 0.6) +
    shape("M-10 -126 H10 V-68 H-10 Z", metal, 2.2),
  scroll: (look) => {
    const roll =
      shape("M-13 -64 H13 V56 H-13 Z", vertical("#fff6dc", "#dfc48c")) +
      shape("M-17 -72 H17 V-62 H-17 Z M-17 54 H17 V64 H-17 Z", cloth(look.accent), 2.6) +
      stroke("M-13 -8 H13", look.accent, 6);
    return roll + stroke("M-5 -52 V-20 M4 -50 V-22 M-5 8 V42 M4 10 V44", darker("#dfc48c", 0.5), 2, 0.8);
  },
};

/** What hangs from a hilt that points down; a blade that points down has nothing there. */
const pendants: Partial<Record<Look["weapon"], number>> = { sword: 40, mace: 48 };

export function weapon(look: Look): string {
  const low = look.pose === "resting" ? undefined : pendants[look.weapon];
  return weapons[look.weapon](look) + (low ? tassel(low, look.accent) : "");
}

/** An archer's arrows behind the left shoulder. */
export function quiver(look: Look): string {
  if (look.weapon !== "bow" && look.weapon !== "crossbow") return "";
  const arrow = (x: number, color: string) =>
    stroke(`M${x} 10 V-44`, "#8c5a34", 4) + shape(`M${x} -34 L${x + 8} -44 V-66 L${x} -56 L${x - 8} -66 V-44 Z`, cloth(color), 2.2);
  return at(
    -84,
    196,
    arrow(-14, look.accent) +
      arrow(0, "#f2dfb4") +
      arrow(14, look.accent) +
      shape("M-22 -8 H22 L18 62 H-18 Z", cloth("#7a4a2c")) +
      shape("M-25 -12 H25 V4 H-25 Z", metal, 2.6),
    { turn: -30 },
  );
}

/** What the other hand has. */
export function second(look: Look): string {
  switch (look.other) {
    case "shield":
    case "wall":
    case "targe":
    case "rattan":
      return shields[look.other](look);
    case "sword":
      return `<g transform="rotate(196)">${weapons.sword(look)}</g>`;
    case "halberd":
      return `<g transform="rotate(-8) scale(-1 1)">${weapons.short_halberd(look)}</g>`;
    case "mace":
      return `<g transform="rotate(197)">${weapons.mace(look)}</g>`;
    case "cup":
      return (
        stroke("M-12 -8 L-19 16 M12 -8 L19 16 M0 -6 V18", "#3f7a68", 5.5) +
        shape(
          "M-22 -44 C-34 -48 -40 -54 -46 -62 C-30 -60 -16 -54 0 -54 C14 -54 24 -58 36 -60 C32 -50 26 -46 22 -42 C22 -18 16 -6 0 -6 C-16 -6 -22 -18 -22 -44 Z",
          cloth("#5fa086"),
        ) +
        stroke("M-21 -34 Q0 -28 21 -34 M-20 -22 Q0 -14 20 -22", "#f6cf74", 3) +
        stroke("M-8 -54 V-68 M8 -54 V-68", "#3f7a68", 5)
      );
    case "bells":
      // Whoever hears them knows whose sail it is.
      return (
        stroke("M0 -14 C-4 14 6 26 0 96", look.accent, 5) +
        [20, 52, 86]
          .map((y, i) =>
            at(
              i % 2 ? 9 : -7,
              y,
              shape("M-4 -16 H4 L6 -10 C16 -6 17 8 19 14 H-19 C-17 8 -16 -6 -6 -10 Z", metal, 2.6) +
                disc(0, 17, 4.6, metal, 2) +
                stroke("M-14 7 H14", "#a8702a", 2.2),
              { turn: i % 2 ? -12 : 10 },
            ),
          )
          .join("")
      );
    case "scroll":
      return `<g transform="rotate(16)">${weapons.scroll(look)}</g>`;
    case "arrow":
      return `<g transform="rotate(-34)">${stroke("M0 70 V-78", "#8c5a34", 5)}${shape("M0 -102 L10 -74 H-10 Z", steel, 2.4)}${both(shape("M3 44 L14 56 V80 L3 68 Z", cloth(look.accent), 2))}</g>`;
    case "ox":
      // The wooden ox on its wheel that carries grain by itself.
      return at(
        0,
        -44,
        stroke("M-22 10 V26 M20 10 V26", "#6a4020", 6) +
          disc(0, 16, 15, wood, 2.6) +
          stroke("M-11 16 H11 M0 5 V27 M-8 8 L8 24 M8 8 L-8 24", "#e0b878", 2.4) +
          shape("M-32 -20 L26 -24 L30 8 L-30 10 Z", vertical("#e2b478", "#9a6434"), 2.8) +
          stroke("M-30 -6 L28 -9 M-12 -20 V8 M10 -22 V8", "#6a4020", 2, 0.8) +
          shape("M24 -30 L44 -34 L56 -20 L50 -8 L28 -8 Z", vertical("#f0cc94", "#a8743c"), 2.6) +
          shape(
            "M28 -30 C22 -40 26 -48 34 -50 C32 -44 36 -40 40 -34 Z M42 -34 C44 -42 50 -46 56 -44 C52 -40 52 -36 50 -30 Z",
            "#fff4d6",
            2,
          ) +
          disc(42, -23, 2.8, "#2b1512", 0),
      );
    case "pill":
      return (
        shape("M-14 -14 C-30 4 -26 34 0 36 C26 34 30 4 14 -14 C20 -22 18 -32 10 -34 H-10 C-18 -32 -20 -22 -14 -14 Z", cloth("#d99a3a")) +
        shape("M-10 -34 H10 V-44 H-10 Z", cloth(look.accent), 2.4) +
        stroke("M-16 -12 Q0 -4 16 -12", look.accent, 5)
      );
    default:
      return "";
  }
}
