/** The camp behind the military screen, its drill ground, and the plates of its lists. */
import { brazier, drum, pine, stakes, tent, tuft } from "#battle/objects/art/kit/props";
import { each, flag, oval, RED, ring, Scatter, times } from "#battle/objects/art/kit/shapes";
import { atlas, image } from "#content/art/api";
import { generalCard, panel, roundButton } from "#content/art/kit";
import { vertical } from "#content/art/paint";
import { birds, cloud, gate, mist, range, sun } from "#content/art/scenery";
import { framedScene } from "../../art/framed_scene";

/** A field before the city's wall, which stands on `ground`. */
function field(width: number, ground: number, bottom: number, stage: number): string {
  const chance = new Scatter(108);
  const peaks = [0.08, 0.36, 0.66, 0.95].map((share, i) => ({ x: width * share, height: ground * (i % 2 ? 0.55 : 0.75), reach: 130 }));
  const battlements = times(Math.ceil(width / 26), (i) => `<rect x="${i * 26}" y="${ground - 50}" width="16" height="12" fill="#5c3a2c"/>`);
  return [
    `<rect width="${width}" height="${ground}" fill="${vertical("#8a4a3c", "#dc9458", "#f6d896")}"/>`,
    sun(width * 0.52, ground * 0.5, 28) +
      cloud(width * 0.1, ground * 0.3, 140, "#ffe0b0", 0.5) +
      birds(width * 0.37, ground * 0.26, 3, "#4c2a28"),
    range(peaks, { width, base: ground, bottom: ground, fill: "#a8664a" }) + mist(width, ground - 100, 90, "#f8d49a", 0.55),
    battlements + `<rect y="${ground - 40}" width="${width}" height="40" fill="${vertical("#6c4634", "#4a2e24")}"/>`,
    gate(width * 0.84, ground, 130, "#4a2e24"),
    `<rect y="${ground}" width="${width}" height="${bottom - ground}" fill="${vertical("#b48a54", "#7a5636")}"/>`,
    times(30, () => tuft(chance.span(0, width), chance.span(ground + 14, bottom), "#6a7438")),
    oval(stage, bottom - 84, 132, 42, "#cfa96c") + ring(stage, bottom - 84, 120, 35, "#8a5a34", 3, "14 9"),
    each([30, width - 30], (x) => pine(x, ground + 16, 0.8, "#3c5030")),
    each([-1, 1], (side) => tent(stage + side * 150, ground + 50, 0.9, RED)),
    stakes(stage - 190, bottom - 40, 3) + drum(stage - 150, bottom - 76) + brazier(stage + 150, bottom - 60),
  ].join("");
}

export default [
  image("ui/military/bg_city_00", framedScene(710, 1220, field(710, 220, 430, 205), 400)),
  image(
    "ui/military/bg_drill_ground",
    framedScene(
      606,
      344,
      field(606, 170, 360, 303) + each([-1, 1], (side) => flag(303 + side * 104, 210, 96, RED, { sign: "令", wind: side })),
    ),
  ),
  atlas("ui/military/military", {
    ...Object.fromEntries([2, 3, 4, 5].map((quality) => [`frame_military_lv${quality}`, generalCard(quality, 160, 224)])),
    bg_city_number01: roundButton(56),
    bg_city_number02: roundButton(56, "", ["#7c6f5e", "#4c4035"]),
    frame_chosen: panel("#ffd75e", "#bd2c08", { size: 52, radius: 15, line: 5 }),
    tab_rest: panel("#fbf2dc", "#96652f", { size: 52, radius: 11, line: 3 }),
  }),
];
