import { atlas, images } from "#content/art/api";
import { picture, vertical } from "#content/art/paint";
import { gold, ink, lacquer } from "#content/art/palette";
import { card, ribbon } from "#families/art/families";
import { emblem, poster, scenic, slogan } from "../../art/poster";

const marker = (fill: readonly string[]) =>
  picture(96, 96, `<circle cx="48" cy="48" r="44" fill="${vertical(...fill)}" stroke="${vertical(...gold)}" stroke-width="5"/>`);

export default [
  ...images("ui/three_kingdoms", {
    bg_token_pass: poster(684, 220, 230, "street"),
    bg_muster: scenic(656, 330, "camp", { focus: 0.5, horizon: 0.66 }),
    img_title: picture(684, 220, slogan("一令号三军", 206, 134, 68) + emblem("兵符·上", 560, 80, 112)),
  }),
  atlas("ui/three_kingdoms/atlas/three_kingdoms", {
    marker_off: marker(ink),
    marker_on: marker(["#c8452a", lacquer[1]]),
    bg_kingdoms_02: card("#f6f9ec", "#d8e8cc", "#6f9a7c", 3),
    bg_kingdoms_03: card("#fff6d2", "#fbdc96", "#d98f22", 3),
    bg_kingdoms_mark01: ribbon(),
    bg_kingdoms_mark02: ribbon(["#3f7a68", "#1c4236"]),
  }),
];
