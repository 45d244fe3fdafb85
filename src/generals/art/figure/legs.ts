/** Legs, and the skirts of plates over them. */
import { plateOf } from "./armour";
import { frameOf } from "./frame";
import { campCloth, isWoman, type Look, skinOf, underOf } from "./look";
import { stanceOf } from "./pose";
import { at, cloth, darker, disc, lighted, lighter, limb, metal, shape, stroke, tone } from "./strokes";

const gold = "#f0c26a";

/** Trousers and boots; the far foot stands a little higher. */
export function legs(look: Look, boot: string, trousers: string): string {
  const { stride = 0 } = stanceOf(look);
  const { foot } = frameOf(look);
  const slim = isWoman(look) ? 0.76 : 1;
  const leg = (x: number) =>
    shape(limb([x * 0.56, 392, 27 * slim], [x * 0.84, 434, 23 * slim], [x, 470, 17 * slim]), cloth(trousers)) +
    at(
      x,
      0,
      shape("M-19 448 C-6 442 8 442 21 448 C17 474 17 496 19 507 C35 510 45 521 43 535 H-17 C-19 512 -14 484 -19 448 Z", cloth(boot)) +
        shape("M-21 447 C-8 453 10 453 23 447 L21 462 C8 468 -6 468 -20 462 Z", metal, 2.6) +
        tone("M-11 484 C-9 498 -11 512 -11 526 L-5 526 C-5 510 -3 498 -5 484 Z", "#fff3d0", 0.3) +
        stroke("M-17 529 H43", darker(boot, 0.55), 4),
    );
  return lighted(at(0, -4, `<g transform="scale(-1 1)">${leg(foot + stride * 0.8)}</g>`)) + lighted(leg(foot - 2 + stride * 0.2));
}

/** Legs, pleats and two flaps of plates, which every kind of armour cuts differently. */
export function armouredLegs(look: Look): string {
  const { waist } = frameOf(look);
  const main = look.cloth ?? campCloth[look.camp];
  const sash = look.accent;
  const woman = isWoman(look);
  const plate = plateOf(look);
  const out = waist + (woman ? 42 : plate === "beast" ? 46 : 34);
  const hem = woman ? 400 : { mirrors: 416, scales: 420, laces: 430, beast: 408, leather: 402, bare: 412 }[plate];
  // Two flaps of broad plates over a pleated skirt.
  const tongues = [
    [22, 0],
    [waist * 0.74, 6],
    [waist + 10, 14],
  ].map(([x, spread]) => {
    const low = hem + 8 - spread! * 0.7;
    return (
      shape(
        `M${x! - 15} 326 H${x! + 12} L${x! + 15 + spread!} ${low - 14} L${x! + spread!} ${low} L${x! - 13 + spread!} ${low - 12} Z`,
        cloth(main),
        2.8,
      ) +
      disc(x! + spread! * 0.9, low - 20, 4, metal, 1.8) +
      stroke(`M${x! - 1} 344 L${x! + spread! * 0.7} ${low - 32}`, lighter(main, 0.4), 3, 0.7)
    );
  });
  const flap = (lean: number) =>
    plate === "leather" && !woman
      ? tongues.toReversed().join("")
      : shape(
          `M10 322 H${waist + 6} C${waist + 18} 350 ${out - 2} ${hem - 40} ${out + lean} ${hem} C${out - 24} ${hem + 14} 42 ${hem + 14} 20 ${hem + 6} Z`,
          cloth(main),
        ) +
        [0.3, 0.56, 0.8]
          .map((share) => {
            const y = 322 + (hem - 322) * share;
            const edge = waist + 8 + (out - waist - 6) * share;
            // Cords tie each row to the next.
            const cords = [0.36, 0.68].map((at) => `M${(14 + (edge - 14) * at).toFixed(1)} ${(y + 1).toFixed(1)} l2 11`);
            return (
              stroke(`M${12 + share * 8} ${y + 4} Q${waist - 6} ${y + 12} ${edge} ${y - 3}`, darker(main, 0.55), 3) +
              stroke(cords.join(" "), lighter(sash, 0.25), 5)
            );
          })
          .join("") +
        stroke(`M21 ${hem} C42 ${hem + 8} ${out - 24} ${hem + 8} ${out + lean - 2} ${hem - 6}`, gold, 4.4);
  const skirt = darker(underOf(look), 0.16);
  return (
    legs(look, darker(woman ? sash : main, 0.4), woman ? lighter(skinOf(look), 0.1) : darker(underOf(look), 0.45)) +
    lighted(
      shape(
        `M${-waist - 4} 322 C${-out + 2} 380 ${-out - 8} ${hem} ${-out - 12} ${hem + 26} C${-out + 12} ${hem + 40} -34 ${hem + 22} -18 ${hem + 36} C0 ${hem + 22} 20 ${hem + 38} 36 ${hem + 30} C54 ${hem + 22} ${out - 12} ${hem + 36} ${out + 4} ${hem + 24} C${out} ${hem} ${out - 6} 380 ${waist + 4} 322 Z`,
        cloth(skirt),
      ) +
        `<g transform="scale(-1 1)">${flap(4)}</g>` +
        flap(0) +
        at(
          4,
          0,
          shape(
            `M-17 322 H19 C24 370 28 ${hem} 27 ${hem + 18} L3 ${hem + 42} L-23 ${hem + 20} C-24 ${hem} -21 370 -17 322 Z`,
            cloth(sash),
          ) +
            stroke(`M-11 330 C-15 380 -17 ${hem} -16 ${hem + 15} L3 ${hem + 32} L20 ${hem + 14} C21 ${hem} 18 380 13 330`, "#f6cf74", 2.8) +
            disc(2, hem - 24, 10, metal, 2.4),
        ),
    )
  );
}
