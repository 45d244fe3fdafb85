import { images } from "#content/art/api";
import { poster, presenter, slogan, type Tones, tones } from "../../art/poster";

const gift = (colors: Tones, who: string, symbol: string, title: string, line: string) =>
  poster(630, 900, 340, colors, presenter(who, symbol, 520, 320, true) + slogan(title, 186, 110, 76) + slogan(line, 186, 180, 42));

export default images("ui/activity", {
  bg_gift_rec_forge: gift(tones.crimson, "zhangfei", "anvil-impact", "锻造礼包", "千锤百炼出神兵"),
  bg_gift_rec_treasure: gift(tones.violet, "lusu", "open-treasure-chest", "珍宝礼包", "奇珍异宝助霸业"),
  bg_gift_rec_horse: gift(tones.jade, "machao", "horse-head", "良驹礼包", "宝马还须配英雄"),
  bg_gift_rec_power: gift(tones.night, "lvbu", "crossed-swords", "战力礼包", "厉兵秣马再出征"),
  bg_gift_rec_general: gift(tones.crimson, "zhugeliang", "general-helmet", "名将礼包", "千军易得将难求"),
  bg_gift_rec_level: gift(tones.dusk, "caocao", "pagoda", "等级礼包", "百尺竿头再进步"),
});
