import { images } from "#content/art/api";
import type { PlaceName } from "#content/art/places/place";
import { poster, presenter, slogan } from "../../art/poster";

const banner = (where: PlaceName, who: string, item: string, words: string) =>
  poster(630, 200, 200, where, slogan(words, 220, 104, 64) + presenter(who, item, 520, 200));

export default images("ui/activity", {
  bg_value_packs: banner("river", "sunshangxiang", "礼包", "粮饷常新"),
  bg_discount_packs: banner("camp", "simayi", "加速令", "良机莫失"),
  bg_optional_packs: banner("orchard", "daqiao", "养成材料自选箱", "各取所需"),
});
