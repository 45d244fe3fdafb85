/** Breastplates, from the collar to the belt. */
import { frameOf } from "./frame";
import { buildOf, campCloth, ink, isWoman, type Look, type Plate, skinOf } from "./look";
import { at, both, cloth, darker, disc, lighter, metal, shape, stroke } from "./strokes";

const gold = "#f0c26a";
const ofCamp: Record<Look["camp"], Plate> = { 1: "laces", 2: "scales", 3: "leather", 4: "mirrors" };

export const plateOf = (look: Look): Plate => look.plate ?? ofCamp[look.camp];

/** A beast's face with horns and fangs, some 60 wide. */
export const beast = (accent: string): string =>
  both(shape("M12 -16 C20 -34 36 -32 38 -18 C32 -22 28 -18 26 -8 Z", metal, 2.4)) +
  shape("M-27 -12 C-20 -26 20 -26 27 -12 C32 6 22 24 10 28 L0 24 L-10 28 C-22 24 -32 6 -27 -12 Z", metal, 2.8) +
  both(shape("M4 -8 C10 -16 20 -14 24 -6 C18 -4 12 -2 6 -3 Z", accent, 2) + disc(14, 0, 4.4, "#fffaf0", 2) + disc(13, 0.6, 2, ink, 0)) +
  shape("M-6 0 H6 L8 10 Q0 14 -8 10 Z", metal, 2.2) +
  shape("M-16 14 Q0 20 16 14 L12 24 L7 18 L-7 18 L-12 24 Z", "#fff4d6", 2);

/** The chest turns a little to the right, as the face does: what lies in its middle is drawn so far beside it. */
const TWIST = 4;

