/** The five stables of the patrol, from thatch to glazed tiles, and their stalls. */
import { atlas, images, type Picture } from "#content/art/api";
import { lacquerPlate, panel } from "#content/art/kit";
import { horizontal, mix, picture, radial, vertical } from "#content/art/paint";
import { gold, qualityColor } from "#content/art/palette";
import { disc, line, many, scatter, shape } from "../../figures/pieces/geometry";

const [W, H] = [606, 262];

function stable(quality: number, roof: string, timber: string): Picture {
  const eaves = "M2 58 Q26 60 42 14 H564 Q580 60 604 58 Q600 76 580 76 H26 Q6 76 2 58Z";
  const covering =
    quality === 2
      ? many(130, (i, t) =>
          line(`M${44 + t * 518} ${18 + scatter(i, 1) * 30} l${(t - 0.5) * 22} 28`, mix(roof, i % 2 ? "#3a2210" : "#fff0b8", 0.4), 1.6),
        )
      : many(
          36,
          (_, t) =>
            line(`M${46 + t * 514} 16 L${22 + t * 562} 72`, mix(roof, "#140a08", 0.4), 3) +
            disc([22 + t * 562, 73], 5, mix(roof, "#ffffff", 0.25)),
        );
  const finial = shape("M30 18 Q22 2 38 3 Q34 9 46 10 V18Z", vertical(...gold));
  const post = (x: number): string =>
    shape(`M${x - 6} 76 h12 V248 h-12Z`, horizontal(mix(timber, "#ffffff", 0.2), timber, mix(timber, "#140a08", 0.4)));
  return picture(
    W,
    H,
    `<rect x="10" y="60" width="586" height="190" fill="#2c1a10"/>` +
      many(5, (i) => post(13 + i * 145)) +
      shape("M2 248 H604 V260 H2Z", vertical("#b9ad98", "#7c7060")) +
      shape(eaves, vertical(mix(roof, "#ffffff", 0.15), mix(roof, "#140a08", 0.25)), 1.6) +
      covering +
      shape("M36 9 H570 V18 H36Z", quality > 4 ? vertical(...gold) : mix(roof, "#140a08", 0.4)) +
      (quality > 3 ? `${finial}<g transform="translate(${W} 0) scale(-1 1)">${finial}</g>` : "") +
      `<rect x="226" y="29" width="334" height="37" rx="8" fill="#24160f" stroke="${qualityColor(quality)}" stroke-width="2"/>` +
      `<g transform="translate(22 10)">${lacquerPlate(188, 62, 14).svg}</g>`,
  );
}

/** Planks and straw; a lantern lights it while a horse is in. */
const stall = (wall: string, straw: string, lit: boolean): Picture =>
  picture(
    136,
    164,
    `<rect width="136" height="164" fill="${vertical(mix(wall, "#140a08", 0.5), [wall, 0.3])}"/>` +
      many(5, (i) => line(`M${22 + i * 23} 0 V126`, mix(wall, "#140a08", 0.3), 1.5)) +
      (lit ? `<circle cx="68" cy="72" r="68" fill="${radial(["#fff0c0", 0, 0.75], ["#fff0c0", 1, 0])}"/>` : "") +
      `<path d="M0 122 Q68 112 136 122 V164 H0Z" fill="${vertical(straw, mix(straw, "#3a2210", 0.4))}"/>` +
      many(46, (i) =>
        line(
          `M${10 + scatter(i, 1) * 116} ${120 + scatter(i, 2) * 40} l${scatter(i, 3) * 18 - 9} -5`,
          mix(straw, i % 2 ? "#fff6d0" : "#3a2210", 0.35),
          1.2,
        ),
      ),
  );

const gate = ["M8 112 L122 16 l6 8 L14 120Z", "M14 16 L128 112 l-6 8 L8 24Z", "M0 8 h136 v14 h-136Z", "M0 108 h136 v14 h-136Z"];

export default [
  ...images("ui/horse", {
    bg_horse_05: stable(2, "#b8a058", "#7a5230"),
    bg_horse_06: stable(3, "#52789c", "#6a4428"),
    bg_horse_07: stable(4, "#7a5a9c", "#5e2c20"),
    bg_horse_08: stable(5, "#dc9630", "#962c18"),
    bg_horse_09: stable(8, "#b83424", "#c8963c"),
  }),
  atlas("ui/horse/atlas/horse", {
    frame_horse_plate11: stall("#b08454", "#dcb860", true),
    frame_horse_plate12: stall("#5c402a", "#8a6c38", false),
    img_horse_gate: picture(136, 128, gate.map((plank) => shape(plank, "#7a5632")).join("")),
    img_horse_price: panel("#d9c49a", "#3a2210", { size: 30, radius: 8 }),
  }),
];
