/** The camp behind the military screen, its drill ground, and the plates of its lists. */
import { brazier, drum, pine, stakes, tuft } from "#battle/objects/art/kit/props";
import { each, oval, ring, Scatter, times } from "#battle/objects/art/kit/shapes";
import { atlas, image } from "#content/art/api";
import { generalCard, panel, roundButton } from "#content/art/kit";
import { vertical } from "#content/art/paint";
import { place } from "#content/art/places/place";
import { framedScene } from "../../art/framed_scene";

/** The land beyond the field. */
const beyond = (width: number, ground: number, height: number): string =>
  place("camp", { width, height, horizon: (ground * 0.62) / height, size: ground / 150, light: "gold" });

/** A drill ground, whose far end is at `ground`. */
function field(width: number, ground: number, bottom: number, stage: number): string {
  // One `Scatter` serves all the tufts, with x drawn before y, so another draw in between would
  // move those that follow. The pieces are painted in the order of the array, later ones on top.
  // `stage` is the middle of the ring, and the props are measured from it and from the bottom:
  // with 205 and 430 the ring is centred on 205, 346 and the brazier stands at x 355.
  const chance = new Scatter(108);
  return [
    `<rect y="${ground}" width="${width}" height="${bottom - ground}" fill="${vertical("#b48a54", "#7a5636")}"/>`,
    times(30, () => tuft(chance.span(0, width), chance.span(ground + 14, bottom), "#6a7438")),
    oval(stage, bottom - 84, 132, 42, "#cfa96c") + ring(stage, bottom - 84, 120, 35, "#8a5a34", 3, "14 9"),
    each([30, width - 30], (x) => pine(x, ground + 16, 0.8, "#3c5030")),
    stakes(stage - 190, bottom - 40, 3) + drum(stage - 150, bottom - 76) + brazier(stage + 150, bottom - 60),
  ].join("");
}

/**
 * Both scenes use the same `ground` for field and land, so that the two meet. For the first, the
 * horizon lies at 220 * 0.62 / 430, about 0.32 of the height, and thus above the field's far edge.
 */
export default [
  image("ui/military/bg_city_00", framedScene(710, 1220, field(710, 220, 430, 205), 400, beyond(710, 220, 430))),
  image("ui/military/bg_drill_ground", framedScene(606, 344, field(606, 170, 360, 303), 344, beyond(606, 170, 344))),
  atlas("ui/military/military", {
    ...Object.fromEntries([2, 3, 4, 5].map((quality) => [`frame_military_lv${quality}`, generalCard(quality, 160, 224)])),
    bg_city_number01: roundButton(56),
    bg_city_number02: roundButton(56, "", ["#7c6f5e", "#4c4035"]),
    frame_chosen: panel("#ffd75e", "#bd2c08", { size: 52, radius: 15, line: 5 }),
    tab_rest: panel("#fbf2dc", "#96652f", { size: 52, radius: 11, line: 3 }),
  }),
];