export function chest(look: Look): string {
  const { shoulder: s, waist: w } = frameOf(look);
  const main = look.cloth ?? campCloth[look.camp];
  const sash = look.accent;
  const woman = isWoman(look);
  const trunk = `M${-s + 2} 212 C${-s / 2} 202 ${s / 2} 202 ${s - 2} 212 C${s + 5} 246 ${w + 8} 284 ${w} 324 H${-w} C${-w - 8} 284 ${-s - 5} 246 ${-s + 2} 212 Z`;
  const row = (y: number) => {
    const half = s + 2 - ((y - 230) / 94) * (s - w);
    return `M${-half} ${y} Q0 ${y + 12} ${half} ${y}`;
  };
  const plates: Record<Plate, () => string> = {
    mirrors: () =>
      both(
        disc(s * 0.46, 252, 23, metal) +
          disc(s * 0.46, 252, 14, cloth(lighter(main, 0.16)), 2.2) +
          stroke(`M${s * 0.46 - 9} 246 Q${s * 0.46 - 4} 240 ${s * 0.46 + 4} 241`, "#fff8dc", 3, 0.9),
      ) +
      stroke("M0 214 V292", gold, 5) +
      shape("M-20 290 Q0 278 20 290 L15 314 H-15 Z", metal, 2.6),
    scales: () => {
      let rows = "";
      for (let y = 238, i = 0; y < 312; y += 18, i++) {
        for (let x = -s + 4 + (i % 2) * 10; x < s - 14; x += 20) rows += `M${x} ${y} q10 18 20 0 `;
      }
      return (
        stroke(rows, darker(main, 0.5), 2.6, 0.85) +
        shape(`M${-s + 8} 209 L0 270 L${s - 8} 209 L${s - 26} 206 L0 246 L${-s + 26} 206 Z`, metal, 2.6) +
        disc(0, 262, 10, cloth(sash), 2.6)
      );
    },
    laces: () =>
      stroke([236, 254, 272, 290, 308].map(row).join(" "), darker(main, 0.55), 3) +
      stroke(`M${-s * 0.62} 232 V314 M${-s * 0.2} 240 V318 M${s * 0.22} 240 V318 M${s * 0.64} 232 V314`, lighter(sash, 0.2), 4.4) +
      both(
        shape(`M${s * 0.36} 206 H${s * 0.74} V238 H${s * 0.36} Z`, cloth(darker(main, 0.3)), 2.6) +
          shape(`M${s * 0.34} 230 H${s * 0.76} V240 H${s * 0.34} Z`, metal, 2.2),
      ),
    beast: () =>
      both(
        shape(`M4 216 C20 212 ${s - 14} 214 ${s - 4} 222 C${s} 244 ${s - 14} 262 6 262 Z`, cloth(lighter(main, 0.16)), 2.8) +
          stroke(`M8 256 C${s - 18} 256 ${s - 8} 244 ${s - 8} 228`, gold, 3),
      ) + at(0, 290, beast(sash), { scale: 1.06 }),
    // Nothing but a harness, and old scars.
    bare: () => {
      const skin = skinOf(look);
      return (
        both(stroke(`M5 266 C16 282 40 282 ${s - 14} 256`, darker(skin, 0.5), 3.4)) +
        stroke("M2 238 V312 M-20 290 H24", darker(skin, 0.45), 2.8, 0.6) +
        stroke(`M${-s + 22} 236 l18 16 M${-s + 36} 228 l-6 18 M${w - 30} 296 l20 -10`, "#b4523e", 3.2) +
        shape(`M${-s + 6} 212 L${-s + 30} 205 L${w} 306 L${w - 10} 322 Z`, cloth(main), 2.8) +
        [0.26, 0.5, 0.74].map((share) => disc(-s + 18 + (s + w - 20) * share, 211 + 100 * share, 5, metal, 2)).join("")
      );
    },
    leather: () =>
      shape(`M${-s + 2} 214 L${-s + 24} 206 L${w + 2} 300 L${w - 4} 322 Z`, cloth(darker(sash, 0.2)), 2.8) +
      [0.2, 0.42, 0.64, 0.86].map((share) => disc(-s + 14 + (s + w - 14) * share, 214 + 98 * share, 4.4, metal, 2)).join("") +
      stroke(
        `M${s * 0.3} 232 H${s - 4} M${s * 0.44} 252 H${s} M${-w - 3} 268 H${-w * 0.34} M${-w} 288 H${-w * 0.1}`,
        lighter(main, 0.4),
        4,
      ) +
      shape(`M${s - 30} 206 L${s - 4} 212 L${s - 2} 226 L${s - 28} 222 Z`, metal, 2.4),
  };
  const drape = look.draped
    ? shape(
        `M${-s - 4} 212 C${-s + 16} 198 -16 202 -6 210 C10 240 30 280 ${w + 4} 318 L${w - 4} 334 H${-w - 4} C${-w - 14} 290 ${-s - 12} 250 ${-s - 4} 212 Z`,
        cloth(look.draped),
      ) +
      stroke(`M-6 210 C10 240 30 280 ${w + 4} 318`, gold, 6) +
      stroke(`M${-s + 10} 226 C-30 262 -22 290 -14 318 M${-s + 30} 214 C-10 244 4 276 18 310`, darker(look.draped, 0.45), 2.8, 0.65)
    : "";
  const belt =
    shape(
      `M${-w - 3} 312 C${-w / 2} 322 ${w / 2} 322 ${w + 3} 312 L${w + 6} 336 C${w / 2} 348 ${-w / 2} 348 ${-w - 6} 336 Z`,
      cloth(darker(sash, 0.3)),
    ) +
    stroke(`M${-w - 2} 317 C${-w / 2} 327 ${w / 2} 327 ${w + 2} 317 M${-w - 5} 332 C${-w / 2} 343 ${w / 2} 343 ${w + 5} 332`, gold, 2.4) +
    (buildOf(look) === "broad"
      ? at(1 + TWIST, 330, beast(sash), { scale: 0.72 })
      : at(
          TWIST,
          0,
          shape("M-17 313 H19 L23 331 L15 350 H-13 L-21 331 Z", metal, 2.8) + shape("M1 320 L10 331 L1 343 L-8 331 Z", cloth(sash), 2),
        ));
  const scarf = woman
    ? shape("M-26 208 C-12 200 14 200 28 208 L4 236 Z", cloth(sash), 2.6)
    : shape("M-42 204 C-24 188 26 188 44 204 C34 226 16 234 2 234 C-14 234 -32 226 -42 204 Z", cloth(sash)) +
      stroke("M-30 206 Q2 230 32 206", darker(sash, 0.42), 2.6, 0.7);
  const bare = plateOf(look) === "bare";
  return shape(trunk, cloth(bare ? skinOf(look) : main)) + at(TWIST, 0, plates[plateOf(look)]()) + drape + belt + (bare ? "" : scarf);
}
