/** Bodies: the middle of the figure is x = 0, the soles stand at y = 535, the shoulders at 215. */
import { vertical } from "#content/art/paint";
import { chest } from "./armour";
import { frameOf } from "./frame";
import { armouredLegs, legs } from "./legs";
import { buildOf, campCloth, ink, isWoman, type Look, skinOf } from "./look";
import { at, both, cloth, darker, disc, flushed, lighted, lighter, metal, shape, stroke, tone } from "./strokes";

/** The trunk turns above the hips. */
export interface Body {
  hips: string;
  trunk: string;
}

function neck(look: Look): string {
  const skin = skinOf(look);
  const half = isWoman(look) ? 11 : 17;
  return shape(`M${-half} 180 H${half} L${half + 3} 214 L0 236 L${-half - 3} 214 Z`, flushed(skin, 0.3), 2.6);
}

function robe(look: Look): Body {
  const main = look.cloth ?? campCloth[look.camp];
  const { shoulder: s, waist: w } = frameOf(look);
  const lord = look.hat === "emperor";
  const belly = buildOf(look) === "stout" ? 40 : 0;
  const inner = vertical("#fff6e2", ["#f1e0c0", 0.5], "#c9ab84");
  return {
    hips: both(shape("M6 506 H40 C54 512 60 522 58 535 H6 Z", cloth("#3a2a26"))),
    trunk:
      neck(look) +
      lighted(
        // The long robe inside, and over it an open coat with a broad seam.
        shape(`M-26 206 C${-w - 8} 300 -66 420 -72 514 C-30 526 40 526 66 516 C62 420 ${w + 8} 300 26 206 Z`, inner) +
          stroke("M-22 344 C-28 400 -32 460 -32 512 M18 344 C24 400 28 460 28 514 M-2 350 V514", "#a98a66", 2.6, 0.6) +
          stroke("M-68 502 C-30 514 40 514 64 504", look.accent, 7) +
          shape(
            `M${-s + 4} 226 C${-s - 8 - belly} 290 ${-96 - belly} 420 ${-118 - belly * 0.2} 508 C-92 524 -62 520 -42 512 C-36 440 -28 380 ${-w + 22} 330 L-10 300 L${-s + 26} 206 Z`,
            cloth(main),
          ) +
          shape(
            `M${s - 4} 226 C${s + 8 + belly} 290 ${88 + belly} 420 ${98 + belly * 0.2} 510 C78 524 56 520 40 514 C36 440 30 380 ${w - 20} 330 L12 300 L${s - 26} 206 Z`,
            cloth(main),
          ) +
          stroke(`M${-s - 2} 300 C-76 380 -88 440 -92 500 M${s + 2} 300 C74 380 78 440 78 502`, darker(main, 0.42), 3, 0.6) +
          stroke(`M${-s + 24} 206 L-10 296 L${-w + 22} 330 C-28 380 -36 440 -43 510`, look.accent, 11) +
          stroke(`M${s - 24} 206 L12 296 L${w - 20} 330 C30 380 36 440 41 512`, look.accent, 11) +
          stroke(
            `M${-s + 29} 208 L-6 296 M${s - 29} 208 L8 296 M-116 500 C-92 514 -64 511 -46 503 M96 502 C78 514 58 511 44 505`,
            "#f6cf74",
            2.6,
          ) +
          // Clouds along the hem.
          stroke(
            "M-104 486 q4 -16 16 -10 q8 -14 18 -2 q10 -4 12 10 M88 486 q-4 -16 -16 -10 q-8 -14 -18 -2 q-8 -2 -10 10 M-90 452 q6 -12 16 -4 q8 -6 12 6 M76 452 q-6 -12 -16 -4 q-8 -6 -10 6",
            lord ? "#f6cf74" : look.accent,
            3,
            0.75,
          ) +
          shape(
            `M${-w - 4} 306 C-20 ${318 + belly} 22 ${318 + belly} ${w + 4} 306 L${w + 6} 332 C24 ${344 + belly} -22 ${344 + belly} ${-w - 6} 332 Z`,
            cloth(lord ? "#3a2a26" : look.accent),
          ) +
          stroke(`M${-w - 3} 312 C-20 ${324 + belly} 22 ${324 + belly} ${w + 3} 312`, "#f6cf74", 2.4) +
          (lord
            ? disc(2, 326, 15, metal) +
              disc(2, 326, 8, cloth("#7fc4a0"), 2) +
              [-30, 32].map((x) => shape(`M${x - 7} 316 h14 v16 h-14 Z`, metal, 2)).join("")
            : shape("M-8 322 C-14 350 -12 384 -22 410 L-8 404 L2 416 C6 384 6 350 8 322 Z", cloth(look.accent), 2.4) +
              disc(1, 328, 10, vertical("#d6f2dc", "#6fae8c"), 2.4) +
              disc(1, 328, 3.4, cloth(main), 1.6)),
      ),
  };
}

