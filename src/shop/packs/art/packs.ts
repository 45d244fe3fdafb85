import { images } from "#content/art/api";
import { emblem, poster, slogan, type Tones, tones } from "../../art/poster";

const banner = (colors: Tones, symbol: string, words: string) =>
  poster(630, 200, 240, colors, slogan(words, 220, 104, 64) + emblem(symbol, 520, 100, 120));

export default images("ui/activity", {
  bg_value_packs: banner(tones.dusk, "present", "粮饷常新"),
  bg_discount_packs: banner(tones.crimson, "hourglass", "良机莫失"),
  bg_optional_packs: banner(tones.jade, "swap-bag", "各取所需"),
});
