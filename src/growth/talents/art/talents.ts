/*
 * Draws the art of the talent screen as SVG and exports it under the resource paths that prefabs
 * and views ask for. Small builders make the plaques, the stone and the terrace, and the list at
 * the end gathers their pictures into one loose image and three atlases. Frame names are partly
 * computed from positions in arrays, so order and length there are part of the contract with
 * whoever loads a frame by name.
 */
import { atlas, image } from "#content/art/api";
import type { Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering, panel } from "#content/art/kit";
import { diagonal, mix, picture, radial, shadow, vertical } from "#content/art/paint";
import { cream, gold, qualityColor, rainbow } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { haze } from "#content/art/scenery";

/**
 * The position of a symbol makes its frame name: "biceps" becomes icon_talent_skill01 and
 * "camping-tent", the twelfth, icon_talent_skill12. Inserting one in the middle would shift the
 * pictures of all that follow.
 */
const SYMBOLS =
  "biceps shield-bash flying-flag crossed-swords wolf-head sword-slice wingfoot eye-target broadhead-arrow scroll-unfurled yin-yang camping-tent".split(
    " ",
  );

/** A jade plaque of eight sides. */
function plaque(quality: number): Picture {
  // Corners lie at odd multiples of 22.5 degrees, so that flat sides face the four edges of the
  // picture. For r = 51 the first corner is 52 + 51 × cos 22.5° and 52 + 51 × sin 22.5°, written
  // as "99.1,71.5".
  const shape = (r: number): string =>
    Array.from({ length: 8 }, (_, i) => [Math.cos, Math.sin].map((of) => (52 + r * of(((i + 0.5) * Math.PI) / 4)).toFixed(1)).join()).join(
      " ",
    );
  const color = qualityColor(quality);
  // Qualities from 10 up share the rainbow and so look alike. Quality 0 is the empty plaque: it
  // takes the stronger mixing shares 0.7 and 0.85, and a dull rim instead of gold.
  const fill =
    quality >= 10
      ? diagonal(...rainbow)
      : vertical(mix(color, "#1a1020", quality ? 0.2 : 0.7), mix(color, "#1a1020", quality ? 0.62 : 0.85));
  return picture(
    104,
    104,
    `<polygon points="${shape(51)}" fill="${quality ? vertical(...gold) : "#6a5a58"}" filter="${shadow()}"/><polygon points="${shape(46)}" fill="${fill}"/>` +
      `<polygon points="${shape(41)}" fill="none" stroke="#fff" stroke-opacity="0.25" stroke-width="1.5"/>`,
  );
}

/** The stone of insight on its bronze stand. */
const stone = (): Picture =>
  picture(
    300,
    290,
    `<circle cx="150" cy="130" r="130" fill="${radial(["#8fe0ff", 0.4, 0.6], ["#8fe0ff", 1, 0])}"/>` +
      `<path d="M70 186 H230 Q222 226 180 234 L200 268 H232 V284 H68 V268 H100 L120 234 Q78 226 70 186 Z" fill="${vertical(gold[1], "#5a3416")}" stroke="#2a1408" stroke-width="3"/>` +
      `<circle cx="150" cy="126" r="86" fill="${radial(["#eafcff", 0], ["#6fc4e8", 0.55], ["#28508c", 1])}" stroke="${gold[0]}" stroke-width="3"/>` +
      icon("yin-yang", { x: 88, y: 64, size: 124, color: "#ffffff", opacity: 0.5 }) +
      `<path d="M62 176 Q150 236 238 176 L232 198 Q150 250 68 198 Z" fill="${vertical(...gold)}" stroke="#2a1408" stroke-width="2"/>`,
  );

/** The observatory's terrace. */
function terrace(): Picture {
  // The height is a fifth of the width, which makes a round step look seen from a low angle.
  const step = (y: number, rx: number) =>
    `<ellipse cx="375" cy="${y}" rx="${rx}" ry="${rx * 0.2}" fill="${vertical("#5a5470", "#201a30")}" stroke="${gold[2]}" stroke-width="2"/>`;
  // Later pieces cover earlier ones, so the sky comes first and the steps run from the widest and
  // lowest to the smallest. The widest reaches from -185 to 935 and is cut by both edges of the
  // 750 wide picture.
  const svg = [
    place("stars", { width: 750, height: 1624, horizon: 0.72, size: 2.4, bare: true }),
    haze(375, 1120, 260, 160, "#8fc8ff", 0.35),
    step(1420, 560) + step(1350, 330) + step(1316, 200),
  ];
  return picture(750, 1624, svg.join(""));
}

export const brushTitle = (text: string): Picture => picture(200, 64, lettering(text, { x: 100, y: 48, size: 48, fill: cream }));

/**
 * The legs of "links" end at x 6, 120 and 234, which is -114, 0 and 114 from its middle. The
 * talent page sets its three slots at the same distances, so both must change together.
 */
export default [
  image("ui/talent/bg_talent", terrace()),
  atlas("common/atlas/array", { frame_array_10: panel("#ffffff", "#ffffff") }),
  atlas("common/atlas/box", { bg_unbox_02: panel(diagonal(...rainbow), "#ffffff") }),
  atlas("ui/talent/atlas/talent", {
    ...Object.fromEntries(Array.from({ length: 13 }, (_, i) => [`btn_talent_lv${i + 1}`, plaque(i + 1)])),
    ...Object.fromEntries(
      SYMBOLS.map((name, i) => [`icon_talent_skill${String(i + 1).padStart(2, "0")}`, picture(64, 64, icon(name, { color: "#fff3d6" }))]),
    ),
    btn_talent_point01: plaque(0),
    font_talent_01: brushTitle("天 赋"),
    stone: stone(),
    night_panel: panel("#0c0e24", "#8a7a58", { radius: 16, opacity: 0.72 }),
    links: picture(
      240,
      100,
      `<path d="M6 94 L120 6 L234 94 Z M120 6 V94" fill="none" stroke="#fff" stroke-width="5" stroke-linejoin="round"/>`,
    ),
  }),
];
