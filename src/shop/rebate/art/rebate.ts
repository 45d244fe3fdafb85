import { image } from "#content/art/api";
import { poster, presenter, slogan } from "../../art/poster";

export default image(
  "ui/activity/bg_gift_feedback",
  poster(
    630,
    280,
    280,
    "bamboo",
    presenter("yuanshao", "金钱", 510, 280) + slogan("一本万利", 196, 94, 74) + slogan("连领二十一天好礼", 196, 156, 40),
  ),
);
