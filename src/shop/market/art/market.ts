import { image } from "#content/art/api";
import { emblem, poster, slogan, tones } from "../../art/poster";

export default image(
  "ui/shop/bg_black_market",
  poster(684, 220, 230, tones.night, emblem("swap-bag", 570, 116, 150) + slogan("奇货可居 过时不候", 236, 116, 50)),
);
