/** The emblems of the codex, and the honor that flies to them. */
import { atlas, type Picture } from "#content/art/api";
import { panel, roundButton, star } from "#content/art/kit";
import { gold } from "#content/art/palette";
import { picture, radial, vertical } from "#content/art/paint";
import { skeleton } from "#content/data";

/** A medal in a wreath of rays. */
function emblem(symbol: string, tones: readonly string[]): Picture {
  // Sixteen triangles at steps of 22.5 degrees make the full circle around the centre (70, 70).
  // Odd ones end at y 9 and even ones at y 1, so long and short rays alternate.
  const rays = Array.from(
    { length: 16 },
    (_, i) =>
      `<path d="M57 26 L70 ${i % 2 ? 9 : 1} L83 26 Z" transform="rotate(${i * 22.5} 70 70)" fill="${vertical(...gold)}" stroke="#5a2d12" stroke-width="1.2"/>`,
  );
  // The button is drawn after the rays and thus lies over their inner ends.
  return picture(140, 140, `${rays.join("")}<g transform="translate(15 15)">${roundButton(98, symbol, tones).svg}</g>`);
}

/**
 * The glow fades to nothing at the rim of the circle, so no edge shows; the star is drawn on top
 * of it.
 */
const honor = picture(
  160,
  160,
  `<circle cx="80" cy="80" r="80" fill="${radial(["#ffe9a0", 0], ["#ffb040", 0.5, 0.6], ["#ffb040", 1, 0])}"/>${star(80, 82, 46, vertical(...gold), "#7a4012", 3)}`,
);

/**
 * The skeleton finds its picture through the atlas path and the frame name "honor", so these must
 * change together. Both scales share the same keys, which keeps the star's proportions while it
 * swells from 0.2 to 1.5 and settles at 1.
 */
export default [
  atlas("ui/general/atlas/general", {
    img_handbook_hero: emblem("crossed-swords", ["#a8351f", "#5e140d"]),
    img_handbook_treasure: emblem("cauldron", ["#80589f", "#3a2050"]),
    img_handbook_print: emblem("stamper", ["#4f76ac", "#1e3458"]),
    img_handbook_mount: emblem("horse-head", ["#58895a", "#20402a"]),
  }),
  atlas("ui/offices/offices", { bg_position01: panel("#4a3226", "#c9a050", { radius: 8 }) }),
  atlas("spine/codex/parts", { honor }),
  skeleton("spine/codex/honor", {
    atlas: { $asset: "atlas:spine/codex/parts" },
    parts: [{ name: "honor", frame: "honor" }],
    animations: {
      newAnimation: {
        duration: 0.5,
        parts: {
          honor: {
            sx: [
              [0, 0.2, "backOut"],
              [0.3, 1.5],
              [0.5, 1],
            ],
            sy: [
              [0, 0.2, "backOut"],
              [0.3, 1.5],
              [0.5, 1],
            ],
            angle: [
              [0, -144, "quartOut"],
              [0.5, 0],
            ],
          },
        },
      },
    },
  }),
];
