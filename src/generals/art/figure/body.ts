/** Bodies: the middle of the figure is x = 0, the soles stand at y = 535, the shoulders at 215. */
import { lettering } from "#content/art/kit";
import { vertical } from "#content/art/paint";
import { campCloth, ink, type Look } from "./look";
import { at, both, cloth, darker, disc, lighter, metal, shape, stroke, tone } from "./strokes";

/** The general's own colour banner with the family name. */
export function banner(look: Look): string {
  const color = campCloth[look.camp];
  return (
    shape("M-3 34 H4 V470 H-3 Z", vertical("#8c5a34", "#5a3019"), 2.6) +
    shape("M0 4 L9 24 L0 40 L-9 24 Z", metal, 2.4) +
    shape("M2 52 C-30 44 -58 62 -92 52 C-86 92 -98 130 -90 176 L-70 190 L-58 172 L-40 188 L-26 170 C-16 176 -6 176 2 172 Z", cloth(color)) +
    stroke("M-2 60 C-30 54 -56 70 -84 61 C-80 96 -90 130 -84 168", "#f6cf74", 3) +
    lettering(look.sign, { x: -44, y: 138, size: 66, fill: "#ffeec2", edge: darker(color, 0.6), line: 5 })
  );
}

export function cape(look: Look): string {
  const color = campCloth[look.camp];
  if (look.dress === "gown" || look.dress === "robe") return "";
  return (
    shape(
      "M-52 208 C-92 260 -118 380 -128 476 C-108 466 -96 492 -74 480 C-52 470 -40 494 -16 482 C6 472 20 494 42 482 C62 472 78 492 96 478 C110 470 120 478 130 470 C118 376 92 258 52 208 Z",
      cloth(darker(color, 0.12)),
    ) +
    stroke(
      "M-70 270 C-88 340 -94 410 -98 470 M70 270 C88 340 94 410 98 466 M-34 300 C-44 370 -46 420 -46 474 M34 300 C44 370 46 420 46 476",
      darker(color, 0.55),
      3,
      0.6,
    ) +
    stroke(
      "M-124 466 C-106 458 -96 482 -74 470 C-52 460 -40 484 -16 472 C6 462 20 484 42 472 C62 462 78 482 96 468 C110 460 118 468 127 461",
      "#f0c26a",
      3.4,
    )
  );
}

function boots(color: string): string {
  return both(
    shape("M8 430 H44 L42 500 H10 Z", cloth("#e9dcc0")) +
      shape("M8 478 H44 L46 512 C58 516 64 526 62 536 H8 Z", cloth(color)) +
      stroke("M10 484 H43", "#f0c26a", 4) +
      stroke("M10 530 H60", darker(color, 0.5), 3),
  );
}

/** Rows of small plates between two heights; the outline cuts them off by being drawn over them. */
function scales(x1: number, x2: number, y1: number, y2: number, color: string): string {
  let d = "";
  for (let row = 0, y = y1; y < y2; row++, y += 13) {
    for (let x = x1 + (row % 2) * 8; x <= x2 - 14; x += 16) d += `M${x} ${y} q8 13 16 0 `;
  }
  return stroke(d, color, 2, 0.6);
}

function armour(look: Look): string {
  const main = look.cloth ?? "#7a3626";
  const sash = look.accent;
  return [
    boots(darker(main, 0.35)),
    // Skirt: cloth below, plates to both sides, a panel in front.
    shape("M-56 330 C-74 380 -80 420 -78 450 H78 C80 420 74 380 56 330 Z", cloth(darker(campCloth[look.camp], 0.2))),
    both(
      shape("M8 326 H58 C74 360 82 396 84 432 C66 442 40 442 18 436 Z", cloth(main)) +
        scales(22, 80, 348, 428, lighter(main, 0.5)) +
        stroke("M19 428 C40 434 64 434 82 424", "#f0c26a", 4),
    ),
    shape("M-21 322 H21 L27 452 L0 474 L-27 452 Z", cloth(sash)),
    stroke("M-15 330 L-20 448 L0 464 L20 448 L15 330", "#f6cf74", 2.6),
    disc(0, 404, 11, metal, 2.4),
    // Chest.
    shape("M-56 212 C-30 200 30 200 56 212 C66 240 58 290 52 330 H-52 C-58 290 -66 240 -56 212 Z", cloth(main)),
    scales(-50, 52, 284, 318, lighter(main, 0.5)),
    both(
      disc(25, 252, 21, metal) + disc(25, 252, 13, cloth(lighter(main, 0.12)), 2) + stroke("M16 245 Q21 240 28 241", "#fff8dc", 2.6, 0.8),
    ),
    stroke("M0 216 V322", "#f0c26a", 4),
    shape("M-56 318 C-30 328 30 328 56 318 L58 344 C30 354 -30 354 -58 344 Z", cloth(darker(sash, 0.25))),
    shape("M-17 316 H17 L21 334 L13 352 H-13 L-21 334 Z", metal),
    shape("M0 323 L8 334 L0 345 L-8 334 Z", cloth(sash), 2),
    // Scarf around the neck.
    shape("M-40 206 C-24 190 24 190 40 206 C30 226 14 232 0 232 C-14 232 -30 226 -40 206 Z", cloth(sash)),
    stroke("M-28 208 Q0 228 28 208", darker(sash, 0.4), 2.4, 0.7),
  ].join("");
}

