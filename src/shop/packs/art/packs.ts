import { images } from "#content/art/api";
import { poster, presenter, slogan, type Tones, tones } from "../../art/poster";

const banner = (colors: Tones, who: string, symbol: string, words: string) =>
  poster(630, 200, 240, colors, slogan(words, 220, 104, 64) + presenter(who, symbol, 520, 200));

export default images("ui/activity", {
  bg_value_packs: banner(tones.dusk, "sunshangxiang", "present", "粮饷常新"),
  bg_discount_packs: banner(tones.crimson, "simayi", "hourglass", "良机莫失"),
  bg_optional_packs: banner(tones.jade, "daqiao", "swap-bag", "各取所需"),
});
