import { images } from "#content/art/api";
import { poster, presenter, slogan, type Tones, tones } from "../../art/poster";

const gift = (colors: Tones, who: string, item: string, title: string, line: string) =>
  poster(630, 900, 300, colors, presenter(who, item, 510, 290) + slogan(title, 186, 110, 76) + slogan(line, 186, 180, 42));

export default images("ui/activity", {
  bg_gift_rec_forge: gift(tones.crimson, "zhangfei", "神匠印", "锻造礼包", "千锤百炼出神兵"),
  bg_gift_rec_treasure: gift(tones.violet, "lusu", "无双宝物碎片自选箱", "珍宝礼包", "奇珍异宝助霸业"),
  bg_gift_rec_horse: gift(tones.jade, "machao", "金鞍", "良驹礼包", "宝马还须配英雄"),
  bg_gift_rec_power: gift(tones.night, "zhaoyun", "挑战令", "战力礼包", "厉兵秣马再出征"),
  bg_gift_rec_general: gift(tones.crimson, "zhugeliang", "随机武将", "名将礼包", "千军易得将难求"),
  bg_gift_rec_level: gift(tones.dusk, "caocao", "战功", "等级礼包", "百尺竿头再进步"),
});