function robe(look: Look): string {
  const main = look.cloth ?? campCloth[look.camp];
  return [
    both(shape("M6 500 H40 C54 508 58 520 56 534 H6 Z", cloth("#3a2a26"))),
    shape("M-50 212 C-62 290 -84 420 -90 516 C-54 528 54 528 90 516 C84 420 62 290 50 212 Z", cloth(main)),
    stroke("M-88 506 C-54 518 54 518 88 506", "#f0c26a", 4.5),
    shape("M-22 330 H22 C30 400 34 460 36 520 C14 524 -14 524 -36 520 C-34 460 -30 400 -22 330 Z", cloth(lighter(main, 0.55))),
    stroke("M-14 380 q14 -12 28 0 M-17 420 q17 -12 34 0 M-20 460 q20 -12 40 0", look.accent, 3, 0.75),
    stroke("M-54 330 C-62 400 -68 450 -70 508 M54 330 C62 400 68 450 70 508", darker(main, 0.45), 3, 0.6),
    shape("M-30 202 L0 258 L30 202 L44 210 L6 300 H-6 L-44 210 Z", cloth(lighter(main, 0.6))),
    stroke("M-38 208 L2 290 M38 208 L10 262", look.accent, 5),
    shape("M-54 310 C-30 320 30 320 54 310 L56 338 C30 348 -30 348 -56 338 Z", cloth(look.accent)),
    stroke("M-54 316 C-30 326 30 326 54 316 M-56 333 C-30 343 30 343 56 333", "#f6cf74", 2.4),
    stroke("M22 342 V374", look.accent, 4),
    disc(22, 384, 9, vertical("#d6f2dc", "#6fae8c"), 2.4) + disc(22, 384, 3, cloth(main), 1.6),
    stroke("M18 396 V420 M22 396 V426 M26 396 V420", look.accent, 3),
  ].join("");
}

function gown(look: Look): string {
  const main = look.cloth ?? campCloth[look.camp];
  return [
    both(shape("M4 508 H30 C42 514 46 524 44 534 H4 Z", cloth(look.accent))),
    shape(
      "M-36 214 C-48 260 -40 300 -36 320 C-70 400 -92 470 -98 516 C-80 528 -60 514 -40 526 C-18 514 18 514 40 526 C60 514 80 528 98 516 C92 470 70 400 36 320 C40 300 48 260 36 214 Z",
      cloth(main),
    ),
    stroke("M-94 508 C-78 518 -60 504 -40 516 C-18 504 18 504 40 516 C60 504 78 518 94 508", "#f6cf74", 4),
    shape("M-24 330 C-42 400 -50 460 -52 516 C-18 506 18 506 52 516 C50 460 42 400 24 330 Z", cloth(lighter(main, 0.6))),
    stroke("M-8 350 C-16 410 -20 460 -20 504 M8 350 C16 410 20 460 20 504", darker(main, 0.2), 2.4, 0.45),
    [
      [-30, 470],
      [0, 440],
      [30, 470],
      [-14, 400],
      [14, 400],
    ]
      .map(([x, y]) =>
        at(
          x!,
          y!,
          [0, 72, 144, 216, 288]
            .map((a) => `<g transform="rotate(${a})">${tone("M0 0 C-6 -5 -5 -12 0 -12 C5 -12 6 -5 0 0 Z", look.accent, 0.8)}</g>`)
            .join(""),
          { scale: 0.8 },
        ),
      )
      .join(""),
    shape("M-26 204 L0 262 L26 204 L38 212 L6 300 H-6 L-38 212 Z", cloth(lighter(main, 0.7))),
    stroke("M-32 210 L2 286 M32 210 L8 262", look.accent, 4),
    shape("M-38 300 C-20 308 20 308 38 300 L40 332 C20 340 -20 340 -40 332 Z", cloth(look.accent)),
    shape("M-8 326 L-26 420 L-12 412 L-4 424 L4 412 L20 420 L8 326 Z", cloth(look.accent), 2.4),
    disc(0, 318, 9, metal, 2.4),
  ].join("");
}

