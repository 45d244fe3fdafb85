import { images } from "#content/art/api";
import { emblem, poster, slogan, type Tones, tones } from "../../art/poster";

const card = (colors: Tones, symbol: string, first: string, second: string) =>
  poster(630, 1020, 340, colors, emblem(symbol, 500, 165, 180) + slogan(first, 200, 140, 76) + slogan(second, 200, 226, 46));

export default images("ui/activity", {
  bg_month_activities_01: card(tones.night, "moon", "月俸丰厚", "三十日天天领赏"),
  bg_month_activities_02: card(tones.violet, "sea-dragon", "世袭罔替", "一次购买终身享"),
  bg_month_activities_03: card(tones.crimson, "asian-lantern", "佳节犒军", "七日特权限时购"),
});