function gown(look: Look): Body {
  const main = look.cloth ?? campCloth[look.camp];
  const pale = lighter(main, 0.72);
  const blossom = (x: number, y: number, scale: number) =>
    at(
      x,
      y,
      [0, 72, 144, 216, 288].map((turn) => at(0, 0, tone("M0 0 C-7 -6 -6 -15 0 -15 C6 -15 7 -6 0 0 Z", look.accent), { turn })).join("") +
        disc(0, 0, 2.6, "#ffe08a", 0),
      { scale },
    );
  return {
    hips: lighted(
      // The skirt is gathered below the breast, and trails to the left.
      shape(
        "M-28 292 C-44 370 -78 440 -132 510 C-112 532 -84 524 -62 534 C-38 524 -14 536 10 530 C34 536 58 524 84 532 C78 450 48 370 30 292 Z",
        cloth(main),
      ) +
        shape("M-14 300 C-22 380 -40 450 -66 520 C-44 516 -22 526 4 520 C24 526 40 518 54 522 C50 440 30 370 16 300 Z", cloth(pale), 2.6) +
        stroke("M-126 502 C-108 522 -84 514 -62 524 C-38 514 -14 526 10 520 C34 526 58 514 82 522", "#f6cf74", 4) +
        blossom(-38, 486, 1.15) +
        blossom(-6, 456, 0.8) +
        blossom(30, 492, 1.1),
    ),
    trunk:
      neck(look) +
      lighted(
        shape(
          "M-40 214 C-40 240 -36 268 -30 300 C-12 308 14 308 32 300 C38 268 42 240 42 214 C26 206 16 206 10 206 L1 232 L-8 206 C-16 206 -26 206 -40 214 Z",
          cloth(main),
        ) +
          shape("M-26 210 L2 262 L28 208 L40 214 L12 290 H-8 L-38 216 Z", cloth(pale), 2.6) +
          stroke("M-32 212 L4 280 M34 211 L10 256", look.accent, 4.5) +
          shape("M-32 284 C-14 292 16 292 34 284 L36 310 C18 318 -16 318 -34 310 Z", cloth(look.accent)) +
          stroke("M-31 290 C-14 298 16 298 33 290", "#f6cf74", 2.4) +
          shape(
            "M-6 306 C-18 340 -20 380 -34 410 L-18 404 L-10 418 C0 380 2 340 4 306 Z M2 306 C14 340 14 370 22 396 L30 384 L38 390 C30 360 20 330 10 306 Z",
            cloth(look.accent),
            2.4,
          ) +
          disc(2, 300, 9, metal, 2.4) +
          disc(2, 300, 4, "#c8323a", 1.6),
      ),
  };
}

function hide(look: Look): Body {
  const skin = skinOf(look);
  const fur = look.cloth ?? "#c98a3c";
  const { shoulder: s, waist: w } = frameOf(look);
  const spots = [
    [-w + 6, 366],
    [-14, 388],
    [24, 372],
    [w - 2, 396],
    [-w - 8, 406],
    [30, 420],
    [-26, 424],
  ].map(([x, y]) => `<ellipse cx="${x}" cy="${y}" rx="8" ry="6" fill="${darker(fur, 0.6)}"/>`);
  const teeth = [-36, -18, 0, 18, 36].map((x) => shape(`M${x - 6} ${246 - Math.abs(x) * 0.5} h12 l-6 23 Z`, "#fff4d6", 2.2));
  return {
    hips:
      legs(look, darker(fur, 0.35), darker(skin, 0.08)) +
      lighted(
        shape(
          `M${-w - 2} 326 C${-w - 20} 380 ${-w - 28} 416 ${-w - 24} 444 L${-w + 2} 430 L${-w + 18} 456 L-16 436 L4 462 L24 436 L${w - 14} 456 L${w} 430 L${w + 22} 446 C${w + 26} 416 ${w + 18} 376 ${w + 2} 326 Z`,
          cloth(fur),
        ) + spots.join(""),
      ),
    trunk:
      neck(look) +
      lighted(
        shape(
          `M${-s} 212 C-30 198 30 198 ${s} 212 C${s + 8} 250 ${w + 10} 296 ${w} 334 H${-w} C${-w - 10} 296 ${-s - 8} 250 ${-s} 212 Z`,
          cloth(skin),
        ) +
          both(stroke(`M5 266 C16 280 40 280 ${s - 14} 258`, darker(skin, 0.5), 3.4)) +
          stroke("M2 240 V318 M-18 300 H22", darker(skin, 0.45), 2.8, 0.6) +
          // A pelt over one shoulder.
          shape(
            `M${-s - 4} 210 C${-s + 20} 196 -20 200 -10 212 C12 254 34 290 ${w + 2} 322 L${w - 8} 340 C10 320 -24 296 ${-s + 4} 262 Z`,
            cloth(fur),
          ) +
          stroke(`M${-s + 14} 220 l9 7 M-26 234 l9 8 M-4 262 l10 8 M20 292 l9 7`, darker(fur, 0.6), 5.5) +
          teeth.join("") +
          shape(`M${-w - 4} 318 C-30 330 30 330 ${w + 4} 318 L${w + 6} 344 C30 356 -30 356 ${-w - 6} 344 Z`, cloth(look.accent)) +
          shape("M-18 316 H22 L26 336 L2 360 L-22 336 Z", "#fff4d6") +
          [-7, 11].map((x) => disc(x, 333, 4, ink, 0)).join("") +
          stroke("M-4 347 H8", ink, 2.2),
      ),
  };
}

export function body(look: Look): Body {
  if (look.dress === "war_gown" || look.dress === "armour") {
    return { hips: armouredLegs(look), trunk: neck(look) + lighted(chest(look)) };
  }
  return { robe, gown, hide }[look.dress](look);
}