function hide(look: Look): string {
  const skin = look.skin ?? "#d69a6a";
  const fur = look.cloth ?? "#c98a3c";
  const spots = [
    [-40, 372],
    [-16, 396],
    [14, 372],
    [40, 398],
    [-30, 424],
    [26, 428],
    [0, 350],
    [-58, 402],
    [60, 374],
    [-4, 426],
  ]
    .map(([x, y]) => `<ellipse cx="${x}" cy="${y}" rx="7" ry="5" fill="${darker(fur, 0.62)}"/>`)
    .join("");
  return [
    both(
      shape("M8 420 H46 L44 500 H12 Z", cloth(skin)) +
        shape("M10 486 H46 C60 506 64 520 62 536 H8 Z", cloth(darker(fur, 0.3))) +
        stroke("M12 492 H45", "#fff4d6", 5),
    ),
    shape("M-58 212 C-30 200 30 200 58 212 C68 250 58 300 52 334 H-52 C-58 300 -68 250 -58 212 Z", cloth(skin)),
    both(stroke("M6 262 Q28 276 48 258", darker(skin, 0.5), 3.4)) +
      stroke("M0 250 V322 M-22 296 H22 M-20 314 H20", darker(skin, 0.45), 2.6, 0.6),
    stroke("M-46 236 L-22 254 M-50 252 L-26 270 M46 236 L22 254 M50 252 L26 270", look.accent, 5, 0.85),
    shape(
      "M-58 328 C-76 380 -84 416 -80 444 L-58 432 L-40 452 L-20 434 L0 456 L20 434 L40 452 L58 432 L80 444 C84 416 76 380 58 328 Z",
      cloth(fur),
    ),
    spots,
    shape("M-58 320 C-30 330 30 330 58 320 L60 346 C30 356 -30 356 -60 346 Z", cloth(look.accent)),
    shape("M-16 318 H16 L20 336 L0 356 L-20 336 Z", "#fff4d6"),
    both(disc(7, 333, 3, ink, 0)),
    stroke("M-46 210 C-30 250 30 250 46 210", "#5a3019", 3),
    [-34, -17, 0, 17, 34].map((x) => shape(`M${x - 5} ${240 - Math.abs(x) * 0.45} h10 l-5 20 Z`, "#fff4d6", 2)).join(""),
  ].join("");
}

export function body(look: Look): string {
  if (look.dress === "war_gown") return armour({ ...look, cloth: look.cloth ?? campCloth[look.camp] });
  return { armour, robe, gown, hide }[look.dress](look);
}

/** One arm, drawn for the right side of the picture, from the shoulder to a hand at (hx, hy). */
export function arm(look: Look, hx: number, hy: number): string {
  const skin = look.skin ?? "#f3cfa4";
  const bare = look.dress === "hide";
  const wide = look.dress === "robe" || look.dress === "gown";
  const main = wide ? (look.cloth ?? campCloth[look.camp]) : bare ? skin : darker(campCloth[look.camp], 0.1);
  const [ex, ey] = [Math.max(hx, 84) + 8, (214 + hy) / 2 + 28];
  const hand =
    disc(hx, hy, 15, vertical(lighter(skin, 0.2), skin), 2.8) +
    stroke(`M${hx - 7} ${hy - 5} h12 M${hx - 8} ${hy + 1} h13 M${hx - 6} ${hy + 7} h10`, darker(skin, 0.45), 2, 0.8);
  if (wide) {
    const drop = look.dress === "gown" ? 70 : 96;
    return (
      shape(
        `M42 212 C66 206 84 226 ${ex} ${ey - 30} L${hx + 12} ${hy - 12} ` +
          `C${hx + 34} ${hy + drop * 0.5} ${hx + 22} ${hy + drop} ${hx - 2} ${hy + drop} ` +
          `C${hx - 22} ${hy + drop * 0.8} ${hx - 26} ${hy + 40} ${hx - 16} ${hy + 10} C${ex - 36} ${ey + 6} 54 280 44 256 Z`,
        cloth(main),
      ) +
      stroke(`M${hx + 14} ${hy - 8} C${hx + 28} ${hy + drop * 0.5} ${hx + 18} ${hy + drop - 8} ${hx - 2} ${hy + drop - 8}`, "#f6cf74", 4) +
      hand
    );
  }
  const limb = `M52 222 C76 216 ${ex} ${ey - 40} ${ex + 4} ${ey} L${hx + 11} ${hy - 6} L${hx - 11} ${hy + 8} L${ex - 26} ${ey + 8} C66 ${ey - 10} 54 264 50 250 Z`;
  const cuff =
    `<g transform="translate(${(ex + hx) / 2 - 2} ${(ey + hy) / 2}) rotate(${(Math.atan2(hy - ey, hx - ex) * 180) / Math.PI})">` +
    `${shape("M-20 -15 L16 -13 V13 L-20 15 Z", bare ? cloth(look.accent) : metal, 2.8)}${stroke("M-8 -12 V12 M4 -11 V11", ink, 1.8, 0.5)}</g>`;
  const guard = bare
    ? stroke("M66 236 L90 250", look.accent, 7)
    : shape("M38 206 C62 186 98 196 104 232 C106 252 96 262 84 262 C72 246 56 236 40 234 Z", cloth(look.cloth ?? "#7a3626")) +
      stroke("M42 226 C62 228 80 240 88 256", "#f6cf74", 4.5) +
      stroke("M50 208 C72 200 92 212 97 234", lighter(look.cloth ?? "#7a3626", 0.5), 2.6, 0.7) +
      disc(66, 214, 6, metal, 2.2);
  return shape(limb, cloth(main)) + cuff + hand + guard;
}
