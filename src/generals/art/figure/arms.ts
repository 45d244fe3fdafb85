/** Arms with elbows, sleeves and hands, drawn for the right side of the picture. */
import { mix, vertical } from "#content/art/paint";
import { frameOf } from "./frame";
import { beast } from "./armour";
import { buildOf, campCloth, hasBareArms, ink, isWoman, type Look, skinOf, underOf } from "./look";
import type { Hand } from "./pose";
import { at, cloth, darker, disc, lighter, limb, metal, shape, stroke, tone } from "./strokes";

export interface Arm {
  /** Sleeve, guards and palm: behind what the hand holds. */
  behind: string;
  /** Fingers and thumb: around it. */
  fingers: string;
}

type Point = readonly [x: number, y: number];

/** Where the elbow lies: outside when the hand is near the body, else below. */
function elbowOf([sx, sy]: Point, [hx, hy]: Point, upper: number, lower: number): Point {
  const span = Math.min(Math.hypot(hx - sx, hy - sy), upper + lower - 1) || 1;
  const along = (upper ** 2 - lower ** 2 + span ** 2) / (2 * span);
  const out = Math.sqrt(Math.max(0, upper ** 2 - along ** 2));
  const [dx, dy] = [(hx - sx) / span, (hy - sy) / span];
  const side = dx > 0.55 && dy > -0.4 ? -1 : dy >= 0 ? 1 : -1;
  return [sx + dx * along + side * dy * out, sy + dy * along - side * dx * out];
}

/** A fist around a shaft that runs upwards. */
export function fist(look: Look): { palm: string; fingers: string } {
  const skin = skinOf(look);
  const fill = vertical(lighter(skin, 0.28), skin);
  const finger = (y: number, from: number, to: number) =>
    `<rect x="${from}" y="${y}" width="${to - from}" height="9" rx="4.5" fill="${fill}" stroke="${ink}" stroke-width="2.2"/>`;
  return {
    palm: shape("M-13 -15 C-4 -20 10 -18 14 -11 C18 0 16 12 11 17 C2 21 -10 19 -14 12 C-17 3 -17 -8 -13 -15 Z", cloth(skin), 2.6),
    fingers:
      finger(9, -10, 12) +
      finger(1.6, -12, 14) +
      finger(-6, -12.5, 14) +
      finger(-13.6, -11, 12) +
      shape("M-14 -6 C-16 -16 -6 -22 4 -19 C9 -17 8 -11 3 -11 C-3 -11 -6 -8 -8 -3 C-10 1 -14 0 -14 -6 Z", fill, 2.2),
  };
}

/** An empty hand; its fingers point towards the body. */
function openHand(look: Look): string {
  const skin = skinOf(look);
  const fill = vertical(lighter(skin, 0.28), skin);
  const fingers = [
    [11, -20, 17],
    [5, -27, 9],
    [-2, -29, 0],
    [-8, -25, -9],
  ].map(([from, x, y]) => shape(limb([2, from!, 4.6], [x! * 0.5, (from! + y!) / 2, 4.4], [x!, y!, 2.6]), fill, 2.2));
  return (
    shape("M14 -11 C6 -17 -8 -15 -10 -6 C-12 4 -8 15 2 17 C10 17 16 12 17 4 Z", fill, 2.4) +
    fingers.join("") +
    shape(limb([8, -10, 4.6], [-2, -17, 4.6], [-12, -18, 2.8]), fill, 2.2)
  );
}

