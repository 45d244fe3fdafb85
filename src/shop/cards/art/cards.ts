import { images } from "#content/art/api";
import type { PlaceName } from "#content/art/places/place";
import { poster, presenter, slogan } from "../../art/poster";

const card = (where: PlaceName, who: string, item: string, first: string, second: string) =>
  poster(630, 1020, 340, where, presenter(who, item, 500, 340) + slogan(first, 200, 140, 76) + slogan(second, 200, 226, 46));

export default images("ui/activity", {
  bg_month_activities_01: card("lake", "diaochan", "月卡", "月俸丰厚", "三十日天天领赏"),
  bg_month_activities_02: card("summit", "liubei", "终身卡", "世袭罔替", "一次购买终身享"),
  bg_month_activities_03: card("market", "daqiao", "孔明灯", "佳节犒军", "七日特权限时购"),
});
