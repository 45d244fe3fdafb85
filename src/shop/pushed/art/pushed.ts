import { images } from "#content/art/api";
import type { PlaceName } from "#content/art/places/place";
import { poster, presenter, slogan } from "../../art/poster";

const gift = (where: PlaceName, who: string, item: string, title: string, line: string) =>
  poster(630, 900, 300, where, presenter(who, item, 510, 290) + slogan(title, 186, 110, 76) + slogan(line, 186, 180, 42));

export default images("ui/activity", {
  bg_gift_rec_forge: gift("mine", "zhangfei", "神匠印", "锻造礼包", "千锤百炼出神兵"),
  bg_gift_rec_treasure: gift("lake", "lusu", "无双宝物碎片自选箱", "珍宝礼包", "奇珍异宝助霸业"),
  bg_gift_rec_horse: gift("desert", "machao", "金鞍", "良驹礼包", "宝马还须配英雄"),
  bg_gift_rec_power: gift("camp", "zhaoyun", "挑战令", "战力礼包", "厉兵秣马再出征"),
  bg_gift_rec_general: gift("bamboo", "zhugeliang", "随机武将", "名将礼包", "千军易得将难求"),
  bg_gift_rec_level: gift("street", "caocao", "战功", "等级礼包", "百尺竿头再进步"),
});
