/** The alcove in which one treasure is shown, and the marks of its windows. */
import { atlas, type Picture } from "#content/art/api";
import { goldEdge, mainButton, roundButton } from "#content/art/kit";
import { mix, picture, radial, vertical } from "#content/art/paint";
import { gold, lacquer, qualityColor } from "#content/art/palette";
import { many } from "#content/art/placing";
import { cloud } from "#content/art/scenery";

function alcove(quality: number): Picture {
  const color = qualityColor(quality);
  const light = mix(color, "#fff6dc", 0.65);
  return picture(
    606,
    480,
    `<rect width="606" height="480" rx="14" fill="${vertical(mix(color, "#1c0d06", 0.8), mix(color, "#1c0d06", 0.55))}"/>` +
      `<circle cx="303" cy="204" r="182" fill="${radial([light, 0, 0.95], [color, 0.8, 0.45], [color, 1, 0.3])}" stroke="${vertical(...gold)}" stroke-width="4"/>` +
      many(
        36,
        (i) =>
          `<path d="M297 44 v-10 h12 v10 h-7 v-5" transform="rotate(${i * 10} 303 204)" fill="none" stroke="${gold[0]}" stroke-opacity=".55" stroke-width="1.500"/>`,
      ) +
      cloud(28, 330, 150, light, 0.3) +
      cloud(430, 310, 150, light, 0.3) +
      `<path d="M2 404 H604 V466 Q604 478 592 478 H14 Q2 478 2 466 Z" fill="#1c0d06" opacity=".55"/>` +
      `<path d="M170 366 H436 L452 418 H418 L408 396 H198 L188 418 H154 Z" fill="#3a180e" stroke="${gold[2]}" stroke-width="2"/>` +
      `<path d="M148 350 V366 A155 20 0 0 0 458 366 V350 Z" fill="${lacquer[1]}" stroke="${gold[1]}" stroke-width="2"/>` +
      `<ellipse cx="303" cy="350" rx="155" ry="20" fill="${vertical(...lacquer)}" stroke="${gold[1]}" stroke-width="2"/>` +
      goldEdge({ x: 0, y: 0, w: 606, h: 480, r: 14 }),
  );
}

export default [
  atlas("ui/treasure/atlas/treasure", {
    ...Object.fromEntries([2, 3, 4, 5, 8].map((quality) => [`bg_treasure_lv${quality}`, alcove(quality)])),
    btn_treasure_compose: mainButton(250, 88),
    btn_treasure_upgrade: mainButton(250, 88),
    arrow: picture(
      52,
      40,
      `<path d="M3 13 H26 V3 L49 20 L26 37 V27 H3 Z" fill="${vertical(...gold)}" stroke="#7a4a1c" stroke-width="2" stroke-linejoin="round"/>`,
    ),
  }),
  atlas("ui/general/atlas/general", {
    btn_hero_view01: roundButton(68, "anticlockwise-rotation"),
    btn_hero_view02: roundButton(68, "upgrade"),
  }),
  atlas("common/atlas/item", { icon_money03: roundButton(32, "jade-pieces") }),
];
