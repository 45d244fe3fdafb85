/** The tribes' camp on the shore of the burning river, and the standards of those who march against it. */
import { EDGE, framed, glow, many, placed } from "#activities/art/event_scenery";
import { brazier, drum, rock } from "#battle/objects/art/kit/props";
import { atlas, images, type Picture } from "#content/art/api";
import { icon } from "#content/art/icons";
import { lettering, panel } from "#content/art/kit";
import { mix, picture, vertical } from "#content/art/paint";
import { cream, gold } from "#content/art/palette";
import { place } from "#content/art/places/place";
import { banner } from "#content/art/scenery";
import { poster, slogan } from "#shop/art/poster";

const [W, H] = [750, 1624];

/** Pointed stakes from `from` to `to`, standing on y. */
const palisade = (from: number, to: number, y: number): string =>
  many(Math.ceil((to - from) / 22), (i) => {
    const high = 74 + ((i * 37) % 20);
    return `<path d="M${from + i * 22} ${y} v${-high} l10 -18 l10 18 V${y}Z" fill="${i % 2 ? "#5a3822" : "#6c452a"}" ${EDGE}/>`;
  }) + `<path d="M${from} ${y - 34} H${to}" stroke="#2a1408" stroke-width="7"/>`;

function shore(): Picture {
  const svg = [
    place("redcliffs", { width: W, height: H, horizon: 0.4, size: 2.2 }),
    `<path d="M0 800 Q375 770 750 800 V${H} H0Z" fill="${vertical("#7a4a34", "#4a2c20", "#1c120e")}"/>`,
    palisade(-6, 190, 880) + palisade(560, 756, 880),
    banner(196, 880, 230, "#8a3a24", "#2a1408", -1) + banner(556, 880, 230, "#8a3a24", "#2a1408"),
    `<ellipse cx="375" cy="884" rx="190" ry="44" fill="#4a3020" opacity=".55"/>`,
    placed(120, 940, 2, brazier(0, 0)) + placed(630, 940, 2, brazier(0, 0)),
    many(70, (i) => {
      const [x, y] = [(i * 211) % W, 930 + ((i * 97) % 560)];
      return `<path d="M${x} ${y} l-7 -14 M${x} ${y} v-19 M${x} ${y} l8 -13" stroke="#c8b060" stroke-opacity=".35" stroke-width="2.5"/>`;
    }),
    rock(30, 1240, 1.4) + rock(724, 1200, 1.2),
  ];
  return picture(W, H, svg.join(""));
}

/** Each camp's cloth, by the first word of its city. */
const CLOTHS = { 洛: "#3f6fb6", 成: "#3f8a54", 建: "#b8402a" };

/** A camp's standard: 220 x 280. */
function standard(word: keyof typeof CLOTHS): string {
  const cloth = CLOTHS[word];
  return (
    `<path d="M110 10 V276" stroke="#4a2a14" stroke-width="9"/><path d="M110 0 l11 22 h-22Z" fill="${gold[1]}" ${EDGE}/>` +
    `<path d="M32 40 H188 V214 L110 254 L32 214Z" fill="${vertical(mix(cloth, "#ffffff", 0.15), mix(cloth, "#000000", 0.35))}" ${EDGE}/>` +
    `<path d="M44 52 H176 V207 L110 240 L44 207Z" fill="none" stroke="${gold[1]}" stroke-width="3"/>` +
    `<rect x="16" y="30" width="188" height="13" rx="6" fill="${vertical(...gold)}" ${EDGE}/>` +
    many(2, (i) => `<path d="M${20 + 180 * i} 44 v40 l-7 36 h14 l-7 -36" fill="#d6402c" stroke="#d6402c" stroke-width="3"/>`) +
    `<circle cx="110" cy="136" r="54" fill="#f6ead0" ${EDGE}/>` +
    lettering(word, { x: 110, y: 164, size: 80, fill: mix(cloth, "#000000", 0.4) })
  );
}

/** Cloak and spear below a player's head. */
const raider = picture(
  110,
  130,
  `<ellipse cx="55" cy="108" rx="42" ry="10" fill="#1c0d06" opacity=".4"/><path d="M96 108 V22" stroke="#4a2a14" stroke-width="5"/>` +
    `<path d="M96 2 l7 22 h-14Z" fill="#d8dce0" ${EDGE}/><path d="M36 50 H74 L90 106 H20Z" fill="${vertical("#c8402a", "#6e170a")}" ${EDGE}/>` +
    `<path d="M42 56 H68 L72 106 H38Z" fill="#4a4a58" ${EDGE}/><path d="M38 82 H72" stroke="${gold[1]}" stroke-width="6"/>`,
);

const symbol = (name: string): Picture => picture(64, 64, icon(name, { size: 64, color: cream }));

export default [
  ...images("ui/yizhu", {
    bg_steppe: shore(),
    bg_call: poster(606, 480, 400, "redcliffs", slogan("狼烟四起", 150, 126, 62) + slogan("共讨异族", 150, 206, 62)),
    bg_muster: poster(
      606,
      340,
      320,
      "redcliffs",
      many(
        26,
        (i) =>
          `<path d="M${14 + i * 23} 300 V${196 - ((i * 37) % 26)}" stroke="#2a1210" stroke-width="3"/><path d="M${14 + i * 23} ${174 - ((i * 37) % 26)} l5 22 h-10Z" fill="#d8dce0" ${EDGE}/>`,
      ) +
        `<path d="M0 306 Q303 292 606 306 V340 H0Z" fill="#3a1a10"/>` +
        placed(196, 326, 1.7, brazier(0, 0)) +
        placed(410, 326, 1.7, brazier(0, 0)),
    ),
    bg_drums: poster(
      606,
      200,
      180,
      "camp",
      placed(90, 186, 2.4, drum(0, 0)) + placed(516, 186, 2.4, drum(0, 0)) + slogan("擂鼓助威", 303, 120, 62),
    ),
    bg_camps: poster(
      606,
      310,
      280,
      "redcliffs",
      (["洛", "成", "建"] as const).map((word, i) => placed(48 + 172 * i, 98, 0.76, standard(word))).join("") +
        slogan("三军竞功", 303, 72, 60),
    ),
    bg_camp_row: framed(
      606,
      292,
      `<rect width="606" height="292" fill="${vertical("#5b2a20", "#24140e")}"/>` + glow(133, 146, 190, "#ffb050", 0.5),
    ),
  }),
  atlas("ui/yizhu/yizhu", {
    img_crusade_paging05: picture(220, 280, standard("洛")),
    img_crusade_paging06: picture(220, 280, standard("成")),
    img_crusade_paging07: picture(220, 280, standard("建")),
    raider,
    price_plate: panel("#120a06", gold[2], { radius: 20 }),
    icon_rank: symbol("vertical-banner"),
    icon_spoils: symbol("open-treasure-chest"),
    icon_drum: symbol("drum"),
  }),
];