/** An armoured shoulder: three plates, or a beast for the fierce and broad. */
function pauldron(look: Look, [sx, sy]: Point, lift: number): string {
  const main = look.cloth ?? campCloth[look.camp];
  const heavy = buildOf(look) === "broad";
  const plate = (i: number) =>
    at(
      0,
      i * 12,
      shape(
        `M-22 -14 C-2 -26 26 -20 ${35 + i * 2} 8 C${36 + i * 2} 16 ${34 + i} 22 ${30 + i} 26 C18 8 0 2 -22 6 Z`,
        cloth(i ? main : lighter(main, 0.12)),
        2.8,
      ) + stroke(`M${31 + i} 22 C18 5 0 -1 -20 3`, "#f0c26a", 3.2),
    );
  const boss = heavy ? at(6, -10, beast(look.accent), { scale: 0.66, turn: 14 }) : disc(2, -8, 6, metal, 2.2);
  return at(sx - 2, sy - 4, plate(2) + plate(1) + plate(0) + boss, { turn: lift, scale: heavy ? 1.12 : isWoman(look) ? 0.74 : 1 });
}

/** A wide sleeve hangs from the forearm. */
function wideSleeve(look: Look, color: string, [sx, sy]: Point, [ex, ey]: Point, [hx, hy]: Point): string {
  const woman = isWoman(look);
  const length = Math.hypot(hx - ex, hy - ey) || 1;
  const [fx, fy] = [(hx - ex) / length, (hy - ey) / length];
  // The upper edge of the cuff, and the point to which the sleeve falls.
  const cuff: Point = [hx - fx * 9 + fy * 13, hy - fy * 9 - fx * 13];
  const drop = (woman ? 104 : 92) * (fy < -0.4 ? 1.08 : 1);
  const low: Point = [hx - fx * 30 + (fx < 0 ? 8 : -2), hy - fy * 14 + drop];
  const n = (...values: number[]) => values.map((value) => value.toFixed(1)).join(" ");
  const nearCuff: Point = [cuff[0] - 4, cuff[1] + 26];
  const nearLow: Point = [low[0] - 12 - fx * 10, low[1] - 36];
  const mouth = `C${n(...nearCuff)} ${n(...nearLow)} ${n(...low)}`;
  // From the shoulder over the elbow and down to the mouth; a hand held away stretches the sleeve instead.
  const away = hx - sx > 0.55 * Math.hypot(hx - sx, hy - sy);
  const outline = away
    ? `M${n(sx - 20, sy - 14)} C${n(sx + 10, sy - 22)} ${n(cuff[0] - 34, cuff[1] - 8)} ${n(...cuff)} ${mouth} C${n(low[0] - 22, low[1] + 8)} ${n(sx + 8, sy + 110)} ${n(sx - 16, sy + 52)} Z`
    : `M${n(sx - 20, sy - 14)} C${n(sx + 4, sy - 22)} ${n(ex + 8, ey - 44)} ${n(ex + 13, ey + 2)} C${n(ex + 18, ey + 44)} ${n(low[0] + 28, low[1] - 8)} ${n(...low)} ` +
      `C${n(...nearLow)} ${n(...nearCuff)} ${n(...cuff)} L${n(Math.min(ex - 16, sx + 2), ey - 4)} L${n(sx - 16, sy + 34)} Z`;
  return (
    shape(outline, cloth(color)) +
    // The lining shows at the mouth.
    shape(
      `M${n(...cuff)} ${mouth} C${n(low[0] + 12, low[1] - 30)} ${n(cuff[0] + 18 - fx * 8, cuff[1] + 40)} ${n(...cuff)} Z`,
      darker(color, 0.5),
      2.2,
    ) +
    stroke(`M${n(...cuff)} ${mouth}`, look.dress === "gown" ? "#f6cf74" : look.accent, 6) +
    stroke(`M${n(...cuff)} ${mouth}`, "#f6cf74", 2) +
    stroke(
      `${away ? "" : `M${n(ex + 2, ey + 6)} C${n(ex + 4, ey + 34)} ${n(low[0] + 22, low[1] - 40)} ${n(low[0] + 10, low[1] - 16)} `}M${n(sx, sy + 8)} Q${n(ex - 10, ey - 20)} ${n(ex - 4, ey + 2)}`,
      darker(color, 0.42),
      2.6,
      0.6,
    )
  );
}

