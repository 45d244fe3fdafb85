import { images } from "#content/art/api";
import { picture } from "#content/art/paint";
import { poster, presenter, slogan } from "../../art/poster";

const MONTHS = ["一", "二", "三", "四", "五", "六", "七", "八", "九", "十", "十一", "十二"];

export default images("ui/welfare/sign_daily", {
  bg_sign: poster(684, 220, 230, "palace", presenter("zhugeliang", "名帖", 530, 184)),
  ...Object.fromEntries(
    MONTHS.map((month, i) => [`num_sign in_${String(i + 1).padStart(2, "0")}`, picture(400, 100, slogan(`${month}月点卯`, 200, 74, 72))]),
  ),
});
