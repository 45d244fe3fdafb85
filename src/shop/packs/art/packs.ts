import { images } from "#content/art/api";
import { poster, presenter, slogan, type Tones, tones } from "../../art/poster";

const banner = (colors: Tones, who: string, item: string, words: string) =>
  poster(630, 200, 240, colors, slogan(words, 220, 104, 64) + presenter(who, item, 520, 200));

export default images("ui/activity", {
  bg_value_packs: banner(tones.dusk, "sunshangxiang", "礼包", "粮饷常新"),
  bg_discount_packs: banner(tones.crimson, "simayi", "加速令", "良机莫失"),
  bg_optional_packs: banner(tones.jade, "daqiao", "养成材料自选箱", "各取所需"),
});