/** `side` tells the arm with a draped sleeve from the armoured one. */
export function arm(look: Look, hand: Hand, side: "left" | "right"): Arm {
  const { shoulder, thick } = frameOf(look);
  const { x, y, turn = 0, reach = 1, open } = hand;
  const from: Point = [shoulder - 6, 228];
  const elbow = hand.elbow ?? elbowOf(from, [x, y], 66 * reach, 62 * reach);
  const [ex, ey] = elbow;
  const length = Math.hypot(x - ex, y - ey) || 1;
  const [fx, fy] = [(x - ex) / length, (y - ey) / length];
  const wrist: Point = [x - fx * 10, y - fy * 10];
  const along = (share: number): Point => [ex + (wrist[0] - ex) * share, ey + (wrist[1] - ey) * share];
  const middle: Point = [(from[0] + ex) / 2, (from[1] + ey) / 2];
  const lift = Math.max(-50, Math.min(20, (Math.atan2(ey - from[1], ex - from[0]) * 180) / Math.PI - 62)) * 0.7;
  const { palm, fingers } = open ? { palm: "", fingers: openHand(look) } : fist(look);
  const held = (svg: string) => at(x, y, svg, { turn, scale: isWoman(look) ? 0.78 : buildOf(look) === "broad" ? 1.14 : 1 });
  const robed = look.dress === "robe" || look.dress === "gown" || (side === "left" && look.draped);
  if (robed) {
    const color = look.dress === "armour" ? look.draped! : (look.cloth ?? campCloth[look.camp]);
    return { behind: wideSleeve(look, color, from, elbow, [x, y]) + held(palm), fingers: held(fingers) };
  }
  const ring = (share: number, half: number, color: string, width: number) => {
    const [cx, cy] = along(share);
    return stroke(
      `M${(cx + fy * half).toFixed(1)} ${(cy - fx * half).toFixed(1)} L${(cx - fy * half).toFixed(1)} ${(cy + fx * half).toFixed(1)}`,
      color,
      width,
    );
  };
  if (hasBareArms(look)) {
    const skin = skinOf(look);
    return {
      behind:
        shape(
          limb([from[0] - 12, from[1] - 12, thick - 6], [from[0] - 2, from[1] - 2, thick + 3], [...middle, thick + 4], [ex, ey, thick - 2]),
          cloth(skin),
        ) +
        shape(limb([ex, ey, thick - 2], [...along(0.35), thick], [...wrist, thick - 8]), cloth(skin)) +
        // No line between shoulder and chest.
        tone(
          limb([from[0] - 22, from[1] + 2, 8], [from[0] - 8, from[1] - 3, thick - 5], [from[0] + 2, from[1] + 4, thick - 4]),
          mix(skin, "#ffffff", 0.15),
        ) +
        tone(limb([middle[0] - 3, middle[1] - 12, 3], [middle[0] + 2, middle[1], 5], [ex - 6, ey - 14, 2]), lighter(skin, 0.5), 0.5) +
        shape(limb([...along(0.5), thick - 1], [...along(0.74), thick - 2], [...along(0.98), thick - 5]), cloth("#7a4a2c"), 2.6) +
        ring(0.62, thick - 2, look.accent, 4) +
        ring(0.84, thick - 4, "#f0c26a", 3) +
        held(palm),
      fingers: held(fingers),
    };
  }
  const sleeve = darker(underOf(look), 0.12);
  return {
    behind:
      shape(limb([from[0] - 2, from[1], thick], [...middle, thick + 2], [ex, ey, thick]), cloth(sleeve)) +
      shape(limb([...along(-0.04), thick - 2], [...along(0.3), thick - 1], [...wrist, thick - 7]), cloth(look.cloth ?? "#7a4a2c"), 2.8) +
      ring(0.1, thick - 2, "#f0c26a", 4) +
      ring(0.86, thick - 6, "#f0c26a", 4) +
      tone(limb([...along(0.22), 4], [...along(0.5), 5], [...along(0.74), 3]), "#fff3d0", 0.35) +
      (side === "left" && look.draped ? "" : pauldron(look, from, lift)) +
      held(palm),
    fingers: held(fingers),
  };
}
